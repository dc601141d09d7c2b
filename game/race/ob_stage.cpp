#include "game/race/ob_stage.h"

OBJECT(ob_stage);
