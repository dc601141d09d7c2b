// Mixes a colour for one of the livery editor's slots from hue, saturation and brightness, 0 to 255 each.
#pragma once
#include "game/layers.h"
#include "game/objects.h"
#include "game/ui/strip.h"

struct ob_color_slider : instance {
  real color_num;  // the slot
  real color_hue, color_sat, color_val;

  ob_color_slider() { depth = layers::cars_on_show; }
  void mix(real slot, colour from);
  void draw() override;

 private:
  grab knobs[3];
  real held_from;  // the value of the knob that is dragged

  void slider(int n, real x, real y, real& value);
};
