// The player's car at home: parts on and off, gears, the dyno, and the way there and back.
#include "game/car/figures.h"
#include "game/car/ob_car.h"
#include "game/data/deals.h"
#include "game/garage/ob_graph.h"
#include "game/garage/ob_parts.h"
#include "game/garage/ob_partshop.h"
#include "game/garage/ob_title_menu.h"
#include "game/global.h"
#include "game/rooms.h"
#include "game/spare/oStatPanel.h"
#include "game/ui/ob_message.h"
#include "tests/player.h"

// Begins each test in rm_title. Positions are in view units, of which a window of 1280 pixels
// shows 640, while the scripts given to RUN take window pixels. The pedal at "press 1210 650" is
// therefore at 605, 325 in the units of touch().
struct garage : player {
  // The tabs from top to bottom. open() makes a height of the value: power is 1 and is touched at
  // 63 + 50 = 113.
  enum { looks, power, dyno, race };
  // The arrow leads out of tuning, equip is the button that fits and takes off, and end closes an
  // open list.
  static constexpr real arrow_x = 590, arrow_y = 62, equip_x = 74, equip_y = 326, end_x = 599, end_y = 242;
  static constexpr int heard = 25;  // steps, until the sound of a fitting has died away

  void SetUp() override { enter("rm_title", 30); }
  void open(int tab) { touch(28, 63 + 50 * tab, 60); }
  // Icons are counted from the right edge and stand 70 apart: icon(2) is touched at 598 - 140 =
  // 458.
  void icon(int from_right) { touch(598 - 70 * from_right, 318, 60); }
  void leave() { touch(arrow_x, arrow_y, 30); }
  static car_record& car(real slot = 1) { return global.car_s[slot]; }
  static real own(const char* type, real number) { return give_part(type, number); }
  // The number of the car that wears the item, or 0 while it is on none. The result of find_item()
  // is used unchecked, so the item has to exist.
  static real slot_of(real item) { return find_item(item)->slot; }
};

TEST_F(garage, a_part_is_fitted_taken_off_and_fitted_to_another_car) {
  const real turbo = own("turbo", 3);
  // The part moves to a second car at the end, so slot 2 must hold one.
  global.car_slot[2] = 1;
  open(power);
  icon(2);
  ASSERT_TRUE(selected_part() && selected_part()->id == turbo);
  const auto stock = figures_of(car());
  EXPECT_GT(first<ob_title_menu>().with_it.boost_power, stock.boost_power) << "the card tells what it would bring";
  // The two touches are five steps apart. If both counted, the second would take the turbo off
  // again and its slot would be 0.
  touch(equip_x, equip_y, 5);
  touch(equip_x, equip_y, heard);
  EXPECT_EQ(slot_of(turbo), 1) << "a double click fits it once";
  EXPECT_GT(global.current_hp, stock.power + stock.boost_power);

  // The turbo is on car 1 while car 2 is chosen, so this touch may change nothing. With car 1
  // chosen again the same touch takes it off.
  global.car_sel = 2;
  touch(equip_x, equip_y, heard);
  EXPECT_EQ(slot_of(turbo), 1) << "nothing comes off a car that isn't seen";
  global.car_sel = 1;
  touch(equip_x, equip_y, heard);
  EXPECT_EQ(slot_of(turbo), 0);
  EXPECT_EQ(figures_of(car()).weight, stock.weight);
  global.car_sel = 2;
  // Enter stands in for the button. The turbo is free now and car 2 is chosen, so it goes to slot
  // 2.
  RUN(game, "key enter tap\nstep 5");
  EXPECT_EQ(slot_of(turbo), 2);

  // One place to the right of the turbo is the stock part. Fitting that takes the turbo off, and
  // the second click then finds nothing left to do.
  RUN(game, "key right tap\nstep 45");
  touch(equip_x, equip_y, 5);
  touch(equip_x, equip_y, heard);
  EXPECT_EQ(slot_of(turbo), 0);
  EXPECT_EQ(room, rm_title) << "who fits the stock part with a double click is not sent to the shop";
}

TEST_F(garage, a_double_click_sprays_once_also_while_the_can_still_hisses) {
  own("paint", 14), own("paint", 20);
  open(looks);
  icon(0);
  touch(equip_x, equip_y, 2);
  RUN(game, "key right tap\nstep 24");
  const real second = selected_part()->id;
  // The number of clicks is even on purpose: if each one counted, the second would undo the first
  // and the slot would be 0.
  for (int click = 0; click < 2; click++) touch(equip_x, equip_y, 6);
  EXPECT_EQ(slot_of(second), 1);
}

