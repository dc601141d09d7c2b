/*
 * Draws the car, its two half-size wheels first and the body over them, unless car_visible is
 * zero.
 */
#include "game/race/ob_ai_car.h"

void ob_ai_car::draw() {
  if (!car_visible) return;
  for (real wheel : {x, x + car_rim_spacing}) draw_sprite_ext(sp_rims, rim_tire, wheel, y, 0.5, 0.5, 0, c_white, 1);
  draw_sprite(sp_car, car, x, y + car_y);
}
