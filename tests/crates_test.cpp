// Crates: what they hold and how often, and that a prize is neither lost nor given twice.
#include "content/prizes.h"

#include <map>

#include "content/parts.h"
#include "game/data/savegame.h"
#include "game/garage/ob_crate.h"
#include "game/global.h"
#include "game/rooms.h"
#include "game/ui/ob_message.h"
#include "tests/player.h"

TEST(crate_prizes, are_parts_of_the_catalogue) {
  const size_t counts[] = {55, 76, 70, 73};
  for (int tier = 1; tier <= crate_tiers; tier++) {
    EXPECT_EQ(crate_prizes(tier).size(), counts[tier - 1]);
    for (const prize& p : crate_prizes(tier))
      for (int n = p.number; n <= p.last; n++)
        EXPECT_TRUE(p.type == std::string("cash") || find_part(p.type, n) || n == own_livery) << p.type << " " << n;
  }
}

TEST(crate_prizes, come_as_often_as_they_should) {
  constexpr double crates = 100000;
  random_set_seed(1);
  std::map<int, int> tiers;
  std::map<std::pair<std::string, double>, int> found;  // of tier 4
  for (int n = 0; n < crates; n++) {
    tiers[crate_tier()]++;
    const auto [type, number] = crate_item_win(4);
    found[{type, double(number)}]++;
  }
  for (int tier = 1; tier <= crate_tiers; tier++)
    EXPECT_NEAR(tiers[tier] / crates, crate_odds[tier - 1] / 101.0, 0.005) << tier;
  const auto share = [&](const char* type, double number) { return found[{type, number}] / crates; };
  EXPECT_NEAR(share("turbo", 25), 2 / 73.0, 0.002);
  EXPECT_NEAR(share("cash", 1000000), 2 / 73.0, 0.002);
  EXPECT_NEAR(share("rims", 1154), 1 / 73.0 + 1 / 219.0, 0.002);
  EXPECT_NEAR(share("rims", 2204), 1 / 73.0 / 9, 0.001) << "the last of a range";
}

struct crates : player {
  void SetUp() override {
    enter("rm_title", 5);
    global.save = 0;
  }
  // makes chance bring such a prize, and opens a crate
  ob_crate& open(const std::string& type, real least = 0, real most = 1e9) {
    for (int seed = 1;; seed++) {
      random_set_seed(seed);
      const auto [found, number] = crate_item_win(crate_tier());
      if (found != type || number < least || number > most) continue;
      random_set_seed(seed);
      return instance_create<ob_crate>(0, 0);
    }
  }
  size_t owned(const std::string& type) const { return part_rows("items", type).size(); }
};

TEST_F(crates, a_part_belongs_to_the_player_at_once) {
  const size_t before = owned("rims");
  const part_row won = open("rims").prize;
  EXPECT_EQ(owned("rims"), before + 1);
  EXPECT_EQ(find_item(won.id)->mark, 1) << "marked as won";
  EXPECT_TRUE(global.save);
  EXPECT_EQ(room_speed, 60);
  RUN(game, "key escape tap\ntap 640 360\nstep 155");
  EXPECT_TRUE(instance_exists<ob_crate>()) << "nothing shortens it";
  game.step(5);
  EXPECT_FALSE(instance_exists<ob_crate>());
  EXPECT_EQ(room_speed, 30);
  EXPECT_EQ(owned("rims"), before + 1);
  EXPECT_EQ(room, rm_title);
}

TEST_F(crates, money_is_paid_once_and_shown_later) {
  const struct { double amount, picture; } cases[] = {{5000, 1}, {10000, 1}, {40000, 2}, {200000, 3}, {1000000, 4}};
  for (auto& c : cases) {
    const real before = global.money;
    const auto& crate = open("cash", c.amount, c.amount);
    EXPECT_EQ(crate.prize.number, c.picture) << c.amount;
    EXPECT_EQ(global.money, before + c.amount);
    game.step(40);
    EXPECT_EQ(global.moneyprevious, before);
    game.step(125);
    EXPECT_EQ(global.money, before + c.amount);
  }
}

TEST_F(crates, a_livery_waits_for_its_name) {
  open("decals", own_livery, own_livery);
  const ds_list saved = progress_list();
  game.step(165);
  EXPECT_EQ(room, rm_garage);
  EXPECT_TRUE(box_says("Custom Decal"));

  global.decal_won = 0;  // the game was killed meanwhile
  progress_apply(saved);
  EXPECT_EQ(global.decal_won, 1);

  global.decals_loaded = 49;  // and the waiting one makes fifty
  EXPECT_EQ(open("decals", own_livery, own_livery).prize.number, 104);
  EXPECT_EQ(global.decal_won, 1);
}

TEST_F(crates, pages_are_flicked_and_closed) {
  ask({.crate_info = true});
  game.step(10);
  const auto& pages = first<ob_message>().crate_pages;
  RUN(game, "drag 1165 50 640 300 5");  // from the cross
  EXPECT_EQ(pages.place, 0);
  RUN(game, "drag 640 500 640 300 5\nstep 60");
  EXPECT_GT(pages.place, 90);
  EXPECT_TRUE(instance_exists<ob_message>());
  touch(582, 25);
  EXPECT_FALSE(instance_exists<ob_message>());
}
