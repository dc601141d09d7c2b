#pragma once
#include "game/objects.h"

struct ob_options : instance {
  ob_options() { depth = -999999999; }
};
