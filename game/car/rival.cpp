// The rival of a drag race: his way to the line, his reaction, and a car that is the player's own, made better or
// worse.
#include "content/cars.h"
#include "game/car/difficulty.h"
#include "game/car/ob_ai_car.h"
#include "game/car/ob_car.h"
#include "game/car/start_line.h"
#include "game/global.h"
#include "game/rooms.h"

// Brings a rival from behind the line through burnout and staging to the green, and drives him
// from there. go_to_line works through the flags pre_drag_ai, pre_drag_ai2 and pre_drag_ai3; a
// stage that ends clears its own and sets the next, which then runs in the same step. match_player
// derives power, rev limit and gears from the player's car. move turns all this into speed,
// reading the press_gas, acc_ai, brake_pressed and clutch_released that the stages leave.
constexpr real line_to = 754;
constexpr real weakest_burnout = 152;  // power that any car has for it

// Counts up to the reaction before acc_ai is set. Starting from zero with a reaction of 12, the
// twelfth call after the green opens the throttle; with 0 the first one does.
void ob_ai_car::react() {
  if (reaction_enable) {
    if (reaction_counter < reaction) reaction_counter += 1;
    if (reaction_counter >= reaction) reaction_enable = 0;
  }
  acc_ai = !reaction_enable;
}

void ob_ai_car::go_to_line() {
  if (global.go) react();
  if (pre_drag_ai) roll_up();
  if (pre_drag_ai2) burn_out();
  if (pre_drag_ai3) settle_down();
  wait_for_green();

  // This has to come last: react sets acc_ai again in later steps, before wait_for_green looks at
  // it. Otherwise wait_for_green would take a finished car for a waiting one and put it in
  // neutral.
  if (x > finish_line) {
    acc_ai = 0;
    brake_pressed = 1;
  }
}

void ob_ai_car::roll_up() {
  if (x < gas_until) {
    if (!loading_ends_in(30)) return;
    g = press_gas = no_traction = current_car_xpos = 1;
    return;
  }
  if (x > coast_from) press_gas = 0;
  if (!roll_to_line(x, line_to)) return;
  hspeed = 0;
  pre_drag_ai2 = 1;
  pre_drag_ai = 0;
}

// Ends when revs and tyre heat are both up, when drag_heat_timer runs out, or at once with all
// wheels driven. With a REV_LIMIT of 8000 the revs must pass 6800. Without the timer, tyres that
// stay too cold would hold the car here.
void ob_ai_car::burn_out() {
  const bool all_wheels = drivetrain == awd;
  if (current_car_xpos == 0 && !all_wheels) press_gas = 1;
  brake_pressed = 1;
  x = min(x, line_to);
  g = 1;
  drag_heat_timer -= 1;
  const bool hot = RPM > REV_LIMIT - 1200 && tire_heat >= target_tire_heat;
  if (!hot && !all_wheels && drag_heat_timer > 0) return;
  pre_drag_ai3 = 1;
  pre_drag_ai2 = press_gas = 0;
}

void ob_ai_car::settle_down() {
  brake_pressed = 1;
  if (!settle_revs()) {
    lock_tire_heat = tire_heat;
    return;
  }
  xpos = hspeed = 0;
  pre_drag_ai3 = 0;
  global.start_drag_ai = 1;
}

// Until global.start_drag the tyres are held at the heat that settle_down locked. Then the car
// sits in neutral and gets gas once it stands still with current_car_xpos at 1. When acc_ai comes,
// launch_car makes sure that the clutch is let go a single time.
void ob_ai_car::wait_for_green() {
  if (!global.start_drag_ai) return;
  if (!global.start_drag) {
    tire_heat = lock_tire_heat;  // the player is still on his way
  } else if (!acc_ai) {
    g = neutral;
    if (hspeed != 0 || current_car_xpos != 1) return;
    press_gas = 1;
    if (nos_early_timer > 0 && !global.go && staged > 60) nos_early_timer -= 1;
  } else if (!launch_car) {
    launch_car = clutch_released = 1;
  }
}

void ob_ai_car::dress() {
  auto& chosen = global.tournament_car;
  if (global.tournament_mode) {
    if (here().strip) static_cast<rival_looks&>(*this) = chosen;
    player_sprite = chosen.player_sprite;
    player_skin = chosen.player_skin;
  } else if (police) {
    player_sprite = sp_head;
  }
}

