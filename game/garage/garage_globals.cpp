#include "game/global.h"

// clang-format off
const std::vector<global_row> garage_rows = {
    SAVED(7, garage_set, 0, 4), SAVED(20, premium_garage, 0, 1), ROW(carshop), ROW(go_carshop), ROW(go_garage), ROW(go_shelf), ROW(go_list),
    ROW(go_part), ROW(custimize), ROW(tuning), ROW(tune_edit), ROW(dyno), ROW(dyno_start), ROW(rim_setup),
};
// clang-format on
