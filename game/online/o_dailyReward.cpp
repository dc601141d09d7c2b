/*
 * Destroys itself in its first step, so nothing is claimed here.
 */
#include "game/online/o_dailyReward.h"

OBJECT(o_dailyReward);

void o_dailyReward::step() { instance_destroy(); }
