// The tournament: bracket, class emblems, matchup card and prizes.
#include <algorithm>
#include <cmath>

#include "art/store/prizes.h"
#include "content/tournaments.h"

namespace {
struct slot {
  int x, y;
};
// Boxes come in pairs at 2 * pair and 2 * pair + 1, 86 columns apart: pair 0 is the top row, pairs
// 1 and 2 the middle one, pairs 3 to 6 the bottom one. The order carries meaning, because pair p
// leads to slot p - 1.
constexpr slot slots[] = {{247, 0},  {333, 0},   {89, 113},  {175, 113}, {404, 113}, {490, 113}, {9, 230},
                          {95, 230}, {166, 230}, {252, 230}, {324, 230}, {410, 230}, {481, 230}, {567, 230}};
constexpr colour steel{0x4a4c5c}, steel_light{0x8a8ca0}, steel_dark{0x2a2c38};

void head_box(canvas& c, slot s) {
  plaque(c, s.x, s.y, 49, 49, 6, steel, steel_light);
  c.round(s.x + 3, s.y + 3, 43, 43, 3, ink), c.rect(s.x + 4, s.y + 4, 41, 41, bands({0x2c3450, 0x36405e, 0x404c6e}));
}
}  // namespace

DRAW(sp_tournament) {
  // lines lead from each pair up to the winner's box in the next row
  auto lead = [&](int pair, int to) {
    slot from = slots[pair * 2];
    // For pair 3, from is (9, 230) and slot 2 is (89, 113): a stem at column 76 rises to a
    // crossbar at row 214, which runs to column 113 under the upper box and climbs to its lower
    // edge at row 162.
    int x = from.x + 67, up = slots[to].x + 24, top = slots[to].y + 49, middle = from.y - 16;
    // The ink pass, one pixel wider, finishes all three strokes before the light pass starts, so
    // no dark rim cuts through the corners.
    for (auto [k, grow] : {std::pair{ink, 1}, std::pair{steel_light, 0}}) {
      c.rect(x - 1 - grow, middle - grow, 3 + 2 * grow, from.y + 16 - middle, k);
      c.rect(std::min(x, up) - 1 - grow, middle - grow, std::abs(x - up) + 3 + 2 * grow, 3 + 2 * grow, k);
      c.rect(up - 1 - grow, top, 3 + 2 * grow, middle - top + 3, k);
    }
  };
  for (int pair = 1; pair < 7; pair++) lead(pair, pair < 3 ? pair - 1 : pair - 1);
  const char* const captions[] = {"FINAL",         "SEMI FINAL",    "SEMI FINAL",   "QUARTER FINAL",
                                  "QUARTER FINAL", "QUARTER FINAL", "QUARTER FINAL"};
  for (int pair = 0; pair < 7; pair++) {
    slot s = slots[pair * 2];
    // The bar runs under both boxes, which are drawn next and hide its ends; the 37 columns
    // between them stay in view for the VS.
    c.rect(s.x + 40, s.y + 16, 56, 17, ink), c.rect(s.x + 40, s.y + 17, 56, 15, steel_light),
        c.rect(s.x + 40, s.y + 18, 56, 14, steel);
    centred(c, {s.x + 49, s.y + 16, 37, 17}, "VS", look::gold);
    head_box(c, s), head_box(c, slots[pair * 2 + 1]);
    int w = small_face.width(captions[pair]) + 10, x = s.x + 67 - w / 2;
    plaque(c, x, s.y + 52, w, 13, 3, steel_dark);
    centred(c, {x, s.y + 53, w, 13}, captions[pair], white, 1, small_face);
  }
}
DRAW(sp_tournament_cover) {
  // Each place is the first slot of a pair moved by (4, 4), the inside of its frame. The width 127
  // is the step of 86 plus an inner box of 41, so one shade covers both heads. frame indexes the
  // array and must be 0 to 6.
  constexpr slot at[] = {{251, 4}, {93, 117}, {408, 117}, {13, 234}, {170, 234}, {328, 234}, {485, 234}};
  c.rect(at[frame].x, at[frame].y, 127, 41, black.see(0.5));
}
DRAW(sp_tournament_mini_win) { title(c, {28, 80, 60, 20}, "WIN", bands({0xfff6c0, 0xffe27a, 0xffc830}), 1); }

DRAW(sp_tournament_shine) {
  // The gleam travels from -14 at frame 0 to 86 at frame 22; later frames draw nothing.
  if (frame < 23) gleam(c, c.area(1, 1, 47, 47), -14 + frame * 100.0 / 22, 0.6, 12, 0.8);
}

