#pragma once
#include "game/objects.h"

struct ob_message : instance {
  ob_message() { depth = -99999999999; }
};
