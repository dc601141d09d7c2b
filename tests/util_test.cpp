// Helpers that most screens call: places, amounts, times, names and movements.
#include "game/car/ob_car.h"
#include "game/global.h"
#include "game/race/ob_hud.h"
#include "game/spare/debug.h"
#include "game/spare/palettes.h"
#include "game/startup/resize.h"
#include "game/util/anchor.h"
#include "game/util/ease.h"
#include "game/util/format.h"
#include "runner/files.h"
#include "runner/loop.h"
#include "runner/room.h"
#include "runner/services.h"
#include "tests/player.h"

// Checks small helpers against tables of inputs and exact results, and checks the helpers that
// touch the view, the window or surfaces inside a running game. The first kind needs no game and
// is called directly. In the second kind the order counts: answers are queued before the call that
// asks for them, a step follows each change of the window or pointer, and state left by one check
// is often the start of the next.
TEST(util, places_things_by_keyword) {
  view_xview = 200, view_wview = 720, view_yview = 0, view_hview = 480;
  // Measured from the view's right edge at 200 + 720 = 920: "left" puts a thing of width 100
  // inside it, at 820, and "right" just beyond it. "center" gives 200 + 360 - 50 = 510.
  EXPECT_EQ(offset_xview(100, "left"), 820);
  EXPECT_EQ(offset_xview(100, "center"), 510);
  EXPECT_EQ(offset_xview(100, "right"), 920);
  EXPECT_EQ(offset_yview(50, "bottom"), 430);
  EXPECT_EQ(offset_yview(50, "top"), 480);
  // Keywords are matched by exact case and belong to one axis. An unknown one gives NaN instead of
  // a plausible place.
  for (const char* unknown : {"Left", "top", ""}) EXPECT_TRUE(std::isnan(offset_xview(100, unknown).v)) << unknown;
  EXPECT_TRUE(std::isnan(offset_yview(100, "left").v));

  ob_hud hud;
  hud.gui_width = 1280, hud.gui_height = 720;
  EXPECT_EQ(offset_xhud(1280, 64, "left"), 1216);
  // Half the height less half the thing: 360 - 10.
  EXPECT_EQ(offset_yhud(720, 20, "center"), 350);
}

TEST(util, wraps_frames_and_angles) {
  // Both ends belong to the range, so whole numbers repeat after highest - lowest + 1: 370 in
  // 0..360 becomes 370 - 361 = 9. Fractions repeat after highest - lowest, so 370.5 becomes 10.5.
  // A range of one number gives that number, and 1e15 must still come back promptly.
  const struct {
    double value, lowest, highest, wrapped;
  } cases[] = {{10, 0, 9, 0},        {-1, 0, 9, 9},    {25, 0, 9, 5},         {9, 0, 9, 9},
               {0, 0, 9, 0},         {370, 0, 360, 9}, {370.5, 0, 360, 10.5}, {-10.5, 0, 360, 349.5},
               {720.5, 0, 360, 0.5}, {5, 3, 3, 3},     {-41, 1, 20, 19},      {1e15, 0, 9, 0}};
  for (auto& c : cases)
    EXPECT_EQ(wrap(c.value, c.lowest, c.highest), c.wrapped) << c.value << " in " << c.lowest << ".." << c.highest;
}

TEST(util, writes_amounts_and_times) {
  // The fraction is cut off towards zero, but the sign stays, hence "-0" for -0.5.
  const std::pair<double, const char*> amounts[] = {
      {0, "0"},      {999, "999"}, {1000, "1,000"}, {123456, "123,456"}, {1234567, "1,234,567"}, {-1234.7, "-1,234"},
      {12.99, "12"}, {-0.5, "-0"}, {-2.5, "-2"}};
  for (auto& [number, text] : amounts) EXPECT_EQ(string_thousands(number), text);
  // Seconds are padded with a space to two places, so short times line up. There are no minutes:
  // 123456 stays 123.456.
  const std::pair<double, const char*> times[] = {
      {12345, "12.345"}, {9870, " 9.870"}, {123456, "123.456"}, {0, " 0.000"}, {10533.3333, "10.533"}};
  for (auto& [milliseconds, text] : times) EXPECT_EQ(scr_convert_time(milliseconds), text);
}

TEST(util, splits_texts) {
  using parts = std::vector<std::string>;
  EXPECT_EQ(string_split("a*b*c", "*"), parts({"a", "b", "c"}));
  EXPECT_EQ(string_split("a**b", "*"), parts({"a", "", "b"}));
  // An empty part is kept in the middle but not after a last separator.
  EXPECT_EQ(string_split("a*b*", "*"), parts({"a", "b"}));
  // With true, the separator stays at the end of the part it closes.
  EXPECT_EQ(string_split("a*b", "*", true), parts({"a*", "b"}));
  // Without a separator in the text there are no parts at all, not one part with the whole text,
  // so callers must expect an empty result.
  EXPECT_EQ(string_split("abc", "*"), parts());
  EXPECT_EQ(string_split("abc", ""), parts());
}

