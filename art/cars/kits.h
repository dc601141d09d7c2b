// What can be bolted to a car: bumpers, sills, wings. Each piece is cut from the outline of the car it sits on.
#pragma once
#include "art/cars/body.h"

namespace cars {

enum kit {
  stock,
  rocketbunny,
  bare,
  bn,
  stickerbomb,
  drag,
  pandem,
  fortune,
  vxlip,
  bashbar,
  heavybashbar,
  drag2,
  tuner
};

struct kit_piece {
  car_picture art;
  mask lamp;  // of kits that bring their own
};
kit_piece front_kit(int model, kit k);
kit_piece rear_kit(int model, kit k);
car_picture side_kit(int model, kit k);

car_picture intercooler(int model);
car_picture roll_cage(int model);
mask neo(const mask& lamp);  // rim of the lamp and one bright strip

constexpr int wings = 28;
car_picture spoiler(int model, int wing);  // 1 to 27

}  // namespace cars
