#pragma once
#include "game/objects.h"

struct ob_sidebuttons : instance {
  ob_sidebuttons() { depth = -99999999999; }
};
