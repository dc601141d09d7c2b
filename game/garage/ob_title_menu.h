#pragma once
#include "game/objects.h"

struct ob_title_menu : instance {
  real alpha;  // above 1 it has faded in
  real garage, tune;
  real garage_y;

  ob_title_menu() { depth = -999999; }
};
