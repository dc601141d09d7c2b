// What the whole game knows. Grouped by subject; resetting it is one assignment.
#pragma once
#include "game/objects.h"

struct global_state {};
extern global_state global;
