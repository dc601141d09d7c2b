// The drag strips: two lanes with rubber on them, a divider, a fence with sponsors, the start tree.
#include <algorithm>
#include <array>
#include <cmath>

#include "art/scenery.h"
#include "content/frames/venues.h"

namespace {
// The rows are absolute, and the lane centres 250 and 310 in strip() are chosen to fit between
// them. If one of these moves, the lanes have to move by hand.
constexpr int edge = 220, divider = 272, near_edge = 331;  // rows of the canvas: far edge, divider, near edge

// `snow` whitens only the top of the divider; white ground comes from `grass`. `circuit` trades
// the painted edge lines for kerbs and adds a second band of tarmac below.
struct strip_look {
  colour road, line, kerb;
  leaves grass;
  bool snow = false, circuit = false;
};
// Paints from back to front, and later layers cover earlier ones: grass, road, rubber, edges,
// divider, and last the near verge.
void strip(canvas& c, const strip_look& s) {
  verge(c, 204, 16, s.grass, 5);
  c.rect(0, 204, c.w, 1, s.grass.light);
  tarmac(c, edge, near_edge - edge, s.road, 9);
  // where the tyres run the road is black with rubber
  for (int lane : {250, 310})
    for (int y = lane - 9; y < lane + 12; y++)
      for (int x = 0; x < c.w; x++) {
        // Wear is 0.5 on row lane + 1 and sinks to about 0.05 at the first and last row of the
        // band. Without the noise, the dark tone reaches 4 rows each way and the faint one 8; the
        // patches fray those borders.
        double worn = 0.5 - std::abs(y - lane - 1) / 22.0 + 0.25 * patchy(x * 5.0 / c.w, y / 2.5, 5, 3);
        if (worn > 0.3) c.dot(x, y, ink.see(0.2));
        else if (worn > 0.12) c.dot(x, y, ink.see(0.1));
      }
  if (s.circuit) {
    // Kerb blocks repeat every 32 columns: 0 to 15 red, 16 to 31 white. The near kerb has two
    // darker rows below it for its front, so it ends on row 336.
    for (int x = 0; x < c.w; x++) {
      bool red = x % 32 < 16;
      c.rect(x, edge - 3, 1, 4, red ? 0xd83a3a : 0xf0f0ea);
      c.rect(x, near_edge - 1, 1, 5, red ? 0xd83a3a : 0xf0f0ea);
      c.rect(x, near_edge + 4, 1, 2, red ? 0x8c2430 : 0xa8a8ac);
    }
  } else {
    // The lines lie inside the road. The two darker rows under the near one, 331 and 332, form the
    // broken edge of the tarmac, and the verge must start after them.
    c.rect(0, edge, c.w, 2, s.line), c.rect(0, near_edge - 3, c.w, 3, s.line);
    c.rect(0, near_edge, c.w, 2, s.road.dark(0.4));
  }
  // the divider: a low concrete wall
  c.rect(0, divider - 1, c.w, 10, ink.see(0.25));
  // The wall fills rows 272 to 279. The shadow laid before it is one row larger above and below,
  // so a dark line stays visible on both sides.
  c.rect(0, divider, c.w, 3, s.snow ? white : s.kerb.light(0.35));
  c.rect(0, divider + 3, c.w, 5, s.kerb);
  c.rect(0, divider + 7, c.w, 1, s.kerb.dark(0.4));
  // A joint every 52 columns, with a coloured marker 20 columns after each.
  for (int x = 0; x < c.w; x += 52) {
    c.rect(x, divider, 1, 8, s.kerb.dark(0.35));
    c.rect(x + 20, divider + 3, 12, 3, s.circuit ? 0x3468c8 : 0xe8b020);
  }
  // The near verge starts just below whatever edge was drawn: row 337 under a kerb of six rows,
  // row 333 under the two dark rows. A smaller offset would paint grass over them.
  int from = near_edge + (s.circuit ? 6 : 2);
  verge(c, from, c.h - from, s.grass, 8);
  if (s.circuit) {
    tarmac(c, from + 16, 44, s.road.light(0.12), 4);
    c.rect(0, from + 20, c.w, 2, 0xe8e8e4);
  }
}
const leaves mown{0x4c8c44, 0x62a44c, 0x84c05c}, snowed{0xbcd0e2, 0xdce8f4, white};
}  // namespace

