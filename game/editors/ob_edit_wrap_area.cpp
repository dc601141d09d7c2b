/*
 * Places the top bar 360 pixels left of the view's middle and lines background 0 up with it.
 */
#include "game/editors/ob_edit_wrap_area.h"

#include "content/frames/menu.h"
#include "runner/room.h"

OBJECT(ob_edit_wrap_area);

void ob_edit_wrap_area::draw() {
  constexpr int edge_of_picture = 75;  // what lies above it isn't seen
  const real left = view_wview / 2 - 360;
  draw_sprite_ext(sp_start, start::top_bar, left, -edge_of_picture, 1, 1, 0, c_white, 1);
  background_x[0] = left;
}
