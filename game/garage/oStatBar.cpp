/*
 * Draws a slanted bar from several fills laid over each other. Each step holds the wanted shares
 * within 0 to 1 and lets the shown ones glide after them; drawing reads only the shown ones. The
 * fills go from back to front, so a shorter one leaves the end of a longer one visible.
 */
#include "game/garage/oStatBar.h"

#include "game/garage/hub_board.h"
#include "game/global.h"
#include "game/util/ease.h"
#include "game/util/shapes.h"

OBJECT(oStatBar);

constexpr double slant = 2, outline = 2, separator = 3, shown_from = 0.009;

void oStatBar::begin_step() {
  percentage = clamp(percentage, 0, 1);
  percentage_g = clamp(percentage_g, 0, 1);
  glide(current_percentage, percentage, 0.2);
  glide(current_percentage_g, percentage_g, 0.2);
  glide(current_percentage_b, clamp(percentage_b, 0, 1), 0.2);
}

void oStatBar::fill(const sprite& s, real share, real alpha) const {
  if (share <= shown_from) return;
  draw_sprite_pos(s, 0, x + slant + outline, y + outline - 1, x + bar_width * share + slant, y + outline - 1,
                  x + bar_width * share, y + bar_height, x + outline - 2, y + bar_height, alpha);
}

void oStatBar::draw() {
  hub_board board;
  const real has = current_percentage, would = current_percentage_g;
  const sprite_asset own = global.carshop && !global.tuning ? spr_bar2 : spr_bar;
  // A `would` of 0 means that no part is tried, so it must not count as a loss.
  const bool more = would > has, less = would < has && would > 0 && !global.carshop;

  texture_set_interpolation(false);
  draw_sprite_pos(spr_back, 0, x + slant + outline, y + outline - 1, x + bar_width + slant + 1, y + outline - 1,
                  x + bar_width + 1, y + bar_height, x + outline, y + bar_height, 0.7);
  fill(spr_barb, current_percentage_b, 1);
  if (more) fill(less_is_better ? spr_bar3 : spr_barg, would, 0.8);
  if (less) fill(less_is_better ? spr_barg : spr_bar3, has, 1);
  // With 0.6 now and 0.4 after, the loss is filled up to 0.6 and this covers it up to 0.4: the
  // stretch between them shows what would go.
  fill(own, less ? would : has, 1);

  draw_set_alpha(0.5);
  for (int n = 1; n < bar_sections; n++) {
    const real at = x + bar_width / bar_sections * n;
    draw_line_width_colour(at + slant, y, at, y + bar_height, separator, c_black, c_dkgray);
  }
  draw_set_alpha(1);
  draw_rectangle_thick_ext(x, y, x + bar_width, y + bar_height, outline, c_black, c_dkgray, slant);
}
