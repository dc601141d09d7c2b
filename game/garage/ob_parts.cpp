#include "game/garage/ob_parts.h"

OBJECT(ob_parts);
