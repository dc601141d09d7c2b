/*
 * Holds only the OBJECT line of ob_banner, which overrides no events.
 */
#include "game/race/ob_banner.h"

OBJECT(ob_banner);
