#pragma once
#include "game/objects.h"

struct ob_hud : instance {
  ob_hud() { depth = -99999999; }
};
