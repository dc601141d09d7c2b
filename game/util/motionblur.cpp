#include "game/util/motionblur.h"

#include <cmath>

#include "game/rooms.h"

// `draw` gets the way, the turn and the alpha of each copy. With fewer copies than the motion asks for, only its first
// part is smeared.
template <class Draw>
static void smear(real length, real direction, real turn, real copies, real most, real alpha, Draw draw) {
  if (copies <= 0) return draw(0, 0, 0, alpha);
  const real way = max(length, 0) / copies, dx = lengthdir_x(way, direction), dy = lengthdir_y(way, direction);
  const real drawn = min(copies, most);
  for (real n = drawn; n > 0; n -= 1) draw(n * dx, n * dy, turn / copies * n, 2 * alpha / drawn);
}

static void smear_wheel(real length, real direction, real x, real y, real turn, real scale, const sprite& s, real frame,
                        real angle, real most, real alpha) {
  smear(length, direction, turn, max(length, abs(turn) / 2), most, alpha,
        [&](real dx, real dy, real turned, real strength) {
          draw_sprite_ext(s, frame, x + dx, y + dy, scale, scale, angle + turned, c_white, strength);
        });
}

void scr_draw_motionblur(real length, real direction, real x, real y, real turn, real scale, const sprite& s,
                         real frame, real angle) {
  // a fast wheel is smeared over a part of its way only: that is as good and much cheaper
  const real most = s == sp_rims ? 5 : room == rm_title ? 15 : 10;
  smear_wheel(length, direction, x, y, turn, scale, s, frame, angle, most, 1);
}

void scr_draw_motionblur_rim(real length, real direction, real x, real y, real turn, real scale, const sprite& s,
                             real frame, real angle, real alpha) {
  smear_wheel(length, direction, x, y, turn, scale, s, frame, angle, INFINITY, alpha);
}

void draw_sprite_motionblur_ext(const sprite& s, real frame, real length, real direction, real x, real y, real turn,
                                real alpha) {
  smear(length, direction, turn, max(length / 2, abs(turn) / 4), 14, alpha,
        [&](real dx, real dy, real turned, real strength) {
          draw_sprite_ext(s, frame, x + dx, y + dy, 1, 1, turned, c_white, strength);
        });
}
