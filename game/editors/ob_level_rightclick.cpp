#include "game/editors/ob_level_rightclick.h"

OBJECT(ob_level_rightclick);
