/*
 * An object without events, kept far in front by its depth.
 */
#pragma once
#include "game/objects.h"

struct ob_tune_buttons : instance {
  ob_tune_buttons() { depth = -99999999999; }
};
