#pragma once
#include "game/objects.h"

struct obj_lighting : instance {
  obj_lighting() { depth = -99999; }
};
