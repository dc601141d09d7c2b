#include "game/race/ob_hud.h"

OBJECT(ob_hud);
