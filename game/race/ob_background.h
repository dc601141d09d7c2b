// Keeps just ahead of the car. In the city it is the outside of the garage, and leads the view.
#pragma once
#include "game/objects.h"

struct ob_background : instance {
  ob_background() { depth = 1000000; }
  void step() override;
  void draw() override;
};
