// Money, parts and cars change hands: after each deal all three agree.
#include "game/data/deals.h"

#include <gtest/gtest.h>

#include "content/cars.h"
#include "content/parts.h"
#include "game/car/figures.h"
#include "game/data/database.h"
#include "game/data/ob_database.h"
#include "game/global.h"
#include "runner/files.h"
#include "runner/loop.h"
#include "tests/own_folder.h"

// Tests buying, fitting, taking off and selling on the data alone, without a room or a menu. Each
// test gets its own folder, a reset global and a new database object, with money enough for
// anything it buys. The deals work on item ids, while a car's record holds part numbers, so the
// tests compare the item's slot, the car's fields and the money after each deal. bought() and
// columns() serve them: one buys in a new step, the other copies a whole car for comparison.
struct trade : testing::Test {
  own_folder own;
  void SetUp() override {
    files_open(own.path, own.path);
    global = {};
    instance_create<ob_database>(0, 0);
    global.money = 1e9;
  }
  void TearDown() override {
    instance_destroy_all<ob_database>();
    instances_forget_dead();
  }
  static real bought(const char* type, real number) {
    // A second purchase of the same part within one step is refused, so each purchase here gets a
    // step of its own.
    step_count += 1;
    return buy_part(type, number);
  }
  static ds_list columns(real slot) {
    ds_list all;
    for (int c = 0; c < car_record::columns; c++) ds_list_add(all, global.car_s[slot].column(c));
    return all;
  }
};

TEST_F(trade, what_cannot_be_done_changes_nothing) {
  // Slot 2 now counts as taken. Together with slot 1 this leaves no room for another car, while
  // slot 3 serves as the place without one.
  global.car_slot[2] = 1;
  real turbo = bought("turbo", 9), other = bought("turbo", 8), scoop = bought("intake", 8),
       lip = bought("spoiler", stock_spoiler);
  ASSERT_TRUE(fit(turbo, 2));
  ASSERT_TRUE(scoop) << "sold also before the blower that it stands on";
  const auto first_car = columns(1), second_car = columns(2);
  // Exactly the price of turbo 9: the dearer turbo 8 is out of reach, and the purchase at the end
  // leaves 0.
  global.money = find_part("turbo", 9)->value;
  // Cleared after the preparations, so that a refused deal which still asks for saving is noticed.
  global.save = 0;
  const real rows = db_table_size("items");
  step_count += 1;
  EXPECT_FALSE(fit(turbo, 1)) << "on another car";
  EXPECT_FALSE(fit(other, 3)) << "no car there";
  EXPECT_FALSE(fit(scoop, 1)) << "no blower to stand on";
  EXPECT_FALSE(fit(lip, 1)) << "nobody would see it on this model";
  EXPECT_FALSE(fit(9999, 1));
  EXPECT_FALSE(take_off("turbo", 1)) << "stock already";
  EXPECT_FALSE(take_off("turbo,2", 2));
  EXPECT_FALSE(buy_part("turbo", 8)) << "too dear";
  EXPECT_FALSE(buy_part("turbo", 17)) << "not on sale";
  EXPECT_FALSE(take_off(other)) << "on no car";
  EXPECT_FALSE(sell_part(fitted_part("turbo", 1))) << "stock parts stay";
  EXPECT_FALSE(buy_car(hidden_car, {}));
  EXPECT_FALSE(buy_car(0, {})) << "no room";
  EXPECT_EQ(real(global.money), find_part("turbo", 9)->value);
  EXPECT_EQ(global.save, 0);
  EXPECT_EQ(db_table_size("items"), rows);
  EXPECT_EQ(columns(1), first_car);
  EXPECT_EQ(columns(2), second_car);

  // Still the same step as the refused purchases above, so a refusal doesn't use up the step.
  EXPECT_TRUE(buy_part("turbo", 9));
  EXPECT_FALSE(buy_part("turbo", 9)) << "twice in a step";
  EXPECT_EQ(real(global.money), 0);
}

TEST_F(trade, rims_front_and_rear) {
  auto& car = global.car_s[1];
  real first = bought("rims", 100), second = bought("rims", 101), third = bought("rims", 102);
  // The last argument picks the axle: 1 is the front, 2 the rear. rim_front holds the number plus
  // 1000, so rim 100 in front reads 1100.
  fit(first, 1, 1);
  EXPECT_EQ(car.rim, 100) << "beside a stock rim none fits";
  EXPECT_EQ(car.rim_front, 1100);
  fit(second, 1, 1);
  EXPECT_EQ(car.rim, 100);
  EXPECT_EQ(car.rim_front, 1101);
  EXPECT_EQ(find_item(first)->slot, 1);
  // Rim 102 replaces the first pair, which by now was only at the rear, so that item returns to
  // slot 0 while the second stays in front.
  fit(third, 1, 2);
  EXPECT_EQ(car.rim, 102);
  EXPECT_EQ(find_item(first)->slot, 0);
  EXPECT_EQ(find_item(second)->slot, 1);
  ASSERT_TRUE(take_off(third));
  EXPECT_EQ(find_item(third)->slot, 0);
  EXPECT_EQ(car.rim, 101) << "the pair that stays has wheels for both";
  EXPECT_EQ(car.rim_front, 1101);
  fit(third, 1, 2);
  // Selling the front pair also frees the rear one, whereas taking off the rear pair above left
  // the front pair on both axles.
  sell_part(second);
  EXPECT_EQ(car.rim_style, 18);
  EXPECT_EQ(find_item(third)->slot, 0);

  // The same rim number under another item id. The car looks no different afterwards, so only the
  // slots of the two items tell whether they were exchanged.
  const real twin = bought("rims", 102);
  fit(third, 1);
  ASSERT_TRUE(fit(twin, 1));
  EXPECT_EQ(find_item(third)->slot, 0);
  EXPECT_EQ(find_item(twin)->slot, 1);
}

