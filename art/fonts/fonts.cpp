// The fonts of the game, one frame a letter.
#include "art/letters.h"
#include "runner/assets.h"

DRAW(sp_font_pixel) {
  static const std::string order =
      " !\"#$%&'()*+,-./0123456789:;<=>?@ABCDEFGHIJKLMNOPQRSTUVWXYZ[\\]^_abcdefghijklmnopqrstuvwxyz{|}~"
      "\xe9\xe0\xdf\xf4\xd1\xc4\xa4";
  pixel_face.draw(c, 0, 0, static_cast<unsigned char>(order[size_t(frame)]), white, 1);
}

// a lamp of 2 x 2 pixels for each dot of the plain letters
DRAW(sp_font_ticker) {
  static const std::string order = "ABCDEFGHIJKLMNOPQRSTUVWXYZ0123456789!.?: '\"$%&()*+,-/;<=>@[\\]^_{|}~";
  const glyph& g = plain_face.glyphs[static_cast<unsigned char>(order[size_t(frame)])];
  for (int y = 0; y < int(g.rows.size()); y++)
    for (int x = 0; x < g.w; x++)
      if (g.rows[size_t(y)][size_t(x)] == '#') c.rect(x * 4, 5 + (y + g.top - 2) * 4, 2, 2, 0xffe2a0);
}

// the fixed fonts hold the characters from 32 on, then the accented ones
static void letter(canvas& c, int frame, const face& f, int scale = 1, int left = 0, int down = 0) {
  const int code = frame < 96 ? 32 + frame : accented[frame - 96];
  f.draw(c, left, down, static_cast<unsigned char>(code), white, scale);
}
DRAW(fnt_pixel) { letter(c, frame, mono_face); }
DRAW(fnt_stat_panel) { letter(c, frame, mono_face); }
DRAW(f_chat) { letter(c, frame, plain_face); }
DRAW(fnt_smallpixel) { letter(c, frame, plain_face, 1, -1, -1); }
DRAW(fnt_editor) { letter(c, frame, thin_face); }
DRAW(fnt_debug) { letter(c, frame, thin_face); }
DRAW(fnt_medpixel) { letter(c, frame, thin_face, 2, 0, -1); }
DRAW(fnt_tinypixel) { letter(c, frame, tiny_face); }
DRAW(fnt_bubble) {
  if (frame + 32 != 'z') return letter(c, frame, mono_face, 2, 4, 2);
  c.stroke(shape().move(5, 8).curve(10, 6, 16, 10, 19, 7).line(6, 23).curve(10, 21, 15, 25, 19, 23), 4, white);
}

// Seven bars: top, top right, bottom right, bottom, bottom left, top left, middle.
static constexpr int bars_of[] = {0x3f, 0x06, 0x5b, 0x4f, 0x66, 0x6d, 0x7d, 0x07, 0x7f, 0x6f};
static void seven_segments(canvas& c, int bars, int x, int y, int w, int h, int thick) {
  int half = (h - thick) / 2, side = half - thick + 1;
  if (bars & 1) c.rect(x + 1, y, w - 2, thick, white);
  if (bars & 2) c.rect(x + w - thick, y + thick - 1 + 1, thick, side, white);
  if (bars & 4) c.rect(x + w - thick, y + half + thick, thick, h - half - 2 * thick, white);
  if (bars & 8) c.rect(x + 1, y + h - thick, w - 2, thick, white);
  if (bars & 16) c.rect(x, y + half + thick, thick, h - half - 2 * thick, white);
  if (bars & 32) c.rect(x, y + thick, thick, side, white);
  if (bars & 64) c.rect(x + 1, y + half, w - 2, thick, white);
}
DRAW(fnt_timer) {
  if (frame < 10) seven_segments(c, bars_of[frame], 1, 1, 10, 18, 2);
  if (frame == 10) c.rect(2, 17, 2, 2, white);  // the point is half as wide as a digit
  if (frame == 11) seven_segments(c, 64, 1, 1, 10, 18, 2);
}
DRAW(fnt_timer2) {
  if (frame == 0) seven_segments(c, 127, 1, 1, 10, 18, 2);
  if (frame == 1) c.rect(2, 17, 2, 2, white);
}
// closed digits, so that they don't flicker while the needle moves
DRAW(fnt_speedo) {
  if (frame == 10) return c.rect(1, 7, 7, 3, white);
  int bars = bars_of[frame];
  if (bars & 1) c.rect(1, 0, 8, 2, white);
  if (bars & 2) c.rect(6, 0, 3, 9, white);
  if (bars & 4) c.rect(6, 8, 3, 9, white);
  if (bars & 8) c.rect(1, 15, 8, 2, white);
  if (bars & 16) c.rect(1, 8, 3, 9, white);
  if (bars & 32) c.rect(1, 0, 3, 9, white);
  if (bars & 64) c.rect(1, 7, 8, 2, white);
  for (int corner = 0; corner < 4; corner++) {
    int x = corner % 2 ? 8 : 1, y = corner / 2 ? 16 : 0;
    c.replace(x, y, clear);
  }
}
