/*
 * Feeds three kinds of particles from the state of the first car: breath at the exhaust in snow,
 * smoke from a hot engine and smoke from spinning tyres. Creation builds the particle systems and
 * the fixed part of their look; each step then sets speed, life, colour or density anew before it
 * emits. Without a car a step does nothing. The tyre smoke also depends on smoke_clock, which
 * carries the length of a burnout from one step to the next.
 */
#include "game/race/ob_smoke.h"

#include "game/car/ob_car.h"
#include "game/global.h"

OBJECT(ob_smoke);

constexpr int breath_below = 15;                  // pixels a step
constexpr int hot = 100;                          // engine_temp
constexpr int longest_burnout = 400, lasts = 50;  // smoke_clock; above `lasts` it falls faster
constexpr int burnout_rpm = 4500, smoking_rpm = 2000, top_gear = 6;

// pipes that don't point straight back
static const struct {
  int exhaust, angle, dx, dy;
} bent_pipes[] = {{4, 338, -2, -6},   {9, 356, -5, -2},  {10, 335, -3, -7},
                  {11, 284, -1, -12}, {13, 336, -1, -3}, {18, 283, -2, -14}};

// burn slicks, from part 9 on
static const struct {
  int r, g, b;
} slick_smoke[] = {{41, 255, 98}, {74, 255, 213}, {146, 74, 255}, {255, 105, 217},
                   {255, 38, 38}, {255, 116, 41}, {255, 251, 41}, {41, 55, 255}};

// Part 9 takes the first row and part 16 the last; a number outside that range, such as 8 or 17,
// gives white.
static colour smoke_of(real tires) {
  const int slick = int(tires) - 9;
  if (slick < 0 || slick >= int(std::size(slick_smoke))) return c_white;
  const auto& c = slick_smoke[slick];
  return make_colour_rgb(c.r, c.g, c.b);
}

void ob_smoke::create() {
  if (global.snow == 1 && instance_exists<ob_car>()) make_breath();
  make_engine_smoke();
  make_tyre_smoke();
}

void ob_smoke::make_breath() {
  Sname = part_system_create();
  Smoke_Part = part_type_create();
  part_type_sprite(Smoke_Part, sp_smoke, false, true, false);
  part_type_size(Smoke_Part, 0.4, 0.7, -0.01, 0);
  part_type_alpha2(Smoke_Part, 0.04, 0.02);
  part_type_orientation(Smoke_Part, -90, 90, 0.1, 0, false);
  part_type_blend(Smoke_Part, true);
  part_type_life(Smoke_Part, 5, 10);
  // A listed exhaust turns and shifts the breath: with angle 338 it leaves between 157 and 159
  // degrees. One without a row leaves the angle and both offsets as they were.
  for (const auto& pipe : bent_pipes) {
    if (global.car_s[global.car_sel].exhaust != pipe.exhaust) continue;
    smoke_rot = pipe.angle;
    smoke_x_off = pipe.dx;
    smoke_y_off = pipe.dy;
  }
}

void ob_smoke::make_engine_smoke() {
  Sengine = part_system_create();
  Smoke_Part2 = part_type_create();
  part_type_sprite(Smoke_Part2, sp_smoke, false, true, false);
  part_type_size(Smoke_Part2, 0.4, 0.7, 0.2, 0);
  part_type_colour1(Smoke_Part2, c_dkgray);
  part_type_alpha2(Smoke_Part2, 0.04, 0.02);
  part_type_direction(Smoke_Part2, -20, 0, 0.1, 0);
  part_type_orientation(Smoke_Part2, 0, 360, 4, 0, false);
  part_type_blend(Smoke_Part2, true);
  part_type_life(Smoke_Part2, 8, 10);
}

void ob_smoke::make_tyre_smoke() {
  Sburnout = part_system_create();
  part_system_depth(Sburnout, -1000);
  part_system_automatic_draw(Sburnout, false);
  Sburnout_e = part_emitter_create(Sburnout);
  smoke_color = c_white;
  Smoke_Part3 = part_type_create();
  part_type_sprite(Smoke_Part3, sp_smoke2, false, true, false);
  part_type_size(Smoke_Part3, 0.2, 0.45, 0.03, 0);
  part_type_direction(Smoke_Part3, 149, 178, -0.02, 0);
  part_type_orientation(Smoke_Part3, 0, 360, -0.5, 0, false);
  part_type_gravity(Smoke_Part3, 0.01, 90);
}

void ob_smoke::step() {
  if (!instance_exists<ob_car>()) return;
  const auto& car = first<ob_car>();
  if (global.snow == 1 && car.xspeed < breath_below) breathe(car);
  smoke_engine(car);
  smoke_tyres(car);
}

