// Movements with a character. t = time since the start, b = start value, c = the whole change, d = duration (not 0).
// Nothing is clamped. The game calls ease_inout_back; none of the others yet.
#pragma once
#include "runner/real.h"

// Each step a share of the way, and the last hundredth at once.
void glide(real& at, real target, real share);

real ease_linear(real t, real b, real c, real d);
real ease_in_quad(real t, real b, real c, real d);
real ease_out_quad(real t, real b, real c, real d);
real ease_inout_quad(real t, real b, real c, real d);
real ease_in_cubic(real t, real b, real c, real d);
real ease_out_cubic(real t, real b, real c, real d);
real ease_inout_cubic(real t, real b, real c, real d);
real ease_in_quart(real t, real b, real c, real d);
real ease_out_quart(real t, real b, real c, real d);
real ease_inout_quart(real t, real b, real c, real d);
real ease_in_quint(real t, real b, real c, real d);
real ease_out_quint(real t, real b, real c, real d);
real ease_inout_quint(real t, real b, real c, real d);
real ease_in_sine(real t, real b, real c, real d);
real ease_out_sine(real t, real b, real c, real d);
real ease_inout_sine(real t, real b, real c, real d);
// these three stop a thousandth short of both ends
real ease_in_expo(real t, real b, real c, real d);
real ease_out_expo(real t, real b, real c, real d);
real ease_inout_expo(real t, real b, real c, real d);
real ease_in_circ(real t, real b, real c, real d);
real ease_out_circ(real t, real b, real c, real d);
real ease_inout_circ(real t, real b, real c, real d);
// these three swing back first, or past the end
real ease_in_back(real t, real b, real c, real d);
real ease_out_back(real t, real b, real c, real d);
real ease_inout_back(real t, real b, real c, real d);
real ease_in_elastic(real t, real b, real c, real d);
real ease_out_elastic(real t, real b, real c, real d);
real ease_inout_elastic(real t, real b, real c, real d);
real ease_in_bounce(real t, real b, real c, real d);
real ease_out_bounce(real t, real b, real c, real d);
real ease_inout_bounce(real t, real b, real c, real d);
