// Light for prizes. All of it is added to what lies below: black is nothing.
#include <algorithm>
#include <cmath>

#include "art/widgets.h"

// a flash, then a ring of sparks that reaches the edges at frame 12 and fades
DRAW(sp_dropeffect) {
  if (frame == 0 || frame == 34) return;
  const double x0 = 130, y0 = 130;
  if (frame < 7) c.glow(x0, y0, 30 + frame * 14, 30 + frame * 14, colour(255, 246, 210, 255 - frame * 30), 0.7);
  double out = std::min(1.0, frame / 12.0), r = 118 * (1 - (1 - out) * (1 - out)),
         left = frame < 12 ? 1 : 1 - (frame - 12) / 22.0;
  for (int i = 0; i < 44; i++) {
    double a = i * M_PI / 22 + chance(i, 1) * 0.1, far = r * (0.55 + 0.45 * chance(i, 2)),
           fall = frame > 12 ? (frame - 12) * 0.5 * chance(i, 3) : 0;
    double x = x0 + far * std::cos(a), y = y0 + far * std::sin(a) + fall,
           tail = (10 + 12 * chance(i, 4)) * left * (frame < 12 ? 1 : 0.5);
    colour k = i % 3 ? colour(0xffd868) : white;
    c.stroke(shape().move(x, y).line(x - tail * std::cos(a), y - tail * std::sin(a)), i % 4 ? 2 : 3, k.see(left * 0.5));
    c.rect(int(x) - 1, int(y) - 1, i % 4 ? 2 : 4, i % 4 ? 2 : 4, k.see(left));
  }
  if (frame > 2 && frame < 18)
    for (int i = 0; i < 3; i++) {
      int ring = int(r) - i * 3;
      if (ring > 4)
        c.ring(int(x0) - ring, int(y0) - ring, ring * 2, ring * 2, 2,
               colour(0xfff0c0).see((0.6 - i * 0.18) * (1 - frame / 18.0)));
    }
}

DRAW(sp_prizerim) {
  if (frame == 0 || frame == 16) return;
  double at = frame * 360.0 / 16 - 90;
  for (int i = 0; i < 9; i++)
    c.stroke(shape().arc(23.5, 23.5, 20.5, at - i * 9, at - i * 9 + 10), 4,
             white.see(0.9 * (1 - i / 9.0) * std::sin(frame * M_PI / 16)));
}

// rays from the middle; the game turns them, so they end before the frame does
static void rays(canvas& c) {
  const double x0 = 704, y0 = 433, end = 430;
  c.each({0, 0, c.w, c.h}, {[&](int x, int y, const box&) {
           double dx = x + 0.5 - x0, dy = y + 0.5 - y0, r = std::hypot(dx, dy), a = std::atan2(dy, dx);
           double beam = std::pow(0.5 + 0.5 * std::cos(a * 14), 1.6) * (0.72 + 0.28 * std::cos(a * 5 + 1));
           double far = std::clamp(1 - r / end, 0.0, 1.0), core = std::exp(-r / 46);
           return white.see(std::round(std::min(1.0, beam * far + core) * 48) / 48);  // few tones: it packs well
         }},
         [](int, int) { return true; });
}
DRAW(s_rewardGlare) { rays(c); }

DRAW(sp_win) {
  if (frame == 1) return rays(c);
  // rests at half size: everything is an even number of pixels
  canvas t(110, 60);
  title(t, {0, 0, 110, 60}, "WIN", bands({0xfff6c0, 0xffe27a, 0xffd040, 0xffb820, 0xf09a18}), 4, ink, 0.2);
  c.put(t.enlarged(2).part(0, 0, 220, 120), 594, 374);
}
