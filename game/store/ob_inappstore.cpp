#include "game/store/ob_inappstore.h"

OBJECT(ob_inappstore);
