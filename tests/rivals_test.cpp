// Who races against the player: rivals on the strip, traffic and police on the street.
#include <map>

#include "content/tournaments.h"
#include "game/car/driver_names.h"
#include "game/car/ob_ai_car.h"
#include "game/car/ob_car.h"
#include "game/global.h"
#include "game/race/ob_hud.h"
#include "game/race/ob_stage.h"
#include "game/rooms.h"
#include "game/ui/ob_banner.h"
#include "game/util/format.h"
#include "tests/player.h"

// Races in the running game by pressing keys and stepping, then checks times, speeds, lanes and
// what has been booked. On the strip, drag() brings the car to the line with stage_player(), holds
// the gas down and reads the result from the globals. `street` does the same on the road, where
// clear_road() sends the traffic away and a test puts single cars where it needs them. The globals
// for a flag race or a battle are set before enter() opens the room, and cars are looked up
// afterwards.
struct rivals : player {
  void SetUp() override { enter("rm_drag"); }

  struct result {
    bool won, falsestart;
    double player, rival;  // seconds
  };
  void key(const std::string& name, bool down) { game.run("key " + name + (down ? " down" : " up")); }

  // Warms the tyres where the car rolls to the line by itself, else creeps there with gas and brake.
  void stage_player() {
    auto& car = first<ob_car>();
    // Below difficulty 3 the car rolls by itself: wait for pre_drag2, then give gas until
    // pre_drag3. The step limits keep a stuck start from hanging the test.
    if (global.difficulty < 3) {
      for (int n = 0; n < 600 && !global.pre_drag2; n++) game.step();
      key("right", true);
      for (int n = 0; n < 200 && !global.pre_drag3; n++) game.step();
      key("right", false);
      return;
    }
    // Gas only below 745 and slower than 2, brake from 745 on; the loop ends when the car stands
    // there.
    for (int n = 0; n < 900 && !(car.x >= 745 && car.xspeed == 0); n++) {
      key("right", car.x < 745 && car.xspeed < 2);
      key("space", car.x >= 745);
      game.step();
    }
    key("right", false);
    key("space", false);
  }

  // A race with the gas down from `late` steps after green. Above difficulty 1 he shifts at `shift_at`, at 3 he needs
  // the clutch for it.
  result drag(int late, real shift_at = 7000) {
    enter("rm_drag");
    global.win = 0;
    stage_player();
    auto& car = first<ob_car>();
    auto& stage = first<ob_stage>();
    // A negative `late` ends the wait before green, at 130 + late: -3 gives 127. Otherwise `go`
    // ends it, and the loop below counts off the late steps.
    for (int n = 0; n < 900 && !global.go && stage.start < 130 + late; n++) {
      EXPECT_LE(first<ob_ai_car>().x, 755) << "the rival never jumps the start";
      game.step();
    }
    for (; late > 0; late--) game.step();
    key("right", true);
    // Runs until both have finished, as the rival's time is needed too. A shift sets `pause` to
    // 10, which holds back the next shift for ten steps.
    for (int n = 0, pause = 0; n < 9000 && !(global.finish && global.ai_finish); n++, pause--) {
      if (global.difficulty > 1 && car.RPM > shift_at && pause <= 0 && car.g != 7) {
        global.shiftup = 1;
        pause = 10;
      }
      // The clutch is down while pause is 10, 9 and 8, so for three steps beginning with the one
      // that shifts.
      if (global.difficulty == 3) key("c", pause > 7);
      game.step();
    }
    key("right", false);
    key("c", false);
    // The timers count milliseconds.
    return {bool(global.win), bool(global.falsestart), double(global.timer) / 1000, double(global.timer2) / 1000};
  }
};