namespace {
// Builds from the outside in: ink, metal, ink, cloth, then badge, star and title. Each smaller
// polygon leaves a rim of the one beneath it, so the order matters.
void emblem(canvas& c, const tournament_class& of) {
  shape outer = shape::poly({{12, 2}, {105, 2}, {109, 10}, {109, 76}, {58.5, 118}, {8, 76}, {8, 10}});
  const colour m = of.metal, cloth = of.cloth;
  c.fill(outer, ink);
  c.fill(shape::poly({{14, 4}, {103, 4}, {107, 11}, {107, 75}, {58.5, 115}, {10, 75}, {10, 11}}),
         bands({m.light(0.5), m.light(0.2), m, m, m.dark(0.2)}));
  c.fill(shape::poly({{18, 10}, {99, 10}, {101, 14}, {101, 72}, {58.5, 107}, {16, 72}, {16, 14}}), ink);
  c.fill(shape::poly({{19, 11}, {98, 11}, {100, 14}, {100, 71}, {58.5, 105.5}, {17, 71}, {17, 14}}),
         bands({cloth.light(0.3), cloth.light(0.12), cloth, cloth.dark(0.15), cloth.dark(0.3)}));
  // badge picks the picture here and is also the frame number in sp_tournament_badge.
  if (of.badge == 0) show(c, sign::flag, 39, 16, 40);
  if (of.badge == 1) {
    c.fill(shape::poly({{34, 22}, {46, 34}, {58.5, 17}, {71, 34}, {83, 22}, {79, 50}, {38, 50}}), ink);
    c.fill(shape::poly({{37, 27}, {47, 38}, {58.5, 21}, {70, 38}, {80, 27}, {77, 48}, {40, 48}}),
           bands({0xffe88a, 0xffd04a, 0xf0b020}));
    c.rect(41, 42, 36, 2, 0xa86a10);
  }
  if (of.star)
    c.fill(shape::star(58.5, 35, 23, 23 * 0.44), ink),
        c.fill(shape::star(58.5, 35, 20, 20 * 0.44), bands({0xfff4b0, 0xffe060, 0xffc830}));
  title(c, {8, 56, 101, 26}, of.title, bands({white, 0xf0f0f6, 0xd0d0dc}), 2);
}
}  // namespace
DRAW(sp_tournament_badge) {
  for (auto& t : tournament_classes)
    if (frame == t.badge) emblem(c, t);
}
DRAW(sp_tournament_badge_shine) {
  if (frame == 21) return;
  // The scratch canvas only supplies the area for the gleam; c receives the shine without the
  // emblem.
  canvas t(c.w, c.h);
  for (auto& starred : tournament_classes)
    if (starred.star) emblem(t, starred);
  gleam(c, t.drawn(), -16 + frame * 210.0 / 20, 0.6, 22, 0.9);
}
DRAW(sp_tournament_star_glow) {
  c.glow(58.5, 36, 40, 40, colour(255, 238, 170, 190), 1.2);
  // Centre and radii repeat the inner star of emblem() and have to move with it.
  c.fill(shape::star(58.5, 35, 20, 20 * 0.44), colour(255, 244, 200, 170));
}

DRAW(sp_tournament_match) {
  const paint red_letters = bands({0xffb0a8, 0xff6a5e, 0xf04048, 0xd02838}),
              white_letters = bands({white, white, 0xe8e8f0, 0xd0d0dc});
  auto large = [&](const char* word, const paint& p, int scale) {
    title(c, {305, 37, 110, 90}, word, p, scale, ink, 0.15);
  };
  switch (frame) {
    case 0:
      c.rect(0, 18, 720, 119, black.see(0.75));
      c.rect(0, 18, 720, 2, white), c.rect(0, 20, 720, 1, look::red), c.rect(0, 135, 720, 2, white),
          c.rect(0, 134, 720, 1, look::red);
      break;
    case 1: {  // the V of the letters is too narrow to be read at this size
      // On its own canvas the V is all that the two outline passes have to go round; the S comes
      // afterwards as an ordinary title.
      canvas v(c.w, c.h);
      v.fill(shape::poly({{321, 53}, {333, 53}, {337, 85}, {350, 53}, {363, 53}, {341, 103}, {326, 103}}), red_letters);
      for (int twice = 0; twice < 2; twice++) v.outline(ink, true);
      c.put(v, 0, 0);
      title(c, {362, 33, 46, 90}, "S", red_letters, 5, ink, 0.15);
      break;
    }
    case 3: title(c, {240, 74, 240, 24}, "QUARTER FINALS", white_letters, 2, ink); break;
    case 4: title(c, {240, 74, 240, 24}, "SEMI FINALS", white_letters, 2, ink); break;
    case 5: title(c, {240, 74, 240, 24}, "FINALS", white_letters, 2, ink); break;
    case 6: large("3", white_letters, 6); break;
    case 7: large("2", white_letters, 6); break;
    case 8: large("1", white_letters, 6); break;
  }
}

DRAW(sp_tournament_reward) {
  for (auto& t : tournament_classes) {
    if (frame != t.prize) continue;
    plaque(c, 7, 22, 110, 90, 6, bands({0x3a5a4a, 0x446a56, 0x4e7a62, 0x446a56}));
    centred(c, {8, 94, 108, 15}, dollars(t.purse), look::gold);
    // Larger purses show more cash: 1000000 and up gives 4, 200000 and up gives 2, so 250000 gives
    // 2. Diamonds take precedence over a crate when a class has both.
    const int much = t.purse >= 1000000 ? 4 : t.purse >= 200000 ? 2 : 1;
    if (t.diamond) cash(c, 10, 32, 58, much), crates(c, 74, 26, 34, false), diamonds(c, 74, 60, 34, false);
    else if (t.crate) cash(c, 12, 30, 60, much), crates(c, 72, 44, 40, false);
    else cash(c, 30, 28, 64, much);
  }
  switch (frame) {
    case 0: panel(c, 0, 0, 124, 145), c.rect(6, 115, 112, 1, look::edge), c.rect(6, 116, 112, 1, look::rim); break;
    case 1: centred(c, {12, 2, 100, 17}, "REWARDS", look::accent); break;
    case 5: show(c, sign::trophy, 54, 1, 16, look::gold); break;
  }
}
