#include "game/car/obj_palette_manager.h"

OBJECT(obj_palette_manager);