TEST_F(rivals, a_good_launch_and_clean_shifts_win) {
  // Rivals differ from race to race, so each case has a range of wins out of eight and not an
  // exact number. The easy cases give no engine speed for shifting, since drag() doesn't shift at
  // difficulty 1.
  constexpr int races = 8;
  struct {
    const char* what;
    int difficulty, late, shift_at;
    int least, most;  // races won
  } cases[] = {
      {"easy, on the last amber lamp", 1, -3, 0, 6, 8}, {"easy, asleep", 1, 24, 0, 0, 1},
      {"medium, clean shifts", 2, 0, 7000, 6, 8},       {"medium, shifts too early", 2, 0, 4500, 0, 1},
      {"hard, quick on the clutch", 3, -4, 7000, 3, 8}, {"hard, asleep", 3, 36, 7000, 0, 1},
  };
  for (auto& c : cases) {
    SCOPED_TRACE(c.what);
    global.difficulty = c.difficulty;
    int won = 0;
    for (int n = 0; n < races; n++) {
      auto r = drag(c.late, c.shift_at);
      won += r.won;
      EXPECT_FALSE(r.falsestart);
      EXPECT_GT(r.rival, 12.2);
      EXPECT_LT(r.rival, 14.5);
    }
    EXPECT_GE(won, c.least);
    EXPECT_LE(won, c.most);
  }
  global.difficulty = 1;
  // Six steps before green is too early, while three still passed above as a good launch.
  EXPECT_TRUE(drag(-6).falsestart);
}

// The rival of a tournament is drawn anew for each race, closer to the player's own power from round to round.
TEST_F(rivals, tournaments_get_harder) {
  global.tournament_mode = 1;
  global.tournament_car.name = "Fatok";
  global.tournament_car.car = 83;
  const auto &king = tournament_classes[0], &light = tournament_classes[1], &pro = tournament_classes[2];
  struct {
    const char *type, *round;
    const rival_range& drawn;
  } cases[] = {{light.type, "quarter", light.quarter}, {king.type, "semi", king.semi}, {pro.type, "final", pro.final}};
  for (auto& c : cases) {
    SCOPED_TRACE(c.type);
    // Type and round together choose the range from which the rival is drawn, so both are set
    // before the room opens.
    global.tournament_type = c.type, global.tournament_status = c.round;
    for (int n = 0; n < 12; n++) {
      enter("rm_drag");
      game.step(3);
      auto& rival = first<ob_ai_car>();
      // Kept after three steps and compared after three more: a rival drawn again at each step
      // would change in between.
      const real power = rival.difficulty_offset_hp;
      game.step(3);
      EXPECT_EQ(rival.difficulty_offset_hp, power) << "drawn once";
      // The ranges are shares of the player's own power: 0.1 would mean a rival a tenth stronger
      // than he is.
      EXPECT_GE(rival.hp_set, global.hp * (1 + c.drawn.weakest));
      EXPECT_LE(rival.hp_set, global.hp * (1 + c.drawn.strongest));
      EXPECT_LE(rival.reaction, c.drawn.slowest);
      EXPECT_EQ(rival.name, "Fatok");
      EXPECT_EQ(rival.car, 83);
    }
  }
}

TEST_F(rivals, names_can_be_spoken) {
  // Names are put together by chance, so many are tried; three thousand give rare endings a chance
  // to turn up.
  for (int n = 0; n < 3000; n++) {
    const std::string name = totro(3, 6, 1);
    EXPECT_TRUE(name.size() >= 3 && name.size() <= 15) << name;
    EXPECT_TRUE(name[0] >= 'A' && name[0] <= 'Z') << name;
    EXPECT_EQ(name.find("wk"), name.npos) << name;
    for (const char* end : {"'", "qu", "wh", "str", "gr"}) EXPECT_FALSE(name.ends_with(end)) << name;
    for (const char* start : {"Ck", "Nk", "Rk", "Ss"}) EXPECT_FALSE(name.starts_with(start)) << name;
  }
}

struct street : rivals {
  // Opens the street and not the strip. The enter() below hides that of the player, so in these
  // tests it leads to rm_cruise.
  void SetUp() override { enter(); }
  void enter(int steps = 300) { player::enter("rm_cruise", steps); }  // until the last plate has gone
  // The number is the car's place in the player's list: the tests use 1 for the rival in a battle,
  // 2 for the police, and 5 and 6 for others.
  ob_ai_car& other(int number) { return *first<ob_car>().acar[number]; }
  // nobody near, but perhaps one
  void clear_road(const ob_ai_car* but = nullptr) {
    // Each car gets a place of its own far ahead, so they don't pile up: the one with player_car 5
    // goes to 6000 px from the player.
    for (auto& car : all<ob_ai_car>())
      if (&car != but) car.x = first<ob_car>().x + 4000 + 400 * car.player_car;
  }
  // who will carry the flag
  ob_ai_car& flag_race() {
    global.ctf = 1;
    enter(300);
    clear_road();
    // Deactivated instances don't run, so the cars are woken before a test uses one.
    instance_activate_object<ob_ai_car>();
    return other(5);
  }
};