DRAW(background5) { strip(c, {.road = 0x6c7080, .line = 0xe8e8e4, .kerb = 0xa8acb4, .grass = mown}); }
DRAW(background5_snow) {
  strip(c, {.road = 0x687488, .line = 0xdce4ec, .kerb = 0xa0a8b8, .grass = snowed, .snow = true});
}
DRAW(bg_fuji_Track_road) {
  strip(c, {.road = 0x50566a, .line = white, .kerb = 0xb4b8c0, .grass = mown, .circuit = true});
}
DRAW(bg_fuji_Track_road_snow) {
  strip(c, {.road = 0x5c6478, .line = white, .kerb = 0xb4b8c0, .grass = snowed, .snow = true, .circuit = true});
}

namespace {
// Both fences call this after their own drawing is done, so the mast stands in front of mesh and
// boards at the same place.
void floodlight_mast(canvas& c, colour tone) {
  c.round(258, 102, 35, 15, 3, ink), c.rect(260, 104, 31, 11, tone.dark(0.3));  // seen in tall windows only
  for (int x : {261, 271, 281}) c.oval(x, 105, 9, 9, 0xffe8a0), c.oval(x + 2, 106, 5, 5, white);
  for (int y = 116; y < 350; y++) {
    c.rect(273, y, 2, 1, tone.light(0.25)), c.rect(278, y, 2, 1, tone.dark(0.3));
    // The brace is a zigzag with a period of 12 rows. Rows 0 to 11 give offsets 0 0 1 1 2 2 2 2 1
    // 1 0 0, so it wanders between columns 275 and 277, inside the two uprights.
    int brace = y % 12;
    c.dot(275 + std::min(brace, 11 - brace) / 2, y, tone);
  }
  c.slab(270, 342, 13, 8, 0x9ca0a8, 0xc8ccd0);
}
}  // namespace
DRAW(bg_fence) {
  mesh(c, 0, 306, c.w, 42, 0x8c98a8, 8);
  c.rect(0, 304, c.w, 2, 0xb8c0cc), c.rect(0, 306, c.w, 1, 0x5c6474);
  for (int x = 0; x < c.w; x += 52) {
    c.rect(x, 301, 3, 49, 0x98a0ac), c.rect(x + 2, 301, 1, 49, 0x5c6474), c.rect(x, 301, 3, 1, 0xd0d8e0);
  }
  int brand = 0;
  // Each place takes the next entry of the brand list, so both lists must stay equally long. One
  // more place without a brand would read past the array.
  for (int x : {5, 109, 317}) board(c, x, 324, 98, 20, std::array{0, 9, 4}[size_t(brand++)]);
  c.recolour([](colour p, int, int) { return mix(p, 0x90a4c0, 0.16); });  // behind the cars
  // Drawn after the recolouring, so the mast keeps its full contrast while mesh, posts and boards
  // are dulled.
  floodlight_mast(c, 0x848c9c);
  c.rect(0, 348, c.w, 2, 0x70787c);
}
DRAW(bg_fuji_Track_fence) {
  mesh(c, 0, 302, c.w, 30, 0xa0a8b4, 6);
  for (int y : {302, 316, 330}) c.rect(0, y, c.w, 1, 0xc4ccd4);
  // The posts reach down to row 349, and the crash wall drawn next covers them from row 332. Drawn
  // the other way round, they would stand in front of the sponsors.
  for (int x = 0; x < c.w; x += 52) {
    c.post(x, 300, 4, 50, 0x848c98, 0xc4ccd4, 0x505868);
  }
  // a crash wall with sponsors along its foot
  c.slab(0, 332, c.w, 18, 0xd0d4d8, white, {0x8c9098, 3});
  const int names[] = {4, 0, 7, 2};
  // The pitch is 104 and a board is 98 wide, so four of them fill 416 columns with a gap of 6
  // between neighbours.
  for (int i = 0; i < 4; i++) board(c, i * 104 + 3, 333, 98, 14, names[i]);
  floodlight_mast(c, 0x848c9c);
}
DRAW(bg_sidead) {
  // The widths add up without a gap: 0 + 208 = 208, 208 + 104 = 312, 312 + 104 = 416. Change one
  // and the next x must follow.
  const struct { int x, wide, brand; } boards[] = {{0, 208, 3}, {208, 104, 0}, {312, 104, 6}};
  for (auto& b : boards) {
    c.rect(b.x + 1, 166, b.wide - 2, 54, 0x343c4c);
    board(c, b.x + 3, 168, b.wide - 6, 48, b.brand);
  }
  c.recolour([](colour p, int, int) { return mix(p, 0x90a4c0, 0.16); });  // behind the cars
}

