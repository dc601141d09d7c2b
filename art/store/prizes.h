// Prizes in a square of any size: on the reels, on cards, in adverts.
#pragma once
#include "art/widgets.h"

void cash(canvas& c, int x, int y, int size,
          int much);  // 0 a few notes, 1 a bundle, 2 bundles, 3 a pile, 4 a full case
void crates(canvas& c, int x, int y, int size, bool many);
void diamonds(canvas& c, int x, int y, int size, bool many);
