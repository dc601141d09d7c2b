#include "game/race/ob_background.h"

OBJECT(ob_background);
