// The page of a leaderboard: it asks for one, and lists up to 200 drivers on the panel.
#pragma once
#include "game/layers.h"
#include "game/objects.h"
#include "game/ui/strip.h"

struct objLeaderboard : instance {
  std::string leaderboardId = "quartermile", scope;
  std::string error;            // a short sentence, above the rows
  std::string leaderboard_msg;  // where the player himself stands
  real alpha_l = 1;             // the page fades in

  struct row {
    std::string name, country, time;
    real car_class;
  };
  std::vector<row> scores;
  strip rows;

  objLeaderboard() { depth = layers::board + 8; }
  void create() override;
  void step() override;
  void draw() override;
  void destroy() override;

  void ask(const std::string& board, const std::string& period);
  void show(const ds_list& page);

 private:
  static constexpr int width = 352, height = 163, row_height = 19;

  surface leadersurf;

  void draw_row(const row& driver, real place, real y) const;
};
