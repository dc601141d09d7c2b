// The tournament's room goes dark before it is left.
#pragma once
#include "game/layers.h"
#include "game/objects.h"

struct ob_tournament_fade : instance {
  ob_tournament_fade() { depth = layers::cover + 8; }
  void draw() override;
};
