#pragma once
#include "game/objects.h"

struct ob_level_maker : instance {
  real level_debug_mode;  // the overlay is on

  ob_level_maker() { depth = 1000001; }
};
