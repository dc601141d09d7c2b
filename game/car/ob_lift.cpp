/*
 * Raises the lift by 1 a step while tuning, drops it at once otherwise, and sets each car's place
 * from it.
 */
#include "game/car/ob_lift.h"

#include "game/car/hub.h"
#include "game/car/ob_car.h"
#include "game/global.h"

OBJECT(ob_lift);

constexpr real highest = -30;
constexpr real wheels = 34;  // below the lift's middle

void ob_lift::step() {
  if (global.tuning && !global.custimize && hub->alpha < 0.2) {
    // l passes -1 once on the way up, so the sound starts once for each lift.
    if (l == -1) {
      audio_stop_sound(snd_lift);
      audio_play_sound(snd_lift, 1, false);
    }
    if (l > highest) l -= 1;
  } else {
    l = 0;
  }

  for (auto& car : all<ob_car>()) {
    if (global.carshop) {
      car.x = x - 60;
      car.y = y + 60;
      continue;
    }
    car.liftx = x;
    car.lift_car_y = max(l, -2);
    car.x = x - car.car_rim_spacing / 2;
    car.y_car_lift = y + wheels + l;
  }
}
