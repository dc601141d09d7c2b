#pragma once
#include "game/objects.h"

struct ob_pointer : instance {
  ob_pointer() { depth = -999999; }
};
