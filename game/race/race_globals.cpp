/*
 * Names the fields of the race in one table, resets them for a new race and moves the prize into
 * `money`.
 */
#include "game/global.h"
#include "game/rooms.h"
#include "game/util/format.h"

// clang-format off
const std::vector<global_row> race_rows = {
    ROW(drag_track), ROW(race_l), ROW(difficulty), ROW(ctf), ROW(streetbattle), ROW(streetrace), ROW(mountains),
    ROW(rivalry_mode), ROW(rain), ROW(rain_set), ROW(snow), ROW(snow_set), ROW(night), ROW(night_set), ROW(tunnel),
    ROW(tunnel_fade), ROW(tv), ROW(name_bank), ROW(pre_drag), ROW(pre_drag2), ROW(pre_drag3), ROW(start_drag),
    ROW(start_drag_ai), ROW(go), ROW(falsestart), ROW(finish), ROW(ai_finish), ROW(win), ROW(jumped), ROW(slow_launch),
    ROW(winnings), ROW(timer), ROW(timer2), ROW(rtimer), ROW(stop_pedal), ROW(press_gas), ROW(press_brake),
    ROW(shiftup), ROW(shiftdown), ROW(horn),
};
// clang-format on

std::string race_time(real milliseconds) { return milliseconds < no_time ? scr_convert_time(milliseconds) : "--"; }

void race_globals::new_race() {
  // Clears only the `race_state` part; place, weather and `winnings` outlive it. `pre_drag` must
  // be set afterwards, or it would be wiped too.
  static_cast<race_state&>(*this) = {};
  pre_drag = room == rm_drag;
  go = !pre_drag;  // elsewhere there is no tree to wait for
  // Rooms without a race leave the last result standing.
  if (here().race) win = timer = timer2 = 0;
}

void race_globals::pay_winnings() {
  global.money += winnings;
  // Emptied at once, so a second call pays nothing.
  winnings = 0;
}
