// What else can be asked of a palette: its size, its colours, a look at one of its columns.
#pragma once
#include "runner/draw.h"

inline real pal_swap_get_color_count(const sprite& palette) { return sprite_get_height(palette); }
void pal_swap_draw_palette(const sprite& palette, real index, real x, real y);

void pal_swap_index_palette(const sprite& palette);                           // reads all colours, once
colour pal_swap_get_pal_color(const sprite& palette, real index, real slot);  // black where none was read

sprite pal_swap_enable_override(real& use_override, const sprite& s);  // switches it off, in fact; a copy to paint on
inline void pal_swap_set_tiles(real, real, real, real, real) {}        // nothing yet
