// A tournament between its races: the bracket of eight, the card of the coming match and, in the end, the prize.
// Each time its room is entered, the player has won a match, and everybody moves one round on.
#pragma once
#include "game/global.h"
#include "game/ui/counters.h"

struct ob_tournament : instance, counters {
  real fade_out, fade_timer;  // the room goes dark, and how dark it is

  // the bracket: its upper left corner, and how much closer its rows stand on a low screen
  real xx, yy, squeeze;
  real pre_setup_timer = 120, post_setup_timer = 60;  // winners move up, then it stands still
  real setup_animation[14] = {};                      // frames until the mark of a won match is there, by its slot
  real view_xlerp, view_xdest, view_timer;            // the view sways

  // the player's head
  sprite_asset sp_player_head;
  real player_skin;

  // a light that runs over the player's slot, and one over the badge of the pros
  struct glint {
    real on = 1, frame, rest;
    void run(const sprite& s, real pause);
  } shine, shine2;
  real y_badge, badge_glow = 1, badge_glow_alpha, badge_glow_timer;

  // the card of the match: first the rival's car slides in, then the player's
  real show_matchup;  // or the winner's card
  real matchup_timer = 30, matchup_timer2 = 30;
  real matchup_start_timer = 180;
  real match_bar_scale, match_title_scale;
  real vs_si = 1, matchup_countdown_effect;  // what stands between the cars, and how it pops
  particle_system ps_lines;
  particle_type pt_lines;
  real pt_lines_alpha;

  // the winner's card
  real win_timer = 60, win_anim = 10, win_final_lerp, var_win_spin;
  real win_reward_timer = 60, win_reward_fade, win_reward_1, win_reward_4;
  real post_tournament;  // the win has been reported

  particle_system partAir;
  particle_type partAir_ef;
  particle_emitter partAir_em;
  real sound_crowd_v, sound_crowd_v2;  // how loud the crowd murmurs, and how loud it cheers

  void create() override;
  void step() override;
  void end_step() override;
  void draw() override;
  void room_end() override;

 private:
  void next_round();
  void make_particles();
  void sway();
  void pulse_badge();
  void move_winners();
  void hear_crowd();
  void celebrate();
  void show_prize();
  void report_win();

  // the match
  void bring_cars();
  void choose_rival();
  void slide_in();
  void count_down();

  // ob_tournament_draw.cpp
  void place_bracket();
  real slot_x(int slot) const;
  real slot_y(int slot) const;
  void draw_scenery();
  void draw_bracket();
  void draw_heads();
  void draw_decided();
  void draw_win_mark(int slot, real anim);
  void draw_match();
  void draw_win();
  void draw_badge();
  void draw_money();
};

bool ask_about_bet(const std::function<void()>& leave);  // false: there is none to lose

// Who stands in the player's match; 0 = nobody.
int tournament_opp_find();
