// The day: a sky and a row of clouds. Both join at their left and right edges.
#include <algorithm>
#include <cmath>

#include "art/scenery.h"

DRAW(bg_sky) {
  const colour high{74, 164, 255}, low{0xc8e8ff};  // row 0 goes on above the picture as the clear colour
  for (int y = 0; y < c.h; y++) {
    double t = std::clamp((y - 70) / 270.0, 0.0, 1.0);
    c.rect(0, y, c.w, 1, mix(high, low, std::round(std::pow(t, 0.9) * 28) / 28));
  }
}

DRAW(bg_clouds) {
  struct place {
    int x, foot, w, h;
  };
  const place all[] = {{130, 60, 70, 16},   {760, 44, 90, 18},   {1120, 84, 60, 14},  {420, 92, 80, 18},
                       {60, 186, 210, 50},  {300, 170, 150, 34}, {500, 194, 260, 62}, {770, 176, 170, 38},
                       {960, 190, 230, 54}, {1190, 174, 150, 34}};
  int seed = 1;
  for (auto& p : all) cloud(c, p.x, p.foot, p.w, p.h, seed++);
}
