#include "game/race/ob_smoke.h"

OBJECT(ob_smoke);
