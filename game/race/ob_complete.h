#pragma once
#include "game/objects.h"

struct ob_complete : instance {
  ob_complete() { depth = -9999999999; }
};
