// What follows a car: the flag's ribbon, and the lines that its wheels leave on a wet road.
#pragma once
#include <deque>

#include "runner/draw.h"

// A ribbon behind a moving point, which narrows and fades.
struct ribbon {
  struct point {
    real x, y, way;  // pixels since it began
  };
  std::deque<point> ArrayTrail;  // the newest first
};
inline void trail_init(ribbon& r) { r = {}; }  // it begins anew
inline void trail_destroy(ribbon& r) { r = {}; }
void trail_calculate(ribbon& r, size_t limit, real x, real y);  // goes on to (x, y), and forgets its oldest point

// Goes on and is drawn. `limit` pieces; `taper` is the share of its width that the end has lost
void draw_trail(ribbon& r, size_t limit, real width, colour c, const sprite& s, real taper, real alpha, real x, real y);

using places = std::deque<std::pair<real, real>>;  // the last 15, oldest first
void draw_skid_lines(places& near, places& far, real x, real y);
