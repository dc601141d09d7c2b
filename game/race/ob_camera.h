#pragma once
#include "game/objects.h"

struct ob_camera : instance {
  ob_camera() { depth = -999999999; }
};
