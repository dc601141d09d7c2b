// Metals and tubes that exhausts, blowers and shop pictures share.
#pragma once
#include <algorithm>
#include <cmath>

#include "art/canvas.h"

// Holds the three shades of a metal and paints tubes with them. tube goes through the pixels in a
// box around the two end points, measures how far each lies along and across the line between
// them, and picks light, mid or dark from the distance across. The points may come in either order
// without turning the light round.
struct metal {
  colour light, mid, dark;
};
constexpr metal steel{0xe4e8ec, 0xa9afb8, 0x5b616c}, gold{0xffe9a0, 0xe2b23c, 0x8f6416},
    titanium{0xd6c8f0, 0x8f8fd0, 0x4a4486}, carbon{0x6a6e79, 0x33363e, 0x1c1d23},
    blackened{0x565a65, 0x2b2d35, 0x15161b}, polished{0xffffff, 0xcfd5dc, 0x737a86},
    copper{0xffc79a, 0xcf7a44, 0x7c3f1c}, anodised_red{0xff9a94, 0xd8283a, 0x7c0f20},
    anodised_blue{0xa8ccff, 0x2f6fe0, 0x153a86}, anodised_green{0xa8f0a8, 0x3cb04a, 0x1a6428},
    anodised_purple{0xd8b4ff, 0x8a48dc, 0x47207c}, anodised_teal{0xb0f4ee, 0x2fb8b0, 0x14625e},
    anodised_pink{0xffd0e8, 0xff74bc, 0xa83a78}, anodised_yellow{0xfff4a0, 0xf2cc28, 0x94760c},
    white_coat{0xffffff, 0xe4e6ea, 0x969ba6};

// A tube between two points, lit from above, with a dark edge
inline void tube(canvas& c, double x1, double y1, double x2, double y2, double thick, const metal& m) {
  // The floor of 0.01 keeps the divisions by long_ finite when both points are the same.
  const double dx = x2 - x1, dy = y2 - y1, long_ = std::max(0.01, std::hypot(dx, dy)), half = thick / 2;
  const int left = int(std::floor(std::min(x1, x2) - half - 1)), right = int(std::ceil(std::max(x1, x2) + half + 1));
  const int top = int(std::floor(std::min(y1, y2) - half - 1)), low = int(std::ceil(std::max(y1, y2) + half + 1));
  const double lit = std::abs(dx) >= std::abs(dy) ? (dx > 0 ? 1 : -1) : (dy > 0 ? -1 : 1);  // above, or to the left
  for (int y = top; y <= low; y++)
    for (int x = left; x <= right; x++) {
      const double px = x + 0.5 - x1, py = y + 0.5 - y1, along = (px * dx + py * dy) / long_;
      const double across = (px * dy - py * dx) / long_ * lit;  // above the middle is positive
      if (along < 0 || along > long_ || std::abs(across) > half) continue;
      // t runs from 1 at the lit edge to -1 at the dark one. A level tube of thickness 4, centred
      // on the border between two rows, has rows at 0.75, 0.25, -0.25 and -0.75: mid, light, mid,
      // dark.
      const double t = across / half;
      c.replace(x, y,
                thick < 2.5 ? (t > 0 ? m.light : m.dark)
                : t > 0.72  ? m.mid
                : t > 0.2   ? m.light
                : t > -0.45 ? m.mid
                            : m.dark);
    }
}
