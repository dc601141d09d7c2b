// Those in traffic with a task: police cars, and the driver who battles with the player for the lead.
#include "game/car/ob_ai_car.h"
#include "game/car/ob_car.h"
#include "game/global.h"
#include "game/rooms.h"

constexpr real warned_from = 57, chased_from = 60;
constexpr real shaken_off = 6000, gives_up_after = 60;
constexpr real battle_time = 6000, battle_step = 3.33333333333333;  // of the clock, in hundredths
constexpr real health_loss = 0.1;
constexpr real start_speed = 25;
constexpr real out_of_reach = 1200, follows_from = 700;

void ob_ai_car::patrol() {
  if (global.streetbattle && player_car != 1) racemode = 0;
  const bool parks = player_car == 11;
  police =
      here().traffic && (player_car == 2 || parks) && instance_exists<ob_car>() && !global.ctf && !global.streetbattle;
  if (!police) return;

  name = "POLICE";
  player_skin = 12;
  police_car = !global.mountains;
  car = police_car ? 6 : 60;
  rim_ai_num = 2161;
  bodykit_front = bodykit_rear = bodykit_side = spoiler_d = 0;
  lugs = 10;
  cspeed = 50;

  auto& player = first<ob_car>();
  // A chase starts only within this window: at 58 there is just a warning, above 60 the chase
  // begins and the warning goes. Slowing to 59 does not end it; here that takes a distance of more
  // than 6000 or a long halt.
  if (player.x > x - 200 && player.x < x + 2000) {
    if (player.xspeed > chased_from) police_chase = 1;
    police_warn = player.xspeed > warned_from && !police_chase;
  } else if (abs(player.x - x) > shaken_off) {
    police_chase = 0;
  }

  // Counts only steps in a row; the 61st with the player nearly still ends the chase.
  police_waits = police_chase && abs(player.xspeed) < 1 ? police_waits + 1 : real(0);
  if (police_waits > gives_up_after) police_chase = 0;

  racemode = police_chase;
  if (police_chase) {
    police_parked = 0;
  } else if (!parks) {
    if (num == 4) lanedir = 2;
  } else if (num != 4) {
    lanedir = 1;
    police_parked = 0;
  } else if (xspeed > 0) {
    // The last cut can overshoot: 0.4 becomes -0.2, which the branch below brings back by 0.01 a
    // step.
    xspeed -= 0.6;
    police_parked = 1;
  } else if (xspeed < 0) {
    xspeed += 0.01;
  }
}

void ob_ai_car::battle() {
  if (!global.streetbattle || !here().traffic || !instance_exists<ob_hud>()) return;
  auto& player = first<ob_car>();
  const bool started(global.street_battle_start);
  // This holds for any car in traffic that gets here; what comes after the next line is for the
  // rival alone, player_car 1.
  if (!started) xspeed = player.xspeed;
  if (player_car != 1) return;

  // Until racemode is set this keeps both cars at 25 or less and refills the clock. It runs for
  // the last time on the step that finds the battle started, which also draws the rival's
  // reaction.
  if (!racemode) {
    player.xspeed = min(player.xspeed, start_speed);
    xspeed = player.xspeed;
    global.rtimer = battle_time;
    acc_ai = 0;
    if (!started) {
      x = player.x - hspeed + player.car_rim_spacing - car_rim_spacing;  // both noses side by side
      return;
    }
    reaction = irandom(4);
    reaction_counter = 0;
    reaction_enable = racemode = 1;
  }
  stay_close();
  judge_battle();
  // Rounding makes each step take 3, as 5996.67 goes to 5997, so 6000 lasts 2000 steps.
  if (global.rtimer > 0) global.rtimer = round(global.rtimer - battle_step);
  react();
}

// The rival of a battle, and whoever carries the flag: the other can always catch up.
void ob_ai_car::stay_close() {
  const auto& player = first<ob_car>();
  const real lead = x - player.x;
  if (lead > out_of_reach) xspeed = min(xspeed, player.xspeed);
  if (lead < -out_of_reach) xspeed = max(xspeed, player.xspeed);
  if (lead < -follows_from) follow_player();
}

// Whoever is behind loses health.
void ob_ai_car::judge_battle() {
  // finish is set below, so a battle adds to the wins or losses once.
  if (global.finish) return;
  real &mine = global.street_battle_hp_left, &his = global.street_battle_hp_right;
  (next_x() > first<ob_car>().x ? mine : his) -= health_loss;

  const bool time_is_up = global.rtimer <= 0;
  // Equal health when time is up decides nothing; the next step's loss breaks the tie.
  const bool won = his <= 0 || (time_is_up && his < mine), lost = mine <= 0 || (time_is_up && his > mine);
  if (!won && !lost) return;
  global.win = won;
  global.highscore[won ? score::wins : score::losses] += 1;
  global.finish = global.ai_finish = 1;
}
