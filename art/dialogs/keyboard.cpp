// The on-screen keyboard, the hint beside the gear lever, and the guide with his arrow.
#include "art/widgets.h"
#include "content/frames/dialogs.h"

// A key lies on a lip of 5 px and sinks by 2. The game prints the letters.
static void key(canvas& c, int x, int w, bool dark, bool pressed) {
  button_look b;
  b.face = dark ? colour(0x3a3a46) : colour(0xeaeaf0);
  b.lip = 5, b.corner = 4;
  // A pressed key starts at 82 instead of 80 and is 36 high instead of 38, so its foot stays at
  // 118 while the lip shrinks from 5 to 3.
  int sunk = pressed ? 2 : 0;
  if (pressed) b.lip = 3, b.face = b.face.dark(0.15);
  button(c, x, 80 + sunk, w, 38 - sunk, b);
}
// Frames come in pairs, at rest and then pressed, and the odd one counts as pressed. The first
// frame of each pair must therefore be even. The held letter passes true itself and doesn't depend
// on this.
DRAW(sp_keys) {
  bool pressed = frame % 2 == 1;
  int sunk = pressed ? 2 : 0;
  switch (frame) {
    case keys::letter:
    case keys::letter + 1: key(c, 112, 45, false, pressed); break;
    case keys::word:
    case keys::word + 1: key(c, 83, 103, true, pressed); break;
    case keys::space:
    case keys::space + 1: key(c, 0, 269, false, pressed); break;
    case keys::lower:
    case keys::lower + 1:
    case keys::upper:
    case keys::upper + 1: {
      key(c, 112, 45, false, pressed);
      // The arrow sits 2 px higher at rest and comes down with the key. It is first filled dark;
      // for the lower frames a smaller light arrow then covers the middle and leaves an outline,
      // while the upper frames keep it solid. The comparison needs the lower frames to be numbered
      // before the upper ones.
      shape arrow = shape::poly({{134.5, 86}, {147, 98}, {140, 98}, {140, 109}, {129, 109}, {129, 98}, {122, 98}})
                        .moved(0, sunk - 2);
      c.fill(arrow, look::dark_words);
      if (frame < keys::upper)
        c.fill(shape::poly({{134.5, 89}, {142, 96}, {138, 96}, {138, 107}, {131, 107}, {131, 96}, {127, 96}})
                   .moved(0, sunk - 2),
               0xeaeaf0);
      break;
    }
    case keys::backspace:
    case keys::backspace + 1:
      key(c, 83, 103, true, pressed);
      c.fill(shape::poly({{117, 97}, {128, 87}, {152, 87}, {152, 107}, {128, 107}}).moved(0, sunk - 1), look::accent);
      c.line(134, 92 + sunk, 143, 101 + sunk, 0x2a2a34, 2), c.line(143, 92 + sunk, 134, 101 + sunk, 0x2a2a34, 2);
      break;
    case keys::held_letter:
      key(c, 112, 45, false, true);
      // The bubble is built from the outside in: ink tail, ink body, rim, fill. The last tail has
      // the colour of the fill and starts inside the body, at row 68, so it wipes out the line
      // between the two.
      c.fill(shape::poly({{116, 66}, {153, 66}, {146, 82}, {123, 82}}), ink);
      c.round(104, 25, 61, 49, 8, ink), c.round(105, 26, 59, 46, 7, look::rim), c.round(105, 28, 59, 44, 7, 0x34343e);
      c.fill(shape::poly({{118, 68}, {151, 68}, {145, 82}, {124, 82}}), 0x34343e);
      break;
  }
}

// slide switches: off, on, and two with a choice at either end
DRAW(sp_options) {
  // Both on and right put the knob at column 26; the other frames leave it at 2.
  bool right = frame == slide_switch::on || frame == slide_switch::right;
  colour in = frame == slide_switch::off  ? colour(0x7c7c88)
              : frame == slide_switch::on ? look::green
                                          : colour(0x6c8cb8);
  plaque(c, 1, 5, 49, 25, 12, bands({in.dark(0.3), in, in, in.light(0.15)}));
  // The marks stand on the end that the knob leaves free: the ring starts at column 31 with the
  // knob at 2 to 24, the bar at 12 with the knob from 26.
  if (frame == slide_switch::off) c.ring(31, 12, 10, 10, 2, 0xc8c8d0);
  if (frame == slide_switch::on) c.rect(12, 12, 3, 11, white);
  int x = right ? 26 : 2;
  plaque(c, x, 6, 23, 23, 11, 0xb8b8c4), c.round(x + 1, 7, 21, 18, 9, 0xf4f4f8);
}

