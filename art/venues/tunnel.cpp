// Tunnels: the near wall is cut away. A way in, the inside, a way out, in concrete or through the rock.
#include <algorithm>
#include <cmath>

#include "art/venues/road.h"

using namespace street;

namespace {
// --- in town
void concrete(canvas& c, const std::function<double(int)>& top, int from, int to, const look& l) {
  // Fills each column from the height that `top` gives down to far_edge. A negative height means
  // that the wall goes on above the picture, and it is cut to row 0.
  for (int x = from; x < to; x++) {
    int y0 = std::max(0, int(std::lround(top(x))));
    for (int y = y0; y < far_edge; y++) {
      // `deep` counts from the sloping edge, but the joints below count from the canvas. The
      // coping thus follows the slope while the panels stay level.
      int deep = y - y0;
      colour t = mix(0xb4b4b0, 0x9c9ca0, y / 220.0);
      // The first match wins: a dark joint every 52 columns and 44 rows, a light edge just after
      // it, and stains only on what is left.
      if (x % 52 == 0 || y % 44 == 0) t = t.dark(0.25);
      else if (x % 52 == 1 || y % 44 == 1) t = t.light(0.15);
      else if (patchy(x * 8.0 / 416, y / 40.0, 8, 4) > 0.45) t = t.dark(0.07);
      else if (patchy(x * 40.0 / 416, y / 60.0, 40, 6) > 0.6) t = t.dark(0.1);  // rain ran down here
      // The coping must come after the panels, since it replaces their joints in its six rows.
      if (deep < 5) t = l.snow ? white : deep < 2 ? colour(0xd8d8d0) : colour(0xc4c4c0);
      if (deep == 5) t = 0x74747c;
      c.replace(x, y, t);
    }
    // Grass grows above the edge, so there is none where the wall reaches the top of the picture.
    if (y0 > 0)
      for (int i = 0; i < 5 + int(5 * smooth(x / 9.0, 999, 5)); i++)
        c.replace(x, y0 - 1 - i, i > 6 ? l.verge.light : l.snow ? l.verge.mid : colour(0x8c8858));
  }
  c.slab(from, 214, to - from, 6, 0x84848c, 0xc4c4c0);
}
void inside(canvas& c) {
  c.rect(0, 0, c.w, 26, 0x4c5058), c.rect(0, 0, c.w, 4, 0x9c9ca0), c.rect(0, 22, c.w, 4, 0x383c48);
  for (int y = 26; y < band; y++)
    for (int x = 0; x < c.w; x++) {
      bool joint = (x % 26 == 0) || ((y - 26) % 16 == 0);
      colour t = y < 92 ? colour(0x7c7c84) : colour(0x9c9ca8);
      if (y >= 148 && y < 156) t = 0x3c78a8;  // a blue stripe leads through
      if (patchy(x * 8.0 / c.w, y / 30.0, 8, 12) > 0.5) t = t.dark(0.08);
      // The wall darkens towards the walk: not at all at row 180, by about 0.29 at row 200.
      if (y > 180) t = t.dark((y - 180) / 70.0);
      c.dot(x, y, joint ? t.dark(0.16) : t);
    }
  c.rect(0, 90, c.w, 3, 0x5c5c68), c.rect(0, 100, c.w, 2, 0x70707c);  // cables
  for (int x = 13; x < c.w; x += 52) c.rect(x, 88, 3, 16, 0x50505c);
  // a walk with a rail
  c.slab(0, band, c.w, 16, 0x70707c, {0xa4a4a8, 2}), c.rect(0, 216, c.w, 4, 0x50505c);
  for (int x = 0; x < c.w; x += 52) c.rect(x + 8, 208, 10, 4, 0xffc030), c.rect(x + 34, 208, 10, 4, 0xe8e8e8);
  for (int y = near_edge + 6; y < foot; y++)
    for (int x = 0; x < c.w; x++) c.dot(x, y, y % 40 == 0 || x % 104 == 0 ? colour(0x54545e) : colour(0x6c6c74));
  // lamps
  c.rect(128, 26, 48, 6, 0x383c48), c.rect(131, 29, 42, 4, 0xffe8b0);
  c.round(360, 166, 17, 14, 3, 0x484858), c.round(362, 168, 13, 10, 2, 0xffb850), c.rect(364, 170, 9, 3, 0xfff0c8);
}
// Stands over the seam where two pictures are joined and hides it. Callers must draw it after
// join() and place it across the seam column.
void portal(canvas& c, int x) {  // 44 wide: the end of the tube
  c.rect(x, 0, 44, far_edge, bands_across({0xd0d0c8, 0xc4c4c0, 0xb4b4b4, 0x9c9ca4, 0x7c7c88}));
  for (int y = 0; y < far_edge; y += 44) c.rect(x, y, 44, 1, 0x84848c);
  for (int y = 172; y < far_edge; y++)
    for (int i = 0; i < 30; i++) c.dot(x + 7 + i, y, (i + y) / 9 % 2 ? colour(0xffc030) : colour(0x282c38));
  c.rect(x + 6, 116, 32, 32, 0xe83c3c), c.rect(x + 9, 119, 26, 26, white);
  // Times 2 for the double size, divided by 2 to centre it on x + 22, the middle of the portal.
  c.text(x + 22 - small_face.width("60") * 2 / 2, 125, "60", 0x20242e, small_face, 2);
}
}  // namespace

