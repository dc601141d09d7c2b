// What a car can do, worked out from its record and its model alone: for any slot, for the dealer's cars, and with a
// part on trial, by the record that `with_part` gives.
#pragma once
#include "game/global.h"

struct car_figures {
  real stock_hp;     // of the model's own engine
  real engine_hp;    // of the fitted one, without parts
  real power;        // with its parts, without boost
  real boost_power;  // what the charger adds
  real weight, grip, class_;
  real rev_limit;
  real top_speed;  // miles an hour
  real engine_liter;
  arr<real> gear;  // 1 to 6, the final drive worked in
  real gear_final;
};
car_figures figures_of(const car_record& car);
car_figures figures_of_model(real model);  // as the dealer delivers it

// Engines that can take the place of the model's own. They are known by their power; two of them change to sharper cams
// at high revs.
struct swapped_engine {
  int hp;
  double liter;
  int rev, e_s, e_s2, e_t;
  int cams_at, hp_below, hp_above;
};
const swapped_engine* find_engine(real hp);
