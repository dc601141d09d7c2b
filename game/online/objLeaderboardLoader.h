#pragma once
#include "game/objects.h"

struct objLeaderboardLoader : instance {
  objLeaderboardLoader() {
    depth = -9999999993;
    sprite_index = sp_gloves;
  }
};
