// From power to motion: drag, grip, wheelspin, brakes, and the heat of all that.
#include "content/cars.h"
#include "game/car/hub.h"
#include "game/car/ob_ai_car.h"
#include "game/car/ob_car.h"
#include "game/car/start_line.h"
#include "game/global.h"
#include "game/rooms.h"

constexpr real out_of_the_lee = 0.1;  // what a car that is faster than it can be loses in a step
constexpr real pi = 3.14159265358979;
constexpr real wheel_turn = 4;  // degrees for each pixel of way
constexpr real day_tyres = 86, night_tyres = 60, hottest_tyres = 275;
constexpr real hottest_brakes = 250;

// Works on the size of the speed and gives the sign back, so it slows a reversing car too and
// stops at 0: -3 less 0.5 is -2.5, and 0.2 less 0.5 is 0.
void powertrain::shed(real loss) { xspeed = max(abs(xspeed) - loss, 0) * sign(xspeed); }

// xspeed is what the driven wheels do; two shares of grip cut it down to what the car really
// covers. At 40 with shares of 0.5 and 1 it moves 20.
real powertrain::ground_speed() const { return xspeed * current_car_xpos * clamp(no_traction, 0, 1); }

void powertrain::heat_tyres() {
  real coldest = global.night ? night_tyres : day_tyres;
  if (RPM > 4000 && current_car_xpos < 1) {
    // At 8000 RPM the tyres head for 240 and gain 0.8 in a step. Below full grip they warm up or
    // ease back to that target; otherwise they cool to the coldest value for day or night.
    real target = 100 + clamp(RPM * 0.0175, 1, 175);
    if (tire_heat < target) tire_heat += clamp(RPM * 0.0001, 0.001, 1);
    else if (tire_heat > target) tire_heat -= 0.2;
  } else if (tire_heat > coldest) {
    tire_heat -= 0.25;
  }
  tire_heat = clamp(tire_heat, coldest, hottest_tyres);
}

void powertrain::turn_wheels() {
  // The _b and _bx values follow the driven wheels, the _m and _mx values the road. They drift
  // apart while the car spins its wheels, and turn_drawn_wheels picks between them.
  car_rim_rot_b = -xspeed;
  car_rim_rot_m = -ground_speed();
  car_rim_rot_bx = mod(car_rim_rot_bx - xspeed * wheel_turn, 360);
  car_rim_rot_mx = mod(car_rim_rot_mx - ground_speed() * wheel_turn, 360);
  car_rim_rot_f = mod(car_rim_rot_f - xspeed * current_car_xpos * wheel_turn, 360);
}

void powertrain::turn_drawn_wheels() {
  const bool back = drivetrain != fwd, front = drivetrain != rwd;  // which are driven
  rim_back_rot = back ? car_rim_rot_b : car_rim_rot_m;
  rim_back_rotx = back ? car_rim_rot_bx : car_rim_rot_mx;
  rim_front_rot = front ? car_rim_rot_b : car_rim_rot_m;
  rim_front_rotx = front ? car_rim_rot_bx : car_rim_rot_mx;
}

void powertrain::face_wind() {
  wind_friction = weight_to_power = 1;
  if (xspeed > 5 && !global.dyno && current_car_xpos >= 1) {
    // Only drafting lets a car stay above max_xspeed; without it the surplus goes bit by bit.
    if (drafting <= 0 && xspeed > max_xspeed) xspeed = max(xspeed - out_of_the_lee, max_xspeed);
    // The force fades in a straight line with speed: at three quarters of max_xspeed a quarter is
    // left, plus whatever drafting adds.
    wind_friction = clamp(1 - xspeed / max_xspeed + drafting, 0, 1);
    weight_to_power = clamp(1500 / global.current_wieght + 0.5, 0.5, 1.2);
  }
  drafting = drafting > 0 ? drafting - 0.1 : real(0);
}

// What spinning wheels cost, by a share of grip below 1.
static real spin_loss(const powertrain& car, real grip) {
  // Full grip and none at all cost nothing. In between, a grip of 0.5 costs 0.55 of run_brake, and
  // less grip costs more.
  bool spinning = car.xspeed > 1 && grip > 0 && grip < 1 && !global.dyno;
  return spinning ? car.run_brake * clamp(1 - 0.9 * grip, 0.1, 0.9) : real(0);
}

void powertrain::drive() {
  if (g == neutral) {
    shed(0.1);
    xspeed = clamp(xspeed, -30, 130);
    return;
  }
  // Reverse has a negative ratio, so the same sum drives the car backwards.
  xspeed += (run_acc + current_power_cx) * gear[g];
  if (g != 0) shed(spin_loss(*this, current_car_xpos) * (g == 1 ? 0.5 : 1));
}

void powertrain::coast() {
  if (g != neutral && g != 0) shed(spin_loss(*this, g == 1 ? no_traction : current_car_xpos));
  shed(run_dec);
}

