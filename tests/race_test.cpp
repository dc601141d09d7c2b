// A race as the player meets it: the tree, the clocks, who wins, and what he has afterwards.
#include <algorithm>

#include "content/tournaments.h"
#include "game/car/ob_ai_car.h"
#include "game/car/ob_car.h"
#include "game/data/savegame.h"
#include "game/global.h"
#include "game/race/ob_complete.h"
#include "game/race/ob_hud.h"
#include "game/race/ob_shifter.h"
#include "game/race/ob_stage.h"
#include "game/race/ob_ticker.h"
#include "game/rooms.h"
#include "game/ui/ob_badge_award.h"
#include "runner/loop.h"
#include "runner/services.h"
#include "tests/player.h"

// Puts the player on the strip before each test. Some tests drive by script from there; others set
// the globals and call a helper that runs just the part in question, the official or the result
// board. Tests that go through several cases enter the room again for each, because cars, official
// and display belong to the room, while globals such as the highscores go on counting.
struct race : player {
  void SetUp() override { enter("rm_drag"); }

  // the official's view of one step: both cars stand where they are put
  void official(real car_x, real rival_x, real car_speed = 0, real rival_speed = 0) {
    // Only the official's end_step runs, so nothing moves by itself and no clock but his goes on.
    // A test that wants a moving car must hand in a new place at each call.
    auto& car = first<ob_car>();
    auto& rival = first<ob_ai_car>();
    car.x = car_x, car.xspeed = car_speed;
    rival.x = rival_x, rival.xspeed = rival_speed;
    first<ob_stage>().end_step();
  }
  void both_staged(int steps) {
    // Both cars report at the lights and stand at 750, the starting place, so each call is one
    // step of waiting for the tree.
    global.start_drag = global.start_drag_ai = 1;
    for (int n = 0; n < steps; n++) official(750, 750);
  }
  // as if both cars had just finished
  void show_result() {
    first<ob_stage>().confirm_race_status = 0;
    // The winner and the times are not touched here: the test sets them before the call, and after
    // entering the room.
    global.go = global.finish = global.ai_finish = 1;
    // Takes the display to the moment when the board comes, so that two steps are enough to create
    // it.
    first<ob_hud>().tmr = 410;
    game.step(2);
  }
  // which ends the game without a question; then as the next start finds it
  void close_window() {
    raw_close();
    game.step();
    ASSERT_TRUE(game.ended);
    // Overwrites the globals from the disk, so what the test compares afterwards is what was
    // saved.
    savegame_load();
  }
  void until_counted() {
    // The board has counted to its end at 241. The limit of 400 steps lets a stuck board fail the
    // test instead of hanging it. The board must already be there.
    for (int n = 0; n < 400 && first<ob_complete>().text_line_count < 241; n++) game.step();
  }
};

TEST_F(race, who_warms_no_tyres_is_told_again) {
  // The number after each condition is the most steps it may take. The banner has to go away and
  // come back while the player does nothing.
  RUN(game, "until global.pre_drag2 = 1 200\nuntil count.ob_banner = 0 100\nuntil count.ob_banner = 1 100");
  EXPECT_EQ(global.pre_drag2, 1);
}

TEST_F(race, who_holds_the_gas_on_warm_tyres_is_told_to_let_go) {
  RUN(game, "until global.pre_drag2 = 1 200\nkey right down\nuntil global.si = 18 300\nexpect count.ob_banner = 1");
  EXPECT_GT(first<ob_car>().tire_heat, 150);
  RUN(game, "key right up\nuntil global.start_drag = 1 60");
}

TEST_F(race, the_tree_counts_down_and_gives_the_start) {
  // The amber lights need 100 steps of standing still, then each stage takes 10 more, which makes
  // green the 130th step.
  both_staged(99);
  auto& tree = first<ob_stage>();
  EXPECT_FALSE(tree.stage3);
  both_staged(1);
  EXPECT_TRUE(tree.stage3);
  both_staged(10);
  EXPECT_TRUE(tree.stage4 && !tree.stage3);
  both_staged(10);
  EXPECT_TRUE(tree.stage5 && !tree.stage4);
  EXPECT_FALSE(global.go);
  both_staged(10);
  EXPECT_TRUE(global.go);
  // One step is 1000 / 30 milliseconds.
  EXPECT_NEAR(double(global.timer), 33.333, 0.001);  // the clock runs from this very step
  // Leaving is allowed from now on, even though the car has moved off its place.
  official(760, 760);
  EXPECT_FALSE(global.falsestart);
}

