// Tools of the livery editor and the level editor, and the bars of the statistics.
#include <cmath>

#include "art/widgets.h"
#include "content/frames/editors.h"

namespace {
constexpr colour metal{0x3c3c46}, metal_light{0x6a6a76}, recess{0x1c1c22};
void bar(canvas& c, int x, int w) { c.slab(x, 0, w, 30, metal, metal_light, metal.dark(0.4)); }
}  // namespace

// Frames 0 and 1 are 220 wide and frame 2 is 100 wide. Another frame number draws nothing, for
// each frame has a test of its own and there is no fallback.
DRAW(sp_tool_bar) {
  if (frame == 1) return c.rect(0, 0, 220, 30, metal);
  if (frame == 0) {
    bar(c, 0, 220);
    c.round(158, 1, 59, 24, 3, metal_light), c.round(159, 2, 57, 22, 2, recess);
  }
  if (frame == 2) {
    bar(c, 0, 100);
    c.round(4, 2, 35, 26, 5, recess), c.round_frame(4, 2, 35, 26, 5, metal_light);
    c.round(42, 2, 57, 26, 3, metal.dark(0.3));
  }
}
DRAW(sp_hub) { c.round(0, 0, 56, 25, 3, recess), c.rect(1, 24, 54, 1, metal_light); }

DRAW(sp_buttons_new) {
  if (frame == 0) c.rect(0, 0, 38, 38, white);
  if (frame == 1) c.frame(0, 0, 38, 38, white, 3);
}
DRAW(sp_buttons_tools) {
  // Leaves before the plate is drawn, so frame 24 stays wholly empty, while another number without
  // a case below still shows a bare plate.
  if (frame == 24) return;
  c.rect(0, 0, 38, 38, 0x50505c), c.slab(1, 1, 36, 36, 0x8a8a98, {0xb0b0bc, 2}, {0x6a6a78, 2});
  auto pic = [&](sign s) { show(c, s, 5, 5, 28); };
  // Gives a white disc of diameter d with one pixel of ink round it, centred on 19. For d = 14 the
  // white starts at 12 and the ink at 11. The halving is in whole numbers, so an odd d would sit
  // off centre.
  auto size = [&](int d) {
    c.oval(19 - d / 2 - 1, 19 - d / 2 - 1, d + 2, d + 2, ink), c.oval(19 - d / 2, 19 - d / 2, d, d, white);
  };
  auto speed = [&](const char* t) { title(c, {0, 0, 38, 38}, t, white, 1); };
  // The labels mix two sets of constants, and + 1 or + 2 reaches the next frames of a group. No
  // two labels may come to the same value, or the switch does not compile.
  switch (frame) {
    case tool::pen: pic(sign::pencil); break;
    case tool::line: pic(sign::line); break;
    case tool::rectangle: pic(sign::square); break;
    case tool::oval: pic(sign::oval); break;
    case tool::eraser: pic(sign::eraser); break;
    case tool::dropper: pic(sign::dropper); break;
    case tool::spray: pic(sign::spray); break;
    case tool::sticker: pic(sign::sticker); break;
    case tool_button::undo: pic(sign::undo); break;
    case tool_button::undo + 1: pic(sign::redo); break;
    case tool_button::slow: speed("x1/4"); break;
    case tool_button::medium: speed("x1/2"); break;
    case tool_button::fast: speed("x1"); break;
    case tool_button::sizes: size(6); break;
    case tool_button::sizes + 1: size(14); break;
    case tool_button::sizes + 2: size(24); break;
    case tool_button::rectangles: c.rect(6, 9, 26, 20, ink), c.rect(7, 10, 24, 18, white); break;
    case tool_button::rectangles + 1: c.frame(6, 9, 26, 20, ink, 5), c.frame(7, 10, 24, 18, white, 3); break;
    case tool_button::ovals: c.oval(5, 8, 28, 22, ink), c.oval(6, 9, 26, 20, white); break;
    case tool_button::ovals + 1: c.ring(5, 8, 28, 22, 5, ink), c.ring(6, 9, 26, 20, 3, white); break;
    case tool_button::previous_sticker: pic(sign::left); break;
    case tool_button::next_sticker: pic(sign::right); break;
    case tool_button::one_sticker: pic(sign::star); break;
    case tool_button::sticker_row:
      for (int i = 0; i < 3; i++) show(c, sign::star, 2 + i * 11, 13, 12);
      break;
    case tool_button::refresh:
      // Two arcs of 130 degrees leave gaps of 50, and an arrowhead fills each gap. The second head
      // is the first after half a turn about (19, 19): (4, 18) becomes (34, 20).
      c.stroke(shape().arc(19, 19, 10, 20, 150), 4, white), c.stroke(shape().arc(19, 19, 10, 200, 330), 4, white),
          c.fill(shape::poly({{4, 18}, {15, 18}, {9, 28}}), white),
          c.fill(shape::poly({{34, 20}, {23, 20}, {29, 10}}), white);
      break;
  }
}
DRAW(sp_ui_shadow) {
  // Dividing by 7.5 and not by 7 keeps the last row faintly visible: opacity falls from 0.5 in row
  // 0 to about 0.03 in row 7.
  for (int y = 0; y < 8; y++) c.dot(0, y, black.see(0.5 * (1 - y / 7.5)));
}

