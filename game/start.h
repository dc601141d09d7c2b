// Opens the game: for the window, for scripts and for tests.
#pragma once
#include "runner/loop.h"

std::string shipped_folder();  // with the packs: beside the program, or where it is installed

// Data folder, packs, rooms and the first room. `shipped_folder` is filled in when it is empty.
bool game_open(run_options options);

// The room that a developer asked for. ob_settings leaves it alone, though no road leads there.
extern room_id developer_room;
// As if START had been tapped before; takes effect at the end of the step.
void go_to_developer_room(room_id r);
