// The main menu: every screen comes back to it. It scrolls in from the sky, pays out what was won, and sends the
// player on. It gives way to any panel or box.
#pragma once
#include "game/objects.h"
#include "game/ui/counters.h"

struct ob_start_menu : instance, counters {
  real start;                           // START has been pressed in this run of the game
  real start_s = 17;                    // its picture
  real alpha_l = -1, alpha_s, alpha_b;  // logo, START, everything else
  real scale = 1;                       // of the logo
  real alpha_p, alpha_pm;               // the menu gives way to a panel: down to -1, then up to 1

  // what glides has a target and the place where it is
  real view_y = -600, current_view_y = -600, view_yoffset;
  real title_y, current_title_y;
  real main_button_y[5] = {}, current_main_button_y[5] = {};
  real main_button_s[5] = {};  // how far a label has sunk under the finger
  real update_speed = 0.1, update_speedt = 0.5;

  colour button_website_c = c_white, button_facebook_c = c_white, button_twitter_c = c_white, leaderboard_c = c_white,
         holiday_c = c_white, button_reward_c = c_white, profile_c = c_white, button_facebook_login_c = c_white;

  real points_reminder = 1, timer_m;  // once a visit, after a pause
  real cloud_x;
  real facebook_gift_loading;
  real mouse_y_prev, move_d;  // dragging sways the view: 1 down, 2 up

  real money_lerp;  // the counter runs after the money

  // the light over the landscape comes and goes
  real alpha_m = 0.3, alpha_m_fade = 1, alpha_m_first = 1, alpha_m_timer;

  void create() override;
  void room_start() override;
  void begin_step() override;
  void step() override;
  void draw() override;

 private:
  void look_for_kept_login();
  void finish_login();
  void load_from_cloud();
  void remind_of_points();
  void start_button();
  void main_buttons();
  void small_buttons();
  void place_view();
  void pulse_light();

  void fade();
  void draw_menu();
  void sway();
  void draw_bar();
  void draw_sizes();
};
