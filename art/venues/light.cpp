// Light that falls on streets and strips at night. Every picture adds to the light map: 128 there shows things as
// painted.
#include <algorithm>
#include <cmath>

#include "art/canvas.h"

namespace {
void light(canvas& c, const std::function<double(int x, int y)>& level) {
  for (int y = 0; y < c.h; y++)
    for (int x = 0; x < c.w; x++)
      if (double l = level(x, y); l >= 0.5) c.replace(x, y, grey(int(std::min(255.0, l + 0.5))));
}
double soft(double t) { return t <= 0 ? 0 : t >= 1 ? 1 : t * t * (3 - 2 * t); }
}  // namespace

DRAW(sp_streetlight) {
  light(c, [&](int x, int y) {
    double down = double(y) / c.h, half = 26 + 112 * std::pow(down, 0.8);
    double side = soft(1.7 - 1.7 * std::abs(x + 0.5 - 140) / half);
    return 110 * side * (1 - 0.1 * down) * soft((c.h - y) / 60.0);
  });
}
DRAW(sp_lamplight) {
  double peak = frame == 3 ? 120 : 160;
  light(c, [&](int x, int y) {
    double down = (y - 110) / 280.0, half = 20 + 175 * std::max(0.0, down);
    double cone = down < 0 ? 0 : soft(1 - std::abs(x + 0.5 - 200) / half) * soft((1 - down) * 1.4) * (1 - 0.4 * down);
    double dx = (x - 200) / 40.0, dy = (y - 122) / 30.0, bulb = soft(1 - std::sqrt(dx * dx + dy * dy));
    return peak * std::max(cone * 0.9, bulb);
  });
}
DRAW(sp_highwaylight) {
  light(c, [&](int, int y) { return 45 - 20 * soft((y - 290) / 30.0); });
}
DRAW(sp_guard_punch) {
  light(c, [&](int, int y) {
    return y < 205 ? 0 : 40 * soft((y - 205) / 10.0) * (y < 260 ? 1 : soft((420 - y) / 160.0));
  });
}
DRAW(sp_guard_punch_col) {
  for (int y = 0; y < c.h; y++) {
    double l = 80 + 30 * soft((y - 200) / 15.0) * soft((300 - y) / 40.0);
    c.rect(0, y, c.w, 1, colour(int(l * 0.72), int(l * 0.86), int(l)));
  }
}
