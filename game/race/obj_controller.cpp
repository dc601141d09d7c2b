#include "game/race/obj_controller.h"

OBJECT(obj_controller);
