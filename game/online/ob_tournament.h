// The bracket of eight. Until it is played, whoever enters gets his fee back and leaves.
#pragma once
#include "game/objects.h"

struct ob_tournament : instance {
  real fade_out, fade_timer;  // the room goes dark, and how dark it is

  void step() override;
};

real tournament_fee(const std::string& tournament_type);
