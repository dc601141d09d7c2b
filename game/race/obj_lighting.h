// Makes night, rain and tunnels dark, and puts the lamps back in. With the blur option a map of the light is
// multiplied over the whole view; without it the whole view is darkened alike, which is cheaper.
#pragma once
#include "game/car/shown_car.h"
#include "game/layers.h"
#include "game/objects.h"

struct ob_car;

struct obj_lighting : instance {
  surface light_surface;
  real darkness = 30;      // how bright an unlit place is, 0 to 255; 128 leaves it as it was painted
  real darkness_set = 35;  // the same in the race garage
  real alpha = 0.4;        // of the tail lamps
  real headlight_beams;    // 0 = high beams wherever it is dark
  real headlight_fade_in;

  obj_lighting() { depth = layers::light; }
  void create() override;
  void step() override;
  void draw() override;

 private:
  real scale = 1;  // pixels of the map for one of the room

  real find_darkness() const;
  colour unlit() const;
  void paint_map();
  void darken();

  void add(const sprite& s, real frame, real x, real y, colour c = c_white, real strength = 1, real angle = 0,
           real flip = 1) const;
  void light_garage() const;
  void light_road() const;
  void light_finish() const;
  void light_tails(real strength) const;
  void hide_in_smoke() const;
  void light_noses(real strength) const;
  void light_head_lamps(const stand& at, real model, const std::string& style, colour bulbs, real strength,
                        real high) const;
  void light_flame(const ob_car& car, real strength) const;
};
