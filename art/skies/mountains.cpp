// The lake in the mountains: two ranges, woods on the far shore, water that mirrors them. And the great cone far away.
#include <algorithm>
#include <cmath>

#include "art/scenery.h"

namespace {
struct range_look {
  // In piece, low dresses the five peaks drawn first, high the five laid over them, and hills the
  // foothills in front of both.
  rock high, low;
  leaves hills;
};
const range_look summer_range{
    {{0x7488a4, 0x94a4b4, 0xc0c8c8}, {0xa8c0dc, 0xdce8f4, white}, {0x4c7c78, 0x64987c, 0x8cb888}, 13, 40},
    {{0x70869c, 0x90a0ac, 0xb8c0bc}, {0xa8c0dc, 0xdce8f4, white}, {0x44746c, 0x5c9070, 0x88b47c}, 5, 24},
    {0x406c60, 0x548464, 0x7ca870}};
const range_look winter_range{
    {{0x8098b4, 0x9cb4cc, 0xc8d8e8}, {0xacc4e0, 0xdcecf8, white}, {0x84a0b8, 0xb4ccdc, 0xe4f0f8}, 44, 62},
    {{0x8098b4, 0x9cb4cc, 0xc8d8e8}, {0xacc4e0, 0xdcecf8, white}, {0x84a0b8, 0xb4ccdc, 0xe4f0f8}, 34, 44},
    {0x8ca8bc, 0xb8cede, 0xecf4fa}};
const range_look night_range{
    {{0x344880, 0x40589c, 0x587cc0}, {0x6484c4, 0x90acec, 0xc0d4ff}, {0x30487c, 0x3c5890, 0x4c70a8}, 13, 40},
    {{0x344880, 0x40589c, 0x5474b4}, {0x6484c4, 0x90acec, 0xc0d4ff}, {0x2c4474, 0x385488, 0x486ca0}, 5, 24},
    {0x284068, 0x34507c, 0x446490}};

// both pieces are one range, 1280 px round
canvas piece(int which, const range_look& l) {
  // The full round is drawn for either half and cut only at the end. Peaks that straddle x = 640
  // therefore match on both sides of the cut, which they would not if each half were drawn alone.
  canvas p(1280, 146);
  struct peak {
    int x, top, left, right;
  };
  for (peak m :
       {peak{90, 84, 120, 120}, {330, 72, 130, 150}, {610, 86, 130, 110}, {840, 66, 150, 140}, {1130, 78, 130, 130}})
    mountain(p, m.x, m.top, p.h, m.left, m.right, l.low, m.x);
  for (peak m :
       {peak{210, 52, 150, 140}, {480, 64, 140, 120}, {730, 58, 130, 120}, {985, 50, 160, 170}, {1235, 70, 110, 120}})
    mountain(p, m.x, m.top, p.h, m.left, m.right, l.high, m.x + 1);
  hill(
      p, [&](int x) { return 124 + 9 * ragged(x * 14.0 / 1280, 14, 5); }, p.h, l.hills, 6);
  return p.part(which * 640, 0, 640, 146);
}
// lets the range rise from nothing at one side
void ramp(canvas& c, const canvas& full, bool at_left) {
  for (int x = 0; x < c.w; x++) {
    // A column is pushed down, not cut off: row y shows row y - down of the full picture, so the
    // ridge itself slopes away and its foot leaves at the bottom. The slope is spread over 330
    // columns.
    int down = int(c.h * (1 - eased((at_left ? x : c.w - 1 - x) / 330.0)));
    for (int y = down; y < c.h; y++) c.replace(x, y, full.get(x, y - down));
  }
}
}  // namespace
DRAW(bg_mountain_1) { c.put(piece(0, summer_range), 0, 0); }
DRAW(bg_mountain_2) { c.put(piece(1, summer_range), 0, 0); }
DRAW(bg_mountain_1_snow) { c.put(piece(0, winter_range), 0, 0); }
DRAW(bg_mountain_2_snow) { c.put(piece(1, winter_range), 0, 0); }
DRAW(bg_mountain_1_night) { c.put(piece(0, night_range), 0, 0); }
DRAW(bg_mountain_2_night) { c.put(piece(1, night_range), 0, 0); }
// This takes the second half because its right edge runs on into bg_mountain_1. The end piece
// takes the first half for the same reason: its left edge continues bg_mountain_2.
DRAW(bg_mountain_start) { ramp(c, piece(1, summer_range), true); }
DRAW(bg_mountain_end) { ramp(c, piece(0, summer_range), false); }

