// What the frames of these sheets show. The game draws them by these names, and art/garage paints them.
#pragma once

namespace garage_icons {  // sp_garage_icons; pressed +1. Those of the parts are in content/part_types.inc
constexpr int back = 10, engine = 35, chassis = 46, bodykit = 52, main_row = 50;
constexpr int pointer = 24;  // this one alone
}  // namespace garage_icons

namespace tune_shop {  // sp_tune_shop
constexpr int panel = 0, pegboard = 1;
}  // namespace tune_shop

namespace shocks {  // sp_shocks: what moves in a race display, and what lies on the strip
constexpr int needle = 0, boost_needle = 9, engine_damaged = 7, waiting = 12;
constexpr int white_line = 1, chequered_line = 15;
constexpr int flag_sign = 4, car_sign = 6, rival_sign = 10, police_sign = 13, chase_sign = 14;
}  // namespace shocks
