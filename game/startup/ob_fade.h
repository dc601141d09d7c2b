// A cover that clears when a screen begins. Under the first one a new player finds the question for his name.
#pragma once
#include "game/layers.h"
#include "game/objects.h"

struct ob_fade : instance {
  real alpha;

  ob_fade() { depth = layers::front; }
  void create() override;
  void step() override;
  void draw() override;
  void room_start() override;
};
