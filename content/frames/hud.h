// What the frames of the race display show. The game draws them by these names, and art/hud paints them.
#pragma once

namespace gauges {  // sp_gauge: all at their places on one strip along the lower edge
constexpr int street_dashboard = 5, dashboard = 6, rims = 0, red_glow = 7;
constexpr int tachometer = 20;  // six, by where the red begins
constexpr int kmh_dial = 31, mph_dial = 32, kmh = 33, boost = 28;
constexpr int gears = 8, sixth_gear = 37, six_gears = 36;  // R, 1 to 5, N
constexpr int engine_lamp = 15, heat_lamp = 16, skid_lamp = 17, headlamp = 18;
constexpr int pedal_plate = 19, gas = 1, brake = 3, nitrous = 38;  // pressed +1
constexpr int ride_height = 42;                                    // lower +1, higher +2
constexpr int minus_left = 34, plus_right = 35, plus_left = 40, minus_right = 41;
constexpr int strip = 27, rival = 29, player = 30;  // from above
}  // namespace gauges

namespace race_board {  // sp_raceboard; the signs of the tournaments are in content/tournaments.h
constexpr int drag = 0, street = 8;
constexpr int leave = 1, again = 2, next_round = 12, video = 3, no_video = 4, video_glow = 5;
}  // namespace race_board
