/*
 * Draws the livery editor's cursor from what the first obj_surface_main holds, and nothing while
 * that is absent or its help is open.
 */
#include "game/editors/ob_pointer.h"

#include "game/editors/obj_surface_main.h"

OBJECT(ob_pointer);

void ob_pointer::draw() {
  constexpr int sample = 8;
  if (!instance_exists<obj_surface_main>()) return;
  const auto& editor = first<obj_surface_main>();
  if (editor.info) return;
  const auto icon = [&](real frame, real up, colour c) {
    draw_sprite_ext(sp_pen, frame, editor.mouse_x_pos, editor.mouse_y_pos - up, 1, 1, 0, c, 1);
  };
  const int size = editor.canvas_scale();
  // One view pixel wider on each side than the pixel meant: 5 across at scale 3.
  draw_sprite_stretched(sp_pen_square, 0, editor.canvas_left() + editor.cursor_x * size - 1,
                        editor.canvas_top() + editor.cursor_y * size - 1, size + 2, size + 2);
  // White leaves the eraser's picture untinted.
  icon(editor.tool_type, 3, editor.tool_type == tool::eraser ? c_white : editor.color);
  if (editor.tool_type == tool::dropper && editor.tool_held) icon(sample, 0, editor.color);
}
