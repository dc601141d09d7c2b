// Garage, dealer and part shop: what is open, and the part that is selected
#pragma once
#include "game/objects.h"

struct garage_globals {
  real garage_set, premium_garage;
  real carshop, go_carshop, go_garage, custimize, tuning, tune_edit, dyno, dyno_start;

  // the part that is selected, and how it compares with the fitted one
  std::string shop_partname, shop_parttype, shop_installed, partshop_type = "main";
  real shop_partid = -1, shop_partfloat, shop_partweight, shop_partgrip, shop_parthp, shop_partvalue, shop_partequip,
       shop_partlock, shop_cpart, shop_cheight, shop_selected, shop_selected_value, shop_selected_num;
  real shopb_partweight, shopb_parthp, shopb_partgrip;
  real equip, equiprefresh;
  real rim_setup, rim_back_find = -1, rim_front_find = -1;
};