TEST_F(street, whoever_hits_a_car_trades_speeds_with_it) {
  struct {
    const char* what;
    int number, bumper_gap, lane_gap;  // px from the player's bumper; negative: overlapping
    double mine, his;
    bool ahead, hit, chase;
    int damage;
  } cases[] = {
      {"into the back of a slower car", 5, -10, 0, 40, 20, true, true, false, 3},
      {"the same car in the next lane", 5, -10, -30, 40, 20, true, false, false, 0},
      {"a car some way ahead", 5, 400, 0, 40, 20, true, false, false, 0},
      {"gently, at the same pace", 5, -10, 0, 21, 20, true, true, false, 0},
      {"into a police car", 2, -10, 0, 40, 20, true, true, true, 3},
      {"hit from behind", 5, -10, 0, 20, 40, false, true, false, 0},
      {"hit by the police", 2, -10, 0, 20, 40, false, true, false, 0},
      {"his nose beside the door, both fast", 5, -60, 0, 60, 80, false, false, false, 0},
  };
  for (auto& c : cases) {
    SCOPED_TRACE(c.what);
    enter();
    clear_road();
    auto& me = first<ob_car>();
    auto& car = other(c.number);
    instance_activate_object<ob_ai_car>();
    global.engine_dmg = 0;
    me.xspeed = c.mine, me.current_car_xpos = me.no_traction = 1;
    car.xspeed = c.his;
    car.y = me.y + c.lane_gap;
    car.car_in_range = 1;
    // For a car ahead the player's own step is taken off too. In the first case its rear bumper
    // lies 50 px behind the player's front one: 10 of overlap and 40 for his speed. A car behind
    // overlaps by just the given gap.
    car.x = c.ahead ? me.x + me.right_bumper_x - car.left_bumper_x + c.bumper_gap - c.mine
                    : me.x + me.left_bumper_x - car.right_bumper_x - c.bumper_gap;
    // Called directly, with no game step between. One touch counts once however often it is looked
    // at: the damage has to stay at 3.
    for (int n = 0; n < 3; n++) car.check_car_collision();
    // Whoever hits must end near the other's speed, whoever is hit must gain more than 1, and the
    // other car must change as well. In the gentle case 21 isn't below 20 + 1, so an untouched
    // speed doesn't pass for a trade.
    const bool traded = c.ahead ? me.xspeed < c.his + 1 : me.xspeed > c.mine + 1;
    EXPECT_EQ(traded && abs(car.xspeed - c.his) > 0.1, c.hit);
    EXPECT_EQ(bool(car.police_chase), c.chase);
    EXPECT_NEAR(double(global.engine_dmg), c.damage, 0.1);
  }
}

TEST_F(street, who_cuts_into_the_tail_of_a_car_gets_free_of_it) {
  auto& me = first<ob_car>();
  auto& car = other(5);
  clear_road(&car);
  instance_activate_object<ob_ai_car>();
  me.xspeed = 45, me.current_car_xpos = me.no_traction = 1;
  car.xspeed = car.cspeed = 41;
  car.num = me.num, car.y = me.y, car.x = me.x + 60;  // its rear wheels are beside the door
  key("right", true);
  game.step(60);
  // The other car has to come out in front with its whole length, and the player may not be
  // brought to a halt for it.
  EXPECT_GT(car.x + car.left_bumper_x, me.x + me.right_bumper_x);
  EXPECT_GT(me.xspeed, 25);
}

TEST_F(street, nobody_drives_through_a_car) {
  auto& me = first<ob_car>();
  auto& car = other(5);
  // At 120 against 46 the gap shrinks by 74 px a step, so a car could jump over another's bumper
  // between two steps. The different gaps shift the place within a step where they would meet.
  for (int mine = 60; mine <= 120; mine += 20)
    for (int gap = 500; gap < 580; gap += 20) {
      clear_road(&car);
      instance_activate_object<ob_ai_car>();
      me.xspeed = mine, me.current_car_xpos = me.no_traction = 1;
      car.xspeed = car.cspeed = 46;
      car.num = me.num, car.y = me.y, car.x = me.x + gap;
      game.step(20);
      EXPECT_GT(car.x, me.x) << mine << " px a step, from " << gap << " px away";
    }
}

