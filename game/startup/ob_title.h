// Swings up and down in the title room; the garage hub's signs hang on it. It has no picture.
#pragma once
#include "game/objects.h"

struct ob_title : instance {
  void create() override;
  void step() override;
  void draw() override {}
};