TEST_F(race, who_leaves_too_early_has_lost) {
  both_staged(99);
  official(756, 750);  // no amber yet: the tree just starts anew
  EXPECT_FALSE(global.falsestart);
  EXPECT_EQ(first<ob_stage>().start, 0);
  EXPECT_EQ(first<ob_car>().xpos, 750) << "he is put back, and told so";
  EXPECT_EQ(global.si, 12);

  // The count began anew, so 129 steps end just before green. The car leaves in the 130th, with
  // the ambers lit, and that is a false start.
  both_staged(129);
  official(756, 750);
  EXPECT_TRUE(global.falsestart);
  EXPECT_EQ(global.si, 11);
  // The loss is not booked at once, so the official gets time to close the race.
  both_staged(200);
  EXPECT_EQ(global.highscore[7], 1);
  EXPECT_EQ(global.win, 0);
}

TEST_F(race, the_first_over_the_line_wins) {
  struct {
    const char* what;
    // The line is at 15000 and a car is over it when its next step would take it there. In the
    // last case the player comes to 14951 + 50 = 15001 and the rival to 14940 + 55 = 14995, so the
    // player has won, although the rival is ahead three steps later.
    real car_x, rival_x, car_speed, rival_speed, winner;
  } cases[] = {
      {"player first", 14960, 14000, 50, 50, 1},
      {"rival first", 14000, 14960, 50, 50, 2},
      {"side by side", 14960, 14960, 50, 50, 1},
      {"both in this step, the rival further", 14960, 14970, 50, 50, 2},
      {"first by a pixel, then overtaken", 14951, 14940, 50, 55, 1},
  };
  for (auto& c : cases) {
    SCOPED_TRACE(c.what);
    enter("rm_drag");
    // Taken anew for each case, because the highscores keep counting from one to the next.
    const real wins = global.highscore[6], losses = global.highscore[7];
    global.win = 0, global.go = 1;
    // Long enough for the slower car to arrive too: from 14000 at 50 a step it needs about 20. The
    // steps after that show that a result is booked only once.
    for (int n = 0; n < 60; n++)
      official(c.car_x + n * c.car_speed, c.rival_x + n * c.rival_speed, c.car_speed, c.rival_speed);
    EXPECT_TRUE(global.finish && global.ai_finish);
    EXPECT_EQ(global.win, c.winner == 1);
    EXPECT_EQ(global.highscore[6] - wins, c.winner == 1);
    EXPECT_EQ(global.highscore[7] - losses, c.winner == 2);
  }
}

TEST_F(race, the_clock_stops_on_the_line_not_on_the_step) {
  global.go = 1;
  official(14900, 800, 40);
  EXPECT_FALSE(global.finish);
  official(14990, 800, 40);  // a quarter of the next step is left
  EXPECT_TRUE(global.finish);
  // Two whole steps and the 10 pixels still missing at 40 a step: 2 + 10 / 40 = 2.25 steps, about
  // 75 milliseconds.
  EXPECT_NEAR(double(global.timer), 33.3333 * 2.25, 0.001);
}

TEST_F(race, ends_for_a_car_that_never_moves) {
  global.go = 1;
  // At 30 steps a second this is one step more than 199 seconds. The rival has long arrived by
  // then; the player's race is ended for him as a loss.
  for (int n = 0; n < 199 * 30 + 1; n++) official(750, 750 + n * 10, 0, 10);
  EXPECT_TRUE(global.finish && global.ai_finish);
  EXPECT_EQ(global.win, 0);
  EXPECT_EQ(global.highscore[7], 1);
}

