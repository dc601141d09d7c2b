// Everything that is seen. One drawing state for everybody: it stays as the last drawer left it.
#pragma once
#include "runner/assets.h"
#include "runner/maths.h"

// Only named here: a handle can be held and copied without knowing what is behind it.
struct made_surface;

// An off-screen picture. It may be lost at any time: ask surface_exists, and make it anew.
struct surface {
  // Copies of a handle share one picture. Two handles are equal when they share it, not when their
  // pixels look alike, and two empty handles are equal as well.
  std::shared_ptr<made_surface> made;
  friend bool operator==(const surface& a, const surface& b) { return a.made == b.made; }
};
extern surface application_surface;
// False when a late step is made up for: Draw handlers run, but what they paint on application_surface is dropped.
// Who paints a surface anew for each picture may leave it out.
bool picture_is_seen();

// A whole frame or surface as shaders and primitives see it: coordinates run from 0 to 1 over it.
struct card_texture;
// Holds a share of the card's texture, which therefore lives at least as long as the handle. An
// empty one has a size of 1 by 1, so that dividing by it gives a finite number.
struct texture {
  std::shared_ptr<card_texture> made;
  int width = 1, height = 1;
};

// Both directions start at 0, and the setters take plain numbers: fa_left given to draw_set_valign
// compiles and means fa_top.
enum { fa_left = 0, fa_center = 1, fa_right = 2, fa_top = 0, fa_middle = 1, fa_bottom = 2 };
// The numbers are fixed by hand and leave out 2. The setter takes the enum, so a bare number
// doesn't compile.
enum blend_mode { bm_normal = 0, bm_add = 1, bm_subtract = 3 };
enum blend_factor { bm_zero, bm_one, bm_src_colour, bm_dest_colour, bm_src_alpha, bm_inv_src_alpha };
// In a strip each further point continues from those before: four points make three joined lines,
// or two triangles that share a side.
enum primitive_kind { pr_linestrip, pr_trianglestrip };

// state
void draw_set_colour(colour c);
// Stays for everybody who draws later. Whoever lowers it puts it back, as boxes_draw does after
// dimming the game.
void draw_set_alpha(real a);
// Lets a drawer note the value it found and restore it afterwards.
real draw_get_alpha();
colour draw_get_colour();
void draw_set_blend_mode(blend_mode m);
// The first factor weighs what is painted, the second what is already there. With bm_src_alpha and
// bm_inv_src_alpha, an alpha of 0.25 mixes a quarter of the new with three quarters of the old.
void draw_set_blend_mode_ext(blend_factor source, blend_factor target);
// One switch for each channel, which holds until the next call. Switching off a channel leaves its
// old values in the target.
void draw_set_colour_write_enable(real r, real g, real b, real a);
void d3d_set_fog(real on, colour c, real start, real end);
// Moves everything drawn afterwards, until d3d_transform_set_identity ends it.
void d3d_transform_set_translation(real x, real y, real z);
void d3d_transform_set_identity();
void d3d_set_projection_ortho(real x, real y, real w, real h, real angle);
// The other spelling only forwards, so both work on the same state.
inline void draw_set_color(colour c) { draw_set_colour(c); }
inline colour draw_get_color() { return draw_get_colour(); }
inline void draw_set_color_write_enable(real r, real g, real b, real a) { draw_set_colour_write_enable(r, g, b, a); }

// sprites: s, frame, place, scales, angle, colour, alpha
void draw_sprite(const sprite& s, real frame, real x, real y);
void draw_sprite_ext(const sprite& s, real frame, real x, real y, real xs, real ys, real angle, colour c, real a);
// Here w and h are the size on the target, whereas xs and ys elsewhere are factors on the sprite's
// own size.
void draw_sprite_stretched(const sprite& s, real frame, real x, real y, real w, real h);
void draw_sprite_stretched_ext(const sprite& s, real frame, real x, real y, real w, real h, colour c, real a);
// Left, top, w and h cut a piece out of the frame; x and y say where that piece goes.
void draw_sprite_part(const sprite& s, real frame, real left, real top, real w, real h, real x, real y);
void draw_sprite_part_ext(const sprite& s, real frame, real left, real top, real w, real h, real x, real y, real xs,
                          real ys, colour c, real a);
void draw_sprite_general(const sprite& s, real frame, real left, real top, real w, real h, real x, real y, real xs,
                         real ys, real angle, colour c1, colour c2, colour c3, colour c4, real a);
