// Banners of a race, the board of its result, badges and bars.
#include <cmath>

#include "art/widgets.h"
#include "content/banners.h"
#include "content/frames/hud.h"
#include "content/tournaments.h"

namespace {
using look::words;

// Paints the result of a race and the banners, labels, badges and bars around it, one picture for
// each frame. The board is a panel with up to four captions and empty wells; its keys are frames
// of their own with fixed places on the same screen. Titles of tournaments and words of banners
// come from tables, which are searched for the frame, so those pictures grow with the tables. The
// badges share one coin painter that takes its middle as a function.
void board(canvas& c, const char* const lines[4]) {
  panel(c, 178, 100, 364, 262);
  c.rect(183, 104, 353, 37, 0x0a0a0e);
  for (int i = 0; i < 4; i++) {
    int y = 166 + 20 * i;
    if (i % 2 == 0) c.round(183, y - 1, 354, 19, 3, 0x26262d);
    // An empty caption leaves its row blank, as in the last row of a street race. The test reads
    // the first character, so an entry must be a string, never a null pointer.
    if (*lines[i]) shadowed(c, 196, y + 1, lines[i]);
  }
  c.rect(183, 248, 354, 1, look::edge), c.rect(183, 249, 354, 1, 0x44444e);
  c.text(252, 251, "EXPERIENCE", look::dim, small_face);
  well(c, 248, 267, 154, 17), well(c, 406, 265, 98, 21);
  c.rect(183, 294, 354, 1, look::edge), c.rect(183, 295, 354, 1, 0x44444e);
  shadowed(c, 196, 307, "MONEY"), well(c, 386, 303, 118, 22);
}
void key(canvas& c, int x, int w, sign s, colour face, bool worn = false) {
  button_look b;
  b.face = face, b.corner = 6;
  button(c, x, 350, w, 50, b);
  // The sign is 28 wide and centred on the key: for x = 240 and w = 50 it starts at 240 + 25 - 14
  // = 251. `worn` dims the sign alone; the face is up to the caller.
  show(c, s, x + w / 2 - 14, 364, 28, worn ? colour(0x70707c) : colour(0x3a3a46), clear);
}
// Sits in the lower right corner of the video key, which spans 430 to 480, and has to be painted
// after the key.
void doubled(canvas& c, colour word) { c.round(456, 382, 20, 13, 4, ink), c.text(459, 382, "x2", word, small_face); }
void mark(canvas& c, const char* word, colour k) {
  plaque(c, 300, 144, 120, 18, 4, bands({k.light(0.3), k, k.dark(0.15)}));
  centred(c, {300, 144, 120, 18}, word, look::dark_words);
}
}  // namespace

DRAW(sp_raceboard) {
  // The order is that of the rows on the board, from top to bottom, and board() reads exactly four
  // entries.
  static const char* const drag[] = {"YOUR TIME", "OPPONENT", "TOP SPEED", "REACTION"};
  static const char* const street[] = {"YOUR POINTS", "OPPONENT", "TOP SPEED", ""};
  switch (frame) {
    case race_board::drag: board(c, drag); break;
    case race_board::street: board(c, street); break;
    case race_board::leave: key(c, 240, 50, sign::leave, 0xe8e8ee); break;
    case race_board::again: key(c, 325, 70, sign::again, 0x9dffe2); break;
    case race_board::next_round: key(c, 325, 70, sign::trophy, 0xffe08a); break;
    case race_board::video:
      key(c, 430, 50, sign::video, 0xffe08a);
      doubled(c, look::gold);
      break;
    case race_board::no_video: key(c, 430, 50, sign::video, 0x9a9aa6, true); break;
    case race_board::video_glow:
      // No key is painted here, just its sign and the "x2" in white on the places they have in the
      // `video` frame: 430 + 25 - 14 = 441. Moving that key means moving this as well.
      show(c, sign::video, 441, 364, 28, white, clear);
      doubled(c, white);
      break;
  }
  // The switch has no default, so frames of tournaments pass through it untouched and are found
  // here. Their numbers must differ from those above, or a mark would land on another picture.
  for (auto& tournament : tournament_classes)
    if (frame == tournament.board) mark(c, tournament.title, tournament.metal);
}

