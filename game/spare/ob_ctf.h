// A flag by itself. No room has one yet.
#pragma once
#include "game/objects.h"

DECLARE_OBJECT(ob_ctf);

struct ob_ctf : instance {
  void draw() override;
};
