// The player's progress and cars on disk. A file that can't be read is set aside, never written over.
#pragma once
#include "runner/value.h"

// Progress, cars and parts at one stroke: what was paid for is there, whenever the game is killed.
bool savegame_all();

bool savegame_save();  // false when it could not be written; the player has been told then
void savegame_load();
bool savegame_save_car();
void savegame_load_car();
void savegame_clear();

// the same lists go to the cloud and come from it
ds_list progress_list();
void progress_apply(const ds_list& list);
ds_list cars_list();
void cars_apply(const ds_list& list);

bool string_save_text(const std::string& text, const std::string& path);
std::string string_load_text(const std::string& path);
bool string_save_encrypted(const std::string& text, const std::string& path);
std::optional<std::string> string_load_encrypted(const std::string& path);

void file_set_aside(const std::string& path);  // renamed to its name and ".damaged"
void save_failed();                            // tells the player, once a run
