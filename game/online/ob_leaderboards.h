// The best times of all players. Until there are any, it hands the menu back at once.
#pragma once
#include "game/layers.h"
#include "game/objects.h"

struct ob_leaderboards : instance {
  ob_leaderboards() { depth = layers::panel; }
  void step() override;
};
