// A car in the dealer's row: a model in its stock look, or one of the player's own as he built it.
#pragma once
#include "game/car/shown_car.h"
#include "game/layers.h"
#include "game/objects.h"

struct ob_displaycar : instance, shown_car {
  real car;      // its model
  real car_num;  // the garage slot of an own car; 0 = for sale
  std::string car_name;
  real price;

  ob_displaycar() { depth = layers::cars_on_show; }
  void create() override;
  void step() override;
  void draw() override;

  void offer(real model);
  void show_own(real slot);

 private:
  void draw_new_body(const stand& at) const;
};
