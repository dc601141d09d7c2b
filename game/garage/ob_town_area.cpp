/*
 * Hands the town area to OBJECT; it adds no behaviour.
 */
#include "game/garage/ob_town_area.h"

OBJECT(ob_town_area);
