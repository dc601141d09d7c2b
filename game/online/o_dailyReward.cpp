#include "game/online/o_dailyReward.h"

OBJECT(o_dailyReward);
