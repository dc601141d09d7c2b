// What everybody in the game knows, by subject. Each area keeps its part in a header of its own, and beside it the list
// of its names: scripts find them there, and so does the save of the player's progress.
#pragma once
#include "game/car/car_globals.h"
#include "game/data/player_globals.h"
#include "game/editors/livery_globals.h"
#include "game/garage/garage_globals.h"
#include "game/online/online_globals.h"
#include "game/race/race_globals.h"
#include "game/race/tournament_globals.h"
#include "game/store/store_globals.h"
#include "game/ui/screen_globals.h"

struct globals : player_globals,
                 car_globals,
                 livery_globals,
                 garage_globals,
                 race_globals,
                 tournament_globals,
                 online_globals,
                 store_globals,
                 screen_globals {};
extern globals global;

// A variable that has a name. Saved ones carry their place in the progress file, 0 to 55 for what every version and the
// cloud know, and what a number may be where more or less would do harm. The name of something that isn't there doesn't
// compile.
struct global_row {
  const char* name;
  std::variant<real globals::*, whole globals::*, std::string globals::*, arr<real> globals::*,
               arr<std::string> globals::*>
      at;
  std::vector<int> places = {};  // an array has one for each cell
  double least = -INFINITY, most = INFINITY;
};
extern const std::vector<global_row> player_rows, car_rows, livery_rows, garage_rows, race_rows, tournament_rows,
    online_rows, store_rows, screen_rows;

#define ROW(name) \
  { #name, &globals::name }
#define SAVED(place, name, ...) \
  { #name, &globals::name, {place } __VA_OPT__(, ) __VA_ARGS__ }

// Numbers, money and texts by their names: "go", "highscore[6]", "car_s[1].boost". Unknown names give nothing.
using global_ref = std::variant<std::monostate, real*, whole*, std::string*>;
global_ref global_by_name(const std::string& name);
std::vector<std::string> global_names();

// What a progress save holds, in its order
struct saved_global {
  global_ref at;
  double least, most;
};
const std::vector<saved_global>& saved_globals();
