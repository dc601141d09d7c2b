#pragma once
#include "game/objects.h"

struct ob_trackbanner : instance {
  ob_trackbanner() { depth = -9999999999; }
};
