/*
 * Paints whole street pictures from a look, which holds colours and flags, and a side, which picks
 * the strip beyond the road. draw() works from the far side to the near one: roadside in rows 204
 * to 219, tarmac from 220 to 385, then pavement or grass down to 640. Pictures where one roadside
 * turns into another are made by drawing two complete streets with segment() and cutting them
 * together with join(). Additions such as arrows, the night lamp and the sloping rail end go on
 * last, because draw() and join() would paint over them.
 */
#include "art/venues/road.h"

#include <algorithm>
#include <cmath>

namespace street {

// A const at namespace scope would be private to this source file; the extern declarations in
// road.h, included above, are what make these visible elsewhere.
const look city{};
const look city_snow{.tarmac = 0x687080, .line = 0xd8dce4, .verge = {0xc0d0e0, 0xdce8f2, white}, .snow = true};
const look city_night{.tarmac = 0x58628c, .line = 0xe0e4f4, .verge = {0x3c4c6c, 0x485a78, 0x5c7088}, .night = true};
const look mountains{.tarmac = 0x78787c, .line = 0xece4c8, .verge = {0x5c8444, 0x74984c, 0xa4b864}, .country = true};
const look mountains_snow{
    .tarmac = 0x6c7484, .line = 0xd8dce4, .verge = {0xc0d0e0, 0xdce8f2, white}, .snow = true, .country = true};
// Takes its look by value, so city and the others stay as they are and calls can be nested:
// for_battle(with_shoulder(city)) has both flags set.
look with_shoulder(look l) { return l.shoulder = true, l; }
look for_battle(look l) { return l.battle = true, l; }

namespace {
// Here and in the next two functions, foot is the row the object stands on and hides the constant
// foot (640) of road.h. The cone widens every four rows, from 3 to 5 to 7 pixels, and rows 4 to 6
// form its white band.
void cone(canvas& c, int x, int foot) {
  c.rect(x - 5, foot - 2, 11, 2, 0xc84c20);
  for (int i = 0; i < 12; i++) {
    int half = 1 + i / 4;
    colour t = i >= 4 && i < 7 ? white : colour(0xff7030);
    c.rect(x - half, foot - 14 + i, half * 2 + 1, 1, t), c.dot(x + half, foot - 14 + i, t.dark(0.3));
  }
}
// Tyres are 6 rows high but stacked 5 apart, so each one covers the top row of the one below. The
// middle one is pale, the others dark.
void tyres(canvas& c, int x, int foot) {
  for (int i = 0; i < 3; i++) {
    colour t = i % 2 ? colour(0xe8e8ec) : colour(0xd83c3c);
    c.round(x, foot - 6 - i * 5, 16, 6, 2, ink), c.rect(x + 1, foot - 5 - i * 5, 14, 3, i == 1 ? t : colour(0x30343e)),
        c.rect(x + 2, foot - 5 - i * 5, 10, 1, i == 1 ? t.light(0.4) : colour(0x5c6270));
  }
}
// Legs go first so that the board covers their upper ends. Adding i and y before dividing by 7
// makes the stripes slant, and row 8 is a dark lower edge.
void closed_board(canvas& c, int x, int foot) {
  for (int leg : {x + 4, x + 40}) c.rect(leg, foot - 14, 3, 14, 0x70788c), c.rect(leg - 3, foot - 2, 9, 2, 0x50566a);
  for (int i = 0; i < 48; i++)
    for (int y = 0; y < 9; y++)
      c.dot(x + i, foot - 17 + y, y == 8 ? colour(0x8c2430) : (i + y) / 7 % 2 ? colour(0xe83c3c) : colour(0xf4f4f0));
}
void close_near_lane(canvas& c, const look& l) {
  for (int x = 0; x < c.w; x++)  // hatched ground
    for (int y = 358; y < 383; y++)
      if ((x + (383 - y)) % 52 < 8) c.dot(x, y, l.line.see(0.28));
  // Four groups of 104 columns fill the 416 of a picture. Within a group the things at rows 380
  // and 383 come last, being nearest to the viewer.
  for (int i = 0; i < 4; i++) {
    int x = i * 104;
    closed_board(c, x + 8, 362);
    cone(c, x + 72, 361), cone(c, x + 92, 368);
    if (i % 2) tyres(c, x + 28, 383), tyres(c, x + 45, 383);
    else cone(c, x + 38, 380);
  }
}
}  // namespace

// Each case has to fill rows 204 to 219 completely, because draw() starts the tarmac at row 220
// and paints nothing else behind the strip.
void roadside(canvas& c, const look& l, side s) {
  colour stone = l.night ? colour(0x7c88ac) : colour(0xa8a8a4), steel = l.night ? colour(0x98a8d0) : colour(0xb4bcc4);
  if (l.snow) stone = 0xa4acb8;
  switch (s) {
    case side::kerb:
      c.rect(0, band, c.w, 11, stone.light(0.1));
      for (int x = 0; x < c.w; x += 26) c.rect(x, band + 1, 1, 9, stone.dark(0.15));
      c.rect(0, band, c.w, 1, stone.light(0.4)), c.rect(0, band + 5, c.w, 1, stone.dark(0.1));
      c.rect(0, 214, c.w, 3, stone.light(0.35)), c.rect(0, 217, c.w, 3, stone.dark(0.4));
      break;
    case side::rail:
      c.rect(0, band, c.w, 16, mix(l.verge.dark, stone.dark(0.4), 0.5));
      c.rect(0, 216, c.w, 4, stone.dark(0.15));
      rail(c, 0, band, c.w, steel, l.snow);
      // Reflectors alternate in colour: x = 26 gives 26 / 52 = 0 and yellow, x = 78 gives 1 and
      // red.
      for (int x = 26; x < c.w; x += 52)
        c.rect(x - 1, band + 3, 3, 3, x / 52 % 2 ? colour(0xff5c48) : colour(0xffc848));
      break;
    case side::barrier:
      c.rect(0, band, c.w, 16,
             bands({stone.light(0.4), stone.light(0.15), stone.light(0.1), stone, stone.dark(0.15), stone.dark(0.3)}));
      for (int x = 0; x < c.w; x += 104) c.rect(x, band, 2, 16, stone.dark(0.5)), c.rect(x + 46, 209, 12, 4, 0xffb838);
      if (l.snow) c.rect(0, band, c.w, 3, white);
      break;
    case side::bank: {
      verge(c, band, 16, l.verge, 21);
      leaves dry = l.snow ? winter.trees : leaves{0x747048, 0x8c8858, 0xa8a470};
      for (int x = 0; x < c.w; x++) {  // dry grass in tufts
        // A blade is at least 3 rows high; the slow wave of smooth() adds up to its tufts, and its
        // negative part is cut off so that the gaps between them stay low and even.
        const int high = 3 + int(chance(x, 2) * 4 + 7 * std::max(0.0, smooth(x * 17.0 / c.w, 17, 6)));
        const colour blade = chance(x, 3) < 0.35 ? dry.dark : chance(x, 4) < 0.5 ? dry.mid : dry.light;
        c.slab(x, 218 - high, 1, high, blade, {dry.light.light(0.2), 2});
      }
      for (int i = 0; i < 5; i++)  // shrubs, mottled by the light from above
        around(c, 30 + i * 83 + chance(i, 1) * 24, 20, [&](int x) {
          // Half widths run 8, 11, 14, 8, 11. The noise below is keyed by dx and i instead of x,
          // so a shrub keeps its mottling at whatever column around() hands in.
          const int half = 8 + i % 3 * 3;
          for (int y = 206; y < 218; y++)
            for (int dx = -half; dx <= half; dx++) {
              // up falls from 1 at the top row to 1/12 at the bottom, which makes edge a half
              // ellipse standing on the ground; the noise added to it frays the outline.
              const double up = (218 - y) / 12.0,
                           edge = std::hypot(dx / double(half), up) + 0.22 * chance(dx + half, y, i);
              if (edge > 1.05) continue;
              // Subtracting dx brightens the left side, and up brightens the top, so the light
              // seems to come from the upper left.
              const double lit = up - dx / (3.0 * half) + 0.9 * chance(dx + half, y, i + 9) - 0.45;
              c.dot(x + dx, y, lit > 0.75 ? dry.light : lit > 0.35 ? dry.mid : dry.dark);
            }
        });
      for (int x = 52; x < c.w; x += 104)  // posts with reflectors
        c.rect(x, 205, 3, 13, 0xe8e8e4), c.rect(x + 2, 205, 1, 13, 0xa8a8a8), c.rect(x, 207, 3, 3, 0xff7038);
      c.rect(0, 218, c.w, 2, stone.dark(0.1));
      break;
    }
    case side::stones:
      c.rect(0, band, c.w, 16, stone.dark(0.45));
      for (int row = 0; row < 3; row++)
        for (int x = -(row % 2) * 6, n = 0; x < c.w; n++) {
          int w = 9 + int(chance(n, row, 8) * 7);
          // If fewer than 9 columns would remain after this stone, it stretches to the edge
          // instead of leaving a sliver: at x = 396 with w = 12 in a 416 wide picture, w becomes
          // 20. That also ends the row.
          if (x + w + 9 > c.w) w = c.w - x;
          colour t = mix(stone, 0xb0a490, chance(n, row, 9) * 0.6);
          // One column and one row less than the spacing let the dark ground show through as
          // joints.
          c.slab(x, band + row * 5, w - 1, 4, t, t.light(0.3));
          x += w;
        }
      c.rect(0, band, c.w, 2, l.snow ? white : stone.light(0.35)), c.rect(0, 218, c.w, 2, l.verge.dark);
      break;
    case side::gravel:
      verge(c, band, 9, l.verge, 23);
      c.rect(0, band, c.w, 1, l.verge.light);
      for (int x = 0; x < c.w; x++)
        for (int y = 212; y < 220; y++)
          c.dot(x, y,
                chance(x, y, 3) < 0.25  ? stone.dark(0.2)
                : chance(x, y, 4) < 0.3 ? stone.light(0.2)
                                        : mix(stone, 0xb0a080, 0.4));
      break;
  }
}

void draw(canvas& c, const look& l, side s) {
  roadside(c, l, s);
  tarmac(c, far_edge, near_edge - far_edge, l.tarmac, 9);
  for (int y = far_edge; y < near_edge; y++) {  // paler far away
    double t = double(y - far_edge) / (near_edge - far_edge);
    // The tint is white at 0.05 on the farthest row, fades to nothing halfway down, then turns to
    // ink and nears 0.08 at the near edge.
    c.rect(0, y, c.w, 1, t < 0.5 ? white.see(0.1 * (0.5 - t)) : ink.see(0.16 * (t - 0.5)));
  }
  for (int lane : {248, 278, 308, 338, 368})  // where tyres run
    for (int y = lane - 6; y < lane + 4; y++)
      for (int x = 0; x < c.w; x++)
        if (0.7 * patchy(x * 4.0 / c.w, y / 3.0, 4, lane) + 0.5 - std::abs(y - lane + 1) / 8.0 > 0.3)
          c.dot(x, y, ink.see(0.07));
  c.rect(0, far_edge, c.w, 1, l.tarmac.dark(0.35));
  lane_line(c, far_edge + 3, 1, 0, 2, l.line);
  // A shoulder turns the line at row 263 from dashes into a line drawn with the same 1, 0
  // arguments as the outer edges of the road. Dash and gap, 30 and 22, add up to 52.
  for (int row : line_rows)
    if (row == 263 && l.shoulder) lane_line(c, row - 1, 1, 0, 3, l.line);
    else lane_line(c, row - 1, 30, 22, 2, l.line);
  lane_line(c, near_edge - 6, 1, 0, 3, l.line);
  // Has to follow the lane lines, so that the hatching and barriers lie on top of them.
  if (l.battle) close_near_lane(c, l);
  // the near side: a kerb and a pavement in town, grass in the country
  colour stone = l.night ? colour(0x7c88ac) : l.snow ? colour(0xb8c4d0) : colour(0xb0b0ac);
  // Fills everything down to the last row first; the gravel edge or the kerb and pavement then
  // cover its upper rows.
  verge(c, near_edge, foot - near_edge, l.verge, 31);
  if (l.country) {
    for (int x = 0; x < c.w; x++)
      for (int y = near_edge; y < near_edge + 8; y++)
        c.dot(x, y,
              chance(x, y, 3) < 0.3   ? stone.dark(0.25)
              : chance(x, y, 4) < 0.3 ? stone.light(0.1)
                                      : mix(stone, 0xa09070, 0.4));
    if (!l.snow)
      for (int i = 0; i < 40; i++)
        c.rect(int(chance(i, 1) * 414), near_edge + 14 + int(chance(i, 2) * 150), 2, 2,
               i % 3 ? colour(0xf4f0d8) : colour(0xffc848));
  } else {
    c.rect(0, near_edge, c.w, 3, stone.light(0.35)), c.rect(0, near_edge + 3, c.w, 3, stone.dark(0.3));
    for (int y = near_edge + 6; y < near_edge + 40; y++)
      for (int x = 0; x < c.w; x++)
        c.dot(x, y,
              (y - near_edge - 6) % 17 == 0 || (x + (y - near_edge - 6) / 17 * 13) % 26 == 0 ? stone.dark(0.18)
              : chance(x, y, 5) < 0.04                                                       ? stone.dark(0.12)
                                                                                             : stone);
  }
}

// Both sources need the size of c, as the parts are cut with its width and height. Columns 0 to at
// - 1 come from left, the others from right, and whatever c held before is wiped.
void join(canvas& c, const canvas& left, const canvas& right, int at) {
  c.wipe(0, 0, c.w, c.h);
  c.put(left.part(0, 0, at, c.h), 0, 0);
  c.put(right.part(at, 0, c.w - at, c.h), at, 0);
}
}  // namespace street

