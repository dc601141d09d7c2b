#include "game/store/ob_interstitial.h"

#include "game/startup/ob_settings.h"
#include "runner/maths.h"
#include "runner/services.h"

OBJECT(ob_interstitial);

void ob_interstitial::create() {
  auto& adverts = first<ob_settings>();
  adverts.v_interstitial_show = adverts.v_interstitial_open = adverts.v_interstitial_close =
      adverts.v_interstitial_fail = 0;
}

void ob_interstitial::step() {
  auto& adverts = first<ob_settings>();
  if (!did_play && adverts.v_interstitial_load) {
    did_play = 1;
    adverts.v_interstitial_load = 0;
    show_debug_message("SSC --- RUN --- ssc_interstitial_show");
    show_debug_message(string(isa_is_show("DefaultInterstitial")));
  } else if (!did_play) {
    show_debug_message("SSC ------------ interstitial is not available");
  }
  follow(adverts.v_interstitial_show || adverts.v_interstitial_open, adverts.v_interstitial_fail,
         adverts.v_interstitial_close);
}

void ob_interstitial::destroy() {
  first<ob_settings>().v_interstitial_load = 0;
  show_debug_message("SSC --- RUN --- ssc_interstitial_load");
  isa_is_load();
}
void ob_interstitial::room_end() { destroy(); }
