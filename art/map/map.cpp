// The map of the region, drawn from above: nine places and the road that joins them.
#include <algorithm>
#include <array>
#include <cmath>

#include "art/scenery.h"

namespace {
// Draws the region's map and what belongs to it: water, a plane, markers and a panel with a small
// scene for each place. These points, in canvas pixels, are joined in this order by the road. The
// coast, woods and villages are worked out from them, so moving a point moves those too, while the
// mountains and the desert have fixed positions. Land and sea are separate frames cut by the same
// height function, so their shores match. In the other pictures frame picks a variant.
constexpr std::array<shape::point, 9> places{
    {{174, 464}, {340, 396}, {401, 437}, {521, 370}, {794, 233}, {571, 324}, {502, 223}, {422, 281}, {359, 487}}};
// The shortest distance to the straight pieces between neighbouring places. t says how far along a
// piece the nearest point lies, and the clamp keeps it between the ends, so beyond an end the
// distance to the place itself counts. Two equal neighbours would divide by zero.
double distance_to_road(double x, double y) {
  double best = 1e9;
  for (size_t i = 0; i + 1 < places.size(); i++) {
    auto a = places[i], b = places[i + 1];
    double dx = b.x - a.x, dy = b.y - a.y,
           t = std::clamp(((x - a.x) * dx + (y - a.y) * dy) / (dx * dx + dy * dy), 0.0, 1.0);
    best = std::min(best, std::hypot(x - a.x - t * dx, y - a.y - t * dy));
  }
  return best;
}
double height(double x, double y) {  // above 0 is land
  // Before the noise this is 1 on the road, 0.5 at 75 px and 0 at 150 px, so land follows the
  // road. The coarse and the fine noise then make bays and a ragged shore.
  double coast =
      1 - distance_to_road(x, y) / 150 + 0.55 * patchy(x / 90, y / 90, 999, 3) + 0.3 * patchy(x / 32, y / 32, 999, 5);
  // Cuts the land off in the south at about row 560, however near the road is: row 530 gives 0.5
  // before the noise. The noise has a fixed second coordinate, so it shifts this edge by column
  // alone.
  return std::min(coast, (560 + 34 * patchy(x / 60, 3, 999, 9) - y) / 60);
}
}  // namespace
DRAW(sp_story_map) {
  if (frame == 1) {
    for (int y = 0; y < c.h; y++)
      for (int x = 0; x < c.w; x++) {
        // Land comes out as 0 and gets the palest tone, so this frame covers the whole canvas and
        // leaves no gap at the shore.
        double deep = std::clamp(-height(x, y) * 1.2, 0.0, 1.0);
        // Rounding to sixths gives seven flat tones, and the root makes the shallow bands
        // narrower: deep = 0.25 becomes 0.5, the middle tone.
        c.replace(x, y, mix(0xd8cc98, 0x2c6ca8, std::round(std::sqrt(deep) * 6) / 6));
      }
    return;
  }
  for (int y = 0; y < c.h; y++)
    for (int x = 0; x < c.w; x++) {
      double h = height(x, y);
      if (h <= 0) continue;
      // Full at column 279 and gone at 479, nothing at row 440 and full from row 500. Column 379
      // in row 470 gets 0.5 * 0.5 = 0.25.
      double dry = std::clamp((359 + 120 - x) / 200.0, 0.0, 1.0) *
                   std::clamp((y - 440) / 60.0, 0.0, 1.0);  // the desert in the south-west
      // Compares with the ground 2 px up and to the left. If that is lower, the slope faces the
      // upper left and is lit below; if it is higher, the pixel is darkened.
      double slope = height(x - 2, y - 2) - h, wood = patchy(x / 40.0, y / 40.0, 999, 8);
      colour t = h < 0.08       ? colour(0xf0e0a8)
                 : wood > 0.3   ? colour(0x4c9050)
                 : wood < -0.45 ? colour(0x9cc868)
                                : colour(0x74b058);
      t = mix(t, 0xe8c880, dry);
      if (slope < -0.035) t = t.light(0.16);
      if (slope > 0.035) t = t.dark(0.14);
      c.replace(x, y, t);
    }
  for (int i = 0; i < 420; i++) {  // woods
    int x = int(chance(i, 1) * c.w), y = int(chance(i, 2) * 590);
    // Uses the same noise, scale and seed as the ground colour, so trees stand on the dark green.
    // Change both together. The other tests keep trees off the beach and 12 px from the road.
    if (height(x, y) > 0.15 && patchy(x / 40.0, y / 40.0, 999, 8) > 0.3 && distance_to_road(x, y) > 12)
      fir(c, x, y, 13 + i % 5, summer.firs);
  }
  const rock range{{0x7c7c88, 0x9c9ca4, 0xc0bcb8}, {0xb8cce0, 0xe4eef6, white}, {0x5c8c5c, 0x70a060, 0x90b870}, 12, 30};
  const int tops[][2] = {{470, 330}, {500, 322}, {548, 300}, {480, 358},
                         {600, 296}, {640, 306}, {450, 214}, {540, 196}};
  for (auto& t : tops) mountain(c, t[0], t[1] - 34, t[1] + 6, 26, 28, range, t[0]);
  std::vector<shape::point> bends(places.begin(), places.end());
  shape way = shape::smooth(bends, false);
  // Widest first, so each narrower line leaves a rim of the one before. It comes after woods and
  // mountains to stay on top of them.
  c.stroke(way, 9, 0x6c5c4c), c.stroke(way, 6, 0xf4e8c8), c.stroke(way, 1.4, 0xe0a050);
  for (size_t i = 0; i < places.size(); i++)  // a village round each place
    for (int k = 0; k < 7; k++) {
      // Seven even steps round the place, turned by i radians so that villages differ. The 0.7
      // below flattens the ring, as if seen at a slant.
      double a = k * 2 * M_PI / 7 + double(i), r = 20 + 8 * chance(int(i), k);
      house(c, int(places[i].x + r * std::cos(a)) - 5, int(places[i].y + r * 0.7 * std::sin(a)) + 4, 11, 10, 0xf8ecd8,
            k % 3 ? 0xd0604c : 0x5c84b0, 0x50607c);
    }
}
DRAW(sp_water) {
  for (int y = 0; y < c.h; y++)
    for (int x = 0; x < c.w; x++) {
      // The divisors make waves four times as wide as they are high. Each frame jumps 40 and 9
      // units through the noise, so it shows another patch instead of a small shift.
      double wave = patchy(x / 18.0 + frame * 40, y / 4.5 + frame * 9, 999, 4);
      c.replace(x, y, wave > 0.68 ? colour(0xd8f4ff).see(0.6) : colour(0x48a0e0).see(0.5));
    }
}
DRAW(sp_story_plane) {
  shape body = shape::smooth({{54, 37}, {48, 40}, {30, 35}, {10, 28}, {11, 25}, {32, 28}, {50, 33}});
  shape wings = shape::poly({{36, 33}, {44, 8}, {38, 6}, {26, 30}, {18, 54}, {25, 57}});
  shape tail = shape::poly({{14, 27}, {18, 17}, {14, 16}, {9, 26}, {4, 35}, {8, 37}});
  if (frame == 1) {
    // The shadow is made of the same three shapes, smaller and moved. It returns before the
    // outline, which would put a hard edge round it.
    for (const shape& s : {body, wings, tail}) c.fill(c.area(s.scaled(0.75, 0.75).moved(22, 26)), ink.see(0.35));
    return;
  }
  // The yellow bars span the canvas, and within keeps them to the wing tips.
  c.fill(wings, 0xe84848), c.fill(tail, 0xe84848), c.fill(body, white),
      c.within(c.area(wings), [&] { c.rect(0, 0, 64, 12, 0xffd040), c.rect(0, 52, 64, 12, 0xffd040); });
  c.fill(body, white), c.fill(shape::smooth({{42, 35}, {36, 34}, {36, 31}, {42, 32}}), 0x4078b0),
      c.line(56, 29, 52, 45, 0x505868, 2);
  c.outline(ink);
}
DRAW(sp_story_point) {
  if (frame == 2)
    return c.oval(20, 41, 33, 15, ink), c.oval(22, 42, 29, 12, white), c.oval(27, 44, 19, 8, 0xd0d4dc), (void)0;
  if (frame == 1) {
    shape drop = shape()
                     .move(36, 48)
                     .curve(32, 38, 20, 32, 20, 20)
                     .curve(20, 8, 28, 3, 36, 3)
                     .curve(44, 3, 52, 8, 52, 20)
                     .curve(52, 32, 40, 38, 36, 48)
                     .close();
    c.fill(drop, 0xff6c64),
        c.within(c.area(drop), [&] { c.rect(44, 0, 12, 50, 0xe04c50), c.rect(20, 3, 4, 20, 0xffa090); });
    c.oval(27, 10, 19, 19, white), c.outline(ink);
  }
  if (frame == 0) {
    c.rect(33, 10, 2, 18, ink);
    // Squares of 3 px: x = 4, y = 7 gives 1 + 2 = 3, which is odd and so ink. Columns from 7 on
    // hang one pixel lower, which makes the flag wave.
    for (int y = 0; y < 10; y++)
      for (int x = 0; x < 13; x++) c.dot(35 + x, 10 + y + (x > 6 ? 1 : 0), (x / 3 + y / 3) % 2 ? ink : white);
  }
}

