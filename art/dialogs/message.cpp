// Message box, options, profile card and leaderboards: one small element a layer, all at their places on one sheet.
#include <cmath>

#include "art/widgets.h"
#include "content/frames/dialogs.h"

namespace {
using look::dark_words;
using look::words;

// a light key with a sign, as the game tints it
void key(canvas& c, int x, int y, int w, int h, sign s, int size = 18) { button(c, x, y, w, h, s, size, 0x3a3a46); }
void key(canvas& c, int x, int y, int w, int h, const char* word) { button(c, x, y, w, h, word); }
// Both lines are placed in the box that button returns. They are 11 px high and start at 3 and 15,
// so one row stays free between them.
void two_lines(canvas& c, int x, int y, int w, int h, const char* first, const char* second) {
  box in = button(c, x, y, w, h);
  centred(c, {in.x, in.y + 3, in.w, 11}, first, dark_words);
  centred(c, {in.x, in.y + 15, in.w, 11}, second, dark_words);
}
// The diamond follows the measured width of the number, 2 px behind it, so a longer price pushes
// it along.
void price(canvas& c, const char* number) {
  plaque(c, 410, 300, 56, 18, 4, look::raised);
  c.text(424, 302, number, words), show(c, sign::diamond, 424 + pixel_face.width(number) + 2, 303, 12);
}
// A null head leaves the title out; the options page uses this and writes its own heading.
void body(canvas& c, const char* head) {
  panel(c, 129, 82, 462, 270);
  if (head) title(c, {129, 84, 462, 28}, head, bands({white, 0xe0e0ea, 0xc0c0cc}), 1, ink, 0);
}
// the pay switch, its knob on the diamond or on the money
void pay(canvas& c, bool money) {
  // Both states paint the whole switch, so one frame can replace the other. Only the accent frame,
  // at 282 or 315, and the price on the right differ.
  well(c, 280, 270, 66, 28);
  show(c, sign::diamond, 287, 277, 14), show(c, sign::money, 323, 276, 16);
  c.round_frame(money ? 315 : 282, 272, 30, 24, 4, look::accent, 2);
  if (money) c.text(354, 277, "$100,000", look::gold);
  else c.text(362, 277, "5", words), show(c, sign::diamond, 374, 276, 16);
}
// Long enough to cross the price in money; the shorter stroke for the price in diamonds is drawn
// in the switch below.
void too_dear(canvas& c) { c.line(354, 290, 424, 276, look::red, 2); }

// the emblem's rim: richer with every hundred levels
void emblem_rim(canvas& c, int rank) {
  struct metal {
    colour light, dark;
  };
  const metal metals[] = {{0xd89a66, 0x8a5430}, {0xe8e8f0, 0x8a8a9a}, {0xffe27a, 0xb8801e}, {0xa8f4ff, 0x3a8ad0}};
  // Ranks 0 to 2 take the first metal, 3 and 4 the second, 5 to 7 the third, and 8 and 9 the last.
  metal m = metals[rank < 3 ? 0 : rank < 5 ? 1 : rank < 8 ? 2 : 3];
  // The rim needs its own sheet because its middle is cut out again; cutting on c would also
  // remove what is already there. The hole lets the emblem layer show through.
  canvas t(720, 480);
  t.fill(shape::poly({{167, 199}, {182, 204}, {182, 225}, {167, 237}, {152, 225}, {152, 204}}), m.dark);
  t.fill(shape::poly({{167, 200}, {181, 205}, {181, 214}, {153, 214}, {153, 205}}), m.light);
  int step = rank % 3;  // a rivet more for every step within a metal
  t.cut(shape::poly({{167, 203}, {179, 207}, {179, 223}, {167, 233}, {155, 223}, {155, 207}}));
  // The offsets keep the row of rivets in the middle: one stands at 166, two at 163 and 168, three
  // at 161, 166 and 171. They lie on rows 200 to 202, just above the hole.
  for (int i = 0; i <= step; i++)
    t.rect(166 + (i - 1) * 5 + (step == 0 ? 5 : 0) - (step == 1 ? -2 : 0), 200, 3, 3, m.light.light(0.6));
  if (rank >= 5) t.rect(152, 210, 2, 8, m.light.light(0.5)), t.rect(180, 210, 2, 8, m.light.light(0.5));
  if (rank == 9) t.rect(165, 232, 4, 4, white);
  t.outline(ink);
  c.put(t, 0, 0);
}
// Both signs use the same button at the same place, so the two frames can take turns.
void sex(canvas& c, bool male) {
  colour k = male ? colour(0x2c78d0) : colour(0xd83c88);
  button(c, 439, 141, 27, 28);
  if (male)
    c.ring(444, 151, 11, 11, 2, k), c.line(453, 152, 458, 147, k, 2), c.rect(454, 145, 7, 2, k),
        c.rect(459, 145, 2, 7, k);
  else c.ring(447, 144, 11, 11, 2, k), c.rect(451, 155, 3, 9, k), c.rect(448, 158, 9, 2, k);
}
// The well and the words share one box, so the lengths can replace each other in place.
void distance(canvas& c, const char* words_of) {
  well(c, 283, 111, 183, 25);
  centred(c, {283, 111, 183, 25}, words_of, look::accent);
}
}  // namespace