TEST_F(garage, a_list_opens_at_what_the_car_wears) {
  // The cheap one is given first, yet the list opens at the dear one, so the order in which parts
  // were got doesn't decide.
  const real cheap = own("turbo", 12), dear = own("turbo", 10);
  open(power);
  icon(2);
  EXPECT_EQ(selected_part()->id, dear);
  touch(573, 308, 30);
  EXPECT_EQ(selected_part()->id, cheap) << "the mark beside it leads to the next one";
  // fit() goes past the screen. The list is closed and opened again because it looks for the worn
  // part as it opens.
  fit(cheap, 1);
  touch(end_x, end_y);
  icon(2);
  EXPECT_EQ(selected_part()->id, cheap);
}

TEST_F(garage, who_misses_the_button_gets_no_part_that_he_has_not_seen) {
  for (int turbo : {9, 10, 12}) own("turbo", turbo);
  open(power);
  icon(2);
  // Places in the row are 100 apart, so three parts stand at 0, 100 and 200. The touch at x 140 is
  // beside the button and moves the row by one part, from 200 to 100.
  first<ob_parts>().row.jump(200);  // the third
  touch(140, equip_y, 30);
  EXPECT_EQ(first<ob_parts>().row.place, 100);
}

TEST_F(garage, who_has_no_parts_is_led_to_their_shelf) {
  open(looks);
  // The first touch opens the row of body kits, the second picks the front in it. He owns none, so
  // the button leads to the shop.
  icon(1);
  icon(1);
  touch(equip_x, equip_y, 20);
  EXPECT_EQ(room, rm_partshop);
  EXPECT_EQ(first<ob_partshop>().inv_type, "bodykit");
  EXPECT_TRUE(selected_part());

  RUN(game, "key escape tap\nstep 40");
  ASSERT_EQ(room, rm_title) << "and one step back to his list";
  ASSERT_TRUE(selected_part());
  EXPECT_EQ(selected_part()->type, "bodykit front");
  EXPECT_EQ(first<ob_title_menu>().part_menu, "bodykit");
  // Two levels are open, the list and the row of icons it was picked from, and each tap closes
  // one.
  RUN(game, "key escape tap\nstep 5\nkey escape tap\nstep 5");
  EXPECT_EQ(first<ob_title_menu>().part_menu, "main");
  EXPECT_EQ(global.tune_edit, 0);
}

TEST_F(garage, the_shop_forgets_the_list_when_he_goes_elsewhere) {
  open(power);
  icon(2);
  touch(equip_x, equip_y, 20);
  ASSERT_EQ(room, rm_partshop);
  // A return to the list is remembered while he stays in the shop. This detour has to end that, so
  // escape leads to the main menu and not to rm_title.
  touch(188, 24, 20);  // next door, and back
  ASSERT_EQ(room, rm_garage);
  touch(188, 24, 20);
  ASSERT_EQ(room, rm_partshop);
  RUN(game, "key escape tap\nstep 40");
  EXPECT_EQ(room, rm_main_menu);
}

TEST_F(garage, a_double_click_on_the_way_out_leaves_one_screen) {
  open(power);
  touch(arrow_x, arrow_y, 5);
  // The first touch leaves tuning. The second lands on the same spot five steps later and must not
  // lead out of rm_title as well.
  touch(arrow_x, arrow_y, 30);
  EXPECT_EQ(global.tuning, 0);
  EXPECT_EQ(room, rm_title);
}

TEST_F(garage, the_card_shows_what_a_scraping_car_loses) {
  // The figures come from a car with the part put on for trial, so no suspension has to be owned
  // or fitted for the comparison.
  const auto figures = [&](real suspension) {
    return figures_of(with_part({.type = "suspension", .number = suspension}, 1));
  };
  // Suspension 12 gains top speed over stock. 13 has the same top speed as 12, but its on_road
  // falls below 1, and that is the loss the card has to show.
  const auto stock = figures_of(car()), low = figures(12), scrapes = figures(13);
  EXPECT_GT(low.top_speed, stock.top_speed);
  EXPECT_EQ(scrapes.top_speed, low.top_speed);
  EXPECT_LT(scrapes.on_road, 1);

  ASSERT_TRUE(fit(own("suspension", 13), 1));
  // Changing the height brings on_road back to 1 with suspension 13 still fitted, and the top
  // speed stays that of the low car.
  car().drop = 4.5;  // by RIDE HEIGHT
  EXPECT_EQ(figures_of(car()).top_speed, low.top_speed);
  EXPECT_EQ(figures_of(car()).on_road, 1);
}