void ob_smoke::breathe(const ob_car& car) {
  const real along = 1 - car.xspeed * car.current_car_xpos;
  part_type_speed(Smoke_Part, along + car.RPM * 0.0008, along + car.RPM * 0.0009, 0, 0);
  part_type_direction(Smoke_Part, smoke_rot - 181, smoke_rot - 179, 0, 0);
  part_particles_create(Sname, car.x - 2 + car.part_exhaust_x + smoke_x_off,
                        car.y + 2 + car.part_exhaust_y + smoke_y_off, Smoke_Part, 1);
}

void ob_smoke::smoke_engine(const ob_car& car) {
  // The temperature also sets the amount: at 200, et is 2 and three puffs leave in this step. The
  // 1 added to it keeps smoke coming when check_engine is set on a cold engine.
  et = global.engine_temp / hot;
  if (!global.rim_blur || (global.engine_temp < hot && !global.check_engine)) return;
  part_type_speed(Smoke_Part2, -1 - car.xspeed, 1 - car.xspeed, 0.3, 0);
  part_particles_create(Sengine, car.x + car.part_spoiler_x, car.y + car.part_spoiler_y, Smoke_Part2, 1 + et);
}

void ob_smoke::smoke_tyres(const ob_car& car) {
  smoke_color = smoke_of(car.tires);
  part_type_colour3(Smoke_Part3, merge_colour(smoke_color, make_colour_rgb(249, 249, 249), 0.2),
                    merge_colour(smoke_color, make_colour_rgb(211, 214, 216), 0.3),
                    merge_colour(smoke_color, c_silver, 0.3));

  // Here a larger no_traction means more grip, whatever its name says. Spin is what grip lacks to
  // 1: a grip of 0.3 gives a spin of 0.7.
  const real grip = car.current_car_xpos * clamp(car.no_traction, 0, 1), spin = clamp(1 - grip, 0, 1);
  // A burnout adds 1 a step up to 400. Afterwards the clock loses 7 a step while above 50, then 1,
  // so a full one takes 100 steps to die down.
  if (grip < 0.8 && car.RPM > burnout_rpm) {
    if (smoke_clock < longest_burnout) smoke_clock += 1;
  } else {
    if (smoke_clock > lasts) smoke_clock -= 6;
    if (smoke_clock > 0) smoke_clock -= 1;
  }

  // The three factors fill up at different times: the clock's share of life is full at 125, speed
  // at 150 and density only at 387. At 0 they still give 0.375, 0.25 and 0.0325, so the first
  // smoke is short, slow and thin.
  const real life = clamp(spin + 0.4, 0.25, 1) * clamp((smoke_clock + 75) * 0.005, 0, 1);
  const real speed = clamp((smoke_clock + 50) * 0.005, 0, 1), dense = clamp((smoke_clock + 13) * 0.0025, 0, 1);
  part_type_life(Smoke_Part3, 50 * life, 75 * life);
  part_type_speed(Smoke_Part3, 2 * clamp(spin, 0.3, 1) * speed, 7 * clamp(spin, 0.25, 1) * speed,
                  -0.06 * clamp(spin, 0.75, 1), 0);
  part_type_alpha3(Smoke_Part3, 0.7 * dense, 0.5 * dense, 0);

  const bool smokes = grip < 1 && car.RPM > smoking_rpm && car.g != top_gear;
  const real with_speed = round(car.xspeed * grip * 0.25);
  const real rear = car.x + 1, front = rear + car.car_rim_spacing, ground = car.y + 9;
  if (car.drivetrain == "awd") {
    if (!smokes) return;
    // One emitter covers one region, but here two wheels smoke, so the stream is switched off and
    // each wheel gets its own burst.
    part_emitter_stream(Sburnout, Sburnout_e, Smoke_Part3, 0);
    for (real wheel : {rear, front})
      part_particles_create(Sburnout, wheel + irandom_range(-10, 10), ground + irandom_range(-3, 3), Smoke_Part3,
                            6 * clamp(spin, 0.5, 1) + with_speed);
  } else if (car.drivetrain == "rwd" || car.drivetrain == "fwd") {
    const real wheel = car.drivetrain == "rwd" ? rear : front;
    part_emitter_region(Sburnout, Sburnout_e, wheel - 10, wheel + 10, ground - 3, ground + 3, ps_shape_ellipse,
                        ps_distr_linear);
    // A stream goes on by itself until it is changed, so it has to be set to 0 when the tyres stop
    // smoking.
    part_emitter_stream(Sburnout, Sburnout_e, Smoke_Part3, smokes ? 7 * clamp(spin, 0.5, 1) + with_speed : real(0));
  }
}
