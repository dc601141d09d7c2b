#include "game/startup/ob_start.h"

OBJECT(ob_start);
