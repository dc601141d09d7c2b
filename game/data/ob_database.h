#pragma once
#include "game/objects.h"

struct ob_database : instance {
  ob_database() { persistent = 1; }
};
