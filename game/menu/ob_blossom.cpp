#include "game/menu/ob_blossom.h"

#include "game/global.h"
#include "game/menu/ob_start_menu.h"

OBJECT(ob_blossom);

constexpr int gone_after = 180;  // steps

particle_type falling_petals(real gravity, real last_alpha) {
  const particle_type petal = part_type_create();
  part_type_sprite(petal, sp_blossom, false, false, true);
  part_type_orientation(petal, -30, 30, 0, 10, false);
  part_type_gravity(petal, gravity, 240);
  part_type_direction(petal, 180, 240, 0, 4);
  part_type_speed(petal, 1.1, 1.6, -0.1, 0.1);
  part_type_size(petal, 0.35, 0.55, 0, 0);
  part_type_life(petal, 140, 230);
  part_type_alpha2(petal, 1, last_alpha);
  return petal;
}

void ob_blossom::create() {
  if (instance_exists<ob_start_menu>() && global.start_game) return instance_destroy();
  particles = part_system_create();
  part_system_position(particles, view_xview, view_yview);
  part_system_automatic_draw(particles, false);

  partTypeBlossom = falling_petals(0.125, 0);
  for (int n = 0; n < 15; n++) {  // some are in the air when the menu opens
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
  if (in_menu && first<ob_start_menu>().start) timer_destroy += 1;
  else drop_petal(irandom(1) + 1);
  if (timer_destroy == gone_after) instance_destroy();
}
