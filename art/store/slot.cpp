// The slot machine of the daily bonus. Drawn at half size: one pixel here is one on the screen.
#include <algorithm>
#include <cmath>

#include "art/store/prizes.h"

namespace {
// Draws the slot machine as layers: the cabinet with an open window, the ground of the reels, the
// words of the display, the lit bulbs and a side panel are frames of s_slotHud. The lever has its
// own frames and shares their coordinates. The cabinet already holds the bulbs unlit, so `bulbs`
// keeps their places for both states and the lit frame fits over it. The rest are small plates and
// the claim button with its glow.
constexpr colour body{0x34304c}, body_light{0x544e78}, body_dark{0x221f34}, neon{0xff4ab0}, neon2{0x3bffc7};

void neon_line(canvas& c, int x, int y, int w, int h, int corner, colour k) {
  // Three frames make the tube: a faint wide one outside as its light, the colour itself, and a
  // thin bright core.
  c.round_frame(x - 3, y - 3, w + 6, h + 6, corner + 3, k.see(0.25), 3);
  c.round_frame(x, y, w, h, corner, k, 4), c.round_frame(x + 1, y + 1, w - 2, h - 2, corner - 1, k.light(0.7), 1);
}
void bulbs(canvas& c, bool lit) {
  auto one = [&](int x, int y) {
    // Lit bulbs are only a glow, as the bulbs themselves belong to the cabinet.
    if (lit) return c.glow(x, y, 15, 15, colour(0xffd868).see(0.95), 0.8);
    c.oval(x - 6, y - 6, 12, 12, ink), c.oval(x - 5, y - 5, 10, 10, 0xd8a83a), c.oval(x - 3, y - 4, 5, 4, 0xffe8a0);
  };
  // Of the upper row 4 to 10 are left out. They would stand at 374 to 566, and the display takes
  // 376 to 564.
  for (int i = 0; i <= 14; i++) {
    if (i < 4 || i > 10) one(246 + i * 32, 108);  // the display stands between
    one(246 + i * 32, 390);
  }
  // The sides start at 1 and end at 8, from 139 to 356, since the rows above and below already
  // fill the corners.
  for (int i = 1; i < 9; i++) one(236, 108 + i * 31), one(704, 108 + i * 31);
}
}  // namespace

DRAW(s_slotHud) {
  switch (frame) {
    case 0:
      // cabinet with its side wing for the lever
      c.round(690, 110, 150, 370, 24, ink), c.round(694, 114, 142, 364, 20, body_light),
          c.round(694, 120, 142, 360, 20, bands({body, body, body, body_dark}));
      // The cabinet overlaps the wing, which starts at 690, up to 712, so the two look joined.
      c.round(240, 40, 472, 440, 34, ink), c.round(244, 44, 464, 432, 30, body_light),
          c.round(244, 50, 464, 426, 30, bands({body, body, body, body.dark(0.15), body_dark}));
      neon_line(c, 254, 54, 444, 412, 26, neon);
      c.round(376, 52, 188, 64, 12, ink), c.round(380, 56, 180, 56, 9, neon2.dark(0.3)),
          c.round(386, 62, 168, 48, 6, 0x0c0c12);
      for (int y = 66; y < 106; y += 4)
        for (int x = 390; x < 550; x += 4) c.rect(x, y, 2, 2, 0x1c1a22);
      bulbs(c, false);
      c.round(242, 114, 456, 270, 8, ink), c.round(245, 117, 450, 264, 6, 0xe0b04a),
          c.round(246, 118, 448, 262, 5, 0x8a6420);
      // Opens the window for the reels. It has to come after the cabinet and its gold border, and
      // before the bars between the reels, which would be wiped with it.
      c.wipe(248, 120, 444, 258);
      for (int x : {388, 542})
        c.rect(x, 118, 10, 262, ink), c.rect(x + 2, 118, 6, 262, bands_across({0x8a6420, 0xe0b04a, 0x8a6420}));
      // Two arrows point at height 245, the middle of the red line in frame 1.
      c.fill(shape::poly({{240, 232}, {262, 245}, {240, 258}}), look::red),
          c.fill(shape::poly({{700, 232}, {678, 245}, {700, 258}}), look::red);
      c.round(712, 132, 112, 196, 14, body_dark), c.round(716, 136, 104, 188, 12, 0x181624);
      // the tray where prizes fall
      c.round(316, 406, 320, 52, 14, ink), c.round(320, 410, 312, 44, 12, 0xe0b04a),
          c.round(326, 416, 300, 32, 8, 0x14121c);
      centred(c, {326, 416, 300, 32}, "SPIN TO WIN", neon2, 2);
      break;
    case 1:
      // The ground reaches 4 pixels beyond the window on each side, so no gap shows at its border.
      // It darkens with the square of the distance from the middle, which makes it look round, in
      // steps of a fourteenth: halfway to the edge 0.25 becomes 4 / 14.
      c.rect(244, 116, 452, 266, {[](int, int y, const box& b) {
               double at = std::abs((y - b.y + 0.5) / b.h * 2 - 1);
               return mix(0xf4f2ec, 0x5c5870, std::round(at * at * 14) / 14);
             }});
      for (int x : {316, 470, 624})
        for (int y : {160, 230, 300, 350}) c.rect(x - 60, y, 120, 2, black.see(0.05));
      c.rect(248, 244, 444, 2, look::red.see(0.5));
      break;
    case 2:
      centred(c, {392, 66, 156, 20}, "DAILY", 0xffd868, 2), centred(c, {392, 88, 156, 20}, "BONUS", 0xff8ad0, 2);
      break;
    case 3: bulbs(c, true); break;
    case 4:
      c.round(4, 120, 44, 252, 10, ink), c.round(6, 122, 40, 248, 8, body_light),
          c.round(6, 124, 40, 246, 8, body_dark);
      for (int i = 0; i < 7; i++) c.round(11, 129 + 35 * i, 30, 27, 5, 0x100e18);
      break;
  }
}

