/*
 * Holds only the OBJECT line of ob_blossom, which overrides no events.
 */
#include "game/race/ob_blossom.h"

OBJECT(ob_blossom);
