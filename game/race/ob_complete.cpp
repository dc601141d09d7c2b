#include "game/race/ob_complete.h"

OBJECT(ob_complete);
