// What stands out of a bonnet. The bonnet's line is row 48; the foot below it is hidden by the car.
#include <algorithm>

#include "art/fittings/metal.h"

constexpr int ox = 32, line = 48;

DRAW(sp_supercharger) {
  if (!frame) return;
  const metal m = frame == 1 ? blackened : frame == 2 ? polished : gold;
  for (int x = 0; x < 30; x++)
    for (int y = -6; y < 8; y++) {
      const colour rib = x % 5 == 0 ? m.dark : y == -6 ? m.light : y < -3 && x % 5 == 1 ? m.light : m.mid;
      c.replace(ox - 15 + x, line + y, x == 0 || x == 29 ? m.dark : rib);
    }
  c.oval(ox + 14, line - 7, 9, 9, blackened.mid), c.oval(ox + 16, line - 5, 5, 5, m.light),
      c.oval(ox + 17, line - 4, 3, 3, m.dark);
  c.rect(ox + 14, line + 2, 9, 6, blackened.dark);  // belt
  c.outline(ink);
}

// A horn that opens to the right
static void horn(canvas& c, int x, int y, int wide, int tall, const metal& m) {
  const double foot = line + 6.0;
  const shape s = shape::poly({{double(x), foot},
                               {double(x), y + 4.0},
                               {x + 4.0, double(y)},
                               {double(x + wide), double(y)},
                               {double(x + wide), double(y + tall)},
                               {x + 10.0, std::max(y + tall + 2.0, line - 5.0)},
                               {x + 10.0, foot}});
  c.fill(s, {[&](int, int py, const box& b) {
           return py - b.y < 1 ? m.light : py - b.y < 3 ? m.light : py - b.y < tall ? m.mid : m.dark;
         }});
  c.rect(x + wide - 1, y, 1, tall, m.light), c.rect(x + wide - 3, y + 1, 2, tall - 2, ink);
}

DRAW(sp_blower) {
  if (!frame) return;
  const int x = ox - 6;
  switch (frame) {
    case 1:
    case 4:
      for (int i = frame == 1 ? 1 : 2; i >= 0; i--)
        horn(c, x + i * 5 - (frame == 4) * 4, line - 13 - i, 11, 6,
             frame == 1 ? polished
             : i % 2    ? anodised_red
                        : polished);
      break;
    case 2: horn(c, x, line - 10, 15, 7, blackened); break;
    case 3: horn(c, x, line - 14, 15, 9, polished); break;
    case 5:
    case 6:
      horn(c, x - 1, line - 17, 18, 11, frame == 5 ? polished : gold);
      c.line(x + 1, line - 12, x + 12, line - 12, frame == 5 ? polished.dark : gold.dark);
      break;
    case 7:
      horn(c, x - 1, line - 22, 18, 13, anodised_red);
      c.rect(x + 1, line - 16, 11, 2, white);
      break;
    case 8:
    case 9:
    case 11: {
      const metal m = frame == 11 ? gold : polished;
      const int tall = frame == 8 ? 11 : 16;
      c.slab(x - 6, line - 4, 25, 9, blackened.mid, blackened.light);
      for (int i = 0; i < 4; i++) {
        const int at = x - 4 + i * 6;
        tube(c, at + 2, line - 3, at + 2, line - tall, 3, m);
        c.rect(at - 1, line - tall - 2, 6, 2, m.light), c.rect(at, line - tall - 1, 4, 1, ink);
      }
      break;
    }
    case 10:
      c.rect(x + 3, line - 7, 7, 12, steel.mid);
      c.round(x - 5, line - 14, 23, 8, 2, bands({polished.light, polished.mid, polished.mid, polished.dark}));
      for (int i = -3; i < 17; i += 2) c.rect(x + i, line - 12, 1, 4, polished.dark);
      break;
    case 12:
      c.rect(x - 3, line - 9, 20, 14, bands({steel.light, steel.mid, steel.dark}));
      for (int i = 0; i < 2; i++) {
        c.round(x - 3 + i * 10, line - 18, 9, 10, 2, anodised_red.mid);
        for (int k = 1; k < 8; k += 2) c.rect(x - 3 + i * 10 + k, line - 17, 1, 8, anodised_red.dark);
        c.rect(x - 3 + i * 10, line - 18, 9, 1, polished.light);
      }
      break;
    case 13:
      horn(c, x - 1, line - 32, 16, 13, anodised_blue);
      c.rect(x + 1, line - 26, 10, 2, white), c.rect(x + 1, line - 16, 4, 12, anodised_blue.light);
      break;
    default:
      horn(c, x - 1, line - 17, 18, 11, carbon);
      for (int i = 0; i < 20; i++) c.dot(x + 1 + i * 7 % 13, line - 15 + i % 6, carbon.light);
  }
  c.outline(ink);
}

