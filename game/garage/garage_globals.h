// Garage, dealer and part shop: what is open
#pragma once
#include <string>

#include "game/objects.h"

struct garage_globals {
  real garage_set, premium_garage;
  real carshop, go_carshop, go_garage, custimize, tuning, tune_edit, dyno, dyno_start;
  std::string go_shelf;  // the part shop opens with it ...
  std::string go_list;   // ... and leads back to this list of the garage, as the livery editor does
  real go_part;          // where that list opens, if not at what the car wears
  real rim_setup;        // new rims go on 0 both wheels, 1 the front one, 2 the rear one
};
