// The player's card over the main menu: his level, badges, skills and face, and what he wears.
#pragma once
#include "game/menu/menu_panel.h"
#include "game/ui/ob_badge_award.h"
#include "game/ui/stat_points.h"

struct ob_profile : menu_panel, stat_points {
  real draw_crate_reward;  // the next level brings a crate
  real profile_edit;       // he has changed his clothes
  colour button_buy_d_c = c_white;

  real badge[badge::kinds];  // the best of each kind, -1 none
  real badge_x[badge::kinds];
  int told = -1;  // the kind whose badge says what it was given for
  real badge_shine, badge_shine_start, badge_shine_timer;

  real current_player_skin, current_player_outfit;  // as chosen so far
  real edit_player;
  colour player_c = c_white, player_c_cancel = c_white;

  void create() override;
  void step() override;
  void draw() override;
  void destroy() override;

 private:
  void fetch_picture();
  void close() override;

  bool may_trade() const;
  void trade_points();
  void dress();
  void keep_clothes();
  bool dressed_anew() const;

  void draw_picture() const;
  void draw_wardrobe() const;
  void draw_points_panel();
  void ask_badges();
  void draw_badges();
  void draw_badge_words() const;
};
