/*
 * Hands objLeaderboard to the OBJECT macro once, outside the header.
 */
#include "game/online/objLeaderboard.h"

OBJECT(objLeaderboard);
