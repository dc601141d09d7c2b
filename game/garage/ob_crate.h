// A crate is opened: the lid flies off, the prize rises in a burst of light and its name slides by. The prize
// belongs to the player from the first moment on. All the rest is show, and nothing shortens it.
#pragma once
#include "game/data/deals.h"
#include "game/layers.h"
#include "game/objects.h"

struct ob_crate : instance {
  part_row prize;           // as its card shows it; cash is one, too
  bool own_design = false;  // a livery that the player paints himself

  real age;    // in steps
  real dropy;  // how far the prize has risen

  ob_crate() { depth = layers::front + 7; }
  void create() override;
  void destroy() override;
  void step() override;
  void draw() override;

  void hold(std::string inv_type, real part_num);  // gives it to the player
  bool keeps_secret() const;                       // counters don't show the money yet

 private:
  // where the box stands; a low screen shows everything smaller
  struct {
    real x, y, size;
  } at;
  void draw_light(real there) const;
  void draw_box(real frame, real alpha, real flown = 0) const;
  void draw_prize() const;
  void draw_name() const;
};

int crate_tier();                                       // drawn by lot
std::pair<std::string, real> crate_item_win(int tier);  // what such a crate holds: a part, or cash and how much
