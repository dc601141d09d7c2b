// The day: skies in sun, rain and snow, and rows of clouds. All join at their left and right edges.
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

// One cover of cloud: heavy bellies above, light below them where it ends. Row 0 goes on above the picture.
static void overcast(canvas& c, colour high, colour belly, colour low) {
  for (int y = 0; y < c.h; y++) {
    const double t = std::clamp((y - 60) / 270.0, 0.0, 1.0), shape = std::min(1.0, y / 40.0) * (1 - t);
    for (int x = 0; x < c.w; x++) {
      const double cloud = patchy(x * 9.0 / c.w, y / (18.0 + 26 * (1 - t)), 9, 7) +
                           0.5 * patchy(x * 26.0 / c.w, y / (7.0 + 9 * (1 - t)), 26, 8);
      c.replace(x, y,
                mix(mix(high, low, std::round(t * 14) / 14), belly,
                    std::round(std::clamp(cloud + 0.25, 0.0, 1.0) * 4) / 4 * shape));
    }
  }
}
DRAW(bg_sky_rain) { overcast(c, 0x7c8a9a, 0x66727f, 0xb8c4cc); }
DRAW(bg_sky_snow) { overcast(c, 0xa4b2c0, 0x93a1b0, 0xdce6ee); }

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

// thin clouds over the mountains; none crosses an edge, so that the pieces stand in any order
namespace {
void shreds(canvas& c, int seed) {
  for (int i = 0; i < 6; i++) {
    double w = 70 + chance(i, 1, seed) * 90, x = 20 + w / 2 + chance(i, 2, seed) * (c.w - 40 - w), y = 40 + i * 13;
    for (int k = 0; k < 5; k++) {
      double part = w * (0.35 + 0.4 * chance(i, k, seed)), from = x - w / 2 + chance(k, i, seed) * (w - part);
      c.round(int(from), int(y + k * 2 - 4), int(part), 3, 1,
              k < 2   ? white
              : k < 4 ? colour(0xecf4fc)
                      : colour(0xd4e4f4));
    }
  }
}
void bank_of_clouds(canvas& c, int number, double w, double h, int high, int seed, colour low, colour mid, colour top) {
  for (int i = 0; i < number; i++)
    cloud(c, (i + chance(i, 1, seed)) * c.w / number, high + chance(i, 2, seed) * (375 - high),
          w * (0.6 + 0.8 * chance(i, 3, seed)), h * (0.7 + 0.6 * chance(i, 4, seed)), seed + i, low, mid, top);
}
}  // namespace
DRAW(bg_skycloud) { shreds(c, 1); }
DRAW(bg_skycloud2) { shreds(c, 2); }
DRAW(bg_cloud4) { bank_of_clouds(c, 14, 60, 10, 130, 1, 0xbcdcf8, 0xcce4fa, 0xdcecfc); }
DRAW(bg_cloud3) { bank_of_clouds(c, 8, 120, 28, 170, 2, 0xbcd8f4, 0xd8eafa, 0xecf6fe); }
DRAW(bg_cloud2) { bank_of_clouds(c, 5, 210, 52, 190, 3, 0xc4d8ee, 0xe6f0fa, white); }
