#pragma once
#include "game/objects.h"

struct ob_loading : instance {
  real i, timerset;  // steps it has run, and its length

  ob_loading() { depth = -999999999999; }
};
