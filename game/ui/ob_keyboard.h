#pragma once
#include "game/objects.h"

struct ob_keyboard : instance {
  ob_keyboard() { depth = -9999999999; }
};
