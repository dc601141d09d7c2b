// All that lies behind the cars of a race: far scenery, and the road, which smears at speed.
#pragma once
#include "game/layers.h"
#include "game/objects.h"

struct obj_controller : instance {
  real vRatio = 1;
  real crowd_num;               // sections of the grandstands,
  arr<real> crowd_animation_i;  // and which picture each is at
  surface bgsurf, smeared;      // the road, and what is seen of it at speed
  surface skyline;              // what lies beyond the road

  obj_controller() { depth = layers::scenery; }
  void create() override;
  void step() override;
  void end_step() override;
  void draw() override;

 private:
  void make_road_surfaces();
  void choose_backdrop();
  void draw_scenery();
  void draw_skyline();
  void draw_road();
};
