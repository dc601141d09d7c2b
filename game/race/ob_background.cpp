/*
 * Each step it is moved next to the car, and in the city it also sets the view and the first
 * background. The garage is drawn there until the car reaches garage_end.
 */
#include "game/race/ob_background.h"

#include "content/frames/rooms.h"
#include "game/car/ob_car.h"
#include "game/global.h"
#include "game/rooms.h"

OBJECT(ob_background);

constexpr int view_lag = 140, garage_end = 2800;

void ob_background::step() {
  const auto& car = first<ob_car>();
  x = car.x + 100;
  y = car.y - 8;
  if (room != rm_city) return;
  view_xview = car.x - view_lag;
  background_x[0] = global.night ? car.x : view_xview;
  background_y[0] = global.night ? -70 : -110;
}

void ob_background::draw() {
  const real car_x = first<ob_car>().x;
  if (room != rm_city || car_x >= garage_end) return;
  // At 0.95 of the car's x it slips back slowly: with the car at 2000 it is drawn at 1900, 40
  // right of the view's edge.
  draw_sprite(sp_garage, garage_layer::far_street, 0.95 * car_x, 20);
  draw_sprite(sp_garage, garage_layer::near_street, 250, -100);
}