TEST(util, movements_start_and_end_where_they_should) {
  using movement = real(real, real, real, real);
  // The expo movements are left out because they miss their ends slightly; the table of points
  // below has them.
  movement* const exact[] = {ease_linear,     ease_in_quad,     ease_out_quad,    ease_inout_quad,  ease_in_cubic,
                             ease_out_cubic,  ease_inout_cubic, ease_in_quart,    ease_out_quart,   ease_inout_quart,
                             ease_in_quint,   ease_out_quint,   ease_inout_quint, ease_in_sine,     ease_out_sine,
                             ease_inout_sine, ease_in_circ,     ease_out_circ,    ease_inout_circ,  ease_in_back,
                             ease_out_back,   ease_inout_back,  ease_in_elastic,  ease_out_elastic, ease_inout_elastic,
                             ease_in_bounce,  ease_out_bounce,  ease_inout_bounce};
  for (size_t n = 0; n < std::size(exact); n++) {
    // The arguments are time, start, change and duration. The third is a distance and not a
    // target: from 100, 50 leads to 150 and -50 leads to 50.
    EXPECT_NEAR(exact[n](0, 100, 50, 30).v, 100, 1e-9) << n;
    EXPECT_NEAR(exact[n](30, 100, 50, 30).v, 150, 1e-9) << n;
    EXPECT_NEAR(exact[n](30, 100, -50, 30).v, 50, 1e-9) << n;
  }
  // Points where a formula could go wrong unnoticed by the ends. The back movements overshoot on
  // purpose, below 0 and above 1, and a change of 0 must rest at its start, 5. At time 0,
  // ease_in_expo is already 1024 / 2^10 = 1 away.
  const struct {
    real is;
    double should;
  } points[] = {{ease_linear(15, 100, 50, 30), 125},           {ease_in_expo(0, 0, 1024, 1), 1},
                {ease_out_expo(1, 0, 1024, 1), 1023},          {ease_inout_expo(0.5, 0, 1, 1), 0.5},
                {ease_in_back(0.5, 0, 1, 1), -0.0876975},      {ease_out_back(0.5, 0, 1, 1), 1.0876975},
                {ease_inout_back(0.5, 0, 1, 1), 0.5},          {ease_inout_back(0.25, 0, 1, 1), -0.0996818},
                {ease_out_bounce(0.5, 0, 1, 1), 0.765625},     {ease_out_bounce(0.2, 0, 1, 1), 0.3025},
                {ease_inout_bounce(0.75, 0, 1, 1), 0.8828125}, {ease_in_elastic(0.7, 5, 0, 1), 5},
                {ease_in_elastic(0.9, 0, 1, 1), -0.25},        {ease_out_elastic(0.1, 0, 1, 1), 1.25},
                {ease_inout_elastic(0.5, 0, 1, 1), 0.5},       {ease_in_quad(1, 10, -10, 2), 7.5}};
  for (size_t n = 0; n < std::size(points); n++) EXPECT_NEAR(points[n].is.v, points[n].should, 1e-7) << n;
}

TEST(util, fits_the_view_to_a_size_that_was_asked_for) {
  play game{{.paint = false}};
  // Width first, then height: the boxes take the answers in the order they were queued.
  answer_next_box("2436");
  answer_next_box("1125");
  scr_resize_screen();
  // The view stays 640 wide, so its height is 640 * 1125 / 2436.
  EXPECT_NEAR(view_hview.v, 295.566502, 1e-5);
  EXPECT_EQ(surface_get_width(application_surface), 2436);
  answer_next_box("0");
  answer_next_box("1125");
  scr_resize_screen();
  EXPECT_EQ(surface_get_width(application_surface), 2436) << "no size, no change";
  // Spoils the height, so that the next check passes only if it is worked out anew.
  view_hview = 360;
  scr_screen_resize();
  EXPECT_NEAR(view_hview.v, 295.566502, 1e-5) << "the window has that size now";
}

