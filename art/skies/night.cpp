// Skies without clouds: the night of the races, the dusk over the town.
#include <algorithm>
#include <cmath>

#include "art/scenery.h"

namespace {
// The glow goes first, under the disc. The lighter disc shares the upper left corner of the darker
// one but is a quarter radius smaller (25 px against 28 for r = 14), which leaves a shaded rim at
// the lower right. The seas are given in radii: offset of the centre, then diameter.
void moon(canvas& c, int x, int y, int r) {
  c.glow(x, y, r * 4, r * 4, colour(0xa8c0ff).see(0.45), 1.4);
  c.oval(x - r, y - r, r * 2, r * 2, 0xc8d0e8);
  c.oval(x - r, y - r, r * 2 - r / 4, r * 2 - r / 4, 0xf4f6ff);
  const double seas[][3] = {{-0.3, -0.25, 0.5}, {0.3, 0.1, 0.35}, {-0.1, 0.5, 0.3}};
  for (auto& s : seas)
    c.oval(int(x + r * (s[0] - s[2] / 2)), int(y + r * (s[1] - s[2] / 2)), int(r * s[2]), int(r * s[2]), 0xd0d8ec);
}
}  // namespace
DRAW(bg_night_mod) {
  const colour high{36, 50, 104}, low{62, 84, 150};
  for (int y = 0; y < c.h; y++)
    c.rect(0, y, c.w, 1, mix(high, low, std::round(std::clamp((y - 190) / 300.0, 0.0, 1.0) * 16) / 16));
  for (int i = 0; i < 330; i++) {
    int x = int(chance(i, 1) * c.w), y = 196 + int(chance(i, 2) * 800);
    if (y > 520) continue;  // behind the land
    colour tone = chance(i, 3) < 0.3 ? white : colour(chance(i, 4) < 0.5 ? 0xa8b8f0 : 0x7c90d0);
    c.dot(x, y, tone);
    if (i % 24 == 0)
      for (int k : {-1, 1}) c.dot(x + k, y, 0x7c90d0), c.dot(x, y + k, 0x7c90d0);
  }
  moon(c, 500, 375, 14);
}
DRAW(bg_night) {
  const colour high{0x4858b8}, middle{0x8088e0}, low{0xb890e0};
  for (int y = 0; y < c.h; y++) {
    // Rounding to 24 steps gives flat bands instead of a smooth run; the middle colour is reached
    // at 0.6.
    double t = std::round(std::clamp(y / 380.0, 0.0, 1.0) * 24) / 24;
    c.rect(0, y, c.w, 1, t < 0.6 ? mix(high, middle, t / 0.6) : mix(middle, low, (t - 0.6) / 0.4));
  }
  for (int i = 0; i < 150; i++) {
    // Positions snap to a grid of four pixels, the size of a star, so stars coincide or lie side
    // by side but never half overlap.
    int x = int(chance(i, 1) * c.w / 4) * 4, y = int(chance(i, 2) * 80) * 4;
    c.rect(x, y, 4, 4, chance(i, 3) < 0.4 ? white : colour(0xb8c0ff));
  }
}
