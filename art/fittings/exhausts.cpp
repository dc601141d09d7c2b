// Pipes on the car. The origin is (20, 24); mouths open to the left.
#include <algorithm>

#include "art/fittings/under.h"

// Looks up the pipe that belongs to a frame and draws it on the canvas. The frame number first
// picks a record with place, metal, number of mouths, thickness and position; the drawing code
// then goes through the mouths one by one and branches on the place. Each tube paints over what is
// there, so what lies behind has to come first. A few frame numbers are also tested directly, for
// details that the record doesn't hold.
constexpr int hidden_pipe = 18;
constexpr metal dull{0x9ca0a8, 0x6a6e77, 0x33363e}, shaded{0x3c3f48, 0x2a2c34, 0x1e2027};

// Fields left out keep the defaults of exhaust. Case 4 has thickness 5, a mouth 2 left of the
// origin and 6 above it, and a rise of 22 degrees. Numbers without a case, such as 0, 30 and 31,
// get the last line.
exhaust exhaust_of(int frame) {
  switch (frame) {
    case 1: return {tail, steel, 1, 5};
    case 2: return {tail, anodised_red, 1, 4};
    case 3: return {tail, steel, 1, 6};
    case 4: return {tail, steel, 1, 5, -2, -6, 22};
    case 5: return {tail, polished, 1, 3};
    case 6: return {tail, titanium, 1, 5};
    case 7: return {tail, titanium, 2, 3};
    case 8: return {tail, titanium, 1, 6};
    case 9: return {tail, steel, 2, 3, -5, -2};
    case 10: return {tail, anodised_red, 1, 5, -3, -7, 25};
    case 11: return {upright, steel, 1, 4, -1, -12};
    case 12: return {tail, gold, 1, 5};
    case 13: return {tail, polished, 1, 4, -1, -3, 24};
    case 14: return {tail, titanium, 1, 4};
    case 15: return {tail, titanium, 1, 5};
    case 16: return {tail, polished, 2, 4};
    case 17: return {tail, polished, 1, 6};
    case 18: return {upright, polished, 1, 5, -2, -14};
    case 19: return {tail, carbon, 1, 5};
    case 20: return {tail, anodised_blue, 1, 4};
    case 21: return {tail, anodised_blue, 2, 3};
    case 22: return {tail, steel, 2, 4};
    case 23: return {tail, steel, 1, 4};
    case 24: return {tail, blackened, 1, 4};
    case 25: return {tail, polished, 1, 6};
    case 26: return {tail, titanium, 1, 7};
    case 27: return {tail, polished, 1, 7};
    case 28: return {tail, carbon, 1, 6};
    case 29: return {tail, gold, 1, 6};
    case 32: return {side, steel, 1, 4};
    case 33: return {tail, steel, 1, 5};
    case 34: return {side, steel, 2, 3};
    case 35: return {tail, gold, 1, 4, -8, 0};
    case 36: return {tail, gold, 1, 4};
    case 37: return {side, gold, 2, 3};
    case 38: return {side, gold, 1, 4};
    case 39: return {side, gold, 3, 2.4};
    case 40: return {side, carbon, 1, 5};
    case 41: return {side, steel, 1, 3, 0, 3};
    case 42: return {tail, polished, 2, 4};
    case 43: return {tail, steel, 1, 4, 0, 5, -25};
    case 44: return {side, polished, 2, 3, 0, 3};
    case 45: return {side, polished, 2, 4};
    case 46: return {side, titanium, 1, 4, 0, 3};
    case 47: return {side, titanium, 2, 3, 0, 3};
    case 48: return {bonnet, steel, 1, 4, 3};
    case 49: return {bonnet, gold, 1, 4, 3};
    case 50: return {bonnet, polished, 3, 3, 5};
    default: return {tail, dull, 1, 3, 2};  // as the factory made it
  }
}

