// The town by night: the view, the far scenery, and a club that is heard from afar.
#pragma once
#include "game/layers.h"
#include "game/objects.h"
#include "game/ui/counters.h"

struct ob_town_area : instance, counters {
  real town_sound_g;  // how near the car is to the club, 0 to 1

  ob_town_area() {
    depth = layers::hub;
    plain = true;
  }
  void create() override;
  void step() override;
  void room_end() override;
  void draw() override;
};
