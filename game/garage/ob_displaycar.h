#pragma once
#include "game/objects.h"

struct ob_displaycar : instance {
  ob_displaycar() { depth = -9999999; }
};
