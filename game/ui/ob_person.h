// The player himself, on foot: beside his car, in the shop and on his card.
#pragma once
#include "game/layers.h"
#include "game/ui/figure.h"

struct ob_person : instance, figure {
  ob_person() { depth = layers::people; }
  void create() override;
  void step() override;
  void draw() override;

 private:
  void dress();
};
