// The street at night where the player's car waits before a race, and the light that falls on it.
#include <algorithm>
#include <array>
#include <cmath>

#include "art/shops.h"

namespace {
constexpr int foot = 158, kerb = 165, road = 167;  // rows of the small picture; it is enlarged twice
// The widths add up to 800, the width of the small picture. Places are not stored, so a changed
// width moves each later shop, while the lamp posts below have to be moved by hand.
const std::array<shop, 10> row{{
    {70, goods::noodles, "RAMEN", 0x8c5c58, 0xff6c5c},
    {56, goods::shutter, "", 0x606c8c, white},
    {90, goods::games, "ARCADE", 0x54508c, 0x50e8ff, 0, 0x9088e8},
    {74, goods::drinks, "24H MART", 0x688890, 0x80ff90, 0, 0xe8fff0},
    {66, goods::clothes, "VELVET", 0x946878, 0xff78c0},
    {88, goods::rims, "RIM CITY", 0x40507c, 0x60f0c0, 0, 0xd0e8ff},
    {200, goods::workshop, "NIGHT SHIFT RACING", 0x586c90, 0xffc040},
    {60, goods::flowers, "BLOOM", 0x5c7c78, 0xff90b0},
    {56, goods::shutter, "", 0x746084, white},
    {40, goods::flat, "", 0x846c70, white},
}};
// Close to the joints between shops, which lie at 216, 444 and 644.
constexpr int lamp_posts[] = {216, 441, 646}, lamps = 44;  // on the small picture
// Adds up the widths to find where a shop begins. The painting and both light pictures go through
// here, which keeps the light on the right fronts.
void each_shop(const std::function<void(const shop&, int x, int n)>& f) {
  int x = 0, n = 0;
  for (auto& s : row) f(s, x, n), x += s.wide, n++;
}
bool shines(const shop& s) { return s.sells != goods::shutter && s.sells != goods::flat; }
}  // namespace

DRAW(background23) {
  canvas p(800, 240);
  each_shop([&](const shop& s, int x, int n) { draw_shop(p, x, foot, s, true, n * 3 + 5); });
  // between the shops: machines with drinks, bins, a bench
  auto machine = [&](int x, colour t) {
    p.post(x, foot - 38, 20, 38, t, {t.light(0.4), 2}, {t.dark(0.35), 3});
    p.rect(x + 3, foot - 34, 13, 20, 0xf0f8ff);
    for (int i = 0; i < 9; i++)
      p.rect(x + 4 + i % 3 * 4, foot - 33 + i / 3 * 6, 3, 5,
             std::array{0xe04858, 0x4880e0, 0x48b868}[size_t(i * 7 % 3)]);
    p.rect(x + 4, foot - 10, 11, 5, 0x20242e);
  };
  machine(76, 0xd84850), machine(98, 0x4878d0), machine(734, 0x38a878);
  // pavement, kerb and a road that shines in the rain
  for (int y = foot; y < kerb; y++)
    for (int x = 0; x < p.w; x++)
      p.dot(x, y,
            (x + y * 2) % 24 == 0        ? colour(0x68708c)
            : chance(x / 3, y, 4) < 0.15 ? colour(0x848ca8)
                                         : colour(0x78809c));
  p.rect(0, foot, p.w, 1, 0x505874);
  p.rect(0, kerb, p.w, 1, 0xa8b0c8), p.rect(0, kerb + 1, p.w, 1, 0x404860);
  tarmac(p, road, p.h - road, 0x4c547c, 3);
  // Follows the shops and the tarmac but precedes the lane dashes and lamp posts, which it
  // therefore does not alter.
  wet(p, road, p.h - 12, 0.75);
  for (int x = 0; x < p.w; x += 50) p.rect(x, 204, 30, 2, 0xc8c8d8);
  for (int x : lamp_posts) {
    lamp_post(p, x, lamps, kerb - 1, 0x4c5470);
    p.rect(x - 10, lamps - 2, 21, 3, 0x687090), p.rect(x - 8, lamps + 1, 17, 2, 0xfff4c8);
  }
  for (int k = 0; k < 10; k++) {  // lamps on a wire over the street, seen on tall screens
    double x = 71 + 79.5 * k;
    // A span sags by up to 4 rows. The last one starts at column 786 and wraps round to 65, so the
    // wire goes on across the picture's edge.
    for (int i = 0; i < 80; i++) p.dot((int(x) + i) % p.w, 14 + int(4 * std::sin(i * M_PI / 80)), 0x343c58);
    p.rect(int(x), 14, 1, 4, 0x343c58), p.rect(int(x) - 3, 17, 7, 2, 0x505c80), p.rect(int(x) - 2, 19, 5, 3, 0xe8ecff);
  }
  c.put(p.enlarged(2), 0, 0);
}

