// The texts that decide how wide letters may be: each with the room that its box on the screen leaves.
#include <gtest/gtest.h>

#include "content/assets.h"
#include "runner/runner.h"
#include "tests/play.h"

namespace {
// Measures texts in the game's fonts and compares each width, times its scale, with the room it
// has on the screen. A text fails when it is wider than its room, and also when it fills half of
// it or less. New cases therefore need a text that comes close to filling its box.
struct fit {
  const char* text;
  double scale, room;
};
void expect_fits(font f, std::initializer_list<fit> all) {
  // string_width measures in the font that is set, so this has to come before the loop.
  draw_set_font(f);
  for (auto& [text, scale, room] : all) {
    double w = double(string_width(text)) * scale;
    EXPECT_LE(w, room) << text;
    // For a room of 552 the width must be above 276 and at most 552.
    EXPECT_GT(w, room * 0.5) << text << ": the letters are missing or far too small";
  }
}
}  // namespace

TEST(fonts, texts_stay_inside_their_boxes) {
  play opened;
  // The string names the character of each sprite frame in order, so a character left out would
  // shift all that follow it. The last two arguments ask for proportional widths and 2 pixels
  // between letters.
  expect_fits(font_add_sprite_ext(sp_font_pixel,
                                  " !\"#$%&`()*+,-./0123456789:;<=>?@ABCDEFGHIJKLMNOPQRSTUVWXYZ[\\]^_"
                                  "abcdefghijklmnopqrstuvwxyz{|}~éàßôÑÄ",
                                  true, 2),
              {{"TO UNLOCK ADVANCED TUNING OPTIONS, EQUIP PARTS WITH A WRENCH ICON", 1, 552},
               {"I Have Read and Accept the", 0.83, 155},
               {"COLOR PICKER TOOL", 1, 130},
               {"USE ARROW KEYS TO MOVE", 1, 200},
               {"999,999,999", 1, 90},
               {"9999", 1, 33},
               {"ABCDEFGHOW", 1, 101},
               {"DESIGNER Badge: 10 Custom Liveries Owned", 1, 280}});
  expect_fits(fnt_pixel, {{"Cloud Services", 1, 149},
                          {"PEAK HP: 1234 (12345RPM)", 1, 216},
                          {"99,999", 1, 52},
                          {"1,234,567", 1, 76},
                          {"You placed on this leaderboard! (200)", 1, 350}});
  expect_fits(fnt_timer, {{"199.999", 1, 108}, {"29.97", 1, 56}});
  expect_fits(fnt_editor, {{"SELECT GROUP", 1, 68}, {"DEPTH PARALLAX: 100.00% (9)", 1, 144}});
  // At scale 0.5 a room of 76 lets the unscaled text be up to 152 wide.
  expect_fits(font_add_sprite_ext(sp_font_ticker, "ABCDEFGHIJKLMNOPQRSTUVWXYZ0123456789!.?: `", true, 3),
              {{"00:00:00", 0.5, 76}});
}
