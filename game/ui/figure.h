// Somebody on foot: an outfit over a skin, who strolls about his place.
#pragma once
#include "game/objects.h"

constexpr int first_woman = 1000;

struct figure {
  real outfit, skin;  // men from 0, women from first_woman
  sprite outfit_sprite, skin_sprite;
  real p;           // picture: 0 stands, the others walk
  real px, xx;      // how far he is from his place, and his speed
  real pxx, pface;  // 10 while he does what pface says: 0 stands, 1 walks right, 2 left
  real pface2 = 1;  // -1 faces left
  real scale = 1;
  real stop_walk;

 protected:
  struct gait {
    real speed, swing;
    bool too_far_right, too_far_left;  // turns back
  };
  void walk(const gait& g);
  void draw_figure(real frame, real x, real y, real xscale, real yscale, colour c = c_white, real alpha = 1) const;
};

// number + 1, and number - 999 among the women; skins and outfits that don't exist are the first man's
sprite skin_of(real number);
sprite outfit_of(real number);
// the next one for the same body, or with -1 the one before; the last and the first are neighbours
real next_skin(real number, int by);
real next_outfit(real number, int by);

// A driver behind his window: his head and its frame
struct driver_head {
  sprite_asset picture;
  real frame;
};
driver_head head_of(real skin);
real any_head(const sprite& heads);