DRAW(sp_car_exhaust) {
  constexpr int ox = 20, oy = 24;
  const exhaust p = exhaust_of(frame);
  // The dark part is inset by a row above and below only if the mouth is over 3 high: 5 gives 3
  // dark rows, while 3 is dark over its full height.
  auto mouth = [&](double x, double y, double tall) {  // a dark hole with a bright rim
    const int top = int(std::lround(y - tall / 2)), h = std::max(2, int(std::lround(tall)));
    c.rect(int(std::lround(x)), top, 1, h, p.made.light);
    c.rect(int(std::lround(x)) + 1, top + (h > 3), 1, h > 3 ? h - 2 : h, ink);
  };
  const double x = ox + p.x, y = oy + p.y + (p.where == tail ? 0 : 1);
  for (int i = 0; i < p.mouths; i++) {
    // Spreads the mouths evenly about y: two of thickness 3 lie at -1.9 and 1.9, a single one at
    // 0.
    const double down = (i - (p.mouths - 1) / 2.0) * (p.thick + 0.8);
    switch (p.where) {
      case tail: {
        // Rows count downwards, so a positive rise puts the inner end lower than the mouth. In
        // case 4, tan 22° times 14 is about 5.7: the mouth is at row 18 and the inner end at about
        // 23, near the origin again.
        const double fall = std::tan(p.rise * M_PI / 180) * 14;
        // far below the car, so that it hangs on something where there is no bumper
        c.rect(ox + 16, int(std::lround(y + down + fall * 0.9)) - 1, hidden_pipe, 2, shaded.mid);
        tube(c, ox + 16, y + down + fall * 0.9, x + 7, y + down + fall * 0.45, std::max(2.0, p.thick - 2),
             p.thick < 4 ? shaded : dull);
        tube(c, x + 8, y + down + fall * 0.5, x, y + down, p.thick, p.made);
        mouth(x, y + down, p.thick);
        break;
      }
      case upright:
        tube(c, ox + 16, oy, ox + 3, oy, 3, steel);
        tube(c, ox + 2.5, oy + 2, x + 2, y + 2, p.thick, p.made);
        c.rect(int(x) - 1, int(y), int(p.thick) + 1, 1, p.made.light);
        c.rect(int(x), int(y) + 1, int(p.thick) - 1, 1, ink);
        break;
      case side: {
        const double from = ox + 20 + i * 3, sill = y + down;
        const bool slanted = frame == 46 || frame == 47;
        // Drawn once, before the first pipe, as later it would cover pipes. Its lower edge stops
        // at the middle of the lowest pipe, which hides it.
        if (i == 0)  // a shield between the sill and the hot pipe
          c.rect(ox + 26, oy - 2, 33, int(y + (p.mouths - 1) / 2.0 * (p.thick + 0.8)) - oy + 2, shaded.dark);
        tube(c, ox + 58, sill - (slanted ? 2 : 0), from + 6, sill, p.thick, p.made);
        // The end piece is a pixel thicker on a single pipe; several pipes are only 0.8 apart and
        // have no room for it.
        tube(c, from + 7, sill, from, sill + (slanted ? 1 : 0), p.thick + (p.mouths == 1), p.made);
        mouth(from, sill, p.thick);
        for (int clamp = int(from) + 12; clamp < ox + 56; clamp += 12)
          c.rect(clamp, int(std::lround(sill - p.thick / 2)), 1, int(p.thick), p.made.dark);
        break;
      }
      case bonnet: {
        // Stacks stand side by side, 5 apart, and ignore p.y: frame 50 has them at 25, 30 and 35.
        const double at = ox + p.x + i * 5;
        tube(c, at + 1, oy + 9, at, oy - 3, p.thick, p.made);
        c.rect(int(at - p.thick / 2), oy - 4, int(p.thick), 1, p.made.light);
        c.rect(int(at - p.thick / 2) + 1, oy - 3, int(p.thick) - 2, 1, ink);
        break;
      }
    }
  }
  if (p.where == side) c.outline(ink);
  if (frame == 25) c.wipe(ox, oy - 2, 1, 1), c.frame(ox, oy - 2, 5, 6, steel.light);
}
