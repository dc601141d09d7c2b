// The race display: instruments, touch keys, the pull-down menu, and the end of the race.
#pragma once
#include "game/objects.h"

struct ob_hud : instance {
  real hud, hud_alpha;  // shown, and how much of it
  real alpha;           // the darkness over the picture when the race is over
  real r, c;
  real tmr;   // since both cars finished, ten a step
  real tmr2;  // since a false start, ten a step

  real mph_needle, mph_clock, needle_r, current_needle_r, needle_check, needle_check_on, RPM_gauge, gear_glow,
      prev_gear, show_threshold;
  real nos_enabled, nos_gauge_a, nos_gauge_s, nos_gauge_timer, tire_gauge_a, tire_gauge_s, tire_gauge_timer;
  colour pedal_c;

  // the hint beside the gear lever
  real shifter_help_alpha, shifter_help_c, shifter_help_offset, shifter_help_on, shifter_help_dir;

  real street_battle_hp_left, street_battle_hp_right, battle_bar_left, battle_bar_right, street_battle_start;
  real ctf_start, money_earned_ctf;

  real gui_width, gui_height, gui_set_w, gui_set_h;

  // the menu: handle and three buttons, each with a place to go to and the place where it is shown
  real button_settings, update_speed, sidebutton_use, button_x, button_y_set;
  colour button_c, button_c1, button_c2, button_c3;
  real button_y, button1_y, button2_y, button3_y;
  real current_button_y, current_button1_y, current_button2_y, current_button3_y;

  real vk_init;  // the touch keys may be registered

  real particles_init, part_depth, particle_a, particle_a_set;
  particle_system particles;
  particle_type partTypeBlossom;

  ob_hud() { depth = -99999999; }
  void create() override;
  void destroy() override;
  void begin_step() override;
  void step() override;
  void draw() override;
  void draw_gui() override;
  void room_start() override;
  void room_end() override;
};
