// Boxes and panels are sheets of 720 x 480, drawn layer by layer; on a low screen they shrink. Places are from the
// sheet's corner.
#pragma once
#include "game/objects.h"

struct panel_sheet {
  real x, y, size = 1, alpha = 1;

  void layer(real frame, colour c = c_white) const {
    draw_sprite_ext(sp_message, frame, x, y, size, size, 0, c, alpha);
  }
  void write(real at_x, real at_y, const std::string& text, real scale = 1) const {
    draw_text_transformed(x + at_x * size, y + at_y * size, text, scale * size, scale * size, 0);
  }
  box area(real left, real top, real right, real bottom) const {
    return {x + left * size, y + top * size, x + right * size, y + bottom * size};
  }
};
