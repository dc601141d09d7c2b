#include "game/garage/ob_displaycar.h"

OBJECT(ob_displaycar);