// an arm on a side mount at (720, 260); it swings towards the player and down
DRAW(s_slotLever) {
  c.oval(704, 238, 52, 52, ink), c.oval(708, 242, 44, 44, bands({0xe8e8f0, 0xb0b0bc, 0x80808c})),
      c.oval(718, 252, 24, 24, 0x4a4a56);
  // `turn` runs from 0 to 1 over frames 0 to 6. The knob sinks from 184 to 328 and bends in by 6
  // on the way.
  double turn = frame / 6.0, x = 790 - 6 * std::sin(turn * M_PI), y = 184 + 144 * turn;
  // The knob is largest halfway, where it is nearest to the player: frame 3 gives 42 + 8 = 50.
  int size = 42 + int(8 * std::sin(turn * M_PI));
  c.stroke(shape().move(730, 264).line(x, y), 17, ink), c.stroke(shape().move(730, 264).line(x, y), 12, 0x9a9aa8),
      c.stroke(shape().move(729, 262).line(x - 1, y - 2), 4, white);
  // Placed by its middle, so the knob stays on the end of the arm as it grows.
  int left = int(x) - size / 2, top = int(y) - size / 2;
  c.oval(left, top, size, size, ink), c.oval(left + 3, top + 3, size - 6, size - 6, 0xa81c2c),
      c.oval(left + 3, top + 3, size - 8, size - 11, 0xe8384a), c.oval(left + 10, top + 8, 12, 8, 0xffb0b0);
}

DRAW(s_spinUi) {
  plaque(c, 0, 0, 64, 27, 6, look::raised, look::rim);  // CLAIM stands below
  well(c, 4, 3, 56, 20), c.text(8, 10, "SPINS", look::accent, tiny_face);
}
DRAW(s_rewardUi) {
  // The frame is the state of a reward: 1 is green with a tick, 2 dark with a lock, 3 amber with a
  // clock, and 0 grey with a plain dot.
  colour k = frame == 1   ? colour(0x5ce08a)
             : frame == 3 ? look::amber
             : frame == 2 ? colour(0x50505e)
                          : colour(0x7a7a8c);
  plaque(c, 0, 0, 27, 23, 5, bands({k.light(0.3), k, k.dark(0.2)}));
  if (frame == 0) c.oval(9, 7, 9, 9, 0x3a3a48);
  if (frame == 1) show(c, sign::tick, 5, 3, 17, white);
  if (frame == 2) show(c, sign::lock, 5, 3, 16, 0xd0d0dc);
  if (frame == 3) show(c, sign::clock, 5, 3, 17, white);
}
DRAW(s_dailyClaim) {
  if (frame == 0) {
    button_look b;
    b.face = 0x7af0a0, b.corner = 6, b.lip = 4;
    centred(c, button(c, 17, 0, 100, 34, b), "CLAIM", look::dark_words, 2);
  } else {
    // Nine frames, each a pixel further in and stronger, from 0.04 to 0.84. The last lies at 16,
    // -1, just where the bright line below follows, one pixel outside the button of frame 0.
    for (int i = 0; i < 9; i++)
      c.round_frame(8 + i, -9 + i, 118 - 2 * i, 52 - 2 * i, 15 - i, colour(0xc8ffd8).see(0.04 + i * 0.1), 1);
    c.round_frame(16, -1, 102, 36, 7, 0xe8fff0, 2);
  }
}
DRAW(s_spinTextUnder) {
  int y = frame ? 21 : 11, h = frame ? 16 : 18;
  // The shade fades over 18 pixels at both ends: x = 0 gets a eighteenth of 0.6, and from 17 to 72
  // it is full.
  c.rect(0, y, 90, h,
         {[](int x, int, const box&) { return black.see(0.6 * std::min(1.0, std::min(x + 1, 90 - x) / 18.0)); }});
}
DRAW(s_test) { button(c, 0, 0, 120, 32, "TEST"); }
