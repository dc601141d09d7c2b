// What the car has under it and behind it: its mirror image on wet ground, its shadow, the dyno's rollers, a flag.
#include "game/car/hub.h"
#include "game/car/ob_car.h"
#include "game/global.h"

// `under` is how far below the car its wheels appear, `body` how far the body, `squash` how high that is.
void ob_car::mirror(real under, real body, real squash, real strength) {
  for (bool front : {false, true}) mirror_wheel(turning_wheel({x, y + under, 0}, front), strength);
  draw_surface_ext(carSurface, x - carSurface_offset_x, y + body + carSurface_offset_y, 1, -squash, 0, c_white, 0.1);
}

void ob_car::draw_flag() {
  sflag += max(xspeed, 0) / 50 + 0.5;
  if (!flag) return;
  draw_trail(streamer, 8, 20 + xspeed * 0.1, c_yellow, {}, 1, 0.3, x - 17, y - 40);
  draw_sprite(sp_ctf, sflag, x - 10, y - 20);
}

void ob_car::draw_rollers() {
  if (!global.tuning) draw_tuning = 1;
  else if (hub->alpha > 1) draw_tuning = 0;
  if (draw_tuning || global.dyno != 1) return;
  wheel_spin = 0;
  const auto under = [](real wheel) { return 12 + wheel / 30; };  // each picture is a twelfth of a turn
  draw_sprite(sp_dyno, under(rim_back_rotx), x, y + 5);
  draw_sprite(sp_dyno, under(rim_front_rotx), x + car_rim_spacing, y + 5);
}

bool ob_car::casts_shadow() { return global.story_truck != 1 && (draw_tuning || global.custimize); }
