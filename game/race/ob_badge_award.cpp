/*
 * Holds only the OBJECT line of ob_badge_award, without its events.
 */
#include "game/race/ob_badge_award.h"

OBJECT(ob_badge_award);
