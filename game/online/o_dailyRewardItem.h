/*
 * A bare instance at depth -3, in front of o_dailyReward at -1.
 */
#pragma once
#include "game/objects.h"

struct o_dailyRewardItem : instance {
  o_dailyRewardItem() { depth = -3; }
};
