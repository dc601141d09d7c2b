/*
 * Shows the name of the track and a flag over the start of a race, then removes itself. The one
 * state is alpha: it starts at 8 and loses 0.05 per draw, so the card is fully there for about 140
 * frames and fades during the last 20.
 */
#include "game/race/ob_trackbanner.h"

#include "content/frames/menu.h"
#include "game/car/raceway.h"
#include "game/global.h"
#include "game/race/race_background.h"
#include "game/rooms.h"

OBJECT(ob_trackbanner);

static std::string title() {
  if (room == rm_drag) {
    const std::string length = global.race_l == 0 ? "1/4m" : global.race_l == 1 ? "1/2m" : "1m";
    return raceway().title + (":  " + length);
  }
  if (global.mountains) return "WOLF CREEK PASS";
  return highway_in_town() ? "TOKYO CITY:  Highway" : "FUJI FIELDS:  Highway";
}

void ob_trackbanner::create() { alpha = 8; }

void ob_trackbanner::draw() {
  alpha -= 0.05;
  texture_set_interpolation(false);
  const real line = view_yview + 54;  // above the cars, below the clocks
  draw_set_colour(c_black);
  // Clamped before the 0.7, or the box would be solid black while alpha is still far above 1.
  draw_set_alpha(clamp(alpha, 0, 1) * 0.7);
  draw_rectangle(view_xview + 120, line - 8, view_xview + 357, line + 20, false);
  draw_set_font(global.pixel_font);
  draw_set_halign(fa_right);
  draw_set_colour(c_white);
  draw_set_alpha(alpha);
  draw_text(view_xview + 324, line, title());
  draw_set_alpha(1);
  draw_set_halign(fa_left);
  draw_sprite_ext(sp_start, start::flag, view_xview - 108, line - 348, 1, 1, 0, c_white, alpha);
  if (alpha <= 0) instance_destroy();
}
