/*
 * Rolls a chance, weighted by revs and pedal, for a burst to begin, then counts the burst through
 * its frames with one pop. A burst needs exhaust parts and more than 2500 revs, and losing either
 * puts it out at once. mouth() works apart from this: it finds where the flame sits and turns it
 * with the pipe.
 */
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
  // random(500) comes to 10 or less in about 2 of 100 steps, random(3500) in about 3 of 1000.
  if (car.RPM > 3000 && car.RPM <= 7000) r = random(car.RPM > 5000 && !gas ? 500 : 3500);
  if (car.RPM > 7500) r = random(900);
  bool held = car.launch_control > 2000 && car.launch_control < car.REV_LIMIT && car.RPM > car.launch_control - 550;
  if (held && car.g == 6 && car.currentgear == 1 && car.xspeed < 5) r = random(29);
}

std::optional<stand> ob_flame::mouth(const ob_car& car, const stand& at) {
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
  const pipe_mouth end = exhaust_get_mouth(car.exhaust_d);
  flame_rot = end.angle;
  return stand{at.x + x + end.x, at.y + at.drop + y + end.y, 0};
}
