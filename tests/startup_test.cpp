// From the title picture to the main menu, and what the controller does in every step.
#include <filesystem>

#include "content/cars.h"
#include "game/car/ob_car.h"
#include "game/global.h"
#include "game/menu/ob_start_menu.h"
#include "game/online/flox.h"
#include "game/rooms.h"
#include "game/startup/ob_loading.h"
#include "game/startup/ob_settings.h"
#include "game/ui/ob_message.h"
#include "runner/beside.h"
#include "runner/files.h"
#include "runner/input.h"
#include "runner/services.h"
#include "tests/own_folder.h"
#include "tests/player.h"

// Runs whole games without painting and steers them by short scripts: RUN sets globals, changes
// rooms, taps, steps and compares. The tests count steps exactly, since the title, the boxes and
// the saving each wait for a certain one. A new play begins with a new player's values unless its
// data folder holds a save, so loops make one for each case that must not see the last. Saving
// goes on beside the game, which is why beside_wait() comes before a look at the files it writes.
TEST(startup, a_new_player_starts_with_the_basics) {
  play game{{.paint = false}};
  RUN(game, R"(expect global.money = 15000
expect global.crates = 1
expect global.diamonds = 10
expect global.level = 1
expect global.car = 24
expect global.car_slot_own = 2
expect global.car_sel = 1
expect global.tutorial_state = 0
expect global.highscore[3] = 29099
expect global.car_s[6].final_drive = 3.54)");
  auto& car = global.car_s[1];
  const std::pair<int, double> columns[] = {{0, 15}, {7, 18}, {21, 0}, {36, 1000}, {40, 0}, {45, 3.827}, {51, 3.54}};
  for (auto& [column, content] : columns) EXPECT_EQ(car.column(column), content) << column;
  EXPECT_EQ(car.gear(6), 0.792);
  // Both numbers lie just outside the columns, which run from 0 to columns - 1. Writing there is
  // allowed, and a later read still gives 0.
  car.column(car_record::columns) = car.column(-1) = 7;
  EXPECT_EQ(car.column(car_record::columns), 0);
}

TEST(startup, the_title_leaves_by_itself_or_at_a_touch) {
  {
    play game{{.paint = false}};
    // The 79th step is the one that leaves: after 78 the title is still there. A touch, below,
    // shortens this to five.
    RUN(game, "step 78\nexpect room = rm_title\nexpect global.gamestart = 1\nstep 1\nexpect room = rm_main_menu");
    RUN(game, "expect global.gamestart = 0\nexpect global.title2 = 1\nexpect global.main_menu = 1");
  }
  for (const char* touch : {"tap 600 300", "key a tap"}) {
    play game{{.paint = false}};
    RUN(game, touch);
    RUN(game, "step 4\nexpect room = rm_title\nstep 1\nexpect room = rm_main_menu");
  }
}

TEST(startup, a_new_player_is_asked_for_a_name) {
  play game{{.paint = false}};
  // 79 steps lead to the main menu, and the question comes with the 20th step there.
  RUN(game, "step 79\nstep 19\nexpect count.ob_message = 0\nstep 1\nexpect count.ob_message = 1");
  EXPECT_TRUE(box_says("enter your player name"));
  global.car_s[1].name = "Racer";  // kept, when only the progress was lost
  first<ob_message>().named("ACE");
  EXPECT_EQ(global.name + global.car_s[1].name, "ACERacer");
  instance_destroy_all<ob_message>();
  // With newuser at 0 the question must stay away; 30 steps are well past the 20 it took above.
  global.newuser = 0;
  RUN(game, "room rm_main_menu\nstep 30\nexpect count.ob_message = 0");
}

TEST(startup, the_view_takes_the_windows_shape) {
  const struct {
    int width, height;
    // The width stays 640 and the height follows the window: 640 * 1080 / 2340 is 295.38. A window
    // flatter than 1280 by 720 counts as wide, a higher one as tall.
    double view;
    bool wide, tall;
  } shapes[] = {{1280, 720, 360, false, false}, {2340, 1080, 295.384615, true, false}, {1024, 768, 480, false, true}};
  for (auto& s : shapes) {
    play game{{.width = s.width, .height = s.height, .paint = false}};
    RUN(game, "step 1");
    EXPECT_EQ(view_wview, 640);
    EXPECT_NEAR(view_hview.v, s.view, 1e-5);
    EXPECT_EQ(global.isWidescreen, s.wide) << s.width;
    EXPECT_EQ(global.isTallscreen, s.tall) << s.width;
  }
}

