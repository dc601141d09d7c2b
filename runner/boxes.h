// A box over the game: it says or asks something, and waits for an answer. Store, adverts and the error reports use it.
#pragma once
#include <functional>

#include "runner/maths.h"

struct message_box {
  std::string text;                        // lines parted by \n
  std::vector<std::string> buttons{"OK"};  // Enter takes the first, Escape the last
  enum { nothing, number, name } field = nothing;
  std::string typed;
  std::vector<std::string> rows;  // to choose one of them
  int row = 0;
  bool covers = false;                       // nothing of the game is seen behind it, and it keeps to the lower edge
  double seconds = 0;                        // closes by itself after that time
  std::function<void(int button)> answered;  // time_is_up: it closed by itself

  double opened_at = 0;
  int pressed = -1;       // the button on which the pointer went down
  bool untouched = true;  // the first letter takes the place of what was proposed
};
constexpr int time_is_up = -1;
void open_box(message_box b);
