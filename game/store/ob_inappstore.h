#pragma once
#include "game/objects.h"

struct ob_inappstore : instance {
  ob_inappstore() { depth = -9999999999; }
};
