/*
 * Draws the level emblem and the bar of progress on a panel_sheet, and works out how much
 * experience a level takes. Places and sizes of the bar are multiplied by on.size, so it grows
 * with the panel.
 */
#include "game/ui/level.h"

#include "content/frames/dialogs.h"

constexpr real bar_x = 183, bar_y = 218;

// Level 0 takes 1500 and level 1 takes 1584; from level 100 on it no longer grows.
real experience_needed(real level) { return round(1500 * power(1.056, clamp(level, 0, 100))); }

// Green, blue, red: it shows from afar how good a driver is.
static colour rank_colour(real level) {
  const colour beginner = make_colour_hsv(93, 208, 205), skilled = make_colour_hsv(157, 200, 209),
               master = make_colour_hsv(0, 190, 200);
  // Level 249 gives 0.5, half way from green to blue; 499 gives 1, pure blue; 749 gives 1.5. The
  // highest level gets a dark grey instead.
  const real rank = clamp((level + 1) * 0.002, 0, 2);
  if (level == highest_level) return make_colour_hsv(40, 40, 40);
  return rank <= 1 ? merge_colour(beginner, skilled, rank) : merge_colour(skilled, master, rank - 1);
}

void draw_level_emblem(const panel_sheet& on, real level, real shine) {
  const colour rank = rank_colour(level);
  on.layer(panel_part::emblem, rank);
  if (shine > 0) {
    draw_set_blend_mode(bm_add);
    // With the sheet at alpha 0.5, a shine of 0.3 gives 0, so the glow is gone before a fading
    // panel is.
    panel_sheet{on.x, on.y, on.size, clamp(on.alpha - (1 - shine), 0, 1)}.layer(panel_part::emblem, rank);
    draw_set_blend_mode(bm_normal);
  }
  // 250 gives 2 and so the second rim; below 100 there is none, and 999 gets a tenth.
  const int hundreds = level == highest_level ? 10 : int(level / 100);
  if (hundreds > 0) on.layer(panel_part::emblem_rims[hundreds - 1]);
}

void draw_level_bar(const panel_sheet& on, real level, real filled, real shine) {
  const auto bar = [&](real alpha) {
    draw_sprite_ext(sp_bar_xp, 0, on.x + bar_x * on.size, on.y + bar_y * on.size, filled * on.size, on.size, 0, c_white,
                    alpha);
  };
  if (filled > 0) bar(1);
  if (filled > 0 && shine > 0) {
    draw_set_blend_mode(bm_add);
    bar(shine);
    draw_set_blend_mode(bm_normal);
  }
  draw_set_halign(fa_center);
  draw_set_valign(fa_top);
  // on a dark ground of its own, as the bar is bright; below it one sees how far that has come
  const std::string percent = string(floor(filled * 100)) + "%";
  // The width depends on the font that the caller has set. The percentage is rounded down, so
  // 0.999 still shows 99%.
  const real middle = bar_x + 75, half = string_width(percent) / 2 + 4;
  const box ground = on.area(middle - half, bar_y, middle + half, bar_y + 10);
  draw_set_colour(make_colour_rgb(18, 18, 22));
  draw_rectangle(ground.left, ground.top, ground.right, ground.bottom, false);
  draw_set_colour(c_white);
  on.write(middle, bar_y - 2, percent);
  on.write(167, level < 100 ? 209 : 211, string(level), level < 100 ? 1.2 : 1);
}
