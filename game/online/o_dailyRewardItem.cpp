/*
 * An object without events of its own; it only takes its depth.
 */
#include "game/online/o_dailyRewardItem.h"

OBJECT(o_dailyRewardItem);
