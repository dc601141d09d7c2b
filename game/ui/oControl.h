/*
 * An instance that sets its depth to 10 when constructed.
 */
#pragma once
#include "game/objects.h"

struct oControl : instance {
  oControl() { depth = 10; }
};