using namespace street;

DRAW(BG_COPY) { draw(c, city, side::kerb); }
DRAW(BG_COPY_snow) { draw(c, city_snow, side::kerb); }
DRAW(BG_COPY_tg) { draw(c, for_battle(city), side::kerb); }
DRAW(BG_COPY_tg_snow) { draw(c, for_battle(city_snow), side::kerb); }
DRAW(bg_guard) { draw(c, with_shoulder(city), side::rail); }
DRAW(bg_guard_c) { draw(c, with_shoulder(city), side::barrier); }
DRAW(bg_guard_snow) { draw(c, with_shoulder(city_snow), side::rail); }

namespace {
void arrows(canvas& c) {
  for (int x = 34; x < c.w; x += 104) {
    c.rect(x, 204, 30, 12, 0x1c2030);
    for (int i = 0; i < 3; i++)
      for (int y = 0; y < 10; y++) c.rect(x + 3 + i * 9 + (y < 5 ? y : 9 - y), 205 + y, 3, 1, 0xffc030);
  }
}
void night_lamp(canvas& c) {
  lamp_post(c, 276, 0, 219, 0x8490b8);
  c.round(258, 0, 36, 7, 2, ink), c.rect(260, 1, 32, 2, 0x8490b8), c.rect(261, 3, 30, 3, 0xffe8a0);  // in tall windows
}
}  // namespace
DRAW(bg_guard_tg) { draw(c, for_battle(with_shoulder(city)), side::rail), arrows(c); }
DRAW(bg_guard_tg_snow) { draw(c, for_battle(with_shoulder(city_snow)), side::rail), arrows(c); }
DRAW(bg_night_guard) { draw(c, with_shoulder(city_night), side::rail), night_lamp(c); }
DRAW(bg_night_guard_tg) { draw(c, for_battle(with_shoulder(city_night)), side::rail), arrows(c), night_lamp(c); }

