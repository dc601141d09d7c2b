// Pops and flames at the exhaust when the foot leaves the gas, at the limiter and on launch control. The car draws
// them.
#pragma once
#include <optional>

#include "game/car/shown_car.h"
#include "game/objects.h"

struct ob_car;

struct ob_flame : instance {
  real i, a;       // frame, and how bright; both 0 while nothing burns
  real r = 100;    // chance: up to 10 a burst begins
  real flame_rot;  // as its pipe points

  void step() override;
  std::optional<stand> mouth(const ob_car& car, const stand& at);  // of its pipe; also turns the flame that way
};