// --- the start
namespace {
// Index i names the same lamp in lamp_row, lamp_size and lamp_tone, so the three must keep seven
// entries in one order. sp_drag also counts its frames by them.
constexpr int lamp_row[] = {12, 24, 38, 52, 66, 80, 94}, lamp_column[] = {34, 62};
constexpr int lamp_size[] = {8, 8, 11, 11, 11, 11, 11};
const colour lamp_tone[] = {0xffd24a, 0xffd24a, 0xffa41c, 0xffa41c, 0xffa41c, 0x38e860, 0xff3c3c};
// Takes the centre from the tables and steps back half the size. An 11 wide lamp at row 38 covers
// rows 33 to 43.
void lamp(canvas& c, int i, int column, colour tone) {
  int s = lamp_size[i];
  c.oval(lamp_column[column] - s / 2, lamp_row[i] - s / 2, s, s, tone);
}
// Draws the whole tree with its lamps out. The lit ones come from separate frames, which share the
// coordinates of this picture.
void tree_body(canvas& c, colour body, bool snow) {
  c.post(46, 100, 5, 58, 0x50586c, 0x98a0b0, 0x2c3040);
  c.slab(40, 155, 17, 5, 0x70788c, 0xb0b8c4);
  for (int column : lamp_column) {
    c.round(column - 9, 4, 19, 98, 4, ink), c.round(column - 8, 5, 17, 96, 3, body);
    c.rect(column - 8, 8, 1, 90, body.light(0.3)), c.rect(column + 7, 8, 2, 90, body.dark(0.4));
  }
  // Two bars bridge the gap between the housings, which end at column 43 and begin at column 53.
  c.rect(43, 20, 10, 4, 0x50586c), c.rect(43, 82, 10, 4, 0x50586c);
  for (int column = 0; column < 2; column++)
    for (int i = 0; i < 7; i++) {
      // Two pixels larger than the lamp itself, which leaves a black ring one pixel wide around
      // it.
      int s = lamp_size[i] + 2, x = lamp_column[column] - s / 2, y = lamp_row[i] - s / 2;
      c.oval(x, y, s, s, ink);
      lamp(c, i, column, mix(lamp_tone[i], 0x20242c, 0.72));
      c.rect(lamp_column[column] - 2, lamp_row[i] - 2, 2, 1, mix(lamp_tone[i], 0x20242c, 0.3));
      // Snow goes on after the lamp, or the oval would cover its lower edge.
      if (snow) c.rect(x + 1, y - 1, s - 2, 2, white);
    }
  if (snow)
    for (int column : lamp_column) c.round(column - 9, 2, 19, 4, 2, white);
}
}  // namespace
DRAW(sp_drag) {
  if (frame == start_tree::grey) tree_body(c, 0x2c3444, false);
  if (frame == start_tree::blue) tree_body(c, 0x28509c, false);
  if (frame == start_tree::snowy) tree_body(c, 0x2c3444, true);
  if (frame >= start_tree::lamps && frame < start_tree::lamps + 14) {
    // Frames count down the left column first, then the right. Offset 9 gives i = 2 and column =
    // 1, the first big amber lamp on the right. These frames hold one lamp without the tree.
    int i = (frame - start_tree::lamps) % 7, column = (frame - start_tree::lamps) / 7;
    // The glow has to come first, so that the sharp lamp and its bright core lie on top of it.
    c.glow(lamp_column[column] + 0.5, lamp_row[i] + 0.5, 13, 13, lamp_tone[i].see(0.8), 1.2);
    lamp(c, i, column, lamp_tone[i]);
    c.oval(lamp_column[column] - 2, lamp_row[i] - 3, 5, 5, lamp_tone[i].light(0.7));
  }
  if (frame == start_tree::dim || frame == start_tree::dim_blue) {
    tree_body(c, 0x2c3444, false);
    // The hue is dropped, so one grey body serves both dim frames. Black becomes 60, the body tone
    // 0x2c3444 becomes 60 + 164 / 6 = 87, and white would reach 187 but is held at 130.
    c.recolour([](colour p, int, int) { return grey(std::min(130, 60 + (p.r + p.g + p.b) / 6)); });
  }
}

