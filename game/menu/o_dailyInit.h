// Starts the client of the reward service with the game, and says goodbye in the end. A developer sees how it's doing.
#pragma once
#include "game/objects.h"

struct o_dailyInit : instance {
  o_dailyInit() {
    depth = -2;
    persistent = 1;
    visible = 0;
  }
  void create() override;
  void game_end() override;
  void draw() override;
};