// An engine without force is as good as a broken one, also when it dies on the way to the lights.
TEST_F(race, a_dead_engine_loses_and_keeps_nobody_waiting) {
  for (bool on_its_way : {false, true}) {
    SCOPED_TRACE(on_its_way ? "on its way" : "after the start");
    enter("rm_drag");
    const real losses = global.highscore[7];
    RUN(game, "until global.pre_drag2 = 1 300\nkey right down\nstep 37\nkey right up\nuntil global.start_drag = 1 300");
    // Just short of the 750 where the cars are staged, so the engine fails before the tree can
    // begin.
    if (on_its_way) first<ob_car>().xpos = 740;
    else RUN(game, "until global.go = 1 500");
    // The gas is held down to show that the car really can't leave. The board must come all the
    // same.
    RUN(game, "set global.engine_dmg 155\nkey right down\nuntil count.ob_complete = 1 1200\nkey right up");
    EXPECT_EQ(global.highscore[7], losses + 1);
    EXPECT_EQ(race_time(global.timer), "--");
    EXPECT_EQ(first<ob_car>().reaction_set, 0) << "it has never left";
  }
}

TEST_F(race, hard_tells_when_it_is_up_to_the_player) {
  // The room is entered first and the difficulty set afterwards, before the first step in it.
  enter("rm_drag");
  global.difficulty = 3;
  RUN(game, "until count.ob_banner = 1 120\nexpect global.si = 10\nexpect global.stop_pedal = 0");
  EXPECT_FALSE(instance_exists<ob_loading>());
  EXPECT_GT(first<ob_car>().engine_start, 0) << "the engine is heard";
}

TEST_F(race, who_is_impatient_on_hard_still_gets_his_start) {
  global.difficulty = 3;
  // He drives off before he is told anything, and again later. Neither may keep the tree from
  // reaching green.
  RUN(game, "step 5\nkey right down\nstep 50\nkey right up\nexpect car.x > 550");
  RUN(game, "step 200\nkey right down\nstep 20\nkey right up\nuntil global.go = 1 600");
}

// As a tip tells him: the wheels spin once the clutch is out, and the brake keeps them spinning.
TEST_F(race, who_warms_his_tyres_on_hard_starts_faster) {
  // Steps needed to get from the start to 3000, with cold tyres at 0 and warm ones at 1.
  int needed[2];
  for (bool warm : {false, true}) {
    enter("rm_drag");
    global.difficulty = 3;
    // Fetched after entering, since the room makes a new car in each pass.
    auto& car = first<ob_car>();
    RUN(game, "until count.ob_banner = 1 120\nstep 8");
    if (warm) {
      // The engine is revved with the clutch in, the clutch let out, and the brake pressed only 8
      // steps later, when the wheels are already spinning.
      RUN(game, "key c down\nkey right down\nstep 30\nkey c up\nstep 8\nkey space down");
      for (int n = 0; n < 300 && car.tire_heat < 200; n++) game.step();
      RUN(game, "key right up\nstep 60\nkey space up\nstep 10");
    }
    // Both passes start from the same place and with the same keys, so the heat of the tyres is
    // the only thing that was prepared differently.
    car.put_back(750);
    RUN(game, "until global.go = 1 900\nkey c down\nkey right down\nstep 30\nkey c up");
    for (needed[warm] = 0; car.x < 3000; needed[warm]++) game.step();
    RUN(game, "key right up");
  }
  EXPECT_LT(needed[true], needed[false] - 5);
}

