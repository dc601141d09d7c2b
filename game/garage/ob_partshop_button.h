#pragma once
#include "game/objects.h"

struct ob_partshop_button : instance {
  ob_partshop_button() { depth = -9999999998; }
};
