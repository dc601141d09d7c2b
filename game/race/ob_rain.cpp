#include "game/race/ob_rain.h"

OBJECT(ob_rain);
