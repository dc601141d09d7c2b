#include "game/global.h"

// clang-format off
const std::vector<global_row> car_rows = {
    SAVED(28, car_slot_own, 2, 6), SAVED(29, car_sel),
    {"car_slot", &globals::car_slot, {30, 31, 32, 33, 34, 35, 36}, 0, 1}, SAVED(0, car), SAVED(4, hp), ROW(grip),
    SAVED(17, topspeed), SAVED(16, wieght), ROW(stock_hp), ROW(current_hp), ROW(current_grip),
    ROW(current_wieght), {"class", &globals::class_}, ROW(shp), ROW(sgrip), ROW(stopspeed), ROW(swieght),
    SAVED(19, stat_turbohp), SAVED(21, stat_rimweight), SAVED(22, stat_intercoolerhp),
    SAVED(23, stat_intercoolerweight), SAVED(24, cheight), SAVED(9, car_color),
    SAVED(8, spoke_count), ROW(engine_on), ROW(engine_temp), ROW(engine_dmg),
    ROW(check_engine), ROW(update_car),
};
// clang-format on
