/*
 * Nothing but the OBJECT line: the lift overrides no events.
 */
#include "game/garage/ob_lift.h"

OBJECT(ob_lift);
