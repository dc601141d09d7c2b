// A slanted bar in six parts. Its owner tells how long its fills are to be, as shares of the whole, and they glide
// there.
#pragma once
#include "game/layers.h"
#include "game/objects.h"

struct oStatBar : instance {
  real percentage = 0.55;    // what there is
  real percentage_g = 0.66;  // what a part that is tried would make of it; 0 = none is tried
  real percentage_b;         // what lies behind both
  real current_percentage = 0.55, current_percentage_g = 0.66, current_percentage_b;
  bool less_is_better = false;

  real bar_width = 142, bar_height = 12, bar_sections = 6;

  oStatBar() { depth = layers::race_display; }
  void show(real has, real would_have = 0, real behind = 0) {
    percentage = has;
    percentage_g = would_have;
    percentage_b = behind;
  }
  void begin_step() override;
  void draw() override;

 private:
  void fill(const sprite& s, real share, real alpha) const;
};
