#pragma once
#include "game/objects.h"

struct ob_tournament_fade : instance {
  ob_tournament_fade() { depth = -999999999991; }
};
