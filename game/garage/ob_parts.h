#pragma once
#include "game/objects.h"

struct ob_parts : instance {
  ob_parts() {
    depth = 10;
    sprite_index = sp_rims;
  }
};