// He drives the player's car, with offsets by difficulty.
void ob_ai_car::match_player() {
  run_dec = gear[g] / 30 + 0.05;
  if (here().on_show || !instance_exists<ob_car>() || global.rivalry_mode) return;
  auto& player = first<ob_car>();
  auto& record = global.car_s[global.car_sel];

  if (!global.tournament_mode) {
    auto offsets = [&](real shift, real power, real speed) {
      difficulty_offset_shift = shift;
      difficulty_offset_hp = power;
      difficulty_offset_maxspeed = speed;
    };
    const auto& chosen = difficulty();
    // A rival without all-wheel drive gets the handicap if the player has it: so much more power,
    // and as much off his shift delay. Police off the strip replace all three offsets afterwards.
    const int handicap = player.drivetrain == awd && drivetrain != awd ? chosen.handicap : 0;
    offsets(chosen.shift - handicap, chosen.power + handicap, chosen.speed);
    if (police && !here().strip) offsets(14, -30, -5);
  }
  hp_set = player.can.power + difficulty_offset_hp;
  if (global.tournament_mode) tune_for_tournament();

  REV_LIMIT = player.REV_LIMIT;
  car_liter = player.can.engine_liter;
  nos_hp_set = record.nos_hp;
  boost_max = record.boost;
  choose_charger(record.turbo_weight);
  set_gears();
}

void ob_ai_car::tune_for_tournament() {
  const auto& entered = tournament_entered();
  const std::string& round = global.tournament_status;
  const auto* drawn = round == tournament::quarter ? &entered.quarter
                      : round == tournament::semi  ? &entered.semi
                      : round == tournament::final ? &entered.final
                                                   : nullptr;
  if (nos_early_timer <= 0) nos_early = 1;
  if (!drawn) return;
  difficulty_offset_maxspeed = 0;
  // Draws once per car, or power and reaction would jump about with each call. The power offset
  // counts from the next match_player on: an hp_set of 400 and a draw of 0.05 give 20.
  if (setup_car_tourn) return;
  setup_car_tourn = 1;
  difficulty_offset_hp = hp_set * random_range(drawn->weakest, drawn->strongest);
  reaction = irandom_range(drawn->quickest, drawn->slowest);
  difficulty_offset_shift = irandom_range(drawn->best_shift, drawn->worst_shift);
  nos_use_range = irandom_range(0, drawn->nitrous);
}

// A final drive of 3.54 leaves the ratios as they are. With 4 the scale is 4.01 / 3.55, about
// 1.13, and a first gear of 3 becomes 3.39. The tables then bound it by gear number.
void ob_ai_car::set_gears() {
  static constexpr double lowest[] = {0, 2, 1.5, 1, 0.75, 0.5, 0.25}, highest[] = {0, 6, 6, 6, 5, 5, 5};
  auto& record = global.car_s[global.car_sel];
  gear_final = clamp(record.final_drive, 2, 6);
  const real scale = clamp((gear_final + 0.01) / 3.55, 0.01, 1.5);
  for (int n = 1; n <= 6; n++) gear[n] = clamp(record.gear(n) * scale, lowest[n], highest[n]);
  gear[neutral] = 0;
}

void ob_ai_car::move() {
  const bool driving = !here().passers_by && !here().on_show;
  if (driving) {
    if (pre_drag_ai || pre_drag_ai2) {
      gear[1] = rolling_first_gear;
      if (pre_drag_ai2) hp_set = clamp(hp_set, weakest_burnout, 3000);
    }
    push_from_neutral();
    max_xspeed = top_speed(REV_LIMIT, hp_set, boost_max, car_y) + difficulty_offset_maxspeed;
    shift_gears();
    current_gas_rpm = lerp(current_gas_rpm, gas_rpm, 0.5);
    use_nitrous();
    make_power(hp_set, car_liter, boost_max > 0);
    accelerate();
    slow_down(bool(brake_pressed), racing());
  }

  if (here().strip) hspeed = ceil(ground_speed());
  else if (!here().on_show) hspeed = ground_speed();

  release_clutch();
  gas_p = gas_pressed ? 0.06 : 0;
  spin_up_charger(bool(gas_pressed));
  turn_wheels();
  if (here().on_show) {
    car_rim_rot_bx = car_rim_rot_mx = (view_xview - x) * 3.14159265358979;
    car_rim_rot_f = mod(car_rim_rot_bx, 360);
  }
  heat_tyres();

  if (g != neutral) rev_with_road();
  rev_freely(bool(gas_pressed));
  RPM = clamp(RPM, 500, REV_LIMIT + 1000);
  bog_gear();
}