// Worked out by hand. Without a stat point only the bonus counts: 1000 and 300 for a win, 134 and 21 for a loss.
TEST_F(race, pays_what_it_says) {
  // Pairs of cases show single rules. A reaction of 0.4 is worth 5658 - 5639 = 19 in money and
  // nothing in experience. A semi-final pays no money, and a final won gives four times its
  // experience, 4 x 307 = 1228. A false start pays nothing, stat points or not.
  struct {
    const char* what;
    real win, falsestart, difficulty, race_l, money_lvl, exp_lvl;
    real timer, timer2, mph, reaction;
    const char *tournament, *round;
    real money, experience;
  } cases[] = {
      {"easy win", 1, 0, 1, 0, 0, 0, 12000, 13000, 100, 0.2, "", "", 750, 230},
      {"loss", 0, 0, 1, 0, 0, 0, 13000, 12000, 100, 0.2, "", "", 134, 21},
      {"false start", 0, 1, 1, 0, 5, 5, 0, 0, 20, 0, "", "", 0, 0},
      {"hard half mile with stat points", 1, 0, 3, 1, 3, 5, 17000, 21000, 150, 0.4, "", "", 5658, 681},
      {"reaction not taken", 1, 0, 3, 1, 3, 5, 17000, 21000, 150, 0, "", "", 5639, 681},
      {"semi-final won", 1, 0, 2, 0, 0, 0, 12000, 13000, 100, 0.2, "king", "semi", 0, 307},
      {"final won", 1, 0, 2, 0, 0, 0, 12000, 13000, 100, 0.2, "light", "final", tournament_classes[1].purse, 1228},
      {"final lost", 0, 0, 2, 0, 0, 0, 13000, 12000, 100, 0.2, "pro", "final", 0, 26},
  };
  for (auto& c : cases) {
    SCOPED_TRACE(c.what);
    enter("rm_drag");
    // winnings would otherwise carry over from the case before.
    global.win = c.win, global.falsestart = c.falsestart, global.winnings = 0;
    global.difficulty = c.difficulty, global.race_l = c.race_l;
    global.money_lvl = c.money_lvl, global.exp_lvl = c.exp_lvl;
    global.timer = c.timer, global.timer2 = c.timer2;
    global.tournament_mode = *c.tournament != 0;
    global.tournament_type = c.tournament, global.tournament_status = c.round;
    // With lvlexp at 0 and no level gained, lvlexp afterwards is exactly the experience of this
    // race.
    global.level = 60, global.lvlexp = 0;  // far from the next level
    first<ob_hud>().mph_clock = c.mph;
    first<ob_car>().reaction_set = c.reaction;
    show_result();
    // Checked before the board has counted; an ordinary win is only looked at after the counting.
    if (global.tournament_mode) {
      EXPECT_EQ(global.winnings, c.money) << "a purse is his at once";
    }
    until_counted();
    EXPECT_EQ(global.winnings, c.money);
    EXPECT_EQ(global.lvlexp, c.experience);
    EXPECT_EQ(first<ob_complete>().text_line_count, 241);
  }
}

TEST_F(race, records_earn_the_best_badge_they_reach) {
  struct {
    const char* what;
    // race_l picks the record, highscore[2] to highscore[4], and a lower time is better. From
    // 19999 to 7000 two marks are passed but only the better badge, 6, is given. 8200 becomes the
    // record without a badge, as it equals the mark, and 4900 is too fast to be believed and
    // changes nothing.
    real race_l, before, timer, badge, after;
  } cases[] = {
      {"first record, two marks at once", 0, 19999, 7000, 6, 7000},
      {"on the mark is not below it", 0, 19999, 8200, -1, 8200},
      {"a mark passed before", 0, 7100, 7050, -1, 7050},
      {"slower than the record", 0, 7100, 7150, -1, 7100},
      {"impossible", 0, 19999, 4900, -1, 19999},
      {"half mile", 1, 29099, 12499, 8, 12499},
      {"all marks of the mile", 2, 39999, 17900, 24, 17900},
  };
  for (auto& c : cases) {
    SCOPED_TRACE(c.what);
    enter("rm_drag");
    global.win = 1, global.falsestart = 0;
    // The rival's time is slower than any of the player's here, in keeping with the win.
    global.race_l = c.race_l, global.timer = c.timer, global.timer2 = 20000;
    global.highscore[2 + c.race_l] = c.before;
    show_result();
    EXPECT_EQ(global.highscore[2 + c.race_l], c.after);
    EXPECT_EQ(instance_exists<ob_badge_award>(), c.badge >= 0);
    if (c.badge >= 0) {
      EXPECT_EQ(first<ob_badge_award>().badge_num, c.badge);
    }
  }
}

