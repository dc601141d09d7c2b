// The player himself, on foot: beside his car, in the shop and on his card.
#pragma once
#include "game/layers.h"
#include "game/ui/figure.h"

struct ob_person : instance, figure {
  // on the player's card, which places him there
  real card_size, card_alpha;
  void stand_on_card(real skin_worn, real outfit_worn, real at_x, real at_y, real size, real alpha);

  ob_person() { depth = layers::people; }
  void create() override;
  void step() override;
  void draw() override;

 private:
  void dress();
};