// Each corner has a place of its own, so the picture can be skewed, which scales and an angle
// can't do.
void draw_sprite_pos(const sprite& s, real frame, real x1, real y1, real x2, real y2, real x3, real y3, real x4,
                     real y4, real a);
real sprite_get_width(const sprite& s);
real sprite_get_height(const sprite& s);
real sprite_get_number(const sprite& s);
real sprite_get_xoffset(const sprite& s);
real sprite_get_yoffset(const sprite& s);
real sprite_get_bbox_left(const sprite& s);
real sprite_get_bbox_top(const sprite& s);
real sprite_get_bbox_right(const sprite& s);
real sprite_get_bbox_bottom(const sprite& s);
// Four numbers in that order, so the width of the opaque part comes from the third and the first.
arr<real> sprite_get_bbox(const sprite& s, real frame);  // left, top, right, bottom edge of one frame's opaque part
arr<real> sprite_get_uvs(const sprite& s, real frame);   // left, top, right, bottom of the whole frame in its texture
std::string sprite_get_name(const sprite& s);
bool sprite_exists(const sprite& s);
sprite sprite_duplicate(const sprite& s);
void sprite_delete(const sprite& s);
void sprite_set_offset(const sprite& s, real x, real y);
bool sprite_save(const sprite& s, real frame, const std::string& file);
sprite sprite_add(const std::string& file, real frames, real removeback, real smooth, real xo, real yo);
real sprite_load_id(const sprite& s);  // the "id" by which async_image_loaded names a sprite that came from the web
sprite sprite_create_from_surface(const surface& s, real x, real y, real w, real h, real removeback, real smooth,
                                  real xo, real yo);

// backgrounds
void draw_background(const background& b, real x, real y);
void draw_background_ext(const background& b, real x, real y, real xs, real ys, real angle, colour c, real a);
void draw_background_tiled_ext(const background& b, real x, real y, real xs, real ys, colour c, real a);
// tiled, but not downwards
void draw_background_across(const background& b, real x, real y, colour c = c_white, real a = 1);
real background_get_width(const background& b);
real background_get_height(const background& b);
std::string background_get_name(const background& b);
bool background_exists(const background& b);
background background_add(const std::string& file, real removeback, real smooth);
void background_delete(const background& b);

// text; `#` breaks the line, except in draw_text_plain
void draw_text_string(real x, real y, const std::string& t);
// For text that players or servers wrote, where a # is just a letter.
void draw_text_plain(real x, real y, const std::string& t);
void draw_text_transformed_string(real x, real y, const std::string& t, real xs, real ys, real angle);
void draw_text_ext_string(real x, real y, const std::string& t, real separation, real width);
template <class T>
void draw_text(real x, real y, const T& t) {
  // Turns numbers and other values into text first. Only this thin layer is a template; the
  // drawing itself stays out of the header.
  draw_text_string(x, y, string(t));
}
template <class T>
void draw_text_transformed(real x, real y, const T& t, real xs, real ys, real angle) {
  draw_text_transformed_string(x, y, string(t), xs, ys, angle);
}
template <class T>
void draw_text_ext(real x, real y, const T& t, real separation, real width) {
  draw_text_ext_string(x, y, string(t), separation, width);
}
// Measuring depends on it as well: string_width and string_height go by the font set last, so set
// it before laying out text, not just before drawing.
void draw_set_font(font f);
void draw_set_halign(real how);
void draw_set_valign(real how);
bool font_exists(font f);
bool font_has(font f, const std::string& letters);  // all of them can be read there
std::string without_accents(const std::string& letter);
font font_add_sprite_ext(const sprite& s, const std::string& characters, real proportional, real separation);
real string_width(const std::string& t);
real string_height(const std::string& t);
// Give these the same separation and width as draw_text_ext, or the measured lines won't be the
// drawn ones.
real string_width_ext(const std::string& t, real separation, real width);
real string_height_ext(const std::string& t, real separation, real width);

// shapes; corners in any order, the right and bottom pixel belongs to them
void draw_rectangle(real x1, real y1, real x2, real y2, real outline);
void draw_rectangle_colour(real x1, real y1, real x2, real y2, colour c1, colour c2, colour c3, colour c4,
                           real outline);
