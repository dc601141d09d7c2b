#pragma once
#include "game/layers.h"
#include "game/objects.h"

struct ob_level_maker : instance {
  real level_debug_mode;  // the overlay is on

  ob_level_maker() { depth = layers::scenery; }
};