DRAW(sp_color_picker) {
  c.fill(shape::poly({{148, 108}, {170, 108}, {172, 119}}), 0x0a0a0a);
  c.round(0, 0, 180, 112, 9, 0x0a0a0a);
  c.recolour([](colour, int, int) { return colour(0x0a0a0a); });
  // Pixels with four drawn neighbours become see-through; the others stay as a solid rim.
  // Rewriting in place does not disturb the test, since the new alpha of 205 still counts as
  // drawn. The bounds keep the neighbours inside the 180 by 112 panel, and the part of the tip
  // below it stays solid.
  for (int y = 1; y < 111; y++)
    for (int x = 1; x < 179; x++)
      if (c.get(x - 1, y).a && c.get(x + 1, y).a && c.get(x, y - 1).a && c.get(x, y + 1).a)
        c.replace(x, y, {22, 22, 22, 205});
}
// the colour under the knob is the knob's hue: 274 pixels hold the whole circle
DRAW(sp_color_grad) {
  switch (frame) {
    case 0:
      // The hue is taken at the middle of each column: over 274 columns it runs from about 0.7 to
      // 359.3 degrees, so the two ends nearly meet without repeating a value.
      c.round(2, 1, 274, 20, 8,
              {[](int x, int, const box& b) { return hue((x - b.x + 0.5) * 360.0 / b.w, 1, 227 / 255.0); }});
      break;
    case 1: c.round_frame(1, 0, 276, 22, 9, 0x0a0a0a); break;
    case 2: c.round(24, 0, 52, 22, 6, 0x0a0a0a), c.round(25, 1, 50, 20, 5, 0x2a2a32); break;
    case 3: c.round(2, 1, 274, 20, 8, grey(230)); break;
    case 4:
      // The first three discs share the centre (22, 11); the last sits one pixel higher, which
      // makes the knob look lit from above.
      c.oval(12, 1, 20, 20, ink), c.oval(13, 2, 18, 18, white), c.oval(15, 4, 14, 14, grey(205)),
          c.oval(17, 5, 10, 10, grey(236));
      break;
  }
}
DRAW(sp_color_picker_c) {
  if (frame == 0) c.rect(1, 1, 44, 44, bands({white, grey(230)}));
  if (frame == 1) c.frame(0, 0, 46, 46, 0x0a0a0a);
}
DRAW(sp_done_color) {
  button_look b;
  b.face = look::green;
  box in = button(c, 23, 0, 38, 38, b);
  show(c, sign::tick, in.x + 6, in.y + 4, 24);
}
DRAW(sp_dot) { c.dot(0, 0, frame ? white : black); }