TEST_F(garage, every_list_opens_and_has_a_way_back) {
  // The way names the icons to touch in turn, counted from the right: {0, 1} opens the row behind
  // the last icon and then takes the second from the right in that row.
  const struct {
    int tab;
    std::vector<int> way;
    const char* list;
  } lists[] = {{power, {2}, "iturbo"},         {power, {3}, "inos"},         {power, {4}, "irims"},
               {power, {5}, "iengine"},        {power, {0, 1}, "iexhaust"},  {power, {0, 2}, "iintercooler"},
               {power, {0, 3}, "ipistons"},    {power, {0, 4}, "iecu"},      {power, {0, 5}, "iintake"},
               {power, {1, 1}, "isuspension"}, {power, {1, 2}, "itires"},    {power, {1, 3}, "ibrakes"},
               {looks, {0}, "ipaint"},         {looks, {2}, "iseats"},       {looks, {3}, "ispoiler"},
               {looks, {4}, "iflair"},         {looks, {5}, "idecals"},      {looks, {1, 1}, "ibodykit_f"},
               {looks, {1, 2}, "ibodykit_s"},  {looks, {1, 3}, "ibodykit_r"}};
  for (const auto& l : lists) {
    SCOPED_TRACE(l.list);
    open(l.tab);
    for (int n : l.way) icon(n);
    ASSERT_EQ(first<ob_parts>().list, l.list);
    EXPECT_TRUE(find_type(first<ob_parts>().shelf()).shelf.label) << "a new player can buy some";
    // One game serves all the lists, so each round has to close what it opened. Closing a list
    // leaves tuning at 1, and the arrow then brings it to 0 for the next round.
    touch(end_x, end_y);
    EXPECT_FALSE(instance_exists<ob_parts>());
    EXPECT_EQ(global.tuning, 1);
    leave();
    EXPECT_EQ(global.tuning, 0);
  }
}

TEST_F(garage, rims_go_on_one_wheel_or_both) {
  const real first_pair = own("rims", 100), second_pair = own("rims", 110);
  ASSERT_TRUE(fit(first_pair, 1));
  open(power);
  icon(4);
  RUN(game, "key left tap\nstep 30");  // to the dearer one
  ASSERT_EQ(selected_part()->id, second_pair);
  // This takes the rear wheel out of the choice before the button is touched; afterwards it would
  // be too late, since both would have changed.
  touch(243, 235);  // not on the rear wheel
  touch(equip_x, equip_y);
  EXPECT_EQ(car().rim, 100);
  // The rear keeps 100 of the first pair, while the front holds 1110, which is 1000 above the
  // number of the second pair.
  EXPECT_EQ(car().rim_front, 1110);
}

TEST_F(garage, escape_goes_back_one_level_at_a_time) {
  open(power);
  icon(2);
  RUN(game, "key escape tap\nstep 10\nexpect global.tune_edit = 0\nexpect global.tuning = 1");
  RUN(game, "key escape tap\nstep 10\nexpect global.tuning = 0\nexpect room = rm_title");
  open(looks);
  icon(1);  // a row of icons of its own
  RUN(game, "key escape tap\nstep 10\nexpect global.tuning = 1");
  RUN(game, "key escape tap\nstep 10\nexpect global.tuning = 0");
  RUN(game, "key escape tap\nuntil room = rm_main_menu 40");
}

