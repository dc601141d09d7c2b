#pragma once
#include "game/objects.h"

struct ob_fade : instance {
  ob_fade() { depth = -99999999999; }
};
