/*
 * Keeps the view's width at `base_w`, derives its height from the screen's shape and sizes the
 * application surface to the screen itself.
 */
#include "game/util/resize.h"

#include "game/race/ob_hud.h"
#include "game/startup/ob_settings.h"
#include "runner/input.h"
#include "runner/room.h"
#include "runner/services.h"

// A size without area is refused before anything changes, which also prevents a division by zero.
// With a `base_w` of 480, 1920 by 1080 gives a height of 270.
static bool fit(ob_settings& settings, real w, real h) {
  if (w <= 0 || h <= 0) return false;
  settings.new_base_h = settings.base_w * h / w;
  view_wview = view_wport = settings.base_w;
  view_hview = view_hport = settings.new_base_h;
  surface_resize(application_surface, w, h);
  return true;
}

void scr_screen_resize(ob_settings& settings) {
  bool phone = os_type == os_ios || os_type == os_android;
  bool fits = phone ? fit(settings, display_get_width(), display_get_height())
                    : fit(settings, window_get_width(), window_get_height());
  if (fits) settings.new_base_w = settings.base_w;
}

void scr_resize_screen() {
  auto w = get_integer("width", display_get_width());
  auto h = get_integer("height", display_get_height());
  if (!w || !h || !fit(first<ob_settings>(), *w, *h)) return;
  if (os_type == os_windows && !window_get_fullscreen()) window_set_size(*w, *h);
  // The huds hold their own copy of the view's size.
  for (auto& hud : all<ob_hud>()) {
    hud.gui_set_w = view_wview;
    hud.gui_set_h = view_hview;
  }
}
