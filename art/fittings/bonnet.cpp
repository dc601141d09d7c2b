// What stands out of a bonnet. The bonnet's line is row 48; the foot below it is hidden by the car. The bonnet is level
// for 20 px behind column 32 and falls towards the lamps before it: so all that stands there stands behind it.
#include <algorithm>

#include "art/fittings/metal.h"

constexpr int ox = 32, line = 48;

DRAW(sp_supercharger) {
  if (!frame) return;
  const metal m = frame == 1 ? blackened : frame == 2 ? polished : gold;
  constexpr int wide = 24, from = ox - 19;
  for (int x = 0; x < wide; x++)
    for (int y = -6; y < 8; y++) {
      // A dark line in every fifth column makes the ribs, with a lit one beside it in the top
      // rows. Column 23 is no multiple of 5, so the test for the last column below is what closes
      // the casing.
      const colour rib = x % 5 == 0 ? m.dark : y == -6 ? m.light : y < -3 && x % 5 == 1 ? m.light : m.mid;
      c.replace(from + x, line + y, x == 0 || x == wide - 1 ? m.dark : rib);
    }
  // the pulley
  c.oval(ox, line - 7, 8, 8, ink), c.oval(ox + 1, line - 6, 6, 6, blackened.light);
  c.oval(ox + 2, line - 5, 4, 4, m.light), c.rect(ox + 3, line - 4, 2, 2, m.dark);
  c.outline(ink);
}

// A horn that opens to the right
static void horn(canvas& c, int x, int y, int wide, int tall, const metal& m) {
  const double foot = line + 6.0;
  // The outline climbs the back from the foot, runs along the top to the mouth and returns to a
  // stem 10 wide. The max keeps the joint under the mouth no higher than row 43: y = 33 and tall =
  // 6 give 41, so 43 is taken, while y = 34 and tall = 9 give 45.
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
  // Two dark columns behind one bright one turn the flat end into an opening with a lip.
  c.rect(x + wide - 1, y, 1, tall, m.light), c.rect(x + wide - 3, y + 1, 2, tall - 2, ink);
}

DRAW(sp_blower) {
  if (!frame) return;
  const int x = ox - 10;
  switch (frame) {
    case 1:
    case 4:
      // Counting down draws the right-hand horn first, so that the one to its left lies over it
      // and keeps its mouth in view. Frame 4 has three horns, starts 4 further left and has a red
      // one in the middle.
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
      c.slab(x - 8, line - 4, 24, 9, blackened.mid, blackened.light);
      for (int i = 0; i < 4; i++) {
        // The caps are 6 wide at steps of 6, so they touch and form one row, with a dark opening
        // in each.
        const int at = x - 6 + i * 6;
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
      // 7 and 13 share no factor, so i * 7 % 13 visits 13 different columns before it repeats, and
      // by then i % 6 has moved on by one row: no two of the 20 specks coincide. They stop just
      // before the dark mouth.
      for (int i = 0; i < 20; i++) c.dot(x + 1 + i * 7 % 13, line - 15 + i % 6, carbon.light);
  }
  // Comes after the switch so that it follows the finished silhouette of whichever part was drawn.
  c.outline(ink);
}

DRAW(sp_towhook_part) {
  static const colour colours[] = {clear,    0xe02834, 0x2f7ff0, 0xf8d830, 0x3cc04a,
                                   0xff80c8, 0x9a58e8, 0x24262d, 0xf4f5f7};
  constexpr int x = 6, y = 12;
  if (!frame) return;
  // The frame itself is the index into colours, which ends at 8. Odd frames are straps and even
  // ones rings.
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
    // Halving i moves the strip one column to the right for every two rows down, which makes it
    // lean.
    for (int i = 0; i < 9; i++)
      c.rect(x - 1 + i / 2, y - 5 + i, 3, 1, i == 0 || i == 8 ? steel.dark : colour(0xf4f5f7));
    c.rect(x, y - 2, 2, 1, ink), c.rect(x + 1, y, 2, 1, ink), c.rect(x - 3, y, 3, 1, steel.dark);
  } else {
    const metal m = frame == 10 ? steel : gold;
    c.rect(x - 3, y - 4, 9, 8, m.dark), c.rect(x - 2, y - 3, 7, 6, m.mid);
    for (int i = 0; i < 6; i += 2) c.rect(x - 2, y - 3 + i, 7, 1, m.light);
  }
}

// One post behind the car holds it: another before it would hide what is tuned.
DRAW(sp_garage_lift) {
  constexpr int mx = 130, my = 80;
  constexpr colour yellow = 0xf2c428;
  if (frame == 0) {
    constexpr int w = 26, x = mx - w / 2;
    const colour tones[] = {ink, 0x9aa2ae, 0x8a929f, 0x767e8b, 0x767e8b, 0x5e6572, 0x4a505c};
    // The first and last columns are ink, and the 24 between them share six tones, four columns
    // each. The test for the last column must stay: (25 + 3) / 4 is 7, one past the end of tones.
    for (int i = 0; i < w; i++) c.rect(x + i, my - 75, 1, 118, i == w - 1 ? ink : tones[(i + 3) / 4]);
    c.post(mx - 4, my - 70, 8, 112, 0x2b2f38, 0x1c1f26, 0x565d69);  // the carriage runs here
    for (int y = my - 66; y < my + 40; y += 6) c.rect(mx - 2, y, 4, 2, 0x14161c);
    c.slab(x - 2, my - 75, w + 4, 5, yellow, {0xffe680, 2}, 0x94760c);
    for (int side : {x + 1, mx + 5})  // a warning in stripes
      for (int y = 0; y < 26; y++)
        for (int i = 0; i < 7; i++) c.dot(side + i, my - 66 + y, (y + i) / 4 % 2 ? colour(0x24262d) : yellow.dark(0.1));
    c.slab(x - 9, my + 42, w + 18, 5, 0x5c636f, 0x8a929f, ink);
    for (int at : {x - 6, x + w + 3}) c.rect(at, my + 43, 3, 2, 0xb4bac3);
  }
  if (frame == 1) {  // on the floor before the car: the edge of its bay
    for (int i = 0; i < 96; i++)
      for (int y = 0; y < 4; y++)
        c.dot(mx - 48 + i, my + 43 + y, (i + y) / 6 % 2 ? colour(0x2b2d35) : yellow.dark(0.12));
    c.rect(mx - 48, my + 47, 96, 1, ink.see(0.3));
  }
  if (frame == 2) {  // the carriage, two arms and the pads under the sill
    // The left arm ends at column 127 and the right one begins at 132; the carriage block, drawn
    // afterwards over columns 120 to 139, covers the gap and both inner ends.
    for (int side : {-1, 1}) {
      const int from = side < 0 ? mx - 32 : mx + 2;
      c.rect(from, my + 45, 30, 4, bands({steel.light, steel.mid, steel.dark, ink}));
      c.rect(side < 0 ? from : from + 24, my + 43, 6, 3, ink),
          c.rect(side < 0 ? from + 1 : from + 25, my + 43, 4, 1, 0x565a65);
    }
    c.round(mx - 10, my + 44, 20, 8, 2, ink), c.rect(mx - 9, my + 45, 18, 6, bands({0xff7a70, 0xd8343c, 0x98202c}));
  }
}
