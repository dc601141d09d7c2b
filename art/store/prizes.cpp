/*
 * Draws money, crates and diamonds at any size, and builds the frames for reels, wins and the
 * wooden package from them. Money goes through `square`, which turns coordinates of a 60 by 60
 * square into canvas pixels; crates and diamonds place a sign by percentages of the size instead.
 * Later shapes cover earlier ones, so the order of the calls is the order from back to front. Many
 * pieces are drawn first in ink and a little larger, which leaves a dark edge around them.
 */
#include "art/store/prizes.h"

#include <algorithm>
#include <cmath>

namespace {
constexpr colour note{0x7ad48a}, note_dark{0x2f8a50}, note_light{0xb8f4c0}, band{0xf4e4b4};
constexpr colour gold_light{0xffe88a}, gold{0xffc430}, gold_dark{0xc07a14};

// everything is drawn in a square of 60 and comes out in any size
struct square {
  // The canvas is only referred to, so a square must not outlive it. x and y are the top left
  // corner in pixels, s the pixels to one unit.
  canvas& c;
  double x, y, s;
  // Scaling comes before moving, or the corner would be scaled too. With size 120 at x = 10, s is
  // 2 and a point at 30 lands on 70.
  shape at(const shape& f) const { return f.scaled(s, s).moved(x, y); }
  void fill(std::vector<shape::point> p, const paint& k) const { c.fill(at(shape::poly(std::move(p))), k); }
  void o(double cx, double cy, double rx, double ry, const paint& k) const {
    c.oval(int(std::lround(x + (cx - rx) * s)), int(std::lround(y + (cy - ry) * s)), int(std::lround(rx * 2 * s)),
           int(std::lround(ry * 2 * s)), k);
  }
  // The width grows with the size, so lines keep their proportion to the picture.
  void line(shape::point a, shape::point b, double w, colour k) const {
    c.stroke(at(shape().move(a.x, a.y).line(b.x, b.y)), w * s, k);
  }

  // a note that lies flat, turned a little
  void single(double cx, double cy, double turn) const {
    // The note is laid out around 0, 0, so it turns about its own middle; only then is it moved to
    // its centre and scaled.
    auto t = [&](const shape& f) { return at(f.turned(turn, 0, 0).moved(cx, cy)); };
    // It reaches 1.2 units further than the green on each side, which makes the edge.
    c.fill(t(shape::poly({{-20, -10}, {20, -10}, {20, 10}, {-20, 10}})), ink);
    c.fill(t(shape::poly({{-18.8, -8.8}, {18.8, -8.8}, {18.8, 8.8}, {-18.8, 8.8}})), note);
    c.stroke(t(shape::poly({{-16, -6.4}, {16, -6.4}, {16, 6.4}, {-16, 6.4}})), 1.2 * s, note_dark);
    c.fill(t(shape().arc(0, 0, 4.8, 0, 360).close()), note_light);
    c.stroke(t(shape().move(0, -3.4).line(0, 3.4)), 1.8 * s, note_dark);
  }
  // a bundle from the front, above it the top note in perspective
  void bundle(double bx, double by, double w = 30, double h = 9) const {
    // bx and by are the top left corner of the front face; the depth goes 6 to the right and 8 up.
    // This silhouette is one unit larger than the three faces together and has to lie below them.
    fill({{bx - 1, by - 1},
          {bx + 5, by - 9},
          {bx + w + 7, by - 9},
          {bx + w + 7, by + h - 7},
          {bx + w + 1, by + h + 1},
          {bx - 1, by + h + 1}},
         ink);
    fill({{bx, by}, {bx + 6, by - 8}, {bx + w + 6, by - 8}, {bx + w, by}}, note_light);
    fill({{bx, by}, {bx + w, by}, {bx + w, by + h}, {bx, by + h}}, note);
    fill({{bx + w, by}, {bx + w + 6, by - 8}, {bx + w + 6, by + h - 8}, {bx + w, by + h}}, note_dark);
    // The edges of the single notes: a height of 9 gets lines at 2, 4.4 and 6.8.
    for (double i = 2; i < h; i += 2.4) line({bx, by + i}, {bx + w, by + i}, 0.7, note_dark);
    // The paper band is one shape that bends from the top face over the front. It comes last, as
    // it has to hide the lines below it.
    fill({{bx + w * 0.36, by},
          {bx + w * 0.36 + 6, by - 8},
          {bx + w * 0.64 + 6, by - 8},
          {bx + w * 0.64, by},
          {bx + w * 0.64, by + h},
          {bx + w * 0.36, by + h}},
         band);
  }
};
}  // namespace

