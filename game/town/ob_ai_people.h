// Somebody in town.
#pragma once
#include "game/layers.h"
#include "game/ui/figure.h"

struct ob_ai_people : instance, figure {
  real num_outfits = 12, num_skins = 9, num_outfits_g = 7, num_skins_g = 11;  // the highest that they wear here

  ob_ai_people() { depth = layers::people; }
  void create() override;
  void step() override;
  void draw() override;

 private:
  void dress();
};
