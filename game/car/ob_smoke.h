// Smoke of the player's car: spinning tyres, a hot engine, and its breath in the snow.
#pragma once
#include "game/car/fittings.h"
#include "game/car/tyre_smoke.h"
#include "game/objects.h"

struct ob_smoke : instance, tyre_smoke {
  // the exhaust's breath, only in snow
  particle_system Sname;
  particle_type Smoke_Part;
  pipe_mouth tip;

  // the engine
  particle_system Sengine;
  particle_type Smoke_Part2;
  real et;  // how hot, 1 = too hot

  colour smoke_color;  // of the tyres

  void create() override;
  void step() override;

 private:
  void make_breath();
  void make_engine_smoke();
  void breathe(const ob_car& car);
  void smoke_engine(const ob_car& car);
  void tint_tyre_smoke(const ob_car& car);
};
