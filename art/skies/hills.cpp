// The country behind strip and street: pale hills, then woods and farms, then fields.
#include <algorithm>
#include <cmath>

#include "art/scenery.h"

namespace {
void draw_land(canvas& c, const country& land, bool snow, bool night = false) {
  // Each wave runs through n whole periods across the width, so a ridge leaves the right edge at
  // the height where it enters the left.
  auto waves = [&](int x, double n, int seed) { return ragged(x * n / c.w, n, seed); };
  auto far = [&](int x) { return std::clamp(263 + 24 * waves(x, 6, 3), 250.0, 282.0); };
  auto middle = [&](int x) {
    // Rows count downwards, so the maximum keeps this ridge at least five rows under the far one,
    // however the two waves fall.
    return std::max(far(x) + 5, 274 + 13 * smooth(x * 5.0 / c.w, 5, 14) + 3 * waves(x, 30, 13));
  };
  auto near = [&](int x) { return 322 + 7 * smooth(x * 5.0 / c.w, 5, 22); };
  hill(c, far, c.h, land.far, 1);
  // Distant trees take their tones from between both hill colours and so stay faint.
  leaves hazy{mix(land.far.dark, land.middle.dark, 0.45), mix(land.far.mid, land.middle.mid, 0.45),
              mix(land.far.light, land.middle.light, 0.4)};
  for (int x = 0; x < c.w; x += 4) {  // woods and farms far away
    double wood = smooth(x * 14.0 / c.w, 14, 5);
    int foot = int(far(x)) + 4;
    if (wood > 0.1 && foot > 253) around(c, x, 8, [&](int at) { fir(c, at, foot + x % 3, 8 + x % 4, hazy, snow); });
    else if (wood < -0.5 && chance(x, 4) < 0.25)
      around(c, x, 12, [&](int at) {
        house(c, at, foot + 3, 9, 8, mix(land.wall, land.far.mid, 0.3), mix(land.roof, land.far.mid, 0.4),
              night ? land.window : hazy.dark);
      });
  }
  hill(c, middle, c.h, land.middle, 2);
  for (int x = 0; x < c.w; x += 5) {
    // One slow wave shares out the land: woods above 0.2, scattered farms below -0.35, open ground
    // between, so that houses and woods keep apart.
    double wood = smooth(x * 11.0 / c.w, 11, 31);
    int foot = int(middle(x)) + 4 + int(chance(x, 1) * 8), high = 11 + int(chance(x, 2) * 8);
    if (wood > 0.2)
      around(c, x, 10, [&](int at) {
        leaves t{mix(land.trees.dark, land.middle.dark, 0.5), mix(land.trees.mid, land.middle.mid, 0.5),
                 mix(land.trees.light, land.middle.light, 0.4)};
        if (chance(x, 3) < 0.5) fir(c, at, foot, high, t, snow);
        else tree(c, at, foot, high, t, x);
      });
    else if (wood < -0.35 && chance(x, 5) < 0.3)
      around(c, x, 20, [&](int at) {
        house(c, at, foot + 2, 13 + int(chance(x, 6) * 8), 12, land.wall, mix(land.roof, land.far.mid, snow ? 0 : 0.15),
              land.window);
      });
  }
  hill(c, near, c.h, land.near, 3);
  for (int x = 0; x < c.w; x += 7) {  // hedges and single trees between the fields
    double hedge = smooth(x * 9.0 / c.w, 9, 41);
    int foot = int(near(x)) + 3;
    if (hedge > 0.05)
      around(c, x, 20, [&](int at) {
        if (chance(x, 7) < 0.3) tree(c, at, foot + 2, 22 + int(chance(x, 8) * 10), land.trees, x);
        else bush(c, at, foot, 13, 7, land.trees, x);
      });
  }
}
}  // namespace
DRAW(bg_land) { draw_land(c, summer, false); }
DRAW(bg_land_snow) { draw_land(c, winter, true); }
// The whole country is drawn, then all but the window tone is cleared. Apart from colours the
// drawing matches bg_land, so the lights fall on its houses, and whatever nearer hills or trees
// cover stays dark. The test is for the exact colour: windows must be painted in it unmixed. The
// night flag also gives the small far houses this tone, which by day have hazy windows.
DRAW(bg_land_windows) {  // those of the village, lit, for the night
  country late = summer;
  late.window = 0xffc854;  // nothing else has this tone
  draw_land(c, late, false, true);
  c.recolour([&](colour tone, int, int) { return tone == late.window ? tone : clear; });
}
