// The street of a cruise: lanes, the countdown, and the cars around the player.
#include "game/car/ob_ai_car.h"
#include "game/car/ob_car.h"
#include "game/global.h"
#include "game/rooms.h"
#include "game/ui/ob_banner.h"
#include "game/util/format.h"

// Runs the player's side of a cruise: which lanes are open, how the car glides between them, the
// countdown, and the traffic. fill_street makes the cars once and keeps them in acar, with a
// random distance for each in aicar under the same index. mind_traffic then moves, sleeps and
// wakes them, and sets the lane_blocked flags that change_lanes reads and clears.
constexpr real fourth_lane_from = 21490;
constexpr real cars_behind = 4;  // these start behind the player, all others ahead
constexpr real window_ahead = 5000, window_behind = 8000, wide = 4;

void ob_car::limit_lanes() {
  num = clamp(num, 0, 4);
  const bool open = x > fourth_lane_from && !global.night && !global.streetrace && !global.streetbattle;
  lane_max = open || instance_exists<ob_level_maker>() ? 4 : 3;
  // With the fourth lane closed, the player is put back into the third only if no rival is there;
  // until then he may stay outside lane_max.
  const bool car_beside(collision_rectangle<ob_ai_car>(x - 30, lane[3], x + 130, lane[3]));
  if (num > lane_max && !car_beside) num = lane_max;
  if (global.streetbattle) lane_min = 1;
}

bool ob_car::can_change_lane() const { return lanechange == 0 && (xspeed > 3 || xspeed < -1); }

void ob_car::change_lanes() {
  test_wheel = 0;
  if (here().traffic || room == rm_level_maker) {
    // The flags tell where the player is, not the obstacle: lane_blocked_down means he is the
    // lower of the two on the screen, so it stops the way up.
    if (keyboard_check_pressed(vk_up) && num < lane_max && can_change_lane() && !lane_blocked_down) num += 1;
    if (keyboard_check_pressed(vk_down) && num > lane_min && can_change_lane() && !lane_blocked_up) num -= 1;
    glide_to_lane();
  }
  count_down();
  lane_blocked_up = lane_blocked_down = 0;
  max_xspeed = top_speed(REV_LIMIT, can.power, boost_max, car_y);
}

// Between 1 and 3 pixels a step. A drop of 2 gives 2 at speed 10, but 1 at speed 80.
real lane_glide(real drop, real speed) {
  return clamp(speed < 20 ? round(drop * 0.5 + 1) : drop + 1 - round(speed / 40), 1, 3);
}

void ob_car::glide_to_lane() {
  real line = lane[num], glide = lane_glide(car_y, xspeed);
  if (y > line) {
    // The last 8 pixels go one at a time, so that the car can't overshoot the line and swing about
    // it.
    y -= y < line + 8 ? real(1) : glide;
    lanechange = 1;
    test_wheel = 0.5;
  }
  if (y < line) {
    y += y > line - 8 ? real(1) : glide;
    lanechange = 1;
    test_wheel = -0.5;
  }
  if (abs(y - line) < 5) lanechange = test_wheel = 0;
}

// Everybody rolls at the same pace until the third plate has gone.
void ob_car::count_down() {
  if (!loading_ends_in(30)) return;
  if (!here().traffic || cstart == 4) {
    if (!here().strip && !global.finish) global.stop_pedal = 0;
    return;
  }
  // Resets ccount and moves cstart on, so the next test starts counting in the same step. The
  // first plate comes on the 121st count, the others thirty steps apart.
  auto plate = [&](real message) {
    global.si = message;
    instance_create<ob_banner>(x, y);
    cstart += 1;
    ccount = 0;
  };
  global.stop_pedal = 1;
  xspeed += 0.2;
  if (cruise_start) {
    ccount += 1;
    if (ccount > 120) {
      cstart = 1;
      cruise_start = 0;
    }
  }
  if (cstart == 1) plate(banner::ready);
  if (cstart == 2 && ++ccount > 30) plate(banner::set);
  if (cstart == 3 && ++ccount > 30) plate(banner::go);
  for (auto& other : all<ob_ai_car>()) other.xspeed = xspeed;
}

void ob_car::steer_by_tilt() {
  if (!global.tilt || (os_type != os_ios && os_type != os_android)) return;
  bool upside_down = os_type == os_ios && display_get_orientation() == 2;
  real tilted = device_get_tilt_y() * (upside_down ? -1 : 1);
  if (tilted < -0.3 && num < lane_max && can_change_lane()) num += 1;
  if (tilted > 0.3 && num > lane_min && can_change_lane()) num -= 1;
}

static bool has_namesake(const ob_ai_car& driver) {
  for (auto& other : all<ob_ai_car>())
    if (&other != &driver && other.name == driver.name) return true;
  return false;
}

void ob_car::fill_street() {
  player_car = {"ApexAce",  "DriftDog", "Wrench9",   "TorqueTwin",  "bot 1",    "NOOB",
                "BurnRubr", "TUN3R",    "FlatOut88", "MUSCLE HEAD", "NightCog", "POLICE"};
  num_objects = array_length_1d(player_car);
  for (real i = 0; i < num_objects; i += 1)
    if (irandom(1) && !global.name_bank[i].empty()) player_car[i] = global.name_bank[i];
  if (global.streetbattle) num_objects = 5;

  for (real i = num_objects - 1; i >= 0; i -= 1) {
    aicar[i] = irandom(6000);
    // The first four start 3000 to 7000 behind, the others 5000 to 11000 ahead. A street battle
    // makes five cars, so just one of them is ahead.
    real place = i < cars_behind ? x - 3000 - irandom(4000) : x + window_ahead + aicar[i];
    auto& other = instance_create<ob_ai_car>(place, 310);
    other.player_car = i;
    do other.name = name_bank_random();
    while (has_namesake(other));
    acar[i] = other;
  }
}

// Far cars sleep; those left behind come again ahead. The police may be farther away.
void ob_car::mind_traffic() {
  if (!here().traffic) return;
  for (real i = num_objects - 1; i >= 0; i -= 1) {
    auto& other = *acar[i];
    const real range = other.police ? wide : 1;
    // Far ahead, one of the first four moves behind a slower player before it sleeps. With a range
    // of 1, others left more than 8000 behind come back 4000 to 12000 ahead. Cars in racemode are
    // neither moved nor put to sleep.
    if (!other.racemode && other.x > x + window_ahead * range + aicar[i]) {
      if (xspeed < other.cspeed && i < cars_behind) other.x = x - (window_behind * range + aicar[i]);
      instance_deactivate_object(acar[i]);
    } else {
      if (!other.racemode && other.x < x - window_behind * range) {
        aicar[i] = irandom(6000);
        if (i >= cars_behind) other.x = x + 4000 * range + irandom(8000);
      }
      instance_activate_object(acar[i]);
    }

    if (abs(other.x - x) < 720 && other.flag && global.streetrace &&
        collision_point(x + right_bumper_x + 10, y, acar[i])) {
      flag = 1;
      other.flag = 0;
      audio_play_sound(snd_money, 0, false);
    }
    if (abs(other.x - x) < 100) {
      if (y < other.y && y > other.y - 50) lane_blocked_up = 1;
      if (y > other.y && y < other.y + 50) lane_blocked_down = 1;
      if (other.num == num) lane_blocked_up = lane_blocked_down = 0;
    }
  }
}