// Lets grip come back under power, by gear, revs and driven wheels. wheel_spin reads the other way
// round from its name: 0 lets the wheels spin freely, 1 makes them hold.
void powertrain::find_grip() {
  auto regain = [&](real target, real present) {
    wheel_spin = clamp(wheel_spin + target, 0, 1);
    if (present > 0 && current_car_xpos < 1) {
      current_car_xpos += present;
      // Grip that returns takes some speed with it, since the wheels were faster than the road.
      shed(run_brake / 4);
    }
  };
  if (g == neutral || RPM <= 0) {
    traction_update_speed = 0.3;
    regain(0.05, 0);
  } else {
    bool all_wheels = drivetrain == awd, short_first = gear[1] < 2.5;
    // Falls from 1.05 at idle to 0.05 from 3500 RPM on.
    traction_update_speed = 1.05 - clamp(RPM / 7000 * 2, 0, 1);
    if (g != 1 && !all_wheels) regain(0.05, 0.01);
    if (all_wheels || short_first) {
      if (no_traction < 1) no_traction += 0.05;
      regain(0.01, 0.005);
    }
    if (RPM > 4000 && g == 1 && !(all_wheels && short_first)) {
      // At 5400 RPM this adds 0.02, and from 10692 on it adds 1. The inner limit keeps the divisor
      // above zero at still higher revs.
      regain(0.01 / max(1 - RPM / 10800, 0.01), 0);  // sooner at high revs
      if (no_traction < 0.2 && current_car_xpos > 0.5) current_car_xpos -= 0.005;
    }
  }
  if (xspeed > 90) wheel_spin = 1;
}

// Has to run after drive and coast, as it overrides the values that find_grip has set. The brakes
// come later and can still change them.
void powertrain::hold_upper_gears() {
  if (g < 3 || g == neutral) return;
  traction_update_speed = 0.6;
  wheel_spin = 1;
}

void powertrain::slow_down(bool braking, bool racing) {
  if (braking) {
    // Slipping tyres brake only half as hard.
    shed(current_car_xpos > 0.99 ? run_brake : run_brake / 2);
    if (RPM != 0 && racing) wear_grip();
  } else if (no_traction < 1) {
    no_traction = clamp(no_traction + 0.02, 0, 1);
  }
}

void powertrain::wear_grip() {
  traction_update_speed = 1 - clamp((RPM + 0.1) / 7000 * 2, 0, 1);
  bool smoking = RPM > REV_LIMIT - 1500 && HP > 100 && xspeed > 5 && current_car_xpos < 1 && g != 0;
  // A burnout wears grip by about 0.0075 in a step at 7500 RPM; in the other cases it recovers by
  // 0.01.
  no_traction = clamp(no_traction + (smoking ? RPM / 5010 * -0.005 : real(0.01)), 0, 1);
  if (no_traction < 0.1 && g != 0) wheel_spin = 0.5;
}

// Warm tyres hold best, hot ones let go again.
real powertrain::tyre_factor() const {
  // The best value is 1, at a heat of exactly 180. A heat of 90 gives 0.5, 162 to just below 180
  // gives 0.9, and 216 is down to 0.8.
  real heat = tire_heat / 180, part = clamp(frac(heat), 0, 0.9);
  return heat >= 1 ? 1 - part : part;
}

// The kick of a start in first gear, and the grip that is left after it. It needs more than 5000
// RPM and full grip, so a car that already slips gets no second one.
void powertrain::launch(real rating, real factor) {
  if (g != 1 || RPM <= 5000 || current_car_xpos != 1) return;
  // More power leaves less grip: with a rating of 1500 or more, a power of 80 keeps all of it and
  // 580 keeps 0.65.
  auto grip = [&](real power) {
    return (0.5 + clamp(rating / 3000, 0, 0.5)) * clamp(1 - (power - 80) * 0.0007, 0.3, 1);
  };
  if (xspeed > 0) {
    wheel_spin = no_traction = clamp(grip((HP + TQ) / 2) + clamp(xspeed / 40, 0, 1), 0, 1);
    if (xspeed < 12) xspeed += hp * round(clamp(RPM / 250, 0.5, 40));
  } else if (xspeed == 0) {
    wheel_spin = clamp(grip((HP + TQ) / 2) * factor, 0, 1);
    // Takes four times the mean power used for wheel_spin, so no_traction ends up lower on a
    // strong car.
    no_traction = clamp(grip((HP + TQ) * 2) * factor, 0, 1);
    xspeed += hp * round(clamp(RPM / 200, 0.5, 40)) * clamp(factor + 0.1, 0.1, 1);
  }
}

// the player's car

// where wheels may spin: on the strip only once the car is staged
bool ob_car::racing() const { return here().drive && (!here().strip || global.start_drag); }

