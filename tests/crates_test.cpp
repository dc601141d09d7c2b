// Crates: what they hold and how often, and that a prize is neither lost nor given twice.
#include "content/prizes.h"

#include <cmath>
#include <map>

#include "content/parts.h"
#include "game/data/database.h"
#include "game/data/savegame.h"
#include "game/garage/ob_crate.h"
#include "game/global.h"
#include "game/rooms.h"
#include "game/ui/ob_message.h"
#include "tests/player.h"

// Checks crate prizes first through the tables and the random draw alone, then in a running game.
// The fixture's open() is the hinge: it makes a crate, takes back what chance awarded and calls
// hold() with a chosen prize. The tests that follow compare global and the item table before and
// after, and step the game beyond the crate's end to show that a prize granted at once isn't
// granted again.
TEST(crate_prizes, are_parts_of_the_catalogue) {
  for (int tier = 1; tier <= crate_tiers; tier++) {
    EXPECT_FALSE(crate_prizes(tier).empty());
    for (const prize& p : crate_prizes(tier))
      for (int n = p.number; n <= p.last; n++)
        EXPECT_TRUE(p.type == std::string("cash") || find_part(p.type, n) || n == own_livery) << p.type << " " << n;
  }
}

TEST(crate_prizes, come_as_often_as_they_should) {
  constexpr double crates = 100000;
  // A fixed seed repeats the same draws, so the tolerances below don't fail now and then by
  // chance.
  random_set_seed(1);
  std::map<int, int> tiers;
  std::map<std::pair<std::string, double>, int> found;  // of tier 4
  for (int n = 0; n < crates; n++) {
    tiers[crate_tier()]++;
    const auto [type, number] = crate_item_win(4);
    found[{type, double(number)}]++;
  }
  // The odds are shares of 101, not of 100: an entry of 50 would mean 50 / 101, about 0.495 of the
  // crates.
  for (int tier = 1; tier <= crate_tiers; tier++)
    EXPECT_NEAR(tiers[tier] / crates, crate_odds[tier - 1] / 101.0, 0.005) << tier;
  std::map<std::pair<std::string, double>, double> expected;
  // Entries are equally likely and a range is split evenly among its numbers. Of 10 entries, one
  // that spans 4 numbers would expect 100000 / 10 / 4 = 2500 of each number. The sum matters where
  // two entries share a number.
  for (const prize& p : crate_prizes(4))
    for (int n = p.number; n <= p.last; n++)
      expected[{p.type, n}] += crates / double(crate_prizes(4).size()) / (p.last - p.number + 1);
  // The spread of a count is about its square root, so 2500 expected prizes may miss by 6 * 50 =
  // 300.
  for (auto& [what, times] : expected)
    EXPECT_NEAR(found[what], times, 6 * std::sqrt(times)) << what.first << " " << what.second;
  // found[what] has added the expected keys by now, so a difference in size means a draw from
  // outside the table.
  EXPECT_EQ(found.size(), expected.size());
}

struct crates : player {
  void SetUp() override {
    enter("rm_title", 5);
    global.save = 0;
  }
  // a crate that holds this, and no longer what chance has brought
  ob_crate& open(const std::string& type, real number) {
    // Creating the crate already awards something. The item row lies outside global, so it is
    // deleted by its id, while the copy of global restores money and flags. hold() must come after
    // both, or its own award would be undone.
    const globals before = global;
    auto& crate = instance_create<ob_crate>(0, 0);
    db_record_delete("items", crate.prize.id);
    global = before;
    crate.hold(type, number);
    return crate;
  }
  size_t owned(const std::string& type) const { return part_rows("items", type).size(); }
};

TEST_F(crates, a_part_belongs_to_the_player_at_once) {
  const size_t before = owned("rims");
  const part_row won = open("rims", 102).prize;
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
    const auto& crate = open("cash", c.amount);
    // For cash, prize.number is the picture, not the sum: 5000 and 10000 share picture 1.
    EXPECT_EQ(crate.prize.number, c.picture) << c.amount;
    EXPECT_EQ(global.money, before + c.amount);
    game.step(40);
    EXPECT_EQ(global.moneyprevious, before);
    game.step(125);
    EXPECT_EQ(global.money, before + c.amount);
  }
}

TEST_F(crates, a_livery_waits_for_its_name) {
  open("decals", own_livery);
  // Taken while the crate is still open, so this list must already contain the livery that waits
  // for its name.
  const ds_list saved = progress_list();
  game.step(165);
  EXPECT_EQ(room, rm_garage);
  EXPECT_TRUE(box_says("Custom Decal"));

  global.decal_won = 0;  // the game was killed meanwhile
  progress_apply(saved);
  EXPECT_EQ(global.decal_won, 1);

  global.decals_loaded = 49;  // and the waiting one makes fifty
  EXPECT_EQ(open("decals", own_livery).prize.number, 104);
  EXPECT_EQ(global.decal_won, 1);
}

TEST_F(crates, pages_are_flicked_and_closed) {
  ask({.crate_info = true});
  game.step(10);
  // A reference into the message: it may be read only until the last tap closes the box.
  const auto& pages = first<ob_message>().crate_pages;
  RUN(game, "drag 1165 50 640 300 5");  // from the cross
  EXPECT_EQ(pages.place, 0);
  RUN(game, "drag 640 500 640 300 5\nstep 60");
  EXPECT_GT(pages.place, 90);
  EXPECT_TRUE(instance_exists<ob_message>());
  touch(582, 25);
  EXPECT_FALSE(instance_exists<ob_message>());
}
