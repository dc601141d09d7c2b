#pragma once
#include "game/objects.h"

struct ob_start_menu : instance {
  real profile_menu, options_menu;  // a panel or box is open, and the menu waits
};
