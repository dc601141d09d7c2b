/*
 * Shows an advert once one is reported as loaded, passes the global flags to follow in each step,
 * and asks for the next advert when it goes.
 */
#include "game/online/ob_interstitial.h"

#include "game/global.h"
#include "runner/maths.h"
#include "runner/services.h"

OBJECT(ob_interstitial);

void ob_interstitial::create() {
  global.v_interstitial_show = global.v_interstitial_open = global.v_interstitial_close = global.v_interstitial_fail =
      0;
}

void ob_interstitial::step() {
  // Until the load flag is set did_play stays 0, so each step tries again.
  if (!did_play && global.v_interstitial_load) {
    did_play = 1;
    global.v_interstitial_load = 0;
    show_debug_message("SSC --- RUN --- ssc_interstitial_show");
    show_debug_message(string(isa_is_show("DefaultInterstitial")));
  } else if (!did_play) {
    show_debug_message("SSC ------------ interstitial is not available");
  }
  follow(global.v_interstitial_show || global.v_interstitial_open, global.v_interstitial_fail,
         global.v_interstitial_close);
}

void ob_interstitial::destroy() {
  // Cleared before loading, so a flag raised for the next advert isn't wiped.
  global.v_interstitial_load = 0;
  show_debug_message("SSC --- RUN --- ssc_interstitial_load");
  isa_is_load();
}
// Leaving a room doesn't run the destroy event by itself.
void ob_interstitial::room_end() { destroy(); }