TEST_F(garage, gears_follow_the_knob_and_go_back_to_those_it_came_with) {
  open(power);
  touch(64, 255);
  // Takes view units and doubles them for the script. The three steps afterwards let the new ratio
  // arrive in the car.
  const auto drag = [&](real from, real to, real y) {
    game.run("drag " + string(from * 2) + " " + string(y * 2) + " " + string(to * 2) + " " + string(y * 2) + " 5");
    game.step(3);
  };
  // The slider begins at x 20 and its 145 pixels stand for ratios up to 4, so a ratio of 4 has its
  // knob at 165.
  const real knob = 20 + round(car().gear_6 * 145 / 4), sixth = 198;  // of 145 pixels for 4
  const real before = car().gear_6;
  // Begins 40 pixels beside the knob, on the same slider.
  drag(knob + 40, knob + 80, sixth);
  EXPECT_EQ(car().gear_6, before) << "only the knob can be dragged";
  // 29 pixels are 29 * 4 / 145 = 0.8. The tolerance of 0.03 is about one pixel, 4 / 145 = 0.028,
  // because the knob's place is rounded.
  drag(knob, knob + 29, sixth);
  EXPECT_NEAR(double(car().gear_6), double(before + 0.8), 0.03);
  // The pointer goes far past the end of the slider at 165, and the ratio has to stop at 4.
  drag(knob + 29, 300, sixth);
  EXPECT_EQ(car().gear_6, 4);

  touch(152, 35);  // hundredths
  touch(264, 61);  // + of the first gear
  EXPECT_NEAR(double(car().gear_1), double(car_record().gear_1 + 0.01), 1e-9);
  touch(167, 35);  // back to those that it came with?
  // After NO the 4 set by dragging must still be there; that is how a reset without consent would
  // show.
  touch(350, 65);  // NO
  EXPECT_EQ(car().gear_6, 4);
  touch(167, 35);
  touch(301, 63);  // YES
  // A newly made record holds the ratios that a car comes with.
  car_record fresh;
  for (int n = 1; n <= 7; n++) EXPECT_EQ(car().gear(n), fresh.gear(n));
}

TEST_F(garage, tuning_needs_the_right_parts) {
  open(power);
  touch(100, 255);
  // Without a turbo there is no boost to set, so dragging leaves it at 0.
  RUN(game, "drag 40 448 200 448 5\nstep 3");
  EXPECT_EQ(car().boost, 0);
  ASSERT_TRUE(fit(own("turbo", 3), 1));
  // Fitting the turbo sets the boost to the most it can give, which is where the next drag begins.
  const real most = car().turbo_hp;
  ASSERT_EQ(car().boost, most);
  game.step(3);
  // In view units the drag goes from 165, the knob's place at full boost, to 92.5. The boost has
  // to go down, but not below 3.
  RUN(game, "drag 330 374 185 374 5\nstep 3");
  EXPECT_GE(car().boost, 3);
  EXPECT_LT(car().boost, most);
}

TEST_F(garage, a_run_on_the_dyno_costs_money_and_tells_the_truth) {
  ASSERT_TRUE(fit(own("turbo", 3), 1));
  open(dyno);
  // A run costs 200 and must leave something over: with exactly 200 it doesn't start, with 1000 it
  // leaves 800.
  global.money = 200;
  touch(equip_x, equip_y);
  EXPECT_EQ(global.dyno_start, 0) << "nobody spends his last 200";
  global.money = 1000;
  touch(equip_x, equip_y);
  EXPECT_EQ(real(global.money), 800);
  touch(equip_x, equip_y);
  EXPECT_EQ(real(global.money), 800) << "paid once";

  RUN(game, "press 1210 650\nuntil global.dyno_start = 0 900");
  const auto& graph = first<ob_graph>();
  const auto best = ob_graph::peak(graph.power);
  const auto& own_car = first<ob_car>();
  // Takes the revs of the measured peak and lets the powertrain alone work at them with full
  // boost. Twenty rounds give the power time to settle, and the drawn peak may differ from it by 2
  // percent.
  powertrain same;  // the engine model, held at these revs
  same.RPM = best.RPM;
  same.REV_LIMIT = own_car.REV_LIMIT;
  same.boost_max = own_car.boost_max;
  same.boost = own_car.boost_max;
  for (int n = 0; n < 20; n++) same.make_power(figures_of(car()).power, figures_of(car()).engine_liter, true);
  EXPECT_NEAR(double(best.value / same.HP), 1, 0.02);
  for (auto& r : graph.power) EXPECT_LE(r.value, best.value);
  // The index is points itself, so the graph has one value more than points, and the last must
  // have been measured too.
  EXPECT_GT(graph.power[ob_graph::points].value, 0) << "up to the limiter";
}