TEST_F(street, gears_change_as_soon_as_the_pedals_are_free) {
  // Enters without waiting for the plates, as the gears have to work while the last one still
  // fades.
  enter(0);
  auto& me = first<ob_car>();
  for (int n = 0; n < 400 && me.cstart != 4; n++) game.step();
  ASSERT_TRUE(instance_exists<ob_banner>()) << "GO still fades";
  clear_road();
  key("right", true);
  int at_the_limit = 0;
  // Counts the steps spent within 300 of the rev limit. A gearbox waiting for the plate to go
  // would stay there for much of the ninety.
  for (int n = 0; n < 90; n++) game.step(), at_the_limit += me.RPM >= me.REV_LIMIT - 300;
  EXPECT_LT(at_the_limit, 10);
  me.xspeed = me.max_xspeed + 10;  // out of a slipstream
  game.step(200);
  EXPECT_LE(me.xspeed, me.max_xspeed + 1);
}

TEST_F(street, nobody_is_left_alone_for_driving_slowly) {
  auto& me = first<ob_car>();
  int alone = 0, longest_alone = 0;
  for (int n = 0; n < 9000; n++) {
    // Set anew at each step, because no pedal is pressed and the car would not keep its speed.
    me.xspeed = 30;
    game.step();
    alone += 1;
    for (auto& car : all<ob_ai_car>())
      if (abs(car.x - me.x) < 700) alone = 0;
    // At 30 steps a second the 9000 steps are five minutes, and 2400 are eighty seconds without a
    // car within 700 px.
    longest_alone = std::max(longest_alone, alone);
  }
  EXPECT_LT(longest_alone, 2400);
}

// Ten minutes with the foot down, changing lanes when somebody is in the way.
TEST_F(street, traffic_flows) {
  auto& me = first<ob_car>();
  key("right", true);
  int overtaken = 0, thrown = 0, alone = 0, longest_alone = 0;
  // What was seen one step earlier, by the number of the car. A car seen for the first time counts
  // as neither ahead nor moving, so it can't be overtaken or thrown at once.
  std::map<int, bool> ahead;
  std::map<int, real> pace;
  for (int n = 0; n < 18000; n++) {
    bool blocked = false;
    alone += 1;
    for (auto& car : all<ob_ai_car>()) {
      const real gap = car.x - me.x;
      if (abs(gap) < 800) alone = 0;
      blocked |= car.num == me.num && gap > 0 && gap < 900;
      // A car was overtaken if it was ahead one step ago and is now less than 500 px behind. One
      // that was moved far back from ahead is not counted.
      overtaken += ahead[int(car.player_car)] && gap < 0 && gap > -500;
      ahead[int(car.player_car)] = gap > 0;
      real& before = pace[int(car.player_car)];
      // A gain of more than 5 in one step without a crash means that something other than its
      // engine has moved the car.
      thrown += before > 0 && car.crash_timer == 0 && car.xspeed > before + 5;
      before = car.xspeed;
      ASSERT_TRUE(car.num >= 0 && car.num <= (car.police ? 4 : 3)) << car.num.v;
      ASSERT_TRUE(car.xspeed >= -12 && car.xspeed <= 160) << car.xspeed.v;
      ASSERT_TRUE(car.y >= 250 && car.y <= 370) << car.y.v;
    }
    longest_alone = std::max(longest_alone, alone);
    const char* way = me.num > 1 ? "down" : "up";
    // The key is down for a single step and at most every twenty, so one press makes one change of
    // lane.
    if (blocked && n % 20 == 0) key(way, true);
    game.step();
    key(way, false);
    // Kept cold, so that the heat of ten minutes at full gas has no part in the result.
    global.engine_temp = 0;
  }
  EXPECT_GT(overtaken, 50);
  EXPECT_EQ(thrown, 0) << "nobody is taken along";
  EXPECT_LT(longest_alone, 600);
  EXPECT_EQ(kind_of<ob_ai_car>.members.size(), 12u);
}

