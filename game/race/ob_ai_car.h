// Every car that the computer drives or shows: the rival on the strip, traffic, police, passers-by.
#pragma once
#include <deque>

#include "game/objects.h"

struct ob_ai_car : instance {
  // the driver
  arr<std::string> aplayer_car;
  real num_objects, player_car;
  std::string name;
  sprite player_sprite;
  real player_skin, text_fade_name, car_flip, car_visible;
  real flag, aflag, sflag;

  // the model
  real car, car_y, car_rim_spacing, v_wheelWellOffsetF, v_wheelWellOffsetR, v_wheelWellDisable;
  real car_liter, engine_liter, car_rev;
  std::string drivetrain;
  real part_exhaust_x, part_exhaust_y, part_exhaust2_x, part_exhaust2_y, part_roof_x, part_roof_y, part_spoiler_x,
      part_spoiler_y, part_hook_x, part_hook_y, part_seat_x, part_seat_y, shadow;

  // its looks
  sprite my_pal_sprite;
  real current_pal, override_pal_index;
  surface override_surface;
  real car_rim, rim_random, rim_ai_num, spoke_count, rim_back_lip, rim_shine, rim_shadow, rim_shadow2, rim_spoke,
      rim_tire, camber_lip;
  sprite tire_sprite;
  real car_rim_rot, car_rim_rot_b, car_rim_rot_bx, car_rim_rot_m, car_rim_rot_mx, car_rim_rot_f, rim_back_rot,
      rim_back_rotx, rim_front_rot, rim_front_rotx, blur;
  real exhaust, brakes, lugs, part_seat, spoiler_d, bodykit, bodykit_chance, bodykit_front, bodykit_side, bodykit_rear;
  sprite bodykit_front_sprite, bodykit_side_sprite, bodykit_back_sprite;
  colour intercooler_c;
  real has_intercooler, headlight;

  // where it goes
  real hspeed_set, xspeed, xpos, accel, run_dec, aispeed, current_aispeed, x_aispeed, set_aispeed, cspeed;
  arr<real> lane;
  real num, lane_add, lanechange, lanedir, racemode, cruise, spawn;
  std::deque<std::pair<real, real>> points, points2;
  real left_bumper_x, right_bumper_x, did_crash, crash_dmg, crash_timer, drafting;

  // engine, gears and grip
  real RPM, REV_LIMIT, gear_final, g, shift_up, shift_down, dp, shift_delay, shift_offset;
  arr<real> gear;
  real HP, TQ, tq, car_power, power_pre, power_count, power_cx, current_power_cx, hp_set, hp, hp_add, weight_to_power,
      run_acc;
  real big_turbo, induction_type, boost, boost_max, boost_set;
  real gas, gas_pressed, brake_pressed, gas_p, gear_p, gas_rpm, current_gas_rpm, update_speed_gas, update_speed;
  real clutch_released, clutch_slip, launch_car, max_xspeed;
  real wheel_spin, current_car_xpos, no_traction, traction_float, current_traction_float, traction_update_speed;
  real tire_heat, lock_tire_heat, target_tire_heat, drag_heat_timer, wind_friction, bw;
  real gear_bog_speed, gear_bog_s, current_gear_bog;
  real speed_tf, speed_tf2, speed_tf_b, speed_tf_f, speed_tf2_b, speed_tf2_f, show_threshold;
  real nos, nos_hp, nos_hp_set, nos_boot, nos_p, nos_tank, nos_tank_set, nos_early, nos_early_timer, nos_use_range;

  // the start
  real press_gas, car_in_range, pre_drag_ai, pre_drag_ai2, pre_drag_ai3, reaction_enable, reaction_counter, reaction;
  real acc_ai, timer_set_race, setup_car_tourn;
  real difficulty_offset_shift, difficulty_offset_hp, difficulty_offset_maxspeed;

  real police, police_car, police_chase, police_light_count, police_light_side, police_warn, police_parked;

  // what is heard and smoked
  real ae;
  arr<audio_emitter> car_sound;
  arr<sound> ai_engine_snd;
  real engine_sound_on, engine_start, gain, gaint, p, pt, t, mg, mg_offset, ex, hn, horn_back;
  particle_system Sburnout;
  particle_type Smoke_Part3;
  particle_emitter Sburnout_e;
  real smoke_made, smoke, smoke_clock;

  ob_ai_car() { sprite_index = sp_car; }
};
