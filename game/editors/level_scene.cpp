// What the level editor shows of the street: its layers, and marks on them while they are edited.
#include "game/car/ob_car.h"
#include "game/editors/ob_level_maker.h"
#include "game/global.h"

namespace {
constexpr int smear_reach = 100;  // the road is drawn so far beyond the view's right edge
// If the view moves by 20 pixels between two frames, the strength is 0.02.
constexpr double smear = 0.001;   // of the picture, for each pixel that the view has moved
constexpr double to_the_left = 3.14159265359;
}  // namespace

// Paints from back to front: background layers, street, guidelines, boxes. The layers come before
// the boxes, so a change made in a box shows from the next frame on.
void ob_level_maker::draw() {
  draw_set_font(fnt_editor);
  draw_set_halign(fa_left);
  draw_set_valign(fa_top);
  draw_layers(level_bg_layer);
  if (global.isShaderEnabled) draw_blurred_street();
  else draw_layers(level_layer);
  // Must follow the blur, which needs the old value, and precede `draw_boxes`, which may move the
  // view. A jump made there thus counts as movement in the next frame.
  view_xview_prev = view_xview;

  if (editing()) {
    if (draw_lines) draw_guidelines();
    draw_boxes();
  }
  if (disable_car) drag_layer();  // the boxes had the first pick of the press
}

// Draws by rising depth, and by index within a depth, so depth 0 lies at the back. `draw_layer`
// sets `mouse_in_layer` anew each time it finds the mouse on a layer, so the last one, which lies
// on top, wins. Both countdowns lose one per call.
void ob_level_maker::draw_layers(level_table& table) {
  draw_set_colour(c_white);
  table.mouse_in_layer = -1;
  if (table.selected > 0) table.selected--;
  if (table.layer_depth_change > 0) table.layer_depth_change--;
  for (int depth = 0; depth < max_layers; depth++)
    for (int layer = 0; layer <= table.layers_activated; layer++)
      if (table.rows[size_t(layer)].depth == depth) draw_layer(table, layer);
}

const background& ob_level_maker::image_of(const level_row& row) const {
  return level_background[size_t(row.type)][size_t(row.image)];
}

// The first case that applies wins: the blue glow of a changed depth, then the fade from black of
// the whole table, then the grey of the current layer. While the glow lasts, layers at other
// depths are plain white.
colour ob_level_maker::tint_of(level_table& table, int layer) {
  const bool same_depth = table.rows[size_t(layer)].depth == table.chosen().depth;
  if (table.layer_depth_change > 0)
    return merge_colour(c_white, c_blue, same_depth ? table.layer_depth_change * 0.1 : 0);
  if (table.selected > 0) return merge_colour(c_white, c_black, table.selected * 0.1);
  if (layer != table.current_layer || &table != &edited() || !disable_car) return c_white;
  const bool at_hand = (mouse_check_button(mb_left) && !mouse_in_box) || instance_exists<ob_level_rightclick>();
  return at_hand ? c_gray : c_silver;
}

void ob_level_maker::draw_layer(level_table& table, int layer) {
  const level_row& row = table.rows[size_t(layer)];
  const background& image = image_of(row);
  const colour tint = tint_of(table, layer);
  real x = row.x;
  if (&table == &level_bg_layer && parralax_on) {
    // At 100 percent a layer moves along with the view and seems to stand still; at 0 it stays in
    // the world like the street. With the view at 1000, 25 percent shifts it by 250. Half of what
    // the view is wider than `base_w` is added first, so that the reckoning holds at other zooms.
    const real middle = view_xview + floor((view_wview - global.base_w) * 0.5);
    x += middle * level_bg_parralax[row.depth] * 0.01;
  }

  const real width = background_get_width(image);
  // An endless layer is tiled, and the loop below does nothing for it, as its repeat is below 1.
  if (row.repeat == level_row::endless) draw_background_tiled_ext(image, x, row.y, 1, 1, tint, 1);
  for (int n = 0; n < row.repeat; n++) draw_background_ext(image, x + n * width, row.y, 1, 1, 0, tint, 1);

  if (!editing() || &table != &edited()) return;
  // Three pictures of 200 make a box 600 wide. For an endless layer the right edge means nothing,
  // so it is left out of the mouse test, and `draw_marks` uses just its left, top and bottom.
  const box place = {x, row.y, x + width * row.repeat, row.y + background_get_height(image)};
  // While the left button is held, no layer is set here and `mouse_in_layer` stays at the -1 from
  // `draw_layers`.
  if (row.repeat != level_row::endless && !mouse_in_box && !mouse_check_button(mb_left) &&
      point_in_rectangle(mouse_x(), mouse_y(), place.left, place.top, place.right, place.bottom))
    table.mouse_in_layer = layer;
  if (draw_lines) draw_marks(table, layer, place);
}

