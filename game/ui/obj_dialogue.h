// Somebody speaks: lines of text at the bottom of the screen, typed one character after the other. A backslash and a
// digit change how the rest of the line looks: 0 white, 1 shaking, 2 green, 3 both, 4 waving, 5 rainbow, 6 both.
#pragma once
#include "game/objects.h"

struct obj_dialogue : instance {
  arr<std::string> message;
  std::string portrait = "none";  // or "nodra"
  real message_current, message_end;
  real cutoff;  // characters of the line that are typed, codes included
  real timer;   // of the typing, then of the blinking arrow
  real t;       // of the waves
  real amplitude = 3, freq = 2;
  real done;

  void step() override;
  void draw_gui() override;

 private:
  void draw_line(const std::vector<std::string>& line, real height);
};

void newChat(const arr<std::string>& lines, const std::string& portrait);
