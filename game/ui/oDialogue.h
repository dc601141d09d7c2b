/*
 * An instance at the depth of the boards, with nothing added.
 */
#pragma once
#include "game/layers.h"
#include "game/objects.h"

struct oDialogue : instance {
  oDialogue() { depth = layers::board; }
};