TEST_F(street, the_horn_starts_a_race_of_thirty_seconds) {
  clear_road();
  auto& me = first<ob_car>();
  auto& car = other(5);
  key("right", true);
  // Close beside the player but in another lane; car 6 is far away and must not join.
  car.x = me.x + 10, car.num = 0, car.y = 370;
  key("h", true);
  game.step();
  key("h", false);
  EXPECT_TRUE(global.streetrace && car.racemode);
  EXPECT_FALSE(other(6).racemode);
  EXPECT_NEAR(double(global.rtimer), 30, 0.1);
  const real before = car.xspeed;
  // Keeps the others away for twenty seconds, so nobody slows the racing car. With the 310 steps
  // below, the thirty seconds, 900 steps, are over.
  for (int n = 0; n < 600; n++) clear_road(&car), game.step();
  EXPECT_GT(car.xspeed, before + 20);
  game.step(310);
  EXPECT_FALSE(global.streetrace);
  game.step(2);
  EXPECT_FALSE(car.racemode);
}

TEST_F(street, the_horn_reaches_the_car_beside_at_any_speed) {
  clear_road();
  auto& me = first<ob_car>();
  auto& car = other(5);
  car.num = 0, car.y = 370;
  car.xspeed = car.hspeed = me.xspeed = 60;
  car.x = me.x;  // both still have to move
  key("h", true);
  game.step();
  EXPECT_TRUE(car.racemode);
}

TEST_F(street, who_races_leaves_the_hard_shoulder_when_there_is_room) {
  clear_road();
  auto& me = first<ob_car>();
  auto& car = other(5);
  instance_activate_object<ob_ai_car>();
  me.xpos = 30000;
  game.step();
  me.num = 4, me.y = me.lane[4];
  me.xspeed = car.xspeed = 20;
  // At 100 px the car leaves no room in lane 3, so the player stays in 4. At 1000 px there is
  // room, and he moves over without a key.
  car.num = 3, car.y = car.lane[3], car.x = me.x + 100;
  global.streetrace = 1;
  game.step();
  EXPECT_EQ(me.num, 4);
  car.x = me.x + 1000;
  game.step();
  EXPECT_EQ(me.num, 3);
}

// The clock and the pay begin with the race, not with the plates before it.
TEST_F(street, a_flag_race_lasts_ninety_seconds) {
  global.streetrace = 1;  // left over from a race that was given up
  global.ctf = 1;
  // After 200 steps the plates are still up, so clock and pay must not have moved; 150 steps later
  // both must run.
  enter(200);
  EXPECT_EQ(global.rtimer, 90);
  EXPECT_EQ(first<ob_hud>().money_earned_ctf, 0);
  game.step(150);
  EXPECT_LT(global.rtimer, 90);
  EXPECT_GT(first<ob_hud>().money_earned_ctf, 0) << "also without a stat point";
  // The 200 and 150 steps above count as well. Ninety seconds are 2700 steps, and with a start
  // between 200 and 350 the end falls at about 2900 to 3050.
  int steps = 350;
  std::string told;
  bool saved = false;
  for (; !global.back && steps < 4000; steps++) {
    game.step();
    // Remembered from any step, since `save` may be set for a moment only.
    saved = saved || (global.winnings > 0 && global.save);
    if (instance_exists<ob_banner>()) told = first<ob_banner>().words;
  }
  EXPECT_GT(steps, 2900);
  EXPECT_LT(steps, 3100);
  EXPECT_FALSE(global.ctf);
  EXPECT_GT(global.winnings, 0);
  EXPECT_EQ(told, "YOU EARNED $" + string_thousands(global.winnings));
  EXPECT_TRUE(saved) << "they are his before the menu opens";
}

TEST_F(street, the_flag_is_lost_to_who_catches_it_and_not_to_who_blocks_the_road) {
  global.ctf = 1;
  enter(300);
  auto& me = first<ob_car>();
  clear_road();
  instance_activate_object<ob_ai_car>();
  auto place = [&](ob_ai_car& car, double ahead, double speed) {
    car.x = me.x + ahead, car.xspeed = speed;
    car.num = me.num, car.y = me.y;
  };
  key("right", true);
  me.xspeed = 60;
  // Car 5 is slower and in the way, car 6 is faster and comes from behind. The first has to change
  // lanes without getting the flag, the second has to catch it.
  place(other(5), 700, 50);
  place(other(6), -300, 65);
  other(6).car = 44;  // no other has such a long nose
  game.step(5);
  EXPECT_NE(other(5).num, me.num);
  EXPECT_TRUE(me.flag);
  game.step(25);
  EXPECT_TRUE(other(6).flag);
}

