// Rain, or snow when the room began with it, and its splashes on the road. Leaves when it is dry.
#pragma once
#include <vector>

#include "game/layers.h"
#include "game/objects.h"

struct ob_rain : instance {
  particle_system rain1, ripple1;  // what falls, and its splashes
  particle_type raindrop, ripple;
  particle_emitter rain_emitter, ripple_emitter;
  real warm;  // the view is full of it

  // Flakes are slow: a fast car would leave them behind. These leave the view at one edge and come back at the other.
  struct flake {
    real x, y;  // from the view's corner
    real size, fall, sway;
    bool shown;
  };
  std::vector<flake> flakes;
  real seen_x, seen_y;  // where the view was
  real wind;            // pixels that they went to the left in this step

  ob_rain() { depth = layers::light - 1; }
  void step() override;
  void draw() override;
  void destroy() override;

 private:
  void fill_view();
  void make_flakes();
  void make_drops();
  void make_splashes(bool snow);
  void move_flakes();
};
