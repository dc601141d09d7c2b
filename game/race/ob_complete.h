// The result of a race: records, badges and leaderboards at once, then money and experience while the board counts.
#pragma once
#include "game/layers.h"
#include "game/objects.h"

struct ob_complete : instance {
  // how the race went
  real player_win;
  real speed_hs, time_hs, reaction_hs;  // 1 = a new record
  std::string race_type = "none";       // "quartermile", "half-mile" or "mile" after a winning time
  real diff_multiply;                   // of money and experience

  // what it pays
  real exp_add, exp_count, money_add, money_count;
  real crate_win, crate_win_lvl, crate_win_try, diamond_win, diamond_win_try;

  // the board drops in and bounces, then text_line_count uncovers it: lines at 1, 16, 31 and 46, experience at 61,
  // buttons at 80, money at 81
  real main_y, current_main_y, main_y_set, race_board_x;
  real text_line_count;
  real line_ts[4] = {1, 1, 1, 1}, exp_ts = 1, money_ts = 1;  // sizes: what has just changed jumps out
  real level_prev, exp_prev, exp_lerp;                       // level and experience as shown
  real text_exp_lerp, text_money_lerp, exp_new, money_new;
  real de, de_2;  // frames of the burst behind a crate and a diamond

  // buttons: back, race again, video
  real button1_y, button2_y, button3_y, button1_y_lerp, button2_y_lerp, button3_y_lerp;
  real button3_text_fade, button3_text_fade_s;
  real ad_play_try, ad_playing, ad_timer;  // a video is offered, is shown, and may keep the player waiting so long

  real post_tournament;

  ob_complete() { depth = layers::board; }
  void create() override;
  void step() override;
  void draw() override;

 private:
  bool wins_cup() const;  // the last race of a tournament
  void time_record();
  void speed_record();

  void uncover();
  void roll_prizes();
  void report_lost_tournament();
  void pay_experience();
  void pay_money();
  void level_up();
  void fill_bar();
  void touch_buttons();
  void watch_video();

  void draw_prizes();
  void draw_buttons();
  void draw_level();
  void draw_results();
};

// Pays at once for a race that is decided: for whoever closes the game before the board is through, or has come.
void count_result();
