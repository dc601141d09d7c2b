// Announces a newly earned badge for two seconds.
#pragma once
#include "game/layers.h"
#include "game/objects.h"

struct ob_badge_award : instance {
  real fade_timer, fade_alpha, badge_glow, badge_glow_in;
  real badge_num;  // set by whoever makes it; -1 none
  std::string award_string;
  std::vector<real> next;  // they wait until this one has gone

  ob_badge_award() { depth = layers::front; }
  void create() override;
  void step() override;
  void draw() override;
};

// One after the other.
void award_badge(real badge_num);
