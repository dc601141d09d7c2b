// Daily rewards and the slot machine, against a server that plays the service, on good days and bad ones.
#include "game/data/deals.h"
#include "game/global.h"
#include "game/menu/o_dailyReward.h"
#include "game/menu/o_dailyRewardItem.h"
#include "game/online/orws_control.h"
#include "game/rooms.h"
#include "game/ui/o_loadingBar.h"
#include "game/util/format.h"
#include "runner/boxes.h"
#include "runner/files.h"
#include "runner/services.h"
#include "tests/player.h"
#include "tests/reward_server.h"

// Plays the daily reward panel and its slot machine with keys and taps while reward_server
// answers. start() points a new game at the server and goes to the main menu, open_machine()
// brings up the panel, enter() claims or spins, and comes() steps the game until a condition
// holds. The tests then compare the player's money and goods with what they were before and with
// what the server has booked. The first test needs neither game nor server and checks the written
// form of the messages with these fixed keys.
static const rws_keys agreed = {"BrimvaleRewards7",
                                "7C-15-E2-9A-40-BD",
                                {2,   5,   9,   14,  20,  27,  35,  44,  54,  65,  77,  88,  98, 107,
                                 115, 122, 130, 139, 149, 160, 172, 185, 197, 208, 218, 231, 246},
                                48271};

TEST(reward_messages, are_written_as_agreed) {
  const std::string json = R"({"i":"4711","v":"0.3.4","s":"120345","n":"Zoë","q":"7"})",
                    body = "zOIexfd6jM4iczjM0SIitbrwp6ckiziiIyIyIDNmi8iSjiNwj4iEg4aiIuIIO0wImb0EiIA6yMIsJOIcIi";
  EXPECT_EQ(_krws_http_decode(agreed, body), json);
  EXPECT_EQ(_krws_http_hash(agreed, json), "947f0e02c3a7064b0610b81aed31351a4663e1f6");
  EXPECT_EQ(_krws_http_number(agreed, body), "3330699");

  // An empty result means that none of the names is reserved; otherwise it is the name that may
  // not be used.
  EXPECT_EQ(rws_reserved_key({{"n", "Zoë"}, {"d", "3"}}), "");
  EXPECT_EQ(rws_reserved_key({{"n", "Zoë"}, {"s", "3"}}), "s");

  // With 2 every second letter comes first, BDFH, and then the rest, ACEG; with 3 it is CFI and
  // then the rest. The case of 10 follows no such simple step: K and J move to the front and the
  // others keep their order.
  const struct {
    const char *text, *number, *shuffled;
  } cases[] = {{"ABCDEFGH", "2", "BDFHACEG"},
               {"ABCDEFGHIJ", "3", "CFIABDEGHJ"},
               {"ABCDEFGHIJKLMNOPQRSTUVWXYZ", "10", "KJABCDEFGHILMNOPQRSTUVWXYZ"}};
  for (auto& c : cases) EXPECT_EQ(_krws_http_shuffle(c.text, c.number), c.shuffled);
  // Whatever is written has to be read back unchanged, here for texts of 2 to 392 characters.
  // Steps of 13 make the lengths fall differently against any small block size.
  for (int length = 0; length < 400; length += 13) {
    const std::string text = "{" + std::string(size_t(length), 'a') + "}";
    EXPECT_EQ(_krws_http_decode(agreed, _krws_http_write(agreed, text)), text);
  }
}

// The server is declared first, so it is destroyed last and outlives the game that asks it.
struct rewards : testing::Test {
  reward_server server;
  std::unique_ptr<play> game;

