/*
 * Copies offsets and wheel spacing into a car by its model. The fraction is dropped, so 3.5 takes
 * row 3 and gets 0, 0 and 101.
 */
#include "game/spare/car_var.h"

#include "game/car/ob_car.h"

void scr_car_var(ob_car& of) {
  static constexpr struct {
    int offsety, offsetx, car_rim_spacing;
  } models[] = {{-1, 0, 97},  {5, -10, 92}, {-4, 11, 102}, {0, 0, 101},  {6, -4, 101}, {6, -4, 89},
                {6, -4, 102}, {-1, -1, 92}, {-1, -1, 92},  {-1, -1, 83}, {-1, -1, 84}, {-1, -1, 99}};
  const real model = floor(of.car);
  if (model < 0 || model >= std::size(models)) return;
  const auto& was = models[int(model)];
  of.offsety = was.offsety;
  of.offsetx = was.offsetx;
  of.car_rim_spacing = was.car_rim_spacing;
}
