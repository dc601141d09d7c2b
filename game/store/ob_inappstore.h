// The store. Until it opens, it hands the screen back at once.
#pragma once
#include "game/layers.h"
#include "game/objects.h"

struct ob_inappstore : instance {
  real module_set_details;

  ob_inappstore() { depth = layers::board; }
  void step() override;
};
