#include "game/global.h"

// clang-format off
const std::vector<global_row> screen_rows = {
    ROW(gamestart), ROW(title2), ROW(main_menu), ROW(game_menu),
    ROW(back), ROW(si), ROW(keyboardString), ROW(zoom), ROW(isWidescreen),
    ROW(isTallscreen), ROW(view_scale_set), ROW(isShaderEnabled),
};
// clang-format on
