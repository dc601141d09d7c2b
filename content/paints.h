// The 108 paints. Column n - 1 of the colour table comes from paint n.
#pragma once

enum finish { gloss, matte, chrome, flat, rainbow, dawn };

struct car_paint {
  int number;
  const char* name;
  int rgb;
  finish shine;
};
constexpr car_paint paints[] = {
#define PAINT(...) {__VA_ARGS__},
#include "content/paints.inc"
#undef PAINT
};
