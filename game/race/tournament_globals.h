// Eight drivers, three rounds: how the tournament stands, and the story map
#pragma once
#include "content/tournaments.h"
#include "game/objects.h"

// what the texts below can be
namespace tournament {
constexpr char none[] = "none";
constexpr char quarter[] = "quarter", semi[] = "semi", final[] = "final", complete[] = "complete";  // rounds
}  // namespace tournament

struct entrant {
  real head;  // frame of head_sprite; -1 = not seated yet
  sprite_asset head_sprite = sp_head;
  real wins;
  real quarter_slot = -1, semi_slot = -1;  // where it stood before it moved up
  entrant(real known_head = -1) : head(known_head) {}
};

// A computer driver and what his car looks like. The tournament chooses both, and the rival on the strip wears them.
struct rival_looks {
  std::string name;
  sprite_asset player_sprite = sp_head;
  real player_skin;
  real car, car_y, current_pal, rim_ai_num;
  real bodykit_front, bodykit_side, bodykit_rear, spoiler_d, exhaust, brakes, lugs, part_seat;
};

struct tournament_globals {
  std::string tournament_status = tournament::none, tournament_type = tournament::none;  // round and type
  real tournament_mode, tournament_time_best = 199999;
  real tournament_bet;  // the fee, until the first race begins; saves count it as money
  real fee_at_stake;    // from then on; whoever finds it at the next start has left a tournament
  arr<real> tournament_positions = {0, -1, -1, -1, -1, -1, -1, -1};
  arr<entrant> tournament_player = arr<entrant>{entrant(0), {}, {}, {}, {}, {}, {}, {}};
  rival_looks tournament_car;

  real story_map_pos, story_truck, story_truck_mode;
};

const tournament_class& tournament_entered();  // the one that is played
