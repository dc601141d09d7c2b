// Liveries, by the order in which they were loaded
#pragma once
#include "game/objects.h"

struct livery_globals {
  real decals_loaded, decal_selected, decal_won;
  arr<std::string> decal_name_bank;
  arr<sprite> decals_temp;
  arr<std::string> decal_equipped = {"", "", "", "", "", "", ""};  // by car slot
};
