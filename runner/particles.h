// Particles. Living ones keep speed, direction, size, angle, frame and life; the rest is read from their type when
// drawn.
#pragma once
#include "runner/draw.h"

// Declared only, since callers work with handles and the contents stay in the source file.
struct made_system;
struct made_type;
struct made_emitter;
// Copies of a handle share one system, and when the last copy goes the system ends, even without
// part_system_destroy. A default handle is empty: changes to it do nothing and it doesn't exist.
struct particle_system {
  std::shared_ptr<made_system> made;
};
// Living particles and emitters share ownership with these handles, so a type may be dropped while
// its particles still fly.
struct particle_type {
  std::shared_ptr<made_type> made;
};
struct particle_emitter {
  std::shared_ptr<made_emitter> made;
};
// part_emitter_region tests for the two ones only; any other shape is a rectangle, and any other
// distribution is linear.
enum { ps_shape_rectangle = 0, ps_shape_ellipse = 1, ps_distr_linear = 0, ps_distr_gaussian = 1 };

particle_system part_system_create();
bool part_system_exists(const particle_system& ps);
void part_system_destroy(const particle_system& ps);
void part_system_depth(const particle_system& ps, real depth);
void part_system_position(const particle_system& ps, real x, real y);
// Switched off, the system is left out of particles_to_draw and shows only through
// part_system_drawit, but it still steps.
void part_system_automatic_draw(const particle_system& ps, real on);
void part_system_billows(const particle_system& ps, real on);  // dense smoke: it flows together into hard-edged balls
void part_system_drawit(const particle_system& ps);
void part_system_update(const particle_system& ps);

particle_type part_type_create();
bool part_type_exists(const particle_type& pt);
void part_type_destroy(const particle_type& pt);
void part_type_sprite(const particle_type& pt, const sprite& s, real animate, real stretch, real random);
// Size counts for both axes and is multiplied by the scale of each; `lo` and `hi` are read only at
// birth.
void part_type_size(const particle_type& pt, real lo, real hi, real increase, real wiggle);
void part_type_scale(const particle_type& pt, real xs, real ys);
void part_type_speed(const particle_type& pt, real lo, real hi, real increase, real wiggle);
void part_type_direction(const particle_type& pt, real lo, real hi, real increase, real wiggle);
// With `relative`, the angle is counted from the direction of flight, so the picture turns along
// with it.
void part_type_orientation(const particle_type& pt, real lo, real hi, real increase, real wiggle, real relative);
void part_type_gravity(const particle_type& pt, real amount, real direction);
// In steps; fractions are cut off, and no particle lives for less than one.
void part_type_life(const particle_type& pt, real lo, real hi);
void part_type_blend(const particle_type& pt, real additive);
void part_type_colour1(const particle_type& pt, colour c1);
// Two or three colours or alphas are blended evenly over the life, so the middle one of three is
// reached at half of it.
void part_type_colour2(const particle_type& pt, colour c1, colour c2);
void part_type_colour3(const particle_type& pt, colour c1, colour c2, colour c3);
inline void part_type_color1(const particle_type& pt, colour c1) { part_type_colour1(pt, c1); }
inline void part_type_color2(const particle_type& pt, colour c1, colour c2) { part_type_colour2(pt, c1, c2); }
inline void part_type_color3(const particle_type& pt, colour c1, colour c2, colour c3) {
  part_type_colour3(pt, c1, c2, c3);
}
void part_type_alpha1(const particle_type& pt, real a1);
void part_type_alpha2(const particle_type& pt, real a1, real a2);
void part_type_alpha3(const particle_type& pt, real a1, real a2, real a3);

particle_emitter part_emitter_create(const particle_system& ps);
bool part_emitter_exists(const particle_system& ps, const particle_emitter& pe);
void part_emitter_destroy(const particle_system& ps, const particle_emitter& pe);
void part_emitter_region(const particle_system& ps, const particle_emitter& pe, real x1, real x2, real y1, real y2,
                         real shape, real distribution);
// `number` particles appear in each step. Another call replaces both type and number.
void part_emitter_stream(const particle_system& ps, const particle_emitter& pe, const particle_type& pt, real number);
void part_particles_create(const particle_system& ps, real x, real y, const particle_type& pt, real number);

// for the runner's step and Draw
void particles_step();
struct drawn_system {
  particle_system system;
  double depth;
};
std::vector<drawn_system> particles_to_draw();  // those that draw themselves, oldest first
