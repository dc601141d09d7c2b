/*
 * Passes both paint shaders on when the object is created.
 */
#include "game/car/obj_palette_manager.h"

#include "game/car/palette.h"

OBJECT(obj_palette_manager);

void obj_palette_manager::create() { pal_swap_init_system(shd_pal_swapper, shd_pal_swapper_texture); }
