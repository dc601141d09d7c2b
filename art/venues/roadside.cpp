// What stands beside the street here and there: a wooden fence, a petrol station, dry grass, onlookers of a battle.
#include <algorithm>
#include <cmath>

#include "art/venues/road.h"

using namespace street;

namespace {
void planks(canvas& c, bool broken) {
  const colour wood{0x9c7c5c};
  for (int x : {6, 56}) {
    int lean = broken && x == 56 ? 3 : 0;
    for (int y = 2; y < 30; y++)
      c.post(x + lean * (30 - y) / 28, y, 5, 1, wood.dark(0.1), wood.light(0.3)),
          c.rect(x + 4 + lean * (30 - y) / 28, y, 1, 1, wood.dark(0.45));
    c.rect(x + lean, 1, 5, 1, wood.light(0.4));
  }
  for (int row : {7, 17}) {
    // Broken planks stop short, the upper at column 66 and the lower at 84, and past column 60
    // they sag one row for every three columns.
    int to = broken ? (row == 7 ? 66 : 84) : 100;
    for (int x = 0; x < to; x++) {
      int y = row + (broken && x > 60 ? (x - 60) / 3 : 0);
      // Dividing x by 7 keeps one tone for seven columns, so the wood varies in short pieces
      // instead of single pixels.
      colour t = chance(x / 7, row, 3) < 0.3 ? wood.dark(0.08) : wood;
      c.slab(x, y, 1, 6, t, t.light(0.3), t.dark(0.4));
      if (chance(x, row, 5) < 0.05) c.rect(x, y + 2, 3, 1, t.dark(0.25));
    }
    // Uses the sag at column to - 2 to find the top of the plank there and chips a corner of 2 by
    // 2 off its end.
    if (broken) c.wipe(to - 2, row + (to - 62) / 3, 2, 2);
  }
  // Grass comes last, to hide the feet of the posts; a height of 0 draws nothing.
  for (int x = 0; x < 100; x += 3)
    if (int h = int(chance(x, 9) * 6)) c.rect(x, 30 - h, 1, h, h > 3 ? 0xa8a470 : 0x8c8858);
}
}  // namespace
DRAW(bg_woodfence_1) { planks(c, false); }
DRAW(bg_woodfence_2) { planks(c, true); }

DRAW(bg_gasstation) {
  const colour red{0xe04848}, cream{0xf4f0e4};
  // The shop goes first because the canopy, its pillars and the pumps stand in front of it. They
  // all reach down to row 219, just above the tarmac.
  draw_shop(c, 20, 220, {108, goods::drinks, "SHOP", 0xd8d0c0, red, 6}, false, 5);
  c.slab(140, 108, 190, 22, red, {red.light(0.4), 3}), c.rect(140, 126, 190, 4, red.dark(0.4)),
      c.rect(140, 114, 190, 7, cream);
  for (int x : {164, 298})
    c.rect(x, 130, 8, 90, cream), c.rect(x + 6, 130, 2, 90, cream.dark(0.3)), c.rect(x - 4, 212, 16, 8, 0xa8a8a4);
  for (int x = 154; x < 320; x += 44) c.rect(x, 130, 24, 2, 0xfff8d8);
  for (int x : {196, 250}) {
    c.rect(x - 4, 214, 34, 6, 0xb8b8b4), c.slab(x, 172, 22, 42, red, {cream, 3}), c.rect(x + 3, 178, 16, 11, 0x1c2838);
    c.rect(x + 5, 180, 10, 2, 0x80f0a0), c.rect(x + 5, 184, 7, 2, 0x80f0a0), c.rect(x + 19, 175, 3, 39, red.dark(0.35));
    c.rect(x + 22, 182, 2, 20, 0x20242e), c.rect(x + 22, 182, 5, 4, 0x20242e), c.rect(x + 5, 196, 12, 8, cream);
  }
  // The board covers the upper part of its post. Its middle is column 365, on which the heading is
  // centred.
  c.rect(362, 130, 5, 90, 0x8c94a0), c.rect(344, 92, 42, 66, red), c.frame(344, 92, 42, 66, cream, 2);  // prices
  c.text(365 - small_face.width("FUEL") / 2, 97, "FUEL", cream, small_face);
  for (int i = 0; i < 3; i++)
    c.rect(349, 110 + i * 15, 32, 11, 0x1c2838), c.text(352, 112 + i * 15,
                                                        i == 0   ? "1.59"
                                                        : i == 1 ? "1.74"
                                                                 : "1.48",
                                                        0xffd060, small_face);
}

DRAW(bg_grass_colo) {
  for (int x = 0; x < c.w; x++)
    for (int y = 172 - int(5 * (1 + smooth(x * 52.0 / c.w, 52, 3))); y < 200; y++)
      c.dot(x, y,
            chance(x, y / 3, 2) < 0.3   ? colour(0xc4b470)
            : chance(x, y / 4, 3) < 0.3 ? colour(0x8c8450)
                                        : colour(0xa89c60));
}
namespace {
// Draws the full grass through its registered name, then wipes each column from the top. Over 200
// columns the remaining height grows towards 36 rows: where eased(t) is 0.5, the lowest 18 rows
// stay. Beyond that the grass is untouched.
void half_grown(canvas& c, bool from_left) {
  drawers().at("bg_grass_colo")(c, 0);
  for (int x = 0; x < c.w; x++) {
    double t = (from_left ? x : c.w - 1 - x) / 200.0;
    c.wipe(x, 0, 1, t < 1 ? 200 - int(36 * eased(t)) : 0);
  }
}
}  // namespace
DRAW(bg_grass_start) { half_grown(c, true); }
DRAW(bg_grass_end) { half_grown(c, false); }

DRAW(bg_street_battle) {
  draw(c, for_battle(city), side::kerb);
  const int places[] = {6, 178, 196, 216, 234, 380, 398};
  for (int i = 0; i < 7; i++) {  // they look on
    canvas one(44, 68), clothes(44, 68);
    // Names alternate: sp_player_skin_1, sp_player_g_skin_2, sp_player_skin_3 and so on to 7. Skin
    // and outfit must share kind and number, and the outfit is laid over the skin.
    std::string kind = i % 2 ? "g_" : "", n = std::to_string(i + 1);
    drawers().at("sp_player_" + kind + "skin_" + n)(one, 0);
    drawers().at("sp_player_" + kind + "outfit_" + n)(clothes, 0);
    one.put(clothes, 0, 0);
    c.put(i % 3 ? one : one.mirrored(), places[i] - 18, 150);
  }
  // Cars follow the onlookers, so that they stand in front of them.
  parked(c, 24, 203, 34, 0xe8b030), parked(c, 250, 203, 58, 0x40a080, true);
}
