// The car dealer as a player meets him.
#include "content/cars.h"
#include "content/parts.h"
#include "game/car/ob_car.h"
#include "game/data/savegame.h"
#include "game/garage/ob_displaycar.h"
#include "game/garage/ob_title_menu.h"
#include "game/global.h"
#include "game/rooms.h"
#include "game/ui/ob_message.h"
#include "tests/player.h"

namespace {
// Plays the dealer by tapping fixed places on the screen, then reads the row of cars, the player's
// slots and the money. visit() opens the dealer, touch() taps and lets the game run on, and
// on_show() finds the car in the middle of the row. The fixture starts there for each of its
// tests. The last test starts a new game four times on one folder, so what it checks has passed
// through the save files.
struct spot {
  real x, y;
};
constexpr double row = 24;  // of the side buttons
const spot america{192, 138}, europe{320, 138}, asia{448, 138}, next{603, 217}, previous{37, 217}, dearest{603, 160},
    cheapest{37, 160}, deal{560, 330}, for_sale{188, row}, own_cars{263, row}, yes{244, 283};

// Places are given in view units and taps in pixels, two to the unit: next at 603, 217 is tapped
// at 1206, 434.
void touch(play& game, spot at, int steps = 10) {
  game.tap(at.x * 2, at.y * 2);
  game.step(steps);
}
void visit(play& game) {
  game.run("room rm_garage");
  // The flag has to stand before the title room is entered, for that room then opens as the
  // dealer.
  global.go_carshop = 1;
  room_goto(rm_title);
  game.step(10);
}
// until all is written: steps run much faster here than in play
void let_save(play& game) {
  while (global.save || !savegame_ready()) game.step();
}
// Needs a title menu with a row of cars in it. The answer belongs to the car in the middle now, so
// it is asked for anew after each tap.
const ob_displaycar& on_show() {
  auto& hub = first<ob_title_menu>();
  return *hub.dcar[hub.centre];
}

struct dealer : player {
  void SetUp() override { visit(game); }
  void touch(spot at, int steps = 10) { ::touch(game, at, steps); }
};
}  // namespace

TEST_F(dealer, a_region_stands_in_a_row_from_cheap_to_dear) {
  EXPECT_FALSE(instance_exists<ob_displaycar>());
  global.money = 0;
  touch(america);
  const int cars = int(dealer_cars("na").size());
  // dealer_cars lists from dear to cheap and the row on the screen runs the other way, so back()
  // stands first there. Without money the row begins at that cheapest car.
  const int cheap = dealer_cars("na").back(), dear = dealer_cars("na").front();
  EXPECT_EQ(instance_number<ob_displaycar>(), cars);
  EXPECT_EQ(on_show().car, cheap);
  touch(previous);
  EXPECT_EQ(on_show().car, cheap);

  // tapped through as fast as buttons can be pressed, each car shows its own price at once
  real last = on_show().price;
  for (int n = 1; n < cars; n++) {
    touch(next, 3);
    EXPECT_EQ(on_show().price, find_car(on_show().car)->price);
    EXPECT_GE(on_show().price, last);
    last = on_show().price;
  }
  EXPECT_EQ(on_show().car, dear);
  touch(next);
  EXPECT_EQ(on_show().car, dear);
  game.step(60);
  // 320 is the middle of a view 640 wide; x is the left edge of the car's place, so half the
  // spacing is added.
  EXPECT_NEAR(double(on_show().x + on_show().car_rim_spacing / 2 - view_xview), 320, 0.1);

  touch(for_sale);  // asks again
  EXPECT_EQ(first<ob_title_menu>().sort_choose, 1);
  RUN(game, "key escape tap\nstep 40\nexpect room = rm_title");
  EXPECT_EQ(first<ob_title_menu>().sort_choose, 0);
  EXPECT_EQ(on_show().car, dear) << "back to the row that was there";
  touch(for_sale);
  touch(asia);
  EXPECT_EQ(instance_number<ob_displaycar>(), dealer_cars("as").size());
  for (auto& car : all<ob_displaycar>()) {
    // Palettes count from 0 and paints from 1: palette 4 is paint 5.
    const part& paint = *find_part("paint", int(car.current_pal) + 1);
    EXPECT_TRUE(paint.on_sale && paint.value < 3000) << paint.name << " comes with the car";
  }
}

TEST_F(dealer, the_row_begins_at_the_best_car_for_the_money_and_is_turned_quickly) {
  global.money = 100000;
  touch(asia);
  // Kept as the upper bound for the flick below, which starts near the cheap end and must halt
  // before this car.
  const real begins = first<ob_title_menu>().centre, price = on_show().price;
  EXPECT_LE(price, 100000);
  touch(next);
  EXPECT_GT(on_show().price, 100000);
  touch(dearest);
  EXPECT_EQ(on_show().car, dealer_cars("as").front());
  touch(cheapest);
  EXPECT_EQ(on_show().car, dealer_cars("as").back());

  const auto place = [] { return first<ob_title_menu>().centre; };
  raw_pointer(0, 640, 300);
  raw_wheel(-3);
  game.step(3);
  // The row stood at 0, so each notch of the wheel moves it by one car.
  EXPECT_EQ(place(), 3);
  RUN(game, "drag 1000 300 700 300 3\nstep 60");  // a flick
  EXPECT_GT(place(), 4);
  EXPECT_LT(place(), begins);
  const real stands = on_show().x + on_show().car_rim_spacing / 2 - view_xview;
  EXPECT_NEAR(double(stands), 320, 0.5) << "it halts at a car";
}

