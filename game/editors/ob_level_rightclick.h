#pragma once
#include "game/layers.h"
#include "game/objects.h"

struct ob_level_rightclick : instance {
  ob_level_rightclick() { depth = layers::people; }
};
