/*
 * Puts ob_ai_people at depth -9999, in front of ordinary depths.
 */
#pragma once
#include "game/objects.h"

struct ob_ai_people : instance {
  ob_ai_people() { depth = -9999; }
};
