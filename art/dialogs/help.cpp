// The help pages of the livery editor: marks round the buttons that a page explains, and its text.
#include "art/widgets.h"

namespace {
// The accent frame lies 1 px inside a wider ink frame, which leaves a dark edge on both sides of
// it.
void mark(canvas& c, int x, int y, int w, int h) {
  c.round_frame(x, y, w, h, 7, ink, 4), c.round_frame(x + 1, y + 1, w - 2, h - 2, 6, look::accent, 2);
}
// x is the middle of the arrow and y its top: 141 is also the middle of a mark that starts at 82
// and is 118 wide.
void pointer(canvas& c, int x, int y, sign s) { show(c, s, x - 12, y, 24, look::accent); }
}  // namespace

// Arrows stand 27 px above the mark they belong to. In case 3 the mark touches the top of the
// sheet, so its arrow goes below and points up. Frames past 4 draw nothing.
DRAW(sp_info_page) {
  switch (frame) {
    case 0: mark(c, 82, 299, 118, 55), pointer(c, 141, 272, sign::down); break;
    case 1:
      mark(c, 212, 299, 118, 55), mark(c, 346, 302, 90, 52), mark(c, 8, 300, 74, 60);
      pointer(c, 271, 272, sign::down), pointer(c, 391, 275, sign::down), pointer(c, 45, 273, sign::down);
      break;
    case 2: mark(c, 456, 302, 58, 52), pointer(c, 485, 275, sign::down); break;
    case 3: mark(c, 80, 0, 141, 46), pointer(c, 150, 50, sign::up); break;
    case 4:
      mark(c, 212, 299, 118, 55), mark(c, 8, 300, 74, 60), pointer(c, 271, 272, sign::down),
          pointer(c, 45, 273, sign::down);
      break;
  }
}

DRAW(sp_info_text) {
  struct page {
    const char* head;
    sign s;
    std::vector<const char*> lines;
  };
  // The position in this table is the frame number, and nothing checks it, so frame must stay
  // between 0 and 10. A new page also needs another dot in sp_info_page_count, which counts to 11
  // by itself.
  static const page pages[] = {
      {"COLOR SELECTION", sign::brush, {"TAP A COLOR TO USE IT.", "HOLD IT TO MIX A NEW ONE."}},
      {"PEN", sign::pencil, {"HOLD X, OR THE MOUSE BUTTON, AND MOVE TO DRAW.", "THERE ARE THREE WIDTHS."}},
      {"LINE", sign::line, {"PRESS X, OR THE MOUSE BUTTON, AT THE START,", "LET GO AT THE END."}},
      {"RECTANGLE",
       sign::square,
       {"PRESS X, OR THE MOUSE BUTTON, AT ONE CORNER,", "LET GO AT THE OTHER. FILLED, OR AN OUTLINE."}},
      {"OVAL",
       sign::oval,
       {"PRESS X, OR THE MOUSE BUTTON, AT ONE CORNER,", "LET GO AT THE OTHER. FILLED, OR AN OUTLINE."}},
      {"ERASER", sign::eraser, {"HOLD X, OR THE MOUSE BUTTON, TO REMOVE PAINT.", "THERE ARE THREE WIDTHS."}},
      {"COLOR PICKER", sign::dropper, {"HOLD X, OR THE MOUSE BUTTON,", "TO TAKE THE COLOR UNDER THE CURSOR."}},
      {"SPRAY", sign::spray, {"HOLD X, OR THE MOUSE BUTTON,", "FOR SCATTERED DOTS."}},
      {"STICKER",
       sign::sticker,
       {"CHOOSE ONE WITH THE ARROWS. X, OR THE MOUSE BUTTON,", "PLACES ONE, OR A WHOLE ROW."}},
      {"UTILITIES", sign::undo, {"UNDO, REDO, REFRESH AND THE SPEED OF THE POINTER.", "ENTER EXPORTS YOUR DRAWING."}},
      {"VIEW MODES", sign::eye, {"SHOW OR HIDE YOUR DRAWING", "AND THE CAR."}}};
  const page& p = pages[frame];
  show(c, p.s, 296, 92, 48);
  title(c, {40, 146, 560, 28}, p.head, bands({white, 0xe8e8f0, 0xd0d0dc}), 2);
  int y = 186;
  for (const char* l : p.lines) {
    // Each line is centred on column 320. The ink copy goes first, one row lower, so that the
    // white one covers it and leaves a shadow.
    int x = 320 - pixel_face.width(l) / 2;
    c.text(x, y + 1, l, ink), c.text(x, y, l, white);
    y += 20;
  }
}

// The dots are 15 px apart, from column 4 to 154, and the current page takes the accent colour.
DRAW(sp_info_page_count) {
  for (int i = 0; i < 11; i++)
    c.oval(4 + i * 15, 0, 8, 8, ink), c.oval(5 + i * 15, 1, 6, 6, i == frame ? look::accent : colour(0x50505c));
}
