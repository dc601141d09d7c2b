/*
 * An instance showing sp_gloves, two less deep than objLeaderboard.
 */
#pragma once
#include "game/layers.h"
#include "game/objects.h"

struct objLeaderboardLoader : instance {
  objLeaderboardLoader() {
    depth = layers::board + 6;
    sprite_index = sp_gloves;
  }
};
