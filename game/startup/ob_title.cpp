#include "game/startup/ob_title.h"

OBJECT(ob_title);
