#pragma once
#include "game/objects.h"

struct ob_badge_award : instance {
  ob_badge_award() { depth = -99999999999; }
};