DRAW(sp_racebanner) {
  if (frame == banner::empty_strip) {
    c.slab(0, 0, 720, 48, black.see(0.72), {look::accent, 2}, {look::accent, 2});
    return;
  }
  if (frame == banner::leaning_strip) {  // in a race: its left end leans like the words
    auto leaning = [&](int from, int to, const paint& p) {
      // Painted row by row, one pixel further left every four rows: row 0 is shifted by 11, row 47
      // by 0. The ground is shifted along, so its right end still reaches at least to 720.
      for (int y = 0; y < 48; y++) c.rect(from + (47 - y) / 4, y, to - from, 1, p);
    };
    leaning(0, 3, look::accent.see(0.5)), leaning(7, 10, look::accent.see(0.8)), leaning(14, 17, look::accent);
    leaning(17, 720, black.see(0.72));
    // The edges take the shift of their own rows and begin at 25 above and at 14 below, flush with
    // the left side of the third bar.
    for (int y : {0, 46}) c.rect(14 + (47 - y) / 4, y, 720, 2, look::accent);
    return;
  }
  // A frame that isn't in the table leaves the picture empty.
  for (auto& line : banner_lines)
    if (frame == line.frame)
      title(c, {0, 0, 720, 48}, line.words, bands({white, white, 0xe8e8f0, 0xd0d0dc}), 2, ink, 0.2);
}

DRAW(sp_leaderlabel) {
  if (frame == 0) {
    c.fill(shape::poly({{0, 0}, {34, 0}, {34, 18}, {0, 18}}), ink), c.rect(1, 1, 32, 16, look::red);
    centred(c, {0, 1, 35, 8}, "NEW", white, 1, tiny_face), centred(c, {0, 9, 35, 8}, "RECORD", white, 1, tiny_face);
  }
  if (frame == 4)
    c.round(-8, 0, 198, 32, 6, ink), c.round(-8, 1, 197, 30, 5, look::rim), c.round(-8, 2, 197, 29, 5, look::ground);
}

// a coin with a sign: bronze, silver, gold, then crystal
static void badge(canvas& c, colour metal, colour ground, const std::function<void()>& in) {
  c.oval(0, 0, 22, 22, ink), c.oval(1, 1, 20, 20, metal), c.oval(2, 2, 18, 14, metal.light(0.35));
  c.oval(3, 3, 16, 16, ground.dark(0.35)), c.oval(3, 4, 16, 15, ground);
  // Called last, so that the sign or word lies on top of the finished coin.
  in();
}
DRAW(sp_badges) {
  const colour bronze = 0xc8804a, silver = 0xc4c8d8, gold = 0xffc838, crystal = 0x7ae4ff;
  auto word = [&](const char* t, colour k = white) {
    // `t` and `k` are captured by value because the function is used after word() has returned;
    // references to its parameters would be dangling by then. The canvas outlives the call and can
    // be a reference.
    return [&c, t, k] { centred(c, {0, 1, 23, 22}, t, k, 1, tiny_face); };
  };
  auto pic = [&](sign s) { return [&c, s] { show(c, s, 5, 5, 12, white, clear); }; };
  const colour metal[] = {bronze, silver, gold, crystal};
  switch (frame) {
    case 0: badge(c, silver, 0x4a8a5a, word("1")); break;
    case 1: badge(c, silver, 0x4a8a5a, word("50")); break;
    case 2: badge(c, gold, 0x4a8a5a, word("100")); break;
    case 3: badge(c, silver, 0xb8484a, pic(sign::flag)); break;
    case 4: badge(c, gold, 0xb8484a, pic(sign::flag)); break;
    case 5:
    case 6:
    // Runs of three go from bronze to gold, so the distance to the first frame is the index: 6 - 5
    // = 1 is silver. Crystal isn't part of these runs; its frames are 22 to 24.
    case 7: badge(c, metal[frame - 5], 0x3a64a8, word("1/4")); break;
    case 8:
    case 9:
    case 10: badge(c, metal[frame - 8], 0x7a4aa8, word("1/2")); break;
    case 11:
    case 12:
    case 13: badge(c, metal[frame - 11], 0x2a8a94, word("1")); break;
    case 22: badge(c, crystal, 0x3a64a8, word("1/4")); break;
    case 23: badge(c, crystal, 0x7a4aa8, word("1/2")); break;
    case 24: badge(c, crystal, 0x2a8a94, word("1")); break;
    case 14: badge(c, silver, 0xd86a2a, word("300")); break;
    case 19: badge(c, gold, 0xd86a2a, word("360")); break;
    case 15: badge(c, bronze, 0xc04a94, pic(sign::brush)); break;
    case 20: badge(c, silver, 0xc04a94, pic(sign::brush)); break;
    case 21: badge(c, gold, 0xc04a94, pic(sign::brush)); break;
    case 16: badge(c, bronze, 0x34343e, pic(sign::trophy)); break;
    case 17: badge(c, silver, 0x34343e, pic(sign::trophy)); break;
    case 18: badge(c, gold, 0x34343e, pic(sign::trophy)); break;
  }
}

