// Light that falls on streets and strips at night. Every picture adds to the light map: 128 there shows things as
// painted.
#include <algorithm>
#include <cmath>

#include "art/shops.h"

DRAW(sp_streetlight) {
  if (frame == 0)  // on open ground: a pool that ends at the horizon, or it would run over hills far away
    return light_up(c, [&](int x, int y) {
      double dx = (x + 0.5 - 140) / 140, dy = (y - 366) / 78.0;
      return 80 * eased(1.3 - 1.3 * std::sqrt(dx * dx + dy * dy)) * eased((y - 290) / 24.0);
    });
  light_up(c, [&](int x, int y) {  // in a tunnel: a cone from its ceiling
    double down = double(y) / c.h, half = 26 + 112 * std::pow(down, 0.8);
    double side = eased(1.7 - 1.7 * std::abs(x + 0.5 - 140) / half);
    return 110 * side * (1 - 0.1 * down) * eased((c.h - y) / 60.0);
  });
}
DRAW(sp_lamplight) {
  double peak = frame == 3 ? 120 : 160;
  light_up(c, [&](int x, int y) {
    double down = (y - 110) / 280.0, half = 20 + 175 * std::max(0.0, down);
    double cone = down < 0 ? 0 : eased(1 - std::abs(x + 0.5 - 200) / half) * eased((1 - down) * 1.4) * (1 - 0.4 * down);
    double dx = (x - 200) / 40.0, dy = (y - 122) / 30.0, bulb = eased(1 - std::sqrt(dx * dx + dy * dy));
    return peak * std::max(cone * 0.9, bulb);
  });
}
DRAW(sp_highwaylight) {
  light_up(c, [&](int, int y) { return 52 - 14 * eased((y - 290) / 30.0); });
}
DRAW(sp_guard_punch) {
  light_up(c, [&](int, int y) {
    return y < 205 ? 0 : 40 * eased((y - 205) / 10.0) * (y < 260 ? 1 : eased((420 - y) / 160.0));
  });
}
DRAW(sp_guard_punch_col) {
  for (int y = 0; y < c.h; y++) {
    double l = 80 + 30 * eased((y - 200) / 15.0) * eased((300 - y) / 40.0);
    c.rect(0, y, c.w, 1, colour(int(l * 0.72), int(l * 0.86), int(l)));
  }
}