TEST_F(dealer, developers_see_every_model) {
  RUN(game, "key a tap\nstep 3\nexpect count.ob_displaycar = 0");
  global.disable_debug_scripts = 0;
  RUN(game, "key a tap\nstep 3\nexpect count.ob_displaycar = " + std::to_string(car_models));
  auto& hub = first<ob_title_menu>();
  EXPECT_EQ(on_show().car, 0);
  // The row counts in units of 400 for a car, so 400 * hidden_car puts that very car in the
  // middle.
  hub.row.jump(400 * hidden_car);
  game.step(2);
  ASSERT_EQ(on_show().car, hidden_car);
  // Far more than enough, so that the refusal can't come from the price.
  global.money = 1000000000;
  touch(deal);
  EXPECT_EQ(global.car_slot[2], 0) << "nobody sells it";
}

TEST_F(dealer, a_car_is_sold_only_for_money_and_a_free_slot) {
  const int car = dealer_cars("eu").back(), price = find_car(car)->price;
  // One short of the price is refused, then the exact price is accepted and leaves 0.
  global.money = price - 1;
  touch(europe);
  touch(deal);
  EXPECT_EQ(global.car_slot[2], 0);
  global.money = price;
  touch(deal, 40);
  EXPECT_EQ(global.money.n, 0);
  EXPECT_EQ(global.car_s[2].car, car);
  EXPECT_EQ(global.car_s[2].paint, on_show().current_pal) << "it comes in the paint that it was seen in";
  EXPECT_EQ(global.car_s[2].name, "noname");
  ASSERT_TRUE(instance_exists<ob_message>());
  EXPECT_TRUE(box_says("Name your new car"));

  instance_destroy_all<ob_message>();
  global.money = 9999;
  game.step(5);
  touch(deal, 40);  // both slots are taken
  EXPECT_EQ(global.money.n, 9999);
  EXPECT_TRUE(box_says("Head over to the garage"));
}

TEST_F(dealer, the_last_car_stays) {
  const real before = global.money;
  global.car_slot[4] = 1;
  global.car_s[4].car = 186;
  // A car brings 85 percent of its price: one of 10000 would bring 8500.
  const real worth = find_car(186)->price * 0.85;
  global.car_sel = 4;
  touch(own_cars);
  EXPECT_EQ(instance_number<ob_displaycar>(), 2);
  EXPECT_EQ(on_show().car_num, 4);
  touch(deal, 20);
  ASSERT_TRUE(box_says("Sell ")) << "name and tuning can't be bought again";
  EXPECT_EQ(global.car_slot[4], 1);
  touch(yes, 60);
  EXPECT_EQ(real(global.money), before + worth);
  EXPECT_EQ(global.car_slot[4], 0);
  EXPECT_EQ(global.car_sel, 1);
  EXPECT_EQ(on_show().car_num, 1);
  touch(deal, 60);
  EXPECT_EQ(global.car_slot[1], 1);
  EXPECT_EQ(real(global.money), before + worth);
}

// Each time the program is left without another word.
TEST(dealer_for_days, a_car_is_bought_named_driven_and_sold) {
  own_folder kept;
  const play::options same{.data = kept.path, .paint = false};
  // A new folder starts the player with 15000, and the cheapest European car is paid from that.
  const int car = dealer_cars("eu").back(), price = find_car(car)->price, left = 15000 - price;
  {
    play game(same);
    visit(game);
    touch(game, europe);
    touch(game, cheapest, 40);
    touch(game, deal, 60);
    touch(game, {320, 197});  // the field for its name
    // These taps spell the name that the next session reads back as ACE.
    for (spot key : {spot{93, 252}, {239, 293}, {182, 211}, {512, 334}}) touch(game, key, 15);
    touch(game, {400, 278}, 30);
    EXPECT_FALSE(instance_exists<ob_message>());
    let_save(game);
  }
  {
    play game(same);
    game.run("room rm_garage");
    EXPECT_EQ(global.money.n, left);
    EXPECT_EQ(global.car_s[2].name, "ACE");
    game.step(40);
    touch(game, {460, 240}, 40);  // it stands on the right
    EXPECT_EQ(global.car_sel, 2);
    let_save(game);
  }
  {
    play game(same);
    game.run("room rm_drag");
    game.step(5);
    // The car chosen in the garage one session earlier is the one that drives, so the choice was
    // saved along with the car.
    EXPECT_EQ(first<ob_car>().car, car);
    visit(game);
    touch(game, own_cars);
    touch(game, deal, 20);
    touch(game, yes, 10);
    let_save(game);
  }
  play game(same);
  game.run("room rm_drag");
  game.step(5);
  // With slot 2 sold, the race falls back to car 15, which the player still owns.
  EXPECT_EQ(first<ob_car>().car, 15);
  EXPECT_EQ(global.car_slot[2], 0);
  EXPECT_EQ(real(global.money), left + price * 0.85);
}
