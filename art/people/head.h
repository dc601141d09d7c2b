// Heads in profile, 14 x 18, facing right: the driver in his window and the same person on foot.
#pragma once
#include "art/canvas.h"

enum class hair {
  cropped,
  flat,
  undercut,
  bald,
  curls,
  full_beard,
  combed,
  spectacles,
  dreadlocks,
  mop,
  shaved,
  spikes,
  police,
  parting,
  ponytail,
  bob,
  afro,
  braids,
  long_curls,
  fringe,
  short_spectacles,
  flop,
  bun,
  pixie,
  waves,
  plaits
};
struct person {
  colour skin, locks;
  hair style;
  bool woman = false;
};
constexpr int men = 13, women = 14;  // the last man is a policeman; he is only a head
const person& man(int n);
const person& woman(int n);
void draw_head(canvas& c, int x, int y, const person& p);
