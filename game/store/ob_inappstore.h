// The store. Until it opens, it hands the screen back at once.
#pragma once
#include "game/objects.h"

struct ob_inappstore : instance {
  real module_set_details;

  ob_inappstore() { depth = -9999999999; }
  void step() override;
};
