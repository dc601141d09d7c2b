/*
 * Builds two particle types, each with its picture, motion, size, life and fade set before the
 * handle goes back. Each call creates another type, so a caller keeps the handle instead of asking
 * again.
 */
#include "game/util/particles.h"

#include "content/assets.h"

particle_type speed_line() {
  const particle_type line = part_type_create();
  part_type_sprite(line, sp_action_line, false, false, true);
  part_type_orientation(line, 0, 0, 0, 0, true);
  part_type_gravity(line, 1, 0);
  part_type_direction(line, 0, 0, 0, 0);
  part_type_speed(line, 1.1, 1.6, 0.1, 0);
  part_type_size(line, 0.35, 0.8, 0, 0);
  part_type_life(line, 140, 230);
  part_type_alpha2(line, 1, 0.1);
  return line;
}

particle_type falling_petals(real gravity, real last_alpha) {
  const particle_type petal = part_type_create();
  part_type_sprite(petal, sp_blossom, false, false, true);
  part_type_orientation(petal, -30, 30, 0, 10, false);
  part_type_gravity(petal, gravity, 240);
  part_type_direction(petal, 180, 240, 0, 4);
  // The own speed shrinks by 0.1 a step, so `gravity` soon decides the path.
  part_type_speed(petal, 1.1, 1.6, -0.1, 0.1);
  part_type_size(petal, 0.35, 0.55, 0, 0);
  part_type_life(petal, 140, 230);
  part_type_alpha2(petal, 1, last_alpha);
  return petal;
}