DRAW(sp_towhook_part) {
  static const colour colours[] = {clear,    0xe02834, 0x2f7ff0, 0xf8d830, 0x3cc04a,
                                   0xff80c8, 0x9a58e8, 0x24262d, 0xf4f5f7};
  constexpr int x = 6, y = 12;
  if (!frame) return;
  if (frame <= 8) {
    const colour k = colours[frame];
    if (frame % 2) {  // a strap folded over
      for (int i = -3; i < 9; i++)
        c.rect(x - 3 + i, y - 2 + std::max(i, 0) / 3, 1, 4, i == 8 ? k.dark(0.5) : i % 3 ? k : k.light(0.3));
      c.rect(x + 4, y + 1, 2, 2, k.dark(0.6));
    } else {
      c.slab(x - 6, y, 9, 2, steel.mid, steel.light);
      c.ring(x + 1, y - 3, 8, 8, 2, k), c.rect(x + 3, y - 3, 4, 1, k.light(0.4)),
          c.rect(x + 3, y + 4, 4, 1, k.dark(0.4));
    }
  } else if (frame == 9) {
    for (int i = 0; i < 9; i++)
      c.rect(x - 1 + i / 2, y - 5 + i, 3, 1, i == 0 || i == 8 ? steel.dark : colour(0xf4f5f7));
    c.rect(x, y - 2, 2, 1, ink), c.rect(x + 1, y, 2, 1, ink), c.rect(x - 3, y, 3, 1, steel.dark);
  } else {
    const metal m = frame == 10 ? steel : gold;
    c.rect(x - 3, y - 4, 9, 8, m.dark), c.rect(x - 2, y - 3, 7, 6, m.mid);
    for (int i = 0; i < 6; i += 2) c.rect(x - 2, y - 3 + i, 7, 1, m.light);
  }
}

DRAW(sp_garage_lift) {
  constexpr int mx = 130, my = 80;
  if (frame == 2) {
    for (int side : {-1, 1}) {
      const int from = side < 0 ? mx - 32 : mx + 2;
      c.rect(from, my + 45, 30, 4, bands({steel.light, steel.mid, steel.dark, ink}));
      c.rect(side < 0 ? from : from + 24, my + 43, 6, 3, ink),
          c.rect(side < 0 ? from + 1 : from + 25, my + 43, 4, 1, 0x565a65);
    }
    return;
  }
  const bool far = !frame;
  const int w = far ? 18 : 24, x = mx - w / 2;
  auto dim = [&](colour k) { return far ? k.dark(0.45) : k; };
  for (int i = 0; i < w; i++) {
    const colour k = i == 0 || i == w - 1 ? ink
                     : i < 4              ? colour(0xd6dbe1)
                     : i < w / 2          ? colour(0xa2a9b3)
                     : i < w - 4          ? colour(0x7d848f)
                                          : colour(0x555b66);
    c.rect(x + i, my - 75, 1, 118, dim(k));
  }
  c.rect(x + w / 2 - 2, my - 70, 4, 108, dim(0x3a3e48));  // the carriage runs here
  for (int i = 0; i < 6; i++) c.rect(x + 1, my - 64 + i * 4, w - 2, 2, dim(i % 2 ? 0x24262d : 0xf2c428));
  c.rect(x - 2, my - 75, w + 4, 4, dim(0xf2c428)), c.rect(x - 2, my - 72, w + 4, 1, dim(0x94760c));
  c.slab(x - 8, my + 42, w + 16, 5, dim(0x6a717d), dim(0xb4bac3), ink);
  for (int at : {x - 5, x + w + 2}) c.rect(at, my + 43, 3, 2, dim(0xd6dbe1));
}