// Cars that are after the flag drop back through those behind them.
TEST_F(street, nobody_drives_through_another) {
  global.ctf = 1;
  enter(300);
  auto& me = first<ob_car>();
  key("right", true);
  // Counts pairs closer than 110 px in length and 12 px across, near the player. Asking for a.x <
  // b.x takes each pair once and leaves out a car with itself. A few short touches in 2400 steps
  // are allowed.
  int inside = 0;
  for (int n = 0; n < 2400; n++) {
    game.step();
    for (auto& a : all<ob_ai_car>())
      for (auto& b : all<ob_ai_car>())
        inside += a.x < b.x && b.x - a.x < 110 && abs(a.y - b.y) < 12 && abs(a.x - me.x) < 1000;
  }
  EXPECT_LT(inside, 10);
}

TEST_F(street, a_battle_is_decided_and_booked_once) {
  for (bool drives : {true, false}) {
    SCOPED_TRACE(drives);
    global.streetbattle = 1;
    // Place 6 counts battles won and place 7 battles lost; both start at 0, so 1 afterwards means
    // booked once.
    global.highscore[6] = global.highscore[7] = 0;
    enter(0);
    auto& me = first<ob_car>();
    game.step(100);
    // The cars line up by their rims and not by x, as they differ in length.
    EXPECT_NEAR(double(other(1).x + other(1).car_rim_spacing), double(me.x + me.car_rim_spacing), 3);
    EXPECT_NE(other(1).num, me.num);
    if (drives) global.car_s[1].pistons_hp = 100, key("right", true);
    for (int n = 0; n < 3000 && !global.finish; n++) {
      // Held a little faster than the rival, so the player surely wins. In the other round he
      // never gives gas and loses.
      if (drives) me.xspeed = max(me.xspeed, other(1).xspeed + 1);
      game.step();
    }
    // Thirty more steps after the finish would show a result booked at every step.
    game.step(30);
    EXPECT_TRUE(global.finish && global.ai_finish);
    EXPECT_EQ(global.highscore[6], drives);
    EXPECT_EQ(global.highscore[7], !drives);
    key("right", false);
    // The key goes down and up in turn, as one held down would count as a single press.
    for (int n = 0; n < 400 && !global.back; n++) key("escape", n % 2), game.step();  // without a mouse
    key("escape", false);
    EXPECT_TRUE(global.back && global.winnings > 1);
    // Both rounds run in the same game, so the second must not begin with the result of the first.
    global.back = 0, global.winnings = 0;
  }
}

TEST_F(street, who_is_behind_in_a_battle_loses_health_at_full_speed_too) {
  for (int side : {-1, 1}) {
    SCOPED_TRACE(side);
    global.streetbattle = 1;
    enter(400);
    auto& me = first<ob_car>();
    auto& rival = other(1);
    global.street_battle_hp_left = global.street_battle_hp_right = 100;
    for (int n = 0; n < 20; n++) {
      // Speed and distance are set at each step, so only the position, 40 px ahead or behind,
      // decides who loses health.
      me.xspeed = rival.xspeed = 60;
      rival.x = me.x + 40 * side;
      game.step();
    }
    // The left health is the player's. With the rival ahead it falls and the difference is
    // negative; with him behind it is positive and side is -1. The product is below 0 either way.
    const real ahead = global.street_battle_hp_left - global.street_battle_hp_right;
    EXPECT_LT(ahead * side, 0);
  }
}

TEST_F(street, nobody_gets_out_of_reach_in_a_battle) {
  for (int side : {-1, 1}) {
    SCOPED_TRACE(side);
    global.streetbattle = 1;
    enter(400);
    key("right", true);
    auto& me = first<ob_car>();
    auto& rival = other(1);
    // Left alone, the gap would grow by 20 px a step, from 1000 to 3000 in the hundred steps. The
    // limit of 1300 holds only if the one behind is helped along.
    me.xspeed = 60, rival.xspeed = 60 + 20 * side;
    rival.x = me.x + 1000 * side;
    game.step(100);
    EXPECT_LT(abs(rival.x - me.x), 1300);
    if (side < 0) {
      EXPECT_EQ(rival.num, me.num) << "he uses the slipstream";
    }
    key("right", false);
  }
}