TEST_F(race, badges_earned_together_are_shown_one_after_the_other) {
  global.win = 1, global.timer = 7000, global.timer2 = 20000;
  // Both old records fall in this race, the speed of 200 to 310 and the time of 9000 to 7000.
  global.highscore[1] = 200, global.highscore[2] = 9000;
  first<ob_hud>().mph_clock = 310;
  show_result();
  std::vector<real> seen;
  // Notes a badge only when its number differs from the last one seen, so the list gives the order
  // and not how long each was shown.
  for (int n = 0; n < 200; n++, game.step())
    if (instance_exists<ob_badge_award>() && (seen.empty() || seen.back() != first<ob_badge_award>().badge_num))
      seen.push_back(first<ob_badge_award>().badge_num);
  EXPECT_EQ(seen, (std::vector<real>{6, 14}));
  EXPECT_FALSE(instance_exists<ob_badge_award>());
}

TEST_F(race, experience_raises_levels_and_brings_crates) {
  global.win = 1, global.timer = 9000, global.timer2 = 12000;
  global.level = 1, global.lvlexp = 5000;  // enough for levels 2, 3 and 4
  const real crates = global.crates, points = global.points;
  show_result();
  until_counted();
  EXPECT_EQ(global.level, 4);
  // Each of the three levels brings a point, but together they bring just one crate.
  EXPECT_EQ(global.points - points, 3);
  EXPECT_EQ(global.crates - crates, 1 + first<ob_complete>().crate_win);  // one for levels, and perhaps one for the win
  // The level that the board shows has caught up with the real one.
  EXPECT_EQ(first<ob_complete>().level_prev, 4);
}

TEST_F(race, again_pays_at_once_and_starts_anew) {
  const whole money = global.money;
  global.win = 1, global.timer = 12000, global.timer2 = 13000;
  show_result();
  // The same place is touched twice. While the board is still counting, the touch must do nothing.
  touch(320, 315, 3);
  EXPECT_TRUE(instance_exists<ob_complete>());  // nothing to press yet
  until_counted();
  touch(320, 315, 4);
  EXPECT_FALSE(instance_exists<ob_complete>());
  EXPECT_EQ(real(global.money), real(money) + 750);
  // Cleared once the money is paid, so that the same win can't be paid twice.
  EXPECT_EQ(global.winnings, 0);
  EXPECT_FALSE(global.finish);
}

// Killed on the result screen: the next start finds everything that the board has shown.
TEST_F(race, the_result_is_kept) {
  global.start_game = 1;
  global.win = 1, global.timer = 7000, global.timer2 = 13000;
  // Close enough to the next level that this win crosses it, so that a changed level has to be
  // saved as well.
  global.level = 1, global.lvlexp = 1580;
  show_result();
  until_counted();
  // Not RUN: when the disk takes longer than this the test still goes on, and the comparisons
  // below decide.
  game.run("until global.save = 0 500");  // a busy disk takes its time
  // Loading adds the winnings still waiting to the money, so the sum is what the next start must
  // show. It is taken before the globals are wiped.
  const real money = global.money + global.winnings, level = global.level, lvlexp = global.lvlexp,
             crates = global.crates;
  EXPECT_EQ(level, 2);

  // Back to a new player's values, so that nothing can pass just because it was still in memory.
  global = globals();
  savegame_load();
  EXPECT_EQ(global.money, money);
  EXPECT_EQ(global.level, level);
  EXPECT_EQ(global.lvlexp, lvlexp);
  EXPECT_EQ(global.crates, crates);
  EXPECT_EQ(global.highscore[2], 7000);
}

TEST_F(race, who_closes_the_window_before_the_board_comes_is_paid) {
  global.start_game = 1;
  global.win = 1, global.timer = 12000, global.timer2 = 13000;
  const real money = global.money;
  first<ob_stage>().confirm_race_status = 0;
  // No step is made after this, so no board has worked out the pay. Closing has to do it, with the
  // same 750 and 230 as an easy win on the board.
  global.go = global.finish = global.ai_finish = 1;
  ASSERT_FALSE(instance_exists<ob_complete>());
  close_window();
  EXPECT_EQ(real(global.money), money + 750);
  EXPECT_EQ(global.lvlexp, 230);
}

