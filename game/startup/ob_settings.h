#pragma once
#include "game/objects.h"

struct ob_settings : instance {
  ob_settings() {
    depth = -99999999999999;
    persistent = 1;
  }
};
