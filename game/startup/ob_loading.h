#pragma once
#include "game/objects.h"

struct ob_loading : instance {
  ob_loading() { depth = -999999999999; }
};