TEST_F(race, who_has_won_a_final_may_close_the_window_before_the_rival_arrives) {
  global.start_game = 1;
  global.tournament_mode = 1, global.tournament_type = tournament_classes[0].type;
  global.tournament_status = tournament::final, global.fee_at_stake = tournament_classes[0].fee;
  const real money = global.money;
  global.go = 1, global.timer = global.timer2 = 12000;
  // The player is far over the line and the rival still on his way, so the final is decided but
  // the race is not over.
  official(20000, 8000, 50, 40);
  ASSERT_FALSE(global.ai_finish);
  close_window();
  EXPECT_EQ(real(global.money), money + tournament_classes[0].purse);
  // The stake is settled together with the purse; were it left, the next start would find a match
  // still open.
  EXPECT_EQ(global.fee_at_stake, 0);
}

TEST_F(race, who_has_lost_a_match_is_not_asked_about_a_bet) {
  global.start_game = 1;
  global.tournament_mode = 1, global.tournament_type = tournament_classes[0].type;
  global.tournament_status = tournament::quarter, global.fee_at_stake = tournament_classes[0].fee;
  // Nobody sets win here, so the finished race is a lost match. close_window also asserts that the
  // game ends within a step, without waiting for an answer.
  first<ob_stage>().confirm_race_status = 0;
  global.go = global.finish = global.ai_finish = 1;
  ASSERT_FALSE(instance_exists<ob_complete>());
  close_window();
  EXPECT_EQ(global.fee_at_stake, 0);
}

TEST_F(race, a_video_doubles_the_money_when_it_was_watched) {
  const struct {
    const char *advert, *does;
    int winnings;
  } cases[] = {{"", "step 170", 1500}, {"", "step 9\nkey escape tap\nstep 9", 750}, {"silent", "step 110", 750}};
  setting_given("developer", "1");
  for (auto& c : cases) {
    SCOPED_TRACE(std::string(c.advert) + c.does);
    setting_given("test_advert", c.advert);
    global.back = global.winnings = 0;
    enter("rm_drag");
    global.win = 1, global.timer = 12000, global.timer2 = 13000;
    show_result();
    until_counted();
    touch(415, 315, 4);
    RUN(game, c.does);
    EXPECT_EQ(global.winnings, c.winnings);
    // However the advert ended, the board must still take an Escape and lead back.
    RUN(game, "key escape tap\nstep 2");
    EXPECT_TRUE(global.back);
  }
}

TEST_F(race, the_result_answers_though_the_menu_was_open) {
  RUN(game, "step 80\nkey escape tap\nstep 20");
  ASSERT_TRUE(first<ob_hud>().out);
  // The board comes while the menu is still out, and its button has to get the touch.
  show_result();
  until_counted();
  touch(225, 315, 3);
  EXPECT_TRUE(global.back);
}

TEST_F(race, the_menu_quits_silences_and_starts_anew) {
  struct {
    const char* what;
    int button_y;
    real tournament, back, sound, restarted;
  } cases[] = {
      {"quit", 42, 0, 1, 1, 0},           {"sound", 112, 0, 0, 0, 0},
      {"again", 182, 0, 0, 1, 1},         {"no quitting a tournament", 42, 1, 0, 1, 0},
      {"nor repeating", 182, 1, 0, 1, 0}, {"but silence", 112, 1, 0, 0, 0},
  };
  for (auto& c : cases) {
    SCOPED_TRACE(c.what);
    global.back = 0, global.sound_v = 1, global.tournament_mode = c.tournament;
    enter("rm_drag");
    // A ref turns empty when its display is destroyed, so it tells whether the race began anew. A
    // plain reference would point at nothing after a restart.
    ref<ob_hud> display = &first<ob_hud>();
    game.step(70);  // until the loading screen is gone
    touch(36, 22, 30);
    touch(36, c.button_y, 4);
    EXPECT_EQ(global.back, c.back);
    EXPECT_EQ(global.sound_v, c.sound);
    EXPECT_EQ(!display, c.restarted);
  }
}

TEST_F(race, the_open_menu_covers_the_lane_keys) {
  enter("rm_cruise", 300);
  for (bool open : {false, true}) {
    if (open) {
      RUN(game, "key escape tap\nstep 30");
    }
    // Touching the lane area counts as holding the up key, but only while no menu lies over it.
    // The release lets the second pass start with no finger down.
    RUN(game, "press 40 300\nstep 1");
    EXPECT_EQ(bool(keyboard_check(vk_up)), !open);
    RUN(game, "release\nstep 2");
  }
}

