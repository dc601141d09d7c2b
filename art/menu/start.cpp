// The layers that the title, the garage hub, the shop, the dealer and the race menu are put together from.
#include "art/widgets.h"
#include "content/frames/menu.h"

namespace {
using look::words;

// h is the y the bar runs down to, not its height: the shop passes 274 and 294 for a body 20 rows
// tall. Callers draw what lies on the bar afterwards.
void lower_bar(canvas& c, int top, int h = 480) {
  c.rect(0, top, 720, 3, look::edge);
  c.rect(0, top + 3, 720, 1, look::rim);
  c.rect(0, top + 4, 720, h - top, look::raised);
}
// Plain and pressed keys differ in b.pressed alone, so a pair of frames can share one call and
// compare the frame number.
void arrow_key(canvas& c, int x, int y, int w, int h, sign s, bool pressed) {
  button_look b;
  b.pressed = pressed;
  button(c, x, y, w, h, s, 22, look::dark_sign, b);
}
// Figures, gears and tuning share this one place. It ends at y 333, where the tabs begin, so
// moving it means moving the tabs and the texts at x 63 too.
void card(canvas& c) { panel(c, 53, 113, 172, 220); }

void counter(canvas& c, int x, int w, sign s) {
  well(c, x, 74, w, 21, 0x17171c);
  show(c, s, x + 3, 78, 13);
}
// the dyno's instrument: a screen for the curves, figures beside it
void dyno(canvas& c, int w, int h) {
  // w widens the panel alone. The screen stays 206 wide, so the extra width of 514 over 430 all
  // goes to the figures on its right.
  panel(c, 8, 94, w, h);
  well(c, 13, 99, 206, h - 10, 0x0c1418);
  // Each third row gets a faint line, from three rows inside the screen's top to short of its end:
  // for h 93 the screen ends at 182 and the last line is at 177.
  for (int y = 102; y < 94 + h - 8; y += 3) c.rect(15, y, 202, 1, 0x10191e);
}
// the branch of the race menu shows in the colour of its edges
void branch(canvas& c, colour accent) {
  c.rect(0, 160, 640, 45, colour(10, 10, 16, 190));  // behind the heading, where a wide screen shows no sky
  // The two darker lines, at 207 and 317, lie just inside the bright edges and have to move with
  // them.
  c.slab(0, 205, 640, 115, colour(10, 10, 16, 150), {accent, 2}), c.rect(0, 207, 640, 1, accent.dark(0.5));
  c.rect(0, 318, 640, 2, accent), c.rect(0, 317, 640, 1, accent.dark(0.5));
}
void heading(canvas& c, const char* word) {
  // The box is centred on x 320, the middle of the 640 wide branch, and its rows 165 to 201 fit
  // the dark strip that branch lays from 160 to 205.
  title(c, {160, 165, 320, 36}, word, bands({white, 0xe8e8f0, 0xc8c8d4}), 2);
}

void tabs_under_card(canvas& c, int lit) {
  // Each tab starts one pixel after the one before it ends: 55 + 34 + 1 is 90, and 90 + 35 + 1 is
  // 126. Change a width and the later x must follow.
  const int x[] = {55, 90, 126}, w[] = {34, 35, 34};
  const sign signs_of[] = {sign::pedestal, sign::gear, sign::wrench};
  for (int i = 0; i < 3; i++) {
    // The lit tab hangs three rows lower than its neighbours and its sign two. A lit outside 0 to
    // 2 would light none.
    tab(c, x[i], 333, w[i], i == lit ? 30 : 27, "", i == lit ? 0x9dffe2 : 0xa0a0ac);
    show(c, signs_of[i], x[i] + w[i] / 2 - 8, i == lit ? 340 : 338, 16, 0x34343e, clear);
  }
  // The help tab stands outside the loop because it has no lit state; it looks the same in the
  // three frames.
  tab(c, 197, 333, 26, 27, "", 0xa0a0ac);
  show(c, sign::help, 202, 338, 16, 0x34343e, clear);
}
// a slider with its name: white, for the game tints it
void slider_group(canvas& c, int y, const char* head, const char* label) {
  c.rect(58, y + 17, 160, 1, grey(110));
  c.text(63, y + 6 - 2, head, white);
  c.text(63, y + 23 - 2, label, grey(190));
  c.round(63, y + 38, 145, 10, 2, grey(60));
  c.round(64, y + 39, 143, 8, 1, grey(24));
}
void rim_box(canvas& c, int x, const char* letter, bool ticked) {
  button_look b;
  b.face = ticked ? look::green.light(0.3) : colour(0x8a8a96);
  b.lip = 2;
  // button hands back the box of its face, and the letter, frame and tick are placed from that, so
  // they stay in place if the lip or size changes.
  box in = button(c, x, 325, 34, 29, b);
  c.text(in.x + 4, in.y + in.h / 2 - 7, letter, look::dark_words);
  c.frame(in.x + 14, in.y + in.h / 2 - 7, 14, 14, look::dark_words, 2);
  if (ticked) show(c, sign::tick, in.x + 15, in.y + in.h / 2 - 8, 15, white);
}
}  // namespace

