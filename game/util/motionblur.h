// Smears a sprite along a line and round an angle; without any motion it is drawn once.
#pragma once
#include "runner/draw.h"

// For wheels. The second one has no limit to its copies; nothing in the game calls it yet.
void scr_draw_motionblur(real length, real direction, real x, real y, real turn, real scale, const sprite& s,
                         real frame, real angle);
void scr_draw_motionblur_rim(real length, real direction, real x, real y, real turn, real scale, const sprite& s,
                             real frame, real angle, real alpha);

// With half as many copies
void draw_sprite_motionblur_ext(const sprite& s, real frame, real length, real direction, real x, real y, real turn,
                                real alpha);