// A value of `much` outside 0 to 4 draws nothing.
void cash(canvas& c, int x, int y, int size, int much) {
  square q{c, double(x), double(y), size / 60.0};
  switch (much) {
    case 0: q.single(27, 23, -18), q.single(33, 31, 12), q.single(29, 41, -5); break;
    case 1: q.bundle(10, 28, 34, 15); break;
    // The upper bundle comes last, as it rests on the other two.
    case 2: q.bundle(6, 40, 30, 10), q.bundle(17, 44, 34, 11), q.bundle(11, 27, 32, 10); break;
    case 3:
      // Built from the floor up, with each row hiding most of the top faces below. Three rows hold
      // two bundles, at 2 and 28; the last holds one, moved by 13 to stand in the middle.
      for (int row = 0; row < 4; row++)
        for (int i = 0; i < (row < 3 ? 2 : 1); i++) q.bundle(2 + i * 26 + (row == 3 ? 13 : 0), 47 - row * 10, 24, 9);
      break;
    case 4:
      // From back to front: the open lid, the money, then the front of the case, which hides the
      // foot of the nearer row of bundles.
      q.fill({{5, 7}, {55, 7}, {57, 30}, {3, 30}}, ink), q.fill({{7, 9}, {53, 9}, {55, 28}, {5, 28}}, 0x8a5a34),
          q.fill({{10, 12}, {50, 12}, {51, 27}, {9, 27}}, 0x5c3a20);
      for (int row = 0; row < 2; row++)
        for (int i = 0; i < 3; i++) q.bundle(5 + i * 15.5 - row, 29 + row * 7, 13, 6);
      q.fill({{2, 40}, {58, 40}, {58, 55}, {2, 55}}, ink),
          q.fill({{3.4, 41.4}, {56.6, 41.4}, {56.6, 53.6}, {3.4, 53.6}}, bands({0xb47a48, 0xa06a3c, 0x8a5a34}));
      q.fill({{13, 42}, {19, 42}, {19, 48}, {13, 48}}, gold), q.fill({{41, 42}, {47, 42}, {47, 48}, {41, 48}}, gold),
          q.fill({{24, 45}, {36, 45}, {36, 49}, {24, 49}}, 0x4a2e18);
      break;
  }
}
void crates(canvas& c, int x, int y, int size, bool many) {
  // A single one takes 80 percent and leaves a tenth free on each side: 48 pixels at 6, 6 for a
  // size of 60.
  if (!many) return show(c, sign::crate, x + size / 10, y + size / 10, size * 8 / 10);
  // Multiplied before it is divided, as whole numbers would otherwise drop to 0. A size of 60
  // gives crates of 27: one at 16, 3 and two below at 1, 30 and 30, 30.
  int s = size * 46 / 100;
  show(c, sign::crate, x + size * 27 / 100, y + size * 5 / 100, s);
  show(c, sign::crate, x + size * 2 / 100, y + size * 50 / 100, s),
      show(c, sign::crate, x + size * 51 / 100, y + size * 50 / 100, s);
}
void diamonds(canvas& c, int x, int y, int size, bool many) {
  if (!many) return show(c, sign::diamond, x + size / 10, y + size / 10, size * 8 / 10);
  // For a size of 60 these are 30 wide. The lower two start at 27 and are drawn later, so they
  // overlap the tip of the upper one, which ends at 31.
  int s = size * 50 / 100;
  show(c, sign::diamond, x + size * 25 / 100, y + size * 3 / 100, s);
  show(c, sign::diamond, x, y + size * 46 / 100, s),
      show(c, sign::diamond, x + size * 50 / 100, y + size * 46 / 100, s);
}

// The frame number is the amount, so frames 0 to 4 run from a few notes to the full case, at two
// pixels a unit.
DRAW(sp_cash) { cash(c, 0, 0, 120, frame); }

