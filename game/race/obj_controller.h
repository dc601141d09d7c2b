#pragma once
#include "game/objects.h"

struct obj_controller : instance {
  obj_controller() { depth = 1000001; }
};
