#pragma once
#include "game/objects.h"

struct oDialogue : instance {
  oDialogue() { depth = -9999999999; }
};
