#pragma once
#include "game/objects.h"

struct objLeaderboard : instance {
  objLeaderboard() { depth = -9999999991; }
};
