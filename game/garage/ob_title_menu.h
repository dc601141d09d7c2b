#pragma once
#include "game/objects.h"

struct ob_title_menu : instance {
  real garage_y;

  ob_title_menu() { depth = -999999; }
};