TEST_F(garage, runs_on_the_dyno_begin_with_standing_wheels_and_can_be_compared) {
  open(dyno);
  global.money = 1000;
  RUN(game, "key right down\nstep 60");  // the engine is at its limiter when the run begins
  touch(equip_x, equip_y, 3);
  ASSERT_EQ(global.dyno_start, 1);
  RUN(game, "until global.dyno_start = 0 900");
  const auto& graph = first<ob_graph>();
  // A copy, because graph is a reference to the living object and the next run moves these values
  // to power_before.
  const auto first_run = graph.power;
  // The curve has to begin low: at a quarter of the range it must be under half the peak, which
  // wheels still spinning from before would spoil.
  EXPECT_LT(first_run[ob_graph::points / 4].value, ob_graph::peak(first_run).value / 2);
  EXPECT_EQ(ob_graph::peak(graph.power_before).value, 0);

  touch(equip_x, equip_y, 3);
  // Two runs at 200 each leave 600 of the 1000.
  EXPECT_EQ(real(global.money), 600);
  EXPECT_EQ(ob_graph::peak(graph.power_before).value, ob_graph::peak(first_run).value);
  RUN(game, "until global.dyno_start = 0 900");
  EXPECT_NEAR(double(ob_graph::peak(graph.power).value / ob_graph::peak(first_run).value), 1, 0.03);
}

TEST_F(garage, bars_show_no_gain_without_a_part) {
  // The second visit starts with the values that the first left in the bars, so both are looked
  // at.
  for (int visit = 0; visit < 2; visit++) {
    touch(28, 63 + 50 * power, 1);
    for (int n = 0; n < 30; n++) {
      game.step();
      // Compared in each step while the bars move, not just at the end, so that a gain that
      // flashes up briefly is caught as well.
      for (auto& bar : first<ob_title_menu>().bar) ASSERT_EQ(bar->current_percentage_g, bar->current_percentage) << n;
    }
    leave();
  }
}

TEST_F(garage, a_learners_run_climbs_through_the_gears) {
  global.betamode = 0;
  open(dyno);
  RUN(game, "press 1210 650\nstep 5\nrelease\nstep 5");  // he tries the pedal first, in neutral
  touch(equip_x, equip_y, 2);
  // The pedal goes down again after the start. Five steps later the car must be in first gear,
  // though it was in neutral when he tried the pedal.
  RUN(game, "press 1210 650\nstep 5");
  EXPECT_EQ(first<ob_car>().g, 1);
  EXPECT_EQ(first<ob_graph>().graph_set, 1) << "not measured yet";
  RUN(game, "until global.dyno_start = 0 900");
  EXPECT_GT(ob_graph::peak(first<ob_graph>().power).value, 100);
}

TEST_F(garage, crates_and_the_rooms_looks) {
  global.crates = 2;
  touch(579, 285);
  EXPECT_EQ(global.crates, 1);
  EXPECT_TRUE(instance_exists<ob_crate>());
  instance_destroy_all<ob_crate>();
  global.garage_set = 0;
  touch(33, 296);
  // Four touches from 0 end at 2, so the arrow stops at the last look he owns and doesn't begin
  // again at 0.
  for (int n = 0; n < 4; n++) touch(148, 296);
  EXPECT_EQ(global.garage_set, 2) << "the others are for sale";
  touch(200, 296);
  EXPECT_TRUE(box_says("Buy Premium Garages"));
}

TEST(garage_looks, are_bought_on_every_screen) {
  const struct { int width, height, switch_above; } screens[] = {{1280, 720, 64}, {1024, 768, 64}, {1680, 720, 36}};
  for (auto& s : screens) {
    SCOPED_TRACE(s.width);
    play game{{.width = s.width, .height = s.height, .paint = false}};
    // The view is 640 units wide on each screen and its height follows from the shape: 360 at 1280
    // by 720, 480 at 1024 by 768. The switch keeps its distance from the lower edge, and the
    // answers of the box theirs from the middle.
    const real scale = s.width / 640.0, bottom = s.height / scale;
    const auto touch = [&](real x, real y) {
      game.tap(x * scale, y * scale);
      game.step(15);
    };
    // One diamond short of the price, so that the refusal is seen first.
    RUN(game, "room rm_title\nstep 30\nset global.diamonds 9");
    touch(33, bottom - s.switch_above);
    touch(200, bottom - s.switch_above);
    ASSERT_TRUE(box_says("You need 10 diamonds"));
    touch(398, bottom / 2 + 103);  // OK
    global.diamonds = 10;
    touch(200, bottom - s.switch_above);
    ASSERT_TRUE(box_says("Buy Premium Garages"));
    touch(244, bottom / 2 + 103);  // YES
    EXPECT_FALSE(instance_exists<ob_message>());
    EXPECT_EQ(global.premium_garage, 1);
    EXPECT_EQ(global.garage_set, 0) << "his own stays";
    // Three touches from 0 reach 3, which the arrow would not do before the purchase.
    for (int n = 0; n < 3; n++) touch(148, bottom - s.switch_above);
    EXPECT_EQ(global.garage_set, 3) << "the arrow leads on to what he has bought";
    EXPECT_EQ(global.diamonds, 0);
  }
}

