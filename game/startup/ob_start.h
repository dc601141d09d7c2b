// The title picture at the start of the program. On later visits to its room it does nothing.
#pragma once
#include "game/layers.h"
#include "game/objects.h"

struct ob_start : instance {
  real timer;                                         // runs when the picture is nearly complete
  real go_main, alpha;                                // the way out: a white cover
  real image_i, image_in;                             // frame of the glint, wanted and present
  real chrome_depth, chrome_depth_l, chrome_depth_r;  // the split of the logo's colours: wanted, present, its moment

  ob_start() { depth = layers::cover; }
  void create() override;
  void game_start() override;
  void step() override;
  void draw() override;
};
