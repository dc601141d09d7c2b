// The result of a race: records, badges and leaderboards at once, then money and experience while the board counts.
#pragma once
#include "game/objects.h"

struct ob_complete : instance {
  // what the race was
  real player_win, speed_hs, time_hs, reaction_hs, post_hs, post_class, c_badge, diff_length, diff_multiply;
  std::string race_type, race_class;  // "none" without a winning time

  // what it pays
  real crate_win, crate_win_lvl, crate_win_try, diamond_win, diamond_win_lvl, diamond_win_try;
  real exp_add, exp_count, exp_prev, exp_lerp, exp_new, money_add, money_count, money_new;
  real level_prev;

  // the board
  real main_y, current_main_y, main_y_set, race_board_x;
  real text_line, text_line_count;  // the reveal: 1 to 46 lines, 61 experience, 81 money, 241 done
  real line1_pop, line2_pop, line3_pop, line4_pop, line1_ts, line2_ts, line3_ts, line4_ts;
  real exp_pop, exp_ts, money_pop, money_ts, text_exp_lerp, text_money_lerp;
  real de, de_2;  // frames of the prizes' drop effect
  real button1_y, button2_y, button3_y, button1_y_lerp, button2_y_lerp, button3_y_lerp;
  real button3_text_fade, button3_text_fade_s;

  // the video that doubles the money
  real ad_play_try, ad_playing, ad_done, ad_fail, ad_recieved_reward, ad_timer;

  real post_tournament;

  ob_complete() { depth = -9999999999; }
  void create() override;
  void draw() override;
};
