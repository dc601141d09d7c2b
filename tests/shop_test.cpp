// A customer in the part shop buys whatever there is, fits it and sells it again.
#include "content/part_types.h"
#include "game/data/database.h"
#include "game/data/deals.h"
#include "game/garage/ob_parts.h"
#include "game/garage/ob_partshop.h"
#include "game/global.h"
#include "game/ui/ob_banner.h"
#include "game/ui/ob_message.h"
#include "tests/player.h"

struct shop : player, testing::WithParamInterface<const char*> {
  static constexpr real buy_x = 564, deal_y = 330, shop_x = 60, my_parts_x = 172, yes_x = 244, yes_y = 283;

  void open(const char* type) {
    enter("rm_partshop", 30);
    global.money = 1e9;
    const shelf_area& at = find_type(type).shelf.touch;
    touch((at.left + at.right) / 2, (at.top + at.bottom) / 2 - view_yview, 20);
    ASSERT_EQ(first<ob_partshop>().inv_type, type);
  }
  // the deal's banner has to go first
  void deal() {
    touch(buy_x, deal_y, 2);
    while (instance_exists<ob_banner>()) game.step();
  }
  static ob_parts& cards() { return first<ob_parts>(); }
  void show(int n) {
    cards().row.jump(100 * n);
    game.step();
  }
};

TEST_P(shop, buys_fits_and_sells_all_of_a_shelf) {
  if (GetParam() == std::string("intake")) fit(give_part("turbo", 15), 1);  // or no scoop can be fitted
  car_record before = global.car_s[1];
  open(GetParam());
  const real stock = db_table_size("items");
  const int count(cards().cards.size());
  ASSERT_GE(count, 5);
  for (int n = 0; n < count; n++) {
    show(n);
    const part_row part = *selected_part();
    const real money = global.money;
    const auto owned = part_rows("items", part.type).size();
    deal();
    SCOPED_TRACE(part.name);
    ASSERT_EQ(real(global.money), money - part.value);
    const auto now = part_rows("items", part.type);
    ASSERT_EQ(now.size(), owned + 1);
    const part_row& mine = now.back();
    ASSERT_EQ(mine.number, part.number);
    if (can_fit(mine, 1)) {
      ASSERT_TRUE(fit(mine.id, 1));
      ASSERT_EQ(fitted_part(part.type, 1), mine.id);
    }
  }

  touch(my_parts_x, deal_y, 20);
  ASSERT_EQ(int(cards().cards.size()), count);
  for (int left = count; left > 0; left--) {
    show(left - 1);
    const part_row part = *selected_part();
    const real money = global.money, value = real(worth(part));
    ASSERT_GT(value, 0);
    deal();
    if (part.slot) {
      game.step(10);
      ASSERT_TRUE(box_says("Sell " + part.name));
      touch(yes_x, yes_y, 2);
      while (instance_exists<ob_banner>() || instance_exists<ob_message>()) game.step();
    }
    ASSERT_EQ(real(global.money), money + value) << part.name;
    ASSERT_FALSE(find_item(part.id));
  }
  EXPECT_EQ(db_table_size("items"), stock);
  before.rim = global.car_s[1].rim;  // no stock rim shows it
  for (int c = 0; c < car_record::columns; c++) EXPECT_EQ(global.car_s[1].column(c), before.column(c)) << c;
}

static std::vector<const char*> shelves() {
  std::vector<const char*> types;
  for (auto& type : part_types)
    if (type.shelf.label) types.push_back(type.name);
  return types;
}
INSTANTIATE_TEST_SUITE_P(all, shop, testing::ValuesIn(shelves()), [](auto& of) { return std::string(of.param); });

TEST_F(player, the_shop_gives_clear_answers) {
  enter("rm_partshop", 30);
  global.money = 1000;
  auto tap_deal = [&] { touch(564, 330, 1); };
  touch(424, 300 - view_yview.v, 20);
  auto& row = first<ob_parts>().row;

  touch(399, 330, 10);  // the arrows show one part after the other
  EXPECT_EQ(row.stop(), 1);
  for (int n = 0; n < 2; n++) touch(604, 242, 2);  // as does the picture of the next one, also while they glide
  EXPECT_EQ(row.stop(), 3);
  for (int n = 0; n < 3; n++) touch(341, 330, 10);
  EXPECT_EQ(row.stop(), 0);
  touch(451, 330, 10);  // or lead to its ends
  EXPECT_EQ(row.aim, row.ends);
  touch(289, 330, 40);
  EXPECT_EQ(row.aim, 0);

  row.go(100);  // a tap while the strip glides
  game.step();
  EXPECT_FALSE(selected_part());
  EXPECT_TRUE(shown_part()) << "its name and price don't flicker";
  const real items = db_table_size("items");
  tap_deal();
  game.step(15);
  EXPECT_EQ(real(global.money), 1000);

  tap_deal();  // the dearest that he can pay, and at once again
  tap_deal();
  game.step(30);
  EXPECT_EQ(real(global.money), 0);
  EXPECT_EQ(db_table_size("items"), items + 1);
  tap_deal();
  game.step(3);
  EXPECT_EQ(db_table_size("items"), items + 1);
  EXPECT_FALSE(instance_exists<ob_banner>());

  // Escape closes the shelf, and only then the shop
  RUN(game, "key escape tap\nstep 5\nexpect room = rm_partshop");
  EXPECT_FALSE(instance_exists<ob_parts>());
  EXPECT_EQ(first<ob_partshop>().inv_type, "none");
  RUN(game, "key escape tap\nstep 2");
  EXPECT_TRUE(instance_exists<ob_loading>());
}
