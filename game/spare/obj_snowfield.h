// Snow that settles on whatever is solid, and on itself. No room has one yet.
#pragma once
#include "game/objects.h"

DECLARE_OBJECT(obj_snowfield);

struct obj_snowfield : instance {
  real flake_count = 250, flake_speed_min = 0.2, flake_speed_max = 1, flake_wobble_min, flake_wobble_max = 4;
  real ready;  // all that is solid has been added
  real settled_flake_size, snowfield_width, snowfield_height;
  surface settled_surface;

  struct flake {
    real x, y;  // from the field's corner; x stands in a column of flakes
    real frame, speed, wobble, time, displace;
  };
  std::vector<flake> flakes;

  struct stamp {
    sprite id;
    real subimg, x, y;
  };
  std::vector<stamp> stamps;

  void create() override;
  void step() override;
  void draw() override;

  enum ground : uint8_t { air, snow, solid };
  ground at(real column, real row) const;  // beside the field there is nothing, below it the ground
  void put(real column, real row, ground what);

 private:
  std::vector<ground> settled;  // one for each pixel of the view
  void start();
  bool fall(flake& f);  // true when it has come to rest
  void settle(flake& f);
};

// Makes a picture solid, drawn at this place in the room.
void snowfield_add_sprite(obj_snowfield& field, const sprite& s, real subimg, real x, real y, real xscale, real yscale);