// The frames of the rims come from an array and are therefore searched before the switch. A frame
// that matches neither the array nor a case draws nothing.
DRAW(sp_message) {
  for (int rank = 0; rank < 10; rank++)
    if (frame == panel_part::emblem_rims[rank]) return emblem_rim(c, rank);
  switch (frame) {
    case panel_part::stripe: c.rect(0, 0, 350, 17, 0xececf0), c.rect(0, 17, 350, 1, 0xb0b0ba); break;
    case panel_part::all_time: two_lines(c, 139, 145, 59, 32, "ALL", "TIME"); break;
    case panel_part::this_week: two_lines(c, 139, 181, 59, 32, "THIS", "WEEK"); break;
    case panel_part::today: key(c, 139, 217, 59, 32, "TODAY"); break;
    case panel_part::quarter_mile: distance(c, "1/4 MILE"); break;
    case panel_part::half_mile: distance(c, "1/2 MILE"); break;
    case panel_part::one_mile: distance(c, "1 MILE"); break;
    case panel_part::leaderboards:
      body(c, "LEADERBOARDS");
      // The arrow keys leave 4 px on either side of the well that distance draws from 283 to 466.
      // Move them together.
      key(c, 228, 110, 51, 27, sign::left), key(c, 470, 110, 53, 27, sign::right);
      key(c, 139, 259, 59, 24, sign::up), key(c, 139, 308, 59, 24, sign::down);
      well(c, 211, 155, 356, 167, look::field);
      c.text(217, 140, "#", look::dim), c.text(261, 140, "NAME", look::dim), c.text(362, 140, "CLASS", look::dim);
      c.text(422, 140, "FROM", look::dim), c.text(532, 140, "TIME", look::dim);
      break;
    case panel_part::options:
      body(c, nullptr);
      c.round(141, 96, 30, 30, 4, look::edge), c.round(142, 97, 28, 28, 3, look::raised);
      c.text(176, 104, "OPTIONS", words);
      // The rule runs from 141 to 448 and from 531 to 578. A lighter line under the edge colour
      // makes it look engraved.
      for (auto [x, w] : {std::pair(141, 308), std::pair(531, 48)})  // STEERING stands in the gap
        c.rect(x, 148, w, 1, look::edge), c.rect(x, 149, w, 1, 0x3c3c46);
      c.rect(424, 156, 1, 182, look::edge), c.rect(425, 156, 1, 182, 0x3c3c46);
      break;
    case panel_part::options_sign: show(c, sign::gear, 145, 100, 22); break;
    case panel_part::panel_ok: tab(c, 491, 351, 66, 42, "OK", 0x9dffe2); break;
    case panel_part::box: panel(c, 198, 140, 324, 184); break;
    // OK and NO share one place, and so do YES and CANCEL, so a box can show one of each pair. The
    // tabs start at 322, while the box ends at 324, which makes them hang from its lower edge.
    case panel_part::ok: tab(c, 406, 322, 64, 41, "OK", 0x9dffe2); break;
    case panel_part::no: tab(c, 406, 322, 64, 41, "NO", look::red.light(0.35)); break;
    case panel_part::yes: tab(c, 248, 322, 72, 41, "YES", look::green.light(0.35)); break;
    case panel_part::cancel: tab(c, 248, 322, 72, 41, "CANCEL", 0xc8c8d2); break;
    case panel_part::field: well(c, 280, 240, 160, 30, look::field); break;
    case panel_part::one_diamond: price(c, "1"); break;
    case panel_part::five_diamonds: price(c, "5"); break;
    case panel_part::pay_switch: pay(c, false); break;
    case panel_part::pay_switch + 1: pay(c, true); break;
    case panel_part::too_dear: c.line(356, 291, 394, 275, look::red, 2); break;
    case panel_part::too_dear + 1: too_dear(c); break;
    case panel_part::skills:
      c.round(215, 228, 290, 80, 4, look::edge), c.round(216, 229, 288, 78, 3, look::raised);
      // The wells stay empty here. The plus key is a layer of its own and starts at 323, 2 px
      // after the well beside EXP.
      shadowed(c, 224, 242, "EXP"), shadowed(c, 224, 280, "MONEY");
      well(c, 283, 238, 38, 22), well(c, 283, 276, 38, 22);
      shadowed(c, 374, 280, "POINTS"), well(c, 436, 275, 58, 23);
      break;
    case panel_part::plus: key(c, 323, 235, 29, 29, sign::plus, 16); break;
    case panel_part::undo: key(c, 437, 235, 61, 29, "UNDO"); break;
    case panel_part::trade: button(c, 370, 271, 61, 30); break;
    // The words are apart from their button and have to stay inside its box, 370 to 431; the
    // diamond ends at 424.
    case panel_part::trade_words:
      c.text(375, 278, "20", dark_words), show(c, sign::right, 391, 278, 14, 0x3a3a46, clear),
          show(c, sign::diamond, 407, 277, 17);
      break;
    case panel_part::profile:
      body(c, "PROFILE");
      // The first well has the same numbers as picture_frame, which is a separate layer, so change
      // both together. The oval is centred at 506, the middle of the tall well.
      well(c, 148, 114, 83, 83), well(c, 180, 216, 156, 17), well(c, 430, 136, 152, 178, 0x2c3038);
      c.oval(456, 292, 100, 14, 0x1e2128);
      break;
    case panel_part::picture_frame: c.frame(148, 114, 83, 83, 0xd8d8e2, 2); break;
    case panel_part::crate: show(c, sign::crate, 337, 213, 21); break;
    case panel_part::emblem:
      // The grey shape is 1 px wider on each side than the hole in emblem_rim, so no gap shows
      // between emblem and rim. The lighter shape on top leaves a thin grey edge.
      c.fill(shape::poly({{167, 203}, {180, 207}, {180, 224}, {167, 234}, {154, 224}, {154, 207}}), grey(70));
      c.fill(shape::poly({{167, 204}, {179, 208}, {179, 223}, {167, 233}, {155, 223}, {155, 208}}),
             bands({white, grey(225), grey(205)}));
      break;
    // Pencil and tick share one place and the cross stands to their left, so the tick can take
    // over from the pencil.
    case panel_part::pencil: key(c, 542, 141, 30, 30, sign::pencil); break;
    case panel_part::tick: key(c, 542, 141, 30, 30, sign::tick); break;
    case panel_part::cross: key(c, 510, 141, 30, 30, sign::cross); break;
    case panel_part::clothes:
      // Two rows of arrows stand 5 px inside the left and right edges of the tall well on the
      // profile, leaving its middle free.
      key(c, 435, 172, 25, 35, sign::left, 16), key(c, 552, 172, 25, 35, sign::right, 16);
      key(c, 435, 234, 25, 35, sign::left, 16), key(c, 552, 234, 25, 35, sign::right, 16);
      break;
    case panel_part::man: sex(c, true); break;
    case panel_part::woman: sex(c, false); break;
  }
}
