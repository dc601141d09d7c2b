// Starts the conversation of the room it stands in.
#pragma once
#include "game/objects.h"

struct oControl : instance {
  real msg_id;

  oControl() { depth = 10; }
  void create() override;
};