namespace {
// Over 26 columns the top sinks from row 204 to 214 while the plate thins from 7 rows to 3.
void rail_end(canvas& c, int x) {  // the last plate leans into the ground
  for (int i = 0; i < 26; i++) {
    int px = x + i, y = 204 + i * 11 / 26;
    c.slab(px, y, 1, 7 - i / 6, i == 25 ? 0x70788c : 0xb4bcc4, 0xe0e4e8), c.rect(px, y + 6 - i / 6, 1, 1, 0x70788c);
  }
}
canvas segment(const look& l, side s) {
  // Must match the canvas of the picture being joined, or the cut would take the wrong columns.
  canvas c(416, 640);
  draw(c, l, s);
  return c;
}
}  // namespace
static void rail_to_bank(canvas& c, const look& l) {
  // Only the left half has the shoulder, so its line stops at column 200 together with the rail.
  // The rail end is added after the join and slopes down over the bank.
  join(c, segment(with_shoulder(l), side::rail), segment(l, side::bank), 200);
  rail_end(c, 200);
}
static void bank_to_kerb(canvas& c, const look& l) { join(c, segment(l, side::bank), segment(l, side::kerb), 210); }
DRAW(bg_roadside) { draw(c, city, side::bank); }
DRAW(bg_roadside_snow) { draw(c, city_snow, side::bank); }
DRAW(bg_side) { rail_to_bank(c, city); }
DRAW(bg_side_snow) { rail_to_bank(c, city_snow); }
DRAW(bg_side_end) { bank_to_kerb(c, city); }
DRAW(bg_side_end_snow) { bank_to_kerb(c, city_snow); }

