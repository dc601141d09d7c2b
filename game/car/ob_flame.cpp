#include "game/car/ob_flame.h"

#include "game/car/ob_car.h"
#include "game/global.h"
#include "game/rooms.h"

OBJECT(ob_flame);

constexpr real unlikely = 100, burns = 10;

void ob_flame::create() { depth = first<ob_car>().depth + 1; }

void ob_flame::step() {
  auto& car = first<ob_car>();
  depth = car.depth + 1;
  bool tuned = global.car_s[global.car_sel].exhaust_hp > 0;
  if (!tuned || car.RPM <= 2500 || (r <= burns && i >= 5)) {
    r = unlikely;
    a = i = 0;
  } else if (r <= burns) {
    if (i == 1) audio_play_sound(snd_pop, 1, false);
    i += 1;
    a = 1;
  }
  if (!tuned || r <= burns) return;

  bool gas = global.press_gas || gas_key();
  if (car.RPM > 3000 && car.RPM <= 7000) r = random(car.RPM > 5000 && !gas ? 500 : 3500);
  if (car.RPM > 7500) r = random(900);
  bool held = car.launch_control > 2000 && car.launch_control < car.REV_LIMIT && car.RPM > car.launch_control - 550;
  if (held && car.g == 6 && car.currentgear == 1 && car.xspeed < 5) r = random(29);
}

void ob_flame::aim(real pipe) {
  struct place {
    int pipe, angle, x, y;
  };
  static constexpr place places[] = {{4, 338, -2, -6},  {9, 356, -5, -2},   {10, 335, -3, -7}, {11, 284, -1, -12},
                                     {13, 336, -1, -3}, {18, 283, -2, -14}, {43, 25, 0, 5},    {40, 0, 20, 0},
                                     {41, 0, 20, 3},    {44, 0, 20, 3},     {45, 0, 20, 0},    {46, 0, 20, 3},
                                     {47, 0, 20, 3},    {48, -90, 3, 0},    {49, -90, 3, 0},   {50, -90, 5, 0}};
  flame_rot = flame_x_off = flame_y_off = 0;
  for (auto& p : places) {
    if (pipe != p.pipe) continue;
    flame_rot = p.angle;
    flame_x_off = p.x;
    flame_y_off = p.y;
  }
}

void ob_flame::draw() {
  auto& car = first<ob_car>();
  auto& record = global.car_s[global.car_sel];
  if (exhaust_get_type(car.exhaust_d) != 2 || record.exhaust_hp <= 0 || a <= 0) return;
  aim(record.exhaust);
  // in the hub the car is parked only after this
  real from_x = room == rm_title ? car.custimize_x : car.x, from_y = room == rm_title ? car.custimize_y : car.y;
  draw_sprite_ext(sp_flame, i, from_x + car.part_exhaust_x - 1 + flame_x_off,
                  from_y + car.car_y + car.part_exhaust_y + 1 + flame_y_off, 1, 1, flame_rot, c_white, a);
}
