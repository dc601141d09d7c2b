/*
 * Holds only the OBJECT line; ob_start_menu is two flags without methods.
 */
#include "game/ui/ob_start_menu.h"

OBJECT(ob_start_menu);