void draw_line(real x1, real y1, real x2, real y2);
void draw_line_width(real x1, real y1, real x2, real y2, real w);
void draw_line_width_colour(real x1, real y1, real x2, real y2, real w, colour c1, colour c2);
inline void draw_rectangle_color(real x1, real y1, real x2, real y2, colour c1, colour c2, colour c3, colour c4,
                                 real outline) {
  draw_rectangle_colour(x1, y1, x2, y2, c1, c2, c3, c4, outline);
}
inline void draw_line_width_color(real x1, real y1, real x2, real y2, real w, colour c1, colour c2) {
  draw_line_width_colour(x1, y1, x2, y2, w, c1, c2);
}
void draw_ellipse(real x1, real y1, real x2, real y2, real outline);
void draw_roundrect_ext(real x1, real y1, real x2, real y2, real rx, real ry, real outline);
void draw_roundrect_colour_ext(real x1, real y1, real x2, real y2, real rx, real ry, colour c1, colour c2,
                               real outline);
inline void draw_roundrect_color_ext(real x1, real y1, real x2, real y2, real rx, real ry, colour c1, colour c2,
                                     real outline) {
  draw_roundrect_colour_ext(x1, y1, x2, y2, rx, ry, c1, c2, outline);
}
void draw_triangle(real x1, real y1, real x2, real y2, real x3, real y3, real outline);
void draw_arrow(real x1, real y1, real x2, real y2, real size);
// Points go between a begin and draw_primitive_end, in the order that the strip needs. The
// coloured texture points belong to the begin that takes a texture.
void draw_primitive_begin(primitive_kind kind);
void draw_primitive_begin_texture(primitive_kind kind, const texture& t);
void draw_vertex_colour(real x, real y, colour c, real a);
void draw_vertex_texture_colour(real x, real y, real u, real v, colour c, real a);
void draw_primitive_end();
inline void draw_vertex_color(real x, real y, colour c, real a) { draw_vertex_colour(x, y, c, a); }
inline void draw_vertex_texture_color(real x, real y, real u, real v, colour c, real a) {
  draw_vertex_texture_colour(x, y, u, v, c, a);
}
void draw_clear(colour c);
void draw_clear_alpha(colour c, real a);

// surfaces
surface surface_create(real w, real h);
bool surface_exists(const surface& s);
// The handle is passed as const and can't be emptied here, so the caller still holds a pointer
// afterwards. Ask surface_exists, not whether the pointer is set.
void surface_free(const surface& s);
void surface_resize(const surface& s, real w, real h);
real surface_get_width(const surface& s);
real surface_get_height(const surface& s);
// What is drawn afterwards goes to this surface until surface_reset_target; each call needs its
// partner, also on an early return.
void surface_set_target(const surface& s);
void surface_reset_target();
void draw_surface(const surface& s, real x, real y);
void draw_surface_ext(const surface& s, real x, real y, real xs, real ys, real angle, colour c, real a);
void draw_surface_stretched(const surface& s, real x, real y, real w, real h);
void draw_surface_part_ext(const surface& s, real left, real top, real w, real h, real x, real y, real xs, real ys,
                           colour c, real a);
// The target comes first, the source last.
void surface_copy(const surface& to, real x, real y, const surface& from);
colour surface_getpixel(const surface& s, real x, real y);
bool surface_save(const surface& s, const std::string& file);
void surfaces_lose_all();  // for tests: what a phone does when the player takes a call

// textures and shaders
texture sprite_get_texture(const sprite& s, real frame);
texture surface_get_texture(const surface& s);
// The size of one pixel in coordinates that run from 0 to 1: for a width of 64 it is 1/64, or
// 0.015625. Shaders use it to step to the neighbouring pixel.
real texture_get_texel_width(const texture& t);
real texture_get_texel_height(const texture& t);
void texture_set_interpolation(real on);
void texture_set_interpolation_ext(real sampler, real on);
// When on, coordinates beyond 1 start over, so that 1.25 reads the same place as 0.25.
void texture_set_repeat(real on);
void texture_set_stage(real sampler, const texture& t);
constexpr shader shd_pal_swapper{0}, shd_pal_swapper_texture{1}, shader_motionBlur{2}, sh_blur{3};
void shader_set(shader s);
void shader_reset();
bool shader_is_compiled(shader s);
// Finds the number by which the setters below know a value. They take no shader, so they speak to
// the one that is set: call shader_set first.
real shader_get_uniform(shader s, const char* name);
real shader_get_sampler_index(shader s, const char* name);
void shader_set_uniform_f(real uniform, real a);
void shader_set_uniform_f(real uniform, real a, real b);
void shader_set_uniform_f(real uniform, real a, real b, real c);
void shader_set_uniform_f(real uniform, real a, real b, real c, real d);