namespace {
void seven(canvas& c, int x, int y, int size) {
  square q{c, double(x), double(y), size / 60.0};
  // The dark shape is the rim and shadow of the gold one that follows. The outline is left to the
  // caller.
  q.fill({{8, 5}, {53, 5}, {53, 18}, {34, 56}, {16, 56}, {34, 20}, {20, 20}, {20, 26}, {8, 26}}, gold_dark);
  q.fill({{10, 7}, {51, 7}, {51, 17}, {32, 54}, {19, 54}, {37, 18}, {18, 18}, {18, 24}, {10, 24}},
         bands({gold_light, gold_light, gold, gold, gold, 0xf0a824}));
  q.fill({{12, 9}, {49, 9}, {49, 11}, {12, 11}}, white);
}
void paint_can(canvas& c, colour k, bool shines) {
  plaque(c, 12, 16, 36, 40, 4, bands_across({0xd8d8e2, white, 0xd0d0da, 0x9a9aa8}));
  // A shining paint gets a much lighter left side and a narrow streak; others only a hint of
  // light.
  c.rect(13, 26, 34, 20, k), c.rect(13, 26, 7, 20, k.light(shines ? 0.55 : 0.12)), c.rect(40, 26, 7, 20, k.dark(0.4));
  if (shines) c.rect(26, 26, 3, 20, white.see(0.7));
  // The open top, from the ink edge inwards to the paint and its reflection. It covers the upper
  // edge of the can.
  c.oval(12, 9, 36, 15, ink), c.oval(13, 10, 34, 13, 0xc8c8d4), c.oval(16, 11, 28, 10, k),
      c.oval(20, 12, 12, 4, k.light(shines ? 0.6 : 0.2));
  // A drip that joins the paint in the opening to the label, so it comes after both.
  c.fill(shape::poly({{37, 21}, {44, 19}, {43, 34}, {40, 36}, {38, 33}}), k);
  c.outline(ink);
}
}  // namespace

DRAW(s_slotItems) {  // from 1 on the symbols of content/rewards.h
  switch (frame) {
    case 0: show(c, sign::help, 6, 6, 48, look::gold); break;
    case 1:
    case 2:
    case 3:
    case 4:
    // Frames 1 to 5 are the amounts 0 to 4 of cash.
    case 5: cash(c, 0, 0, 60, frame - 1); break;
    // `seven` draws no outline of its own, while paint_can does.
    case 6: seven(c, 0, 0, 60), c.outline(ink); break;
    case 7: crates(c, 0, 0, 60, false); break;
    case 8: crates(c, 0, 0, 60, true); break;
    case 9: diamonds(c, 0, 0, 60, false); break;
    case 10: diamonds(c, 0, 0, 60, true); break;
    case 11: show(c, sign::turbo, 4, 4, 52, 0x4a4a60), show(c, sign::diamond, 4, 36, 20, white); break;
    case 12: paint_can(c, 0x24242a, false); break;
    case 13: paint_can(c, 0x80808a, false); break;
    case 14: paint_can(c, 0xf0f0f4, false); break;
    case 15: paint_can(c, 0x54586c, true); break;
    case 16: paint_can(c, 0x060608, false); break;
    case 17: paint_can(c, 0xe8ff2a, false); break;
    case 18: show(c, sign::intercooler, 4, 4, 52, 0x4a4a56); break;
  }
}
DRAW(s_spinItems) {
  c.round(2, 12, 56, 38, 6, gold_dark), c.round(4, 13, 52, 35, 5, gold), c.round(4, 13, 52, 3, 3, gold_light);
  // The windows stand 16 apart. Each seven is 10 wide and starts one pixel inside the white, so
  // all its numbers move by i * 16.
  for (int i = 0; i < 3; i++) {
    c.rect(7 + i * 16, 19, 14, 25, 0x8c1c28), c.rect(8 + i * 16, 20, 12, 23, bands({0xd8d8e2, white, white, 0xd8d8e2}));
    c.fill(shape::poly({{9.0 + i * 16, 24},
                        {19.0 + i * 16, 24},
                        {19.0 + i * 16, 28},
                        {14.5 + i * 16, 40},
                        {11.0 + i * 16, 40},
                        {14.6 + i * 16, 28},
                        {9.0 + i * 16, 28}}),
           look::red.dark(0.1));
  }
  c.outline(ink);
}

