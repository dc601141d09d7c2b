// The options panel over the main menu: switches, how to steer and shift, and the player's accounts.
#pragma once
#include "game/layers.h"
#include "game/ui/press.h"

struct ob_options : instance {
  real option_x, current_option_x, update_speed = 0.4;  // it slides in from the right
  real cancel_menu;                                     // it closes
  real alpha_m, alpha_o;                                // of the dark behind it, and its own
  real steering_style;                                  // 0 tilt, 1 and 2 arrows at the left and right
  real shifting_style;                                  // 0 and 1 paddles, 2 and 3 a gear stick at the left and right
  real back_b;                                          // OK: -8 raised, 0 pressed
  real control_1_rotate, control_1_r, control_1_r2;     // the tilting phone shows how: angle and phase

  colour cloud_save_c = c_gray, cloud_load_c = c_gray, button_facebook_login_c = c_white;
  real facebook_timer = 5;  // steps until LOGIN answers

  ob_options() { depth = layers::panel; }
  void create() override;
  void begin_step() override;
  void step() override;
  void draw() override;

 private:
  // The panel is laid out for a view 360 high, x from its own edge and y in the room. Below 332 it shrinks.
  real size() const;
  real across(real at_x) const;
  real down(real at_y) const;
  void part(const sprite& s, real frame, real at_x, real at_y, colour c = c_white, real angle = 0) const;
  void write(real at_x, real at_y, const std::string& text) const;
  press button(real left, real top, real right, real bottom) const;
  void open_or_close();
  void close();
  void take_taps();
  void next_steering();
  void next_shifting();
  void wobble();
  void ok_button();

  void account_buttons();
  void draw_account_buttons();
  void log_out();
};
