// The garage hub. For now it only leads back to the main menu.
#pragma once
#include "game/objects.h"

struct ob_title_menu : instance {
  real alpha;  // above 1 it has faded in
  real garage, tune;
  real garage_y;

  // the car dealer: buys or sells; asks where the cars come from; wants a new line-up
  real car_buy_menu, sort_choose, car_buy_reset, num_cars;
  colour col_type1 = c_white, col_type2 = c_white, col_type3 = c_white;

  ob_title_menu() { depth = -999999; }
  void room_start() override;
  void step() override { sort_choose = 0; }
  void room_end() override;
};
