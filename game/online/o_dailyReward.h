// The daily reward. Until there is one, it hands the menu back at once.
#pragma once
#include "game/objects.h"

struct o_dailyReward : instance {
  o_dailyReward() { depth = -1; }
  void step() override;
};