TEST_F(street, nobody_runs_away_with_the_flag) {
  auto& carrier = flag_race();
  auto& me = first<ob_car>();
  me.flag = 0, carrier.flag = 1;
  me.xspeed = 60, carrier.xspeed = 80;
  // Twenty faster and 1000 px ahead, the carrier would be 3000 px away after a hundred steps if
  // nothing held him.
  carrier.x = me.x + 1000;
  key("right", true);
  game.step(100);
  EXPECT_LT(carrier.x - me.x, 1300);
}

TEST_F(street, who_follows_the_flag_at_full_speed_gets_it_back) {
  auto& record = global.car_s[1];
  record.engine_hp = 755, record.boost = 35, record.ecu_hp = 2300;  // everybody drives as strong a car
  auto& carrier = flag_race();
  auto& me = first<ob_car>();
  key("right", true);
  // Brings the player to full speed first. The carrier then gets the same speed and lane, so he is
  // caught within 600 steps only if he turns out slower.
  game.step(600);
  me.flag = 0, carrier.flag = 1;
  carrier.x = me.x + 600, carrier.xspeed = me.xspeed, carrier.num = me.num, carrier.y = me.y;
  for (int n = 0; n < 600 && !me.flag; n++) game.step();
  EXPECT_TRUE(me.flag);
}

TEST_F(street, the_police_chase_whoever_is_too_fast) {
  auto& me = first<ob_car>();
  auto& police = other(2);
  struct {
    double speed;
    bool warned, chased;
  } cases[] = {{56, false, false}, {59, true, false}, {62, false, true}};
  for (auto& c : cases) {
    SCOPED_TRACE(c.speed);
    clear_road();
    police.x = me.x - 300;
    police.police_chase = 0;
    me.xspeed = c.speed;
    game.step();
    EXPECT_EQ(police.name, "POLICE");
    EXPECT_EQ(bool(police.police_warn), c.warned);
    EXPECT_EQ(bool(police.police_chase), c.chased);
  }
  // A chase ends when the police have fallen this far behind, although the player is still fast.
  police.x = me.x - 6500;
  game.step();
  EXPECT_FALSE(police.police_chase);
}

TEST_F(street, who_stops_for_the_police_is_left_alone) {
  clear_road();
  auto& me = first<ob_car>();
  auto& police = other(2);
  police.x = me.x - 900, police.num = me.num, police.y = police.lane[me.num];
  police.police_chase = 1, police.xspeed = 50;
  me.xspeed = 0;
  real thrown;
  // The greatest speed the standing player ever gets: the police coming at 50 must stop by
  // themselves and not push him along.
  for (int n = 0; n < 150; n++) game.step(), thrown = max(thrown, me.xspeed);
  EXPECT_LT(thrown, 5);
  EXPECT_FALSE(police.police_chase);
}

TEST_F(rivals, an_engine_is_heard_from_near) {
  game.step(70);
  auto& me = first<ob_car>();
  auto& car = first<ob_ai_car>();
  car.pre_drag_ai = 0;  // he stays where he is put
  // The distances cross the limit of 2500 both ways, ahead and behind, so the sound has to end out
  // of reach and also begin again on return.
  for (double distance : {0, 2400, 2700, 1000, -2600, -2400}) {
    car.x = me.x + distance;
    game.step();
    EXPECT_EQ(audio_emitter_exists(car.car_sound[car.ae]), std::abs(distance) < 2500) << distance;
  }
}

TEST_F(rivals, who_has_passed_the_shop_comes_again_as_another) {
  enter("rm_partshop");
  auto& car = first<ob_ai_car>();
  for (int n = 0; n < 600 && car.x <= room_width; n++) game.step();
  ASSERT_GT(car.x, room_width);
  // The car stays away for about 180 steps: after 177 it is still beyond the right edge, three
  // later it starts again on the left with a new speed and one of two heights.
  game.step(177);
  EXPECT_GT(car.x, room_width);
  game.step(3);
  EXPECT_LT(car.x, -100);
  EXPECT_TRUE(car.xspeed >= 6 && car.xspeed <= 8);
  EXPECT_TRUE((car.y >= 200 && car.y <= 204) || (car.y >= 230 && car.y <= 234)) << car.y.v;
}
