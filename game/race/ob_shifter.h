#pragma once
#include "game/objects.h"

struct ob_shifter : instance {
  ob_shifter() { depth = -100000000; }
};
