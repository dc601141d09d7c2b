// What a car can do, worked out from its record and its model alone: for any slot, for the dealer's cars, and with a
// part on trial, by the record that `with_part` gives.
#pragma once
#include "runner/value.h"

struct car_record;

struct car_figures {
  real stock_hp;     // of the model's own engine
  real engine_hp;    // of the fitted one, without parts
  real power;        // with its parts, without boost
  real boost_power;  // what the charger adds
  real on_road = 1;  // the share of both that drives the car; the rest is lost where it scrapes
  real weight, grip, class_;
  real rev_limit;
  real top_speed;  // miles an hour
  real engine_liter;
  arr<real> gear;  // 1 to 6, the final drive worked in
  real gear_final;
};
real class_index(real class_);                                 // 0 to 9, A to X: the frame of its badge
car_figures figures_of(const car_record& car, real revs = 0);  // two engines are stronger at high revs
car_figures figures_of_model(real model);                      // as the dealer delivers it
void derive_car_figures();                                     // of the selected car, for everybody to read

// Engines that can take the place of the model's own, known by their power. Two change to sharper cams at high revs.
struct swapped_engine {
  int hp;
  double liter;
  int rev, e_s, e_s2, e_t;
  int cams_at, hp_below, hp_above;
};
const swapped_engine* find_engine(real hp);
