// The grandstand of the race circuit, and the people who fill it.
#include <algorithm>
#include <cmath>

#include "art/scenery.h"

namespace {
// Seven rows of 15 starting at row 85 end at 190, the row where stand() begins its front wall; a
// change here has to keep that sum or move the wall. crowd() places its people by the same
// numbers.
constexpr int first_row = 85, row_high = 15, rows = 7;

void stand(canvas& c, int from, int to) {
  // the dark under the roof, then steps with seats
  c.rect(from, 70, to - from, 16, 0x2c3450);
  for (int r = 0; r < rows; r++) {
    int y = first_row + r * row_high;
    c.slab(from, y, to - from, row_high, mix(0x7c88a0, 0xa8b0bc, r / 6.0), {mix(0x98a4b8, 0xd0d4dc, r / 6.0), 2},
           0x5c6480);
    for (int x = from; x < to; x++)
      if (x % 8 == 2) {
        // Three seats in every 13 are white, and adding r moves them one seat to the left per row,
        // which gives slanting bands.
        colour seat = (x / 8 + r) % 13 < 3 ? colour(0xf0f0f0) : r % 2 ? colour(0x3468c8) : colour(0x2c58b0);
        // Cuts the last seat at the edge, or it would stick out past to.
        int w = std::min(6, to - x);
        c.slab(x, y + 4, w, 7, seat, seat.light(0.4)), c.rect(x, y + 9, w, 3, seat.dark(0.3));
      }
  }
  for (int y = first_row; y < 190; y++)
    c.rect(from, y, to - from, 1, colour(0x283460).see(std::max(0.12, 0.5 - (y - 80) / 130.0)));
  c.slab(from, 190, to - from, 30, bands({0xe4e8ec, 0xd0d4dc, 0xc0c4d0, 0xa8acbc}), {white, 2});
  c.rect(from, 196, to - from, 5, 0xd83c44);
}
void roof(canvas& c, int from, int to) {
  c.slab(from, 60, to - from, 11, bands({0xf4f6f8, 0xdce0e8, 0xc4cad4}), white);
  c.rect(from, 71, to - from, 3, 0x3468c8), c.rect(from, 74, to - from, 5, 0x545c78);
  for (int x = from; x < to; x++) {
    int at = x % 26;
    // Folding at 13 makes a zigzag of struts between rows 79 and 85.
    c.dot(x, 79 + std::min(at, 26 - at) / 2, 0x8c98b0);
  }
}
void pillar(canvas& c, int x) { c.post(x, 78, 4, 112, 0xb4bccc, 0xe4e8f0, 0x70788c); }
void end_wall(canvas& c, int x, int wide) {
  c.rect(x, 66, wide, 154, bands_across({0xe0e4ec, 0xc8ccd8, 0xa8aec0}));
  for (int y = 92; y < 214; y += 24) c.slab(x + wide / 2 - 4, y, 8, 13, 0x5c7ca0, {0x94b8d8, 2});
  c.rect(x, 66, wide, 3, white);
}
}  // namespace
// The roof comes after the pillar to cover its upper end.
DRAW(bg_crowd_stand_1) { stand(c, 0, c.w), pillar(c, 102), roof(c, 0, c.w); }
DRAW(bg_crowd_stand_start) {
  stand(c, 20, c.w);
  for (int i = 0; i < 26; i++) {  // stairs climb along the wall
    // Each step goes 2 columns right and 4 rows up, from row 188 to row 88 for the last one.
    c.rect(20 + i * 2, 188 - i * 4, 30, 4, i % 2 ? colour(0xc8ccd8) : colour(0x9ca4b4));
    if (i % 3 == 0) c.rect(50 + i * 2, 178 - i * 4, 1, 12, 0xe8b030);
  }
  end_wall(c, 0, 20), pillar(c, 102), roof(c, 0, c.w);
}
DRAW(bg_crowd_stand_end) { stand(c, 0, c.w - 20), end_wall(c, c.w - 20, 20), pillar(c, 102), roof(c, 0, c.w); }

