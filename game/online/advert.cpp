/*
 * Chooses and draws the game's own adverts, passing over those that have nothing to offer at the
 * moment.
 */
#include "game/online/advert.h"

#include "content/assets.h"
#include "game/util/web_page.h"
#include "runner/services.h"

real own_advert_from(real n) {
  enum { first = 1, no_adverts = 3, soundtrack = 5 };
  if (n == no_adverts && iap_status() < 0) n += 1;
  // Without a music page 5 becomes 6, which is past the end and wraps to 1.
  if (n == soundtrack && web_page("music_page").empty()) n += 1;
  return n > own_adverts ? real(first) : n;
}

void draw_own_advert(real n, real slogan, real x, real y) {
  draw_sprite(sp_iap_hub, 0, x, y);
  draw_sprite(sp_iap_hub, n, x, y);
  draw_sprite_ext(sp_iap_hub, n + own_adverts, x, y, 1, 1, 0, c_white, slogan);
}

// One a second, from the right
void draw_house_advert(real x, real y, real seconds) {
  // The slide takes a third of a second: halfway through it, 600 * 0.5^3 leaves 75 pixels to go.
  const real since = seconds - floor(seconds), arrived = min(since * 3, 1);
  const real left = x - 135 + 600 * power(1 - arrived, 3);
  draw_own_advert(own_advert_from(1 + mod(floor(seconds), own_adverts)), arrived, left, y - 82);
}
