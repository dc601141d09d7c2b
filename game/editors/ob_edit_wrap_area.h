// The upper edge of the livery editor, and the sky behind its canvas.
#pragma once
#include "game/layers.h"
#include "game/objects.h"

struct ob_edit_wrap_area : instance {
  ob_edit_wrap_area() { depth = layers::panel; }
  void draw() override;
};
