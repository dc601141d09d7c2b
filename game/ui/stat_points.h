// Each new level gives a point, for more experience or for more money from every race. The player spends them in the
// box that reminds him of them, and on his card.
#pragma once
#include "game/ui/panel_sheet.h"

struct stat_points {
  real current_points, current_exp_lvl, current_money_lvl;  // what there was before, to take it back
  colour button_c1 = c_white, button_c2 = c_white, button_c3 = c_white;
  real exp_pop = 1, exp_ts = 1.25, money_pop = 1, money_ts = 1.25;  // a new number jumps

  void remember_points();
  bool points_spent() const;
  void spend_points(const instance& owner, const panel_sheet& on, bool live, colour used_up);
  void draw_points(const panel_sheet& on);
};
