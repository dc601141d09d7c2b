/*
 * Holds only the OBJECT line that goes with ob_options.
 */
#include "game/ui/ob_options.h"

OBJECT(ob_options);
