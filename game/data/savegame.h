// The player's progress and cars on disk. A damaged file is set aside, never written over.
#pragma once
#include "runner/value.h"

// Progress, cars, parts and rewards are saved at one stroke: what was paid for is there, whenever the game is killed.
void savegame_begin();   // written beside the game
bool savegame_ready();   // the last one is done
bool savegame_failed();  // it didn't work: the player has been told, and it's asked for again
bool savegame_save();    // waits for the disk; whether it worked

void savegame_load();
void savegame_load_car();
void savegame_clear();

// the same lists go to the cloud and come from it
constexpr int stats_count = 56;  // what every version and the cloud know; the file may hold more
ds_list progress_list();
void progress_apply(const ds_list& list);
ds_list cars_list();
void cars_apply(const ds_list& list);
void select_first_car();

bool string_save_text(const std::string& text, const std::string& path);
std::string string_load_text(const std::string& path);
bool string_save_encrypted(const std::string& text, const std::string& path);
std::optional<std::string> string_load_encrypted(const std::string& path);

void tell_unsaved();  // tells the player, once a run
