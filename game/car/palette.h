// Cars are drawn once and painted when shown: a column of the palette sprite replaces its first one.
#pragma once
#include "runner/draw.h"

inline real pal_swap_get_pal_count(const sprite& palette) { return sprite_get_width(palette); }
