#pragma once
#include "game/objects.h"

struct orws_control : instance {
  orws_control() {
    persistent = 1;
    visible = 0;
  }
};