TEST_F(trade, what_belongs_together_goes_together) {
  auto& car = global.car_s[1];
  real blower = bought("turbo", 15);
  ASSERT_TRUE(fit(blower, 1));
  real scoop = bought("intake", 8);
  ASSERT_TRUE(fit(scoop, 1));
  EXPECT_EQ(car.intake_weight, 15);
  ASSERT_TRUE(take_off("turbo", 1));
  // The scoop stands on the blower and comes off with it: the car's intake goes back to a weight
  // of 20 and no power, and the scoop is the player's again.
  EXPECT_EQ(car.intake_weight, 20);
  EXPECT_EQ(car.intake_hp, 0);
  EXPECT_EQ(find_item(scoop)->slot, 0);

  // a kit takes its panels along, also from the car
  const real rows = db_table_size("items");
  real kit = bought("bodykit", 3), again = bought("bodykit", 3);
  // Two kits add 8 rows, so each brings 4 into the table.
  EXPECT_EQ(db_table_size("items"), rows + 8);
  auto panels = part_rows("items", "bodykit front");
  // The second front panel is on the car when the first kit is sold. The sale takes the loose
  // panel first; the next sale finds only the fitted one and clears the car.
  ASSERT_TRUE(fit(panels[1].id, 1));
  ASSERT_TRUE(sell_part(kit));
  EXPECT_EQ(car.bodykit_front, 3) << "the other panel went first";
  ASSERT_TRUE(sell_part(again));
  EXPECT_EQ(car.bodykit_front, 0);
  EXPECT_EQ(db_table_size("items"), rows);

  // a painted livery gives the car its name
  db_query_insert("items", "decals", "Custom - \"a,b\"", 100, 1, 0, 10000000, 1, 0);
  real livery = db_table_size("items") ? part_rows("items", "decals").back().id : 0;
  ASSERT_TRUE(fit(livery, 1));
  EXPECT_EQ(global.decal_equipped[1], "Custom - \"a,b\"");
  EXPECT_FALSE(sell_part(livery));
  take_off("decals", 1);
  EXPECT_EQ(global.decal_equipped[1], "");
}

TEST_F(trade, cars) {
  EXPECT_FALSE(sell_car(1)) << "the last one";
  global.money = 2000;
  step_count += 1;
  real slot = buy_car(1, {2000});
  ASSERT_EQ(slot, 2);
  EXPECT_EQ(real(global.money), 0);
  auto& car = global.car_s[2];
  EXPECT_EQ(car.name, "noname");
  EXPECT_EQ(car.gear_1, 3.25);
  EXPECT_EQ(figures_of(car).weight, figures_of_model(1).weight);
  EXPECT_TRUE(take_off("spoiler", 2)) << "the lip on its boot";
  EXPECT_FALSE(take_off("spoiler", 2));

  // Red and then blue go over paint 7, and taking off blue brings back 7 and not red: the first
  // paint has to be remembered through both coats. Paint number 3 reads 2 here because the car
  // counts from 0.
  car.paint = 7;  // as it was bought
  const real red = give_part("paint", 2), blue = give_part("paint", 3);
  fit(red, 2);
  fit(blue, 2);
  EXPECT_EQ(car.paint, 2);
  take_off(blue);
  EXPECT_EQ(car.paint, 7);
  fit(red, 2);
  sell_part(red);
  EXPECT_EQ(car.paint, 7);
  global.money = 0;

  real exhaust = give_part("exhaust", 5);
  fit(exhaust, 2);
  global.car_sel = 2;
  // The exhaust adds nothing to the price. It comes off before the car goes and stays with the
  // player, as its slot 0 shows below.
  const real paid = find_car(1)->price * 0.85;
  EXPECT_EQ(real(sell_car(2)), paid);
  EXPECT_EQ(real(global.money), paid);
  EXPECT_EQ(global.car_sel, 1);
  EXPECT_EQ(find_item(exhaust)->slot, 0);
  EXPECT_FALSE(sell_car(2));
}

TEST_F(trade, a_part_on_trial) {
  auto& car = global.car_s[1];
  auto before = figures_of(car);
  // with_part works on a copy, so the car itself stays as it was and each trial starts from the
  // same figures.
  auto with = [&](const char* type, real number) {
    return figures_of(with_part(*find_item(give_part(type, number)), 1));
  };
  auto turbo = with("turbo", 9);
  const part& of_table = *find_part("turbo", 9);
  EXPECT_EQ(turbo.power, before.power);
  // The boost is a share of the engine's power. A table value of 10.35 gives (10.35 - 3) / 7.35 *
  // 0.55 = 0.55, so an engine of 200 would gain 110. It is kept apart from power, which stays the
  // same.
  EXPECT_EQ(turbo.boost_power, round((of_table.hp - 3) / 7.35 * 0.55 * before.power));
  EXPECT_EQ(turbo.weight, before.weight + of_table.weight);
  // An engine replaces the power by its own value, while tires and an ecu add theirs to what is
  // there.
  EXPECT_EQ(with("engine", 1).power, find_part("engine", 1)->hp);
  EXPECT_EQ(with("tires", 1).grip, before.grip + find_part("tires", 1)->hp);
  EXPECT_EQ(with("ecu", 1).rev_limit, before.rev_limit + find_part("ecu", 1)->hp);
  EXPECT_EQ(figures_of(car).weight, before.weight) << "nothing was fitted";
}