namespace {
constexpr colour wood{0xc88a4c}, wood_light{0xe8b474}, wood_dark{0x8a5428}, inside{0x4a2c16};

void planks(canvas& c, int x, int y, int w, int h, int each, colour k) {
  for (int j = 0; j < h; j += each) {
    // The last board takes what is left: 201 in boards of 29 makes six whole ones and one of 27.
    int tall = std::min(each, h - j);
    c.slab(x, y + j, w, tall, k, k.light(0.3), {k.dark(0.35), 2});
    for (int i = 0; i < w / 22; i++) {
      // With chance between 0 and 1, a grain line starts at most w - 26 in and is shorter than 26,
      // so it stays on its board. The max keeps the range positive on a low board.
      int gx = x + int(chance(i, j, x) * (w - 26)), gy = y + j + 4 + int(chance(i, j, y) * std::max(1, tall - 9));
      c.rect(gx, gy, 10 + int(chance(i, j, 7) * 16), 1, k.dark(0.16));
    }
  }
}
void post(canvas& c, int x, int y, int w, int h) {
  c.rect(x, y, w, h, ink), c.rect(x + 1, y + 1, w - 2, h - 2, wood_light), c.rect(x + w - 4, y + 1, 3, h - 2, wood);
  for (int j : {8, h - 13})
    c.oval(x + w / 2 - 3, y + j, 6, 6, 0x5a5a66), c.rect(x + w / 2 - 2, y + j + 1, 2, 2, 0xc8c8d4);
}
}  // namespace
DRAW(sp_package) {
  // The three frames are layers in the same coordinates: the open inside, the front and the lid.
  // Inside and front both end at 315, but the front starts 10 lower, so the back rim stays in
  // sight above it.
  if (frame == 0) {
    c.rect(20, 100, 280, 215, ink), planks(c, 24, 104, 272, 208, 26, inside);
    // Dark wedges at both sides turn the flat back wall into a box with depth.
    c.fill(shape::poly({{24, 104}, {44, 124}, {44, 312}, {24, 312}}), inside.dark(0.4)),
        c.fill(shape::poly({{296, 104}, {276, 124}, {276, 312}, {296, 312}}), inside.dark(0.4));
    c.rect(20, 100, 280, 5, wood_light), c.rect(20, 105, 280, 2, wood_dark);
  }
  if (frame == 1) {
    c.rect(20, 110, 280, 205, ink), planks(c, 22, 112, 276, 201, 29, wood);
    // The brace goes in before posts and rails, which cover its ends.
    c.stroke(shape().move(52, 296).line(268, 130), 24, ink),
        c.stroke(shape().move(52, 296).line(268, 130), 21, wood_light);
    post(c, 22, 112, 30, 201), post(c, 268, 112, 30, 201);
    // The rails start at 50 and the post ends at 52, so the joint shows no gap.
    c.rect(50, 112, 220, 24, ink), c.rect(51, 113, 218, 22, wood_light), c.rect(51, 131, 218, 4, wood);
    c.rect(50, 289, 220, 24, ink), c.rect(51, 290, 218, 22, wood_light), c.rect(51, 308, 218, 4, wood);
    title(c, {50, 112, 220, 24}, "BRIMVALE", wood_dark, 1, wood_light);
    c.rect(112, 180, 96, 66, ink), c.rect(114, 182, 92, 62, 0xf0e4c8),
        show(c, sign::trophy, 138, 190, 44, 0xb03a34, clear);
  }
  if (frame == 2) {
    c.fill(shape::poly({{34, 40}, {286, 40}, {306, 92}, {306, 124}, {14, 124}, {14, 92}}), ink);
    c.fill(shape::poly({{36, 42}, {284, 42}, {303, 92}, {17, 92}}), wood_light);
    // Each seam lies 13 lower and reaches 5 further out on both sides, which follows the slanted
    // edges of the lid.
    for (int i = 1; i < 4; i++) c.line(36 - i * 5, 42 + i * 13, 284 + i * 5, 42 + i * 13, wood_dark, 2);
    c.fill(shape::poly({{66, 42}, {92, 42}, {82, 92}, {52, 92}}), wood),
        c.fill(shape::poly({{228, 42}, {254, 42}, {268, 92}, {238, 92}}), wood);
    c.slab(16, 94, 288, 28, wood, {wood_light, 3}), c.rect(16, 117, 288, 5, wood_dark);
    for (int x : {26, 156, 286}) c.oval(x, 104, 8, 8, 0x5a5a66), c.rect(x + 2, 105, 3, 2, 0xc8c8d4);
  }
}
