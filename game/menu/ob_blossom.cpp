/*
 * Lets petals fall at slightly uneven intervals in a particle system that follows the view, then
 * stops dropping them and removes itself.
 */
#include "game/menu/ob_blossom.h"

#include "game/global.h"
#include "game/menu/ob_start_menu.h"
#include "game/util/particles.h"

OBJECT(ob_blossom);

constexpr int gone_after = 180;  // steps

void ob_blossom::create() {
  if (instance_exists<ob_start_menu>() && global.start_game) return instance_destroy();
  particles = part_system_create();
  part_system_position(particles, view_xview, view_yview);
  part_system_automatic_draw(particles, false);

  partTypeBlossom = falling_petals(0.125, 0);
  for (int n = 0; n < 15; n++) {  // some are in the air when the menu opens
    // Does by hand what step() would do, with an update each time, so the petals start at
    // different heights.
    c += 1;
    drop_petal(irandom(3) + 1);
    part_system_update(particles);
  }
}

void ob_blossom::drop_petal(real pause) {
  if (c <= pause) return;
  part_particles_create(particles, irandom(view_wview + 200) + 36, -50, partTypeBlossom, 1);
  c = 0;
}

void ob_blossom::step() {
  c += 1;
  part_system_position(particles, view_xview, view_yview);
  part_system_depth(particles, 1);
  const bool in_menu = instance_exists<ob_start_menu>();
  // No new petals from here on; those in the air get 180 steps to fall.
  if (in_menu && first<ob_start_menu>().start) timer_destroy += 1;
  else drop_petal(irandom(1) + 1);
  if (timer_destroy == gone_after) instance_destroy();
}
