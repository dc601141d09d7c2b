#pragma once
#include "game/objects.h"

struct obj_lighting : instance {
  real darkness_set;  // how dark the scene is by itself

  obj_lighting() { depth = -99999; }
};
