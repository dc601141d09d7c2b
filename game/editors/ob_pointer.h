// The livery editor's cursor: a frame round the pixel that is meant, and the tool beside it.
#pragma once
#include "game/layers.h"
#include "game/objects.h"

struct ob_pointer : instance {
  ob_pointer() { depth = layers::hub; }
  void draw() override;
};
