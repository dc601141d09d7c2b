// Petals that drift over the main menu until the player starts. The menu draws them, behind itself.
#pragma once
#include "game/objects.h"

struct ob_blossom : instance {
  real c;              // steps since the last petal
  real timer_destroy;  // steps since the player started
  particle_system particles;
  particle_type partTypeBlossom;

  ob_blossom() { depth = 1; }
  void create() override;
  void step() override;

 private:
  void drop_petal(real pause);
};
