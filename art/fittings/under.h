// What hangs under a car. On its card in the shop the same thing is seen from near.
#pragma once
#include "art/fittings/metal.h"

enum pipe_place { tail, upright, side, bonnet };
struct exhaust {
  pipe_place where = tail;
  metal made = steel;
  int mouths = 1;
  double thick = 4;
  double x = 0, y = 0;  // the mouth, seen from the origin
  double rise = 0;      // degrees
};
exhaust exhaust_of(int frame);

struct strut {
  metal spring, damper;
  int turns;
  double thick;
  int top;  // row of its upper end; low cars have short ones
};
constexpr int air_bag = 16;
const strut& strut_of(int frame);