TEST(util, the_view_and_the_pedals_follow_the_window) {
  play game{{.paint = false}};
  RUN(game, "room rm_drag\nstep 3\nuntil global.stop_pedal = 0 300");
  // The view never gets smaller than 640 by 360 here. A narrow window adds height, 640 * 768 /
  // 1024 = 480, and a wide one adds width, 360 * 1680 / 720 = 840.
  const struct {
    int w, h, view_w, view_h;
  } shapes[] = {{1024, 768, 640, 480}, {1680, 720, 840, 360}, {1280, 720, 640, 360}};
  for (auto& s : shapes) {
    window_set_size(s.w, s.h);
    game.step(2);
    EXPECT_EQ(view_wview, s.view_w);
    EXPECT_EQ(view_hview, s.view_h);
    // The pointer is given in window pixels, 50 in from the lower right corner, so the pedal must
    // have moved with the new shape to be hit.
    raw_pointer(0, s.w - 50, s.h - 50);
    raw_button(0, mb_left, true);
    game.step();
    EXPECT_TRUE(keyboard_check(vk_right)) << s.w;
    // Let go and step, or the key would still be down for the next shape and prove nothing.
    raw_button(0, mb_left, false);
    game.step();
  }
  window_set_size(1680, 720);
  RUN(game, "room rm_title\nstep 3");
  EXPECT_EQ(view_wview, 640) << "only a race is wider";
}

TEST(util, a_developer_finds_black_cars) {
  const colour paint = make_colour_rgb(183, 197, 71);
  EXPECT_TRUE(color_is_stock_paint(paint));
  EXPECT_FALSE(color_is_stock_paint(c_black));

  play game;
  RUN(game, "room rm_edit_wrap");
  surface body = surface_create(256, 128);
  surface_clear_alpha(c_black, 1, body);
  auto& car = first<ob_car>();
  EXPECT_FALSE(kdbg_car_dump(car, body)) << "players don't see this";
  global.disable_debug_scripts = 0;
  // The answers are -1 for no surface, 1 for a black one and 0 for a painted one.
  EXPECT_EQ(surface_check_integrity({}, 1, 0), -1);
  EXPECT_EQ(surface_check_integrity(body, 1, 0), 1);
  // The name holds the step count, so the game must not step between the check and this line.
  EXPECT_TRUE(file_exists("surfaceSnapshotOK_P_P0_S" + string(step_count) + ".png"));
  surface_clear_alpha(paint, 1, body);
  EXPECT_EQ(surface_check_integrity(body, 1, 0), 0);
  // A painted body writes nothing and doesn't use up the single dump, which the black one still
  // gets.
  EXPECT_FALSE(kdbg_car_dump(car, body, "painted", 0));
  surface_clear_alpha(c_black, 1, body);
  EXPECT_TRUE(kdbg_car_dump(car, body, "black", 1));
  EXPECT_TRUE(file_exists("carSurface0.png"));
  EXPECT_FALSE(kdbg_car_dump(car, body)) << "once is enough";
}

TEST(util, a_palette_tells_its_colours) {
  play game;
  pal_swap_index_palette(sp_color_pal);
  const real paint = 5, rows = pal_swap_get_color_count(sp_color_pal);
  // One pixel for each colour of the palette: drawn at 0, 0, row n of the column must match colour
  // n of the lookup.
  const surface column = surface_create(1, rows);
  surface_set_target(column);
  pal_swap_draw_palette(sp_color_pal, paint, 0, 0);
  surface_reset_target();
  for (int row = 0; row < rows; row++)
    EXPECT_EQ(pal_swap_get_pal_color(sp_color_pal, paint, row), surface_getpixel(column, 0, row)) << row;
  // Without this, a lookup and a drawing that both ignored the paint number would pass.
  EXPECT_NE(pal_swap_get_pal_color(sp_color_pal, paint, 0), pal_swap_get_pal_color(sp_color_pal, 0, 0));
}

TEST(util, nothing_that_is_logged_moves_the_cursor) {
  testing::internal::CaptureStderr();
  // The escape, the bell and the stray byte 9B become one question mark each. C2 9B is a control
  // character of two bytes and becomes one as well. Line feed, tab and good UTF-8 pass.
  show_debug_message("Zoë\x1b[2J\xc2\x9b\x9b#\x07€\n\tend");
  EXPECT_EQ(testing::internal::GetCapturedStderr(), "Zoë?[2J??#?€\n\tend\n");
}

TEST(util, prints_json_a_member_a_line) {
  testing::internal::CaptureStderr();
  // The size counts only the outer members: a, l, m and b. Numbers are printed as quoted texts.
  EXPECT_TRUE(show_debug_message_json(R"({"a":1,"l":["x",2],"m":{"k":"v"},"b":"x"})"));
  EXPECT_FALSE(show_debug_message_json("{"));
  const std::string rule(55, '=');
  EXPECT_EQ(testing::internal::GetCapturedStderr(), "JSON SIZE: 4\n" + rule + R"(
{
    "a": "1",
    "l": [
        "x",
        "2"
    ],
    "m": {
        "k": "v"
    },
    "b": "x"
}
)" + rule + "\nInvalid JSON\n");
}
