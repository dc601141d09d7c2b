#pragma once
#include "game/layers.h"
#include "game/objects.h"

struct ob_partshop_button : instance {
  ob_partshop_button() { depth = layers::shop_panel; }
};