  void start(const std::string& address) {
    // The old game has to be gone before the next is built; the assignment below alone would build
    // the new one while the old still lives.
    game = nullptr;
    setting_given("reward_address", address);
    game = std::make_unique<play>(play::options{.paint = false});
    global.newuser = global.tutorial = global.points = 0;
    global.start_game = 1;
    RUN(*game, "room rm_main_menu\nstep 60");
  }
  void start() { start(server.address("/Rewards/")); }
  static bool waits() {
    return krws_player_is_logining() || krws_dailyreward_list_is_loading() || krws_dailyreward_is_claiming() ||
           krws_freespin_is_claiming() || krws_item_amount_is_geting();
  }
  // Steps the game until the condition holds, at most 10000 times. It sleeps a millisecond a step
  // only while a request is under way, so the server gets real time and animations lose none. The
  // condition is called once more at the end, even after it has held, so one with side effects
  // must bear that.
  template <class Condition>
  bool comes(Condition c) {
    for (int n = 0; n < 10000 && !c(); n++) {
      if (waits()) usleep(1000);
      game->step();
    }
    return c();
  }
  static o_dailyReward& panel() { return first<o_dailyReward>(); }
  // True when spin, prize and claim are all over. Loading of the reward list is not part of it, so
  // whoever needs the list waits for that separately.
  static bool rests() {
    return !panel().reels.spins && !panel().v_slotLeverStart && !instance_exists<o_dailyRewardItem>() &&
           !krws_freespin_is_claiming() && !krws_item_amount_is_geting() && !panel().v_dailyRewardClaim;
  }
  void enter() { RUN(*game, "key enter tap\nstep 3"); }
  void open_panel() {
    // Taps are given in pixels, two to each unit of the room: 582, 289 becomes 1164, 578.
    game->tap(582 * 2, 289 * 2);
    game->step(5);
    // In a helper a failed ASSERT ends only the helper; the test that called it goes on.
    ASSERT_TRUE(instance_exists<o_dailyReward>());
  }
  void open_machine() {
    open_panel();
    ASSERT_TRUE(comes([] { return !instance_exists<o_loadingBar>() && panel().v_dailySpinsReady; }));
  }
  void close_panel() {
    RUN(*game, "key escape tap\nstep 3");
    EXPECT_FALSE(instance_exists<o_dailyReward>());
    // The list may still be loading after the panel has gone; waiting here lets the next opening
    // begin with no request left over.
    EXPECT_TRUE(comes([] { return !krws_dailyreward_list_is_loading(); }));
  }
  // The lever has to move at once with the key, before the server has said anything about the
  // prize.
  void spin() {
    enter();
    ASSERT_TRUE(panel().v_slotLeverStart);
    ASSERT_TRUE(comes(rests));
  }
  // what stands on the line; 0 when it isn't three of a kind
  static int three_of_a_kind() {
    // A reel counts only when a symbol stands exactly on the line, at distance 0. A reel that
    // stopped between two symbols leaves its 0 here, and the check below reports it.
    int on_line[3] = {};
    for (int k = 0; k < 3; k++)
      for (int n = 0; n < slot_machine::symbols; n++)
        if (panel().reels.reels[k].below_line(n) == 0) on_line[k] = panel().reels.reels[k].order[n];
    EXPECT_TRUE(on_line[0] && on_line[1] && on_line[2]);
    return on_line[0] == on_line[1] && on_line[1] == on_line[2] ? on_line[0] : 0;
  }
};

TEST_F(rewards, a_week_of_days_and_spins) {
  const auto one = [](int p, int i, int a) { return ds_list{ds_map{{"p", p}, {"i", i}, {"a", a}}}; };
  // Three entries with the same p form one prize: 1000000 in money, three crates and three
  // diamonds.
  ds_list three = one(14, 2, 1000000);
  ds_list_add(three, one(14, 3, 3)[0]);
  ds_list_add(three, one(14, 4, 3)[0]);
  // Two rows for each of the seven days, with what the player should gain; what is left out is 0.
  // The empty list is a spin that wins nothing. In the last two rows only the first entry pays:
  // the 5, the empty map and the entry without p are passed over.
  const struct {
    ds_list prizes;
    int money = 0, crates = 0, diamonds = 0, parts = 0;
  } spins[] = {{one(9, 2, 10000), 10000},
               {one(13, 2, 1000000), 1000000},
               {three, 1000000, 3, 3},
               {{}},
               {one(16, 3, 3), 0, 3},
               {one(17, 4, 1), 0, 0, 1},
               {one(19, 5, 1), 0, 0, 0, 1},
               {one(20, 6, 1), 0, 0, 0, 1},
               {one(26, 12, 1), 0, 0, 0, 1},
               {one(8, 2, 10000)},      // a pack that doesn't exist
               {one(10, 77, 10000)},    // an item that doesn't
               {one(27, 2, 500), 500},  // a symbol that no reel has
               {{ds_map{{"p", 9}, {"i", 2}, {"a", 70}}, 5, ds_map{}, ds_map{{"i", 2}, {"a", -60}}}, 70},
               {{ds_map{{"p", 10}, {"i", 2}, {"a", 50000}}, ds_map{{"p", 10}, {"i", 3}, {"a", 1}}}, 50000}};
  start();
  ASSERT_TRUE(comes(krws_is_ready));
  const int given[] = {2, 2, 3, 3, 4, 4, 6};
  for (int day = 0; day < 7; day++) {
    server.day = day + 1;
    // Clears spins left from the day before. Day 3 gives three and uses two, so the one left over
    // would otherwise spoil the count of day 4.
    server.set("spins", 0);
    open_machine();
    // open_machine() doesn't wait for the list, and the key below is meant to claim the day's
    // reward from it.
    ASSERT_TRUE(comes([] { return !krws_dailyreward_list_is_loading(); }));
    enter();
    ASSERT_TRUE(comes([] { return instance_exists<o_dailyRewardItem>(); })) << day;
    ASSERT_TRUE(comes(rests));
    EXPECT_EQ(server.number("claimed"), day + 1);
    EXPECT_EQ(panel().v_slotSpinsLeft, given[day]);
    for (int n = 0; n < 2; n++) {
      auto& s = spins[day * 2 + n];
      SCOPED_TRACE(day * 2 + n);
      // Taken after the day's reward has been paid, so only the spin shows in the differences.
      const real money = global.money, crates = global.crates, diamonds = global.diamonds;
      const size_t parts = part_rows("items").size();
      server.next_prize(s.prizes);
      spin();
      // Whether the row should pay decides what the reels must show: an unknown pack or item gives
      // nothing and may not show three of a kind either.
      const bool wins = s.money + s.crates + s.diamonds + s.parts > 0;
      const int symbol = wins ? reward::find(real(s.prizes[0].map()["p"])).symbol : 0;
      // A symbol beyond those on the reels is shown as the last one there, so p 27 still shows a
      // win for its 500.
      EXPECT_EQ(three_of_a_kind(), std::min(symbol, reward::symbols));
      EXPECT_EQ(real(global.money), money + s.money);
      EXPECT_EQ(global.crates, crates + s.crates);
      EXPECT_EQ(global.diamonds, diamonds + s.diamonds);
      EXPECT_EQ(part_rows("items").size(), parts + s.parts);
      EXPECT_EQ(panel().v_slotSpinsLeft, given[day] - 1 - n);
    }
    // The first two days give just two spins, both used by now, so the key must do nothing. Later
    // days have spins left, and the key isn't pressed.
    if (day < 2) enter();
    EXPECT_FALSE(panel().v_slotLeverStart) << "no spin is left";
    close_panel();
  }
  EXPECT_EQ(server.refusals, 0);
}

