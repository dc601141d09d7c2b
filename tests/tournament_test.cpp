// Tournaments: who meets whom, three rounds on the strip, one fee and one purse, and the ways to leave early.
#include <set>

#include "content/cars.h"
#include "game/car/ob_ai_car.h"
#include "game/car/ob_car.h"
#include "game/car/rival_cars.h"
#include "game/data/savegame.h"
#include "game/global.h"
#include "game/online/tournament_score.h"
#include "game/race/ob_story_map.h"
#include "game/race/ob_tournament.h"
#include "game/rooms.h"
#include "game/ui/ob_message.h"
#include "runner/services.h"
#include "tests/player.h"
#include "tests/small_server.h"

// The helpers follow one tournament: pay_fee goes from the garage to the bracket, race from the
// bracket to a result, and nothing_is_left checks that the way out has cleared everything. They
// build on each other, since each one expects the room in which the one before it ended.
struct tournaments : player {
  static constexpr real left = 192, middle = 320, right = 448, cards_y = 132;
  // Both lists go by the index in tournament_classes: class 0 has the middle card and a power of
  // 600.
  static constexpr real cards[] = {middle, left, right}, powers[] = {600, 300, 900};  // by class

  void SetUp() override { global.newuser = global.tutorial = 0; }

  // as the race menu does, with a car of the right class
  void pay_fee(real card, real power) {
    enter("rm_test", 60);
    touch(49, 336);  // DRAG
    touch(right, cards_y);
    // A reference into the chosen car, so what is set here counts for the game at once.
    real& nitrous = global.car_s[global.car_sel].nos_hp;
    nitrous = 0;
    game.step();
    // Each unit of nitrous is worth 0.15 of power. The step before has worked out class_ without
    // any, so a car of 450 that needs 600 gets 150 / 0.15 = 1000.
    nitrous = (power - global.class_) / 0.15;
    touch(card, cards_y);
    touch(middle, cards_y, 3);  // START
    // It was only meant to get past the entry, and the races are driven without it.
    nitrous = 0;
    ASSERT_EQ(room, rm_tourn);
  }

  // From the bracket to the result. One of the two sleeps at the lights.
  void race(bool wins) {
    RUN(game, "until room = rm_drag 500\nuntil global.pre_drag2 = 1 130");
    RUN(game, "key right down\nstep 37\nkey right up\nuntil global.start_drag = 1 300");
    // To win, the rival reacts 300 steps late. To lose, he reacts at once and the player lets 300
    // steps go by after the start.
    first<ob_ai_car>().reaction = wins ? 300 : 0;
    RUN(game, "until global.go = 1 500");
    game.step(wins ? 0 : 300);
    game.run("key right down");
    until_result();
    RUN(game, "key right up\nstep 230");
  }
  void until_result() {
    for (int n = 0; n < 1500 && !instance_exists<ob_complete>(); n++) {
      const auto& car = first<ob_car>();
      // Changes gear close to the limit, but at most every tenth step, so that one change can work
      // before the next is asked for.
      if (car.RPM > car.REV_LIMIT - 500 && n % 10 == 0) game.tap(944, 544);
      game.step();
    }
    ASSERT_TRUE(instance_exists<ob_complete>());
  }
  void nothing_is_left() {
    RUN(game, "until room = rm_main_menu 60\nstep 25");
    EXPECT_EQ(global.tournament_mode, 0);
    EXPECT_EQ(global.tournament_status, tournament::none);
    EXPECT_EQ(global.tournament_type, tournament::none);
    EXPECT_EQ(global.difficulty, 1);
  }
};

