// The player's garage in five furnishings, the yard before it with its roller door, and what shines or moves inside.
// All five keep the places of car, television and neon sign.
#include <algorithm>
#include <cmath>

#include "art/rooms/interior.h"
#include "content/frames/rooms.h"

using namespace inside;

namespace {
// First row of the floor. Walls end just above it, furniture takes it as its foot, and polished
// starts its mirror image here.
constexpr int floor_row = 291;

void television(canvas& c, colour body) {  // the game adds the picture to the dark screen, 51 x 28 at (522, 219)
  c.rect(545, 204, 5, 12, 0x40485c);
  c.round(518, 215, 59, 37, 2, body), c.rect(519, 215, 57, 1, body.light(0.4)), c.rect(522, 219, 51, 28, 0x0c0e18);
  c.dot(570, 249, 0xff4848);
}
void sign_board(canvas& c, colour board) {  // the neon sign hangs here, 96 x 48 at (581, 203)
  c.round(579, 201, 100, 52, 3, board), c.round_frame(579, 201, 100, 52, 3, board.light(0.16));
}
// Fills the six rows right above the floor. It has to run before polished, which mirrors those
// rows first, and after the furniture, whose feet it overlaps.
void skirting(canvas& c, colour t) { c.slab(0, floor_row - 6, c.w, 6, t, t.light(0.35)); }

// Works from back to front: wall, roof, window, furniture, lamps, skirting. The floor comes last
// because polished mirrors what already stands above floor_row; anything drawn later would have no
// reflection. The other four rooms keep the same order at the end.
void home(canvas& c) {
  bricks(c, 0, 70, c.w, floor_row - 70, 0xa86450, 3);
  c.slab(0, 244, c.w, floor_row - 244, colour(0x5c6c7c), {0xd8ccb8, 2});
  for (int x = 0; x < c.w; x += 14) c.rect(x, 246, 1, 45, colour(0x505f6e));
  roof_beams(c, 70, 0x8c7058, 0x3c3038);
  window(c, 700, 132, 84, 50, 0xe8dcc8, 4, 2, [](canvas& v) {
    v.rect(0, 0, v.w, v.h, bands({0x58acf8, 0x78c0fc, 0x98d4ff, 0xb8e4ff}));
    cloud(v, 30, 26, 40, 12, 3), tree(v, 60, 50, 34, summer.trees, 4), tree(v, 78, 50, 28, summer.trees, 6);
  });
  tool_board(c, 372, 168, 92, 62, 0xc8a878, 4);
  bench(c, 366, floor_row, 100, 0xb88858, 0x7c5c40);
  shelf(c, 696, floor_row, 78, 4, 0x9c7450, 5);
  tyre_rack(c, 784, floor_row, 60, 2, 0x808898);
  poster(c, 484, 176, 24, 34, 0), poster(c, 284, 170, 28, 40, 2), poster(c, 318, 180, 22, 30, 1);
  cabinet(c, 268, floor_row, 44, 50, 0xd03c40), cabinet(c, 318, floor_row, 34, 34, 0xd03c40);
  television(c, 0x50443c), sign_board(c, 0x38282c);
  // Lamps follow the furniture because their light cones are translucent and should tint what is
  // behind them.
  for (int x : {340, 500, 660, 810}) hanging_lamp(c, x, 104, 0x3c7058, 0xffe4a8);
  skirting(c, 0x44505c);
  polished(c, floor_row, {0x6c6c74, 0x84848c, 0x9c9ca0}, 54, 0.3);
}
void workshop(canvas& c) {
  panels(c, 0, 70, c.w, floor_row - 70, 52, 40, 0xd8e0e8);
  c.rect(0, 236, c.w, 8, 0x2c70d0), c.rect(0, 246, c.w, 3, 0x2c70d0), c.rect(0, 250, c.w, 41, 0xa8b4c4);
  roof_beams(c, 70, 0xb8c4d4, 0x5c6880);
  tool_board(c, 360, 164, 112, 62, 0x8898b0, 8);
  // Cabinets are 40 wide and stand 42 apart. The first two are tall; the three low ones start at
  // 262 + 2 * 42 = 346, which is where the worktop of the next line begins, and 3 * 42 gives its
  // width of 126.
  for (int i = 0; i < 5; i++) cabinet(c, 262 + i * 42, floor_row, 40, i < 2 ? 72 : 40, 0x2c70d0);
  c.rect(346, floor_row - 43, 126, 4, 0xe8ecf0), c.rect(346, floor_row - 40, 126, 1, 0x70788c);
  // Both things on the worktop end at floor_row - 43, its top row: 58 - 15 and 52 - 9. Keep that
  // sum when changing a height, or they float or sink.
  c.rect(366, floor_row - 58, 20, 15, 0x30384c), c.rect(368, floor_row - 56, 16, 10, 0x60d8c0),
      c.rect(424, floor_row - 52, 14, 9, 0xe8b038);
  // a glass door and a white board
  c.rect(700, 130, 74, 50, 0xf8fafc), c.frame(700, 130, 74, 50, 0x8898b0, 2);
  c.line(710, 168, 730, 150, 0x2c70d0, 2), c.line(730, 150, 744, 158, 0x2c70d0, 2),
      c.line(744, 158, 764, 138, 0xe04848, 2);
  tyre_rack(c, 690, floor_row, 88, 3, 0xb0bccc);
  compressor(c, 790, floor_row, 0x2c70d0);
  c.rect(842, 200, 3, 60, 0xe04848), c.oval(834, 190, 20, 20, 0xe04848),
      c.oval(839, 195, 10, 10, 0xd8e0e8);  // hose reel
  television(c, 0x30384c), sign_board(c, 0x28344c);
  for (int x = 250; x < 860; x += 124) tube_lamp(c, x, 104, 84, 0xe8f6ff, 20);
  skirting(c, 0x5c6c84);
  polished(c, floor_row, {0x94a0b0, 0xb4bec8, 0xd0d8e0}, 52, 0.38);
}
// Builds the lettering in layers at four times the size of the face: spray cloud, shadow, white
// outline, coloured letters, drips. Each layer partly covers the one before, so the order matters.
// The drips keep 8 px from both ends of the word, which needs a word wider than 16 px.
void graffiti(canvas& c, int x, int y, const char* word, colour one, colour two) {
  int w = pixel_face.width(word) * 4;
  // Clipping holds the big soft ovals to a box around the word, 12 px wider on each side, so the
  // spray does not spread over the rest of the wall.
  c.within(c.area(x - 12, y - 8, w + 24, 62), [&] {
    for (int i = 0; i < 14; i++)
      c.oval(x - 10 + int(chance(i, 1) * w), y + int(chance(i, 2) * 26), 34, 24, mix(one, two, chance(i, 3)).see(0.45));
  });
  // Four copies, 1 to 4 px down and right, join into one solid block of shadow; a single copy at 4
  // px would leave gaps beside thin strokes.
  for (int k = 4; k > 0; k--) c.text(x + k, y + k, word, ink, pixel_face, 4);
  for (int dx : {-2, 2})
    for (int dy : {-2, 2}) c.text(x + dx, y + dy, word, white, pixel_face, 4);
  c.text(x, y, word, bands({one, one, mix(one, two, 0.5), two, two}), pixel_face, 4);
  for (int i = 0; i < 6; i++) c.rect(x + 8 + int(chance(i, 5) * (w - 16)), y + 44, 2, 4 + int(chance(i, 6) * 14), two);
}
void loft(canvas& c) {
  bricks(c, 0, 70, c.w, floor_row - 70, 0xc0b4ac, 9);
  roof_beams(c, 70, 0x4c5464, 0x2c3040);
  // One view serves both windows. Its seeds depend on the tower count n alone, so the two windows
  // show the same skyline.
  auto evening = [](canvas& v) {
    v.rect(0, 0, v.w, v.h, bands({0x6c6cc0, 0x9478c0, 0xc888b8, 0xf0a0a0, 0xffc090}));
    const walls far{0x6c5c90, 0x5c4c80, 0x4c4070, 0x544478, {0xffe0a0}, 0.35, false};
    for (int x = 0, n = 0; x < v.w; n++) {
      int w = 9 + int(chance(n, 1) * 9);
      tower(v, x, v.h - 16 - int(chance(n, 2) * 32), v.h, w, far, n * 3, 1);
      x += w;
    }
  };
  window(c, 236, 122, 128, 88, 0x343a48, 4, 3, evening);
  window(c, 700, 122, 128, 88, 0x343a48, 4, 3, evening);
  graffiti(c, 384, 146, "BRIM", 0x50e0e0, 0x7c50e0);
  c.round(250, 262, 84, 24, 4, 0xc8603c), c.round(246, 252, 14, 36, 4, 0xd87048),
      c.round(324, 252, 14, 36, 4, 0xb05030), c.round(258, 246, 68, 22, 4, 0xd87048);  // sofa
  c.rect(291, 248, 1, 20, 0xa04828);
  plant(c, 350, floor_row, 56, 0x505868);
  // Each board stands 3 px further right and 2 px higher than the last. As they are 4 px wide,
  // neighbours overlap by one pixel and no wall shows between them.
  for (int i = 0; i < 3; i++)
    c.rect(374 + i * 3, 244 - i * 2, 4, 46, i == 1 ? colour(0xf0b838) : colour(0x40a8a0));  // boards lean at the wall
  bench(c, 396, floor_row, 84, 0xa08468, 0x404858);
  shelf(c, 698, floor_row, 70, 3, 0x685848, 12);
  c.rect(790, 240, 44, 51, 0x282c40), c.rect(794, 246, 36, 22, 0x101420), c.rect(798, 250, 12, 6, 0x50f0c0),
      c.rect(814, 258, 10, 5, 0xff6090), c.rect(790, 272, 44, 4, 0xe84860), c.oval(800, 268, 5, 5, 0xf0c040);  // arcade
  television(c, 0x282c38), sign_board(c, 0x302c38);
  for (int x : {300, 460, 690, 830}) hanging_lamp(c, x, 100, 0x282c38, 0xffd090);
  skirting(c, 0x5c5458);
  polished(c, floor_row, {0x6c5448, 0x8c6c58, 0xa88468}, 40, 0.3);
}
void showroom(canvas& c) {
  const colour gold{0xe8b84c};
  panels(c, 0, 40, c.w, floor_row - 40, 80, 84, 0x24242e);
  // A dot is set only where patchy comes within 0.018 of zero, which leaves thin lines instead of
  // patches. Adding y / 90 to the first coordinate makes the veins lean. A larger limit makes them
  // thicker.
  for (int x = 0; x < c.w; x++)  // veins in the marble
    for (int y = 40; y < floor_row; y++)
      if (std::abs(patchy(x / 50.0 + y / 90.0, y / 40.0, 999, 5)) < 0.018) c.dot(x, y, 0x50505e);
  // The gold strips use the same step of 80 as the panels above, so they cover the upright joints:
  // gold on the two joint columns and a dark edge on the third.
  for (int x = 0; x < c.w; x += 80)
    c.rect(x, 70, 2, floor_row - 70, gold), c.rect(x + 2, 70, 1, floor_row - 70, 0x7c5c28);
  c.rect(0, 0, c.w, 70, 0x14141c), c.rect(0, 68, c.w, 3, gold), c.rect(0, 196, c.w, 2, gold);
  // Of these five columns only 342 leaves 22 after division by 160. That niche gets one trophy 32
  // high at x + 16; the others get two, 24 and 29 high, at x + 7 and x + 26. All stand on row 182,
  // the top of the dark plinth.
  for (int x : {262, 342, 422, 702, 782}) {  // niches with trophies
    c.rect(x, 142, 46, 46, 0x3c3440), c.rect(x + 2, 144, 42, 42, fading(0xffe8b0, 0x7c5c48)),
        c.rect(x + 2, 182, 42, 4, 0x201c28);
    for (int i = 0; i < (x % 160 == 22 ? 1 : 2); i++)
      trophy(c, x + (x % 160 == 22 ? 16 : 7 + i * 19), 182, x % 160 == 22 ? 32 : 24 + i * 5);
  }
  for (int x : {250, 700}) {  // leather and gold
    c.round(x, 262, 110, 22, 4, 0x38343e), c.round(x + 4, 248, 102, 20, 4, 0x48444e),
        c.rect(x + 6, 248, 98, 1, 0x78747e);
    for (int i = 1; i < 4; i++) c.rect(x + i * 27, 250, 1, 16, 0x28242e);
    c.rect(x + 4, 284, 3, 7, gold), c.rect(x + 103, 284, 3, 7, gold);
  }
  plant(c, 374, floor_row, 62, gold.dark(0.1)), plant(c, 826, floor_row, 62, gold.dark(0.1));
  cabinet(c, 404, floor_row, 50, 42, 0x2c2c38), c.rect(404, floor_row - 44, 50, 3, gold);
  television(c, gold.dark(0.25)), sign_board(c, 0x14141c);
  // Both rings are centred on the wire at x: 69 wide from x - 34, and 65 wide from x - 32. The
  // glow comes last and lies over them.
  for (int x = 280; x < 860; x += 130) {  // rings of light
    c.rect(x, 0, 1, 92, 0x7c5c28), c.ring(x - 34, 88, 69, 13, 3, gold), c.ring(x - 32, 90, 65, 11, 2, 0xfff4d0);
    c.glow(x, 98, 60, 40, colour(0xffe0a0).see(0.3));
  }
  skirting(c, gold.dark(0.2));
  polished(c, floor_row, {0x101018, 0x20202a, 0x34343e}, 80, 0.42);
}
void lounge(canvas& c) {
  const colour pink{0xff4ca8}, blue{0x48d8ff};
  // A panel height of 300 exceeds the 251 rows of wall, so the only level joint falls at row 40.
  // The dark ceiling drawn next hides it, and the wall shows upright joints alone.
  panels(c, 0, 40, c.w, floor_row - 40, 66, 300, 0x2c2450);
  c.rect(0, 0, c.w, 74, 0x16122c);
  window(c, 238, 112, 236, 112, 0x16122c, 5, 1, [&](canvas& v) {
    v.rect(0, 0, v.w, v.h, bands({0x1c2058, 0x30286c, 0x483080, 0x683c90, 0x904c98, 0xb8609c}));
    v.oval(176, 12, 18, 18, 0xfff0d8);
    const walls far{0x383478, 0x302c68, 0x242054, 0x2c2860, {0xffd880, 0x80e8ff, 0xff90c8}, 0.35, false},
        near{0x242050, 0x1c1840, 0x141030, 0x1c1a40, {0xffd880, 0x80e8ff, 0xff90c8}, 0.4, false};
    // The far row is drawn first so that the near one stands before it. Far towers start 36 px up
    // from the lower edge and near ones 14 px, before the chance height is added, so the far roofs
    // tend to show above the near ones.
    for (int row = 0; row < 2; row++)
      for (int x = -4, n = 0; x < v.w; n++) {
        int w = 14 + int(chance(n, row, 3) * 16);
        tower(v, x, v.h - (row ? 14 : 36) - int(chance(n, row, 4) * 36), v.h, w, row ? near : far, n * 5 + row, 2);
        x += w;
      }
  });
  // Puts down the glow first, reaching 16 px past the tube on every side, then the bright tube
  // over it. In the other order the glow would tint the tube itself.
  auto tube = [&](int x, int y, int w, int h, colour t) {
    c.glow(x + w / 2.0, y + h / 2.0, w / 2.0 + 16, h / 2.0 + 16, t.see(0.4), 0.8), c.rect(x, y, w, h, t.light(0.55));
  };
  // The blue line breaks between 480 and 690 to leave room for the television and the neon sign,
  // which are drawn later.
  tube(0, 76, c.w, 2, pink), tube(0, 236, 480, 2, blue), tube(690, 236, 260, 2, blue);
  // a bar with bottles before a lit wall
  c.rect(696, 124, 140, 96, 0x1c1838), c.rect(700, 128, 132, 88, fading(0x6838a8, 0x3c2c78));
  // Shelves lie 28 px apart. A bottle stands on its shelf by starting h above it, with a neck of 4
  // px on top. For h = 10 in row 0 the body starts at row 142 and the neck at 138.
  for (int row = 0; row < 3; row++) {
    c.rect(700, 152 + row * 28, 132, 2, blue);
    for (int i = 0; i < 15; i++) {
      const colour glass[] = {0xff6c9c, 0x60e8b0, 0xffd060, 0x70b0ff, 0xe8e8ff};
      colour t = pick(glass, i, row, 6);
      int h = 8 + int(chance(i, row, 7) * 6);
      c.rect(705 + i * 8, 152 + row * 28 - h, 5, h, t), c.rect(706 + i * 8, 148 + row * 28 - h, 3, 4, t.dark(0.2)),
          c.rect(705 + i * 8, 153 + row * 28 - h, 1, h - 2, t.light(0.6));
    }
  }
  c.rect(690, 252, 154, 39, 0x241c48), c.rect(686, 248, 162, 5, 0x8878d0), tube(692, 284, 150, 2, pink);
  for (int x : {704, 748, 792})
    c.rect(x + 8, 268, 3, 23, 0x8888a8), c.round(x, 262, 19, 6, 2, pink), c.rect(x + 3, 289, 13, 2, 0x8888a8);
  c.round(262, 262, 130, 24, 5, 0x6c2c90), c.round(268, 246, 118, 22, 5, 0x8c3cb0), c.rect(272, 246, 110, 1, 0xc878e8);
  plant(c, 410, floor_row, 60, 0x3c3468), plant(c, 440, floor_row, 44, 0x3c3468);
  television(c, 0x100c20), sign_board(c, 0x140f28);
  for (int x : {300, 430, 560, 690, 820})
    c.rect(x, 74, 12, 5, 0x48407c), c.rect(x + 2, 79, 8, 2, white),
        c.glow(x + 6, 84, 24, 26, colour(0xc890ff).see(0.4));
  skirting(c, 0x140f28);
  polished(c, floor_row, {0x181434, 0x241e48, 0x382c64}, 66, 0.45);
}

// --- the yard
void yard(canvas& c) {
  // asphalt with painted bays, a free lane in the middle
  for (int y = 230; y < c.h; y++)
    for (int x = 0; x < 787; x++) {
      // Dividing x by 60 but y by 24 stretches the patches sideways, as flat ground looks from a
      // low eye. The light specks are tested first and so win over the patch colours. Painting
      // stops at column 787, where the fence and the bay lines end too.
      double patch = patchy(x / 60.0, y / 24.0, 999, 5);
      c.dot(x, y, chance(x, y, 2) < 0.012 ? colour(0x646a78) : patch > 0.5 ? colour(0x828894) : colour(0x7a808c));
    }
  c.rect(0, 230, 787, 5, 0xb8bcc0), c.rect(0, 235, 787, 2, 0x585e6c);
  // the building: a workshop with a flat roof, offices to its sides
  const colour wall{0xd8dce0};
  c.rect(24, 128, 540, 102, wall);
  for (int x = 24; x < 564; x += 12) c.rect(x, 128, 1, 102, wall.dark(0.12)), c.rect(x + 1, 128, 1, 102, white);
  c.slab(24, 212, 540, 18, 0x50607c, 0x8898b0);
  c.slab(20, 118, 548, 12, 0x3464b0, {0x78a0e0, 2}), c.rect(20, 130, 548, 3, 0x70788c);
  c.slab(196, 92, 200, 50, 0x3464b0, {0x78a0e0, 2}), c.rect(196, 140, 200, 3, 0x70788c);
  // The width is doubled for the letter size and halved for centring, around 296, the middle of
  // the sign (196 + 200 / 2). The shadow goes first, 2 px down and right, so that the white
  // letters cover it.
  c.text(296 - pixel_face.width("BRIMVALE") * 2 / 2 + 2, 102 + 2, "BRIMVALE", 0x1c3870, pixel_face, 2);
  c.text(296 - pixel_face.width("BRIMVALE") * 2 / 2, 102, "BRIMVALE", white, pixel_face, 2);
  for (int x : {50, 108, 432, 490}) {  // windows
    c.rect(x - 2, 150, 48, 34, white), c.rect(x, 152, 44, 30, bands({0x78b0dc, 0x5c94c4, 0x4c80b0}));
    c.fill(shape::poly({{x + 8.0, 182.0}, {x + 26.0, 152.0}, {x + 34.0, 152.0}, {x + 16.0, 182.0}}), white.see(0.25)),
        c.rect(x + 21, 152, 2, 30, white);
  }
  for (int x : {176, 402}) c.rect(x, 154, 8, 4, 0x40485c), c.rect(x + 1, 158, 6, 3, 0xffe8a0);  // lamps beside the door
  c.slab(212, 143, 164, 87, 0x9ca4b0, {0xd0d4dc, 3}), c.rect(219, 147, 150, 4, 0x50586c);
  // Warning stripes on both door posts. The test lets only rows 206 to 235 through. Colour depends
  // on i + y, which is constant along a diagonal, and changes every 6 px.
  for (int y = 150; y < 236; y++)
    for (int x : {212, 366})
      if (y > 205)
        for (int i = 0; i < 10; i++) c.dot(x + i, y, (i + y) / 6 % 2 ? colour(0xf0c030) : colour(0x282c38));
  for (int x : {30, 150, 408, 538}) bush(c, x + 8, 231, 30, 15, summer.trees, x);
  tree(c, 10, 232, 90, summer.trees, 3), tree(c, 586, 232, 104, summer.trees, 7),
      tree(c, 624, 232, 84, summer.trees, 9), tree(c, 664, 232, 96, summer.trees, 11);
  c.rect(568, 214, 219, 2, 0xd0d4d8), c.rect(568, 222, 219, 2, 0xd0d4d8);
  for (int x = 570; x < 787; x += 20) c.rect(x, 210, 3, 21, 0xe8ecf0);
  // bays: wheels stand in rows 285, 322, 359 of the picture, tyres end 15 lower
  for (int y : {265, 303, 340, 378}) {
    int lean = (y - 265) * 14 / 37;
    c.rect(0, y, 196 - lean / 3, 2, 0xf0f0ec), c.rect(400 + lean / 3, y, 387 - lean / 3, 2, 0xf0f0ec);
  }
  // The long edges of the lane move by one pixel in eight rows: at rows 303, 340 and 378 that is
  // 4, 9 and 14, the same shifts as for the bay lines. Change both slopes together or the corners
  // come apart.
  for (int y = 265; y < 380; y++)
    c.rect(195 - (y - 265) / 8, y, 2, 1, 0xf0f0ec), c.rect(400 + (y - 265) / 8, y, 2, 1, 0xf0f0ec);
  // Both arms start at column 296 and run down and outwards, so the tip is at the top, towards the
  // building.
  for (int i = 0; i < 4; i++)  // arrows towards the door
    for (int k = 0; k < 12; k++)
      c.rect(296 - k, 262 + i * 40 + k, 4, 2, 0xe8c050), c.rect(296 + k, 262 + i * 40 + k, 4, 2, 0xe8c050);
  for (int i = 0; i < 5; i++) c.oval(90 + int(chance(i, 1) * 400), 270 + i * 24, 26, 5, colour(0x505664).see(0.5));
  // Clears the doorway after everything else is painted. The rectangle is the same as that of the
  // roller_door frame, 142 x 85 at (223, 151), so the two must be changed together.
  c.wipe(223, 151, 142, 85);
}
// outside of the garage, seen from a street that nobody drives on foot
void front(canvas& c, bool second) {
  // The two rows differ in where they start and in the ground line on which their houses stand.
  int x = second ? 30 : 120, foot = second ? 334 : 214;
  // Draws one house at x and then moves x on by its width, so the calls below build the row from
  // left to right and their order is the order in the street.
  auto next = [&](const shop& s, int seed) { draw_shop(c, x, foot, s, false, seed), x += s.wide; };
  if (second) {
    next({86, goods::flat, "", 0xc8a890, white, 108}, 2),
        next({90, goods::clothes, "VELVET", 0xa8b4c0, 0xf06048, 74}, 5);
    // The tree uses x after next has moved it, so it stands 30 px past the end of the last shop.
    next({80, goods::noodles, "GRILL", 0xd8b088, 0xf0a030, 40}, 6), tree(c, x + 30, foot, 80, summer.trees, 4);
  } else {
    next({200, goods::workshop, "BRIMVALE GARAGE", 0x9c6c60, 0xffc040, 40}, 4);
    next({90, goods::rims, "RIM CITY", 0x5c78a0, 0x60f0c0, 74}, 7),
        next({80, goods::boxes, "PARTS", 0xb8a080, 0xf06048, 40}, 9);
  }
}
}  // namespace

