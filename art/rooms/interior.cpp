/*
 * Paints the walls, floors, lamps and furniture from which the garage rooms are put together.
 * Every piece draws straight onto the canvas it is given and keeps no state, so the order of calls
 * alone decides what covers what. Pieces that stand take the row of their foot and build upwards
 * from it, while wall pieces take their upper left corner. Variety comes from chance with fixed
 * seeds, so the same arguments give the same picture. The floor is the exception in the order: it
 * mirrors what is already above it and so has to follow the rest.
 */
#include "art/rooms/interior.h"

#include <algorithm>
#include <cmath>

namespace inside {

// The ground is painted in the dark joint colour first, and bricks of 13 x 5 on a grid of 14 x 6
// leave one pixel of it free. Odd rows start 7 px to the left, and from, to and tall cut the
// bricks at the edges: in a wall 20 wide such a row has one brick of 6 px and one of 13.
void bricks(canvas& c, int x, int y, int w, int h, colour tone, int seed) {
  c.rect(x, y, w, h, tone.dark(0.28));
  for (int row = 0; row * 6 < h; row++)
    for (int i = -(row % 2) * 7; i < w; i += 14) {
      double t = chance(i, row, seed);
      // The limits add up: below 0.12 darker, up to 0.24 lighter, up to 0.3 tinted, and the rest
      // plain.
      colour p = t < 0.12 ? tone.dark(0.16) : t < 0.24 ? tone.light(0.1) : t < 0.3 ? mix(tone, 0x806878, 0.3) : tone;
      int from = std::max(0, i), to = std::min(w, i + 13), tall = std::min(5, h - row * 6);
      c.slab(x + from, y + row * 6, to - from, tall, p, p.light(0.12));
    }
}
void panels(canvas& c, int x, int y, int w, int h, int wide, int high, colour tone) {
  c.rect(x, y, w, h, tone);
  for (int i = 0; i < w; i += wide)
    c.rect(x + i, y, 1, h, tone.dark(0.22)), c.rect(x + i + 1, y, 1, h, tone.light(0.3));
  for (int i = 0; i < h; i += high)
    c.rect(x, y + i, w, 1, tone.dark(0.22)), c.rect(x, y + i + 1, w, 1, tone.light(0.3));
}
// Lays down the shaded ground, the joints and then the mirror image, which has to lie over the
// joints to look like polish. The mirror reads up to 120 rows above from, so the wall should be at
// least that high.
void polished(canvas& c, int from, const leaves& t, int tile, double shine) {
  for (int y = from; y < c.h; y++) c.rect(0, y, c.w, 1, mix(t.light, t.mid, std::min(1.0, (y - from) / 60.0)));
  int step = 7;
  // The gap between cross joints grows by 5 each time, so they fall 5, 12, 24, 41 and 63 rows
  // below from. That gives the floor its depth.
  for (int y = from + 5; y < c.h; y += step, step += 5) c.rect(0, y, c.w, 1, t.dark), c.rect(0, y + 1, c.w, 1, t.light);
  for (int i = -40; i <= 40; i++)  // joints run towards the viewer
    for (int y = from; y < c.h; y++) {
      // Joints fan out from column 547, where the one for i = 0 stays upright. With tile 54 they
      // are about 39 px apart at the wall and about 54 px apart 73 rows lower.
      int x = int(547 + i * tile * (0.72 + (y - from) / 260.0));
      if (x >= 0 && x < c.w) c.dot(x, y, t.dark.see(0.55));
    }
  canvas above = c;
  for (int y = from; y < std::min(c.h, from + 120); y++)
    for (int x = 0; x < c.w; x++) {
      // Row from + d shows row from - 1 - d. The image fades evenly: with shine 0.3 it has 0.15
      // left at d = 60.
      colour p = above.get(x, from - 1 - (y - from));
      c.dot(x, y, p.see(shine * (1 - (y - from) / 120.0)));
    }
  c.rect(0, from, c.w, 1, t.dark.dark(0.4));
}
void roof_beams(canvas& c, int y, colour steel, colour dark) {
  c.rect(0, 0, c.w, y, dark);
  for (int x = 0; x < c.w; x += 9) c.rect(x, 0, 2, y - 12, dark.light(0.06));
  c.slab(0, y - 12, c.w, 4, steel, steel.light(0.3)), c.rect(0, y + 12, c.w, 4, steel),
      c.rect(0, y + 15, c.w, 1, steel.dark(0.4));
  for (int x = 0; x < c.w; x++) {
    int at = x % 40;
    // The brace goes down for 20 columns and up for 20, from y - 8 to y + 12, so it joins the
    // upper beam to the lower one.
    c.rect(x, y - 8 + std::min(at, 40 - at), 1, 2, steel.dark(0.12));
  }
}
void tube_lamp(canvas& c, int x, int y, int w, colour light, int chain) {
  c.rect(x + 8, y - chain, 1, chain, 0x50566a), c.rect(x + w - 9, y - chain, 1, chain, 0x50566a);
  // The light widens by a third of a pixel per row on each side: at i = 60 it starts 20 px further
  // left and is 40 px wider. The lamp is drawn after it and keeps its own colour.
  for (int i = 0; i < 90; i++) c.rect(x - i / 3, y + 4 + i, w + i * 2 / 3, 1, light.see(0.13 * (1 - i / 90.0)));
  c.rect(x, y - 1, w, 3, 0x9ca4b4), c.rect(x + 2, y + 2, w - 4, 3, light.light(0.6));
}
void hanging_lamp(canvas& c, int x, int y, colour shade, colour light) {
  c.rect(x, 0, 1, y, 0x282c38);
  for (int i = 0; i < 100; i++) c.rect(x - 12 - i / 2, y + 10 + i, 25 + i, 1, light.see(0.14 * (1 - i / 100.0)));
  // Multiplying before dividing keeps the slope in whole numbers: the last row, i = 8, starts at x
  // - 12 and is 25 wide, which is just the rim drawn below it.
  for (int i = 0; i < 9; i++) c.rect(x - 2 - i * 10 / 8, y + i, 5 + i * 20 / 8, 1, i < 2 ? shade.light(0.3) : shade);
  c.rect(x - 12, y + 9, 25, 1, shade.dark(0.4)), c.oval(x - 4, y + 7, 9, 7, light.light(0.6));
}
void cabinet(canvas& c, int x, int foot, int w, int h, colour t) {
  c.slab(x, foot - h, w, h - 3, t, {t.light(0.45), 2}), c.rect(x, foot - h, 1, h - 3, t.light(0.25)),
      c.rect(x + w - 3, foot - h + 2, 3, h - 5, t.dark(0.35));
  // A drawer takes 8 rows, and the test keeps the last line above the wheels. A cabinet 50 high
  // gets five drawers.
  for (int y = foot - h + 5; y + 6 < foot - 3; y += 8)
    c.rect(x + 2, y + 6, w - 6, 1, t.dark(0.5)), c.rect(x + w / 2 - 5, y + 2, 9, 2, 0xd8dce4);
  for (int wheel : {x + 3, x + w - 7}) c.oval(wheel, foot - 4, 5, 5, 0x20242e);
}
// The height is fixed at 30 and only the width varies. The tools on top hang on the left end, up
// to x + 32, and the vice on the right end, from x + w - 25, so a width under 57 makes them
// overlap.
void bench(canvas& c, int x, int foot, int w, colour top, colour legs) {
  c.slab(x, foot - 30, w, 4, top, top.light(0.4)), c.rect(x, foot - 26, w, 2, legs.dark(0.4));
  for (int leg : {x + 2, x + w - 6}) c.post(leg, foot - 26, 4, 26, legs, legs.light(0.3));
  c.rect(x + 6, foot - 9, w - 12, 3, legs.dark(0.2));
  c.rect(x + w - 22, foot - 37, 12, 7, 0x3468a8), c.rect(x + w - 25, foot - 39, 4, 6, 0x4c80c0),
      c.rect(x + w - 10, foot - 35, 6, 2, 0xb8c0cc);  // vice
  c.rect(x + 8, foot - 36, 8, 6, 0xd84848), c.rect(x + 10, foot - 39, 4, 3, 0xb8c0cc),
      c.rect(x + 20, foot - 34, 12, 4, 0x50586c);
  c.round(x + 12, foot - 22, 16, 13, 2, 0xb89868), c.rect(x + 34, foot - 20, 10, 11, 0x48805c);
}
void tool_board(canvas& c, int x, int y, int w, int h, colour board, int seed) {
  c.rect(x, y, w, h, board), c.frame(x, y, w, h, board.dark(0.4));
  for (int j = 4; j < h - 2; j += 4)
    for (int i = 4; i < w - 2; i += 4) c.dot(x + i, y + j, board.dark(0.25));
  // A row of tools needs 24 px, so a board 62 high holds two. The seeds seed, seed + 1 and seed +
  // 2 choose length, grip and kind separately.
  for (int row = 0; row * 24 + 22 < h; row++)
    for (int i = 6; i + 8 < w; i += 10) {
      int top = y + 5 + row * 24, long_ = 10 + int(chance(i, row, seed) * 9);
      colour steel{0xc8d0dc}, grip = chance(i, row, seed + 1) < 0.5 ? colour(0xe04848) : colour(0xf0b030);
      switch (int(chance(i, row, seed + 2) * 4)) {
        case 0:
          // Two dots in the board colour cut the open jaw out of the head.
          c.rect(x + i + 1, top, 2, long_, steel), c.rect(x + i, top, 4, 3, steel), c.dot(x + i + 1, top, board),
              c.dot(x + i + 2, top, board), c.rect(x + i, top + long_ - 2, 4, 3, steel);
          break;  // spanner
        case 1:
          c.rect(x + i + 1, top, 1, long_ - 6, steel), c.rect(x + i, top + long_ - 6, 3, 7, grip);
          break;  // screwdriver
        case 2:
          c.rect(x + i - 1, top, 7, 4, 0x50586c), c.rect(x + i + 1, top + 4, 2, long_ - 3, 0xb8845c);
          break;  // hammer
        default:
          c.rect(x + i, top, 2, 5, steel), c.rect(x + i + 3, top, 2, 5, steel), c.rect(x + i + 1, top + 4, 3, 3, steel),
              c.rect(x + i - 1, top + 7, 2, long_ - 7, grip), c.rect(x + i + 4, top + 7, 2, long_ - 7, grip);  // pliers
      }
    }
}
void tyre_rack(canvas& c, int x, int foot, int w, int shelves, colour steel) {
  for (int s = 0; s < shelves; s++) {
    int base = foot - 4 - s * 34;
    c.slab(x, base, w, 3, steel, steel.light(0.4));
    // Tyres are 27 wide and stand side by side: a rack 60 wide holds two on a shelf, one of 88
    // holds three. Adding s to the rim choice shifts the colours from shelf to shelf.
    for (int i = 3; i + 26 <= w; i += 27) {
      c.oval(x + i, base - 27, 27, 27, 0x181a22), c.ring(x + i + 1, base - 26, 25, 25, 2, 0x30343e);
      c.oval(x + i + 6, base - 21, 15, 15,
             (i / 27 + s) % 3 == 0   ? colour(0xd8b048)
             : (i / 27 + s) % 3 == 1 ? colour(0xb8c0cc)
                                     : colour(0x505868));
      for (int k = 0; k < 5; k++) {
        double a = k * 2 * M_PI / 5;
        c.line(x + i + 13, base - 14, int(x + i + 13 + 6 * std::cos(a)), int(base - 14 + 6 * std::sin(a)), 0x282c38, 2);
      }
    }
  }
  for (int post : {x, x + w - 3})
    c.post(post, foot - shelves * 34, 3, shelves * 34, steel.dark(0.15), steel.light(0.3));
}
void shelf(canvas& c, int x, int foot, int w, int shelves, colour wood, int seed) {
  const colour tones[] = {0xd84848, 0x3c78c8, 0xe8b038, 0x489c60, 0xd8dce4, 0x50586c, 0xc88850};
  for (int s = 0; s < shelves; s++) {
    int base = foot - 4 - s * 24;
    // The loop has no step of its own because things differ in width. Each branch must move i on,
    // even the last, which only leaves a gap; without that the loop would not end.
    for (int i = 4; i + 12 < w;) {
      colour t = pick(tones, i, s, seed);
      double kind = chance(i, s, seed + 1);
      if (kind < 0.35)
        c.slab(x + i, base - 12, 8, 12, t, {0xc8ccd4, 2}), c.rect(x + i, base - 8, 8, 4, white), i += 10;  // a can
      else if (kind < 0.7)
        c.slab(x + i, base - 14, 14, 14, 0xc09868, {0xd8b888, 2}), c.rect(x + i + 6, base - 14, 2, 14, 0xa07c50),
            i += 16;  // a box
      else if (kind < 0.9)
        c.rect(x + i, base - 11, 6, 11, t), c.rect(x + i + 1, base - 15, 3, 4, t.dark(0.3)),
            c.rect(x + i + 1, base - 7, 4, 3, white), i += 8;  // oil
      else i += 8;
    }
    c.slab(x, base, w, 3, wood, wood.light(0.3));
  }
  for (int post : {x, x + w - 3}) c.rect(post, foot - shelves * 24, 3, shelves * 24, wood.dark(0.2));
}
void plant(canvas& c, int x, int foot, int high, colour pot) {
  for (int i = 0; i < 11; i++) {
    // The leaves fan out from nearly level on the right to nearly level on the left; the minus
    // sign turns them upwards, as rows count down. Chance gets only i, so all plants share one
    // shape, scaled by high.
    double a = -M_PI * (0.08 + 0.84 * i / 10), r = high * (0.7 + 0.3 * chance(i, 1));
    for (double t = 0; t < 1; t += 0.06) {
      // The last factor bends the leaf: halfway along, it has reached 0.54 of its 0.85, so it
      // climbs fast and then flattens.
      int px = int(x + 7 + r * 0.55 * t * std::cos(a)), py = int(foot - 11 + r * std::sin(a) * t * (1.3 - 0.45 * t));
      c.oval(px - 2, py - 1, i % 2 ? 5 : 4, 4,
             i % 3 == 0   ? colour(0x66b458)
             : i % 3 == 1 ? colour(0x3c8c54)
                          : colour(0x2c6c4c));
    }
  }
  // The pot follows the leaves so that it hides where they start.
  c.fill(
      shape::poly({{x - 1.0, foot - 13.0}, {x + 16.0, foot - 13.0}, {x + 13.0, double(foot)}, {x + 2.0, double(foot)}}),
      pot);
  c.rect(x - 2, foot - 14, 19, 3, pot.light(0.3));
}
void poster(canvas& c, int x, int y, int w, int h, int n) {
  const colour grounds[] = {0xe8484c, 0x2c60b0, 0xf0b838, 0x282c48, 0x48a888};
  colour g = grounds[n % 5];
  c.rect(x, y, w, h, g), c.frame(x, y, w, h, 0xf4f0e4);
  c.rect(x + 2, y + 2, w - 4, 5, g.light(0.7));
  for (int i = 0; i < 5; i++) c.rect(x + 1, y + 10 + i * 3, w - 2, 1, g.light(0.2));  // speed
  int cy = y + h * 3 / 5, from = x + 3, wide = w - 6;                                 // and a car
  c.rect(from, cy - 4, wide, 4, white), c.rect(from + wide / 4, cy - 7, wide / 2, 3, white),
      c.rect(from + wide / 4 + 1, cy - 6, wide / 2 - 2, 2, ink);
  for (int wheel : {from + 2, from + wide - 6}) c.rect(wheel, cy - 1, 4, 3, ink);
  for (int i = 0; i < 2; i++) c.rect(x + 4, y + h - 8 + i * 3, w - 8 - i * 5, 1, 0xf4f0e4);
}
void window(canvas& c, int x, int y, int w, int h, colour frame, int columns, int rows,
            const std::function<void(canvas&)>& view) {
  // The view gets a canvas of its own the size of the glass, so it can count from (0, 0) and
  // cannot spill over the wall. Frame and bars go on top afterwards.
  canvas v(w, h);
  view(v);
  c.put(v, x, y);
  c.frame(x - 3, y - 3, w + 6, h + 6, frame, 3);
  for (int i = 1; i < columns; i++) c.rect(x + w * i / columns - 1, y, 2, h, frame);
  for (int i = 1; i < rows; i++) c.rect(x, y + h * i / rows - 1, w, 2, frame);
  c.rect(x - 5, y + h + 3, w + 10, 3, frame.light(0.25));
}
void trophy(canvas& c, int x, int foot, int high) {
  colour g{0xffc840};
  // Base, stem and cup share out the height. The extra row of the cup closes the gap that halving
  // an odd height would leave: at 29 the cup ends where the stem starts, 14 above the foot.
  c.rect(x + 2, foot - 4, 9, 4, 0x30283c), c.rect(x + 5, foot - high / 2, 3, high / 2 - 4, g.dark(0.2));
  c.round(x + 1, foot - high, 11, high / 2 + 1, 3, g), c.rect(x + 1, foot - high, 11, 2, g.light(0.6)),
      c.rect(x + 9, foot - high + 2, 2, high / 2 - 3, g.dark(0.3));
  c.rect(x - 1, foot - high + 1, 2, 5, g), c.rect(x + 12, foot - high + 1, 2, 5, g);
}
void compressor(canvas& c, int x, int foot, colour t) {
  c.round(x, foot - 18, 40, 15, 7, t), c.rect(x + 5, foot - 17, 30, 2, t.light(0.5)),
      c.rect(x + 5, foot - 7, 30, 3, t.dark(0.35));
  c.slab(x + 8, foot - 29, 14, 11, 0x40485c, {0x788098, 2}), c.oval(x + 24, foot - 28, 10, 10, 0x282c38),
      c.oval(x + 27, foot - 25, 4, 4, 0x98a0b0);
  for (int wheel : {x + 4, x + 28}) c.oval(wheel, foot - 7, 8, 8, 0x181a22);
  c.oval(x + 36, foot - 24, 6, 6, white), c.dot(x + 38, foot - 22, 0xe04848);
}
}  // namespace inside