TEST(garage_signs, answer_where_a_parked_car_reaches_under_them) {
  play game{{.width = 1680, .height = 720, .paint = false}};
  global.newuser = 0;
  global.diamonds = 5;
  global.car_slot[2] = 1;
  RUN(game, "room rm_garage\nstep 60\ntap 1441 418\nstep 10");
  EXPECT_TRUE(box_says("Name your custom Decal"));
  // The second car's place reaches under the sign. The tap belongs to the sign, so car 1 must stay
  // chosen.
  EXPECT_EQ(global.car_sel, 1);
}

// Nobody is led here, but the list is there for whoever comes without a wish.
TEST_F(garage, the_list_in_front_of_it_leads_on) {
  // Goes to the room straight from the main menu and not by enter(), so that garage is still 0 and
  // the list shows.
  const auto arrive = [&] {
    enter("rm_main_menu", 5);
    room_goto(rm_title);
    game.step(20);
    ASSERT_EQ(first<ob_title_menu>().garage, 0);
  };
  // The last two rows lead to the same room, so carshop has to tell them apart: it is set by the
  // row at 192.
  const std::pair<real, room_id> rows[] = {{42, rm_test}, {92, rm_partshop}, {142, rm_title}, {192, rm_title}};
  for (auto& [y, leads_to] : rows) {
    arrive();
    touch(118, y);
    EXPECT_EQ(room, leads_to);
    EXPECT_EQ(global.carshop, y == 192);
    EXPECT_EQ(first<ob_title_menu>().garage, leads_to == rm_title);
  }
  arrive();
  RUN(game, "key down tap\nstep 2\nkey enter tap\nuntil room = rm_drag 14");
}

TEST_F(garage, a_panel_carries_its_bars) {
  auto& panel = instance_create<oStatPanel>(100, 50);
  game.step(2);
  panel.x = 200;
  game.step(2);
  // The bars stand 20 to the right of the panel's edge: 200 + 20 = 220 after the move.
  for (auto& b : panel.bar) EXPECT_EQ(b->x, 220);
  // Values outside 0 to 1 are cut off: 1.4 ends as 1 and -0.3 as 0, once the bars have had 25
  // steps to get there.
  panel.bar[0]->show(1.4);
  panel.bar[1]->show(-0.3);
  game.step(25);
  EXPECT_EQ(panel.bar[0]->current_percentage, 1);
  EXPECT_EQ(panel.bar[1]->current_percentage, 0);
}

// One tap does one thing where the button is seen, on every screen.
TEST(garages, tabs_answer_where_they_are) {
  // On the wide, low screen the tabs begin higher and stand closer: the fourth is at 53 + 3 * 46 =
  // 191 there, and at 63 + 3 * 50 = 213 on the others.
  const struct {
    int width, height;
    real first, apart, switch_from_below;
  } shapes[] = {{1280, 720, 63, 50, 64}, {1024, 768, 63, 50, 64}, {1680, 720, 53, 46, 36}};
  for (auto& s : shapes) {
    SCOPED_TRACE(s.width);
    play game{{.width = s.width, .height = s.height, .paint = false}};
    const real size = real(s.width) / 640;
    const auto touch = [&](real x, real y) {
      game.tap(x * size, y * size);
      game.step(10);
    };
    RUN(game, "room rm_title\nstep 30");
    touch(33, s.height / size - s.switch_from_below);
    EXPECT_EQ(first<ob_title_menu>().garage_menu, 1);
    // The switch must not set off anything else that lies under the same spot, such as a way out
    // of the room.
    EXPECT_EQ(room, rm_title);
    // The second tab opens tuning with custimize off, so a touch that landed on the first one
    // would be noticed.
    touch(28, s.first + s.apart);
    EXPECT_TRUE(global.tuning && !global.custimize);
    game.step(20);
    touch(590, 62);
    game.step(30);
    EXPECT_EQ(global.tuning, 0);
    touch(28, s.first + 3 * s.apart);
    EXPECT_EQ(room, rm_test);
  }
}
