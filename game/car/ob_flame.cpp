#include "game/car/ob_flame.h"

#include "game/car/ob_car.h"
#include "game/global.h"

OBJECT(ob_flame);

constexpr real unlikely = 100, burns = 10;

void ob_flame::step() {
  auto& car = first<ob_car>();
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

std::optional<stand> ob_flame::mouth(const ob_car& car, const stand& at) {
  struct place {
    int pipe, angle, x, y;
  };
  static constexpr place places[] = {{4, 338, -2, -6},  {9, 356, -5, -2},   {10, 335, -3, -7}, {11, 284, -1, -12},
                                     {13, 336, -1, -3}, {18, 283, -2, -14}, {43, 25, 0, 5},    {40, 0, 20, 0},
                                     {41, 0, 20, 3},    {44, 0, 20, 3},     {45, 0, 20, 0},    {46, 0, 20, 3},
                                     {47, 0, 20, 3},    {48, -90, 3, 0},    {49, -90, 3, 0},   {50, -90, 5, 0}};
  real x, y;
  switch (int(exhaust_get_type(car.exhaust_d))) {
    case 0:
      if (!car.has_bonnet()) return {};
      x = car.part_spoiler_x - 16, y = car.part_spoiler_y - 1;
      break;
    case 1: x = car.part_exhaust2_x - 1, y = car.part_exhaust2_y + 1; break;
    case 2: x = car.part_exhaust_x - 1, y = car.part_exhaust_y + 1; break;
    default: return {};
  }
  flame_rot = 0;
  for (auto& p : places) {
    if (car.exhaust_d != p.pipe) continue;
    flame_rot = p.angle;
    x += p.x;
    y += p.y;
  }
  return stand{at.x + x, at.y + at.drop + y, 0};
}
