/*
 * A bare instance seven behind layers::front, as greater depths lie further back.
 */
#pragma once
#include "game/layers.h"
#include "game/objects.h"

struct ob_crate : instance {
  ob_crate() { depth = layers::front + 7; }
};