// A racing driver uses his revs; in traffic one shifts early. Either needs a moment before the gear is in.
void ob_ai_car::shift_gears() {
  if (clutch_released || !global.go) return;
  const bool careful(acc_ai);
  const real lowest = careful ? 2500 : 3000, highest = REV_LIMIT - (careful ? shift_offset : real(1000));
  gas_rpm = 0;
  if (!shift_up && !shift_down) {
    // The delay is drawn once, when the shift is decided, and later calls count it down. With
    // acc_ai set and an offset of 14 it lasts 14 to 17 steps.
    const real moment = clamp(irandom(careful ? 3 : 8) + difficulty_offset_shift, 0, 30);
    if (RPM <= lowest && g > 1 && g != neutral) {
      shift_down = 1;
      shift_delay = moment;
    } else if (RPM >= highest && g < 6) {
      shift_up = 1;
      shift_delay = careful && g == 1 && global.tournament_mode ? irandom(3) : moment;
    }
  }
  if (careful && g == neutral) clutch_released = 1;

  if (!shift_up && !shift_down) return;
  if (shift_delay > 0) {
    shift_delay -= 1;
    return;
  }
  // The gear is checked again because it may have changed during the delay; the request is dropped
  // either way.
  if (shift_up ? g < 6 : g > 1 && g != neutral) {
    g += shift_up ? 1 : -1;
    boost_set *= 0.1;
    gas_rpm = current_gas_rpm = 0;
    clutch_slip = 1;
  }
  shift_up = shift_down = 0;
}

void ob_ai_car::use_nitrous() {
  if (nos_hp_set <= 0) return;
  // An early shot costs 15 percent of the tank, so 100 becomes 85. Otherwise nitrous waits for the
  // green and a speed of nos_use_range.
  if (!nos && nos_tank > 15 && (nos_early || (global.go && xspeed >= nos_use_range))) {
    if (nos_early) nos_tank *= 0.85;
    nos_early = 0;
    nos = 1;
  }
  feed_nitrous(nos_hp_set, global.go);
}

void ob_ai_car::accelerate() {
  if (RPM > REV_LIMIT && xspeed > 0) xspeed -= gear[g] * 0.2;

  if (auto& player = first<ob_car>(); instance_exists<ob_car>() && here().traffic && player.num == num) {
    // Whichever car follows in the same lane gets the slipstream, except police. A gap of 500
    // gives 0.6, and close to 2000 the floor of 0.002 holds.
    const real ahead = x - player.x, slipstream = clamp(0.8 - abs(ahead) * 0.0004, 0.002, 0.8);
    if (ahead > 0 && ahead < 2000) player.drafting = slipstream;
    else if (ahead < 0 && ahead > -2000 && !police) drafting = slipstream;
  }
  face_wind();
  run_acc = (hp + 0.1) * wind_friction * weight_to_power;
  if (pre_drag_ai) run_acc = creep;
  if (RPM >= REV_LIMIT) {
    run_acc = 0;
    RPM = REV_LIMIT - limiter_drop;
  }

  gas_pressed = xspeed < max_xspeed && (acc_ai || press_gas);
  if (gas_pressed) drive();
  else coast();

  if (gas_pressed && racing()) {
    find_grip();
  } else if (racing() && !brake_pressed) {
    traction_update_speed = 0.1;
    wheel_spin = 1;
  }
  hold_upper_gears();
}

// in a race where wheels may spin: on the strip only once the car is staged
bool ob_ai_car::racing() const { return here().traffic || global.start_drag_ai; }

void ob_ai_car::release_clutch() {
  if (!clutch_released) return;
  if (g == neutral) g = 1;
  clutch_released = gas_rpm = current_gas_rpm = 0;
  boost_set *= 0.6;
  if (gas_pressed && racing()) launch(global.grip, tyre_factor());
}
