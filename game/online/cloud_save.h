// Progress, cars and parts as they travel to the cloud and back, in the player's entity.
#pragma once
#include <string>

bool savegame_flox(const std::string& what);  // "all" or "stats"; whether the upload was sent
void savegame_flox_load();                    // what the entity holds takes the place of everything here
