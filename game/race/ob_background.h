// Keeps just ahead of the car. In the city it is the outside of the garage, and leads the view.
#pragma once
#include "game/layers.h"
#include "game/objects.h"

struct ob_background : instance {
  ob_background() { depth = layers::road; }
  void step() override;
  void draw() override;
};