static const reward_server::fault faults[] = {reward_server::silent,  reward_server::cut,       reward_server::foreign,
                                              reward_server::damaged, reward_server::forged,    reward_server::refused,
                                              reward_server::huge,    reward_server::other_kind};

TEST_F(rewards, a_bad_answer_costs_and_gives_nothing) {
  start();
  ASSERT_TRUE(comes(krws_is_ready));
  server.next_prize({ds_map{{"p", 9}, {"i", 2}, {"a", 10000}}});
  // Enough for two spins with each of the eight faults.
  server.set("spins", 50);
  open_machine();
  // The first key claims the day's reward; those after it spin.
  enter();
  ASSERT_TRUE(comes(rests));
  int boxes = 0;
  for (auto fault : faults) {
    SCOPED_TRACE(fault);
    const real before = global.money;
    // All three are spoilt, as a spin may be followed by questions about amounts and the list.
    // Each fault is used up by one answer.
    for (auto* page : {"fsp_clm", "its_amr", "drw_ldl"}) server.spoil(page, fault);
    enter();
    ASSERT_TRUE(panel().v_slotLeverStart);
    ASSERT_TRUE(comes([&] {
      // Counted before closing. comes() calls this again after it has held, but the box is closed
      // by then and isn't counted twice.
      boxes += box_is_open();
      boxes_close();
      return rests();
    }));
    EXPECT_EQ(real(global.money), before);
    // A good spin pays exactly one prize, so the spoilt one is not paid late, and the machine
    // isn't stuck.
    spin();
    EXPECT_EQ(real(global.money), before + 10000);
  }
  EXPECT_EQ(boxes, 1) << "what is no answer at all is told once";
}

TEST_F(rewards, a_lost_claim_can_be_tried_again) {
  start();
  ASSERT_TRUE(comes(krws_is_ready));
  open_machine();
  // The service books the claim and only its answer is cut. The second try has to end with the two
  // spins of one day, not four.
  server.spoil("drw_clm", reward_server::cut);
  enter();
  ASSERT_TRUE(comes(rests));
  enter();  // the service has booked it the first time
  ASSERT_TRUE(comes(rests));
  EXPECT_EQ(server.number("claimed"), 1);
  EXPECT_EQ(panel().v_slotSpinsLeft, 2);
}

TEST_F(rewards, a_lost_login_is_tried_again_with_the_next_opening) {
  // Set before start(), because the login is sent while the game starts.
  server.spoil("plr_lgi", reward_server::refused);
  start();
  ASSERT_TRUE(comes([] { return !krws_player_is_logining(); }));
  EXPECT_FALSE(krws_is_ready());
  // Passes only if opening the panel logs in anew, as the first login was refused.
  open_machine();
}

TEST_F(rewards, a_logout_forgets_the_player) {
  start();
  ASSERT_TRUE(comes(krws_is_ready));
  EXPECT_TRUE(krws_player_check_id(player_id()));
  EXPECT_TRUE(krws_player_logout());
  EXPECT_TRUE(krws_player_is_loginingout());
  EXPECT_FALSE(krws_is_ready());
  EXPECT_TRUE(comes([] { return !krws_player_is_loginingout(); }));

  server.spoil("plr_lgi", reward_server::refused);
  start();
  ASSERT_TRUE(comes([] { return !krws_player_is_logining(); }));
  EXPECT_FALSE(krws_player_logout()) << "he never got in";
  open_panel();
  EXPECT_FALSE(krws_player_is_logining()) << "nor does he now";
}

