// Shapes and tricks on top of the runner's drawing.
#pragma once
#include "runner/draw.h"

// the text over its own shadow, which lies `drop` below; the drawing colour stays that of the text
void draw_text_shadow(real x, real y, const std::string& text, colour c, colour shadow, real drop = 1, real size = 1);

void draw_darkness(real alpha);  // over the whole view

// Tall screens show what lies above and below a picture. There one of its rows goes on, down to `to`.
void draw_row_on(const sprite& s, real frame, real row, real x, real from, real to, real xscale = 1, colour c = c_white,
                 real alpha = 1);

void draw_rectangle_thick(real x1, real y1, real x2, real y2, real width);
// the upper edge is moved right by `slant`, the colour runs from top to bottom
void draw_rectangle_thick_ext(real x1, real y1, real x2, real y2, real width, colour top, colour bottom, real slant);
// the picture twice, red to the left and the other colours to the right
void draw_chrome_ext(const sprite& s, real frame, real split, real scale, real angle, real alpha, real x, real y,
                     colour blend = c_white);

// a car's outline as a mask, and a surface cut out by it
surface mask_init(real w, real h);
void mask_render(const surface& mask, const sprite& car, real frame);
void mask_surface(const surface& mask, const surface& source);
// a new sprite: the shape of `s`, with a texture laid over it
sprite scr_tex_wrap(const sprite& s, const sprite& pattern, real frame, real pattern_frame);
