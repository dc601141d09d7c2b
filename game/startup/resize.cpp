/*
 * Works out the view's size from the screen's shape, then gives the drawing surface the screen's
 * size. Both public functions go through fit_view(), and leave the surface alone when it refuses a
 * size.
 */
#include "game/startup/resize.h"

#include "game/global.h"
#include "game/race/ob_hud.h"
#include "game/rooms.h"
#include "runner/input.h"
#include "runner/room.h"
#include "runner/services.h"

constexpr real widest = 2.4;  // menus need the height; a race gains from any width

static bool fit_view(real w, real h) {
  // Keeps the divisions below from meeting a zero.
  if (w <= 0 || h <= 0) return false;
  const bool race = here().race;
  window_limit_picture(race ? real(0) : widest);
  global.new_base_w = race ? max(global.base_w, global.base_h * w / h) : global.base_w;
  // A screen of 3000 by 1000 has the shape 3. A menu counts it as 2.4; a race gets a width of 3 *
  // base_h, if that exceeds base_w, and keeps the height base_h.
  global.new_base_h = global.new_base_w / (race ? w / h : min(w / h, widest));
  view_wview = view_wport = global.new_base_w;
  view_hview = view_hport = global.new_base_h;
  for (auto& hud : all<ob_hud>()) hud.fit_view();
  return true;
}

void scr_screen_resize() {
  const bool phone = os_type == os_ios || os_type == os_android;
  const real w = phone ? display_get_width() : window_get_width();
  const real h = phone ? display_get_height() : window_get_height();
  if (fit_view(w, h)) surface_resize(application_surface, w, h);
}

void scr_resize_screen() {
  auto w = get_integer("width", display_get_width());
  auto h = get_integer("height", display_get_height());
  if (!w || !h || !fit_view(*w, *h)) return;
  if (os_type == os_windows && !window_get_fullscreen()) window_set_size(*w, *h);
  surface_resize(application_surface, *w, *h);
}
