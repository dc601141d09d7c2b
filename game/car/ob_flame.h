// Pops and flames at the exhaust when the foot leaves the gas, at the limiter and on launch control.
#pragma once
#include "game/objects.h"

struct ob_flame : instance {
  real i, a;                                 // frame, and how bright; both 0 while nothing burns
  real r = 100;                              // chance: up to 10 a burst begins
  real flame_rot, flame_x_off, flame_y_off;  // fits the flame to the pipe

  void create() override;
  void step() override;
  void draw() override;
  void aim(real pipe);  // the number of an exhaust
};
