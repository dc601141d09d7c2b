#include "game/garage/ob_garage_area.h"

OBJECT(ob_garage_area);
