// The player's car, in every room where it stands. `step` is the list of what happens to it, in that order.
#pragma once
#include "game/car/figures.h"
#include "game/car/powertrain.h"
#include "game/car/shown_car.h"
#include "game/car/trail.h"
#include "game/objects.h"

struct car_record;

// what only the player's car knows
namespace own {
struct driver {
  real player_skin;
  sprite sp_player_head;
  real zzz, zzz_count;  // 0 awake, 1 idle, 2 asleep
  std::string zzz_s;
  real reaction, reaction_set, text_fade_name;
};

// gears and clutch as the player works them
struct controls {
  real currentgear;  // what the lever shows; waits there while the clutch is held
  real clutch, reverse, shift_timer, launch_control, g_prev;
  real vkey_clutchState;  // of the pedal, a step ago
  real gas, brake;
  real drag_ready;
};

struct engine_bay {
  car_figures can;                        // with all that is fitted
  real car_rev, engine_liter, engine_hp;  // of the model, or of the engine that was swapped in
  real broken_engine;
  real t;  // 1 with a charger
};

struct brakes_heat {
  real brake_heat, brake_heat2, ba, baf;  // rear and front: heat and glow
};

struct voice {
  audio_emitter car_engine, car_enginet, car_bov;  // engine, charger, blow-off valve
  sound engine_type, engine_type2;                 // the two layers of the engine
  real e_s, e_s2, e_t, eng_p;                      // codes of both layers, tone, pitch of a swapped engine
  real engine_type_change;                         // asks for the loops to start anew
  real engine_start, sound_motor, audio_on;
  real pt, gaint, gas_t;  // of the charger: pitch, loudness, and what that loses with the pedal up
  real tmg, engine_2_letoff, nos_g;
  real sparks;  // steps since the limiter was last heard to cut in
};

struct lamps {
  real h, hazards, h2;
};

struct suspension {
  real offsetx, offsety;
  real bagged;                               // 1 with air suspension:
  real car_y_origin, car_y_bag, car_y_lerp;  // lowest level, wanted, present
  real car_bag_timer, car_bag_gain;
};

struct paint {
  real car_color;
  real part_spray, part_spray_alpha, part_spray_image;
};

// the road of a cruise and who drives there
struct traffic {
  arr<real> lane;  // y of each lane, the nearest first
  real num, lane_min, lane_max, lanechange, lane_blocked_up, lane_blocked_down, test_wheel;
  real cruise_start, cstart, ccount;
  arr<std::string> player_car;
  arr<ref<ob_ai_car>> acar;
  arr<real> aicar;
  real num_objects;
  real flag, sflag;  // he carries it, and its picture
};

struct scenery {
  real view_snap, view_y_cam, no_follow;
  real race_over;  // since both cars finished, ten a step
  real cloud_x, cloud_xpos;
};

struct garage_place {
  real slot_x, custimize_x, custimize_y, custimize_offset, offset_garage_y;
  real liftx, lift_car_y, y_car_lift;
  real wheel_equip, wheel_equip_count, draw_tuning;
  sprite tv_sprite;
  real tv_channel, tv_a, tv_set;
};

}  // namespace own

