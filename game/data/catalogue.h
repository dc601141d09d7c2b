// Every part that the game sells or hands out.
#pragma once
#include "runner/value.h"

constexpr int from_shop = 100, from_crate = 1;  // what a row's "float" says of its origin

// (-1, "all") fills the table `shop`; a part number and its type add that part to `items`
real db_shop_items(real part, const std::string& type);
real db_rim_list_insert(real number);
