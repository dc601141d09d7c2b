#include "game/online/ob_leaderboards.h"

OBJECT(ob_leaderboards);
