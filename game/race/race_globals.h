// The race at hand: where it is, and how it stands
#pragma once
#include "game/objects.h"

// what `drag_track` can be
namespace track {
constexpr char none[] = "none", tsukuba[] = "tsukuba", fugi[] = "fugi";
}

// The result hides the middle of the screen: half its width, and the length of the winner's car, which stands beside it
namespace result_board {
constexpr int half = 182, winner = 162;
}

constexpr real no_time = 199999;           // milliseconds of who never arrives
std::string race_time(real milliseconds);  // as clock and board show it

// What every race begins with
struct race_state {
  real pre_drag, pre_drag2, pre_drag3, start_drag, start_drag_ai;  // the way to the line
  real go, falsestart, finish, ai_finish;
  real stop_pedal, press_gas, press_brake, shiftup, shiftdown, horn;
  real streetrace;
};

struct race_globals : race_state {
  std::string drag_track = track::fugi;
  real race_l;  // 0 quarter, 1 half, 2 full mile
  real difficulty = 1;
  real ctf, streetbattle, mountains, rivalry_mode;
  real rain, rain_set, snow, snow_set, night, night_set, tunnel, tunnel_fade, tv;
  arr<std::string> name_bank = arr<std::string>{"", "", "", "", "", "", "", "", "", "", "", "", "", "", "", "", ""};

  real win;          // the player has won the last race
  real winnings;     // earned, but not yet in `money`; saves count them
  real jumped;       // the last start was a false one
  real slow_launch;  // a strong car has lost as it left in gear: he is told how to hold the revs
  real street_battle_hp_left, street_battle_hp_right, street_battle_start;
  real timer, timer2, rtimer = 15;  // milliseconds of the player and the rival; seconds of a street race

  void new_race();      // nobody has driven, nobody has won
  void pay_winnings();  // whoever leaves a result calls it
};
