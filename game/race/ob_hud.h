// The race display: instruments, touch keys, the pull-down menu, and the end of the race.
#pragma once
#include <map>

#include "game/layers.h"
#include "game/objects.h"
#include "game/ui/pull_down_menu.h"

constexpr real mph_of_speed = 2;

struct ob_hud : instance, pull_down_menu {
  real hud_alpha;
  real alpha;  // the darkness over the picture when the race is over
  real tmr;    // since both cars finished, ten a step
  real tmr2;   // since a false start

  // instruments; an angle has the place where it should be and the place where it is shown
  real mph_clock;  // the highest speed of this race
  real needle_r, current_needle_r, needle_check, needle_check_on;
  real prev_gear, gear_glow;
  colour pedal_c;
  real nos_enabled, nos_gauge_a, nos_gauge_timer, tire_gauge_a, tire_gauge_timer;

  // the hint beside the gear lever
  real shifter_help_alpha, shifter_help_c, shifter_help_offset, shifter_help_on, shifter_help_dir;

  // street battle and flag race
  real battle_bar_left, battle_bar_right;
  real money_earned_ctf, ctf_over;

  real gui_width, gui_height, gui_set_w, gui_set_h;
  std::map<int, real> touch_keys;  // areas of the screen that press a key, by its code
  real vk_init;

  static constexpr int menu_row = 36, menu_width = 68;
  real button_settings;  // the menu is out, or still on its way in

  // speed lines
  real particle_a, particle_a_set, c;
  particle_system particles;
  particle_type partTypeBlossom;

  ob_hud() { depth = layers::race_display; }
  void create() override;
  void destroy() override;
  void begin_step() override;
  void step() override;
  void end_step() override;
  void draw() override;
  void draw_gui() override;
  void room_start() override;
  void room_end() override;

  void fit_view();  // after the view has changed its shape

 private:
  void earn_by_flag();
  void end_flag_race();
  void end_race();

  struct frame {  // what the display is fitted into: the view, or the screen while the level editor runs
    real left, top, right, bottom;
    real middle() const { return (left + right) * 0.5; }
  };
  void draw_display(const frame& f);
  void draw_speed_lines(const frame& f);
  void draw_instruments(const frame& f);
  void draw_dials(const frame& f, ob_car& car);
  void draw_tyre_gauge(const frame& f, ob_car& car);
  void draw_nitrous_gauge(const frame& f, ob_car& car);
  void draw_strip_clock(const frame& f);
  void draw_street_battle(const frame& f);
  void draw_street_clock(const frame& f);
  void draw_lever_hint(const frame& f);
  void side_menu();
  void add_touch_keys();
  void add_touch_key(real x, real y, real w, real h, int key);
  void remove_touch_keys();
};
