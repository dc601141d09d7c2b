// The garage's lift. While performance parts are chosen it holds the player's car up, and always it keeps it in its
// place.
#pragma once
#include "game/objects.h"

struct ob_lift : instance {
  real l;  // how far it is up, 0 to -30

  void step() override;
};