DRAW(sp_story_point_display) {
  // Indexed by frame, so frame must be 0 to 8. The tests on frame below choose the scenery by the
  // same numbers and must follow any new order.
  const char* names[] = {"Harbour",    "Hills", "Old Town", "Pass",        "Airfield",
                         "Coast Road", "Docks", "Valley",   "Desert Strip"};
  c.round(0, 0, 160, 88, 4, ink), c.round(1, 1, 158, 86, 3, 0x262632);
  // Eight rows from 8 px wide down to 1 make the pointer under the panel's left corner.
  for (int i = 0; i < 8; i++) c.rect(0, 88 + i, 8 - i, 1, ink);
  // The scene has its own canvas, so its coordinates start at 0 and what runs over its edge can't
  // reach the panel's border.
  canvas v(150, 58);
  bool desert = frame == 8, sea = frame == 0 || frame == 5 || frame == 6;
  // Steps of about six rows: row 20 gives round(3.33) / 7, so three sevenths of the way to the
  // lower colour.
  for (int y = 0; y < v.h; y++)
    v.rect(0, y, v.w, 1, mix(0x58acf8, desert ? colour(0xffe4b0) : colour(0xd0ecff), std::round(y / 6.0) / 7));
  cloud(v, 34, 17, 36, 9, frame), cloud(v, 108, 12, 46, 10, frame + 3);
  const leaves sand{0xc89858, 0xe0b470, 0xf4d498};
  const rock range{{0x7488a4, 0x94a4b4, 0xc0c8c8}, {0xa8c0dc, 0xdce8f4, white}, {0x4c7c78, 0x64987c, 0x8cb888}, 10, 22};
  if (frame == 3 || frame == 7) mountain(v, 44, 8, 46, 50, 46, range, 3), mountain(v, 108, 14, 46, 46, 50, range, 5);
  hill(
      v, [&](int x) { return 36 + 5 * smooth(x / 30.0, 99, frame); }, 50, desert ? sand : summer.near, frame);
  if (frame == 2)
    for (int i = 0; i < 9; i++)
      house(v, 8 + i * 15, 46, 13 + i % 3, 18 + i * 7 % 9, i % 2 ? 0xf4e4cc : 0xe8c8a8, 0xc85c48, 0x5c7c9c);
  if (frame == 1 || frame == 7 || frame == 5)
    for (int i = 0; i < 9; i++) tree(v, 9 + i * 17, 46, 15 + i * 5 % 8, summer.trees, i);
  if (frame == 4)
    v.rect(20, 24, 44, 20, 0xc0c8d4), v.oval(20, 16, 44, 16, 0x98a4b8), v.rect(30, 30, 24, 14, 0x404858),
        v.rect(104, 18, 7, 26, 0xe8e8e4), v.rect(99, 12, 17, 8, 0x4c80b0);
  if (frame == 0 || frame == 6) {
    for (int i = 0; i < 3; i++)
      v.rect(20 + i * 44, 12, 3, 32, 0xe8a030), v.rect(12 + i * 44, 12, 30, 3, 0xe8a030),
          v.rect(38 + i * 44, 15, 1, 12, ink);
    for (int i = 0; i < 8; i++)
      v.rect(6 + i * 18, 34 + i % 2 * 5, 15, 8, std::array{0xd04848, 0x4880c0, 0x50a070}[size_t(i % 3)]);
  }
  if (desert)
    for (int x : {24, 96, 130})
      v.rect(x, 28, 4, 18, 0x4c9058), v.rect(x - 5, 31, 3, 8, 0x4c9058), v.rect(x - 5, 37, 6, 2, 0x4c9058),
          v.rect(x + 6, 29, 3, 8, 0x4c9058), v.rect(x + 3, 35, 5, 2, 0x4c9058);
  // Frame 5 counts as sea but gets the road here, like the places inland.
  v.rect(0, 46, v.w, 12, sea && frame != 5 ? colour(0x4890d0) : colour(0x70768a));
  if (sea && frame != 5)
    for (int i = 0; i < 16; i++) v.rect(int(chance(i, 1) * 150), 48 + int(chance(i, 2) * 9), 8, 1, 0xa8dcf8);
  else
    for (int x = 4; x < v.w; x += 20) v.rect(x, 51, 11, 1, white);
  c.put(v, 5, 5), c.frame(5, 5, 150, 58, ink);
  c.text(80 - pixel_face.width(names[frame]) / 2, 67, names[frame], white, pixel_face);
}
