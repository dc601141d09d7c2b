// Plays the real game without a window: one command a line, the same for `drive` and for tests.
#pragma once
#include <memory>
#include <string>

#include "runner/real.h"
#include "tests/own_folder.h"

struct play {
  // a new, empty data folder when none is given; removed at the end
  struct options {
    std::string data = {};
    int width = 1280, height = 720;
    bool paint = true;
    real seed = 1;
  };
  explicit play(const options& o);
  play() : play(options{}) {}
  ~play();

  // false when it failed; `why` then says so in a line
  bool run(const std::string& command);
  bool run_all(const std::string& commands);  // one a line; stops at the first that fails
  std::string why;
  std::string printed;  // what `state` answered last

  void step(int steps = 1);
  void tap(real x, real y);  // in window pixels; the next two steps see it
  bool ended = false;

 private:
  std::unique_ptr<own_folder> own;
};
std::string play_help();
std::string state_line();
bool box_says(const std::string& words);  // a message box is open, with these words in it
