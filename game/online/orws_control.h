#pragma once
#include "game/objects.h"

struct orws_control : instance {
  real v_init, v_versionMatch, v_extensionActive;
  real v_requestIdPlayerLogin = -1;  // the login under way; below 0: none

  orws_control() {
    persistent = 1;
    visible = 0;
  }
};
