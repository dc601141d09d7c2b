#include "game/startup/ob_settings.h"

OBJECT(ob_settings);