DRAW(sp_start) {
  // One frame is one layer, and a number without a case draws nothing. Names used with + 1 or more
  // need that many free numbers after them, or two case labels would clash and the switch would
  // not compile.
  switch (frame) {
    case start::top_bar:
      c.rect(0, 0, 720, 75, black), c.rect(0, 75, 720, 14, look::raised), c.rect(0, 89, 720, 3, look::edge);
      break;
    case start::hall:
      c.rect(0, 0, 720, 420, bands({0x1a1a20, 0x1e1e25, 0x22222a, 0x26262f}));
      c.rect(0, 330, 720, 90, bands({0x34343e, 0x2c2c35, 0x26262e}));
      for (int i = 0; i < 5; i++)
        c.rect(260 + i * 92, 110, 70, 8, 0x3c3c48), c.rect(264 + i * 92, 118, 62, 2, 0xd8d8c0);
      c.round(330, 150, 300, 180, 4, 0x2e2e38);
      // Nine slats, 19 apart and 15 high, leave four rows of the door showing between them. The
      // last ends at 323, inside the door's lower edge at 330.
      for (int i = 0; i < 9; i++) c.rect(334, 156 + i * 19, 292, 15, 0x363642);
      break;
    case start::lit_row: c.rect(0, 0, 234, 50, fading_across(0x303a44, black)); break;
    case start::lower_edge:
      c.rect(0, 358, 720, 3, look::edge), c.rect(0, 361, 720, 14, look::raised), c.rect(0, 375, 720, 105, black);
      break;
    // The ground covers the bar from 383 down, so just its edge, rim and a strip of its body stay
    // visible.
    case start::parts_panel: lower_bar(c, 375), c.rect(0, 383, 720, 97, look::ground); break;
    case start::wide_dyno: dyno(c, 514, 93); break;
    case start::counters:
      counter(c, 486, 57, sign::crate), counter(c, 544, 51, sign::diamond), counter(c, 596, 110, sign::dollar);
      break;
    case start::drag_band: branch(c, look::red); break;
    case start::flag: show(c, sign::flag, 438, 342, 24), c.rect(232, 365, 202, 2, white); break;
    case start::street_band: branch(c, look::blue); break;
    case start::online_band: branch(c, look::green); break;
    case start::pegboard: c.rect(0, 274, 720, 206, look::ground), pegboard(c, 0, 290, 720, 93, 360); break;
    case start::shop_panel:
      lower_bar(c, 274, 294), c.rect(0, 293, 720, 2, look::edge);
      c.slab(0, 376, 720, 104, look::raised, {look::edge, 2}), c.rect(0, 378, 720, 1, look::rim);
      c.rect(408, 295, 312, 110, look::ground), c.rect(406, 295, 2, 110, look::edge),
          c.rect(408, 404, 312, 1, look::rim);
      // The hole reaches down to 383, past the top of the slab at 376, so it can be cut only after
      // the bar and the slab are down. The frame's two pixels then fit round it: 314 is 312 + 2,
      // and 92 is 96 - 4.
      c.wipe(314, 290, 92, 93);  // the chosen card rises through the panel
      c.round_frame(312, 288, 96, 97, 3, look::accent, 2);
      c.rect(314, 290, 92, 1, ink), c.rect(314, 382, 92, 1, ink);
      break;
    case start::dyno: dyno(c, 430, 150); break;
    case start::headings: heading(c, "CHOOSE RACE"); break;
    case start::headings + 1: heading(c, "CHOOSE LEVEL"); break;
    case start::headings + 2: heading(c, "CHOOSE TRACK"); break;
    case start::headings + 3: heading(c, "CHOOSE WEATHER"); break;
    case start::headings + 4: heading(c, "READY"); break;
    case start::dealer_panel:
      lower_bar(c, 375), c.rect(216, 386, 2, 84, look::edge), c.rect(384, 386, 2, 84, look::edge),
          c.rect(546, 386, 2, 84, look::edge);
      c.text(399, 400, "GARAGE:", white, mono_face);  // over the marks of its places
      break;
    case start::close_button:
    // The first frame of a pair is the key at rest, the next one pressed.
    case start::close_button + 1: arrow_key(c, 660, 273, 54, 36, sign::down, frame != start::close_button); break;
    case start::back_button:
    case start::back_button + 1: arrow_key(c, 653, 328, 52, 38, sign::down, frame != start::back_button); break;
    case start::figures:
      card(c);
      shadowed(c, 63, 122, "CAR"), shadowed(c, 63, 140, "ENGINE");
      c.rect(61, 160, 152, 1, look::rim);
      shadowed(c, 63, 168, "SPEED"), shadowed(c, 63, 208, "POWER"), shadowed(c, 63, 248, "WEIGHT"),
          shadowed(c, 63, 288, "GRIP");
      break;
    case start::gears: {
      card(c);
      shadowed(c, 63, 118, "GEARING", look::accent);
      show(c, sign::gear, 173, 118, 18), show(c, sign::undo, 201, 118, 18);
      const char* gears[] = {"FIRST", "SECOND", "THIRD", "FOURTH", "FIFTH", "SIXTH", "FINAL DRIVE"};
      // Seven rows, 26 apart: the last name stands at 295 and its groove ends at 320, still within
      // the card.
      for (int k = 0; k < 7; k++) shadowed(c, 63, 139 + 26 * k, gears[k]), groove(c, 63, 154 + 26 * k, 145, 10);
      break;
    }
    case start::tuning: card(c); break;
    case start::tabs:
    case start::tabs + 1:
    case start::tabs + 2: tabs_under_card(c, frame - start::tabs); break;
    case start::tuning_help: {
      panel(c, 243, 113, 236, 200);
      shadowed(c, 255, 122, "STAT BARS", look::accent);
      const colour bars[] = {look::amber, look::green, look::red, 0xb8641e};
      const char* what[] = {"YOUR CAR", "BETTER WITH PART", "WORSE WITH PART", "WITH BOOST"};
      // Colours and words are matched by index, so both lists need the same order and four entries
      // each.
      for (int i = 0; i < 4; i++) {
        c.round(255, 143 + i * 22, 40, 12, 2, ink),
            c.rect(256, 144 + i * 22, 38, 10, bands({bars[i].light(), bars[i], bars[i].dark()}));
        shadowed(c, 303, 142 + i * 22, what[i]);
      }
      c.rect(253, 236, 216, 1, look::rim);
      shadowed(c, 255, 244, "TUNING", look::accent);
      show(c, sign::wrench, 256, 264, 26);
      shadowed(c, 290, 264, "NEEDS PARTS MARKED"), shadowed(c, 290, 280, "WITH A WRENCH");
      break;
    }
    // The shade is thin enough to see through and covers one whole slider group: the one at 118
    // ends at 166, the shade at 170.
    case start::locked: c.round(58, 118, 160, 52, 3, colour(14, 14, 18, 50)), show(c, sign::lock, 151, 137, 18); break;
    case start::sliders: slider_group(c, 118, "SUSPENSION", "RIDE HEIGHT"); break;
    case start::sliders + 1: slider_group(c, 177, "LAUNCH CONTROL", "2-STEP"); break;
    case start::sliders + 2: slider_group(c, 236, "BOOST", "CONTROLLER"); break;
    case start::reset_gears: {
      panel(c, 243, 113, 192, 62);
      shadowed(c, 255, 120, "RESET GEARING?");
      button_look yes, no;
      yes.face = look::green.light(0.3), no.face = look::red.light(0.3);
      button(c, 323, 143, 42, 26, "YES", yes), button(c, 375, 143, 42, 26, "NO", no);
      break;
    }
    case start::icon_bar:
      // Wider and taller than the 720 by 480 the other layers fill, so the right and lower rounded
      // corners fall outside and the upper left one is what shows.
      c.round(0, 295, 740, 200, 12, ink), c.round(1, 296, 740, 200, 12, look::rim),
          c.round(1, 298, 740, 200, 12, look::raised);
      c.rect(8, 371, 712, 1, look::edge);
      break;
    case start::new_engine: show(c, sign::redo, 113, 142, 13, look::accent); break;
    case start::fine_tuning:
      panel(c, 246, 116, 84, 212);
      c.text(252, 120, "FINE TUNING", look::accent, small_face);
      break;
    case start::front_box:
    // Here the first frame is the ticked one, the reverse of the keys, where the first is the one
    // at rest.
    case start::front_box + 1: rim_box(c, 304, "F", frame == start::front_box); break;
    case start::rear_box:
    case start::rear_box + 1: rim_box(c, 266, "R", frame == start::rear_box); break;
    case start::edit_button:
    case start::edit_button + 1: {
      button_look b;
      b.pressed = frame != start::edit_button;
      box in = button(c, 48, 323, 80, 33, b);
      show(c, sign::brush, in.x + 6, in.y + in.h / 2 - 9, 18, look::dark_sign, clear);
      // The word is centred in what the brush leaves free: it takes 6 + 18 pixels on the left, and
      // four more stay free on the right.
      centred(c, {in.x + 24, in.y, in.w - 28, in.h}, "EDIT", look::dark_words);
      break;
    }
    case start::regions: panel(c, 108, 176, 432, 178), centred(c, {108, 182, 432, 14}, "SORT BY REGION", words); break;
  }
}
