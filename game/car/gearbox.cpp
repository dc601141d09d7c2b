// Clutch, shifting in its three modes, and the revs that follow.
#include "content/cars.h"
#include "game/car/difficulty.h"
#include "game/car/ob_car.h"
#include "game/global.h"
#include "game/rooms.h"
#include "game/ui/ob_banner.h"

constexpr real shift_margin = 500;  // the automatic gearbox shifts up so far below the limiter
constexpr real pause_up = 30, pause_down = 20, pause_by_hand = 15;

void powertrain::rev_with_road() { RPM = round(xspeed / 2 * gear[g] * 180 + 800 + current_gas_rpm); }

void powertrain::rev_freely(bool gas) {
  if (g != neutral) return;
  if (gas && RPM < REV_LIMIT) RPM += 400;
  if (!gas && RPM >= 900) RPM -= 200;
  if (RPM >= REV_LIMIT) RPM -= 600;
}

void powertrain::push_from_neutral() {
  if (g == neutral) {
    power_pre = 1;
    power_c = RPM / 90000;
  }
  if (g == 1 && power_pre) {
    power_cx = power_c;
    power_count += 1;
  }
  if (power_count > 10 || g == 2) power_pre = power_count = power_c = power_cx = 0;
}

// After a shift at low revs the new gear pulls less for a moment: its ratio is cut and comes back.
void powertrain::bog_gear() {
  if (clutch_slip == 2) {
    gear_bog_s = gear_o;
    gear[g_set] = current_gear_bog;
    if (gear[g_set] == gear_o) clutch_slip = 0;
  }
  if (clutch_slip == 1 && g != 0) {
    if (gear_bog_s == 0) {
      g_set = g;
      gear_o = gear[g];
      gear_bog = clamp(1 - RPM * 0.00015, 0, 0.3);
      gear[g] = current_gear_bog = gear_bog_s = gear_o - gear_bog;
    }
    clutch_slip = 2;
  }
  if (clutch_slip == 0) gear_bog_s = gear_bog = 0;
}

// the player's gearbox

void ob_car::work_clutch() {
  bool held = keyboard_check('C'), pressed = held && !vkey_clutchState, released = !held && vkey_clutchState;
  vkey_clutchState = held;

  // first gear from neutral without the pedal: both at once, the gear is engaged already
  bool by_lever(clutch_released);
  if (pressed || by_lever) {
    if (!by_lever) {
      clutch = 1;
      currentgear = g;
      g = neutral;
    }
    blow_off_at_clutch();
    boost_set *= 0.4;
    gas_rpm = current_gas_rpm = 0;
  }
  if (released || by_lever) {
    if (!by_lever) g = currentgear;
    clutch_released = clutch = 0;
    gas_rpm = current_gas_rpm = 0;
    boost_set *= 0.6;
    if (racing() && global.press_gas && !global.check_engine)  // the fitted tyres count, or nobody would buy good ones
      launch(can.grip, drivetrain == awd ? 1 : tyre_factor());
  }
}

static real next_up(real g) { return g == 5 ? real(7) : g + 1; }
static real next_down(real g) { return g == 7 ? real(5) : g - 1; }
static bool between_gears(real g) { return (g > 1 && g < 6) || g == 7; }  // there is a lower one to shift to

void ob_car::shift_gears() {
  reverse = g == 0;
  if (reverse) RPM = round(xspeed / 1.5 * gear[0] * 180 + 800);
  else if (g != neutral) rev_with_road();
  if (broken_engine && g != neutral) RPM = 0;

  const bool automatic = difficulty().gears == gear_change::automatic;
  const bool with_clutch_only = difficulty().gears == gear_change::by_clutch;
  const bool waits = here().strip ? instance_exists<ob_banner>() : global.stop_pedal && !global.finish;
  if (clutch && !automatic) choose_gear();
  else if (!clutch && !automatic && !with_clutch_only) shift_by_hand();
  else if (!clutch && automatic && !waits && !instance_exists<ob_loading>() && !global.pre_drag2 && !global.pre_drag3 &&
           here().drive)
    shift_by_itself();
}

// By the road's speed, as the engine runs free while the clutch is held.
bool ob_car::needs_next_gear() const {
  constexpr real gas = 500;
  if (currentgear < 1 || currentgear > 5) return false;
  return xspeed / 2 * gear[currentgear] * 180 + 800 + gas > REV_LIMIT - shift_margin;
}

