// The car and rim tables keep the promises that the rest of the game builds on.
#include "content/cars.h"

#include <gtest/gtest.h>

#include <map>
#include <set>
#include <string>

#include "content/parts.h"
#include "content/rims.h"

// Checks the car, part point and rim tables row by row, for ranges, counts and unique entries,
// without starting the game. The helpers look a car up, bundle the figures that make two cars
// alike, and test a range. Car numbers run from 0 to car_models - 1, and player may be asked only
// for those, since it dereferences what find_car returns.
static const car_model& player(int car) { return *find_car(car); }

static auto figures(const car_model& c) {
  return std::tuple(c.car_rim_spacing, c.wieght, c.hp, c.grip, c.topspeed, c.price);
}

TEST(cars, every_drive_is_as_common_as_it_should_be) {
  std::map<std::string_view, int> of_player, of_others;
  for (int car = 0; car < car_models; ++car) {
    ++of_player[player(car).drivetrain];
    ++of_others[find_opponent_car(car)->drivetrain];
  }
  // The sum also catches a misspelt drive, which would be counted under a name of its own.
  EXPECT_EQ(of_player["fwd"] + of_player["rwd"] + of_player["awd"], car_models);
  EXPECT_EQ(of_others["fwd"], of_player["fwd"]);
  EXPECT_EQ(of_others["rwd"], of_player["rwd"] - 7);
  EXPECT_EQ(of_others["awd"], of_player["awd"] + 7) << "seven models drive all wheels only for others";
}

static void within(double v, double lo, double hi) {
  // Both ends belong to the range, and a NaN fails because no comparison with it holds.
  EXPECT_TRUE(v >= lo && v <= hi) << v << " is not in " << lo << ".." << hi;
}

TEST(cars, have_figures_that_a_car_can_have) {
  for (int car = 0; car < car_models; ++car) {
    SCOPED_TRACE(car);
    const car_model& c = player(car);
    within(c.wieght, 1000, 5500), within(c.hp, 30, 800), within(c.grip, 500, 1400), within(c.topspeed, 60, 300);
    within(c.car_rev, 4000, 10000), within(c.engine_liter, 0.02, 0.8), within(c.car_rim_spacing, 60, 112);
    within(c.price, 2000, 1000000);
  }
}

TEST(cars, only_one_pair_is_alike) {
  std::map<decltype(figures(player(0))), int> seen;
  for (int car = 0; car < car_models; ++car) {
    // emplace keeps the first car with these figures and reports false for a later twin, so car 87
    // has to repeat an earlier one and no other car may.
    const auto twin = seen.emplace(figures(player(car)), car);
    EXPECT_EQ(twin.second, car != 87) << car << " equals " << twin.first->second;
  }
}

TEST(cars, a_number_means_the_model_it_has_reached) {
  EXPECT_EQ(find_car(3.5), find_car(3));
  // A number a hair below 12 is taken as 12, while 3.5 goes down to 3. Part points are stricter
  // and refuse a fraction.
  EXPECT_EQ(find_car(11.99999999999), find_car(12));
  EXPECT_EQ(find_car(-1), nullptr);
  EXPECT_EQ(find_car(car_models), nullptr);
  EXPECT_EQ(find_part_points(12.5), nullptr);
  EXPECT_EQ(find_part_points(car_models), nullptr);
  EXPECT_NE(find_part_points(car_models - 1), nullptr);
}

TEST(cars, regions_share_out_all_models_but_the_hidden_one) {
  std::multiset<int> sold;
  for (const char* region : {"na", "eu", "as"}) {
    // Starts at the highest price allowed above. Each list has to run from dear to cheap, equal
    // prices included, so last ends as the cheapest; an empty region would leave it at 1000000 and
    // fail below.
    int last = 1000000;
    for (int car : dealer_cars(region)) {
      sold.insert(car);
      EXPECT_LE(player(car).price, last) << region << " " << car;
      last = player(car).price;
    }
    EXPECT_LT(last, 15000) << "a new player can pay one";
  }
  // Together with the count of each car this rules out numbers that belong to no model.
  EXPECT_EQ(int(sold.size()), car_models - 1);
  for (int car = 0; car < car_models; ++car) EXPECT_EQ(sold.count(car), car != hidden_car) << car;
  EXPECT_TRUE(dealer_cars("all").empty());
}

TEST(cars, parts_sit_where_a_car_can_carry_them) {
  int shadows[3] = {};
  for (int car = 0; car < car_models; ++car) {
    SCOPED_TRACE(car);
    const part_points& p = *find_part_points(car);
    within(p.exhaust_x, -53, -17), within(p.exhaust_y, -4, 5), within(p.exhaust2_y, 1, 8);
    within(p.roof_x, -13, 48), within(p.roof_y, -64, -26);
    within(p.seat_x, 15, 52), within(p.seat_y, -34, -18), within(p.hook_y, -3, 6);
    if (car == 22) {
      EXPECT_TRUE(p.spoiler_x == -112 && p.spoiler_y == 104);
    } else {
      // Spoilers form two groups with a gap between them: an x of 30 counts as behind and fails
      // the limit of 18, an x of 50 fails the lower limit of 77.
      const bool behind = p.spoiler_x < 40;  // the engine is
      within(p.spoiler_x, behind ? -12 : 77, behind ? 18 : 122), within(p.spoiler_y, -32, -19);
    }
    within(p.hook_x, 74, 145);
    ++shadows[p.shadow];
  }
  EXPECT_TRUE(shadows[0] > shadows[1] && shadows[1] > shadows[2] && shadows[2] > 0) << "the first is for most cars";
}

TEST(rims, are_found_by_their_number) {
  for (const rim& r : all_rims()) {
    // Comparing addresses also finds a number that is used twice, as the second row would get the
    // first one back.
    EXPECT_EQ(find_rim(r.number), &r);
    EXPECT_EQ(r.camber_lip != kept, r.number >= 4000) << r.number;
  }
  for (const part& p : all_parts())
    if (p.type == std::string("rims") && is_table_rim(p.number)) {
      EXPECT_TRUE(find_rim(p.number)) << p.name;
    }
  EXPECT_EQ(find_rim(100.5), nullptr);
  EXPECT_EQ(find_rim(0), nullptr);
  EXPECT_EQ(find_rim(5000), nullptr);
}
