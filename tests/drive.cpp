// Plays the game by script: reads one command a line from a file or from standard input.
#include <cstdio>
#include <cstring>
#include <fstream>
#include <iostream>

#include "tests/play.h"

// Feeds a script to one game, a line at a time, and stops at the first line that fails. The
// options are read first because the game is built from them. The exit status is 2 for a bad
// option or a file that can't be opened, 1 when the game has ended at its start or a line fails,
// and 0 when the script runs out.
int main(int count, char** words) {
  play::options options;
  std::string file;
  for (int n = 1; n < count; n++) {
    std::string word = words[n];
    if (word == "--help") {
      std::cout << "drive [--data FOLDER] [--size 1280x720] [--fast] [FILE]    --fast paints nothing, also no shots\n"
                << play_help();
      return 0;
    } else if (word == "--data" && n + 1 < count) {
      options.data = words[++n];
    } else if (word == "--size" && n + 1 < count) {
      // Both numbers must be there: "1280" alone fills one of the two and is refused.
      if (sscanf(words[++n], "%dx%d", &options.width, &options.height) != 2)
        return std::cerr << "a size is 1280x720\n", 2;
    } else if (word == "--fast") {
      options.paint = false;
    } else if (word[0] != '-') {
      file = word;
    } else {
      return std::cerr << "unknown option " << word << "; see drive --help\n", 2;
    }
  }

  std::ifstream opened(file);
  // Without a FILE the stream fails to open too, so the empty name is tested first.
  if (!file.empty() && !opened) return std::cerr << "no file " << file << "\n", 2;
  std::istream& script = file.empty() ? std::cin : opened;
  play game(options);
  if (game.ended) return std::cerr << game.why << "\n", 1;
  int number = 0;
  for (std::string line; std::getline(script, line);) {
    number++;
    if (!game.run(line)) return std::cerr << "line " << number << ": " << line << ": " << game.why << "\n", 1;
    if (!game.printed.empty()) std::cout << game.printed << std::endl;
    game.printed.clear();
  }
}
