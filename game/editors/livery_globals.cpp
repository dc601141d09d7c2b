/*
 * Lists the livery fields as rows; only decal_won goes through SAVED.
 */
#include "game/global.h"

const std::vector<global_row> livery_rows = {
    ROW(decals_loaded), ROW(decal_selected), SAVED(56, decal_won, 0, 50), ROW(decal_name_bank), ROW(decal_equipped),
};