namespace {
// a wet burnout box and the two staging lines; `x` of the lines, rows of the lanes' edges
void start_zone(canvas& c, int top, int foot, int box_x, int box_wide, int line, colour paint) {
  for (int y = top + 2; y < foot; y++)
    for (int x = 0; x < box_wide; x++) {
      // `at` runs from -1 to almost 1 across the box, so the parabola is highest in the middle.
      // Without noise the wet patch covers about the middle three quarters, and its darkest part
      // the middle half.
      double at = double(x) / box_wide * 2 - 1, far = 1 - at * at + 0.35 * patchy(x / 16.0, y / 5.0, 999, 2);
      if (far > 0.4) c.dot(box_x + x, y, ink.see(far > 0.75 ? 0.55 : 0.3));
      // Glints appear only in the darkest water, and after it, since the black dot would otherwise
      // dim them.
      if (far > 0.75 && patchy(x / 12.0, y / 1.7, 999, 4) > 0.55) c.dot(box_x + x, y, colour(0xb8d4f0).see(0.5));
    }
  for (int x : {box_x, box_x + box_wide})
    for (int i = 0; i < 3; i++)
      for (int y = top; y < foot; y++)
        if ((y - top) % 12 < 8) c.dot(x + i, y, paint);
  for (int x : {line, line + 8}) c.rect(x, top, 3, foot - top, white), c.rect(x + 3, top, 1, foot - top, ink.see(0.3));
  // The two strokes start 5 rows above and below the middle of a lane and close in by one row per
  // column. They meet at i = 5, which makes a tip pointing right.
  for (int i = 0; i < 6; i++)  // arrows towards the lines
    for (int lane : {top + (foot - top) / 4, top + (foot - top) * 3 / 4})
      c.rect(line - 30 + i, lane - 5 + i, 4, 1, paint), c.rect(line - 30 + i, lane + 5 - i, 4, 1, paint);
}
}  // namespace
DRAW(sp_ticker) {
  start_zone(c, 17, 123, 40, 130, 225, 0xffd24a);
  // start_zone paints straight across both lanes, so the strip between them can only be cleared
  // afterwards.
  c.wipe(0, 66, c.w, 12);
}
DRAW(sp_fuji_drag_start) {
  // Other frames are left empty.
  if (frame != 1) return;
  start_zone(c, 3, 112, 100, 140, 295, 0xf0f0ea);
  c.wipe(0, 53, c.w, 12);
}
DRAW(sp_tournament_ad) {
  c.rect(0, 0, c.w, c.h, 0x1c2030);
  c.rect(2, 2, c.w - 4, c.h - 10, bands({0x3458d0, 0x2848b4, 0x203c98}));
  c.rect(0, c.h - 8, c.w, 8, 0x141822), c.rect(2, c.h - 8, c.w - 4, 2, 0xffd24a);
  // The text is drawn at double size, so its width is doubled before it is centred.
  c.text((c.w - pixel_face.width("TOURNAMENT") * 2) / 2, 4, "TOURNAMENT", 0xffd24a, pixel_face, 2);
}

