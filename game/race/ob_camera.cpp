#include "game/race/ob_camera.h"

OBJECT(ob_camera);
