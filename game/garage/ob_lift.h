#pragma once
#include "game/objects.h"

struct ob_lift : instance {
  ob_lift() {
    depth = -1000;
    sprite_index = sp_garage_lift;
  }
};
