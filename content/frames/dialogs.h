// What the frames of boxes and panels show. The game draws them by these names, and art/dialogs paints them.
#pragma once

namespace panel_part {  // sp_message: all at their places on one sheet
// a box, its buttons and its field, and what is paid there
constexpr int box = 13, ok = 14, no = 15, yes = 16, cancel = 19, field = 18;
constexpr int one_diamond = 20, five_diamonds = 41;
constexpr int pay_switch = 34, too_dear = 36;  // with money +1
// the options, and the button below each panel
constexpr int options = 7, options_sign = 9, panel_ok = 10;
constexpr int leaderboards = 6, all_time = 1, this_week = 2, today = 3, stripe = 0;
constexpr int quarter_mile = 5, half_mile = 31, one_mile = 32;
// the player's card
constexpr int profile = 21, picture_frame = 38, crate = 33, pencil = 27, tick = 28, cross = 30, clothes = 29;
constexpr int man = 39, woman = 40, skills = 23, plus = 24, undo = 25, trade = 43, trade_words = 44;
constexpr int emblem = 45, emblem_rims[] = {26, 46, 47, 48, 49, 42, 50, 51, 52, 53};  // richer with every 100 levels
}  // namespace panel_part

namespace slide_switch {  // sp_options
constexpr int off = 0, on = 1, left = 2, right = 3;
}  // namespace slide_switch

namespace phone {  // sp_controls
constexpr int itself = 0;
constexpr int steering = 1, shifting = 4;  // three ways to steer, four to shift
}  // namespace phone

namespace keys {  // sp_keys; pressed +1
constexpr int letter = 0, word = 4, space = 6, lower = 8, upper = 10, backspace = 12;
constexpr int held_letter = 14;  // rises above the finger
}  // namespace keys
