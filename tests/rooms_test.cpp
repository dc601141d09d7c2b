#include <set>

#include "game/rooms.h"
#include "runner/files.h"
#include "runner/pictures.h"
#include "tests/player.h"

// Every room can be entered, runs for a while, shows something, and can be left for the next one.
TEST(rooms, can_all_be_entered) {
  play game{{.width = 640, .height = 360}};
  for (int n = 0; n < int(all_rooms().size()); n++) {
    std::string name = room_name({n});
    RUN(game, "room " + name + "\nexpect room = " + name + "\nstep 60");
    RUN(game, "shot " + working_directory + "seen.png");
    auto seen = png_read(*file_read_all("seen.png"), 640);
    EXPECT_GT(std::set(seen->pixels.begin(), seen->pixels.end()).size(), 10u) << name;
  }
}
