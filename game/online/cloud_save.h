// Progress, cars and parts as they travel to the cloud and back, in the player's entity.
#pragma once
#include "runner/value.h"

bool savegame_flox(const std::string& what);  // "all" or "stats"; whether the upload was sent
void savegame_flox_load();                    // what the entity holds takes the place of everything here
void ask_to_save_to_cloud();
void ask_to_load_from_cloud();
// The save in the cloud gets what changed here since `before`, and nothing else: it may be another machine's.
void savegame_flox_gift(const ds_list& before, bool replaces);