TEST(startup, the_cars_figures_follow_its_parts) {
  play game{{.paint = false}};
  RUN(game, "room rm_drag\nstep 1");
  auto& car = global.car_s[global.car_sel];
  const auto* model = find_car(car.car);
  // The first four add up to the 100 of power below, while the 50 of the tires goes to the grip.
  // Boost 3 gives no turbo power yet.
  car.intercooler_hp = 10, car.intake_hp = 20, car.pistons_hp = 30, car.exhaust_hp = 40, car.tires_hp = 50;
  car.turbo_weight = car.tires_weight = 5;
  car.boost = 3;
  game.step();
  const real power = model->hp + 100;
  EXPECT_EQ(global.stat_turbohp, 0);
  EXPECT_EQ(global.current_hp, power);
  EXPECT_EQ(global.current_grip, model->grip + 50);
  EXPECT_EQ(global.current_wieght, model->wieght + 150);

  car.boost = 13;
  // This must not show in current_hp: the power expected below comes from the parts and the boost
  // alone, where boost 13 counts as 10.
  car.nos_hp = 100;
  const real boosted = power + round(power * 0.55 * 10 / 7.35);
  // Each level counts double: 9 is held at 4 and gives 8, -3 is held at -1 and gives -2.
  const std::pair<double, int> drops[] = {{9, 8}, {-3, -2}};  // the class counts -1 to 4 levels
  for (auto& [drop, counts] : drops) {
    car.drop_max = drop;
    game.step();
    EXPECT_EQ(global.current_hp, boosted);
    EXPECT_EQ(global.class_,
              round(boosted * 0.26 + (model->car_rev - 7000) * 0.057 + 15 + (model->grip + 50) * 0.0095 + counts))
        << drop;
  }
  // Far more than any limit, to show that the turbo's power stops at 4000.
  car.boost = 1000;
  game.step();
  EXPECT_EQ(global.stat_turbohp, 4000);
}

TEST(startup, counters_stay_in_range) {
  play game{{.paint = false}};
  const struct {
    const char *name, *set;
    double becomes;
  } cases[] = {{"car_slot_own", "1", 2}, {"car_slot_own", "9", 6}, {"money", "-5", 0}, {"car_sel", "7", 6},
               {"level", "1000", 999},   {"exp_lvl", "51", 50},    {"points", "-1", 0}};
  for (auto& c : cases) {
    RUN(game, std::string("set global.") + c.name + " " + c.set + "\nstep 1\nexpect global." + c.name + " = " +
                  std::to_string(c.becomes));
  }
  // All five values are set before a single step, so they are judged together. exp_lvl is already
  // at its top of 50, and what was in exp_bank is gone after the step.
  RUN(game, R"(set global.level 100
set global.exp_lvl 50
set global.money_lvl 50
set global.points 120
set global.exp_bank 700000
step 1
expect global.level = 220
expect global.exp_bank = 0)");
}

TEST(startup, a_window_closed_at_the_title_saves_nothing) {
  play game{{.paint = false}};
  raw_close();
  game.step();
  EXPECT_TRUE(game.ended);
  EXPECT_FALSE(file_exists("bvldata2"));
}

TEST(startup, quitting_without_a_save_asks) {
  for (const bool again : {true, false}) {
    play game{{.paint = false}};
    const std::string in_the_way = working_directory + "bvldata2.next";
    // A folder with the name of the file that saving needs makes every save fail, without touching
    // any rights or the disk.
    std::filesystem::create_directory(in_the_way);
    RUN(game, "room rm_partshop");
    raw_close();  // before the room is saved, which would fail with a notice of its own
    game.step(60);
    ASSERT_FALSE(game.ended);
    EXPECT_TRUE(box_says("Your progress could not be saved"));
    beside_wait();
    // With the way free again the two answers can be told apart: Enter tries once more and leaves
    // a save, the tap quits without one.
    std::filesystem::remove(in_the_way);
    RUN(game, again ? "key enter tap" : "tap 796 566");
    game.step(5);
    EXPECT_TRUE(game.ended);
    EXPECT_EQ(file_exists("bvldata2"), again);
  }
}

