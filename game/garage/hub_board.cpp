/*
 * Stretches a board of fixed width over the whole view while the hub is in use, and converts
 * places on it to room coordinates, so that touch and picture agree.
 */
#include "game/garage/hub_board.h"

#include "game/global.h"
#include "game/rooms.h"

static bool in_use() { return room == rm_title && !global.carshop; }
static real board_height() { return global.new_base_h; }

real board_bottom() { return board_top + board_height(); }

box touched_at(box drawn) {
  if (!in_use()) return drawn;
  // In a view 320 wide, 100 on the board lies 50 from the view's left edge.
  const real across = view_wview / board_width, down = view_hview / board_height();
  return {view_xview + drawn.left * across, view_yview + (drawn.top - board_top) * down,
          view_xview + drawn.right * across, view_yview + (drawn.bottom - board_top) * down};
}

hub_board::hub_board() {
  if (in_use()) d3d_set_projection_ortho(0, board_top, board_width, board_height(), 0);
}
hub_board::~hub_board() { d3d_set_projection_ortho(view_xview, view_yview, view_wview, view_hview, 0); }