// Works out run_acc for drive. The cases overwrite each other, so their order matters: the later
// one wins, and those that must hold the car still or cut its power come last.
void ob_car::find_drive_force() {
  face_wind();
  xspeed = clamp(xspeed, -35, 200);

  real force = (hp + 0.1) * wind_friction * weight_to_power;
  run_acc = force;
  if (!global.dyno && car_y >= scraping) run_acc = force * left_of_power;
  if (global.check_engine) {
    // Starts from force again, so the loss by scraping doesn't add to this one. Damage up to 100
    // leaves half, 130 leaves 0.2, and 150 leaves nothing.
    run_acc = force * clamp(0.5 - clamp(global.engine_dmg - 100, 0, 100) * 0.01, 0, 0.5);
    if (broken_engine) run_acc = 0;
  }
  if (global.pre_drag) run_acc = creep;
  if (global.dyno && g != 4) run_acc = 0.04;
  if (here().paddock) {
    run_acc = creep;
    g = 2;
  }
  if (here().canvas) run_acc = xspeed = hspeed = 0;

  if (RPM >= REV_LIMIT) {
    run_acc = 0;
    // Revs are thrown back below the limit, so they climb and are cut again for as long as the gas
    // is held.
    RPM = REV_LIMIT - limiter_drop;
    if (g == 0) xspeed = clamp(xspeed, -25, 25);
  }
  if (hub && !global.dyno) xspeed = hspeed = run_acc = wheel_spin = 0;
}

// In the garage the arrow turns the part cards, but for the dyno.
static bool arrow_is_gas() { return !hub || global.dyno; }
bool gas_key() { return keyboard_check(vk_right) && arrow_is_gas(); }

// One step of the player's car: force and pedal first, then gas or coasting, then brakes. The
// position moves last, with the speed and grip that all of them have left.
void ob_car::accelerate() {
  if (here().on_show) car_rim_rot_f = mod((view_xview - x) * pi, 360);

  // Must come before find_drive_force, which pulls RPM back below the limit and would hide the
  // overrun.
  if (RPM > REV_LIMIT && xspeed > 0) xspeed -= gear[g] * 0.2;
  // The ratio of reverse is turned positive, as a negative loss would make shed speed the car up.
  run_dec = (g == 0 ? -gear[g] : gear[g]) / 30 + 0.05;
  push_from_neutral();
  find_drive_force();
  if (g_prev != g) {
    clutch_slip = 1;
    g_prev = g;
  }

  if (gas_key() && !global.stop_pedal) {
    global.press_gas = 1;
  } else if (keyboard_check_released(vk_right) && arrow_is_gas()) {
    // Cleared only when the key is let go, because the drive to the start line presses the same
    // pedal without a key.
    global.press_gas = 0;
    blow_off_at_pedal();
  }

  gas = global.press_gas && !broken_engine && !no_follow;
  if (gas) {
    drive();
    spin_up_charger(true, keyboard_check(vk_space));
    if (racing() && !global.falsestart) find_grip();
  } else {
    coast();
    if (racing() && (!global.press_brake || !here().race)) {
      traction_update_speed = 0.1;
      wheel_spin = 1;
    }
    spin_up_charger(false);
  }
  hold_upper_gears();
  use_brakes();
  xpos += ground_speed();
}

void ob_car::use_brakes() {
  brake = keyboard_check(vk_space) || global.press_brake;
  if (brake && RPM != 0 && racing()) wheel_spin -= 0.01 / RPM;  // a trace of slip lets the tyres smoke at high revs
  slow_down(bool(brake), racing());
  if (!brake) {
    if (brake_heat > 0) brake_heat -= 1;
    if (brake_heat2 > 0) brake_heat2 -= 1;
    return;
  }
  auto warm = [](real& heat, real speed) {
    // At exactly 10 the heat holds. It may fall below 0 here; glow brings it back into range.
    if (speed > 10 && heat < hottest_brakes) heat += 1;
    else if (speed < 10) heat -= 1;
  };
  bool staging = global.pre_drag || global.pre_drag2 || global.pre_drag3;
  warm(brake_heat, xspeed);
  // The second brake follows the road instead of the driven wheels, so it stays cooler during a
  // burnout.
  warm(brake_heat2, xspeed * clamp(staging ? current_car_xpos : no_traction, 0, 1));
}

static real glow(real& heat) {
  // Writes the limited heat back to the caller's field. The glow starts above 50 with 0.01 and is
  // about 1 at 250.
  heat = clamp(heat, 0, hottest_brakes);
  return heat > 50 ? (heat - 49) / 200 : real(0);
}

void ob_car::roll_out() {
  if (global.finish && xspeed < 1 && here().strip) xspeed = run_acc = 0;
  ba = glow(brake_heat);
  baf = glow(brake_heat2);
  if (global.finish) {
    global.stop_pedal = 1;
    // Past this point the finished car brakes by itself, on top of what the player does.
    if (xpos > 5000) shed(run_brake);
  }
}
