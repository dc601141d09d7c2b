// Shows how far the daily reward has come, and goes when it is there.
#pragma once
#include "game/objects.h"

struct o_loadingBar : instance {
  real v_loadX, v_loadY;
  real v_loadCurrent;                 // the stage, 0 to 3; written by the panel that waits
  std::string why;                    // in place of all that: why it doesn't go on
  real v_loadScaleLerp, v_loadScale;  // how full it is to be, and is

  o_loadingBar() { depth = -1; }
  void create() override { anchor(); }
  void step() override;
  void draw() override;

 private:
  void anchor();
};
