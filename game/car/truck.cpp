// The transporter that carries the car between the chapters of the story.
#include "game/car/ob_car.h"
#include "game/global.h"

// Its wheels turn as the car's rear wheel would.
void ob_car::draw_truck(real turn, real angle) {
  real floor = y - 2, left = x + truck_x;
  draw_sprite(sp_truck, 2, left, floor);
  draw_sprite(sp_truck, 1, left, floor);

  wheel w;
  w.y = floor;
  w.turn = turn;
  w.angle = angle;
  w.blurred = bool(global.rim_blur);
  w.tire_blurred = false;
  w.tire = sp_tire_0;
  w.tire_frame = 9;
  w.car_rim = table_rims;
  w.rim_spoke = 2;
  w.spoke_count = 8;
  w.rim_back_lip = 47;
  w.rim_shine = 34;
  w.lugs = 1;
  for (int axle : {31, 63, 184}) {
    w.x = x + axle;
    draw_wheel(w);
  }
  draw_sprite(sp_truck, 0, left, floor);
}
