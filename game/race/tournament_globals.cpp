/*
 * Names the tournament's fields in one table and finds the class whose type was entered. The
 * result refers to the table's own entry, not to a copy.
 */
#include "game/global.h"

// clang-format off
const std::vector<global_row> tournament_rows = {
    ROW(tournament_status), ROW(tournament_type), ROW(tournament_mode), ROW(tournament_time_best), ROW(tournament_bet),
    SAVED(67, fee_at_stake),
    ROW(tournament_positions), ROW(story_map_pos), ROW(story_truck), ROW(story_truck_mode),
};
// clang-format on

const tournament_class& tournament_entered() {
  for (auto& entered : tournament_classes)
    if (global.tournament_type == entered.type) return entered;
  return tournament_classes[0];  // only before one was chosen
}
