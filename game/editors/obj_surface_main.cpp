#include "game/editors/obj_surface_main.h"

OBJECT(obj_surface_main);
