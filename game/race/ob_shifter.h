// The touch gear lever: one shift for each pull of more than 40 pixels.
#pragma once
#include "game/layers.h"
#include "game/objects.h"

struct ob_shifter : instance {
  real alpha;
  real mouse_x_start, mouse_y_start;  // where it rests, from the view's corner
  real side;                          // inner edge of the zone in which it can be grabbed
  real shifter_on;                    // -1 free, 0 to 3 held by that finger, -2 spent until the finger lifts
  real shifter_device;

  ob_shifter() { depth = layers::lever; }
  void create() override;
  void step() override;
  void draw() override;
};
