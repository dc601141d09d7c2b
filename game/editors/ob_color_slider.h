#pragma once
#include "game/layers.h"
#include "game/objects.h"

struct ob_color_slider : instance {
  ob_color_slider() { depth = layers::cars_on_show; }
};
