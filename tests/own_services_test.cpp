// What the game gives by itself, where no address of a service is set.
#include "content/prizes.h"

#include <algorithm>
#include <filesystem>

#include "content/parts.h"
#include "content/rewards.h"
#include "game/car/ob_ai_car.h"
#include "game/data/deals.h"
#include "game/global.h"
#include "game/menu/o_dailyReward.h"
#include "game/menu/o_dailyRewardItem.h"
#include "game/menu/objLeaderboard.h"
#include "game/online/board_service.h"
#include "game/online/krws.h"
#include "game/online/reward_service.h"
#include "game/ui/privacy.h"
#include "runner/files.h"
#include "runner/loop.h"
#include "runner/services.h"
#include "tests/player.h"

// Prizes are priced in money: cash at its amount, a part at its catalogue value, a crate at the
// average of its tier's prizes, weighted by crate_odds out of 101. The seed is set before the
// spins, so the verdict is the same from run to run.
TEST(spin_prizes, win_half_the_time_and_are_worth_a_quarter_of_a_crate) {
  constexpr int spins = 200000, spins_a_week = 24, diamond = 20000;
  double crate = 0;
  for (int tier = 1; tier <= crate_tiers; tier++)
    for (const prize& p : crate_prizes(tier)) {
      const auto* part = find_part(p.type, p.number);
      // A prize that is neither a catalogue part nor cash adds nothing to the crate's worth.
      const double worth = part ? part->value : p.type == std::string("cash") ? p.number : 0;
      crate += worth / double(crate_prizes(tier).size()) * crate_odds[tier - 1] / 101;
    }
  std::map<int, double> each = {{reward::cash, 1}, {reward::crates, crate}, {reward::diamonds, diamond}};
  for (auto& pack : reward::packs)
    if (pack.type) each[pack.item] = find_part(pack.type, pack.part)->value;
  random_set_seed(1);
  double won = 0, worth = 0, diamonds = 0;
  for (int n = 0; n < spins; n++) {
    const ds_list prizes = spin_prize();
    won += !prizes.items.empty();
    for (auto& p : prizes.items) {
      const int item = int(real(p.map()["i"]));
      const double amount = double(real(p.map()["a"]));
      worth += each[item] * amount;
      if (item == reward::diamonds) diamonds += amount;
    }
  }
  EXPECT_NEAR(won / spins, 0.5, 0.02);
  EXPECT_NEAR(worth / spins / crate, 0.25, 0.05);
  // A full week of claims brings 2+2+3+3+4+4+6 = 24 spins, so 10 diamonds a week come to about
  // 0.42 a spin.
  EXPECT_NEAR(diamonds / spins * spins_a_week, 10, 1);
}

// The hash covers the plain JSON followed by the key; base64 comes after. The key is read from the
// service at each call, so a test may change it and go on posting.
static web_answer post(const board_service& service, const std::string& player, real time,
                       const std::string& board = "mile") {
  const std::string score = json_encode({{"leaderboard", board}, {"score", time}, {"nick", player + "*417"}});
  return service.answer(
      "/Flox/flox_score.php" + web_address("", {{"id", player}, {"auth", md5_string_utf8(score + service.game_key)}}),
      base64_encode(score));
}
// Flattens a board into one string in the order the service gives, so one comparison checks
// players, values and ranking. Id and auth stay empty: reading a board needs no signature.
static std::string listed(const board_service& service, const std::string& scope, const std::string& board = "mile") {
  const auto answer = service.answer("/Flox/flox_leaderboard.php?id=&auth=",
                                     base64_encode(json_encode({{"leaderboard", board}, {"scope", scope}})));
  const ds_map page = json_decode(base64_decode(answer.text)).value_or(ds_map());
  std::string all;
  for (auto& row : page["score"].list().items) all += row.map()["playerId"].text() + string(row.map()["value"]) + " ";
  return all;
}

