// What shines from a car, and fire.
#include <algorithm>
#include <cmath>

#include "art/canvas.h"

DRAW(sp_headlight) {
  if (frame == 2) c.glow(80, 48, 70, 46, white, 1.6);
}

DRAW(sp_headlight2) {
  const double reach = frame ? 350 : 250, peak = frame ? 0.45 : 0.65;
  for (int x = 0; x < reach; x++)  // it leaves the lamp softly, and lights what is some way ahead
    for (int y = 0; y < c.h; y++) {
      // The beam widens by an eighth of a pixel per column on each side and sinks slightly: at x =
      // 200 it is 29 to either side of y = 58.
      const double far = x / reach, half = 4 + x * 0.125, off = std::abs(y + 0.5 - 48 - x * 0.05) / half;
      const double bright = std::pow(1 - far, 1.2) * (0.25 + 0.75 * eased(x / 70.0)) * eased((x + 3) / 12.0);
      // The test also keeps the base of the power positive, as a negative one would give no
      // number.
      if (off < 1) c.replace(x, y, white.see(bright * std::pow(1 - off * off, 1.5) * peak));
    }
}

DRAW(sp_taillight) {
  c.glow(44, 32, 44, 12, white.see(0.35), 1.5);
  c.glow(60, 32, 34, 30, white.see(0.6), 1.8);
}

DRAW(sp_flame) {
  if (!frame) return;
  constexpr int length[] = {0, 16, 30, 37, 33, 24}, tall[] = {0, 3, 5, 6, 5, 3};
  for (int x = 0; x < length[frame]; x++) {
    const double t = double(x) / length[frame];
    // Starts at about 70% of its width, is widest at t = 0.4 and narrows to a tail. The cap of
    // 0.98 keeps the sine above zero for the root. In frame 4 three of every eleven columns
    // shrink, which breaks the flame into puffs.
    const double half = tall[frame] * std::sqrt(std::sin(M_PI * std::min(0.98, 0.16 + t * 0.84))) *
                        (frame == 4 && x % 11 > 7 ? 0.3 : 1);
    const int sway = int(std::lround(std::sin(x * 0.55 + frame * 2) * t * 1.6));
    for (int y = -8; y < 8; y++) {
      const double off = std::abs(y + 0.5 - sway) / std::max(0.1, half);
      if (off > 1 || (frame == 5 && chance(x, y, 5) < t)) continue;
      const colour hot = t < 0.14                 ? colour(0x5aa4ff)
                         : t < 0.24               ? colour(0xcfe6ff)
                         : off < 0.45 && t < 0.7  ? colour(0xfff2a0)
                         : off < 0.75 && t < 0.85 ? colour(0xffc23a)
                                                  : colour(0xf4731e);
      // Mirrored, so the flame grows to the left from column 39.
      c.replace(39 - x, 8 + y, hot.see(frame == 5 ? 0.7 : 1));
    }
  }
}
