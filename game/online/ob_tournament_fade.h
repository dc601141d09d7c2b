// The tournament's room goes dark before it is left.
#pragma once
#include "game/objects.h"

struct ob_tournament_fade : instance {
  ob_tournament_fade() { depth = -999999999991; }
  void draw() override;
};
