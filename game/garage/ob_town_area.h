/*
 * An object without events of its own, at the hub's depth.
 */
#pragma once
#include "game/layers.h"
#include "game/objects.h"

struct ob_town_area : instance {
  ob_town_area() { depth = layers::hub; }
};
