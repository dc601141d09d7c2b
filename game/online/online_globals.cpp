#include "game/global.h"

// clang-format off
const std::vector<global_row> online_rows = {
    ROW(refresh_player), ROW(login), ROW(flox_initialized), ROW(flox_try_login), ROW(flox_tryLoad),
    ROW(facebook_did_init), ROW(facebook_did_login), ROW(facebook_try_login), SAVED(25, cloud_enable, 0, 1),
    ROW(cloud_save_timer), ROW(cloud_auto_load), ROW(cloud_did_load), ROW(betamode), ROW(found_player),
    ROW(search_player), SAVED(66, gift_taken), SAVED(68, cloud_refused, 0, 1),
};
// clang-format on