// The frame number picks either a whole room (0 to 4) or one layer of the scenes outside. A number
// without a case leaves the canvas as it is.
DRAW(sp_garage) {
  switch (frame) {
    case 0: return home(c);
    case 1: return workshop(c);
    case 2: return loft(c);
    case 3: return showroom(c);
    case 4: return lounge(c);
    case garage_layer::far_street: return front(c, false);
    case garage_layer::near_street: return front(c, true);
    case 11:  // the street before the dealer's windows
      for (int x = 0; x < c.w; x += 18) bush(c, x, 181, 30, 14, summer.trees, x);
      c.rect(0, 179, c.w, 4, 0xc8c8c4), c.slab(0, 183, c.w, 18, 0x70768a, 0x505668);
      for (int x = 0; x < c.w; x += 40) c.rect(x, 191, 24, 1, 0xe8e8e4);
      return;
    case garage_layer::lot: return yard(c);
    // Covers only the lowest 20 of the 85 rows of the doorway, 216 to 235.
    case garage_layer::dark: c.rect(223, 216, 142, 20, bands({0x181c28, 0x20242e, 0x2c303c, 0x383c48})); return;
    case garage_layer::roller_door:
      // 85 rows make 17 slats of five shades each. The handle bar afterwards covers the last slat,
      // and the two side lines go over the slat ends.
      for (int y = 0; y < 85; y++) {
        const colour slat[] = {0xb4bac4, 0xa0a6b2, 0x989eaa, 0x9096a2, 0x787e8c};
        c.rect(223, 151 + y, 142, 1, slat[y % 5]);
      }
      c.rect(223, 231, 142, 5, 0x70768a), c.rect(284, 226, 20, 3, 0x50566a), c.rect(223, 151, 1, 85, 0x787e8c),
          c.rect(364, 151, 1, 85, 0x787e8c);
      return;
    default: return;
  }
}