// a phone and how it steers and shifts
DRAW(sp_controls) {
  const colour lines = 0xe8e8f0;
  switch (frame) {
    case phone::itself: c.round_frame(10, 16, 80, 40, 6, lines, 2), c.rect(84, 33, 2, 6, lines); break;
    case phone::steering:
      // The two arcs mirror each other about column 50, since 180 - 150 is 30 and 180 - 192 is
      // -12. A change to one needs the same change to the other.
      c.stroke(shape().arc(50, 36, 45, 150, 192), 2, lines), c.stroke(shape().arc(50, 36, 45, -12, 30), 2, lines);
      c.fill(shape::poly({{2, 30}, {6, 20}, {12, 29}}), lines),
          c.fill(shape::poly({{88, 29}, {94, 20}, {98, 30}}), lines);
      break;
    case phone::steering + 1:
    case phone::steering + 2: {
      // The same pair of arrows stands on the left or the right half, 36 px apart.
      int x = frame == phone::steering + 1 ? 16 : 52;
      show(c, sign::left, x, 30, 14, lines, clear), show(c, sign::right, x + 16, 30, 14, lines, clear);
      break;
    }
    case phone::shifting:
    case phone::shifting + 1: {
      // The first shifting frame has minus on the left and plus on the right; the next one swaps
      // them.
      bool plus_right = frame == phone::shifting;
      c.round_frame(15, 24, 18, 24, 3, lines, 2), c.round_frame(67, 24, 18, 24, 3, lines, 2);
      show(c, plus_right ? sign::minus : sign::plus, 18, 30, 12, lines, clear),
          show(c, plus_right ? sign::plus : sign::minus, 70, 30, 12, lines, clear);
      break;
    }
    case phone::shifting + 2:
    case phone::shifting + 3: {
      // The lever stands at column 24 or 76, the centres of the two buttons in the frames before.
      int x = frame == phone::shifting + 2 ? 24 : 76;
      c.oval(x - 6, 21, 12, 12, lines), c.rect(x - 1, 32, 3, 13, lines), c.rect(x - 8, 45, 17, 3, lines);
      break;
    }
  }
}

DRAW(sp_profile) {
  c.rect(0, 0, 79, 79, bands({0x3f5a78, 0x4a6a8a, 0x587c9c, 0x6890ac}));  // behind the player's own face
  c.frame(0, 0, 79, 79, look::edge, 2);
}

// a hand on a gear lever: it bobs up and down beside the real one, mirrored on the other side
DRAW(sp_keyboard) {
  // The hand is built on a sheet of its own so that the outline follows only the hand and lever.
  // The arrows are added after the copy and get no ink from it.
  canvas t(720, 480);
  t.rect(652, 150, 8, 58, bands_across({0xa0a0ac, 0xe8e8f0, 0x787884}));
  t.oval(640, 122, 32, 34, 0x34343e);
  // four fingers over the knob, the thumb on this side
  const colour skin = 0xf0c09a, fold = 0xc88a62;
  t.fill(
      shape::smooth(
          {{636, 118}, {648, 110}, {668, 110}, {684, 120}, {706, 128}, {709, 150}, {690, 152}, {668, 150}, {640, 146}}),
      skin);
  // Each finger is a darker shape with a skin shape 1 px narrower and lower on top, which leaves a
  // fold along its edge. The thumb comes next because it lies over them.
  for (int i = 0; i < 4; i++) t.round(633, 115 + i * 9, 30, 9, 4, fold), t.round(633, 115 + i * 9, 29, 8, 4, skin);
  t.fill(shape::smooth({{664, 108}, {676, 116}, {672, 134}, {662, 128}}), skin.light(0.15));
  t.round(694, 124, 16, 32, 3, bands({0x4a90e0, 0x3a78c4, 0x2c5c9c}));
  t.outline(ink, true);
  c.put(t, 0, 0);
  show(c, sign::up, 612, 102, 26, look::accent), show(c, sign::down, 612, 176, 26, look::accent);
}

