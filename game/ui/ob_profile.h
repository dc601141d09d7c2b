#pragma once
#include "game/objects.h"

struct ob_profile : instance {
  ob_profile() { depth = -999999999; }
};
