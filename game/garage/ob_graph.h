#pragma once
#include "game/objects.h"

struct ob_graph : instance {
  ob_graph() { depth = -999999999; }
};
