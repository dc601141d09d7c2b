// The car dealer's part of the hub: regions, the row of cars, prices, buying and selling. Here everything stands in the
// room itself, not on the hub's board.
#pragma once
#include "game/objects.h"

struct car_dealer {
  // buys or sells; asks where the cars come from; wants a new line-up
  real car_buy_menu = 1, sort_choose = 1, car_buy_reset, num_cars;
  colour col_type1 = c_white, col_type2 = c_white, col_type3 = c_white;

  // told by the car in the middle: its price, model or place in the row, and car slot
  real price = 12000, vcar, s_car;

  real gl;  // frame of the light under it
};
