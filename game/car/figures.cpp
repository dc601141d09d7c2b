/*
 * Works out a car's power, weight, grip, rev limit, gearing, top speed and class from its record
 * and the row of its model. figures_of does the work: it picks the engine, adds up the parts,
 * limits the results and lets set_gears fill in the ratios. derive_car_figures runs it on the
 * selected slot and copies the outcome into global, so those copies go stale until it is called
 * again after the record changes.
 */
#include "game/car/figures.h"

#include "content/cars.h"
#include "game/car/powertrain.h"
#include "game/data/part_cells.h"
#include "game/global.h"

constexpr double boost_to_hp = 0.55 / 7.35;  // for each pound of boost, as a share of the engine's power
constexpr double stock_final_drive = 3.55;
constexpr double lowest_gears[] = {0, 0.5, 0.25, 0.05, 0.01, 0.01, 0.01};

// The power is the only key and the first match wins, so a new row needs an hp that no other row
// has. With a null result, figures_of takes litres and revs from the model.
const swapped_engine* find_engine(real hp) {
  static constexpr swapped_engine engines[] = {
      {410, 0.30, 8200, 7, -1, 0, 0, 0, 0},        {250, 0.20, 8000, 7, -1, 0, 0, 0, 0},
      {270, 0.25, 8300, 7, -1, 0, 0, 0, 0},        {212, 0.20, 8400, 7, -1, 0, 5799, 200, 271},
      {290, 0.26, 8300, 7, -1, 0, 0, 0, 0},        {330, 0.25, 8000, 7, -1, 0, 0, 0, 0},
      {478, 0.38, 7900, 5, 2, 40, 0, 0, 0},        {505, 0.70, 7500, 3, 7, 38, 0, 0, 0},
      {656, 0.58, 7000, 8, -1, 0, 0, 0, 0},        {542, 0.45, 7875, 0, 3, 47, 0, 0, 0},
      {707, 0.62, 7100, 3, 7, 36, 0, 0, 0},        {627, 0.74, 6500, 3, 7, 36, 0, 0, 0},
      {755, 0.62, 7000, 3, 7, 36, 0, 0, 0},        {187, 0.25, 8100, 7, 7, 36, 0, 0, 0},
      {260, 0.20, 8600, 7, -1, 0, 6000, 260, 300},
  };
  for (auto& engine : engines)
    if (hp == engine.hp) return &engine;
  return nullptr;
}

static void set_gears(car_figures& f, const car_record& car) {
  const real gears[] = {0, car.gear_1, car.gear_2, car.gear_3, car.gear_4, car.gear_5, car.gear_6};
  f.gear_final = clamp(car.final_drive, 0.5, 8);
  // A final drive of 3.54 gives a scale of 1 and leaves the ratios alone. The scale stops at 1.5,
  // reached at 5.315, while gear_final itself may go on to 8.
  real scale = clamp((f.gear_final + 0.01) / stock_final_drive, 0.01, 1.5);
  for (int n = 1; n <= 6; n++) f.gear[n] = clamp(gears[n] * scale, lowest_gears[n], 6);
}

static real engine_power(const car_model& model, const car_record& car, real revs) {
  auto* engine = find_engine(car.engine_hp);
  // For these engines the recorded power is just the key: the row of 212 gives 200 up to 5799 revs
  // and 271 above.
  if (engine && engine->cams_at) return revs > engine->cams_at ? engine->hp_above : engine->hp_below;
  return car.engine_hp > 0 ? car.engine_hp : real(model.hp);
}

car_figures figures_of(const car_record& car, real revs) {
  car_figures f;
  auto* model = find_car(car.car);
  if (!model) model = find_car(car_record().car);  // only a damaged save has another
  auto* engine = find_engine(car.engine_hp);

  f.stock_hp = model->hp;
  f.engine_hp = engine_power(*model, car, revs);
  f.engine_liter = engine ? engine->liter : model->engine_liter;
  // these limits and those below are wider than any part: they keep a damaged save on the road
  real parts_power, parts_weight;
  for (auto& [type, number, hp, weight] : all_part_cells) {
    if (type->adds_power) parts_power += car.*hp;
    if (weight) parts_weight += car.*weight;
  }
  f.power = clamp(f.engine_hp + parts_power, 30, 3000);
  // Only boost above 3 counts, and f.power must be final by now: at 300 a boost of 10 adds round(7
  // * 0.0748 * 300) = 157.
  f.boost_power = clamp(round((car.boost - 3) * boost_to_hp * f.power), 0, 4000);
  f.weight = model->wieght + parts_weight;
  f.grip = model->grip + car.tires_hp;
  f.rev_limit = clamp((engine ? engine->rev : model->car_rev) + car.ecu_hp, 2000, 20000);
  f.top_speed = 2 * top_speed(f.rev_limit, f.power, clamp(car.boost, 0, 100), car.drop);
  if (car.drop >= scraping) f.on_road = left_of_power;
  f.class_ = round((f.power + f.boost_power) * 0.26 + (f.rev_limit - 7000) * 0.057 + car.nos_hp * 0.15 +
                   f.grip * 0.0095 + clamp(car.drop_max, -1, 4) * 2);
  set_gears(f, car);
  return f;
}

real class_index(real class_) { return floor(clamp((class_ - 1) * 0.01, 0, 9)); }

car_figures figures_of_model(real model) {
  car_record car;
  car.car = model;
  return figures_of(car);
}

void derive_car_figures() {
  auto& car = global.car_s[global.car_sel];
  const auto now = figures_of(car);
  global.stock_hp = now.stock_hp;
  global.hp = now.engine_hp;
  // These three are the model's bare values, the current_ ones below include parts. A car without
  // a row leaves them unchanged.
  if (auto* model = find_car(car.car)) {
    global.wieght = model->wieght;
    global.grip = model->grip;
    global.topspeed = model->topspeed;
  }
  global.stat_turbohp = now.boost_power;
  global.current_hp = now.power + now.boost_power;
  global.current_grip = now.grip;
  global.current_wieght = now.weight;
  global.class_ = now.class_;
}