TEST(startup, progress_is_saved_and_survives) {
  // Lives longer than both games below, so that the second finds what the first has saved.
  own_folder own;
  std::string folder = own.path;
  auto saved = [&] {
    beside_wait();
    return std::filesystem::exists(folder + "bvldata2");
  };
  {
    play game{{.data = folder, .paint = false}};
    RUN(game, "set global.save 1\nstep 3");
    EXPECT_FALSE(saved()) << "before START nothing is written";
    RUN(game, "set global.save 0\nroom rm_partshop\nstep 1");
    EXPECT_FALSE(saved()) << "a room gets a step to settle";
    RUN(game, "set global.money 777\nset global.blur 0\nset global.newuser 0\nstep 1\nexpect global.save = 0");
    EXPECT_TRUE(saved());
    // Removed, so that the next look proves a new save and doesn't find the old one.
    std::filesystem::remove(folder + "bvldata2");
    RUN(game, "room rm_main_menu\nstep 1\nexpect global.save = 0");
    EXPECT_TRUE(saved()) << "the main menu saves at once";
    // The room has had its save already, so 778 can reach the file only through the one made on
    // closing.
    RUN(game, "set global.money 778\nstep 1");
    raw_close();
    game.step();
    EXPECT_TRUE(game.ended);
  }
  play game{{.data = folder, .paint = false}};
  // 778 shows that the last save was the one read. blur was 0 when it was saved and is 1 again, so
  // it isn't kept; tutorial_state is 1 where a new player has 0.
  RUN(game, "expect global.money = 778\nexpect global.blur = 1\nexpect global.tutorial_state = 1");
}

TEST(startup, a_save_that_failed_is_tried_again) {
  play game{{.paint = false}};
  const std::string in_the_way = working_directory + "bvldata2.next";
  std::filesystem::create_directory(in_the_way);
  RUN(game, "room rm_main_menu");
  int tries = 0;
  // A try clears global.save and its failure sets it again, so a step that ends with 0 counts as
  // one try. Fewer than 10 in 600 steps means a pause of many steps between them.
  for (int n = 0; n < 600; n++) game.step(), beside_wait(), tries += !global.save;
  EXPECT_LT(tries, 10) << "a full disk is left in peace";
  std::filesystem::remove(in_the_way);
  // No new wish to save is made here: the failed one has to be still standing, and its next try
  // must come within these 200 steps.
  for (int n = 0; n < 200; n++) game.step(), beside_wait();
  EXPECT_TRUE(file_exists("bvldata2"));
}

TEST(startup, the_back_key_leaves_or_asks) {
  play game{{.paint = false}};
  RUN(game, "room rm_title\nset global.start_game 0\nkey escape tap\nstep 2\nexpect global.back = 0");
  RUN(game, "set global.start_game 1\nroom rm_drag\nkey escape tap\nstep 2\nexpect global.back = 0");
  RUN(game, "room rm_partshop\nkey escape tap\nstep 1\nexpect count.ob_loading = 1\nuntil room = rm_main_menu 22");
  // newuser is cleared so that the question for a name doesn't open in the menu; the one box
  // counted below is then the question about leaving.
  RUN(game, "expect global.back = 0\nset global.newuser 0\nstep 1");
  RUN(game, "key escape tap\nstep 2\nexpect room = rm_main_menu\nexpect count.ob_message = 1");
  EXPECT_TRUE(box_says("want to exit"));
}

TEST(startup, the_editor_leads_back_to_the_garage) {
  play game{{.paint = false}};
  RUN(game, "room rm_edit_wrap\nstep 20\nset global.back 1\nuntil room = rm_title 25\nexpect global.back = 0");
}

TEST(startup, adverts_come_before_the_first_and_fourth_of_eight_races) {
  play game{{.paint = false}};
  RUN(game, "room rm_drag");
  os_type = os_ios;
  global.ads_counter = 0;
  std::string shown;
  for (int race = 1; race <= 9; race++) {
    // The last race's object goes first, so that there is one at a time. Each new one decides
    // about its advert as it is created and moves the counter on.
    instance_destroy_all<ob_loading>();
    shown += instance_create<ob_loading>(0, 0).ad_playing ? '!' : '.';
  }
  // The counter goes round after eight: races 1 and 4 have an advert, and race 9 is a first race
  // again.
  EXPECT_EQ(shown, "!..!....!");
  global.tournament_mode = 1;
  EXPECT_EQ(instance_create<ob_loading>(0, 0).ad_playing, 0);
  // Nine races leave 1 in a counter of eight, and the race of the tournament hasn't moved it.
  EXPECT_EQ(global.ads_counter, 1);
  // Set back, as it doesn't belong to this game and later tests would still find iOS.
  os_type = os_windows;
}

