#pragma once
#include "game/objects.h"

struct ob_color_slider : instance {
  ob_color_slider() { depth = -9999999; }
};
