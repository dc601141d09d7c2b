// Opens the panel of the daily rewards and goes. No room places it.
#pragma once
#include "game/objects.h"

struct o_dalyButton : instance {
  o_dalyButton() { sprite_index = s_test, image_speed = 0; }
  void mouse_held(int button) override;
};
