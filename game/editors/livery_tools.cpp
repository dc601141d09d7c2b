// What the tools of the livery editor do to the drawing.
#include "game/data/decals.h"
#include "game/editors/obj_surface_main.h"
#include "game/global.h"

// Shapes as long as they are held, and the sticker before it is pressed on.
bool obj_surface_main::previews() const {
  const bool shape = tool_type == tool::line || tool_type == tool::rectangle || tool_type == tool::oval;
  return tool_type == tool::sticker ? !info && !covered(*this) : shape && tool_held;
}

void obj_surface_main::preview() {
  if (!previews()) return;
  surface_set_target(surface_overlay);
  draw_clear_alpha(c_white, 0);
  if (tool_type == tool::sticker) draw_sticker();
  else draw_shape();
  surface_reset_target();
}

void obj_surface_main::paint() {
  surface_set_target(surface_gore);
  if (tool_trash) {
    draw_clear_alpha(c_white, 0);
    tool_trash = 0;
    painted = true;
  }
  if (tool_held || tool_released) use_tool();
  for (int x : {0, width - 1})  // every livery has its corners marked
    for (int y : {0, height - 1}) draw_sprite_ext(sp_dot, 0, x, y, 1, 1, 0, c_white, 1);
  surface_reset_target();

  temp_sprite = sprite_create_from_surface(surface_gore, 0, 0, decal_width, decal_height, false, false, decal_xoffset,
                                           decal_yoffset);
  if (painted && !tool_held) record();
  if (!global.disable_debug_scripts) surface_save(surface_gore, "surface_gore");
}

void obj_surface_main::use_tool() {
  painted = painted || tool_type != tool::dropper;
  if (tool_released) return draw_shape();
  switch (int(tool_type)) {
    case tool::pen: draw_stroke(); break;
    case tool::eraser:
      draw_set_blend_mode_ext(bm_one, bm_zero);  // back to unseen white, as where nobody has painted
      draw_set_alpha(0);
      draw_stroke();
      draw_set_alpha(1);
      draw_set_blend_mode(bm_normal);
      break;
    case tool::dropper:
      if (cursor_x >= 0 && cursor_x < width && cursor_y >= 0 && cursor_y < height)
        color_slot[int(color_ps)] = surface_getpixel(surface_gore, cursor_x, cursor_y);
      break;
    case tool::spray: draw_spray(); break;
    case tool::sticker:
      if (tool_pressed || !sticker_flood) draw_sticker();
      break;
  }
  if (tool_type == tool::pen || tool_type == tool::eraser) {  // the next step goes on from here
    line_start_x = cursor_x;
    line_start_y = cursor_y;
  }
}

// With a square brush. A line alone has no width at its ends, and none at all where it doesn't move.
void obj_surface_main::draw_stroke() const {
  const auto dab = [&](real x, real y) {
    draw_line_width(x - tool_size / 2, y, x + tool_size / 2 - 0.5, y, tool_size);
  };
  draw_set_colour(tool_type == tool::eraser ? c_white : color);
  dab(line_start_x, line_start_y);
  draw_line_width(line_start_x, line_start_y, cursor_x, cursor_y, tool_size);
  dab(cursor_x, cursor_y);
  draw_set_colour(c_white);
}

void obj_surface_main::draw_shape() const {
  draw_set_colour(color);
  if (tool_type == tool::line) draw_line_width(line_start_x, line_start_y, cursor_x, cursor_y, tool_size);
  if (tool_type == tool::rectangle) draw_rectangle(line_start_x, line_start_y, cursor_x, cursor_y, tool_fill);
  if (tool_type == tool::oval) draw_ellipse(line_start_x, line_start_y, cursor_x, cursor_y, tool_fill);
  draw_set_colour(c_white);
}

void obj_surface_main::draw_sticker() const {
  draw_sprite_ext(sp_edit_stickers, sticker_type, cursor_x + 1, cursor_y + 1, 1, 1, 0, color, 1);
}

// eight drops in a round cloud
void obj_surface_main::draw_spray() const {
  for (int drop = 0; drop < 8; drop++) {
    const int across = 2 + drop / 2, down = 5 - drop / 2;
    const real dx = irandom_range(-across, across), dy = irandom_range(-down, down);
    draw_sprite_ext(sp_dot, 1, cursor_x + dx, cursor_y + dy, 1, 1, 0, color, 1);
  }
}