DRAW(bg_mountain_back) {
  const rock pale{{0xa8c0dc, 0xb8cce0, 0xd0dce8}, {0xc0d4ec, 0xe0ecf8, white}, {0xa4c0d4, 0xb4ccdc, 0xc8dce4}, 18, 40};
  // Peaks stand 107 px apart, shifted by up to 40, so two neighbours are at most 147 px from each
  // other. With 110 px to either side their feet overlap.
  for (int i = 0; i < 6; i++)
    mountain(c, 30 + i * 107 + chance(i, 1) * 40, 66 + chance(i, 2) * 22, c.h, 110, 110, pale, i + 3);
}
DRAW(bg_mountain_fog) {
  for (int y = 0; y < c.h; y++)
    for (int x = 0; x < c.w; x++) {
      // The squared sine fades the fog out at top and bottom, and side does so over 60 px at left
      // and right. No border shows, and the pattern inside need not join at the edges.
      double t = std::sin(M_PI * (y + 0.5) / c.h), side = std::min({1.0, x / 60.0, (c.w - x) / 60.0});
      c.replace(x, y,
                white.see(std::clamp(0.62 * t * t * side * (1 + 0.5 * patchy(x / 90.0, y / 18.0, 999, 3)), 0.0, 0.8)));
    }
}

namespace {
void shore_trees(canvas& c, const leaves& t, const leaves& behind, bool snow) {
  for (int row = 0; row < 2; row++)
    for (int x = 0; x < c.w; x += snow ? 8 : 4) {  // white branches need dark air between them
      double wood = smooth(x * 12.0 / c.w, 12, 4 + row * 3);
      // Row 0 stands behind, three pixels further up and about six taller, so its paler tips look
      // out over the front row.
      int high = int((row ? 17 : 23) + 9 * wood + chance(x, row) * 9);
      around(c, x + chance(x, 7) * 4, 12,
             [&](int at) { fir(c, at, 150 - (row ? 0 : 3), high, row ? t : behind, snow); });
    }
  // The dark strip closes the gaps between the trunks; the single row below it is the shore.
  c.rect(0, 147, c.w, 3, t.dark), c.rect(0, 150, c.w, 1, snow ? colour(0xe8f0f8) : colour(0xc4bc9c));
}
void water(canvas& c, colour far, colour near, colour spark, bool ice) {
  for (int y = 180; y < c.h; y++)
    for (int x = 0; x < c.w; x++) {
      // t runs from 0 at the far shore to 1 sixty rows nearer. The pattern is stretched sideways,
      // which makes the ripples lie flat.
      double t = (y - 180) / 60.0, ripple = patchy(x * 14.0 / c.w, y / 1.6, 14, 5);
      colour p = mix(far, near, t);
      if (ripple > 0.62 - t * 0.1) p = mix(p, spark, 0.7);
      // Far water lets more of what lies behind it through. At row 210 t is 0.5, so plain water
      // has opacity 0.67 and a strong ripple 0.87; 0.92 is the most.
      c.replace(x, y, p.see(std::min(0.92, 0.42 + 0.5 * t + (ripple > 0.62 ? 0.2 : 0))));
    }
  c.rect(0, 180, c.w, 1, spark);
  // The ice comes after the bright line at row 180 and covers it. Its lower rim follows a wave
  // with 16 periods to the width, so it joins too.
  if (ice)
    for (int x = 0; x < c.w; x++) c.rect(x, 180, 1, 3 + int(3 * (1 + smooth(x * 16.0 / c.w, 16, 8))), 0xecf4fa);
}
}  // namespace
DRAW(bg_treeline) { shore_trees(c, {0x4c7c70, 0x64947c, 0x90b48c}, {0x6c9890, 0x80a898, 0x9cbca4}, false); }
DRAW(bg_treeline_snow) { shore_trees(c, {0x2c4c58, 0x406470, 0xf4f9ff}, {0x6c8c9c, 0x809cac, 0xd4e2ec}, true); }
DRAW(bg_lake) { water(c, 0x8cc4e0, 0x3c84b8, 0xd8f0fc, false); }
DRAW(bg_lake_snow) { water(c, 0xa8c4d4, 0x648ca8, 0xe8f2f8, true); }

