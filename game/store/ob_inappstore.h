#pragma once
#include "game/objects.h"

struct ob_inappstore : instance {
  real module_set_details;

  ob_inappstore() { depth = -9999999999; }
};