// the tip lies at the lower left, under the cursor
DRAW(sp_pen) {
  if (frame == tool::eraser) {
    c.fill(shape::poly({{7, 19}, {14, 25}, {8, 32}, {2, 32}, {2, 28}}), white),
        c.fill(shape::poly({{2, 28}, {5, 25}, {10, 30}, {8, 32}, {2, 32}}), grey(170));
    return c.outline(ink);
  }
  if (frame == 8) return c.rect(16, 1, 18, 18, ink), c.rect(18, 3, 14, 14, white);
  if (frame == tool::dropper) {
    c.line(4, 30, 10, 24, grey(215), 2), c.line(8, 22, 12, 26, white, 2), c.rect(12, 19, 4, 4, white),
        c.dot(2, 32, white);
    return c.outline(ink);
  }
  // Frames not caught above end up with this pencil. The outline comes last so that it runs round
  // shaft and tip together.
  c.fill(shape::poly({{12, 19}, {15, 22}, {7, 30}, {4, 27}}), white),
      c.fill(shape::poly({{3, 27}, {7, 31}, {2, 33}}), grey(180));
  c.outline(ink);
}
DRAW(sp_pen_square) { c.frame(0, 0, 5, 5, colour(255, 64, 64)); }

DRAW(sp_level_arrow) {
  if (frame == 0) c.fill(shape::poly({{13, 11}, {20, 16}, {13, 21}}), white);
  else c.fill(shape::poly({{11, 13}, {21, 13}, {16, 20}}), white);
}
DRAW(sp_level_arrow_b) {
  c.rect(11, 11, 10, 10, 0x8a8a96), c.rect(11, 11, 9, 9, 0xf0f0f4);
  const colour k = ink;
  const std::vector<std::string_view> rows[] = {{"....", "...#", ".###", "####", ".###", "...#"},
                                                {"....", "#...", "###.", "####", "###.", "#..."},
                                                {},
                                                {},
                                                {},
                                                {}};
  // The blank top row of both patterns puts the arrow in rows 13 to 17, level with the middle of
  // the light face, which spans rows 11 to 19.
  if (frame < 2) c.pattern(14, 12, rows[frame], {{'#', k}});
  if (frame == 2) c.rect(12, 15, 2, 2, k), c.rect(15, 15, 2, 2, k), c.rect(18, 15, 1, 2, k);
  if (frame == 3) c.rect(15, 12, 2, 7, k), c.rect(12, 15, 7, 1, k), c.rect(12, 14, 8, 2, k);
  if (frame == 4)
    c.rect(12, 12, 7, 7, look::green),
        c.pattern(12, 13, {"......#", ".....##", "#...##.", "##.##..", ".###..."}, {{'#', k}});
  if (frame == 5) c.rect(12, 12, 7, 7, 0x8a8a96), c.rect(13, 13, 6, 6, look::dark_words);
}
DRAW(sp_level_sub_button) {
  c.rect(0, 0, 70, 17, 0x9a9aa6), c.rect(1, 1, 68, 15, 0xececf2), c.rect(1, 14, 68, 2, 0xd0d0da);
}

// Both edges are derived from k, so a bar in a new tone needs no other colour.
static void strip(canvas& c, colour k) { c.slab(0, 0, 142, 12, k, {k.light(0.45), 2}, {k.dark(0.28), 3}); }
DRAW(spr_bar) { strip(c, look::amber); }
DRAW(spr_bar2) { strip(c, 0x7ac4ff); }
DRAW(spr_barg) { strip(c, look::green); }
DRAW(spr_bar3) { strip(c, look::red); }
DRAW(spr_barb) { strip(c, 0xb8641e); }
DRAW(spr_back) { strip(c, 0x141418); }
