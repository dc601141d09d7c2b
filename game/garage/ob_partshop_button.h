#pragma once
#include "game/layers.h"
#include "game/objects.h"

struct ob_partshop_button : instance {
  ob_partshop_button() { depth = layer::shop_panel; }
};
