#pragma once
#include "game/objects.h"

struct ob_car : instance {
  ob_car() {
    depth = -10;
    sprite_index = sp_car;
  }
};
