/*
 * Hands objLeaderboardLoader to the OBJECT macro once, outside the header.
 */
#include "game/online/objLeaderboardLoader.h"

OBJECT(objLeaderboardLoader);
