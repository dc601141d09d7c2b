// A new player's way: from the title to the start line, over the finish and back to the menu, richer than before.
#include "game/car/ob_ai_car.h"
#include "game/car/ob_car.h"
#include "game/global.h"
#include "game/menu/ob_start_menu.h"
#include "game/race/ob_complete.h"
#include "game/startup/ob_settings.h"
#include "game/ui/ob_message.h"
#include "tests/player.h"

struct window {
  const char* name;
  int width, height;
};
struct first_race : testing::TestWithParam<window> {
  play game{{.width = GetParam().width, .height = GetParam().height, .paint = false}};

  // Places in a view 640 wide. What hangs from the top or stands on the bottom keeps its distance from there.
  real width() const { return global.new_base_w; }  // a race on a wide screen shows more than 640
  real height() const { return width() * GetParam().height / GetParam().width; }
  void touch(real x, real y) {
    const real pixels = GetParam().width / width();
    game.tap((x + (width() - 640) / 2) * pixels, y * pixels);
    game.step(10);
  }
  void touch_from_middle(real x, real y) { touch(x, height() / 2 + y); }
  void touch_from_bottom(real x, real y) { touch(x, height() - y); }
  bool until(const std::string& what) {
    EXPECT_TRUE(game.run("until " + what)) << game.why;
    return !HasFailure();
  }
};

TEST_P(first_race, is_driven_and_paid) {
  ASSERT_TRUE(until("room = rm_main_menu 80"));
  ASSERT_TRUE(until("count.ob_message = 1 25"));
  game.step(5);
  touch_from_middle(320, 10);   // the field
  touch_from_bottom(93, 108);   // A
  touch_from_bottom(239, 67);   // C
  touch_from_bottom(182, 149);  // E
  touch_from_bottom(512, 26);   // the keyboard's OK
  game.step(10);
  touch_from_middle(398, 103);
  EXPECT_EQ(global.newuser, 1) << "the privacy policy isn't accepted yet";
  touch_from_middle(195, 55);
  touch_from_middle(398, 103);
  EXPECT_EQ(global.name, "ACE");
  ASSERT_EQ(global.newuser, 0);

  game.step(85);
  touch_from_middle(320, 110);  // START
  ASSERT_EQ(global.start_game, 1);
  for (int line = 0; line < 3; line++) {
    touch_from_middle(320, -30);  // RACE is there, but the guide speaks
    touch_from_middle(320, -30);
    EXPECT_TRUE(game.run("expect room = rm_main_menu")) << game.why;
  }
  ASSERT_TRUE(until("count.ob_message = 1 80"));
  EXPECT_TRUE(box_says("unused Stat Points"));
  game.step(12);
  touch_from_middle(398, 103);
  game.step(20);
  touch_from_middle(320, -27);
  ASSERT_TRUE(until("room = rm_test 5"));

  game.step(60);
  touch_from_bottom(49, 24);  // DRAG
  touch(320, 132);            // a race
  touch(192, 132);            // easy
  touch(192, 132);            // quarter mile
  touch(256, 132);            // by day
  touch(320, 132);            // START
  ASSERT_TRUE(until("room = rm_drag 5"));
  EXPECT_EQ(global.difficulty, 1);
  EXPECT_EQ(global.race_l, 0);
  EXPECT_EQ(global.night_set + global.rain_set + global.snow_set + global.tournament_mode, 0);

  ASSERT_TRUE(until("global.pre_drag2 = 1 130"));
  game.run_all("key right down\nstep 37\nkey right up");
  ASSERT_TRUE(until("global.go = 1 500"));
  game.run("key right down");
  ASSERT_TRUE(until("count.ob_complete = 1 900"));
  game.run_all("key right up\nstep 230");
  EXPECT_EQ(global.highscore[6] + global.highscore[7], 1);
  const real paid = global.winnings;
  EXPECT_EQ(paid, global.highscore[6] ? 750 : 134);

  const real winner = global.highscore[6] ? first<ob_car>().x : first<ob_ai_car>().x;  // whole beside the board
  EXPECT_GE(winner - 26, view_xview - 2);
  EXPECT_LE(winner + 136, first<ob_complete>().race_board_x + 360 - result_board::half + 2);

  touch_from_middle(225, 135);  // back
  ASSERT_TRUE(until("room = rm_main_menu 40"));
  game.step(21);
  EXPECT_EQ(real(global.money), 15000 + paid);
  EXPECT_EQ(global.winnings, 0);
}

INSTANTIATE_TEST_SUITE_P(on, first_race,
                         testing::Values(window{"a_wide_window", 1280, 720}, window{"an_old_screen", 1024, 768},
                                         window{"a_very_wide_screen", 1680, 720}),
                         [](auto& shape) { return shape.param.name; });
