// Somebody taps about without reading a word. Whatever he gets into, the way back to the main menu stays open.
#include <random>

#include "game/global.h"
#include "game/race/ob_hud.h"
#include "game/rooms.h"
#include "game/ui/ob_message.h"
#include "tests/player.h"

struct random_taps : player, testing::WithParamInterface<const char*> {
  std::mt19937 chance{7};
  std::string done;  // for whoever has to find out what happened
  int any(int below) { return int(chance() % unsigned(below)); }
  void run(const std::string& commands) {
    done += commands + "\n";
    RUN(game, commands);
  }

  void fiddle() {
    const bool quits = box_says("want to exit");
    const std::string x = std::to_string(any(1280)), y = std::to_string(any(720));
    const int what = quits ? 0 : any(30);
    if (what == 0) run("key escape tap");
    else if (what == 1) run("key enter tap");
    else if (what == 2) run("key right down\nstep 60\nkey right up");
    else if (what == 3) run("drag " + x + " " + y + " " + y + " " + x + " 6");
    else if (what == 4) run("type abcdef");
    else run("tap " + x + " " + y);
    run("step " + std::to_string(1 + any(40)));
  }
  static bool in_menu() {
    return room == rm_main_menu && !instance_exists<ob_message>() && !instance_exists<ob_loading>();
  }
  // NO or OK, yes, or a name; on road and strip the menu has a door
  void look_for_the_way_out() {
    const char* answers[] = {"key escape tap", "key enter tap", "type abcd\nstep 3\nkey enter tap", "tap 796 566"};
    if (!first<ob_hud>().out) run(answers[instance_exists<ob_message>() ? any(4) : 0]);  // else it is open already
    run("step 40");
    if (room == rm_drag || room == rm_cruise) run("tap 72 84\nstep 60");
  }
};

TEST_P(random_taps, lock_nobody_in) {
  global.newuser = global.tutorial = 0;
  global.start_game = global.game_menu = 1;
  global.money = 3000000;
  global.diamonds = 100;
  for (int visit = 0; visit < 4; visit++) {
    done.clear();
    run(std::string("room ") + GetParam() + "\nstep 60");
    for (int n = 0; n < 100; n++) fiddle();
    if (global.tournament_mode) continue;  // there the way out leads through the race
    run("step 300");
    for (int attempt = 0; attempt < 40 && !in_menu(); attempt++) look_for_the_way_out();
    ASSERT_TRUE(in_menu()) << done;
  }
}

INSTANTIATE_TEST_SUITE_P(from, random_taps,
                         testing::Values("rm_main_menu", "rm_test", "rm_edit_wrap", "rm_garage", "rm_title",
                                         "rm_partshop", "rm_cruise", "rm_drag"),
                         [](auto& start) { return std::string(start.param); });
