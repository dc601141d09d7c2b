/*
 * Supplies easing curves, and a glide that needs no clock. A basic curve maps 0..1 to 0..1; in,
 * out and inout turn it into a movement by scaling time by d and the result by c and b. The
 * elastic ones stand apart, as they are built from a decaying wave. Nothing is stored between
 * calls but what glide writes to `at`.
 */
#include "game/util/ease.h"

#include "runner/maths.h"

constexpr double pi = 3.14159265358979, overshoot = 1.70158;

// From 0 to 100 with a share of 0.25 it goes to 25, then 43.75. A share alone would only come
// closer and closer; the jump at the end makes `at` equal to the target.
void glide(real& at, real target, real share) { at = abs(target - at) > 0.01 ? lerp(at, target, share) : target; }

// Each curve runs from 0 to 1. Most are given by their way in: the way out is the same backwards, and both halves
// together make the third.
static real quad(real u) { return u * u; }
static real cubic(real u) { return u * u * u; }
static real quart(real u) { return u * u * u * u; }
static real quint(real u) { return u * u * u * u * u; }
static real sine(real u) { return 1 - cos(u * pi / 2); }
static real expo(real u) { return power(2, 10 * (u - 1)); }
// The root needs u between -1 and 1, so a time past d is out of range for the way in.
static real circ(real u) { return 1 - sqrt(1 - u * u); }
// Dips to about -0.1 near u = 0.42 before it rises, which is the swing back.
static real back(real u) { return u * u * ((overshoot + 1) * u - overshoot); }
// inout halves the curve, so its dip must be twice as deep, about -0.2, to show as 0.1 of the
// change again.
static real back_both(real u) { return u * u * ((overshoot * 1.525 + 1) * u - overshoot * 1.525); }
static real bounce(real u) {
  // Four parabolas of the same steepness, counted from the end. 7.5625 is (11/4) squared, so at v
  // = 4/11 the first reaches 1, and the added 0.75, 0.9375 and 0.984375 make the others meet at 1
  // as well. Change one number and the curve jumps at a joint.
  real v = 1 - u;
  if (v < 4 / 11.) return 1 - 7.5625 * v * v;
  if (v < 8 / 11.) return 1 - (7.5625 * quad(v - 6 / 11.) + 0.75);
  if (v < 10 / 11.) return 1 - (7.5625 * quad(v - 9 / 11.) + 0.9375);
  return 1 - (7.5625 * quad(v - 10.5 / 11) + 0.984375);
}

using curve = real(real);
static real in(curve f, real t, real b, real c, real d) { return c * f(t / d) + b; }
static real out(curve f, real t, real b, real c, real d) { return c * (1 - f(1 - t / d)) + b; }
// h runs from 0 to 2. With quad, a quarter of the time gives 0.125 of the change and three
// quarters give 0.875; both halves meet at 0.5.
static real inout(curve f, real t, real b, real c, real d) {
  real h = t / d * 2;
  return c * 0.5 * (h < 1 ? f(h) : 2 - f(2 - h)) + b;
}

real ease_linear(real t, real b, real c, real d) { return c * t / d + b; }
real ease_in_quad(real t, real b, real c, real d) { return in(quad, t, b, c, d); }
real ease_out_quad(real t, real b, real c, real d) { return out(quad, t, b, c, d); }
real ease_inout_quad(real t, real b, real c, real d) { return inout(quad, t, b, c, d); }
real ease_in_cubic(real t, real b, real c, real d) { return in(cubic, t, b, c, d); }
real ease_out_cubic(real t, real b, real c, real d) { return out(cubic, t, b, c, d); }
real ease_inout_cubic(real t, real b, real c, real d) { return inout(cubic, t, b, c, d); }
real ease_in_quart(real t, real b, real c, real d) { return in(quart, t, b, c, d); }
real ease_out_quart(real t, real b, real c, real d) { return out(quart, t, b, c, d); }
real ease_inout_quart(real t, real b, real c, real d) { return inout(quart, t, b, c, d); }
real ease_in_quint(real t, real b, real c, real d) { return in(quint, t, b, c, d); }
real ease_out_quint(real t, real b, real c, real d) { return out(quint, t, b, c, d); }
real ease_inout_quint(real t, real b, real c, real d) { return inout(quint, t, b, c, d); }
real ease_in_sine(real t, real b, real c, real d) { return in(sine, t, b, c, d); }
real ease_out_sine(real t, real b, real c, real d) { return out(sine, t, b, c, d); }
// The same as inout with sine, but one formula covers both halves.
real ease_inout_sine(real t, real b, real c, real d) { return c * 0.5 * (1 - cos(t * pi / d)) + b; }
real ease_in_expo(real t, real b, real c, real d) { return in(expo, t, b, c, d); }
real ease_out_expo(real t, real b, real c, real d) { return out(expo, t, b, c, d); }
real ease_inout_expo(real t, real b, real c, real d) { return inout(expo, t, b, c, d); }
real ease_in_circ(real t, real b, real c, real d) { return in(circ, t, b, c, d); }
real ease_out_circ(real t, real b, real c, real d) { return out(circ, t, b, c, d); }
real ease_inout_circ(real t, real b, real c, real d) { return inout(circ, t, b, c, d); }
real ease_in_back(real t, real b, real c, real d) { return in(back, t, b, c, d); }
real ease_out_back(real t, real b, real c, real d) { return out(back, t, b, c, d); }
real ease_inout_back(real t, real b, real c, real d) { return inout(back_both, t, b, c, d); }
real ease_in_bounce(real t, real b, real c, real d) { return in(bounce, t, b, c, d); }
real ease_out_bounce(real t, real b, real c, real d) { return out(bounce, t, b, c, d); }
real ease_inout_bounce(real t, real b, real c, real d) { return inout(bounce, t, b, c, d); }

// a wave of `period` durations that dies away; `u` counts from the moment at which it is strongest
static real wave(real u, real period) { return sin((u - period / 4) * 2 * pi / period); }

real ease_in_elastic(real t, real b, real c, real d) {
  real u = t / d;
  if (t == 0 || c == 0) return b;
  if (u == 1) return b + c;
  return b - c * power(2, 10 * (u - 1)) * wave(u - 1, 0.3);
}
real ease_out_elastic(real t, real b, real c, real d) {
  real u = t / d;
  if (t == 0 || c == 0) return b;
  // The wave hasn't quite died at the end: the formula would give about b + 1.0005 c.
  if (u == 1) return b + c;
  return b + c + c * power(2, -10 * u) * wave(u, 0.3);
}
real ease_inout_elastic(real t, real b, real c, real d) {
  // g is 0 in the middle, where both formulas give b + 0.5 c and so join without a jump.
  real h = t / d * 2, g = h - 1;
  if (t == 0 || c == 0) return b;
  if (h == 2) return b + c;
  if (h < 1) return b - 0.5 * c * power(2, 10 * g) * wave(g, 0.45);
  return b + c + 0.5 * c * power(2, -10 * g) * wave(g, 0.45);
}
