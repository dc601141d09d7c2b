/*
 * Destroys itself in its first step and asks for no scores.
 */
#include "game/online/ob_leaderboards.h"

OBJECT(ob_leaderboards);

void ob_leaderboards::step() { instance_destroy(); }
