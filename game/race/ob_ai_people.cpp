/*
 * Holds only the OBJECT line of ob_ai_people, which overrides no events.
 */
#include "game/race/ob_ai_people.h"

OBJECT(ob_ai_people);
