// Smoke from wheels that spin: the longer they do, the thicker it gets.
#pragma once
#include "game/car/powertrain.h"

struct tyre_smoke {
  particle_system Sburnout;  // drawn by the car
  particle_emitter Sburnout_e;
  particle_type Smoke_Part3;
  real smoke_clock;  // how long they have been spinning, up to 400

  void make_tyre_smoke();
  void smoke_tyres(const powertrain& car, real x, real y, real car_rim_spacing);
};
