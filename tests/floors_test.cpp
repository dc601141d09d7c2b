// No folder of the game includes one that game/floors.txt has above or beside it.
#include <gtest/gtest.h>

#include <filesystem>
#include <fstream>
#include <map>
#include <regex>

namespace fs = std::filesystem;

// Reads the order of the folders from a list and checks every include between them against it.
// Each line of the list is one floor, numbered downwards: the first is 0, the third is -2. An
// include must lead to a lower number, so folders on the same line may not include each other.
static std::map<std::string, int> read_floors(const fs::path& game) {
  std::map<std::string, int> floors;
  std::ifstream list(game / "floors.txt");
  int floor = 0;
  for (std::string line; std::getline(list, line); floor--) {
    // Two spaces end the folder names, and without them the whole line counts. The loop below also
    // stops at the first word that is no folder.
    std::istringstream folders(line.substr(0, line.find("  ")));
    for (std::string folder; folders >> folder && fs::is_directory(game / folder);) floors[folder] = floor;
  }
  return floors;
}

TEST(floors, includes_go_down) {
  const fs::path game = GAME_FOLDER;
  const auto floors = read_floors(game);
  const std::regex include("#include \"game/(\\w+)/([^\"]+)\"");
  int seen = 0;
  for (auto& entry : fs::recursive_directory_iterator(game)) {
    const std::string folder = entry.path().parent_path().filename();
    if (entry.is_directory()) {
      EXPECT_TRUE(floors.count(entry.path().filename())) << entry << " stands on no floor";
    }
    if (entry.is_directory() || !floors.count(folder)) continue;
    std::ifstream source(entry.path());
    std::smatch found;
    for (std::string line; std::getline(source, line);) {
      if (!std::regex_search(line, found, include) || found[1] == folder) continue;
      seen++;
      EXPECT_LT(floors.at(found[1]), floors.at(folder)) << entry.path() << " includes " << found[1] << "/" << found[2];
    }
  }
  // Keeps the test from passing because the pattern or the path no longer matches anything.
  EXPECT_GT(seen, 100);
}
