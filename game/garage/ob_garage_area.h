// The garage of slots: the player's cars in front of it, its door to the hub, and what can be bought here.
#pragma once
#include "game/layers.h"
#include "game/objects.h"
#include "game/ui/counters.h"

struct ob_garage_area : instance, counters {
  real arrow_y = 114, current_arrow_y = 114, arrow_d;  // shows a beginner the door
  real garage_y, garage_click;                         // how far the door is up; it is held
  real part_glow, part_glow_o, part_glow_timer;        // now and then it shines

  ob_garage_area() { depth = 0; }
  void create() override;
  void begin_step() override;
  void step() override;
  void draw() override;

 private:
  void place_view();
  void bob_arrow();
  void door();
  void shine();
  void draw_garage() const;
};

// The buttons: they stand before the parked cars, and are asked first.
struct ob_garage_signs : instance {
  ob_garage_signs() { depth = layers::hub; }
  void step() override;
  void draw() override;

 private:
  struct sign {
    int frame;
    real x, y;
    bool down;
  };
  std::vector<sign> signs;
  bool back_down = false;  // the arrow, which has the place of this
  void choose(int frame);
};