TEST(own_boards, keep_everybodys_best_of_the_day_the_week_and_all_time) {
  const own_folder folder;
  real today = 45005;  // a Monday
  // The clock reads today by reference, so adding to today moves the service on in time. The 0.6
  // puts it in the afternoon: the service has to find the day itself.
  board_service service{folder.path + "boards.json", "key", [&] { return today + 0.6; }};
  EXPECT_EQ(listed(service, "today"), "");
  // Ann posts 300, 100 and 250 and keeps 100, as less is better on this board.
  for (auto [player, time] : {std::pair("Ann", 300), {"Bo", 200}, {"Ann", 100}, {"Ann", 250}})
    EXPECT_TRUE(post(service, player, time).good());
  for (const char* scope : {"today", "thisWeek", "allTime"})
    EXPECT_EQ(listed(service, scope), "Ann100 Bo200 ") << scope;
  // Day 45011 is the Sunday of the same week: Bo's 220 heads a new day but can't displace his 200
  // of the week.
  today += 6;
  post(service, "Bo", 220);
  EXPECT_EQ(listed(service, "today"), "Bo220 ");
  EXPECT_EQ(listed(service, "thisWeek"), "Ann100 Bo200 ");
  // Day 45012 is a Monday again, so day and week both begin afresh.
  today += 1;
  EXPECT_EQ(listed(service, "today") + listed(service, "thisWeek"), "");
  EXPECT_EQ(listed(service, "allTime"), "Ann100 Bo200 ");

  post(service, "Ann", 1000, "crates"), post(service, "Bo", 2000, "crates"), post(service, "Ann", 1500, "crates");
  EXPECT_EQ(listed(service, "allTime", "crates"), "Bo2000 Ann1500 ") << "more are better";

  service.game_key = "another";
  const std::string forged = base64_encode("{}");
  EXPECT_EQ(service.answer("/Flox/flox_score.php?id=x&auth=1", forged).http_status, 403);
  // An empty file, a list in place of the map, a number in place of a list, and rows of the wrong
  // shape: each reads as an empty board, and the next post replaces it.
  for (const char* damaged : {"", "[]", "{\"mile\":7}", "{\"mile\":[7,{}]}"}) {
    file_write_all(service.file, damaged);
    EXPECT_EQ(listed(service, "allTime"), "") << damaged;
    EXPECT_TRUE(post(service, "Ann", 300).good());
    EXPECT_EQ(listed(service, "allTime"), "Ann300 ") << damaged;
  }
  // The name must be free first, as create_symlink throws when something is already there.
  file_delete(service.file);
  std::filesystem::create_symlink("/proc/self/mem", service.file);  // fails as a bad disk does
  // Contents that were read and make no sense may be replaced, but after a failed read the score
  // is refused and the file left alone. A link still in place shows that nothing was put over it.
  EXPECT_FALSE(post(service, "Ann", 200).good());
  EXPECT_TRUE(std::filesystem::is_symlink(service.file)) << "what can't be read may be whole";
}

TEST(privacy_policy, names_who_gets_what) {
  EXPECT_NE(privacy_policy().find("sends nothing"), std::string::npos);
  setting_given("cloud_address", "https://boards.example:8080/live");
  const std::string told = privacy_policy();
  // Settings outlast a test, so the address is taken back here; the text is already copied into
  // told.
  setting_given("cloud_address", "");
  EXPECT_EQ(told.find("sends nothing"), std::string::npos);
  // The bare host is named, without scheme, port or path.
  EXPECT_NE(told.find("leaderboards at boards.example."), std::string::npos);
}

// Plays the daily rewards through restarts on one data folder. The folder is declared before the
// game so that it is destroyed after it.
struct own_rewards : testing::Test {
  own_folder data;
  std::unique_ptr<play> game;

  // the game as it was saved: the one before is gone without a goodbye
  void start() {
    // The old game must close before the new one opens. With make_unique alone the new one would
    // be built first, and the old one's destructor would then call runner_close on it.
    game = nullptr;
    // Opening also puts the clock back to its fixed noon, so days passed before a restart are
    // undone.
    game = std::make_unique<play>(play::options{.data = data.path, .paint = false});
    global.newuser = global.tutorial = global.points = 0;
    global.start_game = 1;
    RUN(*game, "room rm_main_menu\nstep 60\ntap 1164 578\nstep 30");
    ASSERT_TRUE(instance_exists<o_dailyReward>());
  }
  void days_pass(int days) { clock_advance(days * 86400000.0); }
  void claim() {
    RUN(*game, "key enter tap\nuntil count.o_dailyRewardItem = 1 20\nuntil count.o_dailyRewardItem = 0 120");
  }
  static real spins() { return first<o_dailyReward>().v_slotSpinsLeft; }
  // One number for all that is owned: 5000 money, 2 crates, 1 diamond and 3 items give
  // 3003000005000. Money must stay below 1e9 to keep clear of the next group.
  static double goods() {
    return double(real(global.money)) + 1e9 * double(global.crates + global.diamonds) +
           1e12 * part_rows("items").size();
  }
};

