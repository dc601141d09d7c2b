#pragma once
#include "game/objects.h"

struct obj_palette_manager : instance {
  obj_palette_manager() { persistent = 1; }
};
