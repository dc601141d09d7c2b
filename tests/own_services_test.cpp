// What the game gives by itself, where no address of a service is set.
#include "content/prizes.h"

#include <algorithm>

#include "content/parts.h"
#include "game/data/deals.h"
#include "game/global.h"
#include "game/menu/o_dailyReward.h"
#include "game/menu/o_dailyRewardItem.h"
#include "game/online/krws.h"
#include "game/online/reward_service.h"
#include "runner/loop.h"
#include "tests/player.h"

TEST(spin_prizes, win_half_the_time_and_are_worth_a_quarter_of_a_crate) {
  constexpr int spins = 200000, spins_a_week = 24, diamond = 20000;
  double crate = 0;
  for (int tier = 1; tier <= crate_tiers; tier++)
    for (const prize& p : crate_prizes(tier)) {
      const auto* part = find_part(p.type, p.number);
      const double worth = part ? part->value : p.type == std::string("cash") ? p.number : 0;
      crate += worth / double(crate_prizes(tier).size()) * crate_odds[tier - 1] / 101;
    }
  const double each[] = {0, 0, 1, crate, diamond, 9e6, 3e5, 3e5, 3e5, 3e5, 1e6, 3e5, 2.5e6};
  random_set_seed(1);
  double won = 0, worth = 0, diamonds = 0;
  for (int n = 0; n < spins; n++) {
    const ds_list prizes = spin_prize();
    won += !prizes.items.empty();
    for (auto& p : prizes.items) {
      const double item = double(real(p.map()["i"])), amount = double(real(p.map()["a"]));
      worth += each[int(item)] * amount;
      if (item == 4) diamonds += amount;
    }
  }
  EXPECT_NEAR(won / spins, 0.5, 0.02);
  EXPECT_NEAR(worth / spins / crate, 0.25, 0.05);
  EXPECT_NEAR(diamonds / spins * spins_a_week, 10, 1);
}

struct own_rewards : testing::Test {
  own_folder data;
  std::unique_ptr<play> game;

  // the game as it was saved: the one before is gone without a goodbye
  void start() {
    game = nullptr;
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
  static double goods() {
    return double(real(global.money)) + 1e9 * double(global.crates + global.diamonds) +
           1e12 * part_rows("items").size();
  }
};

TEST_F(own_rewards, come_once_a_day_and_more_of_them_towards_the_end_of_the_week) {
  start();
  real all = 0;
  for (int more : {2, 2, 3, 3, 4, 4, 6, 2}) {
    claim();
    EXPECT_EQ(spins(), all += more);
    RUN(*game, "step 70");
    const auto& days = krws_dailyreward_list();
    EXPECT_TRUE(std::ranges::none_of(days, [](auto& day) { return !day.l && !day.c; })) << "one a day";
    EXPECT_NEAR(double(first<o_dailyReward>().v_dailyRewardTimeLeft), 43200, 100) << "at midnight";
    days_pass(1);
    RUN(*game, "step 70");
  }
  claim();
  days_pass(-3);
  RUN(*game, "key escape tap\nstep 30\ntap 1164 578\nstep 100\nkey enter tap\nstep 5");
  EXPECT_TRUE(first<o_dailyReward>().v_slotLeverStart) << "a clock set back brings no claim";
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
    EXPECT_TRUE(paid > 0 || (goods() > owned) == spun) << "the first spin always wins";
    paid += spun;
    left = spins();
    owned = goods();
  }
  EXPECT_EQ(paid, 2);
}
