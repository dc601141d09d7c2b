// Every car that the computer drives or shows: the rival on the strip, traffic, police, passers-by.
#pragma once
#include <deque>

#include "game/car/fittings.h"
#include "game/car/powertrain.h"
#include "game/objects.h"

// The state of one car, with no event of its own declared here. Its engine, part positions and
// rear rim come in by inheritance, so their fields are reached like the car's own. A field added
// here under a name that a base already has would hide that one, and code working on the base
// would go on using the other.
struct ob_ai_car : instance, powertrain, part_positions, rear_rim {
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

  // its looks
  sprite my_pal_sprite;
  real current_pal, override_pal_index;
  surface override_surface;
  real rim_random, rim_ai_num, rim_shadow2;
  real car_rim_rot, rim_back_rot, rim_back_rotx, rim_front_rot, rim_front_rotx, blur;
  real exhaust, brakes, lugs, part_seat, spoiler_d, bodykit, bodykit_chance, bodykit_front, bodykit_side, bodykit_rear;
  // The numbers above say rear where the sprite says back; a search for one name misses the other.
  sprite bodykit_front_sprite, bodykit_side_sprite, bodykit_back_sprite;
  colour intercooler_c;
  real has_intercooler, headlight;

  // where it goes
  real hspeed_set, accel, aispeed, current_aispeed, x_aispeed, set_aispeed, cspeed;
  arr<real> lane;
  real num, lane_add, lanechange, lanedir, racemode, cruise, spawn;
  // A deque can take points at one end and drop them at the other without moving the rest. The
  // halves of a pair have no names of their own, so writer and reader must agree on their order.
  std::deque<std::pair<real, real>> points, points2;
  real left_bumper_x, right_bumper_x, did_crash, crash_dmg, crash_timer;

  // engine, gears and grip
  real shift_up, shift_down, dp, shift_delay, shift_offset;
  real tq, hp_set, hp_add;
  real gas, gas_pressed, brake_pressed;
  real launch_car;
  real traction_float, current_traction_float;
  real lock_tire_heat, target_tire_heat, drag_heat_timer, bw;
  real speed_tf, speed_tf2, speed_tf_b, speed_tf_f, speed_tf2_b, speed_tf2_f, show_threshold;
  real nos_hp_set, nos_early, nos_early_timer, nos_use_range;

  // the start
  real press_gas, car_in_range, pre_drag_ai, pre_drag_ai2, pre_drag_ai3, reaction_enable, reaction_counter, reaction;
  real acc_ai, timer_set_race, setup_car_tourn;
  real difficulty_offset_shift, difficulty_offset_hp, difficulty_offset_maxspeed;

  real police, police_car, police_chase, police_light_count, police_light_side, police_warn, police_parked;

  // what is heard and smoked
  real ae;
  arr<audio_emitter> car_sound;
  // Nothing in the types ties the length of this array to that of car_sound.
  arr<sound> ai_engine_snd;
  real engine_sound_on, engine_start, gaint, pt, t, mg_offset, ex, hn, horn_back;
  particle_system Sburnout;
  particle_type Smoke_Part3;
  particle_emitter Sburnout_e;
  real smoke_made, smoke, smoke_clock;

  // Sets just the sprite; no field above has an initialiser, so a new car starts with what each
  // type gives by default.
  ob_ai_car() { sprite_index = sp_car; }
};
