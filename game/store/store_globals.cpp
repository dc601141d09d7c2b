#include "game/global.h"

// clang-format off
const std::vector<global_row> store_rows = {
    ROW(adsEnabled), ROW(ads_counter), SAVED(55, reward_video_timer, 0, 1e9), ROW(purchase_timer),
    SAVED(57, ads_paid_away, 0, 1), {"granted_orders", &globals::granted_orders, {58, 59, 60, 61, 62, 63, 64, 65}},
    ROW(numIAPs), ROW(coins), ROW(showDebug), ROW(noAdsName), ROW(goto_iapstore),
};
// clang-format on
