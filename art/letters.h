// The letters, as patterns of pixels: for the game's fonts and for the words that are painted into pictures.
#pragma once
#include <array>
#include <string_view>
#include <vector>

#include "art/canvas.h"

struct glyph {
  int w = 0, top = 0;             // `top`: the row of the cell where it begins
  std::vector<std::string> rows;  // '#' is ink
};
struct face {
  int line;                       // height of the cell
  int gap;                        // between two letters
  int blank;                      // width of the blank
  int advance;                    // 0 = each letter as wide as its ink
  std::array<glyph, 256> glyphs;  // by character, in Latin-1; Ä is a trophy, 0xa4 a heart
  int width(std::string_view words) const;
  void draw(canvas& c, int x, int y, unsigned char letter, const paint& p, int scale) const;
};
extern const face pixel_face;  // the main font: chunky, proportional, capitals 10 high
extern const face mono_face;   // its sister with letters of equal width, 8 apart
extern const face plain_face;  // strokes of one pixel, capitals 5 x 7, 7 apart
extern const face small_face;  // the same letters, proportional
extern const face thin_face;   // capitals 4 x 7, 5 apart
extern const face tiny_face;   // capitals 4 x 6, 5 apart; it has no small letters
