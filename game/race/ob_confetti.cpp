/*
 * Holds only the OBJECT line of ob_confetti, which overrides no events.
 */
#include "game/race/ob_confetti.h"

OBJECT(ob_confetti);
