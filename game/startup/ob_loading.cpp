#include "game/startup/ob_loading.h"

OBJECT(ob_loading);