void ob_car::after_shift(int effects) {
  if (effects & click) audio_play_sound(snd_shift, 0, false);
  if (effects & lose_boost) boost_set *= 0.1;
  if (effects & lose_gas) gas_rpm = current_gas_rpm = 0;
  if (effects & slip) clutch_slip = 1;
}

static bool asked(real& lever, int key) {
  bool wish = keyboard_check_pressed(key) || lever;
  lever = 0;
  return wish;
}

// The clutch is held: the lever moves, the gear comes in when the clutch comes out.
void ob_car::choose_gear() {
  if (asked(global.shiftup, vk_shift)) {
    if (currentgear <= 5) {
      blow_off(true);
      currentgear = next_up(currentgear);
      after_shift(click | lose_boost | lose_gas);
    } else if (currentgear == neutral) {
      currentgear = 1;
    }
  }
  if (asked(global.shiftdown, vk_control)) {
    if (currentgear == 1 && xspeed < 5) {
      currentgear = 0;
      after_shift(click);
    } else if (between_gears(currentgear)) {
      blow_off(false);
      currentgear = next_down(currentgear);
      after_shift(click | lose_boost | lose_gas);
    }
  }
}

// One place along reverse, neutral, 1 to 5 and sixth for each request.
void ob_car::shift_by_hand() {
  if (asked(global.shiftup, vk_shift)) {
    if (g == neutral) {
      g = 1;
      clutch_released = 1;
      after_shift(click | lose_gas);
    } else if (g == 0) {
      g = neutral;
      after_shift(click | lose_gas);
    } else if (g <= 5) {
      blow_off(true);
      g = next_up(g);
      after_shift(click | lose_boost | lose_gas | slip);
    }
    currentgear = g;
  }
  if (asked(global.shiftdown, vk_control)) {
    if (g == neutral && xspeed < 5) {
      g = 0;
      after_shift(click | lose_boost | lose_gas);
    } else if (g == 1) {
      g = neutral;
      after_shift(click | lose_boost | lose_gas);
    } else if (between_gears(g)) {
      blow_off(false);
      g = next_down(g);
      after_shift(click | lose_boost | lose_gas | slip);
    }
    currentgear = g;
  }
}

// The lever only chooses between reverse, neutral and driving.
void ob_car::shift_by_itself() {
  if (shift_timer > 0) shift_timer -= 1;
  if (asked(global.shiftdown, vk_control)) {
    if (g == neutral && xspeed < 2) {
      g = 0;
      after_shift(click | lose_boost | lose_gas);
    } else if (g != neutral && g != 0 && xspeed < 5) {
      g = 0;
      after_shift(click | lose_boost | lose_gas | slip);
    }
    shift_timer = pause_by_hand;
  }
  if (asked(global.shiftup, vk_shift)) {
    if (g == neutral) {
      g = 1;
      clutch_released = 1;
      after_shift(click | lose_gas | slip);
    } else if (g == 0) {
      g = neutral;
      after_shift(click | lose_gas);
    }
    shift_timer = pause_by_hand;
  }
  if (shift_timer == 0) {
    if (RPM > REV_LIMIT - shift_margin && global.press_gas && g <= 5 && g != 0) {
      blow_off(true);
      g = next_up(g);
      shift_timer = pause_up;
      after_shift(lose_boost | lose_gas | slip);
    }
    real lowest = REV_LIMIT * (global.press_gas ? 0.35 : 0.5) + 500;
    if (RPM < lowest && between_gears(g)) {
      blow_off(false);
      g = next_down(g);
      shift_timer = pause_down;
      after_shift(lose_boost | lose_gas | slip);
    }
  }
  currentgear = g;
}

void ob_car::rev_engine() {
  rev_freely(bool(gas));
  const bool first_is_next = !clutch || currentgear == 1;  // without the clutch the lever leads there from neutral
  const bool on_the_line = g == neutral && first_is_next && xspeed < 5;
  if (on_the_line && launch_control > 1100 && launch_control < REV_LIMIT && RPM >= launch_control) RPM -= 600;
  RPM = broken_engine ? real(0) : clamp(RPM, 500, REV_LIMIT + 1000);
}
