// New drivers who react after a quarter of a second, shift a little late, and know only what the loading screen says.
#include "content/parts.h"
#include "game/car/ob_car.h"
#include "game/data/deals.h"
#include "game/global.h"
#include "game/race/ob_stage.h"
#include "game/startup/ob_loading.h"
#include "game/ui/ob_banner.h"
#include "tests/player.h"

// Plays careers by key presses: a driver reads the tip on each loading screen and uses only the
// tricks that the tips so far have told him. wins_race drives one race from the loading screen to
// the result, wins_cup strings three of them together, and the tests around them pay out the prize
// money. Time passes through step, so steps adds up how long a career has lasted. Both tips and
// steps live on from race to race and have to be cleared for a new driver.
struct careers : player {
  static constexpr int shift_pause = 12, late_at_most = 4;  // steps
  static constexpr int menus = 15 * 30, board = 8 * 30;     // what a race takes besides

  std::string tips;  // he remembers them all
  int steps = 0;

  static int reaction() { return int(irandom_range(6, 9)); }
  static int with_green() { return 10 + int(irandom_range(-2, 2)); }  // after the last amber, in the lamps' rhythm

  void step(int count = 1) { game.step(count), steps += count; }
  void key(const std::string& name, const char* how) { game.run("key " + name + " " + how); }
  bool told(const char* words) const { return tips.find(words) != tips.npos; }
  template <class T>
  void wait(int most, T until) {
    // The condition is tested before each step, so no time passes if it holds already. When it
    // never holds, the wait ends after most steps without failing the test.
    for (int n = 0; n < most && !until(); n++) step();
  }

  bool wins_race() {
    enter("rm_drag");
    // The menus are only counted, 450 steps, while the 240 steps of the board at the end are
    // really played.
    steps += menus;
    global.win = 0;
    step();
    tips += first<ob_loading>().tip;
    wait(600, [] { return global.pre_drag2; });
    step(reaction());
    key("right", "down");
    wait(200, [] { return global.start_drag || (instance_exists<ob_banner>() && global.si == banner::let_go); });
    step(reaction());
    key("right", "up");

    auto& stage = first<ob_stage>();
    // A tip from an earlier race counts as well, but each trick belongs to its own difficulty.
    const bool by_lever = global.difficulty > 1 && told("FIRST GEAR (SHIFT) WITH GREEN"),
               by_clutch = global.difficulty == 1 && told("CLUTCH OUT WITH GREEN");
    wait(900, [&] { return stage.start >= 100; });
    if (by_lever) key("lctrl", "tap");
    if (by_clutch) key("c", "down");
    step(5);
    const bool held = by_lever || by_clutch, before_green = held || told("RIGHT AFTER THE LAST AMBER");
    if (held) key("right", "down");
    // With a held launch he waits for 120 and then 8 to 12 steps more; knowing neither trick nor
    // rhythm, he waits for go and needs 6 to 9.
    wait(900, [&] { return global.go || (before_green && stage.start >= 120); });
    step(held ? with_green() : reaction());
    key("right", "down");
    if (by_lever) key("lshift", "tap");
    if (by_clutch) key("c", "up");

    const auto& car = first<ob_car>();
    int pause = shift_pause;
    wait(1500, [&] {
      // From 12 the pause first falls below zero at the thirteenth check. The late steps are taken
      // inside the condition, so they count for the career but not toward the 1500.
      if (global.difficulty > 1 && --pause < 0 && car.RPM > car.REV_LIMIT - 200 && car.g < 6) {
        step(int(irandom(late_at_most)));
        key("lshift", "tap");
        pause = shift_pause;
      }
      return global.finish && global.ai_finish;
    });
    key("right", "up");
    step(board);
    return global.win && !global.falsestart;
  }

  bool wins_cup() {
    // The fee is gone even if the first round is lost; whoever calls this has to check that the
    // money is there.
    global.money -= tournament_entered().fee;
    global.tournament_mode = 1, global.difficulty = 2;
    for (const char* round : {tournament::quarter, tournament::semi, tournament::final}) {
      global.tournament_status = round;
      if (!wins_race()) return false;
    }
    return true;
  }
};

TEST_F(careers, begin_with_a_win_and_soon_lead_to_a_cup) {
  const int semi_slicks = find_part("tires", 3)->value;
  constexpr int drivers = 3, longest = 30 * 60 * 30;
  int won_first = 0, cups = 0;
  std::string log;  // a letter for each race or tournament, capital when it was won
  for (int n = 0; n < drivers; n++) {
    global = globals();
    global.newuser = global.tutorial = 0;
    global.tournament_type = "light";
    steps = 0, tips.clear();
    std::string races;
    bool cup = false;
    while (!cup && steps < longest) {
      global.tournament_mode = 0, global.difficulty = 1;
      if (global.highscore[6] >= 5 && global.money >= tournament_entered().fee) {
        cup = wins_cup();
        races += cup ? "C" : "c";
      } else {
        const bool advised = told("BETTER TIRES") && !global.car_s[1].tires_hp;
        // Tires are bought only if the fee for a cup is still left afterwards.
        if (advised && global.money >= tournament_entered().fee + semi_slicks) fit(buy_part("tires", 3), 1);
        const bool won = wins_race();
        global.money += won ? 750 : 134;
        races += won ? "W" : "l";
      }
    }
    // The loop has run at least once, so there is a first letter.
    won_first += races[0] == 'W';
    cups += cup;
    log += races + "\n";
  }
  EXPECT_GE(won_first, drivers - 1) << log;
  EXPECT_GE(cups, drivers - 1) << log;
}

// Held revs carry it over the line sooner than a stock car.
TEST_F(careers, teach_no_false_start_with_a_strong_car) {
  global.newuser = global.tutorial = 0;
  global.difficulty = 2, global.slow_launch = 1;
  global.car_s[1].exhaust_hp = 700, global.car_s[1].tires_hp = 350;
  // A false start counts as a loss in wins_race, so one in ten is enough to fail.
  for (int n = 0; n < 10; n++) EXPECT_TRUE(wins_race()) << n;
}
