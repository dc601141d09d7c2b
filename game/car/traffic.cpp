// Cars in traffic: they keep their distance, change lanes, get hit, and take up a challenge.
#include "game/car/ob_ai_car.h"
#include "game/car/ob_car.h"
#include "game/global.h"
#include "game/rooms.h"
#include "game/ui/ob_banner.h"

constexpr real braking = 0.7;  // speed lost in a step
constexpr real hardest_braking = 2.5;
constexpr real car_length = 170;
constexpr real sight = 900, reserve = 60, lane_width = 20, crawling = 10, rolling = 3;
constexpr real falls_back = 12;              // in a step, at most: who loses more never catches up again
constexpr real eases_off = 2, easing = 0.5;  // how much slower than the player the flag's carrier drives, and how soon
constexpr real comes_again = 180;            // steps until a car that has passed is another one

void ob_ai_car::look_for_player() {
  if (!instance_exists<ob_car>()) return;
  const real ahead = x - first<ob_car>().x;
  car_in_range = racemode || (ahead > -900 && ahead < 1200);
  car_visible = racemode || (!here().paddock && !here().on_show && abs(ahead) < 1000);
}

void ob_ai_car::pass_by() {
  if (here().passers_by && xspeed < hspeed_set) xspeed += 0.05;
  depth = -y;
  if (xspeed <= 0) return;
  image_xscale = 1;
  if (x > room_width && !here().drive) spawn += 1;
  if (spawn == comes_again) come_as_another();
}

// Who hits the car ahead trades speeds with it. The first step of a contact notes the speeds, the next one applies
// them, the third one hears it.
void ob_ai_car::check_car_collision() {
  auto& player = first<ob_car>();
  if (did_crash) {
    global.engine_dmg += abs(round(crash_dmg * 0.15));
    // who is pushed along hits again every few steps: together they would be cut off at full scale
    const sound crash = choose(snd_crash1, snd_crash2, snd_crash3);
    if (!audio_is_playing(snd_crash1) && !audio_is_playing(snd_crash2) && !audio_is_playing(snd_crash3))
      audio_play_sound(crash, 0, false);
    did_crash = crash_dmg = 0;
  }
  if (!car_in_range) return;
  if (crash_timer > 0) crash_timer -= 1;
  if (!here().traffic || !instance_exists<ob_car>()) return;

  const real way = player.ground_speed();
  const real tail = player.x + player.left_bumper_x, nose = player.x + player.right_bumper_x;
  const real half = round(player.right_bumper_x * 0.5);
  const bool ahead = x > player.x - way;  // the player has moved in this step already, he hasn't
  const real bumper = x + (ahead ? left_bumper_x : right_bumper_x);
  const bool beside = abs(y - player.y) <= 10;
  auto touches = [&](real at, real from, real to) { return beside && at >= from && at <= to; };

  // where his bumper counts as touching, and where he has to be pushed out of the player's car
  const bool touching =
      ahead ? touches(bumper, tail + half - way - 50, nose - way) : touches(bumper, tail - way, player.x + half - way);
  const bool inside = ahead || touches(bumper - 1, tail, player.x + half);

  const real closing = abs(way - xspeed);
  // The player may touch him for a while yet. If they traded speeds again, both would hang together until they stand.
  const bool parting = !inside && way >= xspeed;
  if (speed_tf != 0 || speed_tf2 != 0) {
    if (touching) {
      if (inside) x = ahead ? nose - left_bumper_x + 3 - way : tail - right_bumper_x - 3;
      if (closing > 2.2) {
        did_crash = 1;
        crash_dmg = clamp(speed_tf - speed_tf2, 0, 30);
      }
      if (crash_timer == 0) {
        player.xspeed = speed_tf2;
        xspeed = speed_tf;
        crash_timer = 2;
      }
    }
    speed_tf = speed_tf2 = 0;
  } else if (touching && !parting && y > player.y - 15 && y < player.y + 8) {
    const real gap = abs(bumper - (ahead ? nose : tail)), share = gap == 0 ? real(1) : clamp(closing / gap, 0.9, 1);
    speed_tf = way * share;
    speed_tf2 = xspeed * share;
    if (ahead && police) police_chase = 1;
  }
}

void ob_ai_car::keep_pace() {
  if (!here().traffic || racemode) return;
  if (xspeed > cspeed + 1) xspeed -= 0.5;
  if (xspeed < cspeed && !police_parked) xspeed += 0.2;
}

// The horn beside a car starts a street race; in a flag race everybody takes part.
void ob_ai_car::take_challenge() {
  auto& player = first<ob_car>();
  if (instance_exists<ob_car>()) {
    const bool beside = abs(next_x() - player.x) < 40;
    const bool honked = beside && !global.streetrace && global.horn;
    const bool ready = player.cstart == 4 && !instance_exists<ob_banner>() && !police && here().traffic;
    if ((honked || global.ctf) && ready) {
      const bool first_to_race = !timer_set_race && !global.streetrace;
      if (first_to_race && (global.ctf || global.streetbattle)) global.rtimer = 90;
      if (!global.ctf && !global.streetbattle) global.rtimer = 30;
      timer_set_race = global.streetrace = racemode = 1;
    } else if (!global.ctf && !global.streetrace) {
      timer_set_race = 1;
    }
  }
  if (!here().strip && !global.streetbattle) acc_ai = racemode;
  if (!global.streetrace && !global.ctf && !global.streetbattle && !police) racemode = 0;
}

