#pragma once
#include "game/layers.h"
#include "game/objects.h"

struct ob_displaycar : instance {
  ob_displaycar() { depth = layers::cars_on_show; }
};
