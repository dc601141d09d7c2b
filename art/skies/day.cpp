// The day: a sky and a row of clouds. Both join at their left and right edges.
#include <algorithm>
#include <cmath>

#include "art/canvas.h"

DRAW(bg_sky) {
  const colour high{74, 164, 255}, low{0xc8e8ff};  // row 0 goes on above the picture as the clear colour
  for (int y = 0; y < c.h; y++) {
    double t = std::clamp((y - 70) / 270.0, 0.0, 1.0);
    c.rect(0, y, c.w, 1, mix(high, low, std::round(std::pow(t, 0.9) * 28) / 28));
  }
}

namespace {
// a heap of balls on a flat foot; drawn twice, so that what leaves at one side enters at the other
void cloud(canvas& c, double x, double foot, double w, double h, int seed) {
  canvas t(c.w, c.h);
  int balls = 5 + int(w / 18);
  for (int tone = 0; tone < 3; tone++)
    for (int i = 0; i < balls; i++) {
      double at = (i + 0.5) / balls * 2 - 1, r = h * (0.34 + 0.3 * (1 - at * at)) * (0.8 + 0.4 * chance(i, 1, seed));
      double bx = x + at * w * 0.42, by = foot - r * 0.7 - (1 - at * at) * h * 0.34 * chance(i, 2, seed) + 3;
      const colour tones[] = {0xc4d8ee, 0xe6f0fa, white};
      double in = r * (1 - tone * 0.14);
      for (int k = -1; k <= 1; k++)
        t.oval(int(bx - in - tone * r * 0.08) + k * c.w, int(by - in - tone * r * 0.16), int(in * 2), int(in * 2),
               tones[tone]);
    }
  t.wipe(0, int(foot), c.w, c.h);
  c.put(t, 0, 0);
}
}  // namespace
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
