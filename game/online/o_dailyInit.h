/*
 * Stays alive across rooms and starts hidden, so nothing is drawn for ordinary players.
 */
#pragma once
#include "game/objects.h"

struct o_dailyInit : instance {
  o_dailyInit() {
    depth = -2;
    persistent = 1;
    visible = 0;
  }
};
