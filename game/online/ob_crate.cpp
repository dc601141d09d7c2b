/*
 * An object without behaviour; its header only sets the depth.
 */
#include "game/online/ob_crate.h"

OBJECT(ob_crate);
