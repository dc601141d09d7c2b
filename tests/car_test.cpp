// The player's car, alone on an empty road: nothing but its own rules moves it.
#include "game/car/ob_car.h"

#include <gmock/gmock.h>

#include <algorithm>
#include <filesystem>
#include <fstream>
#include <numeric>

#include "content/cars.h"
#include "game/global.h"
#include "game/rooms.h"
#include "game/spare/car_var.h"
#include "game/ui/ob_banner.h"
#include "runner/loop.h"
#include "runner/pack.h"
#include "tests/own_folder.h"

namespace {

// Measured in the car's x, so a mile is 60000 of it.
constexpr real quarter_mile = 15000, half_mile = 30000, mile = 60000;
constexpr int steps_a_second = 30;

// A running game with one car in one room, hidden and unpainted. The constructor opens the runner
// and the destructor closes it; the data folder is a member and so outlives the closing.
struct road {
  std::vector<room_definition> rooms;

  own_folder own;

  explicit road(room_id where, const car_record& record = {}) {
    // A room's number is its place in this list, so where must be one of the first thirteen. All
    // but that one stay without a car.
    for (int n = 0; n < 13; n++) rooms.push_back({"road", 8000, 480, 0, 75, sky_blue, {}, {}, nullptr});
    rooms[size_t(where.number)].instances = {place<ob_car>(444, 310)};
    run_options options;
    options.screen.hidden = true;
    options.screen.paint = false;
    options.record_sound = true;
    options.data_folder = own.path;
    options.rooms = rooms;
    // The globals are shared by all tests in the program, so they start afresh here, before the
    // record goes into slot 1.
    global = globals();
    global.car_s[1] = record;
    global.engine_on = 1;
    random_set_seed(1);
    // EXPECT and not ASSERT, because ASSERT returns from the function and cannot be used in a
    // constructor.
    EXPECT_TRUE(runner_open(options));
    room_goto(where);
    runner_step();
    // Set again after the first step, so that the engine is on whatever the start of the room did.
    global.engine_on = 1;
  }
  ~road() { runner_close(); }

