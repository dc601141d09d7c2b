#include "game/car/ob_car.h"

void ob_car::bake() {
  if (!surface_exists(carSurface)) carSurface = surface_create(256, 128);
  surface_set_target(carSurface);
  draw_clear_alpha(c_black, 0);
  draw_sprite(sp_car, car, carSurface_offset_x, carSurface_offset_y);
  surface_reset_target();
  carSurface_changed = 0;
  engine_type_change = 1;
}

void ob_car::draw() { draw_surface(carSurface, x - carSurface_offset_x, y + car_y - carSurface_offset_y); }
