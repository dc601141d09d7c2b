// A player at the game: he enters rooms and touches the screen. Nothing is painted, so that tests are quick.
#pragma once
#include <gtest/gtest.h>

#include "tests/play.h"

// commands of a script, one a line; all must succeed
#define RUN(game, commands) ASSERT_TRUE((game).run_all(commands)) << (game).why

struct player : testing::Test {
  play game{{.paint = false}};

  void enter(const std::string& room_name, int steps = 0) {
    RUN(game, "room " + room_name);
    game.step(steps);
  }
  void touch(real x, real y, int steps = 10) {  // in a view of 640 x 360
    game.tap(x * 2, y * 2);
    game.step(steps);
  }
};
