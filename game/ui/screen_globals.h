// Screens, and what they ask of one another
#pragma once
#include "game/objects.h"

struct screen_globals {
  real gamestart, title2, main_menu, game_menu;
  real back;  // leave this screen
  real si;    // what the next ob_banner says
  std::string keyboardString;
  real zoom = 1, isWidescreen, isTallscreen, view_scale_set, isShaderEnabled;
  font pixel_font, ticker_font;
};
