// The card beside the car while its performance parts are open: what the car can do, its gears, and what its parts
// allow to be tuned.
#pragma once
#include "game/car/figures.h"
#include "game/objects.h"
#include "game/ui/strip.h"

struct tuning_card {
  car_figures with_it;  // of the car with the part that is tried

  real tuning_options;             // its page: figures, gears, tuning
  real tuning_fine, tuning_reset;  // over the gears: buttons for hundredths; the question before all are set back
  real tuning_help;                // stays after a tap, until the next touch

  grab knobs[10];  // of its sliders
  real held_from;  // where the knob was that is dragged
};
