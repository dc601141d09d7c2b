/*
 * Holds only the OBJECT line; ob_sidebuttons is one flag and a depth.
 */
#include "game/ui/ob_sidebuttons.h"

OBJECT(ob_sidebuttons);
