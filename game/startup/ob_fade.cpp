#include "game/startup/ob_fade.h"

OBJECT(ob_fade);
