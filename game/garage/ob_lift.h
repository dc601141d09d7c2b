#pragma once
#include "game/objects.h"

struct ob_lift : instance {
  real l;  // how far it is up, 0 to -30

  ob_lift() {
    depth = -1000;
    sprite_index = sp_garage_lift;
  }
};