// --- the finish: a gate on four posts, two behind the cars and two before them. Between them is the line.
namespace {
// All frames of the gate use these numbers. The layers behind, before, lights and snow fit
// together only while they share them.
constexpr int gate_left = 30, gate_right = 241, gate_top = 20, panel_top = 34, panel_high = 32;
constexpr int flood_lamp[] = {52, 94, 136, 178, 220};

// between its two rails the struts go to and fro
void girder(canvas& c, int x, int y, int wide, int high, colour tone) {
  const bool stands = high > wide;
  // `across` is the way a strut travels between the rails, and the shorter side must be more than
  // 6, or the remainder below divides by zero. With a side of 14 it is 8: the strut goes from
  // offset 11 to 3 in 8 steps and back in the next 8.
  const int across = (stands ? wide : high) - 6, length = stands ? high : wide;
  for (int i = 0; i < length; i++) {
    const int strut = 3 + std::abs(i % (2 * across) - across);
    if (stands) c.rect(x + strut - 1, y + i, 3, 1, tone.dark(0.3)), c.dot(x + strut - 1, y + i, tone.light(0.1));
    else c.rect(x + i, y + strut - 1, 1, 3, tone.dark(0.3)), c.dot(x + i, y + strut - 1, tone.light(0.1));
  }
  // The rails come last and cover the ends of the struts.
  if (stands)
    for (int rail : {x, x + wide - 4}) c.post(rail, y, 4, high, tone, tone.light(0.5), {tone.dark(0.5), 1});
  else
    for (int rail : {y, y + high - 4}) c.slab(x, rail, wide, 4, tone, tone.light(0.5), {tone.dark(0.5), 1});
}
void finish_panel(canvas& c) {
  // With a gate from 30 to 241 this gives columns 38 to 232. The near posts take 22 to 37 and 233
  // to 248, so the panel fills the gap exactly.
  const int wide = gate_right - gate_left - 16, left = gate_left + 8;  // between the near posts
  c.rect(left - 1, panel_top - 1, wide + 2, panel_high + 2, ink);
  c.rect(left, panel_top, wide, panel_high, chequered(white, 0x1c1c22, 8));
  c.rect(left, panel_top + panel_high - 2, wide, 2, ink.see(0.3));
  const int words = pixel_face.width("FINISH") * 2, from = left + (wide - words) / 2;
  // The red sign sticks out beyond the chequers above and below, and so must be drawn after them.
  c.rect(from - 12, panel_top - 3, words + 24, panel_high + 6, ink);
  c.slab(from - 11, panel_top - 2, words + 22, panel_high + 4, bands({0xe8404a, 0xd83440, 0xc42a38}), {0xff8a8a, 2},
         {0x8c2430, 2});
  // The dark copy, 2 pixels right and down, is the shadow and goes under the white letters.
  c.text(from + 2, panel_top + 7, "FINISH", 0x6c1824, pixel_face, 2);
  c.text(from, panel_top + 5, "FINISH", white, pixel_face, 2);
}
void cushion(canvas& c, int x, int foot, int wide) {  // for who misses the gate
  c.round(x, foot - 20, wide, 21, 3, ink);
  // Slanting stripes: i + y is constant along a diagonal, and the colour changes every 6 steps.
  for (int i = 1; i < wide - 1; i++)
    for (int y = 1; y < 19; y++) c.dot(x + i, foot - 20 + y, (i + y) / 6 % 2 ? colour(0xd83a3a) : colour(0xf0f0ea));
  c.rect(x + 2, foot - 19, wide - 4, 1, white), c.rect(x + 1, foot - 5, wide - 2, 4, ink.see(0.3));
}
void snow_cap(canvas& c, int x, int y, int wide) {
  for (int i = 0; i < wide; i++) {
    // The ends are thin to round the cap off. Between them the depth changes at most every third
    // column, and it depends on the position alone, so the same spot gets the same snow.
    const int deep = i == 0 || i == wide - 1 ? 1 : 2 + int(2 * chance((x + i) / 3, y));
    c.rect(x + i, y - 2, 1, deep + 1, white), c.dot(x + i, y - 1 + deep, 0xc4d4e8);
  }
}
}  // namespace
DRAW(sp_finish) {  // frame 0 stands behind the cars, frame 1 before them
  const colour steel = 0x98a0b0;
  const int wide = gate_right - gate_left;
  switch (frame) {
    case finish_gate::behind_cars:
      for (int x : {gate_left + 12, gate_right - 21}) {  // farther away, so nearer together
        girder(c, x, gate_top, 10, 108 - gate_top, steel.dark(0.25));
        c.slab(x - 3, 105, 16, 5, 0x70788c, 0xb0b8c4);
      }
      for (int x : flood_lamp) {
        c.rect(x - 1, gate_top - 5, 3, 5, ink), c.round(x - 10, gate_top - 16, 21, 12, 2, ink);
        c.rect(x - 9, gate_top - 15, 19, 10, 0xffe8a0), c.rect(x - 8, gate_top - 14, 17, 6, white);
      }
      // The crossbar goes over the tops of the far posts and the feet of the lamps, then the panel
      // over its lower edge.
      girder(c, gate_left, gate_top, wide, 14, steel);
      finish_panel(c);
      break;
    case finish_gate::before_cars:
      for (int x : {gate_left - 8, gate_right - 8}) {
        girder(c, x, gate_top - 2, 16, 206, steel);
        c.slab(x - 2, gate_top - 4, 20, 4, steel, steel.light(0.5), steel.dark(0.4));
        // The cushion is 28 wide round a post of 16, so it shows 6 pixels on either side.
        cushion(c, x - 6, 226, 28);
      }
      break;
    case finish_gate::lit_ground:  // what the lamps shine on at night
      c.rect(gate_left, gate_top, wide, panel_top + panel_high - gate_top, grey(96));
      c.glow(136, 108, 136, 30, colour(0xffe8b0).see(0.2), 0.8);
      for (int x : flood_lamp) c.glow(x + 0.5, 166, 52, 60, colour(0xffe8b0).see(0.34), 0.8);
      break;
    case finish_gate::lamps:  // the lamps themselves
      for (int x : flood_lamp) {
        c.glow(x + 0.5, gate_top - 10, 20, 14, colour(0xffe8b0).see(0.7), 1.1);
        c.rect(x - 8, gate_top - 14, 17, 7, white);
      }
      break;
    case finish_gate::snow:  // snow on all that is flat
      snow_cap(c, gate_left + 8, gate_top, wide - 16);
      for (int x : flood_lamp) snow_cap(c, x - 10, gate_top - 16, 21);
      // These repeat the places of the post caps and cushions in before_cars: row 206 is the
      // cushion foot 226 less its height of 20. Move one and the other must follow.
      for (int x : {gate_left - 8, gate_right - 8}) snow_cap(c, x - 2, gate_top - 4, 20), snow_cap(c, x - 6, 206, 28);
      break;
  }
}