namespace {
// The first four also serve as team colours for caps and flags in fan(), so their order matters.
constexpr colour shirts[] = {0xe84850, 0xf4f4f0, 0x3c80e8, 0xffc838, 0x40b868,
                             0x9858d8, 0xff8c3c, 0x28304c, 0x50d0e0, 0xf080b0};
constexpr colour skins[] = {0xf4c8a0, 0xd89c70, 0xa86c48, 0x744830, 0xf8d8b8};
constexpr colour hairs[] = {0x2c2028, 0x5c3c28, 0xc89050, 0x181820, 0x8c4428};

// Everything that makes up a person hangs on n alone; beat changes only the pose. That keeps faces
// and clothes the same from frame to frame.
void fan(canvas& c, int x, int foot, int beat, int n) {
  colour shirt = pick(shirts, n, 1), skin = pick(skins, n, 2), hair = pick(hairs, n, 3);
  double mood = chance(n, 4);
  // A personal offset into the cycle of 8 beats keeps neighbours out of step. When someone
  // bounces, the body grows by the same pixel that lifts the head, so the feet stay on their row.
  int step = (beat + int(chance(n, 5) * 8)) % 8, up = mood < 0.5 && step < 4 ? 1 : 0;  // half of them bounce
  int y = foot - 17 - up;
  c.rect(x, y + 7, 8, 10 + up, shirt), c.rect(x + 6, y + 8, 2, 9 + up, shirt.dark(0.25)),
      c.rect(x + 1, y + 7, 5, 1, shirt.light(0.3));
  c.rect(x + 2, y + 1, 5, 6, skin), c.rect(x + 1, y, 6, 3, hair), c.rect(x + 1, y + 3, 1, 2, hair);
  // This check stands apart from the chain below, so everyone with a cap also waves.
  if (mood < 0.14) {  // a cap in the colour of a team
    c.rect(x + 1, y, 6, 2, shirts[n % 4]), c.rect(x + 6, y + 2, 3, 1, shirts[n % 4].dark(0.3));
  }
  if (mood < 0.25) {  // waves
    // Runs 0, 1, 2, 3, 3, 2, 1, 0, so the movement does not jump when the cycle starts again.
    int swing = step < 4 ? step : 7 - step;
    c.rect(x - 1, y + 2, 2, 6, shirt), c.rect(x - 2 + swing / 2, y, 2, 2, skin);
    c.rect(x + 8, y + 2, 2, 6, shirt), c.rect(x + 7 + swing / 2, y, 2, 2, skin);
  } else if (mood < 0.5) {  // claps
    int apart = step % 2 ? 3 : 0;
    c.rect(x + 2 - apart / 2, y + 9, 2, 3, skin), c.rect(x + 4 + apart / 2, y + 9, 2, 3, skin);
  } else if (mood > 0.93) {  // swings a flag
    int swing = step < 4 ? step : 7 - step;
    colour flag = shirts[(n + 1) % 4];
    c.rect(x + 8, y - 9, 1, 18, 0xe8e8e8);
    for (int i = 0; i < 14; i++)
      c.rect(x + 9 + i, y - 9 + int(std::lround(1.6 * std::sin(i * 0.6 + swing * 1.6))), 1, 8,
             i / 4 % 2 ? white : flag);
  }
}
// people stand before their seats; one in eight stays away
void crowd(canvas& c, int from, int to, int beat) {
  canvas all(c.w, c.h);
  for (int r = from; r < to; r++)
    for (int x = 12, i = 0; x < 600; x += 10, i++) {
      // A row holds 59 places, fewer than 100, so no two people share a number. Rows are drawn
      // from back to front and overlap in that order.
      int n = r * 100 + i;
      if (chance(n, 6) < 0.12) continue;
      fan(all, x + int(chance(n, 7) * 3), first_row - 13 + (r + 1) * row_high, beat, n);
    }
  // they sit in the shade and far away: nobody may outshine the cars
  all.recolour([](colour p, int, int y) {
    return mix(mix(p, 0x7c8cb4, 0.42), 0x283460, std::max(0.0, 0.45 - (y - 60) / 130.0));
  });
  c.put(all, 0, 0);
}
}  // namespace
// The three back rows run 3 beats ahead of the front four.
DRAW(sp_crowd_section2) { crowd(c, 0, 3, frame + 3); }
DRAW(sp_crowd_section1) { crowd(c, 3, rows, frame); }
