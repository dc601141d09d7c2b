#pragma once
#include "game/objects.h"

struct ob_partshop : instance {
  std::string inv_type = "none";  // the shelf that is open; "settings": none answers
  real buy_menu;
  real current_b_m = 115;  // how far the panel is down

  ob_partshop() { depth = -999; }
};
