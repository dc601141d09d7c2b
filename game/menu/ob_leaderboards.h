// The best times of all players: a panel that chooses class, distance and period. objLeaderboard lists them.
#pragma once
#include "game/menu/menu_panel.h"

struct ob_leaderboards : menu_panel {
  real class_ = 10;                                                          // 0 to 9, A to X; 10 = all of them
  std::string leaderboard_class = "none", leaderboard_type = "quartermile";  // the boards of class and distance

  // a period is asked for when the player has stopped choosing
  std::string leaderboard_set = "none", leaderboard_current = "all_time";
  real leaderboard_timer;

  void step() override;
  void draw() override;
  void destroy() override;

  std::string board() const { return class_ == 10 ? leaderboard_type : leaderboard_class; }

 private:
  void choose_class();
  void choose_distance();
  void choose_period();
  void ask_when_settled();
};
