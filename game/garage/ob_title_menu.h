#pragma once
#include "game/objects.h"

struct ob_title_menu : instance {
  ob_title_menu() { depth = -999999; }
};
