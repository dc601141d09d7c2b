#pragma once
#include "game/objects.h"

struct obj_surface_main : instance {
  obj_surface_main() { depth = 99; }
};
