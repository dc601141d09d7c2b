#pragma once
#include "game/layers.h"
#include "game/objects.h"

struct ob_pointer : instance {
  ob_pointer() { depth = layers::hub; }
};
