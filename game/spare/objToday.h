// Buttons for a leaderboard that stands by itself, without the panel: a period each, and one that posts a test score.
// No room places them.
#pragma once
#include "game/layers.h"
#include "game/objects.h"

struct period_tab : instance {
  std::string scope;

  period_tab() { image_speed = 0; }
  void step() override;
  void mouse_pressed(int button) override;
};
struct objAllTime : period_tab {
  objAllTime() { scope = "allTime"; }
};
struct objToday : period_tab {
  objToday() { scope = "today", sprite_index = sp_button, depth = layers::board + 7; }
};
struct objWeek : period_tab {
  objWeek() { scope = "thisWeek", sprite_index = sp_button, depth = layers::board + 7; }
};

struct objPostScore : instance {
  objPostScore() { sprite_index = sp_button, depth = layers::board + 7; }
  void post(const std::string& nick) const;  // a random score, on the board that is shown
};
