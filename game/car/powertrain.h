// What moves a car, the same for the player and for those who race him. Each concern knows its numbers;
// engine.cpp, gearbox.cpp and tyres.cpp work on them.
#pragma once
#include "runner/runner.h"

constexpr real limiter_drop = 300;  // revs, each time that it cuts the spark

struct engine {
  real RPM, REV_LIMIT;
  real HP, TQ;            // at the present revs
  real hp;                // what both come to as acceleration
  real car_power;         // parts, boost and nitrous together
  real run_acc, run_dec;  // speed won and lost in a step, for each unit of gear ratio
  real run_brake = 0.5;
  real max_xspeed;                                        // top speed
  real gas_rpm, current_gas_rpm, update_speed_gas = 0.2;  // revs that the gas pedal adds in gear
  real power_pre, power_c, power_count;                   // revs gathered in neutral ...
  real power_cx, current_power_cx, update_speed = 0.3;    // ... push the car when first gear drops in
  real gas_p, gear_p, nos_p, p, gain = 0.6, mg;  // its sound: pitch by pedal, gear and nitrous, all of it, loudness
};

struct gearbox {
  real neutral;    // which `g` that is, 6 or 7; the other one is sixth gear
  arr<real> gear;  // ratios: 0 reverse, 1 to 5, then neutral and sixth
  real gear_final = 3.55;
  real g = 1;                                               // the engaged gear
  real clutch_slip;                                         // 1 a shift has just been made, 2 its gear bogs
  real g_set, gear_o, gear_bog;                             // the bogged gear, its normal ratio, the cut
  real gear_bog_s, current_gear_bog, gear_bog_speed = 0.5;  // the bogged ratio goes back to normal
  real clutch_released;
};

struct induction {
  real induction_type;  // 1 turbocharger, 2 supercharger
  real big_turbo;
  real boost, boost_set, boost_max;
  real current_boost, boost_speed;
};

struct nitrous {
  real nos, nos_boot;  // armed; it flows once `nos_boot` has counted to 30
  real nos_tank = 300, nos_tank_set;
  real nos_hp;
};

struct tyres {
  std::string drivetrain;  // fwd, rwd or awd
  // shares of grip, 1 = full
  real wheel_spin = 1, current_car_xpos = 1;  // where the driven wheels tend, where they are
  real traction_update_speed = 0.5;           // how fast these follow
  real no_traction = 1;                       // the tyres' bite
  real tire_heat = 60;
  real drafting, wind_friction = 1, weight_to_power = 1;
  // wheels: turn in a step and angle, driven (b) and free (m); f is the angle of a parked wheel
  real car_rim_rot_b, car_rim_rot_bx, car_rim_rot_m, car_rim_rot_mx, car_rim_rot_f;
  real rim_back_rot, rim_back_rotx, rim_front_rot, rim_front_rotx;  // the same for each end, as they are drawn
};

struct powertrain : engine, gearbox, induction, nitrous, tyres {
  real xspeed;  // of the driven wheels, pixels a step
  real xpos;    // way along the track

  // engine.cpp
  void settle(bool gas);                        // Begin Step: what is smoothed follows its target
  void feed_nitrous(real kit, real burnt = 1);  // `kit` is its power, `burnt` what a step takes from the tank
  void make_power(real base, real liter, bool charged);
  void choose_charger(real weight);  // which tells what it is
  void spin_up_charger(bool gas, real braking = 0);
  void set_pitch(real idle, real full, real divisor, real nos_step);  // of the engine's sound, from its revs

  // gearbox.cpp
  void rev_with_road();
  void rev_freely(bool gas);
  void push_from_neutral();
  void bog_gear();

  // staging.cpp
  bool roll_to_line(real& place, real line);  // without gas; true once the car stands there
  bool settle_revs();                         // after the burnout; true once the car is ready

  // tyres.cpp
  void face_wind();  // air drag, weight and slipstream
  void drive();      // gas held
  void coast();      // gas off
  void find_grip();
  void hold_upper_gears();
  void slow_down(bool braking, bool racing);
  void wear_grip();                       // gas and brake together
  void launch(real rating, real factor);  // the clutch comes out at high revs in first gear; the tyres' `grip` and heat
  real tyre_factor() const;               // how well the tyres' heat suits a launch
  void heat_tyres();
  void turn_wheels();
  void turn_drawn_wheels();
  void shed(real loss);  // speed lost toward 0, never past it
  real ground_speed() const;
};

constexpr real scraping = 5;           // from this drop on the body drags on the road ...
constexpr double left_of_power = 0.6;  // ... and this share drives the car
real top_speed(real rev_limit, real power, real boost_max, real drop);
real nitrous_tank(real kit);