  ob_car& car() { return first<ob_car>(); }
  void step(int steps = 1) {
    for (int n = 0; n < steps; n++) {
      derive_car_figures();  // nobody else does it here
      runner_step();
    }
  }
  // on the line, tyres warm, all clear
  void stand_on_line() {
    // Skips the rolling up and the warming. Place and speed are set last, since the two steps may
    // move the car.
    global.pre_drag = global.stop_pedal = 0;
    global.start_drag = 1;
    step(2);
    car().xpos = 751;
    car().xspeed = 0;
  }
  // The key is let go after the last step, so the game notices that in the next one. A caller who
  // needs the release must step once more.
  void hold(int key, int steps) {
    raw_key(key, true);
    step(steps);
    raw_key(key, false);
  }
};

struct run {
  real quarter, half, full, speed;  // seconds, and mph at the end of the quarter mile
  std::vector<int> shifts;
};
// Drives at full gas until the car is past `until` or nearly 100 seconds are over. A line that is
// not reached keeps the time 0.
run drive(road& r, real until = mile) {
  run result{};
  real gear = r.car().g;
  for (int n = 1; n < 100 * steps_a_second; n++) {
    global.press_gas = 1;
    r.step();
    if (r.car().g != gear) result.shifts.push_back(n);
    gear = r.car().g;
    // Tells once, in the step before the car crosses, that a line is about to be passed, and adds
    // the missing part of a step. At x 14980 with xspeed 50 after 374 steps, 20 / 50 = 0.4 of a
    // step is missing: 374.4 / 30 = 12.48 seconds. A time above 0 means that the line has been
    // dealt with.
    auto passed = [&](real line, real& time) {
      if (time > 0 || r.car().x + r.car().xspeed < line) return false;
      time = (n + clamp((line - r.car().x) / r.car().xspeed, 0, 1)) / steps_a_second;
      return true;
    };
    if (passed(quarter_mile, result.quarter)) result.speed = r.car().xspeed * 2;
    passed(half_mile, result.half);
    passed(mile, result.full);
    if (r.car().x > until) break;
  }
  return result;
}
real quarter_of(const car_record& record) {
  road r(rm_drag, record);
  r.stand_on_line();
  return drive(r, quarter_mile).quarter;
}

TEST(car, runs_the_known_times) {
  car_record stock;
  stock.intake_weight = stock.pistons_weight = stock.exhaust_weight = stock.tires_weight = 0;
  car_record strong = stock;
  strong.engine_hp = 400;
  strong.ecu_hp = 500;
  strong.boost = 20;
  strong.turbo_weight = 60;
  strong.intake_weight = 638;  // 3200 in all
  struct {
    car_record record;
    double quarter, speed, half, full;
    std::vector<int> shifts;
  } cases[] = {{stock, 12.5, 109, 20.9, 35.4, {37, 77, 148, 264}}, {strong, 10.2, 136, 17.0, 28.7, {30, 60, 95, 159}}};
  for (auto& c : cases) {
    road r(rm_drag, c.record);
    r.stand_on_line();
    run seen = drive(r);
    EXPECT_NEAR(seen.quarter.v, c.quarter, 0.1);
    EXPECT_NEAR(seen.speed.v, c.speed, 1);
    EXPECT_NEAR(seen.half.v, c.half, 0.1);
    EXPECT_NEAR(seen.full.v, c.full, 0.2);
    // Has to stop the test here, as the loop below reads that many shifts. Further shifts are
    // allowed.
    ASSERT_GE(seen.shifts.size(), c.shifts.size());
    for (size_t n = 0; n < c.shifts.size(); n++) EXPECT_NEAR(seen.shifts[n], c.shifts[n], 2);
  }
}

TEST(car, is_as_fast_as_its_parts) {
  real stock = quarter_of({});
  struct {
    const char* what;
    void (*change)(car_record&);
    bool faster;
  } cases[] = {
      {"more power", [](car_record& c) { c.exhaust_hp = 50; }, true},
      {"a turbocharger", [](car_record& c) { c.boost = 20, c.turbo_weight = 99; }, true},
      {"less weight", [](car_record& c) { c.exhaust_weight = -400; }, true},
      {"more weight", [](car_record& c) { c.exhaust_weight = 400; }, false},
      {"more revs", [](car_record& c) { c.ecu_hp = 750; }, true},
      {"a final drive that is far too long", [](car_record& c) { c.final_drive = 1.5; }, false},
      {"a gap between second and fourth", [](car_record& c) { c.gear_3 = c.gear_4 = 0.6; }, false},
  };
  for (auto& c : cases) {
    car_record record;
    c.change(record);
    real time = quarter_of(record);
    // A car that does not reach the line has the time 0 and would otherwise pass as faster.
    EXPECT_GT(time.v, 5) << c.what;
    if (c.faster) EXPECT_LT(time.v, stock.v - 0.05) << c.what;
    else EXPECT_GT(time.v, stock.v + 0.05) << c.what;
  }
}

// Revs held with the clutch, let go on green, then a shift by the lever at `revs`.
real quarter_by_hand(real revs, real tyres = 100, real heat = 170) {
  // Mode 2 shifts by lever alone, so the loop below decides each gear. The heat is set after the
  // clutch was held, as those steps could change it.
  car_record record;
  record.tires_hp = tyres;
  road r(rm_drag, record);
  global.difficulty = 2;
  r.stand_on_line();
  global.press_gas = 1;
  r.hold('C', 20);
  r.car().tire_heat = heat;
  int steps = 0;
  for (int last_shift = 0; r.car().x < quarter_mile && steps < 3000; steps++) {
    global.press_gas = 1;
    // At least six steps lie between two shifts, so that the revs can fall before they are judged
    // again. Gear 7 is the last one. With revs of 99999 this is not reached, and the car stays in
    // first.
    if (r.car().RPM > revs && r.car().g != 7 && steps > last_shift + 5) global.shiftup = 1, last_shift = steps;
    r.step();
  }
  // Whole steps only: 375 of them are 12.5 seconds.
  return real(steps) / steps_a_second;
}

TEST(car, rewards_a_good_driver) {
  real good = quarter_by_hand(7200);
  EXPECT_LT(good.v, quarter_by_hand(5000).v - 1) << "shifts too early";
  EXPECT_LT(good.v, quarter_by_hand(99999).v - 5) << "never leaves first gear";
  EXPECT_LT(good.v, quarter_by_hand(7200, 100, 60).v - 0.3) << "cold tyres spin";
  EXPECT_LT(quarter_by_hand(7200, 360).v, good.v) << "better tyres hold";
}

TEST(car, rolls_up_warms_its_tyres_and_stages) {
  road r(rm_drag);
  // The stages come one after another: pre_drag when the car has rolled up, pre_drag2 one step
  // later on the line, pre_drag3 while the tyres are warmed with the gas, and then start_drag with
  // the car at rest again.
  r.step(60);
  EXPECT_EQ(global.pre_drag, 1);
  r.step();
  EXPECT_EQ(global.pre_drag2, 1);
  EXPECT_NEAR(r.car().xpos.v, 751, 0.5);
  EXPECT_EQ(r.car().xspeed, 0);
  EXPECT_EQ(global.stop_pedal, 0);
  EXPECT_EQ(global.si, 9);
  EXPECT_TRUE(instance_exists<ob_banner>());

  real cold = r.car().tire_heat;
  r.hold(vk_right, 45);
  EXPECT_EQ(global.pre_drag3, 1);
  EXPECT_GT(r.car().tire_heat.v, cold.v + 10);
  EXPECT_LT(r.car().xpos.v, 755) << "it stays on the line while its wheels spin";
  r.step(60);
  EXPECT_EQ(global.start_drag, 1);
  EXPECT_EQ(r.car().xspeed, 0);
  global.start_drag_ai = 1;
  r.step();
  EXPECT_EQ(global.si, 10);
}

TEST(car, gear_lever_in_its_modes) {
  // The numbers do not follow the lever. From the bottom up it goes 0, 6, 1, 2, 3, 4, 5, 7, so one
  // place up from 5 is 7 and one down from 1 is 6.
  constexpr int reverse = 0, neutral = 6, sixth = 7;
  struct {
    int mode;
    bool clutch;
    bool up;
    int from;
    double speed;
    int to;
  } cases[] = {
      // by lever alone: one place at a time
      {2, false, true, reverse, 0, neutral},
      {2, false, true, neutral, 0, 1},
      {2, false, true, 4, 30, 5},
      {2, false, true, 5, 30, sixth},
      {2, false, true, sixth, 30, sixth},
      {2, false, false, sixth, 30, 5},
      {2, false, false, 1, 3, neutral},
      {2, false, false, neutral, 3, reverse},
      {2, false, false, neutral, 6, neutral},
      // only with the clutch
      {3, false, true, 2, 20, 2},
      {3, true, true, 2, 20, 3},
      {3, true, true, 5, 20, sixth},
      {3, true, false, 1, 3, reverse},
      {3, true, false, 1, 9, 1},
      // automatic: reverse or driving
      {1, false, false, 2, 4, reverse},
      {1, false, true, neutral, 0, 1},
      {1, true, true, 2, 20, 2},
  };
  road r(rm_drag);
  for (auto& c : cases) {
    std::string what = "mode " + std::to_string(c.mode) + (c.clutch ? " with clutch" : "") + (c.up ? " up" : " down") +
                       " from " + std::to_string(c.from);
    // One road serves all cases, so each sets gear, speed and mode itself and lets go of its keys
    // at the end.
    r.stand_on_line();
    global.difficulty = c.mode;
    auto& car = r.car();
    car.g = car.currentgear = c.from;
    car.xspeed = c.speed;
    car.shift_timer = 99;
    // Pressed a step before the lever, so that the clutch is already down when the shift is asked
    // for.
    if (c.clutch) raw_key('C', true);
    r.step();
    raw_key(c.up ? vk_shift : vk_rcontrol, true);
    r.step();
    // The chosen gear changes at once; g, the gear that is driven, is compared after the keys are
    // released and two more steps.
    EXPECT_EQ(car.currentgear, c.to) << what;
    raw_key(c.up ? vk_shift : vk_rcontrol, false);
    raw_key('C', false);
    r.step(2);
    EXPECT_EQ(car.g, c.to) << what;
    global.shiftup = global.shiftdown = 0;
  }
}

TEST(car, revs_freely_against_limiter_and_launch_control) {
  // Returns the last three of 63 readings in rising order, so [0] is the lowest and [2] the
  // highest of the swing at the limiter. The car stands free either by the clutch or by the lever
  // in neutral.
  auto last_three = [](real launch_rpm, bool by_lever = false) {
    car_record record;
    record.launch_rpm = launch_rpm;
    road r(rm_drag, record);
    r.stand_on_line();
    global.difficulty = 2;
    global.shiftdown = by_lever;  // from first gear to neutral
    raw_key('C', !by_lever);
    std::vector<double> revs;
    for (int n = 0; n < 63; n++) {
      global.press_gas = 1;
      r.step();
      revs.push_back(r.car().RPM.v);
    }
    // Released and stepped before the road closes, so that no key stays down for the next one.
    raw_key('C', false);
    r.step();
    revs.erase(revs.begin(), revs.end() - 3);
    std::sort(revs.begin(), revs.end());
    return revs;
  };
  auto free = last_three(0), held = last_three(4000);
  EXPECT_NEAR(free[0], 7000, 400);
  EXPECT_NEAR(free[2], 7400, 400);
  EXPECT_NEAR(held[0], 3500, 200);
  EXPECT_LT(held[2], 4000);
  EXPECT_NEAR(last_three(4000, true)[2], 3900, 100) << "by the lever, too, first gear comes next";
}

TEST(car, a_shift_at_low_revs_bogs_every_time) {
  road r(rm_drag);
  r.stand_on_line();
  global.difficulty = 3;
  for (int press = 0; press < 2; press++) {
    r.car().g = r.car().currentgear = 2;
    r.car().xspeed = 17.4;  // 4500 rpm
    r.step(20);
    // Set a second time because the speed has changed in the twenty steps, and both presses must
    // start from the same revs.
    r.car().xspeed = 17.4;
    r.hold('C', 3);
    // Starts above what the ratio can be here, then keeps the deepest dip of gear[2] in the six
    // steps after the clutch.
    real lowest = 9;
    for (int n = 0; n < 6; n++) {
      r.step();
      lowest = min(lowest, r.car().gear[2]);
    }
    EXPECT_NEAR(lowest.v, 2.06, 0.02) << "press " << press + 1;
  }
}

TEST(car, engine_breaks_when_it_is_driven_at_the_limiter) {
  road r(rm_drag);
  r.stand_on_line();
  struct {
    int step;
    double damage, lamp, broken;
  } cases[] = {{500, 0, 0, 0}, {501, 1, 0, 0}, {601, 101, 1, 0}, {701, 201, 1, 1}};
  int step = 0;
  for (auto& c : cases) {
    for (; step < c.step; step++) {
      // Put back before each step, or the car would shift up or gain speed and leave the limiter.
      r.car().g = 1;
      r.car().shift_timer = 9;
      r.car().xspeed = 20;
      r.step();
    }
    EXPECT_EQ(global.engine_dmg, c.damage) << c.step;
    EXPECT_EQ(global.check_engine, c.lamp) << c.step;
    EXPECT_EQ(r.car().broken_engine, c.broken) << c.step;
  }
  r.car().xspeed = 0;
  global.press_gas = 1;
  r.step(60);
  EXPECT_EQ(r.car().RPM, 0);
  EXPECT_EQ(r.car().xspeed, 0);
}

TEST(car, sixth_gear_bears_the_limiter) {
  road r(rm_drag);
  r.stand_on_line();
  // More steps than the 701 that break the engine in first gear.
  for (int n = 0; n < 800; n++) {
    r.car().g = r.car().currentgear = 7;
    r.car().xspeed = 120;
    r.step();
  }
  EXPECT_GE(r.car().RPM, r.car().REV_LIMIT);
  EXPECT_EQ(global.engine_dmg, 0);
}

// Who only looks at the display finds the clutch first, then the lever, then that both are done.
TEST(car, a_gear_that_is_due_stays_due_until_it_is_chosen) {
  road r(rm_drag);
  r.stand_on_line();
  global.difficulty = 3;
  auto& car = r.car();
  car.g = car.currentgear = 2;
  car.xspeed = 17.4;  // 4500 rpm
  EXPECT_FALSE(car.needs_next_gear());
  // Revs rise with speed in the same gear: 4500 x 29 / 17.4 is 7500 rpm.
  car.xspeed = 29;
  EXPECT_TRUE(car.needs_next_gear());
  raw_key('C', true);
  r.step();
  EXPECT_TRUE(car.needs_next_gear());
  global.shiftup = 1;
  // The need ends with the choice of the gear, although the clutch is still down.
  r.step();
  EXPECT_EQ(car.currentgear, 3);
  EXPECT_FALSE(car.needs_next_gear());
}

TEST(car, nitrous_lasts_ten_seconds_and_comes_back_on_the_street) {
  car_record record;
  record.nos_hp = 280;
  road r(rm_drag, record);
  r.stand_on_line();
  r.hold('Y', 1);
  r.step(28);
  // The tank is still full 29 steps after the key went down. It holds 300, one for each step,
  // which is ten seconds.
  EXPECT_EQ(r.car().nos_tank, 300);
  r.step(299);
  EXPECT_GT(r.car().nos_hp.v, 279);
  EXPECT_EQ(r.car().nos, 1);
  r.step(40);
  EXPECT_EQ(r.car().nos, 0);
  EXPECT_NEAR(r.car().nos_hp.v, 0, 0.1);
  r.step(60);
  EXPECT_EQ(r.car().nos_tank, 0) << "not on the strip";
}

TEST(car, street_starts_with_a_countdown_and_has_lanes) {
  road r(rm_cruise);
  std::vector<int> plates;
  real said = global.si;
  for (int n = 1; n <= 181; n++) {
    r.step();
    // Notes the step at which each new message comes. They are 30 steps, one second, apart, and
    // the pedal is free one step after the last.
    if (global.si != said) plates.push_back(n), said = global.si;
    EXPECT_EQ(global.stop_pedal, 1) << n;
  }
  EXPECT_THAT(plates, testing::ElementsAre(121, 151, 181));
  r.step();
  EXPECT_EQ(global.stop_pedal, 0);

  real lane = r.car().num;
  r.hold(vk_up, 1);
  // The lane changes at once by number, but the car needs some steps to get across.
  r.step(40);
  EXPECT_EQ(r.car().num, lane + 1);
  EXPECT_EQ(r.car().y, r.car().lane[lane + 1]);
  EXPECT_EQ(r.car().num_objects, 12);

  global.finish = 1;
  r.step();
  r.hold(vk_right, 5);
  EXPECT_EQ(global.press_gas, 0) << "after a battle the car rolls out";
}

TEST(car, rolls_out_after_the_finish) {
  road r(rm_drag);
  r.stand_on_line();
  global.finish = 1;
  for (int mode : {1, 2, 3}) {
    global.difficulty = mode;
    r.step();
    r.hold(vk_right, 5);
    EXPECT_EQ(r.car().gas, 0) << "mode " << mode;
  }
}

TEST(car, old_places_are_known_for_twelve_models) {
  road r(rm_drag);
  auto& car = r.car();
  const struct {
    double model;
    int y, x, spacing;
  } cases[] = {{0, -1, 0, 97}, {3.5, 0, 0, 101}, {11, -1, -1, 99}, {12, 7, 7, 7}, {-1, 7, 7, 7}};
  for (auto& c : cases) {
    car.car = c.model;
    // 7 is none of the expected results for a known model, so a 7 that remains shows that
    // scr_car_var left the car alone.
    car.offsety = car.offsetx = car.car_rim_spacing = 7;
    scr_car_var(car);
    EXPECT_TRUE(car.offsety == c.y && car.offsetx == c.x && car.car_rim_spacing == c.spacing) << c.model;
  }
}

TEST(car, air_suspension_sinks_by_taps_and_by_a_long_press) {
  car_record record;
  record.suspension = 16;
  record.drop_max = 5.5;
  road r(rm_drag, record);
  // Each tap lowers the car by 1. The sixth would make 6, but drop_max holds it at 5.5.
  for (double level : {1, 2, 3, 4, 5}) {
    r.hold('V', 2);
    r.step(30);
    EXPECT_NEAR(r.car().car_y.v, level, 0.1);
  }
  r.hold('V', 2);
  r.step(30);
  EXPECT_NEAR(r.car().car_y.v, 5.5, 0.1);
  raw_key('B', true);
  // Held for 15 steps the key has not let the car up; the sixteenth counts as a long press.
  r.step(15);
  EXPECT_EQ(r.car().car_y_bag, 5.5);
  r.step();
  EXPECT_EQ(r.car().car_y_bag, 0);
  raw_key('B', false);
  r.step();
}

TEST(car, a_swapped_engine_takes_the_place_of_the_models) {
  car_record record;
  record.car = 156;
  record.engine_hp = 260;
  road r(rm_drag, record);
  r.step(3);
  EXPECT_EQ(global.stock_hp, find_car(156)->hp);
  EXPECT_EQ(global.hp, 260);
  EXPECT_EQ(r.car().REV_LIMIT, 8600);
  r.car().g = r.car().neutral;
  r.car().RPM = 7000;
  r.step();
  EXPECT_EQ(r.car().can.power, 300) << "sharp cams at high revs";
  // Without an engine of its own in the record, the model's figures return.
  global.car_s[1].engine_hp = 0;
  r.step(3);
  EXPECT_EQ(global.hp, find_car(156)->hp);
  EXPECT_EQ(r.car().REV_LIMIT, find_car(156)->car_rev);
}

// Every sound is a plain tone here, so that the recording tells the pitch.
TEST(car, sounds_as_its_engine_turns) {
  constexpr int rate = 44100, tone = 200;
  own_folder own;
  std::string folder = own.path;
  recording sine;
  // One second holds exactly 200 waves, so the end meets the beginning without a jump when the
  // sound repeats.
  for (int n = 0; n < rate; n++) sine.samples.push_back(int16_t(8000 * std::sin(n * 2 * M_PI * tone / rate)));
  pack_writer pack;
  pack.add("sfx_engine2", sine);
  ASSERT_TRUE(pack.save(folder + "sounds.pack"));
  assets_open(shipped_assets(), folder);

  std::vector<double> expected;
  {
    // The block closes the runner before the recording is read below.
    road r(rm_drag);
    r.stand_on_line();
    r.car().mg = 0;  // faded in
    ASSERT_TRUE(sound_record(folder + "run.wav"));
    for (int n = 0; n < 160; n++) {
      global.press_gas = 1;
      r.step();
      expected.push_back(r.car().p.v * tone);
    }
    global.difficulty = 2;  // nobody shifts for him now
    for (int n = 160; n < 460; n++) {
      global.press_gas = 1;
      r.step();
    }
    EXPECT_GE(r.car().RPM, r.car().REV_LIMIT - limiter_drop);
    global.back = 1;  // the picture takes twenty steps to go
    r.step(20);
    global.back = 0;
  }
  std::ifstream file(folder + "run.wav", std::ios::binary);
  std::string bytes((std::istreambuf_iterator<char>(file)), {});
  // 44 bytes of header come first, then 16-bit samples for left and right in turn, 4 bytes for
  // each pair.
  const auto* samples = reinterpret_cast<const int16_t*>(bytes.data() + 44);
  constexpr int a_step = rate / steps_a_second;
  int frames = int(bytes.size() - 44) / 4;
  ASSERT_GE(frames, 479 * a_step);
  // Counts where the left channel rises through zero. 40 waves in 5 steps are 40 x 30 / 5 = 240 a
  // second. One wave more or less makes 6, so the tolerance below allows for two.
  auto heard = [&](int first, int steps) {
    int waves = 0;
    for (int n = first * a_step; n < (first + steps) * a_step; n++)
      waves += samples[2 * n] < 0 && samples[2 * n + 2] >= 0;
    return double(waves) * steps_a_second / steps;
  };
  for (int step : {40, 60, 80, 100, 120, 140})
    EXPECT_NEAR(heard(step, 5), std::accumulate(&expected[size_t(step)], &expected[size_t(step) + 5], 0.0) / 5, 12)
        << step;
  EXPECT_LT(heard(80, 5), heard(68, 5) - 20) << "a higher gear sounds deeper";

  // A quarter of a step is 367 samples, longer than one wave of 220 at the plain tone, so the
  // loudest sample tells whether there is sound. A cut is counted when a loud moment is followed
  // by a quiet one, through one second.
  constexpr int moment = a_step / 4;
  int cuts = 0;
  for (int n = 400 * a_step, before = 0; n < 430 * a_step; n += moment) {
    int most = 0;
    for (int i = n; i < n + moment; i++) most = std::max(most, int(samples[2 * i]));
    cuts += before > 3000 && most <= 3000;
    before = most;
  }
  EXPECT_NEAR(cuts, 10, 3) << "it stutters at the limiter";

  int last = 0;
  for (int n = 478 * a_step; n < 479 * a_step; n++) last = std::max(last, int(samples[2 * n]));
  EXPECT_LT(last, 300) << "it is left with a jolt";
}

// An old, damaged or forged save: whatever it says, the car moves and its numbers stay numbers.
TEST(car, drives_with_any_record) {
  std::vector<std::pair<std::string, car_record>> cases;
  // First one value in all columns together, then each column spoiled alone, so that a failure
  // names its column.
  for (double all : {0.0, -1.0, -1e9, 1e9, 1e300, 0.5}) {
    car_record record;
    for (int n = 0; n < car_record::columns; n++) record.column(n) = all;
    cases.emplace_back("all " + std::to_string(all), record);
  }
  for (int n = 0; n < car_record::columns; n++)
    for (double one : {-1e6, 1e6}) {
      car_record record;
      record.column(n) = one;
      cases.emplace_back("column " + std::to_string(n) + " " + std::to_string(one), record);
    }
  for (auto& [what, record] : cases) {
    road r(rm_drag, record);
    r.stand_on_line();
    for (int n = 0; n < 150; n++) {
      global.press_gas = 1;
      r.step();
    }
    // The car started from 751. A number that is no longer one fails both comparisons.
    EXPECT_GT(r.car().x.v, 900) << what;
    EXPECT_LT(r.car().x.v, 1e6) << what;
    EXPECT_TRUE(std::isfinite(r.car().HP.v) && std::isfinite(r.car().RPM.v) && std::isfinite(r.car().car_y.v)) << what;
  }
}

}  // namespace
