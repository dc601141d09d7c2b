#pragma once
#include "game/objects.h"

struct objIAPController : instance {
  objIAPController() {
    persistent = 1;
    visible = 0;
  }
};
