/*
 * Drops paper from above the view: create() describes a single piece, step() keeps adding more.
 */
#include "game/ui/ob_confetti.h"

#include "game/layers.h"

OBJECT(ob_confetti);

void ob_confetti::create() {
  particles = part_system_create();
  partTypeConfetti = part_type_create();
  part_type_sprite(partTypeConfetti, sp_confetti, false, false, true);
  part_type_orientation(partTypeConfetti, 0, 360, 0, 35, true);
  part_type_gravity(partTypeConfetti, 0.3, 255);
  part_type_direction(partTypeConfetti, 180, 360, 0, 15);
  part_type_speed(partTypeConfetti, 5, 6, -0.3, 0);
  part_type_size(partTypeConfetti, 0.1, 0.15, 0, 0);
  part_type_life(partTypeConfetti, 80, 130);
  part_type_alpha2(partTypeConfetti, 1, 0.5);
}

void ob_confetti::step() {
  c += 1;
  // Pieces are placed from the view's corner, so -43 lies above its top edge.
  part_system_position(particles, view_xview, view_yview);
  part_system_depth(particles, layers::cars_on_show);
  // The limit is drawn anew from 2 to 4 in each step, so five pieces fall every three to five
  // steps.
  if (c > irandom(2) + 2) {
    part_particles_create(particles, irandom(view_wview) + 40, -43, partTypeConfetti, 5);
    c = 0;
  }
}
