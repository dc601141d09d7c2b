#include "game/global.h"

// clang-format off
const std::vector<global_row> garage_rows = {
    SAVED(7, garage_set, 0, 4), SAVED(20, premium_garage, 0, 1), ROW(carshop), ROW(go_carshop), ROW(go_garage),
    ROW(custimize), ROW(tuning), ROW(tune_edit), ROW(dyno), ROW(dyno_start),
    ROW(shop_partname), ROW(shop_parttype), ROW(shop_installed), ROW(partshop_type), ROW(shop_partid),
    ROW(shop_partfloat), ROW(shop_partweight), ROW(shop_partgrip), ROW(shop_parthp), ROW(shop_partvalue),
    ROW(shop_partequip), ROW(shop_partlock), ROW(shop_cpart), ROW(shop_cheight), ROW(shop_selected),
    ROW(shop_selected_value), ROW(shop_selected_num), ROW(shopb_partweight), ROW(shopb_parthp), ROW(shopb_partgrip),
    ROW(equip), ROW(equiprefresh), ROW(rim_setup), ROW(rim_back_find), ROW(rim_front_find),
};
// clang-format on