DRAW(bg_tunnel) { draw(c, city, side::kerb), inside(c); }
namespace {
// The slope runs from row 204 towards 204 - 134 = 70, the height at which city_way_in takes it up.
void city_approach(canvas& c, const look& l) {
  draw(c, l, side::kerb);
  concrete(
      c, [](int x) { return 204 - 134 * eased(x / 416.0); }, 0, c.w, l);
}
// Only the outside follows the look `l`. The inside is always built on `city`, so no snow gets
// into the tunnel.
void city_way_in(canvas& c, const look& l) {
  draw(c, city, side::kerb), inside(c);
  canvas before(c.w, c.h);
  draw(before, l, side::kerb);
  concrete(
      before, [](int x) { return 70 - 80 * eased(x / 130.0); }, 0, 190, l);
  // canvas(c) is a copy, because c is both a source and the target here. The portal covers columns
  // 170 to 213 and so hides the seam at 190.
  join(c, before, canvas(c), 190);
  portal(c, 170);
}
void city_way_out(canvas& c, const look& l) {
  draw(c, city, side::kerb), inside(c);
  canvas after(c.w, c.h);
  draw(after, l, side::kerb);
  concrete(
      after, [](int x) { return -10 + 214 * eased((x - 250) / 160.0); }, 200, c.w, l);
  join(c, canvas(c), after, 220);
  portal(c, 200);
  // The outside is painted again without the wall, and its kerb side is put back from column 404
  // on. The picture then ends like the plain street that was drawn, not with the foot of the
  // concrete.
  after.wipe(0, 0, c.w, c.h), draw(after, l, side::kerb);
  for (int x = 404; x < c.w; x++)
    for (int y = band; y < far_edge; y++) c.replace(x, y, after.get(x, y));
}
}  // namespace
DRAW(bg_tunnel_entrance) { city_approach(c, city); }
DRAW(bg_tunnel_entrance_snow) { city_approach(c, city_snow); }
DRAW(bg_tunnel_entrance2) { city_way_in(c, city); }
DRAW(bg_tunnel_entrance2_snow) { city_way_in(c, city_snow); }
DRAW(bg_tunnel_end) { city_way_out(c, city); }
DRAW(bg_tunnel_end_snow) { city_way_out(c, city_snow); }
DRAW(bg_tunnel_details) {
  c.rect(180, 142, 44, 78, 0x586068), c.post(184, 146, 36, 74, 0x38b068, {0x78e098, 3}),
      c.rect(216, 146, 4, 74, 0x207848);
  c.rect(190, 152, 24, 20, 0xc8f4d8), c.rect(210, 184, 4, 8, 0xe8f0f0);
  c.rect(176, 130, 52, 13, 0x187848), c.text(202 - small_face.width("EXIT") / 2, 133, "EXIT", white, small_face);
  // the running man
  c.pattern(194, 154,
            {"......##....", ".....###....", "...####.....", "..#.###.#...", "..#..###....", ".....##.....",
             "....####....", "...##..##...", "..##....#...", ".##.....##.."},
            {{'#', 0x187848}});
}