TEST_F(tournaments, cost_one_fee_and_pay_one_purse) {
  enter("rm_main_menu", 3);
  for (int n = 0; n < 3; n++) {
    const auto& c = tournament_classes[n];
    SCOPED_TRACE(c.type);
    // Noted before the tournament starts, since the checks below compare with them.
    const real wins = global.highscore[8], fee = c.fee, purse = c.purse;
    global.money = 300000;
    pay_fee(cards[n], powers[n]);
    for (const char* round : {tournament::quarter, tournament::semi, tournament::final}) {
      SCOPED_TRACE(round);
      EXPECT_EQ(global.tournament_status, round);
      // Checked in every round: the fee is taken once, and winning a round neither costs nor pays
      // anything here.
      EXPECT_EQ(real(global.money), 300000 - fee);
      EXPECT_TRUE(audio_is_playing(bgm_title)) << "the race has only paused it";
      race(true);
      EXPECT_FALSE(audio_is_playing(bgm_title));
      // Only the third win is the cup: it brings the purse and raises the count of cups by one,
      // before the result is left.
      const bool cup = round == tournament::final;
      EXPECT_EQ(global.winnings, cup ? purse : real(0));
      EXPECT_EQ(global.highscore[8], wins + cup) << "also if the game ends here";
      touch(middle, 315);  // on
      ASSERT_EQ(room, rm_tourn);
    }
    EXPECT_EQ(global.highscore[8], wins + 1);
    RUN(game, "until global.back = 1 500");
    nothing_is_left();
    EXPECT_EQ(real(global.money), 300000 - fee + purse);
  }
}

// the record that a report holds, as text
static std::string read_report(std::string body) {
  // Takes out the characters that were mixed in. The order matters, as each place counts in the
  // text that the earlier removals have left: after the 4th is gone, the 11th of the rest is the
  // 12th of the whole. Places beyond the end are skipped.
  for (int at : {4, 11, 19, 37, 53, 71, 89, 113})
    if (int(body.size()) > at) body.erase(size_t(at - 1), 1);
  return base64_decode(body);
}
static void wait_for_report(play& game, small_server& server, size_t number) {
  // The answer takes real time, so each round sleeps a little and also steps the game, which may
  // have to go on sending.
  for (int n = 0; n < 1000 && server.asked().size() < number; n++) {
    usleep(2000);
    game.step();
  }
  ASSERT_EQ(server.asked().size(), number);
}

// Each defeat is reported to a server that only says "404", and nobody notices.
TEST_F(tournaments, end_with_the_first_defeat) {
  small_server server;
  setting_given("tournament_address", server.address());
  setting_given("developer", "1");
  setting_given("social_test_id", "4711");
  // Reports are only sent for somebody who is logged in.
  facebook_login({}, 0);
  const struct {
    int entered, rounds_won;
    // The first letter decides below how the race is lost.
    const char* how;
  } defeats[] = {{0, 0, "slow"}, {0, 2, "false start"}, {1, 0, "broken engine"},
                 {1, 1, "slow"}, {2, 1, "false start"}, {2, 2, "slow"}};
  size_t reports = 0;
  for (auto [entered, rounds_won, how] : defeats) {
    SCOPED_TRACE(std::string(tournament_classes[entered].type) + ", " + how + " in round " + string(rounds_won + 1));
    const real wins = global.highscore[8];
    // Exactly 5000 is left once the fee is paid, and the same must be there at the end.
    global.money = tournament_classes[entered].fee + 5000;
    pay_fee(cards[entered], powers[entered]);
    for (int n = 0; n < rounds_won; n++) {
      race(true);
      touch(middle, 315);
      ASSERT_EQ(room, rm_tourn);
    }
    // Slow is lost at the lights. A false start drives off before the go, and a broken engine
    // starts well and gets its damage 60 steps later.
    if (*how == 's') {
      race(false);
    } else {
      RUN(game, "until room = rm_drag 500\nuntil global.pre_drag2 = 1 130");
      RUN(game, "key right down\nstep 37\nkey right up\nuntil global.start_drag = 1 300");
      RUN(game, *how == 'f' ? "until global.start_drag_ai = 1 300\nstep 105\nkey right down"
                            : "until global.go = 1 500\nkey right down\nstep 60\nset global.engine_dmg 201");
      until_result();
      RUN(game, "key right up\nstep 230");
    }
    touch(middle, 315);
    EXPECT_EQ(room, rm_drag) << "no way on";
    // The server keeps all earlier reports, so the number to wait for grows with each defeat.
    wait_for_report(game, server, ++reports);
    const ds_map report = json_decode(read_report(server.asked().back().body)).value_or(ds_map());
    // The place is -5, -3 or -1 after none, one or two rounds won.
    EXPECT_EQ(report["p"].text(), string(-5 + 2 * rounds_won));
    EXPECT_EQ(report["y"].text(), string(tournament_classes[entered].code));
    EXPECT_FALSE(instance_exists<ob_message>());
    touch(225, 315);
    nothing_is_left();
    EXPECT_EQ(real(global.money), 5000);
    EXPECT_EQ(global.highscore[8], wins);
  }
  // Settings outlast the game and would reach the tests that follow.
  for (const char* name : {"tournament_address", "social_test_id", "developer"}) setting_given(name, "");
}