struct ob_car : instance,
                powertrain,
                shown_car,
                own::driver,
                own::controls,
                own::engine_bay,
                own::brakes_heat,
                own::voice,
                own::lamps,
                own::suspension,
                own::paint,
                own::traffic,
                own::scenery,
                own::garage_place {
  real car;      // model
  real car_num;  // the slot that it shows in the garage of slots; elsewhere none, and it is the selected one
  std::string car_name;
  places points, points2;  // for the skid lines
  ribbon streamer;         // of the flag

  ob_car() {
    depth = -10;
    sprite_index = sp_car;
  }
  box mask() const override { return {x - 40, y - 10, x + 130, y + 10}; }

  void create() override;
  void destroy() override;
  void begin_step() override;
  void step() override;
  void draw() override;
  void room_start() override;
  void room_end() override;
  void key_pressed(int key) override;

  void bake();           // paints carSurface
  stand stands() const;  // where it is drawn: on a lift or the story's truck that isn't (x, y)
  void time_reaction();  // in every step of a race on the strip, once the lights have changed
  bool needs_next_gear() const;

  // what others do to it
  void park(real own_slot);  // among the other cars of the garage
  void stand_at(real at_x, real at_y, real facing = 1);
  void stop_at(real at);
  void put_back(real to);             // it stands there in the next step, when the view comes along
  void finish_race(real over_since);  // 0 while it runs
  void start_up();                    // its engine fades in
  void drown(real left);              // there is so much noise that this share of its sound is left
  void carry_flag(bool carried);
  void wear(const sprite& livery);
  void change_wheels();  // they flash, and come back one after the other
  void spray();          // a cloud of its new paint

  void go_on_dyno();
  void leave_dyno();
  void rest_on_dyno(real revs);  // before a run, with a full tank
  void run_on_dyno(real gear_in);
  void arm_nitrous(bool armed);

 private:
  bool parked() const { return car_num > 0; }
  real slot() const;
  car_record& shown();   // the record that it looks like: in the garage its own slot's
  car_record& fitted();  // the selected slot's
  bool racing() const;

  void start_engine();
  void start_looks();
  void make_sparks();
  void sound_like(real second_layer);
  void leave();

  // staging.cpp
  void go_to_line();
  void stage_by_itself();
  void roll_up();
  void stage_by_hand();

  // engine.cpp
  void read_charger();
  void wear_engine();

  // tyres.cpp
  void accelerate();
  void find_drive_force();
  void use_brakes();
  void roll_out();

  // gearbox.cpp
  enum { click = 1, lose_boost = 2, lose_gas = 4, slip = 8 };  // what a shift brings along
  void work_clutch();
  void shift_gears();
  void choose_gear();
  void shift_by_hand();
  void shift_by_itself();
  void after_shift(int effects);
  void rev_engine();

  // camera.cpp
  void move_camera();
  void follow_sideways();
  void follow_upwards();
  void move_scenery();

  // engine_sound.cpp
  void sound_engine();
  void sound_charger();
  void fade_engine();
  void play_engine();
  void stop_layer(sound layer);
  void hiss();
  real at_the_limiter();
  void blow_off(bool upshift);
  void blow_off_at_pedal();
  void blow_off_at_clutch();

  // setup.cpp
  void set_up();
  void set_gears();
  void read_model();
  void read_engine();

  // suspension.cpp
  void move_suspension();
  void hiss_of_bags(real loudness);
  void scrape();

  // driver.cpp
  void use_horn();
  void blink_hazards();
  void doze_off();

  // road.cpp
  void limit_lanes();
  void change_lanes();
  bool can_change_lane() const;
  void glide_to_lane();
  void count_down();
  void steer_by_tilt();
  void fill_street();
  void mind_traffic();

  // draw.cpp
  void draw_layers(const stand& at);
  void draw_parked();
  void draw_wheels(const stand& at);
  wheel turning_wheel(const stand& at, bool front) const;
  void glow_discs(const stand& at);
  void flash_new_wheels();
  void draw_driver(const stand& at);
  void draw_spray(const stand& at);
  void draw_flame(const stand& at, bool behind);
  void draw_labels(real wheels);

  // ground.cpp
  void mirror(real under, real body, real squash, real strength);
  void draw_flag();
  void draw_rollers();
  bool casts_shadow();

  // hub.cpp
  void scroll_backdrop();
  void stand_on_lift();
  void draw_hub();
  void draw_garage();
  void park_in_hub();
  void draw_lift_arm();

  // truck.cpp
  static constexpr real truck_x = 30;  // from the car's
  void draw_truck(real turn, real angle);

  // parked.cpp
  void try_things();
  void stand_in_garage();
  void refresh_surface();
};

bool gas_key();                          // held
void loading_opens_in(real steps);       // the loading screen tells how long cars have to wait
bool loading_ends_in(real steps);        // also true without one
real lane_glide(real drop, real speed);  // pixels a step: low cars change lanes faster, fast ones slower
