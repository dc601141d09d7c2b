/*
 * Feeds three kinds of smoke: breath from the exhaust, engine smoke and, through the tyre_smoke
 * base, tyre smoke. create() builds the particle systems and types; step() then sets their speed,
 * direction or colour from the car's present state before it emits. The breath's pair is built
 * only when there is snow and a car at creation. Without a car step() does nothing.
 */
#include "game/car/ob_smoke.h"

#include "game/car/ob_car.h"
#include "game/global.h"

OBJECT(ob_smoke);

constexpr int breath_below = 15;  // pixels a step
constexpr int hot = 100;          // engine_temp

// burn slicks, from part 9 on
static const struct {
  int r, g, b;
} slick_smoke[] = {{41, 255, 98}, {74, 255, 213}, {146, 74, 255}, {255, 105, 217},
                   {255, 38, 38}, {255, 116, 41}, {255, 251, 41}, {41, 55, 255}};

static colour smoke_of(real tires) {
  // Tyres 9 give index 0, the first green, and 16 the last, index 7; 8 and 17 fall outside and
  // smoke white.
  const int slick = int(tires) - 9;
  if (slick < 0 || slick >= int(std::size(slick_smoke))) return c_white;
  const auto& c = slick_smoke[slick];
  return make_colour_rgb(c.r, c.g, c.b);
}

void ob_smoke::create() {
  if (global.snow && instance_exists<ob_car>()) make_breath();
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
  const real pipe = global.car_s[global.car_sel].exhaust;
  // breathe() reads the tip for every exhaust type, but only type 2 sets it here; the others keep
  // its initial values.
  if (exhaust_get_type(pipe) == 2) tip = exhaust_get_mouth(pipe);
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

void ob_smoke::step() {
  if (!instance_exists<ob_car>()) return;
  const auto& car = first<ob_car>();
  if (global.snow && car.xspeed < breath_below) breathe(car);
  smoke_engine(car);
  tint_tyre_smoke(car);
  const stand at = car.stands();
  smoke_tyres(car, at.x, at.y, car.car_rim_spacing);
}

void ob_smoke::breathe(const ob_car& car) {
  // At xspeed 10 and current_car_xpos 1 this is -9, and 1000 RPM then adds 0.8 to 0.9.
  const real along = 1 - car.xspeed * car.current_car_xpos;
  part_type_speed(Smoke_Part, along + car.RPM * 0.0008, along + car.RPM * 0.0009, 0, 0);
  part_type_direction(Smoke_Part, tip.angle - 181, tip.angle - 179, 0, 0);
  const stand at = car.stands();
  part_particles_create(Sname, at.x - 2 + car.part_exhaust_x + tip.x, at.y + at.drop + 2 + car.part_exhaust_y + tip.y,
                        Smoke_Part, 1);
}

void ob_smoke::smoke_engine(const ob_car& car) {
  // Set before the return, so it stays current even when nothing smokes. At 100 it is 1, and 1 +
  // et asks for 2 particles; check_engine lets the engine smoke below 100 too.
  et = global.engine_temp / hot;
  if (!global.rim_blur || (global.engine_temp < hot && !global.check_engine)) return;
  part_type_speed(Smoke_Part2, -1 - car.xspeed, 1 - car.xspeed, 0.3, 0);
  const stand at = car.stands();
  const real from_x = car.has_bonnet() ? car.part_spoiler_x : car.car_rim_spacing / 2;
  const real from_y = car.has_bonnet() ? car.part_spoiler_y : real(-20);
  part_particles_create(Sengine, at.x + from_x, at.y + at.drop + from_y, Smoke_Part2, 1 + et);
}

void ob_smoke::tint_tyre_smoke(const ob_car& car) {
  // Done anew each step, so a change of tyres shows without building the particle type again.
  smoke_color = smoke_of(car.tires);
  part_type_colour3(Smoke_Part3, merge_colour(smoke_color, make_colour_rgb(249, 249, 249), 0.2),
                    merge_colour(smoke_color, make_colour_rgb(211, 214, 216), 0.3),
                    merge_colour(smoke_color, c_silver, 0.3));
}
