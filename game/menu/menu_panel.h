// A panel over the main menu: it slides in from the right, and fades when its OK tab is pressed.
// It's laid out for a view 360 high, x from its own edge and y in the room. On a lower one it shrinks.
// Each says with `in_front` that it covers the menu, or the buttons below it stay alive.
#pragma once
#include "game/layers.h"
#include "game/ui/panel_sheet.h"
#include "game/ui/press.h"

struct menu_panel : instance {
  real option_x, current_option_x;  // where it's going and where it is
  real alpha_m, alpha_o;            // of the dark behind it, and its own
  real cancel_menu;                 // it closes
  real back_b = -8;                 // OK: -8 raised, 0 pressed

  menu_panel() { depth = layers::panel; }
  void create() override;
  void begin_step() override;

  bool at_rest() const { return current_option_x == option_x && !cancel_menu; }
  real size() const;
  real across(real at_x) const;
  real down(real at_y) const;
  box area(real left, real top, real right, real bottom) const;
  void part(const sprite& s, real frame, real at_x, real at_y, colour c = c_white, real angle = 0,
            real scale = 1) const;
  void write(real at_x, real at_y, const std::string& text, real scale = 1) const;
  panel_sheet sheet(real at_x, real at_y) const { return {across(at_x), down(at_y), size(), alpha_o}; }
  press button(real left, real top, real right, real bottom) const;

 protected:
  static constexpr int panel_y = 30;

  void open_or_close();  // once a step; it's gone when it has closed
  void ok_button(bool left_arrow_too = true);
  virtual void close();
  void draw_body(real frame) const;  // over the darkened menu, with the OK tab
};
