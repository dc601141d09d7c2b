/*
 * An instance that sets its depth to -9999, nothing more.
 */
#pragma once
#include "game/objects.h"

struct ob_person : instance {
  ob_person() { depth = -9999; }
};
