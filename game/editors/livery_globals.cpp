#include "game/global.h"

const std::vector<global_row> livery_rows = {
    ROW(decals_loaded), ROW(decal_selected), ROW(decal_won), ROW(decal_name_bank), ROW(decal_equipped),
};
