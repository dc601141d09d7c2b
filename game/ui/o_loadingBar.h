#pragma once
#include "game/objects.h"

struct o_loadingBar : instance {
  o_loadingBar() { depth = -1; }
};
