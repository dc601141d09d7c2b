/*
 * Paints the wing on the back of a car as pixels of its own picture, without the car. The car's
 * outline gives an anchor on the boot lid or the roof edge, and everything is placed from there.
 * Three shapes that follow the body are drawn by hand and return early; the others read their
 * sizes, stand and finishes from a table. Those are painted as posts, blade, end plate and extras,
 * in that order, because each step covers part of the one before.
 */
#include <algorithm>
#include <cmath>

#include "art/cars/kits.h"

namespace cars {

// Four tones of one material. On a blade or plate, edge makes the rim and light the row just
// inside the top; dark shades the lower part of a plate and the far side of a post.
struct finish {
  uint32_t light, mid, dark, edge;
};
// The body finish picks its tones from the same paint table as the hand-drawn wings, so both kinds
// match.
constexpr finish body_colour{paint[1], paint[4], paint[7], paint[9]},
    carbon{rgb(98, 102, 114), rgb(46, 48, 55), rgb(32, 33, 39), ink},
    alloy{chrome, chrome_mid, chrome_dark, steel_dark},
    icing{rgb(255, 246, 250), rgb(246, 130, 180), rgb(226, 92, 150), rgb(150, 40, 90)},
    smoke{gleam, smoked, smoked, shaded_glass}, white{rgb(250, 250, 250), rgb(224, 226, 230), rgb(176, 180, 188), ink};

// no_post comes first and is therefore 0, which is what the empty default row of wing_of holds.
enum post { no_post, thin, broad, swan, chassis, box_post, struts };

// Seen from the side a wing is a blade with an end plate on posts.
struct wing {
  int high;      // from the boot lid to the blade
  int back, on;  // how far the blade reaches behind the edge of the lid, and over it
  int thick;
  int up, down;  // end plate above and below the blade
  post stand;
  finish blade, plate;
};

// Rows follow the field order of wing. Number 11 is 14 px high, reaches 13 back and 13 over the
// lid, is 3 thick, has a plate 6 up and 8 down, broad posts, a carbon blade and a body-coloured
// plate. Numbers 2, 4 and 14 have no row, as spoiler draws them itself. A row with struts needs a
// back above 0, since the brace divides by it.
static wing wing_of(int number) {
  switch (number) {
    case 1: return {9, 9, 9, 2, 4, 3, thin, carbon, white};
    case 3: return {9, 6, 9, 2, 1, 3, thin, body_colour, body_colour};
    case 5: return {4, 17, 9, 1, 1, 4, struts, carbon, body_colour};
    case 6: return {9, 5, 8, 3, 2, 3, box_post, body_colour, body_colour};
    case 7: return {9, 7, 8, 2, 2, 4, swan, carbon, carbon};
    case 8: return {13, 8, 8, 2, 4, 7, thin, carbon, carbon};
    case 9: return {6, 5, 8, 2, 1, 1, thin, body_colour, body_colour};
    case 10: return {9, 6, 8, 2, 2, 3, thin, carbon, alloy};
    case 11: return {14, 13, 13, 3, 6, 8, broad, carbon, body_colour};
    case 12: return {4, 4, 8, 2, 0, 1, thin, body_colour, body_colour};
    case 13: return {3, 3, 8, 2, 0, 0, box_post, body_colour, body_colour};
    case 15: return {11, 7, 8, 2, 1, 8, thin, carbon, body_colour};
    case 16: return {14, 6, 7, 1, 1, 2, thin, carbon, carbon};
    case 17: return {12, 7, 8, 2, 2, 4, broad, carbon, carbon};
    case 18: return {12, 7, 8, 2, 2, 4, broad, icing, icing};
    case 19: return {3, 9, 8, 1, 2, 2, struts, alloy, carbon};
    case 20: return {3, 15, 8, 1, 2, 3, struts, alloy, carbon};
    case 21: return {3, 21, 8, 1, 2, 4, struts, alloy, carbon};
    case 22: return {13, 8, 8, 2, 4, 7, thin, body_colour, body_colour};
    case 23: return {12, 13, 10, 2, 2, 4, broad, carbon, carbon};
    case 24: return {6, 8, 9, 2, 2, 3, broad, carbon, carbon};
    case 25: return {8, 7, 8, 1, 1, 3, thin, smoke, smoke};
    case 26: return {9, 7, 8, 2, 3, 3, thin, carbon, alloy};
    case 27: return {13, 8, 8, 2, 3, 6, chassis, alloy, alloy};
    default: return {};
  }
}

// The painter supplies only the outline and measures of the model; the wing goes into art. A
// number out of range, or number 2 on a model without a ducktail, gives back an empty picture.
car_picture spoiler(int model, int number) {
  car_picture art;
  car_painter p(model);
  p.outline();
  const car_shape& s = p.s;
  // on the boot lid, or on the edge of the roof where the back of the car is upright
  const bool upright =
      s.back.x - s.deck.x < 22 && s.deck.x - s.tail.x < 12 && !p.has(load_bed | open_top | box_body | soft_top);
  const bool from_bumper = number == 27;
  // Number 27 hangs from the bumper, so it ignores the roof and moves 4 px back. With the tail at
  // 40 and rear at 36, x0 is 41, or 37 for number 27; y0 adds the 4 again, so both read the height
  // at column 44.
  const int x0 = near(upright && !from_bumper ? s.back.x : std::max(s.tail.x, s.rear + 2) - 4 * from_bumper) + 1;
  const int y0 = p.whole.top(x0 + 3 + 4 * from_bumper);
  auto put = [&](int x, int y, uint32_t colour) {
    if (y >= car_top) art.dot(x, y, colour);
  };
  auto slab = [&](int left, int top, int right, int low, const finish& f) {
    for (int y = top; y <= low; y++)
      for (int x = left; x <= right; x++) put(x, y, y == top ? f.light : y == low && low > top ? f.dark : f.mid);
  };
  if (number == 2) {  // the small one that some cars have from the start
    if (!p.has(ducktail)) return art;
    const int start = p.whole.top(x0 + 8);
    // Nine columns run from front to back and rise one row every four steps. The clamp fills each
    // down to the lid, but by at least one row and at most four.
    for (int i = 0; i < 9; i++) {
      const int x = x0 + 8 - i, y = start - 1 - i / 4, lid = p.whole.top(x);
      for (int py = y; py <= std::clamp(lid, y + 1, y + 4); py++) put(x, py, paint[py == y ? 9 : py == y + 1 ? 1 : 4]);
    }
    return art;
  }
  if (number == 4) {
    // The lip rises with the square of i: 0.96 px at i = 5, 4.65 at i = 11. Columns behind x0 use
    // the height at x0, so the end hangs over the edge.
    for (int i = 0; i < 12; i++) {
      const int x = x0 + 9 - i, ground = p.whole.top(std::max(x, x0)), rise = near(i * i / 26.0);
      for (int y = ground - rise; y <= ground + 1; y++)
        put(x, y, y == ground - rise ? paint[9] : y == ground - rise + 1 ? paint[1] : paint[4]);
    }
    return art;
  }
  if (number == 14) {  // a loop in one piece
    // Three half ellipses, 8, 7 and 6 px high, share one centre. A step of 0.04 moves less than
    // half a pixel, which leaves no gaps.
    for (double a = 0; a <= M_PI; a += 0.04)
      for (int t = 0; t < 3; t++)
        put(near(x0 + 2 - 9 * std::cos(a)), near(y0 - (8 - t) * std::sin(a)),
            t == 0   ? paint[9]
            : t == 1 ? paint[1]
                     : paint[4]);
    return art;
  }
  if (number < 1 || number >= wings) return art;
  const wing w = wing_of(number);
  // The blade stays at least w.up below car_top, so a high wing on a tall car is lowered.
  const int y = std::max(y0 - w.high, car_top + w.up), left = x0 - w.back, right = x0 + w.on;
  // posts
  const finish& metal = w.stand == thin && number == 10 ? alloy : number == 18 ? icing : w.blade;
  // Posts reach from the blade to the body under them, and the blade is painted over their heads
  // later. They wear the blade's finish, except that number 10 sets a carbon blade on alloy.
  switch (w.stand) {
    case thin:
      for (int py = y; py <= p.whole.top(x0 + 5); py++) put(x0 + 4, py, metal.light), put(x0 + 5, py, metal.dark);
      break;
    case broad:
      for (int py = y; py <= p.whole.top(x0 + 6); py++)
        for (int i = 0; i < 5; i++) put(x0 + 2 + i, py, i == 0 ? metal.light : i == 4 ? metal.dark : metal.mid);
      break;
    case swan:
      for (int py = y - 2; py <= p.whole.top(x0 + 9); py++) {
        // The neck starts two rows above the blade, then moves forward from offset 7 at y to 10 at
        // y + 4 and drops straight from there.
        const int bend = py < y ? 6 : near(7 + 3 * std::min(1.0, (py - y) / 4.0));
        put(x0 + bend, py, metal.light), put(x0 + bend + 1, py, metal.dark);
      }
      break;
    case chassis: {
      const int foot = near(s.rear_y) + 2;
      for (int px = left + 3; px < s.rear + 8; px++) put(px, foot, metal.light), put(px, foot + 1, metal.dark);
      for (int py = y; py <= foot; py++) {
        // Above y0 the upright leans back by one pixel every five rows.
        const int px = left + 3 - (py > y0 ? 0 : (y0 - py) / 5);
        put(px, py, metal.light), put(px + 1, py, metal.mid), put(px + 2, py, py % 3 == 0 ? ink : metal.dark);
      }
      break;
    }
    case box_post:
      for (int py = y; py <= p.whole.top(x0 + 7); py++)
        for (int px = x0; px <= x0 + 7; px++)
          put(px, py, px == x0 || px == x0 + 7 ? paint[9] : paint[px == x0 + 1 ? 3 : 5]);
      break;
    case struts:
      for (int at : {x0 + 3, x0 + 8})
        for (int py = y; py <= std::min(p.whole.top(at), y + 12); py++) put(at, py, steel);
      // The brace climbs w.high - 1 rows over w.back columns: number 19 rises 2 rows over 9.
      for (int i = 0; i <= w.back; i++) put(x0 + 2 - i, y0 + 2 - i * (w.high - 1) / w.back, steel_dark);
      break;
    case no_post: break;
  }
  // the blade: thick in front, turned up at its rear edge
  auto foil = [&](int from, int to, int at) {
    for (int x = from; x <= to; x++) {
      // t falls from 1 at the rear edge to 0 in front, so from must be less than to. Squaring it
      // keeps the front flat and lifts the rear by about 2 px.
      const double t = double(to - x) / (to - from);
      const int top = at - near(2.4 * t * t) - 1, low = at + w.thick + (t > 0.12 && t < 0.6 ? 1 : 0) - near(2 * t * t);
      for (int py = top; py <= low; py++)
        put(x, py,
            py == top || py == low || x == from || x == to ? w.blade.edge
            : py == top + 1                                ? w.blade.light
                                                           : w.blade.mid);
    }
  };
  // Number 9 has 1 + 1 and stays bare; number 25 has 1 + 3 and gets a plate. A plated blade is
  // shortened at both ends to sit behind it.
  const bool plated = w.up + w.down >= 3;
  foil(left + 2 * plated, right - 3 * plated, y);
  if (number == 15) foil(left + 1, right + 1, y + 7);
  // an end plate hides most of it; its corners are cut by the wind, and the blade shows as a ridge
  if (plated) {
    const int from = left + (w.stand == struts ? 0 : 1), to = right - (w.stand == struts ? 6 : 2);
    // The cut is limited by the plate's height: number 24 is 8 px high and loses 3.6 instead of 4.
    const double top = y - w.up - 1, low = y + w.thick + w.down, cut = std::min(4.0, (low - top) / 2.2);
    const mask plate = fill({{double(from), top},
                             {to - cut, top},
                             {to + 1.0, top + cut},
                             {to + 1.0, low - 1},
                             {to + 0.0, low},
                             {from + cut, low},
                             {double(from), low - cut}});
    for (int py = car_top; py < car_bottom; py++)
      for (int px = car_left; px < car_right; px++) {
        if (!plate.at(px, py)) continue;
        const bool rim =
            !plate.at(px, py - 1) || !plate.at(px, py + 1) || !plate.at(px + 1, py) || !plate.at(px - 1, py);
        // The ridge sits one row higher in the first five columns, following the raised rear of
        // the blade. Number 1 leaves it out to keep its plate plain for the digits.
        const int ridge = y + 1 - (px < from + 5 ? 1 : 0);
        put(px, py,
            rim                     ? w.plate.edge
            : !plate.at(px, py - 2) ? w.plate.light
            : number == 1           ? w.plate.mid
            : py == ridge           ? w.plate.light
            : py == ridge + 1       ? w.plate.edge
            : py > ridge            ? w.plate.dark
                                    : w.plate.mid);
      }
  }
  if (number == 1)  // 6666
    for (int digit = 0; digit < 4; digit++)
      for (int i = 0; i < 5; i++)
        for (int j = 0; j < 3; j++)
          if ("11110011110111"
              "1"[i * 3 + j] == '1')
            put(left + 2 + digit * 4 + j, y - 3 + i, rgb(200, 30, 40));
  if (number == 21) {  // the parachute
    slab(left - 5, y - 1, left, y + 5, {rgb(250, 210, 60), rgb(226, 160, 30), rgb(150, 90, 16), ink});
    put(left - 6, y + 2, ink);
  }
  if (number == 26)  // blades
    for (int i = 0; i < 9; i++) put(left - i, y - 3 - i / 2, chrome), put(left - i, y - 2 - i / 2, chrome_dark);
  if (number == 27)
    for (int px = left + 3; px < right - 4; px += 3)
      for (int py = y - 1; py < y + 7; py += 3) put(px, py, ink);
  if (number == 18)
    for (int px = left + 1; px < right - 3; px += 3) put(px, y + 1, icing.light), put(px, y + 2, icing.light);
  return art;
}

}  // namespace cars
