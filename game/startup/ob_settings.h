#pragma once
#include "game/objects.h"

struct ob_settings : instance {
  real base_w, base_h;         // the view that layouts are made for
  real disable_debug_scripts;  // 0 = the developer's keys answer
  real v_interstitial_init;  // the adverts are ready

  ob_settings() {
    depth = -99999999999999;
    persistent = 1;
  }
};
