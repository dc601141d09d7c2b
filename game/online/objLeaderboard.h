/*
 * An instance with nothing but a depth, eight more than layers::board.
 */
#pragma once
#include "game/layers.h"
#include "game/objects.h"

struct objLeaderboard : instance {
  objLeaderboard() { depth = layers::board + 8; }
};
