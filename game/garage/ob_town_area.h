#pragma once
#include "game/objects.h"

struct ob_town_area : instance {
  ob_town_area() { depth = -999999; }
};
