#pragma once
#include "game/objects.h"

struct ob_edit_wrap_area : instance {
  ob_edit_wrap_area() { depth = -999999999; }
};
