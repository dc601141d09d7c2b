#include "game/global.h"

// clang-format off
const std::vector<global_row> tournament_rows = {
    ROW(tournament_status), ROW(tournament_type), ROW(tournament_mode), ROW(tournament_time_best),
    ROW(tournament_positions), ROW(story_map_pos), ROW(story_truck), ROW(story_truck_mode),
};
// clang-format on
