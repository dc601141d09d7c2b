// The black screen with a tip: it lies over a room that begins, and comes up when the player leaves one.
#pragma once
#include "game/layers.h"
#include "game/objects.h"

struct ob_loading : instance {
  real alpha;        // of the black
  real i, timerset;  // steps shown, and how many it waits; the cars roll from timerset - 10 on
  real s;            // frame of the wheel
  real t;            // number of the tip
  std::string tip;
  real mg;  // sound fades while the screen is black
  real ad_playing, ad_done, ad_fail, ad_timer;

  ob_loading() { depth = layers::cover; }
  void create() override;
  void destroy() override;
  void step() override;
  void draw() override;
  void room_start() override;
  void room_end() override;
};
