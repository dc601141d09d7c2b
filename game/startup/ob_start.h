#pragma once
#include "game/objects.h"

struct ob_start : instance {
  ob_start() { depth = -999999999999; }
};
