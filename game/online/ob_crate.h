#pragma once
#include "game/objects.h"

struct ob_crate : instance {
  ob_crate() { depth = -99999999992; }
};
