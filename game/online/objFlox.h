#pragma once
#include "game/objects.h"

struct objFlox : instance {
  objFlox() {
    depth = 999999;
    persistent = 1;
  }
};
