// The level editor's menu under the right mouse button. It closes when the left one is let go, wherever that is.
#pragma once
#include "game/layers.h"
#include "game/objects.h"

struct ob_level_rightclick : instance {
  int prev_select = -1;  // the layer that was under the mouse

  ob_level_rightclick() { depth = layers::people; }
  void create() override;
  void step() override;
  void draw() override;

 private:
  static constexpr int num_buttons = 6;
  colour col_sub[num_buttons];
  real scale;
  box place(int button) const;
};
