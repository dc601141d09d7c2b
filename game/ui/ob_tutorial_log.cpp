/*
 * Holds only the OBJECT line; ob_tutorial_log just sets its depth.
 */
#include "game/ui/ob_tutorial_log.h"

OBJECT(ob_tutorial_log);
