// The road and what stands beside it: rails, tunnel, grandstands, start and finish.
#pragma once
#include "game/objects.h"

// Everything is drawn at its place in the room - shift + offset. Also finds out whether the car is in the tunnel.
void scr_race_background(obj_controller& stands, real shift, real offset);

bool highway_in_town();  // else it leads through the fields

void draw_village_windows(real strength);  // lit, at night, on the land behind the strip
