/*
 * Turns lost grip into smoke at the driven wheels. make_tyre_smoke has to run first, as it creates
 * the system, emitter and particle type that smoke_tyres adjusts and feeds in every step.
 * smoke_clock carries the length of the burnout from step to step and sets how long the smoke
 * lives, how fast it drifts and how dense it is.
 */
#include "game/car/tyre_smoke.h"

#include "content/assets.h"
#include "content/cars.h"
#include "game/layers.h"

constexpr int longest_burnout = 400, lasts = 50;  // smoke_clock; above `lasts` it falls faster
constexpr int burnout_rpm = 4500, smoking_rpm = 2000;

void tyre_smoke::make_tyre_smoke() {
  Sburnout = part_system_create();
  part_system_depth(Sburnout, layers::lift);
  part_system_automatic_draw(Sburnout, false);
  part_system_billows(Sburnout, true);
  Sburnout_e = part_emitter_create(Sburnout);
  Smoke_Part3 = part_type_create();
  part_type_sprite(Smoke_Part3, sp_smoke2, false, true, false);
  part_type_size(Smoke_Part3, 0.2, 0.45, 0.03, 0);
  part_type_colour3(Smoke_Part3, make_colour_rgb(249, 249, 249), make_colour_rgb(211, 214, 216), c_gray);
  part_type_direction(Smoke_Part3, 149, 178, -0.02, 0);
  part_type_orientation(Smoke_Part3, 0, 360, -0.5, 0, false);
  part_type_gravity(Smoke_Part3, 0.01, 90);
}

void tyre_smoke::smoke_tyres(const powertrain& car, real x, real y, real car_rim_spacing) {
  const real grip = car.current_car_xpos * clamp(car.no_traction, 0, 1), spin = clamp(1 - grip, 0, 1);
  if (grip < 0.8 && car.RPM > burnout_rpm) {
    if (smoke_clock < longest_burnout) smoke_clock += 1;
  } else {
    // Above 50 both lines apply, 7 in a step: a full clock of 400 needs 50 steps down to 50 and 50
    // more to 0.
    if (smoke_clock > lasts) smoke_clock -= 6;
    if (smoke_clock > 0) smoke_clock -= 1;
  }

  // The offsets let even a short slip smoke a little. Life is at its full length from a clock of
  // 125, speed from 150, density only from 387.
  const real life = clamp(spin + 0.4, 0.25, 1) * clamp((smoke_clock + 75) * 0.005, 0, 1);
  const real speed = clamp((smoke_clock + 50) * 0.005, 0, 1), dense = clamp((smoke_clock + 13) * 0.0025, 0, 1);
  part_type_life(Smoke_Part3, 50 * life, 75 * life);
  part_type_speed(Smoke_Part3, 2 * clamp(spin, 0.3, 1) * speed, 7 * clamp(spin, 0.25, 1) * speed,
                  -0.06 * clamp(spin, 0.75, 1), 0);
  part_type_alpha3(Smoke_Part3, 0.7 * dense, 0.5 * dense, 0);

  const bool smokes = grip < 1 && car.RPM > smoking_rpm && car.g != car.neutral;
  const real with_speed = round(car.xspeed * grip * 0.25);
  const real rear = x + 1, front = rear + car_rim_spacing, ground = y + 9;
  if (car.drivetrain == awd) {
    // One emitter has one region, but here two axles smoke. So its stream is stopped and each
    // wheel gets its own burst.
    part_emitter_stream(Sburnout, Sburnout_e, Smoke_Part3, 0);
    if (!smokes) return;
    for (real wheel : {rear, front})
      part_particles_create(Sburnout, wheel + irandom_range(-10, 10), ground + irandom_range(-3, 3), Smoke_Part3,
                            6 * clamp(spin, 0.5, 1) + with_speed);
    return;
  }
  const real wheel = car.drivetrain == fwd ? front : rear;
  // The region is set anew in each step because the car moves.
  part_emitter_region(Sburnout, Sburnout_e, wheel - 10, wheel + 10, ground - 3, ground + 3, ps_shape_ellipse,
                      ps_distr_linear);
  part_emitter_stream(Sburnout, Sburnout_e, Smoke_Part3, smokes ? 7 * clamp(spin, 0.5, 1) + with_speed : real(0));
}