TEST_F(rewards, a_developer_can_watch_the_replies) {
  setting_given("reward_replies", "1");
  start();
  // The running game has read the setting already, as the box below shows; cleared here, it
  // doesn't reach the tests after this one.
  setting_given("reward_replies", "");
  ASSERT_TRUE(comes(krws_is_ready));
  EXPECT_TRUE(box_is_open());
  boxes_close();
  // Switches the boxes off in the running game, so the next reply has to arrive without one.
  krws_debug_set(3, {}, {}, false);
  krws_dailyreward_list_load();
  ASSERT_TRUE(comes([] { return !krws_dailyreward_list_is_loading(); }));
  EXPECT_FALSE(box_is_open());
}

TEST_F(rewards, a_late_prize_is_paid_once_and_shown_by_itself) {
  start();
  ASSERT_TRUE(comes(krws_is_ready));
  server.set("spins", 2);
  // The kept day equals the server's day, so today's reward counts as claimed and the first key
  // spins.
  server.set("day", 1);
  server.next_prize({ds_map{{"p", 9}, {"i", 2}, {"a", 10000}}});
  open_machine();
  const real before = global.money;
  server.waits = true;
  enter();
  // However long the answer takes, the reels stay still: they need the prize to know where to
  // stop.
  game->step(500);
  EXPECT_FALSE(panel().reels.spins);
  enter();
  EXPECT_FALSE(panel().v_slotLeverStart) << "one after the other";
  server.waits = false;
  ASSERT_TRUE(comes([] { return instance_exists<o_dailyRewardItem>(); }));
  EXPECT_EQ(real(global.money), before + 10000);
  ASSERT_TRUE(comes(rests));
  spin();
  // Two prizes in all: a late one paid twice would show as 30000.
  EXPECT_EQ(real(global.money), before + 20000);
}

TEST_F(rewards, a_prize_is_the_players_before_he_sees_it) {
  start();
  ASSERT_TRUE(comes(krws_is_ready));
  server.set("spins", 1);
  server.set("day", 1);
  server.next_prize({ds_map{{"p", 9}, {"i", 2}, {"a", 10000}}});
  open_machine();
  enter();
  // The game starts with 15000, and the prize of 10000 is added while the reels still turn.
  ASSERT_TRUE(comes([] { return real(global.money) == 25000; }));
  EXPECT_EQ(real(global.moneyprevious), 15000) << "the counter tells nothing";
  // Escape doesn't close the panel during a spin.
  RUN(*game, "key escape tap\nstep 3");
  EXPECT_TRUE(instance_exists<o_dailyReward>());
}

TEST_F(rewards, without_a_service_the_panel_says_so) {
  // A logged out player is told at the next step, but an address where nobody listens has to fail
  // first, which may take up to 55 steps. The two reasons must differ.
  const struct {
    std::string address;
    bool logged_out;
    int steps;  // until it does
  } cases[] = {{server.address("/Rewards/"), true, 1}, {"http://127.0.0.1:1/Rewards/", false, 55}};
  std::string last;
  for (auto& c : cases) {
    start(c.address);
    if (c.logged_out) krws_player_logout();
    open_panel();
    game->step(c.steps);
    const std::string why = first<o_loadingBar>().why;
    EXPECT_FALSE(why.empty());
    EXPECT_NE(why, last);
    last = why;
    close_panel();
    game->step(40);
    // A panel that still caught the taps after closing would keep the player out of rm_test.
    game->tap(640, 300);
    game->step(10);
    EXPECT_EQ(room, rm_test) << "the menu works again";
  }
}

TEST_F(rewards, the_test_button_opens_one_panel) {
  start();
  instance_create<o_dalyButton>(320, view_yview + 60);
  // The button is held down for five steps, and only the first may open a panel.
  RUN(*game, "press 640 120\nstep 5\nrelease");
  EXPECT_EQ(instance_number<o_dailyReward>(), 1);
  EXPECT_FALSE(instance_exists<o_dalyButton>());
}

TEST(string_time_convert, shows_hours_minutes_and_seconds) {
  // Times are in milliseconds and cut, not rounded: 59999 is still 59 seconds. Hours run on past
  // 24, so 360000000 gives 100.
  const std::pair<double, const char*> cases[] = {
      {0, "00:00:00"}, {59999, "00:00:59"}, {3725000, "01:02:05"}, {360000000, "100:00:00"}};
  for (auto& [time, text] : cases) EXPECT_EQ(string_time_convert(time), text);
}
