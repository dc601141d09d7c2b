/*
 * Draws compound shapes by issuing the runner's simple calls several times under changed colour,
 * blend mode, write mask or target. That state is global, so the functions put it back before they
 * return, mostly to fixed defaults and not to what the caller had set. The mask functions work as
 * a sequence: create the surface, render a car into it, then subtract one surface from another.
 */
#include "game/util/shapes.h"

#include "runner/room.h"

void draw_text_shadow(real x, real y, const std::string& text, colour c, colour shadow, real drop, real size) {
  draw_set_colour(shadow);
  draw_text_transformed(x, y + drop, text, size, size, 0);
  draw_set_colour(c);
  draw_text_transformed(x, y, text, size, size, 0);
}

void draw_darkness(real alpha) {
  constexpr int beyond = 100;  // a scene with a projection of its own shows more than the view
  draw_set_colour(c_black);
  draw_set_alpha(alpha);
  draw_rectangle(view_xview - beyond, view_yview - beyond, view_xview + view_wview + beyond,
                 view_yview + view_hview + beyond, false);
  // Colour and alpha end as white and 1, whatever they were before.
  draw_set_colour(c_white);
  draw_set_alpha(1);
}

void draw_row_on(const sprite& s, real frame, real row, real x, real from, real to, real xscale, colour c, real alpha) {
  // One source row, a single pixel high, is stretched by `to - from`: from 200 to 260 it becomes
  // 60 high. Without a gap nothing is drawn.
  if (to > from) draw_sprite_part_ext(s, frame, 0, row, sprite_get_width(s), 1, x, from, xscale, to - from, c, alpha);
}

void draw_rectangle_thick(real x1, real y1, real x2, real y2, real width) {
  draw_line_width(x1, y1, x2, y1, width);
  draw_line_width(x2, y1, x2, y2, width);
  draw_line_width(x1, y1, x1, y2, width);
  draw_line_width(x1, y2, x2, y2, width);
}

void draw_rectangle_thick_ext(real x1, real y1, real x2, real y2, real width, colour top, colour bottom, real slant) {
  draw_line_width_colour(x1 + slant, y1, x2 + slant, y1, width, top, top);
  draw_line_width_colour(x2 + slant, y1, x2, y2, width, top, bottom);
  draw_line_width_colour(x1 + slant, y1, x1, y2, width, top, bottom);
  draw_line_width_colour(x1, y2, x2, y2, width, bottom, bottom);
}

void draw_chrome_ext(const sprite& s, real frame, real split, real scale, real angle, real alpha, real x, real y,
                     colour blend) {
  // Without a split nothing at all is drawn, so the plain picture is up to the caller.
  if (split <= 0) return;
  draw_set_colour_write_enable(true, false, false, true);
  draw_sprite_ext(s, frame, x - split, y, scale, scale, angle, blend, alpha);
  draw_set_colour_write_enable(false, true, true, true);
  draw_sprite_ext(s, frame, x + split, y, scale, scale, angle, blend, alpha);
  draw_set_colour_write_enable(true, true, true, true);
}

surface mask_init(real w, real h) { return surface_create(w, h); }

void mask_render(const surface& mask, const sprite& car, real frame) {
  surface_set_target(mask);
  // Starts from opaque black; subtracting the car then takes the alpha away where the car is
  // opaque, which leaves a hole of its shape.
  draw_clear(c_black);
  draw_set_blend_mode(bm_subtract);
  d3d_set_fog(true, make_colour_rgb(255, 255, 254), 0, 100);
  draw_sprite(car, frame, 62, 58);
  d3d_set_fog(false, c_black, 0, 0);
  draw_set_blend_mode(bm_normal);
  surface_reset_target();
}

void mask_surface(const surface& mask, const surface& source) {
  // The first surface is the one that changes. Opaque black in `source` removes its alpha there
  // and leaves its colour alone.
  surface_set_target(mask);
  draw_set_blend_mode(bm_subtract);
  draw_surface(source, 0, 0);
  draw_set_blend_mode(bm_normal);
  surface_reset_target();
}

sprite scr_tex_wrap(const sprite& s, const sprite& pattern, real frame, real pattern_frame) {
  real w = sprite_get_width(s), h = sprite_get_height(s), x = sprite_get_xoffset(s), y = sprite_get_yoffset(s);
  // The caller's alpha is set aside, as the steps below need full strength.
  real alpha = draw_get_alpha();
  surface made = surface_create(w, h);
  surface_set_target(made);
  draw_clear_alpha(c_black, 0);
  draw_set_alpha(1);
  draw_sprite(s, frame, x, y);
  draw_set_blend_mode(bm_subtract);  // leaves the outline, in black
  draw_rectangle_colour(0, 0, w, h, c_white, c_white, c_white, c_white, false);
  draw_set_blend_mode(bm_add);
  draw_sprite_ext(pattern, pattern_frame, sprite_get_xoffset(pattern), sprite_get_yoffset(pattern), 1, 1, 0, c_white,
                  0.5);
  draw_set_blend_mode(bm_normal);
  surface_reset_target();
  sprite result = sprite_create_from_surface(made, 0, 0, w, h, false, false, x, y);
  surface_free(made);
  draw_set_alpha(alpha);
  return result;
}
