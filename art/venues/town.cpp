// The town by night: shop fronts, a club, the pavement where people walk, hills behind the roofs.
#include <algorithm>
#include <array>
#include <cmath>

#include "art/shops.h"

// The street has one on every stretch. The houses, which lie over it, repeat those that would vanish behind them.
static void street_lamp(canvas& c, int stretch) {
  // One lamp per 416 columns: 306, 722, 1138. The road picture asks for stretch 0 and gets its
  // lamp at the same spot, so the two pictures coincide.
  const int x = 306 + 416 * stretch;
  const colour steel = 0x8490b8;
  lamp_post(c, x, 2, 271, steel);
  c.rect(x - 14, 0, 28, 4, steel.dark(0.2));
  for (int at : {x - 14, x + 6}) c.rect(at, 4, 8, 2, 0xfff4d0);
}

DRAW(bg_town) {
  const std::array<shop, 14> row{{
      {92, goods::noodles, "RAMEN", 0xa86c64, 0xff7c6c, 50},
      {84, goods::flat, "", 0x8c94b4, white, 78},
      {116, goods::games, "ARCADE", 0x6c64a8, 0x60e8ff, 44, 0xa098f0},
      {90, goods::clothes, "VELVET", 0xac7c90, 0xff88c8, 72},
      {76, goods::shutter, "", 0x7c88a4, white, 48},
      {112, goods::rims, "RIM CITY", 0x5c74a8, 0x70f0d0, 60, 0xd0e8ff},
      {96, goods::drinks, "24H MART", 0x84a4a8, 0x90ff9c, 44, 0xe8fff0},
      {86, goods::flat, "", 0xa8888c, white, 78},
      {100, goods::boxes, "PARTS", 0xb09478, 0xffb050, 74},
      {180, goods::club, "THE PISTON CLUB", 0x4c4080, 0xff50b0, 46, 0x50e0ff},
      {96, goods::noodles, "GRILL", 0x9c7058, 0xffa050, 70},
      {80, goods::flowers, "BLOOM", 0x7c9c94, 0xffa0c0, 48},
      {180, goods::workshop, "NIGHT SHIFT", 0x7484a8, 0xffc850, 42},
      {112, goods::flat, "", 0x9890ac, white, 76},
  }};
  int x = 0, n = 0;
  // x is the left edge of the next house: 0, 92, 176 and so on. The widths add up to 1500.
  for (auto& s : row) draw_shop(c, x, c.h, s, true, n * 3 + 5), x += s.wide, n++;
  c.recolour([](colour p, int, int) {  // the light layer takes half of it
    // Each channel gains a quarter and a fixed lift, with more for blue. 140 becomes 175 + 14 =
    // 189, while 220 would become 289 and is held at 255.
    return colour(std::min(255, p.r * 5 / 4 + 14), std::min(255, p.g * 5 / 4 + 14), std::min(255, p.b * 5 / 4 + 22));
  });
  // The lamps come after the recolouring, so that they keep the tones they have in bg_town_road. A
  // row 1500 wide needs three; the fourth would stand at 1554.
  for (int stretch = 0; stretch < 3; stretch++) street_lamp(c, stretch);
}

DRAW(bg_town_road) {
  for (int y = 268; y < 295; y++)
    for (int x = 0; x < c.w; x++) {
      // Slabs are 32 wide and 13 high. The whole-number division counts the course, and each
      // course shifts the joints by 16 columns, half a slab.
      bool joint = (y - 268) % 13 == 0 || (x + (y - 268) / 13 * 16) % 32 == 0;
      c.dot(x, y, joint ? colour(0x687090) : chance(x / 2, y, 4) < 0.06 ? colour(0x7c84a4) : colour(0x8890b0));
    }
  c.rect(0, 295, c.w, 1, 0xc0c8e0), c.rect(0, 296, c.w, 2, 0x545c7c);
  tarmac(c, 298, c.h - 298, 0x747ca4, 6);
  lane_line(c, 323, 30, 22, 2, 0xe0e4f4);
  for (int x = 0; x < c.w; x++)  // puddles
    for (int y = 300; y < 400; y++)
      if (patchy(x * 6.0 / c.w, y / 5.0, 6, 8) > 0.66) c.dot(x, y, colour(0x98a8e0).see(0.35));
  street_lamp(c, 0);
}
DRAW(bg_town_hill) {
  // Hill and firs share this ridge line, so the trees follow it. Their feet are set 4 rows lower
  // to leave no gap under them.
  auto top = [&](int x) { return 204 + 8 * ragged(x * 5.0 / c.w, 5, 3); };
  const leaves blue{0x48588c, 0x54659c, 0x6478b0};
  hill(c, top, c.h, blue, 4);
  for (int x = 0; x < c.w; x += 5)
    if (smooth(x * 9.0 / c.w, 9, 6) > -0.1)
      around(c, x, 8, [&](int at) { fir(c, at, int(top(x)) + 4, 11 + x % 5, {0x3c4c7c, 0x485a8c, 0x586ca0}); });
  // The places depend only on i, so the windows stay put from one drawing to the next. Every third
  // one is paler.
  for (int i = 0; i < 40; i++)
    c.rect(int(chance(i, 1) * c.w), 222 + int(chance(i, 2) * 50), 2, 2, i % 3 ? 0xffd890 : 0xfff0d0);
}
