// The race menu: which race, how hard, how long, in what weather. Each choice is a row of cards; START is the last.
#pragma once
#include "game/layers.h"
#include "game/objects.h"
#include "game/ui/counters.h"

struct ob_tune_buttons : instance, counters {
  real menu_drag, menu_street, menu_online;  // the kind of race that is open
  real menu_layer;                           // the row of cards, 0 to 4

  real button_y[3] = {}, current_button_y[3] = {};  // the three buttons below rise one after the other
  real update_speed = 0.2;
  colour col1 = c_white, col2 = c_white;  // of the first two: dark while theirs is open

  // cards, by slot: how far from the middle they belong, and where they are
  real button[5] = {0, -64, 64, -128, 128}, current_button[5] = {0, -64, 64, -128, 128};
  real update_speedb = 0.35;
  colour col_menu[5] = {c_white, c_white, c_white, c_white, c_white}, col_a = c_white;  // the last: the arrow back

  real text_scale1 = 1;  // the best times shrink in

  // a tournament's entry waits for an advert
  real ad_tournament, ad_playing, ad_timer = 100;

  // streaks of light behind START
  particle_system lines;
  particle_type line;
  real particle_a, c;

  ob_tune_buttons() { depth = layers::board + 8; }
  void create() override;
  void begin_step() override;
  void draw() override;

  bool open() const;  // cards lie over the scene
  void close();

 private:
  bool searching() const;
  void choose_kind();
  void spread_cards();
  void cards();
  int chosen_card();
  void draw_cards();
  void best_time(int slot);
  void next_layer(int slot);
  void arrow_back();

  bool choose(int slot);  // whether it can be had
  bool choose_drag(int slot);
  bool choose_street(int slot);
  void choose_weather(int slot);
  void start_race();

  bool enters(int slot) const;
  void tournament_hint();
  void hint(const std::string& text, colour c = merge_colour(c_silver, c_white, 0.5));
  void enter_tournament();
  void cancel_entry();

  void find_rival();
  void draw_buttons();
  void streak();
  void streaks();
};
