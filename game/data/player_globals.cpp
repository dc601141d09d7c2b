#include "game/global.h"

// clang-format off
const std::vector<global_row> player_rows = {
    SAVED(37, name), SAVED(18, player), ROW(language), SAVED(45, player_skin, 0, 1013),
    SAVED(46, player_outfit, 0, 1008), SAVED(2, level, 0, 999), SAVED(10, lvlexp, 0, 1e9), SAVED(6, points, 0, 999),
    SAVED(42, money_lvl, 0, 50), SAVED(43, exp_lvl, 0, 50), SAVED(44, exp_bank), SAVED(13, money), ROW(moneyprevious),
    SAVED(11, crates, 0, 1e9), ROW(cratesprevious), SAVED(1, crate_cap), SAVED(12, diamonds, 0, 1e9),
    ROW(diamondsprevious), {"highscore", &globals::highscore, {47, 48, 49, 50, 51, 52, 53, 54, 5}},
    SAVED(27, newuser, 0, 1), SAVED(3, tutorial, 0, 1), ROW(tutorial_state),
    SAVED(26, sound_v, 0, 1), SAVED(14, music, 0, 1), ROW(blur), SAVED(15, rim_blur, 0, 1), SAVED(40, kmh, 0, 1),
    SAVED(39, tilt, 0, 1), SAVED(41, paddle_shift, 0, 1), SAVED(38, shifter_pos, 0, 1),
    ROW(saving), ROW(start_game), ROW(save), ROW(dbsave),
};
// clang-format on
