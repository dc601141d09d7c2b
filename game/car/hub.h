// What the garage hub tells those who stand in it: the car, the lift, and whoever strolls about.
#pragma once
#include "game/objects.h"

struct garage_hub : instance {
  real garage;  // 1 once the garage, or what opens from it, is entered; 0 at the list in front of it
  real tune;    // 1 while the picture goes dark for a parts screen
  real alpha;   // how dark it is; above 1 the parts screen has come
};
inline ref<garage_hub> hub;  // there in the garage only
