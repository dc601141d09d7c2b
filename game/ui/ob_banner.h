// One line across the middle of the screen. global.si says which, and is set before the banner is made.
#pragma once
#include "content/banners.h"
#include "game/layers.h"
#include "game/objects.h"

struct ob_banner : instance {
  real alpha;  // above 1 it stays fully visible for a while
  real yscale;
  std::string words;  // with a number in them, which no picture knows

  ob_banner() { depth = layers::board; }
  void create() override;
  void draw() override;

 private:
  bool is_newest() const;
};

// Makes a banner unless one is shown; that one then changes its message.
void show_banner(real si);  // `banner::sold`, for one
void show_banner(const std::string& words);
