#pragma once
#include "game/layers.h"
#include "game/objects.h"

struct objLeaderboard : instance {
  objLeaderboard() { depth = layer::board + 8; }
};
