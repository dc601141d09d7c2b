#pragma once
#include "game/objects.h"

struct ob_smoke : instance {
  particle_system Sburnout;  // drawn by the cars
};
