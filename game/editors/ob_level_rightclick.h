#pragma once
#include "game/objects.h"

struct ob_level_rightclick : instance {
  ob_level_rightclick() { depth = -9999; }
};
