// Each frame that has a name in content/frames is painted, and something in the game draws it.
#include <gtest/gtest.h>

#include <filesystem>
#include <fstream>
#include <regex>
#include <set>

#include "content/rewards.h"
#include "game/start.h"
#include "runner/pack.h"

namespace fs = std::filesystem;

// Gathers each qualified word of the game's sources first, then looks up each name of the headers
// in that set. A name therefore counts as drawn when its text stands anywhere in a source, whether
// or not that line is ever reached.
TEST(frames, with_names_are_painted_and_drawn) {
  const fs::path game = GAME_FOLDER;
  // The second pattern takes the namespace and, from the comment behind its brace, the sprite
  // whose pictures the constants number: "namespace a { // s_b" gives a and s_b.
  const std::regex qualified("\\w+::\\w+"), sheet("^namespace (\\w+) \\{ *// (\\w+)"), named("(\\w+) = (\\d+)");
  const std::sregex_iterator none;
  std::set<std::string> used;
  for (auto& entry : fs::recursive_directory_iterator(game)) {
    std::ifstream source(entry.path());
    for (std::string line; std::getline(source, line);)
      for (std::sregex_iterator word(line.begin(), line.end(), qualified); word != none; ++word)
        used.insert(word->str());
  }

  int seen = 0;
  for (auto& entry : fs::directory_iterator(game.parent_path() / "content/frames")) {
    pack_reader pictures;
    ASSERT_TRUE(pictures.open(shipped_folder() + entry.path().stem().string() + ".pack")) << entry.path();
    std::string names, sprite;
    std::ifstream header(entry.path());
    for (std::string line; std::getline(header, line);) {
      // Both stay in force until the next namespace line, so the constants below belong to this
      // sprite.
      if (std::smatch found; std::regex_search(line, found, sheet)) names = found[1], sprite = found[2];
      for (std::sregex_iterator name(line.begin(), line.end(), named); name != none; ++name, seen++) {
        const std::string whole = names + "::" + name->str(1);
        const auto picture = pictures.margins(sprite, std::stoi(name->str(2)));
        EXPECT_TRUE(picture && picture->width > 0) << whole << " is an empty picture";
        EXPECT_TRUE(used.count(whole)) << "nothing draws " << whole;
      }
    }
  }
  // Without this the test would also pass if the headers no longer matched the patterns and
  // nothing was compared.
  EXPECT_GT(seen, 100);
}

TEST(frames, of_the_slot_machine_show_every_prize) {
  pack_reader pictures;
  ASSERT_TRUE(pictures.open(shipped_folder() + "store.pack"));
  // Symbols count from 1 and are used as picture numbers directly, so picture 0 isn't looked at.
  for (int symbol = 1; symbol <= reward::symbols; symbol++) {
    const auto picture = pictures.margins("s_slotItems", symbol);
    EXPECT_TRUE(picture && picture->width > 0) << "symbol " << symbol << " is an empty picture";
  }
}
