#pragma once
#include "game/layers.h"
#include "game/objects.h"

struct ob_crate : instance {
  ob_crate() { depth = layer::front + 7; }
};
