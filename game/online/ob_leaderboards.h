#pragma once
#include "game/objects.h"

struct ob_leaderboards : instance {
  ob_leaderboards() { depth = -999999999; }
};