TEST_F(race, the_strip_says_how_it_went) {
  struct {
    real win, falsestart, wins, losses;
    const char* round;
    std::string first_line, then;
  } cases[] = {
      {1, 0, 1, 0, "", "WINNER!", "GOOD JOB ACE!  YOU SECURED 1 WIN!"},
      {1, 0, 2, 0, "", "WINNER!", "GOOD JOB ACE!  YOU SECURED 2 WINS!"},
      {0, 0, 0, 1, "", "LOSE!", "BETTER LUCK NEXT TIME ACE!  YOU HAVE 1 LOSS."},
      {0, 0, 0, 3, "", "LOSE!", "BETTER LUCK NEXT TIME ACE!  YOU HAVE 3 LOSSES."},
      {0, 1, 0, 1, "", "FALSE START...", "FALSE START..."},
      {1, 0, 5, 0, "semi", "WINNER!", "ACE MADE IT INTO THE FINALS!"},
      {0, 0, 5, 0, "semi", "LOSE!", "ACE HAS FALLEN OUT OF THE TOURNAMENT"},
  };
  for (auto& c : cases) {
    SCOPED_TRACE(c.then);
    enter("rm_drag");
    global.name = "Ace";
    global.win = c.win, global.falsestart = c.falsestart;
    // These are the numbers the message must name. show_result books no further win or loss, so 1
    // stays 1 and gets the singular.
    global.highscore[6] = c.wins, global.highscore[7] = c.losses;
    global.tournament_mode = *c.round != 0, global.tournament_status = c.round;
    show_result();
    auto& strip = first<ob_ticker>();
    // tm is the message now running. The next one comes when the first has moved through, which
    // the loop below waits for.
    EXPECT_EQ(strip.ticker_message[strip.tm], c.first_line);
    while (strip.font_pos < 400) game.step();
    EXPECT_EQ(strip.ticker_message[strip.tm], c.then);
  }
}

TEST_F(race, the_lever_shifts_once_for_each_pull) {
  global.paddle_shift = 0;
  struct {
    const char* what;
    // A pull of 100 is 50 in the view and shifts; 78 is 39 and does not. Pulling on to 300 must
    // not shift a second time.
    int pixels;  // of the window, two for each of the view
    real difficulty, clutch, ups, downs;
  } cases[] = {
      {"up", -100, 1, 0, 1, 0},
      {"down", 100, 1, 0, 0, 1},
      {"too short", 78, 1, 0, 0, 0},
      {"far", -300, 1, 0, 1, 0},
      {"hardest, without the clutch", -100, 3, 0, 0, 0},
      {"hardest, with the clutch", -100, 3, 1, 1, 0},
  };
  for (auto& c : cases) {
    SCOPED_TRACE(c.what);
    enter("rm_drag");
    // The loading screen is removed rather than waited for, then the display gets three steps
    // before the first touch.
    instance_destroy_all<ob_loading>();
    game.step(3);
    global.difficulty = c.difficulty;
    real ups, downs;
    for (int n = 0; n < 12; n++) {
      // The finger goes a tenth of the way with each step, for -100 from 360 by 10 to 260, and
      // rests there for the last step. It is placed before the button goes down, so the pull
      // begins at the middle.
      raw_pointer(0, 1200, 360 + c.pixels * std::min(n, 10) / 10);
      if (n == 0) raw_button(0, mb_left, true);
      // The shift flags are cleared before each step, so their sum counts shifts and not how long
      // a flag stays up. The other two are cleared so that the staging can't hold back the lever.
      global.pre_drag = global.stop_pedal = global.shiftup = global.shiftdown = 0;
      first<ob_car>().clutch = c.clutch;
      game.step();
      ups += global.shiftup, downs += global.shiftdown;
    }
    // Let go and give the game a step to see it, or the next case would go on with the same pull.
    raw_button(0, mb_left, false);
    game.step();
    EXPECT_EQ(ups, c.ups);
    EXPECT_EQ(downs, c.downs);
  }
}
