#pragma once
#include "game/objects.h"

struct ob_level_maker : instance {
  ob_level_maker() { depth = 1000001; }
};
