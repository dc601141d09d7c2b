// Screens, and what they ask of one another
#pragma once
#include "game/objects.h"

// From which shape of the picture on, its width by its height, a screen is laid out for one that is low. Each has
// something else that would be covered or cut off.
namespace low_from {
constexpr real dyno = 640 / 359.0;  // whatever is wider than 16:9: the instrument would hide the car
constexpr real part_shop = 1.97;    // its upper shelf
constexpr real others = 2;          // buttons and panels, see `isWidescreen`
}  // namespace low_from

struct screen_globals {
  real gamestart, title2, main_menu, game_menu;
  real back;        // leave this screen
  real game_close;  // 1: save and quit; then 2
  real inapp_menu;  // the store is open; every other button waits
  real si;          // what the next ob_banner says
  std::string keyboardString;
  real zoom = 1, isWidescreen, isTallscreen, view_scale_set, isShaderEnabled;
  font pixel_font, ticker_font;

  // The picture is base_w wide; its height follows from the window's shape.
  real base_w = 640, base_h = 360, new_base_w = 640, new_base_h = 360;

  real disable_debug_scripts = 1;  // 0 with the developer setting
};
