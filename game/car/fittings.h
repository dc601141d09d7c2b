// Where parts sit on a car and what its wheels are made of, looked up from the tables of `content`.
#pragma once
#include "runner/runner.h"

// offsets from the rear wheel, and the frame of `sp_shadow`
struct part_positions {
  real part_exhaust_x, part_exhaust_y, part_exhaust2_x, part_exhaust2_y;
  real part_roof_x, part_roof_y, part_spoiler_x, part_spoiler_y;
  real part_hook_x, part_hook_y, part_seat_x, part_seat_y;
  real shadow;

  bool has_bonnet() const { return part_spoiler_x > -100; }  // or nothing can stand on it
};
struct bonnet {
  real blower, supercharger_s, blower_y_off;
};
// frames of the layers of a wheel; used while `car_rim` is 3
struct rear_rim {
  real car_rim;
  real spoke_count, rim_spoke, rim_back_lip, rim_tire, rim_shine, rim_shadow, camber_lip;
  sprite tire_sprite;
};
struct front_rim {
  real spoke_count2, rim_spoke2, rim_back_lip2, rim_shine2, rim_shadow2, camber_lip2;
  sprite tire_sprite2;
};
struct rims : rear_rim, front_rim {
  real rim_number, rim_number2;
};

// A number without a row leaves all values as they are.
void scr_part_positions(part_positions& on, real model);
void scr_rim_setup(rear_rim& wheel, real number);
void scr_rim_setup2(rims& wheels, real number);
void blower_setup(bonnet& on, real slot);
real exhaust_get_type(real frame);  // 0 bonnet, 1 side with flames, 2 tail with flames, 3 tail, 4 side

// The mouth of a pipe, from where it is fixed, and where it points
struct pipe_mouth {
  real angle, x, y;
};
pipe_mouth exhaust_get_mouth(real frame);