TEST_F(tournaments, eight_drivers_meet_and_winners_move_up) {
  auto in_slots = [](int from, int to) {
    std::set<int> taken;
    // A set counts each slot once, so two drivers in the same slot would make the number too
    // small.
    for (real slot : global.tournament_positions)
      if (slot >= from && slot <= to) taken.insert(int(slot));
    return taken.size();
  };
  // The draw is random, so one good bracket proves little.
  for (int again = 0; again < 20; again++) {
    enter("rm_main_menu", 2);
    enter("rm_tourn", 2);
    // Eight drivers start in the slots 6 to 13, four winners move to 2 to 5, and two to 0 and 1.
    ASSERT_EQ(in_slots(6, 13), 8u);
    const struct {
      const char* round;
      int from, to;
    } rounds[] = {{tournament::semi, 2, 5}, {tournament::final, 0, 1}};
    for (auto& r : rounds) {
      const real before = global.tournament_positions[0];
      // Entering the room again plays the round that is due and moves its winners up.
      enter("rm_tourn", 125);
      EXPECT_EQ(global.tournament_status, r.round);
      EXPECT_EQ(in_slots(r.from, r.to), size_t(r.to - r.from + 1));
      // The first entry wins each time. Two neighbours share the slot above them: 6 and 7 both
      // lead to 2, 12 and 13 to 5, and then 2 and 3 to 0.
      EXPECT_EQ(global.tournament_positions[0], floor(before / 2) - 1);
      EXPECT_GT(tournament_opp_find(), 0);
    }
  }
}

TEST_F(tournaments, rivals_keep_name_and_car_and_are_driven_alike) {
  for (const char* wheels : {rwd, awd, fwd})
    for (int n = 0; n < 200; n++)
      for (bool light : {false, true})
        EXPECT_EQ(std::string(find_opponent_car(car_choose_random(wheels, light))->drivetrain), wheels);

  global.money = 15000;
  pay_fee(left, 300);
  RUN(game, "until count.ob_ai_car = 1 200\nstep 60");
  // This has to be a copy, because the car in the bracket is gone by the time the race has its
  // own.
  const rival_looks shown = first<ob_ai_car>();
  EXPECT_GT(first<ob_ai_car>().x, view_xview);
  EXPECT_EQ(first<ob_ai_car>().car_visible, 1);
  RUN(game, "until room = rm_drag 200\nstep 60");
  const rival_looks& races = first<ob_ai_car>();
  EXPECT_EQ(races.name, shown.name);
  EXPECT_EQ(races.car, shown.car);
  EXPECT_EQ(races.current_pal, shown.current_pal);
  EXPECT_EQ(races.player_skin, shown.player_skin);
}

TEST_F(tournaments, ask_before_the_fee_is_lost) {
  // The money as it would be saved now, which is not yet what the player sees.
  const auto saved = [] { return real(progress_list()[13]); };
  const real before = 5000 + tournament_classes[1].fee;
  global.money = before;
  pay_fee(left, 300);
  EXPECT_EQ(saved(), before) << "until the first race begins";
  // The question comes while the cars are already there, and 200 steps without an answer must not
  // start the race.
  RUN(game, "until count.ob_car = 1 200\nstep 100\nkey escape tap\nstep 200");
  EXPECT_EQ(room, rm_tourn) << "the race waits for the answer";
  touch(398, 283);  // NO
  RUN(game, "until room = rm_drag 200");
  EXPECT_EQ(saved(), 5000);

  enter("rm_tourn", 60);
  touch(38, 24, 30);
  touch(38, 44);  // the door
  ASSERT_TRUE(box_says("Exit the#Tournament"));
  touch(244, 283);  // YES
  nothing_is_left();
  EXPECT_EQ(real(global.money), 5000);

  // As after the third win: with the purse won there is nothing to lose, so escape leaves without
  // asking.
  global.tournament_status = tournament::final;
  enter("rm_tourn", 60);
  RUN(game, "key escape tap\nstep 2\nexpect count.ob_message = 0\nexpect global.back = 1");
}

