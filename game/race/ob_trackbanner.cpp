#include "game/race/ob_trackbanner.h"

OBJECT(ob_trackbanner);