DRAW(sp_racegarage) {  // shops light their own fronts and the pavement before them
  // Strength for each column of the small picture. The width of c must be even, or x / 2 of the
  // last column would lie past the end.
  std::vector<double> across(size_t(c.w) / 2, 0.0);
  each_shop([&](const shop& s, int x, int) {
    for (int i = 0; i < int(across.size()); i++) {
      // 0 inside the shop, otherwise the distance in columns: for a shop from 126 to 215, column
      // 220 gives 220 - 126 - 90 + 1 = 5.
      double outside = std::max({0, x - i, i - x - s.wide + 1});
      double strong = s.sells == goods::workshop ? 1 : shines(s) ? 0.8 : 0.2;
      across[size_t(i)] = std::max(across[size_t(i)], strong * eased(1 - outside / 45));
    }
  });
  light_up(c, [&](int x, int y) {
    double down = y / 2.0, high = down < foot ? eased((down - foot + storey + 18) / 24) : eased((232 - down) / 60);
    return 50 * across[size_t(x / 2)] * high;
  });
}
DRAW(sp_racegarage_punch) {
  light_up(c, [&](int px, int py) {
    double x = px / 2.0, y = py / 2.0, sum = 0;
    each_shop([&](const shop& s, int from, int) {
      if (!shines(s)) return;
      // Distance to the lit front, which is taken 8 columns in from each side of the shop; 0
      // inside it. The largest value wins, so neighbouring lights do not add up.
      double dx = std::max({0.0, from + 8 - x, x - from - s.wide + 8}), dy = std::max({0.0, foot - door - y, y - foot});
      sum = std::max(sum, (s.sells == goods::workshop ? 1 : 0.8) * eased(1 - std::sqrt(dx * dx + dy * dy) / 26));
    });
    for (int post : lamp_posts) {
      // Two lights per post: an oval glow round the head, and a cone below it that reaches 10 to
      // each side and gains 0.4 per row, so 30 after 50 rows.
      double below = y - lamps - 2, dx = (x - post) / 16, dy = below / 10, half = 10 + std::max(0.0, below) * 0.4;
      sum = std::max(sum, eased(1 - std::sqrt(dx * dx + dy * dy)));
      if (below > 0) sum = std::max(sum, 0.8 * eased(1 - std::abs(x - post) / half) * eased((206 - y) / 60));
    }
    return 60 * sum;
  });
}
DRAW(sp_floorlight) {
  light_up(c, [&](int x, int y) {
    double sum = 0;
    for (int k = 0; k < 10; k++) {
      // 159 is twice the 79.5 between the lamps on the wire in background23, whose picture is
      // enlarged twice. Here overlaps do add up, so the sum is capped.
      double dx = (x - 85 - 159 * k) / 100.0, dy = (y - 60) / 58.0;
      sum += eased(1 - std::sqrt(dx * dx + dy * dy));
    }
    return 60 * std::min(1.0, sum);
  });
}
DRAW(sp_glare) { c.glow(64, 64, 63, 63, white, 1.3); }
DRAW(sp_overlay_light) {
  for (int y = 0; y < c.h; y++)
    for (int x = 0; x < c.w; x++) {
      double down = double(y) / c.h, level = 128;
      for (double from : {0.18, 0.46, 0.8}) {  // sunbeams, leaning to the left
        // Over the whole height a beam drifts left by 16% of the width, and its half width grows
        // from 4.5% to 9.5%.
        double middle = (from - down * 0.16) * c.w, half = (0.045 + 0.05 * down) * c.w;
        level += 12 * eased(1.6 - 1.6 * std::abs(x - middle) / half) * eased(1 - down * 1.3);
      }
      double side = std::abs(x - c.w / 2.0) / (c.w / 2.0);
      level -= 28 * eased((down - 0.45) / 0.55) * eased((side - 0.35) / 0.65);
      c.replace(x, y, grey(int(std::clamp(level, 100.0, 170.0) + 0.5)));
    }
}
