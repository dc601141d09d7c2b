// A handle at the upper left, and three buttons that slide down from behind it. The handle comes down with them, and
// takes them up again.
#pragma once
#include "game/objects.h"

struct pull_down_menu {
  // the handle, then the buttons from the lowest up: where each belongs, and where it is
  real button_y[4] = {}, current_button_y[4] = {};
  bool out = false;
  colour button_c[4] = {c_white, c_white, c_white, c_white};

  // `row` is the place of the closed handle
  void start_folded(real row);
  void fold(real row, real size = 1);
  void unfold(real row, real size = 1);
  void slide();  // once a step

  // Draws the menu and answers the finger: the button that was chosen, or 0. `size` is that of a view's pixel.
  int use(const instance& owner, const int (&frames)[4], real row, real size = 1);
  bool dead[4] = {};  // grey, and don't answer
};
