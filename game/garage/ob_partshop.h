#pragma once
#include "game/objects.h"

struct ob_partshop : instance {
  ob_partshop() { depth = -999; }
};
