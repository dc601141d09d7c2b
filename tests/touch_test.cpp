// Buttons and strips under a finger.
#include "game/global.h"
#include "game/startup/ob_settings.h"
#include "game/ui/strip.h"
#include "runner/input.h"
#include "runner/loop.h"
#include "tests/player.h"

// A strip of 282 rims, 100 pixels apart, at the bottom of a view of 640 x 360.
struct flick : player {
  strip rims;
  real x = 600, y = 300;

  void SetUp() override {
    global.newuser = global.tutorial = 0;
    enter("rm_main_menu");
    instance_destroy_all<ob_start_menu>();  // its buttons lie there
    // The last of 282 stops lies at 281 * 100.
    rims.ratio = 2, rims.stops = 100, rims.ends = 28100;
    steps(5);
  }
  void steps(int n = 1) {
    for (; n > 0; n--) {
      game.step();
      // The game goes first, so that the strip sees the input of this same step.
      rims.step(first<ob_settings>(), {view_xview, view_yview + 250, view_xview + 640, view_yview + 350});
    }
  }
  // Positions are those of the view, and the window is twice as large.
  void finger(bool down) { raw_pointer(0, x * 2, y * 2), raw_button(0, mb_left, down), steps(); }
  void drag(real way, int times) {
    for (; times > 0; times--) raw_pointer(0, (x += way) * 2, y * 2), steps();
  }
};

TEST_F(flick, it_follows_coasts_and_halts_at_a_stop) {
  finger(true);
  // Ten times 20 pixels, doubled by the ratio, make 400.
  drag(-20, 10);
  EXPECT_NEAR(double(rims.aim), 400, 0.1);
  EXPECT_NEAR(double(rims.place), 400, 50) << "it keeps close to the finger";
  finger(false);
  EXPECT_FALSE(rims.tapped);
  // The first step may be of any length. After that none may be more than 5 longer than the one
  // before, unless it is within 45.
  real before = rims.place, way = 1000;
  for (int n = 0; n < 60; n++, before = rims.place) {
    steps();
    EXPECT_LE(rims.place - before, max(way + 5, 45)) << "it jerks after " << n;
    way = rims.place - before;
  }
  EXPECT_EQ(rims.place, rims.stop() * 100);
  EXPECT_NEAR(double(rims.place), 700, 100) << "a flick carries it on";
}

TEST_F(flick, slowly_moved_it_turns_at_half_the_way) {
  // A finger moved by 24 shifts the strip by 48, which falls back to 0, and 26 makes 52, which
  // goes on to stop 1. To the right there is nothing before 0.
  const struct { real way, stop; } cases[] = {{-24, 0}, {-26, 1}, {-49, 1}, {-51, 1}, {26, 0}, {49, 0}};
  for (auto& c : cases) {
    SCOPED_TRACE(double(c.way));
    rims.jump(0), x = 400;
    // The finger rests for 15 steps before it lets go, so no speed is left to carry the strip on.
    finger(true), drag(c.way, 1), drag(0, 15), finger(false), steps(40);
    EXPECT_EQ(rims.place, c.stop * 100);
  }
}

TEST_F(flick, ends_hold_it) {
  rims.jump(28000);
  // Each flick is worth 800 pixels and only 100 are left.
  for (int n = 0; n < 3; n++) x = 600, finger(true), drag(-50, 8), finger(false), steps(2);
  steps(60);
  EXPECT_EQ(rims.place, 28100);
  rims.ends = 300;  // parts were sold
  steps(60);
  EXPECT_EQ(rims.place, 300);
  rims.go(-400), steps(60);
  EXPECT_EQ(rims.place, 0);
}

TEST_F(flick, a_tap_is_no_drag_and_a_touch_only_holds_what_glides) {
  finger(true), finger(false);
  EXPECT_TRUE(rims.tapped);
  // A tap is reported for one step only.
  steps();
  EXPECT_FALSE(rims.tapped);
  rims.go(2000), steps(3);
  finger(true), finger(false);
  EXPECT_FALSE(rims.tapped);
  const real held = rims.place;
  steps(40);
  EXPECT_NEAR(double(rims.place), double(held), 50);
  // A touch that starts outside doesn't take hold of the strip, even when it is dragged into it.
  y = 100;  // above the strip
  finger(true), y = 300, drag(-20, 5), finger(false), steps(40);
  EXPECT_NEAR(double(rims.place), double(held), 50);
  raw_wheel(-1), steps(40);
  EXPECT_NEAR(double(rims.place), double(held) + 100, 50);
}
