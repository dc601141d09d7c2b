// The options panel over the main menu: switches, how to steer and shift, and the player's accounts.
#pragma once
#include "game/menu/menu_panel.h"

struct ob_options : menu_panel {
  real steering_style;                               // 0 tilt, 1 and 2 arrows at the left and right
  real shifting_style;                               // 0 and 1 paddles, 2 and 3 a gear stick at the left and right
  real control_1_rotate, control_1_r, control_1_r2;  // the tilting phone shows how: angle and phase

  colour cloud_save_c = c_gray, cloud_load_c = c_gray, button_facebook_login_c = c_white;
  real facebook_timer = 5;  // steps until LOGIN answers

  void create() override;
  void step() override;
  void draw() override;

 private:
  void take_taps();
  void next_steering();
  void next_shifting();
  void wobble();

  void account_buttons();
  void draw_account_buttons();
  void log_out();
};
