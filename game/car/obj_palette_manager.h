// Makes the paint shop ready, once for the whole game.
#pragma once
#include "game/objects.h"

struct obj_palette_manager : instance {
  obj_palette_manager() { persistent = 1; }
  void create() override;
};
