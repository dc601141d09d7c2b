#pragma once
#include "game/objects.h"

struct ob_background : instance {
  ob_background() { depth = 1000000; }
};
