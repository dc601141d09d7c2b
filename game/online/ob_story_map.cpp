/*
 * An object without events or state of its own.
 */
#include "game/online/ob_story_map.h"

OBJECT(ob_story_map);
