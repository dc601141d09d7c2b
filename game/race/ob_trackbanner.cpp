#include "game/race/ob_trackbanner.h"

#include "game/global.h"
#include "game/rooms.h"

OBJECT(ob_trackbanner);

static std::string title() {
  if (room == rm_drag) {
    if (global.drag_track == track::fugi) return "FUJI RACEWAY:  1/4m";
    if (global.race_l == 0) return "TSUKUBA RACEWAY:  1/4m";
    if (global.race_l == 1) return "TSUKUBA RACEWAY:  1/2m";
    return global.race_l == 2 ? "TSUKUBA RACEWAY:  1m" : "";
  }
  if (global.mountains) return "WOLF CREEK PASS";
  if (global.snow || (global.night && !global.rain)) return "TOKYO CITY:  Highway";
  return "FUJI FIELDS:  Highway";
}

void ob_trackbanner::create() { alpha = 8; }

void ob_trackbanner::draw() {
  alpha -= 0.05;
  texture_set_interpolation(false);
  if (room == rm_drag || room == rm_cruise) {
    const real below_car = view_yview + view_hview - 112;
    draw_set_colour(c_black);  // a ground for the title, which lies over the instruments
    draw_set_alpha(clamp(alpha, 0, 1) * 0.7);
    draw_rectangle(view_xview + 88, below_car - 8, view_xview + 325, below_car + 20, false);
    draw_set_font(global.pixel_font);
    draw_set_halign(fa_right);
    draw_set_colour(c_white);
    draw_set_alpha(alpha);
    draw_text(view_xview + 292, below_car, title());
    draw_set_alpha(1);
    draw_set_halign(fa_left);
    draw_sprite_ext(sp_start, 12, view_xview - 140, below_car - 348, 1, 1, 0, c_white, alpha);
  }
  if (alpha <= 0) instance_destroy();
}
