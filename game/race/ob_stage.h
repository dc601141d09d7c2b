#pragma once
#include "game/objects.h"

struct ob_stage : instance {
  ob_stage() { depth = -260; }
};
