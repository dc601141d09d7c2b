// The title card at the start of a race: where it is and how long.
#pragma once
#include "game/layers.h"
#include "game/objects.h"

struct ob_trackbanner : instance {
  real alpha;  // above 1 it is fully there

  ob_trackbanner() { depth = layers::board; }
  void create() override;
  void draw() override;
};