TEST(startup, advert_events_raise_their_flags_only) {
  play game{{.paint = false}};
  auto& s = first<ob_settings>();
  // A reward counts only when the event also carries rewardName and rewardAmount, even if they are
  // empty or 0: the same AdRewarded without them raises nothing. Nor does an offerwall's AdOpened
  // raise the flag for videos.
  const struct {
    ds_map event;
    real globals::*flag;
    bool raised;
  } cases[] = {
      {{{"type", "Interstitial"}, {"name", "AdClosed"}, {"value", 1}}, &globals::v_interstitial_close, true},
      {{{"type", "Interstitial"}, {"name", "ShowFail"}, {"value", 0}}, &globals::v_interstitial_fail, true},
      {{{"type", "RewardedVideo"}, {"name", "AdFailed"}, {"value", 1}}, &globals::v_reward_fail, false},
      {{{"type", "RewardedVideo"}, {"name", "AdRewarded"}, {"value", 1}}, &globals::v_reward_close, false},
      {{{"type", "RewardedVideo"}, {"name", "AdEnded"}, {"value", "1"}}, &globals::v_reward_close, false},
      {{{"type", "RewardedVideo"}, {"name", "AdRewarded"}, {"value", 1}, {"rewardName", ""}, {"rewardAmount", 0}},
       &globals::v_reward_close,
       true},
      {{{"type", "Offerwall"}, {"name", "AdOpened"}, {"value", 1}}, &globals::v_reward_open, false},
      {{{"result", "error"}}, &globals::vtest_socialAsyncError, true},
      {{}, &globals::vtest_socialAsyncError, false},
  };
  for (auto& c : cases) {
    global.*c.flag = 0;
    s.async_social(c.event);
    EXPECT_EQ(global.*c.flag, c.raised) << json_encode(c.event);
  }
}

TEST(startup, gifts_from_the_cloud_come_once) {
  // A new player has 15000 money, 1 crate and 10 diamonds, so 25000 more make 40000. The endless
  // number is held at 999999999999 before it is added. A gift of 0 and a command written twice are
  // left alone, without a box.
  const struct {
    const char *command, *name;
    double becomes;
    bool told;
  } cases[] = {{"moneyadd25000", "money", 40000, true}, {"moneyadd99999999999999999999", "money", 1000000014999, true},
               {"moneyadd0", "money", 15000, false},    {"moneyadd5moneyadd5", "money", 15000, false},
               {"cratesadd3", "crates", 4, true},       {"diamondsadd5", "diamonds", 15, true},
               {"levelset40", "points", 40, true},      {"DONE", "money", 15000, false}};
  for (auto& c : cases) {
    play game{{.paint = false}};
    RUN(game, "set global.money_lvl 7\nroom rm_garage");
    global.facebook_did_login = global.login = 1;
    global.cloud_auto_load = 0;
    auto& player = flox_player_get();
    flox_entity_set(player, "change_player", c.command);
    RUN(game, "step 1\nexpect global.cloud_save_timer = 9000");
    RUN(game, std::string("expect global.") + c.name + " = " + std::to_string(c.becomes));
    EXPECT_EQ(box_is_open(), c.told) << c.command;
    // A command that was carried out is replaced by DONE, the mark that it has been given; one
    // that wasn't understood stays as it is.
    EXPECT_EQ(flox_entity_get(player, "change_player") == "DONE", c.told || c.command == std::string("DONE"));
    // The same command again, as if DONE had never arrived: even with steps and a save after it,
    // the sum must not grow a second time.
    flox_entity_set(player, "change_player", c.command);
    RUN(game, "step 2\nset global.save 1\nstep 3");
    RUN(game, std::string("expect global.") + c.name + " = " + std::to_string(c.becomes));
  }
}
