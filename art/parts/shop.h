// Pictures on the cards of the shop. Most are shown at half size: they are drawn small and enlarged.
#pragma once
#include <algorithm>

#include "art/fittings/metal.h"

template <class Draw>
void half_size(canvas& c, Draw&& draw) {
  canvas small(c.w / 2, c.h / 2);
  draw(small);
  small.outline(ink);
  c.put(small.enlarged(2), 0, 0);
}

// A round piece of metal, lit from the upper left
inline void knob(canvas& c, double cx, double cy, double r, const metal& m) {
  for (int y = int(cy - r) - 1; y <= cy + r + 1; y++)
    for (int x = int(cx - r) - 1; x <= cx + r + 1; x++) {
      const double dx = x + 0.5 - cx, dy = y + 0.5 - cy, far = std::hypot(dx, dy);
      if (far > r) continue;
      const double lit = (dx + dy) / r;
      c.replace(x, y, far > r - 1 ? m.dark : lit < -0.75 ? m.light : lit < 0.5 ? m.mid : m.dark);
    }
}
inline void plate(canvas& c, int x, int y, int w, int h, const metal& m) {
  c.rect(x, y, w, h, m.mid);
  c.rect(x, y, w, std::max(1, h / 6), m.light), c.rect(x, y + h - std::max(1, h / 5), w, std::max(1, h / 5), m.dark);
}
