// Confetti over the whole screen after a win.
#pragma once
#include "game/layers.h"
#include "game/objects.h"

struct ob_confetti : instance {
  real c;  // steps since the last handful
  particle_system particles;
  particle_type partTypeConfetti;

  ob_confetti() { depth = layers::cars_on_show; }
  void create() override;
  void step() override;
};
