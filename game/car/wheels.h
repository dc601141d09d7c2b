// The wheels of every car, on the road, parked or on a card.
#pragma once
#include "game/car/fittings.h"
#include "game/data/car_record.h"

// One wheel as it is seen now. Its frames come from the rim tables.
struct wheel {
  real x, y;
  real turn, angle;  // in a step, which smears it, and where it stands; degrees
  real scale = 0.5;
  bool blurred = true;

  sprite tire;
  real tire_frame;
  bool tire_blurred = true;
  real rim_number, car_rim;
  real rim_spoke, spoke_count, rim_back_lip, camber_lip, rim_shine, rim_shadow, lugs;

  bool over_spokes() const { return rim_number >= 4000 && car_rim == table_rims; }  // where its tyre lies
};
wheel rear_wheel(const rear_rim& of, real rim_number);
wheel front_wheel(const rims& of);

void draw_wheel(const wheel& w);
void mirror_wheel(const wheel& w,
                  real lip);  // upside down and faint, as in a wet road; `lip` is how strong its edge is

// Spokes or a face in one piece, and five lug nuts. Not `blurred`: sharp, with a highlight below the spokes.
void draw_adv_rim(real spoke, real spoke_count, real turn, real angle, real scale, real x, real y, real blurred,
                  real alpha, real shine, real lug);
