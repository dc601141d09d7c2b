// Under the garage's lists: what the chosen part is, and the button that fits it or takes it off.
#pragma once
#include "runner/sound.h"

struct part_row;

struct part_panel {
  real rim_front_checkbox = 1, rim_back_checkbox = 1;  // the wheels that new rims go on
  audio_emitter install_snd;                           // of wrench and spray can, never twice at the same pitch
};