DRAW(bg_road_colo) { draw(c, mountains, side::stones); }
DRAW(bg_road_colo_snow) { draw(c, mountains_snow, side::stones); }
DRAW(bg_road_colo_tg) { draw(c, for_battle(mountains), side::stones); }
DRAW(bg_road_colo_tg_snow) { draw(c, for_battle(mountains_snow), side::stones); }
DRAW(bg_road_colo_s) { draw(c, mountains, side::gravel); }
DRAW(bg_road_colo_s_snow) { draw(c, mountains_snow, side::gravel); }

namespace {
void wall_ends(canvas& c, const look& l, bool begins) {
  // Both versions cut at 208, the middle of 416; begins merely decides which half has the wall.
  canvas open = segment(l, side::gravel), walled = segment(l, side::stones);
  join(c, begins ? open : walled, begins ? walled : open, 208);
  for (int i = 0; i < 4; i++) {  // fallen stones at its end
    // Stones shrink from 10 rows to 4 as they lie farther from the wall, to the left where it
    // begins and to the right where it ends, with their feet on row 218.
    int x = begins ? 202 - i * 9 : 208 + i * 9, high = 10 - i * 2;
    c.round(x, 218 - high, 8, high, 2, 0xa8a49c),
        c.rect(x + 1, 218 - high, 6, l.snow ? 2 : 1, l.snow ? white : colour(0xc8c4b8));
  }
}
}  // namespace
DRAW(bg_road_colo_end) { wall_ends(c, mountains, false); }
DRAW(bg_road_colo_end_snow) { wall_ends(c, mountains_snow, false); }
DRAW(bg_road_colo_start) { wall_ends(c, mountains, true); }
DRAW(bg_road_colo_start_snow) { wall_ends(c, mountains_snow, true); }