// --- through the mountain
namespace {
const leaves bare{0x6c6468, 0x8c8480, 0xb4aca0}, damp{0x4c4850, 0x64606a, 0x848088};
const look underground{.tarmac = 0x78787c, .line = 0xece4c8, .verge = {0x504c54, 0x5c585e, 0x6c686c}};
// boulders: every pixel belongs to the nearest stone and is lit by its place on it
void rocks(canvas& c, const std::function<double(int)>& top, int from, int to, const leaves& t, bool snow,
           bool grassy) {
  // 416 / 32 gives 13 columns of stones, and the columns wrap at that number.
  constexpr int wide = 32, high = 22, across = 416 / wide;
  for (int x = from; x < to; x++) {
    int y0 = std::max(0, int(std::lround(top(x))));
    for (int y = y0; y < far_edge; y++) {
      double best = 1e9, second = 1e9, dx = 0, dy = 0, tone = 0;
      // A stone's centre can lie anywhere in the middle of its cell, so the nearest one may belong
      // to a neighbour. Hence the search over 3 by 3 cells.
      for (int i = x / wide - 1; i <= x / wide + 1; i++)
        for (int j = y / high - 1; j <= y / high + 1; j++) {
          // Column -1 becomes 12 and column 13 becomes 0, so the stones at the left edge match
          // those at the right and pictures can stand side by side.
          int n = (i + across) % across;
          double sx = (i + 0.1 + 0.8 * chance(n, j + 9, 3)) * wide, sy = (j + 0.1 + 0.8 * chance(n, j + 9, 4)) * high;
          // Distance is measured in cells, not pixels, which makes the stones wider than they are
          // high.
          double far = std::hypot((x - sx) / wide, (y - sy) / high);
          if (far < best)
            second = best, best = far, dx = (x - sx) / wide, dy = (y - sy) / high, tone = chance(n, j + 9, 5);
          else second = std::min(second, far);
        }
      // dx and dy point from the stone's centre to the pixel, so up and to the left is bright.
      // `tone` makes whole stones lighter or darker.
      double sun = -dx * 0.8 - dy * 1.5 + (tone - 0.5) * 0.5 + 0.12 * patchy(x * 52 / 416.0, y / 6.0, 52, 3);
      // Where the two nearest stones are almost equally far, the pixel lies on their border and
      // becomes a dark joint. Other pixels take one of three tones by their light.
      colour p = second - best < 0.055 ? t.dark.dark(0.45) : sun > 0.42 ? t.light : sun > -0.2 ? t.mid : t.dark;
      if (snow && sun > 0.6 && second - best > 0.055) p = 0xf0f6ff;
      if (y0 > 0 && y - y0 < 4) p = snow ? white : grassy ? colour(0x74984c) : t.light;
      c.replace(x, y, y > 208 ? p.dark(0.25) : p);
    }
    // About half of the columns get a tuft of one to four pixels above the edge.
    if (grassy && y0 > 0 && chance(x, 1) < 0.5)
      for (int i = 0; i < 1 + int(chance(x, 2) * 4); i++) c.replace(x, y0 - 1 - i, snow ? white : colour(0x5c8444));
  }
}
// Blocks alternate between 46 and 38 wide, which gives the toothed edge. Like portal(), it has to
// be drawn over a seam.
void arch(canvas& c, int x, bool snow) {  // hewn blocks round the hole
  for (int y = 0, n = 0; y < far_edge; y += 20, n++) {
    int w = n % 2 ? 46 : 38;
    colour t = mix(0xb8ac9c, 0xa09890, chance(n, 3));
    c.slab(x, y, w, 20, t, {snow && n == 0 ? white : t.light(0.35), 2}, {t.dark(0.4), 2}),
        c.rect(x + w - 3, y, 3, 20, t.dark(0.25));
  }
  c.rect(x + 8, 128, 22, 26, 0xf0c030), c.rect(x + 10, 130, 18, 22, 0x24283a);
  c.oval(x + 13, 133, 5, 5, 0xfff4c0), c.oval(x + 20, 133, 5, 5, 0xfff4c0),
      c.rect(x + 12, 141, 14, 7, 0xf0c030);  // lights on
}
void cave(canvas& c) {
  draw(c, underground, side::stones);
  // A top of -1 is cut to 0, so rock fills the whole height and gets neither the bright rim nor
  // grass.
  rocks(
      c, [](int) { return -1; }, 0, c.w, damp, false, false);
  c.rect(0, 0, c.w, 3, 0xb4aca0);
  for (int i = 0; i < 5; i++) {  // water runs down
    // Each trickle starts between rows 60 and 120 and runs down 70 rows, so it ends above the
    // ledge at row 214.
    int x = int(chance(i, 4) * 400), y = 60 + int(chance(i, 5) * 60);
    for (int k = 0; k < 70; k++) c.dot(x + int(3 * smooth(k / 14.0, 99, i)), y + k, colour(0xa8c0d0).see(0.4));
  }
  c.slab(0, 214, c.w, 6, 0x5c5860, 0x98949c);
}
// The cave is painted in c and the open road on a second canvas; join() then takes one side from
// each. With `out` the cave is on the left, otherwise on the right, and the arch covers the seam
// at 214 or 190.
void mountain_portal(canvas& c, const look& l, bool out) {
  bool snow = l.snow;
  cave(c);
  canvas outside(c.w, c.h);
  draw(outside, l, side::stones);
  if (out) {
    rocks(
        outside, [](int x) { return -20 + 80 * eased((x - 270) / 146.0); }, 190, c.w, bare, snow, true);
    join(c, canvas(c), outside, 214);
    arch(c, 190, snow);
  } else {
    rocks(
        outside, [](int x) { return 60 - 80 * eased(x / 140.0); }, 0, 220, bare, snow, true);
    join(c, outside, canvas(c), 190);
    arch(c, 176, snow);
  }
}
void approach(canvas& c, const look& l) {
  draw(c, l, side::stones);
  // Climbs from 204 to 60, where mountain_portal goes on. The sine is 0 at both ends, so the bumps
  // die out there and the heights meet.
  rocks(
      c, [](int x) { return 204 - 144 * eased(x / 416.0) + 10 * smooth(x / 26.0, 99, 4) * std::sin(x * M_PI / 416); },
      0, c.w, bare, l.snow, true);
}
void cliff(canvas& c, const look& l) {
  draw(c, l, side::stones);
  // Copied before the rocks go on: the loop below needs the roadside as it was, to put it back in
  // front of them from column 300.
  canvas wall = c;
  rocks(
      c,
      [](int x) {
        // Starts at 60, the height at which the way out ends, and falls to 210 at column 330. Here
        // too the sine removes the bumps at both ends.
        return 60 + 150 * eased(x / 330.0) + 10 * smooth(x / 26.0, 99, 4) * std::sin(std::min(1.0, x / 330.0) * M_PI);
      },
      0, 330, bare, l.snow, true);
  for (int x = 300; x < c.w; x++)
    for (int y = band; y < far_edge; y++) c.replace(x, y, wall.get(x, y));
}
}  // namespace
DRAW(bg_tunnel_colo) { cave(c); }
// The same picture as without snow, as none falls inside.
DRAW(bg_tunnel_colo_snow) { cave(c); }
DRAW(bg_tunnel_colo_start1) { approach(c, mountains); }
DRAW(bg_tunnel_colo_start1_snow) { approach(c, mountains_snow); }
DRAW(bg_tunnel_colo_start3) { mountain_portal(c, mountains, false); }
DRAW(bg_tunnel_colo_start3_snow) { mountain_portal(c, mountains_snow, false); }
DRAW(bg_tunnel_colo_end) { mountain_portal(c, mountains, true); }
DRAW(bg_tunnel_colo_end_snow) { mountain_portal(c, mountains_snow, true); }
DRAW(bg_cliff_tunnel_end) { cliff(c, mountains); }
DRAW(bg_cliff_tunnel_end_snow) { cliff(c, mountains_snow); }
DRAW(bg_callbox) {
  c.slab(196, 160, 26, 54, 0xe87020, {0xffb070, 2}), c.rect(196, 160, 2, 54, 0xffa058),
      c.rect(219, 160, 3, 54, 0xa84810);
  c.rect(200, 165, 18, 9, white), c.text(201, 166, "SOS", 0xc84020, small_face);
  c.round(202, 180, 14, 18, 2, 0x282c38), c.rect(205, 183, 3, 12, 0xd0d4dc), c.rect(210, 184, 4, 4, 0x60f080);
  c.rect(200, 214, 18, 6, 0x40404c);
}
