// The garage hub: the player's car at home. From here he goes to its parts, its looks and gears, to the dyno, to the
// races, to his other cars and to the dealer. Which of its screens is open is told by the globals carshop, tuning,
// custimize (looks, or with `dyno` the dyno) and tune_edit (a list of parts).
#pragma once
#include "game/car/hub.h"
#include "game/garage/dealer.h"
#include "game/garage/tuning_card.h"
#include "game/layers.h"
#include "game/ui/counters.h"

struct ob_title_menu : garage_hub, counters, car_dealer, tuning_card {
  real menu = -1;     // the lit button: rows 0 to 5 of that list, tabs 7 to 10 and the way to the cars 11 in the garage
  real drag;          // 1 while it goes dark for a race
  real zoom_out = 1;  // 0 while the view is close to the car
  real s;             // how far the bars have slid apart for a list, 0 to 90

  real current_garage_yy;                  // the list's ground slides up and away
  real button_xx_lerp[4] = {};             // how far the tabs stand out
  real crate_effect = 0.5, crate_effecta;  // the crate glows; 1 while it fades
  real garage_menu;                        // the garage's look can be chosen

  std::string part_menu = "main";  // the open level of icons
  real tune_menu = -1;             // the icon under the finger
  real z = 100;                    // how far the icons are below their place
  real go_back, back_button_down;  // the arrows are held: out of the screen, out of the list

  real dyno_start_end;  // a run was made in this visit
  colour col_d = c_white;

  ref<oStatBar> bar[4];  // speed, power, weight, grip

  ob_title_menu() { depth = layers::hub; }
  void create() override;
  void begin_step() override;
  void step() override;
  void draw() override;
  void room_start() override;
  void room_end() override;

  void place_bar(int n, real left, real top);  // it shows in this frame

 private:
  void enter(bool dealer);
  void set_scene();
  void one_level_back();
  void fade();
  void move_camera();
  void empty_bars();
  void feed_bars();
  void draw_backdrop();
  void draw_wallet();

  // hub_garage.cpp
  void move_light(real first, real last);  // by the arrow keys
  void main_list();
  void draw_main_list();
  void garage_buttons();
  void open_parts(bool looks, bool dyno);
  void draw_garage_bar();
  void crate_button();
  void garage_switch();

  // hub_parts.cpp
  void part_icons();
  void open_list(const std::string& key);
  void open_again(const std::string& list);
  void close_list();
  void parts_arrows();
  void leave_parts();
  void draw_part_icons();
  void draw_parts_frame();

  // hub_dyno.cpp
  void dyno_button();
  void draw_dyno();

  // tuning_card.cpp
  void draw_bar_options();
  void figures_page();
  void gears_page();
  void tuning_page();
  void card_tabs();
  void gear_buttons();
  void reset_question();
  void scr_slider(int n, real top, real& value, real most, bool locked);

  // dealer.cpp
  void open_dealer();
  void showroom();
  void choose_region();
  void show_slots() const;
  void browse();
  void show_price() const;
  bool deal_button(real face, bool possible);
  void sell_car_on_show();
  void buy_car_back();
  void show_figures();
};