DRAW(sp_dialogue_arrow) {
  // Frame 0 is a plain white triangle without an outline; any other frame is the golden arrow with
  // one.
  if (frame == 0) {
    c.fill(shape::poly({{5, 8}, {27, 8}, {16, 24}}), white);
  } else {
    c.fill(shape::poly({{13, 7}, {19, 7}, {19, 15}, {25, 15}, {16, 25}, {7, 15}, {13, 15}}),
           bands({0xffe97a, 0xffd23a, 0xe8a820}));
    c.outline(ink);
  }
}

// the mechanic who guides new players; she looks at what she says
DRAW(spr_portrait) {
  // Painted from back to front: ponytail, suit, neck, face, hair and cap. The order matters, as
  // the face covers the top of the neck and the cap hides the upper edge of the hair. One outline
  // at the end goes round the whole figure.
  const colour skin = 0xe8b088, skin_shade = 0xc0845c, suit = 0x4c5268, cap = 0x2fae92, hair = 0x9c4c28;
  c.fill(shape::smooth({{3, 34}, {8, 22}, {17, 20}, {18, 30}, {12, 42}, {6, 46}}), hair);  // a ponytail
  c.fill(shape::smooth({{5, 40}, {10, 28}, {12, 30}, {8, 44}}), hair.dark(0.3));
  c.fill(shape::smooth({{4, 64}, {6, 51}, {20, 45}, {40, 45}, {54, 51}, {57, 64}}), suit);
  c.rect(4, 60, 53, 2, suit);
  c.fill(shape::poly({{16, 46}, {30, 56}, {44, 46}, {48, 50}, {30, 63}, {12, 50}}), 0xf08c3c);  // collar
  c.rect(30, 58, 1, 6, 0xd8dce8), c.rect(42, 56, 8, 4, suit.dark(0.3)), c.rect(44, 54, 2, 5, look::accent);
  c.rect(25, 36, 13, 12, skin_shade);
  c.fill(shape::smooth({{17, 16}, {30, 11}, {44, 15}, {46, 26}, {43, 35}, {36, 41}, {27, 39}, {18, 30}}), skin);
  c.fill(shape::smooth({{15, 17}, {23, 15}, {24, 22}, {21, 33}, {16, 30}}), hair);
  // A smaller skin oval inside the shaded one leaves the rim of the ear.
  c.oval(20, 24, 5, 7, skin_shade), c.oval(21, 25, 3, 5, skin), c.rect(21, 31, 2, 2, look::gold);
  c.fill(shape::poly({{46, 24}, {49, 30}, {45, 31}}), skin);
  // The pupils fill the right half of each white, which turns her look to the right.
  c.rect(34, 23, 4, 5, white), c.rect(36, 23, 2, 5, 0x2c6048), c.rect(42, 23, 4, 5, white),
      c.rect(44, 23, 2, 5, 0x2c6048);
  c.rect(33, 22, 6, 1, 0x2c2018), c.rect(41, 22, 5, 1, 0x2c2018), c.rect(33, 19, 6, 1, hair),
      c.rect(41, 19, 5, 1, hair);
  c.fill(shape::poly({{35, 33}, {44, 32}, {42, 36}, {37, 36}}), white), c.rect(35, 32, 9, 1, 0xb04c48);
  c.rect(27, 32, 4, 1, 0x6c5a54), c.rect(28, 33, 4, 1, 0x6c5a54);  // oil on her cheek
  c.fill(shape::smooth({{14, 17}, {18, 6}, {30, 3}, {42, 7}, {45, 15}, {30, 18}}), cap);
  c.fill(shape::poly({{36, 13}, {55, 15}, {56, 18}, {36, 18}}), cap.dark(0.3));
  c.rect(17, 15, 20, 2, cap.dark(0.3)), c.rect(20, 6, 12, 1, cap.light(0.35));
  c.outline(ink);
}
