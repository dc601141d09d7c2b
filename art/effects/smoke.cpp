// Smoke, sparks and what falls from the sky: white, for the game tints them.
#include <cmath>

#include "art/canvas.h"

DRAW(sp_smoke) { c.glow(32, 32, 31, 31, white, 1.3); }

// billows: soft balls round a soft middle
DRAW(sp_smoke2) {
  c.glow(32, 32, 27, 27, colour(0xe8e8ee), 0.8);
  for (int i = 0; i < 9; i++) {
    double a = i * 2 * M_PI / 9, r = 13 + chance(i, 1) * 4;
    c.glow(32 + r * std::cos(a), 32 + r * std::sin(a), 13, 13, (i % 3 ? white : colour(0xd4d4de)).see(0.8), 0.9);
  }
}

DRAW(sp_sparks) { c.rect(0, 0, 8, 2, fading_across(white.see(0), white)); }
DRAW(sp_rain) {
  for (int y = 1; y < 5; y++) c.rect(0, y, 96, 1, fading_across(white.see(0), white.see(y == 2 || y == 3 ? 1 : 0.4)));
}
DRAW(sp_snow) { c.glow(5, 5, 5, 5, white, 0.7); }
DRAW(sp_air_part) { c.glow(3, 3, 3.4, 3.4, white, 0.5), c.rect(2, 2, 2, 2, white); }
