#pragma once
#include "game/objects.h"

struct ob_sidebuttons : instance {
  real inapp_menu;  // the store is open

  ob_sidebuttons() { depth = -99999999999; }
};
