#pragma once
#include "game/objects.h"

struct ob_ai_car : instance {
  ob_ai_car() { sprite_index = sp_car; }
};
