#pragma once
#include "game/objects.h"

struct o_dailyReward : instance {
  o_dailyReward() { depth = -1; }
};