void ob_ai_car::keep_distance() {
  if (here().strip || here().on_show) return;
  // what he must lose in this step to be no faster than a car ahead once he has caught up with it
  auto too_fast_for = [&](const auto& other) -> real {
    const bool leaves = other.num != num;
    if (other.x <= x || (leaves && abs(other.y - y) >= lane_width)) return 0;
    const real gap = other.x + other.left_bumper_x - x - right_bumper_x - (leaves ? real(0) : reserve);
    const real closing = xspeed - other.ground_speed();
    if (gap > sight) return 0;
    if (gap <= closing) return max(gap < 0 ? closing + braking : closing, 0);  // he would drive into it
    const real needed = closing > 0 ? closing * closing / (2 * gap) : real(0);
    return needed >= braking ? needed : real(0);
  };
  real loss;
  for (auto& other : all<ob_ai_car>()) loss = max(loss, too_fast_for(other));
  if (xspeed > 0) shed(loss);

  if (!instance_exists<ob_car>()) return;
  auto& player = first<ob_car>();
  if (here().paddock) {
    xspeed = 0;
    x = player.x + 190;
    y = player.y;
  } else if (racemode && police_chase && player.xspeed > crawling) {
    if (car_in_range && xspeed >= 2 && collision_point<ob_car>(x + 210, y)) shed(braking);
  } else if (xspeed > 0 && !(racemode && player.flag)) {  // who is after the flag wants to touch him
    shed(min(too_fast_for(player), hardest_braking));
  }
}

void ob_ai_car::choose_lane() {
  if (!instance_exists<ob_car>() || !here().drive || here().strip) return;
  auto& player = first<ob_car>();
  if (flag) racemode = 1;
  const bool touches(collision_point<ob_car>(next_x() + right_bumper_x + 10, y));
  if (car_in_range && player.flag && global.streetrace && touches) {
    player.flag = 0;
    flag = 1;
    audio_play_sound(snd_moneylose, 0, false);
  }
  if (!here().traffic) {
    racemode = 0;
    return;
  }
  if (!instance_exists<ob_loading>() && !instance_exists<ob_banner>()) hunt();
  dodge();
  change_lane();
}

void ob_ai_car::follow_player() {
  const auto& player = first<ob_car>();
  lanedir = player.num < num ? 2 : player.num > num;
}

// Whoever is after the player gets into his lane and drops behind him; but nobody brakes in front of the flag.
void ob_ai_car::hunt() {
  auto& player = first<ob_car>();
  if (racemode && (player.flag || police_chase)) {
    if (x < player.x) follow_player();
    if (player.flag && x > player.x && player.num == num) lanedir = choose(1, 2);
    else if (x > player.x - 120 && (police || xspeed > player.xspeed - falls_back))
      xspeed -= player.num == num ? 0.6 : 1.1;
  }
  xspeed = max(xspeed, -12);
  if (player.xspeed > 10 && !police) xspeed = clamp(xspeed, 10, 160);
  if (!flag) return;
  stay_close();  // who has lost it can win it back, also where both cars drive at their limit
  if (x > player.x + car_length && xspeed > player.xspeed - eases_off) shed(easing);
}

void ob_ai_car::dodge() {
  if (!car_in_range) return;
  auto& player = first<ob_car>();
  auto car_between = [&](real from, real to) {
    return bool(collision_rectangle<ob_ai_car>(x + from, y, x + to, y + 5, this));
  };
  auto player_between = [&](real from, real to) {
    return player.num == num && collision_rectangle<ob_car>(x + from, y, x + to, y + 5);
  };
  auto ahead = [&](auto& between) { return between(135, 320) || (xspeed > 40 && between(220, 600)); };
  if (ahead(car_between) || (!player.flag && !police_chase && ahead(player_between)) ||
      (police_chase && player_between(-320, -135)))
    lanedir = irandom(2);
}

// Nobody drives beside him there, or is on his way to it.
bool ob_ai_car::lane_is_free(real wanted) const {
  auto in_the_way = [&](const auto& other) {
    return abs(other.x - x) < car_length && (other.num == wanted || abs(other.y - lane[wanted]) < lane_width);
  };
  for (auto& other : all<ob_ai_car>())
    if (&other != this && in_the_way(other)) return false;
  return !in_the_way(first<ob_car>());
}

void ob_ai_car::change_lane() {
  const real lowest = global.streetbattle ? 1 : 0, highest = police ? 4 : 3;
  const real wanted = lanedir == 1 ? num + 1 : lanedir == 2 ? num - 1 : num;  // up the screen, or down
  if (car_in_range && xspeed > rolling && !lanechange && wanted != num && wanted == clamp(wanted, lowest, highest) &&
      lane_is_free(wanted)) {
    num = wanted;
    lanedir = 0;
  }

  const real line = lane[num], off = y - line;
  if (off == 0) return;
  y -= sign(off) * (abs(off) >= 6 && xspeed >= 10 ? lane_glide(car_y, xspeed) : real(1));
  lanechange = abs(y - line) >= 10;
}
