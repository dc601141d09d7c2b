// Rain, or snow when the room began with it, and its splashes on the road. Leaves when it is dry.
#pragma once
#include "game/objects.h"

struct ob_rain : instance {
  particle_system rain1, ripple1;  // what falls, and its splashes
  particle_type raindrop, ripple;
  particle_emitter rain_emitter, ripple_emitter;
  real warm;  // the view is full of it

  void create() override;
  void step() override;
  void destroy() override;

 private:
  void make_drops(bool snow);
  void make_splashes(bool snow);
  void fill_view();
};