// --- what glows and turns
DRAW(sp_neon_sign) {
  // Draws into a spare canvas only to learn which pixels are covered, so the white used there
  // never shows. When lit, three grown shapes of 4, 2 and 1 px lie over one another and make the
  // glow denser near the tube. When off, there is no glow and the tube itself turns dark.
  auto tube = [&](const std::function<void(canvas&)>& draw, colour t, bool on) {
    canvas line(c.w, c.h);
    draw(line);
    mask m = line.drawn();
    if (on) c.fill(m.grown(4), t.see(0.16)), c.fill(m.grown(2), t.see(0.3)), c.fill(m.grown(1), t.see(0.5));
    c.fill(m, on ? t.light(0.65) : t.dark(0.6));
  };
  // The upper word goes out in frame 3 and the lower one in frames 5 and 6, so they flicker at
  // different moments while the line beneath stays lit.
  tube([](canvas& l) { l.text(48 - pixel_face.width("DRIFT") * 2 / 2, 3, "DRIFT", white, pixel_face, 2); }, 0xff3c9c,
       frame != 3);
  tube([](canvas& l) { l.text(48 - pixel_face.width("& SHIFT") / 2, 28, "& SHIFT", white, pixel_face); }, 0x38d8ff,
       frame != 5 && frame != 6);
  tube([](canvas& l) { l.rect(14, 43, 68, 2, white); }, 0xffc040, true);
}
DRAW(sp_tv) {  // two cars on a bend, seen from above
  c.rect(0, 0, c.w, c.h, 0x3c8c48);
  for (int y = 0; y < c.h; y++) {
    // The wave is 28 rows long and moves 3.5 rows a frame, so it closes after 8 frames. Kerbs, the
    // middle line and the swing of the cars also fit into 8 frames; the small yellow bar in the
    // corner repeats every 3.
    int bend = int(std::lround(7 * std::sin((y + frame * 3.5) * 2 * M_PI / 28)));
    c.rect(12 + bend, y, 27, 1, 0x686e7c),
        c.rect(10 + bend, y, 2, 1, (y + frame * 4) / 4 % 2 ? colour(0xe84040) : white),
        c.rect(39 + bend, y, 2, 1, (y + frame * 4) / 4 % 2 ? white : colour(0xe84040));
    if ((y + frame * 7) % 8 < 4) c.rect(25 + bend, y, 1, 1, white);
  }
  auto car = [&](int x, int y, colour t) {
    c.rect(x, y, 6, 10, t), c.rect(x + 1, y + 3, 4, 2, 0x182030), c.rect(x + 1, y + 7, 4, 1, 0x182030);
  };
  int swing = int(std::lround(3 * std::sin(frame * M_PI / 4)));
  car(17 + swing, 14, 0xff5040), car(28 + swing, 5 - swing / 2, 0x50b0ff);
  c.rect(0, 0, 14, 6, 0x182030), c.rect(2, 2, 7 + frame % 3, 2, 0xffd040);
}
DRAW(sp_tv2) {  // somebody reads the news
  c.rect(0, 0, c.w, c.h, bands({0x3050a0, 0x3c60b8, 0x4870c8}));
  // Before the hop all bars end on row 19, since the start rises by as much as the height grows
  // (14 + 5, 11 + 8). Adding i to the frame makes neighbours hop in turn.
  for (int i = 0; i < 4; i++) c.rect(32 + i * 5, 14 - i * 3 - (frame + i) % 2, 3, 5 + i * 3, 0x80c0ff);
  c.rect(12, 16, 16, 8, 0x283048), c.rect(19, 16, 2, 5, 0xe84040), c.oval(14, 3, 11, 13, 0xf0c098),
      c.rect(14, 2, 11, 4, 0x503020);
  c.rect(17, 8, 1, 1, 0x202028), c.rect(22, 8, 1, 1, 0x202028), c.rect(18, 12, 4, frame % 2 ? 2 : 1, 0xa03840);
  c.rect(0, 23, c.w, 5, 0xe84040);
  // The news line moves 4 px a frame and repeats after 32 px, so after 8 frames. Chance is asked
  // for the moved column, so the same dots travel along instead of flickering; the last 6 of the
  // 32 columns stay empty as a gap.
  for (int x = 0; x < c.w; x++)
    if ((x + frame * 4) % 32 < 26 && chance((x + frame * 4) % 32, 3) < 0.7) c.dot(x, 25, white);
}
DRAW(sp_dyno) {  // origin: wheel centre + 5; the tyre ends 8 px below it
  // A full turn takes 12 frames. The three marks sit a third of a turn apart, so if all had one
  // colour the picture would already repeat after 4 frames; the yellow one makes the whole turn
  // visible.
  for (int cx : {11, 37}) {
    c.oval(cx - 9, 13, 19, 19, 0x20242e), c.oval(cx - 8, 14, 17, 17, 0x8c94a4), c.oval(cx - 6, 15, 11, 11, 0xb4bcc8);
    for (int k = 0; k < 3; k++) {
      double a = (frame / 12.0 + k / 3.0) * 2 * M_PI;
      int x = int(std::lround(cx + 6 * std::cos(a))), y = int(std::lround(22 + 6 * std::sin(a)));
      c.rect(x - 1, y - 1, 3, 3, k ? colour(0x505868) : colour(0xffc030));
    }
    c.oval(cx - 2, 20, 5, 5, 0x40485c);
  }
  // Drawn after the wheels, whose last three rows, 29 to 31, it covers, so they seem to sink into
  // the rollers.
  c.slab(0, 29, c.w, 3, 0x30343e, 0x70788c);
}
DRAW(sp_glow) {
  // pulse runs from 0 at frame 0 to nearly 1 at frames 6 and 7 and is back at 0 after 13. With it
  // the glow grows from 65 x 15 to 71 x 17 and its opacity from 0.35 to 0.65.
  double pulse = 0.5 - 0.5 * std::cos(frame * 2 * M_PI / 13);
  c.glow(72.5, 18.5, 71 - 6 * (1 - pulse), 17 - 2 * (1 - pulse), colour(0x80d8ff).see(0.35 + 0.3 * pulse), 1.1);
}