TEST_F(tournaments, closing_the_window_asks_too) {
  pay_fee(left, 300);
  // Closing the window must only open the question and leave the game running.
  const auto close = [&] {
    raw_close();
    game.step(60);
    EXPECT_FALSE(game.ended);
    EXPECT_TRUE(box_says("Your Bet will be lost"));
  };
  close();
  touch(398, 283, 60);  // NO
  // The same question has to come during a race, once loading is over.
  RUN(game, "expect room = rm_tourn\nuntil room = rm_drag 400\nuntil count.ob_loading = 0 200");
  close();
  touch(244, 283);  // YES
  EXPECT_TRUE(game.ended);
}

TEST_F(player, finds_his_way_on_the_story_map) {
  enter("rm_story_map", 90);
  auto& map = first<ob_story_map>();
  // Pins are placed in the room, while a touch is given within the view.
  const auto tap_pin = [&](int n) { touch(map.story_pos[n].x - view_xview, map.story_pos[n].y - view_yview, 40); };
  tap_pin(8);
  EXPECT_EQ(map.story_current_pos, 8);
  EXPECT_GT(map.story_pos[8].reveal, 0.9);

  const real before = view_xview;
  RUN(game, "drag 900 600 700 600 10\nstep 20");  // from open water
  // The 200 pixels of the window are 100 in the view, and pulling to the left moves the view to
  // the right.
  EXPECT_NEAR(double(view_xview), double(before) + 100, 2);
  EXPECT_EQ(map.story_current_pos, 8);

  touch(36, 22, 30);  // the tab
  touch(36, 42);      // the door
  EXPECT_EQ(global.back, 1);
}

TEST(tournament, is_over_when_the_game_is_closed) {
  const own_folder data;
  {
    play game{{.data = data.path, .paint = false}};
    global.newuser = 0;
    global.tournament_type = "light";
    global.money = 5000;
    // The game is closed in the bracket, before any race, so the fee must not be lost.
    RUN(game, "room rm_tourn\nstep 20\nexpect global.tournament_status = quarter");
  }
  play game{{.data = data.path, .paint = false}};
  EXPECT_EQ(real(global.money), 5000);
  EXPECT_EQ(global.tournament_status, tournament::none);
}

TEST(tournament, tells_who_was_cut_off_that_the_fee_is_gone) {
  const own_folder data;
  {
    play game{{.data = data.path, .paint = false}};
    global.newuser = 0;
    global.tournament_type = "light";
    global.tournament_bet = 10000;
    // The race has begun and the save is done before the game is closed, so the next start can
    // know of the bet.
    RUN(game, "room rm_tourn\nuntil room = rm_drag 500\nuntil global.save = 0 100");
  }
  play game{{.data = data.path, .paint = false}};
  RUN(game, "until room = rm_main_menu 80\nstep 40");
  EXPECT_TRUE(box_says("Your Bet of $10,000 is lost"));
}

TEST(tournament_report, is_signed) {
  small_server server;
  play game{{.paint = false}};
  setting_given("tournament_address", server.address());
  setting_given("reward_password", "01-23-45-67-89-AB");
  setting_given("developer", "1");
  setting_given("social_test_id", "4711");
  EXPECT_FALSE(report_tournament(false, -3)) << "nobody is logged in";
  facebook_login({}, 0);
  game.step(2);
  global.name = "ACE";
  global.tournament_type = "king";
  // The report holds whole units, so the fraction is dropped.
  global.tournament_time_best = 12345.6;
  EXPECT_TRUE(report_tournament(false, -3));
  wait_for_report(game, server, 1);
  auto [page, query, head, body] = server.asked()[0];
  EXPECT_EQ(page, "/brimvale/tournament_upload.php");
  // The signature covers the id, the time, the place and the password from the settings, joined in
  // this order without anything between them.
  EXPECT_EQ(query, "auth=" + md5_string_utf8("471112345-301-23-45-67-89-AB"));
  EXPECT_EQ(read_report(body),
            json_encode({{"n", "ACE"}, {"i", "4711"}, {"y", "1"}, {"r", "0"}, {"t", "12345"}, {"p", "-3"}, {"c", ""}}));
  for (const char* name : {"tournament_address", "reward_password", "social_test_id", "developer"})
    setting_given(name, "");
}
