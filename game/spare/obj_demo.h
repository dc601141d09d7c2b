// Lets snow gather on the buttons of the main menu. No room has one yet.
#pragma once
#include "game/objects.h"

DECLARE_OBJECT(obj_demo);

struct obj_demo : instance {
  real snowman_placed;

  void begin_step() override;
};
