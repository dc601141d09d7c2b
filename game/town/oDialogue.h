// A conversation on the street: one speech bubble that goes from speaker to speaker and types what each says.
#pragma once
#include "game/layers.h"
#include "game/objects.h"

struct oDialogue : instance {
  struct line {
    std::string follow, msg;  // who says it, "car" or "people", and what
  };
  std::vector<line> lines;
  int cur = 0;                     // the line that is shown
  real text;                       // how many of its characters
  real xx, yy;                     // where the bubble belongs; x and y are the tip's place now
  real view_lock;                  // it has reached its speaker, and goes where he goes
  real sine;                       // it bobs
  real width_shift, height_shift;  // its size now
  real fade, alpha;

  oDialogue() { depth = layers::board; }
  void draw() override;
  void draw_end() override;

 private:
  bool there() const;
  void find_speaker(real width);
  void draw_bubble(real width, real height);
};

void dialogue(real number);  // starts it; there is one conversation, 0
