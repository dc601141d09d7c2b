#include "game/editors/ob_level_maker.h"

OBJECT(ob_level_maker);
