// Cars are drawn once and painted when shown: a column of the palette sprite replaces its first one.
#pragma once
#include "runner/draw.h"

// Until pal_swap_reset all that is drawn is painted.
void pal_swap_set(const sprite& palette, real index);
// With a livery: its top left corner lies at (x, y) of what is drawn, which it covers scaled.
void pal_swap_set_overlay(const sprite& palette, real index, const sprite& overlay, real frame, real x, real y,
                          real xscale, real yscale);
void pal_swap_reset();

inline real pal_swap_get_pal_count(const sprite& palette) { return sprite_get_width(palette); }

// once, before the first car is drawn
void pal_swap_init_system(shader paint, shader paint_and_livery);
