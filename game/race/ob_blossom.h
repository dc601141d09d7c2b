/*
 * Puts ob_blossom at depth 1, just behind anything at zero.
 */
#pragma once
#include "game/objects.h"

struct ob_blossom : instance {
  ob_blossom() { depth = 1; }
};
