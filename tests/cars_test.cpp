// The car and rim tables keep the promises that the rest of the game builds on.
#include "content/cars.h"

#include <gtest/gtest.h>

#include <map>
#include <set>
#include <string>

#include "content/rims.h"

static const car_model& player(int car) { return *find_car(car); }

static auto figures(const car_model& c) {
  return std::tuple(c.car_rim_spacing, c.wieght, c.hp, c.grip, c.topspeed, c.price);
}

TEST(cars, every_drive_is_as_common_as_it_should_be) {
  std::map<std::string, int> of_player, of_others;
  for (int car = 0; car < car_models; ++car) {
    ++of_player[player(car).drivetrain];
    ++of_others[find_opponent_car(car)->drivetrain];
  }
  EXPECT_EQ(of_player["fwd"] + of_player["rwd"] + of_player["awd"], car_models);
  EXPECT_EQ(of_others["fwd"], of_player["fwd"]);
  EXPECT_EQ(of_others["rwd"], of_player["rwd"] - 7);
  EXPECT_EQ(of_others["awd"], of_player["awd"] + 7) << "seven models drive all wheels only for others";
}

TEST(cars, each_record_has_one_holder) {
  for (int car = 0; car < car_models; ++car) {
    SCOPED_TRACE(car);
    const car_model& c = player(car);
    EXPECT_EQ(car == 134, c.wieght <= 1150 || c.hp <= 31 || c.grip <= 600 || c.topspeed <= 62 || c.car_rev >= 9000);
    EXPECT_EQ(car == 156, c.hp >= 755);
    EXPECT_EQ(car == 180, c.wieght >= 5106);
    EXPECT_EQ(car == 98, c.topspeed >= 300);
    EXPECT_EQ(car == 104, c.grip >= 1375);
    EXPECT_EQ(car == 155, c.engine_liter >= 0.8);
    EXPECT_EQ(car == 22, c.car_rim_spacing <= 63);
    EXPECT_EQ(car == 170 || car == 173, c.car_rim_spacing >= 111);
    EXPECT_GE(c.price, 2000);
    EXPECT_EQ(car == 186, c.price >= 816000);
    EXPECT_EQ(c.price == 2000, (std::set{0, 22, 55, 135, 154}.contains(car)));
  }
}

TEST(cars, only_one_pair_is_alike) {
  std::map<decltype(figures(player(0))), int> seen;
  for (int car = 0; car < car_models; ++car) {
    const auto twin = seen.emplace(figures(player(car)), car);
    EXPECT_EQ(twin.second, car != 87) << car << " equals " << twin.first->second;
  }
}

TEST(cars, a_number_means_the_model_it_has_reached) {
  EXPECT_EQ(find_car(3.5), find_car(3));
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
    int last = 816000;
    for (int car : dealer_cars(region)) {
      sold.insert(car);
      EXPECT_LE(player(car).price, last) << region << " " << car;
      last = player(car).price;
    }
  }
  EXPECT_EQ(int(sold.size()), car_models - 1);
  for (int car = 0; car < car_models; ++car) EXPECT_EQ(sold.count(car), car != hidden_car) << car;
  EXPECT_TRUE(dealer_cars("all").empty());
}

TEST(cars, parts_sit_where_a_car_can_carry_them) {
  const std::set rear_engine{11, 49, 67, 74, 91, 93, 136, 137, 142, 143, 159, 161, 167, 168, 183, 186, 187};
  const std::map<int, int> short_noses{{22, 74}, {134, 91}, {65, 94}, {48, 99}};
  int shadows[3] = {};
  for (int car = 0; car < car_models; ++car) {
    SCOPED_TRACE(car);
    const part_points& p = *find_part_points(car);
    auto within = [](int v, int lo, int hi) {
      EXPECT_TRUE(v >= lo && v <= hi) << v << " is not in " << lo << ".." << hi;
    };
    within(p.exhaust_x, -53, -17), within(p.exhaust_y, -4, 5), within(p.exhaust2_y, 1, 8);
    within(p.roof_x, -13, 48), within(p.roof_y, -64, -26);
    within(p.seat_x, 15, 52), within(p.seat_y, -34, -18), within(p.hook_y, -3, 6);
    if (car == 22) {
      EXPECT_TRUE(p.spoiler_x == -112 && p.spoiler_y == 104);
    } else {
      const bool behind = rear_engine.contains(car);
      within(p.spoiler_x, behind ? -12 : 77, behind ? 18 : 122), within(p.spoiler_y, -32, -19);
    }
    const auto nose = short_noses.find(car);
    within(p.hook_x, nose == short_noses.end() ? 103 : nose->second, nose == short_noses.end() ? 145 : nose->second);
    ++shadows[p.shadow];
  }
  EXPECT_TRUE(shadows[0] > shadows[1] && shadows[1] > shadows[2] && shadows[2] > 0) << "the first is for most cars";
}

TEST(rims, all_524_are_found_by_their_number) {
  EXPECT_EQ(all_rims().size(), 524u);
  int tyres = 0;
  for (const rim& r : all_rims()) {
    EXPECT_EQ(find_rim(r.number), &r);
    EXPECT_EQ(r.camber_lip != kept, r.number >= 4000) << r.number;
    tyres += r.rim_tire != kept;
  }
  EXPECT_EQ(tyres, 240);
  EXPECT_EQ(find_rim(100.5), nullptr);
  EXPECT_EQ(find_rim(0), nullptr);
  EXPECT_EQ(find_rim(5000), nullptr);
}
