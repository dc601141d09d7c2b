#include <gtest/gtest.h>

#include "game/rooms.h"
#include "tests/play.h"

// Every room can be entered, runs for a while and can be left for the next one.
TEST(rooms, can_all_be_entered) {
  play game;
  for (int n = 0; n < int(all_rooms().size()); n++) {
    std::string name = room_name({n});
    ASSERT_TRUE(game.run("room " + name)) << name << ": " << game.why;
    ASSERT_TRUE(game.run("expect room = " + name)) << game.why;
    ASSERT_TRUE(game.run("step 60")) << name << ": " << game.why;
  }
}
