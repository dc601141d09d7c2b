#include "game/race/ob_shifter.h"

OBJECT(ob_shifter);