// --- the great cone, and the woods before it
DRAW(bg_fuji) {
  const rock cone{{0x7c98c8, 0x8cacd8, 0xa4c0e4}, {0xb0c8ec, 0xe4eefa, white}, {0x88a8d0, 0x98b8dc, 0xacc8e8}, 40, 92};
  mountain(c, 512, 90, 243, 470, 470, cone, 4, 1.75);
  // This cuts the tip off the finished cone: its top is at row 90, but the 64 columns around it
  // are emptied down to about row 113, with a slightly uneven rim.
  for (int x = 480; x < 544; x++) c.wipe(x, 80, 1, 33 + int(1.3 * (1 + smooth(x / 6.0, 99, 3))));  // the crater
  for (int y = 225; y < 243; y++)                                                                  // haze at its foot
    for (int x = 0; x < c.w; x++)
      if (c.get(x, y).a) c.dot(x, y, colour(0xc8e4f4).see((y - 225) / 22.0));
}
namespace {
void treeline(canvas& c, int high, int low, int size, const leaves& t, int seed, double firs) {
  // A wave of -1 gives high and 1 gives low: for 206 and 219 the line swings 6.5 rows around
  // 212.5.
  auto top = [&](int x) { return (high + low) / 2.0 + (low - high) / 2.0 * ragged(x * 9.0 / c.w, 9, seed); };
  hill(
      c, [&](int x) { return top(x) + size * 0.7; }, c.h, {t.dark, t.dark, t.mid}, seed);
  for (int row = 0; row < 3; row++)
    for (int x = 0; x < c.w; x += std::max(4, size / 3)) {
      // In the first row the feet stand one size under the line and the trees are 0.85 to 1.15
      // sizes tall, so the tips end close to the line. With size 24 they are 20 to 27 px tall.
      // Later rows stand half a size lower and cover the trunks before them.
      int foot = int(top(x)) + size + row * size / 2, tall = int(size * (0.85 + 0.3 * chance(x, row, seed)));
      leaves tone = row == 0 ? leaves{t.dark, mix(t.dark, t.mid, 0.5), t.mid} : t;
      around(c, x + chance(x, row, seed + 1) * size / 3, size, [&](int at) {
        if (chance(x, row, seed + 2) < firs) fir(c, at, foot, tall, tone);
        else tree(c, at, foot, tall, tone, x);
      });
    }
}
}  // namespace
DRAW(bg_fuji_Treeline_L3) { treeline(c, 206, 219, 9, {0x84b4b0, 0x94c0b4, 0xa8ccb8}, 3, 0.7); }
DRAW(bg_fuji_Treeline_L2) { treeline(c, 217, 234, 15, {0x50907c, 0x64a484, 0x88bc88}, 5, 0.5); }
DRAW(bg_fuji_Treeline_L1) { treeline(c, 227, 249, 24, summer.trees, 8, 0.35); }
DRAW(bg_fuji_grass_L1) {
  hill(
      c, [&](int x) { return 266 + 3 * smooth(x * 6.0 / c.w, 6, 4); }, c.h, {0x5c9c44, 0x70b04c, 0x98cc60}, 4);
  for (int i = 0; i < 70; i++) {
    int x = int(chance(i, 1) * c.w), y = 265 + int(chance(i, 2) * 20);
    // The second blade wraps round, so a tuft at the right edge is finished at the left.
    c.rect(x, y, 1, 3, 0x98cc60), c.rect((x + 2) % c.w, y + 1, 1, 2, 0x5c9c44);
  }
}