void ob_level_maker::draw_marks(level_table& table, int layer, box place) {
  const level_row& row = table.rows[size_t(layer)];
  const bool chosen = layer == table.current_layer, same_depth = row.depth == table.chosen().depth;
  draw_set_alpha(same_depth ? 0.75 : 0.5);
  draw_set_colour(same_depth ? c_white : c_silver);
  // The layer under the mouse has its own shade, unless it is the chosen one, whose outline turns
  // aqua after the labels are drawn.
  if (layer == table.mouse_in_layer && !chosen) draw_set_colour(merge_colour(c_white, c_silver, 0.75));
  draw_text(place.left + 2, place.top - 27, "Layer Group: " + string(layer));
  draw_text(place.left + 2, place.top - 12, "Layer Depth: " + string(row.depth));

  if (chosen) draw_set_colour(merge_colour(c_white, c_aqua, 0.9));
  const real left = place.left - 0.5, top = place.top - 0.5, right = place.right - 0.5, bottom = place.bottom - 0.5;
  if (row.repeat == level_row::endless) {
    draw_line_width(left, top, left, bottom, 1);
    if (&table == &level_layer)
      for (int way : {20, -20}) draw_arrow(left, place.top + 20, left + way, place.top + 20, 2);
  } else {
    draw_rectangle(left, top, right, bottom, true);
    draw_line(left, top, right, bottom);
    draw_line(left, bottom, right, top);
    // Short ticks at the top and bottom show where one picture ends and the next begins: at 200
    // and 400 for three pictures of 200.
    for (int n = 1; n < row.repeat; n++) {
      const real seam = left + (right - left) / row.repeat * n;
      draw_line(seam, top, seam, top + 20);
      draw_line(seam, bottom - 20, seam, bottom);
    }
  }
  // Colour and alpha hold for everything drawn later, so they are put back.
  draw_set_colour(c_white);
  draw_set_alpha(1);
}

// On a test drive the street smears as fast as it passes.
void ob_level_maker::draw_blurred_street() {
  const real width = view_wview + smear_reach, height = view_hview + 10;
  // A surface can be lost at any time, and the view changes its size with the zoom. Sizes are
  // compared rounded, as the surface was made with whole numbers; otherwise a fractional width
  // would make a new one each frame.
  if (!surface_exists(bgsurf) || surface_get_width(bgsurf) != round(width) ||
      surface_get_height(bgsurf) != round(height))
    bgsurf = surface_create(round(width), round(height));
  surface_set_target(bgsurf);
  draw_clear_alpha(c_black, 0);
  // The layers draw at their places in the world. This shift brings the view's corner to the
  // corner of the surface, and must be undone before the surface itself is drawn.
  d3d_transform_set_translation(-view_xview, -view_yview, 0);
  draw_layers(level_layer);
  d3d_transform_set_identity();
  surface_reset_target();

  real moved = view_xview_prev - view_xview;
  // When the zoom changes, the view's edge can shift without any driving, so for that frame the
  // movement comes from the car's own figures. This path needs an `ob_car` to exist.
  if (zoom_prev != global.zoom) {
    const auto& car = first<ob_car>();
    moved = car.xspeed * car.current_car_xpos * car.no_traction;
    zoom_prev = global.zoom;
  }
  shader_set(shader_motionBlur);
  shader_set_uniform_f(shader_get_uniform(shader_motionBlur, "u_vRatio"), 1);
  // Movement of 0.1 pixels or less counts as standing still. The sign is kept: a view going right
  // by 20 gives -0.02.
  shader_set_uniform_f(shader_get_uniform(shader_motionBlur, "u_amplitude"), abs(moved) > 0.1 ? moved * smear : 0);
  shader_set_uniform_f(shader_get_uniform(shader_motionBlur, "u_angle"), to_the_left);
  draw_set_blend_mode_ext(bm_one, bm_inv_src_alpha);  // the mean of colour and nothing has its alpha in it already
  draw_surface(bgsurf, view_xview, view_yview);
  draw_set_blend_mode(bm_normal);
  shader_reset();
}

void ob_level_maker::draw_guidelines() const {
  // The text keeps to the top of the view but never goes below -120. With the view at -300 it
  // stands at -296; with the view at 0 it stays at -120, out of sight.
  const real top = view_yview - 5, bottom = view_yview + view_hview + 5, text_top = min(view_yview + 4, -120);
  draw_set_font(global.pixel_font);
  draw_set_alpha(0.5);
  draw_set_colour(c_green);
  draw_line_width(-2, top, -2, bottom, 3);
  draw_text(4, text_top, "START");
  draw_set_colour(c_red);
  draw_line_width(-2000, top, -2000, bottom, 3);
  draw_text(-1994, text_top, "LEVEL LIMIT: LEFT");
  // The lanes lie 30 apart and run across the whole view, while the two upright lines stand at
  // fixed places in the world.
  for (int lane : {368, 338, 308, 278, 248}) draw_line_width(view_xview, lane, view_xview + view_wview, lane, 2);
  draw_set_colour(c_white);
  draw_set_alpha(1);
}
