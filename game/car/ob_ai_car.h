// Every car that the computer drives or shows: the rival on the strip, traffic, police, passers-by.
// `step` is the list of what happens to it, in that order.
#pragma once
#include <array>

#include "game/car/powertrain.h"
#include "game/car/shown_car.h"
#include "game/car/trail.h"
#include "game/car/tyre_smoke.h"
#include "game/global.h"

struct ob_ai_car : instance, rival_looks, powertrain, part_positions, rear_rim, arches, painted_body, tyre_smoke {
  // the driver
  arr<std::string> aplayer_car;  // names to choose from
  real player_car;               // his number in traffic: 1 battles with the player, 2 and 11 are police
  real text_fade_name;
  real car_flip, car_visible;
  real flag, sflag;  // he carries it, and its picture

  // its looks
  sprite my_pal_sprite;
  std::array<real, 6> painted_as;  // what carSurface shows
  places points, points2;          // for the streaks on a wet road
  ribbon streamer;                 // of the flag

  // in traffic
  arr<real> lane;  // y of each lane, the nearest first
  real num, lanechange, lanedir;
  real cspeed, hspeed_set;  // how fast it cruises, how fast it passes a shop
  real racemode;            // it races the player, or chases him
  real spawn;               // steps since it left the room
  real car_in_range;        // near the player's car
  real timer_set_race;      // it has seen whether a street race begins
  real did_crash, crash_dmg, crash_timer;
  real speed_tf, speed_tf2;  // of both cars after a hit that has just begun: this one's, the player's
  real police, police_car, police_chase, police_warn, police_parked, police_light_count;
  real police_waits;  // steps that the player has stood still before a chasing car

  // the way to the start line, and the start
  real pre_drag_ai, pre_drag_ai2, pre_drag_ai3;  // rolls up, warms its tyres, comes down with the revs
  real press_gas, brake_pressed, gas_pressed;
  real lock_tire_heat, target_tire_heat, drag_heat_timer;
  real reaction, reaction_counter, reaction_enable;
  real acc_ai;  // it may go
  real launch_car;
  real finish_line = INFINITY;  // x
  real staged;                  // steps that both cars have stood at the start tree

  // how good it is
  real difficulty_offset_shift, difficulty_offset_hp, difficulty_offset_maxspeed, setup_car_tourn;
  real hp_set, car_liter;
  real shift_up, shift_down, shift_delay, shift_offset;
  real nos_hp_set, nos_early, nos_early_timer, nos_use_range;

  // what is heard and smoked
  real ae;  // its place in both lists
  arr<audio_emitter> car_sound;
  arr<sound> ai_engine_snd;
  real engine_sound_on, engine_start, mg_offset, dp;

  ob_ai_car() { sprite_index = sp_car; }
  box mask() const override { return {x - 40, y - 10, x + 130, y + 10}; }

  void create() override;
  void begin_step() override;
  void step() override;
  void draw() override;
  void room_start() override;

  void check_car_collision();                 // with the player's
  real next_x() const { return x + hspeed; }  // where this step ends; the player is there already

  // what others do to it
  void come_as_guest();                                          // found online, with a car of his own
  void come_to_match(real model, sprite_asset head, real face);  // of a tournament
  void stand_at(real at_x, real at_y);
  void put_back(real to);
  void watch_official(real ends_at, real staged_for);  // where the race ends, and how far the start is

 private:
  // ob_ai_car_draw.cpp
  void bake();
  void mirror(const stand& at);
  void draw_flag();
  void draw_layers(const stand& at);
  void draw_wheels();
  void flash_lights();
  void draw_label();
  void mark_edge();

  void choose_driver();
  void choose_looks();
  void start_engine();
  void choose_place();
  void take_shop_lane();
  void come_as_another();

  // rival.cpp
  void react();
  void go_to_line();
  void roll_up();
  void burn_out();
  void settle_down();
  void wait_for_green();
  void dress();
  void match_player();
  void tune_for_tournament();
  void set_gears();
  void shift_gears();
  void use_nitrous();
  void move();
  void accelerate();
  bool racing() const;
  void release_clutch();

  // traffic.cpp
  void look_for_player();
  void pass_by();
  void keep_pace();
  void take_challenge();
  void keep_distance();
  void choose_lane();
  void follow_player();
  void hunt();
  void dodge();
  bool lane_is_free(real wanted) const;
  void change_lane();

  // police.cpp
  void patrol();
  void battle();
  void stay_close();
  void judge_battle();

  // rival_effects.cpp
  void sound_engine();
  void burn_rubber();

  void read_model();
};
