#include "game/car/obj_lighting.h"

OBJECT(obj_lighting);