// Two pixels smaller on each side than the experience well of the board, which is 154 by 17.
DRAW(sp_bar_xp) { c.rect(0, 0, 150, 13, bands({0xf4ffd8, 0xe2fca0, 0xd6f784, 0xc4ee68, 0x9ed43c})); }

DRAW(sp_crown) {
  c.pattern(1, 1,
            {"#.....#.....#", "##...###...##", "#.#.#.#.#.#.#", "#..#..#..#..#", "#...........#", "#############",
             "ooooooooooooo", "ooxoooxoooxoo", "ooooooooooooo"},
            {{'#', 0xffe27a}, {'o', 0xffc020}, {'x', look::red}});
  // Fills the body of the crown. It also covers the light lines inside rows 4 to 6, where just the
  // pixels at x = 1 and x = 13 keep the lighter tone. The outline has to come after it.
  for (int y = 4; y < 7; y++) c.rect(2, y, 11, 1, 0xffc020);
  c.outline(ink);
}

// the flag waves to the left, away from the direction of travel
DRAW(sp_ctf) {
  c.rect(23, 12, 2, 33, 0xd8d8e2), c.rect(25, 12, 1, 33, 0x8a8a98), c.oval(22, 9, 4, 4, look::gold);
  for (int x = 0; x < 20; x++) {
    // The swing grows with the distance from the pole: 0 at x = 0, so the cloth stays attached,
    // and about 2 pixels at x = 19. A frame adds an eighth of a turn, so after eight frames the
    // wave closes without a jump.
    double wave = std::sin(x * 0.42 + frame * M_PI / 4) * (x * 0.11);
    int top = 14 + int(std::lround(wave));
    // The cosine is the slope of the wave, so one flank of each fold is darker and the shading
    // moves with it.
    bool shade = std::cos(x * 0.42 + frame * M_PI / 4) < 0;
    c.rect(22 - x, top, 1, 17 - x / 5, bands({shade ? 0xffd23a : 0xffe87a, shade ? 0xf0b820 : 0xffd23a}));
  }
  c.outline(ink);
}

DRAW(sp_ticker_main) {
  c.rect(0, 0, 353, 37, 0x2a2a34), c.rect(1, 1, 351, 35, 0x0c0a0c);
  for (int y = 5; y < 33; y += 4)
    for (int x = 2; x < 351; x += 4) c.rect(x, y, 2, 2, 0x1e1814);
}

DRAW(s_loadingBar) {
  if (frame == 0) return plaque(c, 0, 0, 186, 13, 4, 0x5a5a64), c.round(2, 2, 182, 9, 2, 0x14161e);
  c.round(2, 2, 182, 9, 2, {[](int x, int y, const box& b) {
            // The paint is worked out for each pixel: x + y is constant along a diagonal, which
            // gives slanted stripes 5 pixels wide. b.y is the top row of the box and gets a bright
            // edge.
            colour k = ((x + y) / 5) % 2 ? look::accent : look::accent.dark(0.18);
            return y == b.y ? k.light(0.5) : k;
          }});
}
