// The row of buttons along the top of all screens but the main menu: settings, with music, sound and the way out under
// it, the store, and the way between garage and part shop. The livery editor and the car dealer have theirs here too.
#pragma once
#include "game/layers.h"
#include "game/ui/press.h"
#include "game/ui/pull_down_menu.h"

struct ob_sidebuttons : instance, pull_down_menu {
  real is_visible = 1;  // the row is shown
  real view_scale = 1;  // half in the race menu, where a room pixel is twice as large

  real offset_b = 24, button_y_set;  // the row's distance from the top, and its y
  real button_x[4] = {};             // four slots from the left

  colour button_c4 = c_white;  // of the way to garage or shop

  colour _save_c = c_white, _clear_c = c_white, _info_c = c_white;  // grey from the press to the release

  ob_sidebuttons() { depth = layers::front; }
  void create() override;
  void begin_step() override;
  void step() override;
  void draw() override;
  void draw_gui() override;

 private:
  press slot(int n, real lower) const;  // of the button there
  void icon(real frame, real x, colour c = c_white, real size = 1) const;

  void lay_out();
  bool below_row(real gear_y) const;
  void close_settings();
  void draw_row();
  void draw_items();
  void settings_button();
  void open_settings();
  void close_from_beside();
  void close_by_hand();
  void items();
  void leave();
  void store_button();
  void open_store();
  void garage_or_shop();

  void draw_dealer();
  void dealer();
  void draw_editor_bar();
  void editor_bar();
};