TEST_F(own_rewards, come_once_a_day_and_more_of_them_towards_the_end_of_the_week) {
  start();
  real all = 0;
  // The eighth day starts again at 2, so the total runs 2, 4, 7, 10, 14, 18, 24, 26.
  for (int more : {2, 2, 3, 3, 4, 4, 6, 2}) {
    claim();
    EXPECT_EQ(spins(), all += more);
    RUN(*game, "step 70");
    const auto& days = krws_dailyreward_list();
    EXPECT_TRUE(std::ranges::none_of(days, [](auto& day) { return !day.l && !day.c; })) << "one a day";
    // Noon leaves 12 hours, which is 43200 seconds; days_pass moves by whole days and so keeps the
    // time of day.
    EXPECT_NEAR(double(first<o_dailyReward>().v_dailyRewardTimeLeft), 43200, 100) << "at midnight";
    days_pass(1);
    RUN(*game, "step 70");
  }
  claim();
  days_pass(-3);
  RUN(*game, "key escape tap\nstep 30\ntap 1164 578\nstep 100\nkey enter tap\nstep 5");
  // With no claim due, the same key pulls the lever instead.
  EXPECT_TRUE(first<o_dailyReward>().v_slotLeverStart) << "a clock set back brings no claim";

  start();  // days before the last claim
  all = spins();
  days_pass(1);
  RUN(*game, "key escape tap\nstep 30\ntap 1164 578\nstep 100");
  claim();
  EXPECT_GT(spins(), all) << "but the next day does";
}

// Each time the game is cut off a step later: a spin is there with its prize not given, or gone with it.
TEST_F(own_rewards, are_never_lost_or_doubled) {
  start();
  claim();
  real left = spins();
  EXPECT_EQ(left, 2);
  double owned = goods();
  int paid = 0;
  for (int steps = 0; left > 0 && steps < 12; steps++) {
    SCOPED_TRACE(steps);
    RUN(*game, "key enter tap\nstep " + std::to_string(steps));
    start();
    RUN(*game, "step 60");
    const bool spun = spins() < left;
    // A spin that is used up must have left goods behind, and one still there must not. After the
    // first paid spin the check is off, since a later one may win nothing.
    EXPECT_TRUE(paid > 0 || (goods() > owned) == spun) << "the first spin always wins";
    paid += spun;
    left = spins();
    owned = goods();
  }
  EXPECT_EQ(paid, 2);
}

// The first evening: a claim, a spin, a race, and all of it there again the next time.
TEST_F(own_rewards, a_new_player_finds_everything_again) {
  const auto place = [&] {
    EXPECT_TRUE(game->run_all("tap 218 48\nstep 60")) << game->why;
    return first<objLeaderboard>().leaderboard_msg;
  };
  start();
  claim();
  // The claim is made, so enter now spins, and the prize gets up to 400 steps to appear.
  RUN(*game, "key enter tap\nuntil count.o_dailyRewardItem = 1 400\nuntil count.o_dailyRewardItem = 0 120\nstep 10");
  EXPECT_EQ(spins(), 1);
  RUN(*game, "key escape tap\nstep 30");
  EXPECT_EQ(place(), "");
  RUN(*game,
      "set global.difficulty 1\nroom rm_drag\nuntil global.pre_drag2 = 1 200\nkey right down\nstep 37\nkey right up\n"
      "until global.start_drag = 1 300");
  first<ob_ai_car>().reaction = 300;  // he sleeps
  // The wait for global.save to be 0 comes last, as the restart below finds just what the folder
  // holds.
  RUN(*game,
      "until global.go = 1 600\nkey right down\nuntil count.ob_complete = 1 900\nkey right up\nstep 230\n"
      "expect global.highscore[6] = 1\nset global.points 0\nset global.back 1\nuntil room = rm_main_menu 60\nstep 60\n"
      "until global.save = 0 500");
  EXPECT_EQ(place(), "You placed on this leaderboard! (1)");
  const double owned = goods();
  start();
  RUN(*game, "step 30");
  EXPECT_EQ(spins(), 1);
  EXPECT_EQ(goods(), owned);
  RUN(*game, "key escape tap\nstep 30");
  EXPECT_EQ(place(), "You placed on this leaderboard! (1)");
  EXPECT_EQ(global.name_bank[0], "") << "no rival bears his name";
}
