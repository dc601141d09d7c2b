// The player's card. Until there is one, it hands the menu back at once.
#pragma once
#include "game/objects.h"

struct ob_profile : instance {
  ob_profile() { depth = -999999999; }
  void step() override;
};
