// Smoke, sparks and what falls from the sky: white, for the game tints them.
#include <cmath>

#include <algorithm>

#include "art/canvas.h"
#include "art/cars/grid.h"

DRAW(sp_smoke) { c.glow(32, 32, 31, 31, white, 1.3); }

// billows: soft balls round a soft middle
DRAW(sp_smoke2) {
  c.glow(32, 32, 27, 27, colour(0xe8e8ee), 0.8);
  for (int i = 0; i < 9; i++) {
    // Nine balls, 40 degrees apart, at about 13 to 17 from the middle: neighbours are some 10
    // apart with a radius of 13, so they merge into one cloud.
    double a = i * 2 * M_PI / 9, r = 13 + chance(i, 1) * 4;
    c.glow(32 + r * std::cos(a), 32 + r * std::sin(a), 13, 13, (i % 3 ? white : colour(0xd4d4de)).see(0.8), 0.9);
  }
}

DRAW(sp_sparks) { c.rect(0, 0, 8, 2, fading_across(white.see(0), white)); }
DRAW(sp_rain) {
  for (int y = 1; y < 5; y++) c.rect(0, y, 96, 1, fading_across(white.see(0), white.see(y == 2 || y == 3 ? 1 : 0.4)));
}
DRAW(sp_snow) { c.glow(5, 5, 5, 5, white, 0.7); }
DRAW(sp_air_part) { c.glow(3, 3, 3.4, 3.4, white, 0.5), c.rect(2, 2, 2, 2, white); }

// --- on the ground
DRAW(sp_ripple) {
  if (frame == 0) return c.rect(7, 3, 2, 2, white);
  // The ring is half as high as it is wide, as if seen at a slant, and grows by 2 a frame while it
  // fades: opacity is 0.97 at frame 1 and 0.06 at frame 8.
  int w = 4 + frame * 2, h = std::max(2, w / 2);
  c.ring(8 - w / 2, 4 - h / 2, w, h, 1, white.see(1.1 - frame * 0.13));
  if (frame < 3) c.dot(8, 3 - frame, white), c.dot(6, 4 - frame, white.see(0.6)), c.dot(10, 4 - frame, white.see(0.6));
}
DRAW(sp_ripple_snow) {
  c.glow(4, 2, 2 + frame * 0.25, 1.2 + frame * 0.1, white.see(0.8 - frame * 0.09), 0.8);  // it lies there and melts
}

// --- in the air
DRAW(sp_confetti) {
  const colour tones[] = {0xf04040, 0x3c80f0, 0xffd030, 0x3cc860, 0xff78b8, 0xff9030, 0x40d8e8, white};
  // The frame is the index, so it has to lie between 0 and 7.
  colour t = tones[frame];
  if (frame % 3 == 2) {  // a curled ribbon
    for (int i = 0; i < 3; i++)
      c.fill(shape::poly({{8.0 + i * 22, 20}, {24.0 + i * 22, 20}, {34.0 + i * 22, 60}, {18.0 + i * 22, 60}}),
             i % 2 ? t.dark(0.25) : t);
  } else {
    c.fill(shape::poly({{16, 10}, {70, 18}, {62, 68}, {8, 60}}), t);
    c.fill(shape::poly({{8, 60}, {16, 10}, {36, 13}, {28, 63}}), t.dark(0.18));
  }
}
DRAW(sp_blossom) {
  const colour light{0xffe0ea}, mid{0xffb8d0}, dark{0xf090b4};
  const shape petal = shape::smooth({{14, 2}, {21, 6}, {24, 15}, {18, 24}, {14, 26}, {9, 23}, {4, 14}, {8, 5}});
  // The petal is brought to the origin first so that scaling and turning act about its own middle.
  // Squeezing comes before the turn, and so follows the petal's own axes.
  shape s = petal.moved(-14, -14).scaled(frame == 2 ? 0.6 : frame == 3 ? 0.8 : 1, frame == 1 ? 0.7 : 1);
  s = s.turned(frame * 40, 0, 0);
  c.fill(s.moved(14, 14), dark);
  c.within(c.drawn(), [&] {
    c.fill(s.moved(13, 12.5), mid);
    c.fill(s.scaled(0.6, 0.6).moved(11.5, 10.5), light);
    c.fill(shape::poly({{12, 0}, {16, 0}, {14, 5}}).moved(-14, -14).turned(frame * 40, 0, 0).moved(14, 14), dark);
  });
}
DRAW(sp_action_line) {
  const double from[] = {0, 0.35, 0.15, 0.5};
  for (int y = 0; y < c.h; y++)
    for (int x = 0; x < c.w; x++) {
      double t = (double(x) / c.w - from[frame]) / (1 - from[frame]);
      bool core = y == 1 || (y == 2 && frame != 1);
      if (t > 0) c.dot(x, y, white.see(t * t * (core ? 1 : 0.3)));
    }
}
DRAW(spr_snowflake) { c.rect(0, 0, 4, 4, white.see(frame ? 0.5 : 1)); }

// A cloud from a spray can, in the colours that every paint replaces. It thins out by losing pixels.
DRAW(sp_spray) {
  if (!frame) return;
  // The cloud grows until frame 5, then keeps its size and thins: left is 0.775 at frame 6 and
  // 0.195 at frame 10.
  double size = 0.45 + 0.55 * std::min(1.0, frame / 5.0), left = frame < 6 ? 0.92 : 0.92 - (frame - 5) * 0.145;
  for (int y = 0; y < c.h; y++)
    for (int x = 0; x < c.w; x++) {
      double far = 9;
      for (int i = 0; i < 9; i++) {
        double a = i * 2 * M_PI / 9 + 0.3, r = i % 2 ? 20 : 27;
        double bx = 48 + r * std::cos(a) * size, by = 32 + r * 0.55 * std::sin(a) * size;
        far = std::min(far, std::hypot(x - bx, y - by) / ((13 + 5 * chance(i, 2)) * size));
      }
      far = std::min(far, std::hypot((x - 48) / 26.0, (y - 32) / 17.0) / size);
      // far counts in radii of the nearest ball or of the middle oval, so beyond 1 lies outside.
      // While left is 0.92 the bound is 1.38 in the middle and 0.74 at the edge, so early frames
      // lose pixels towards the rim first.
      if (far > 1 || chance(x, y, frame) > left * (1.5 - far * 0.7)) continue;
      // Lower and outer pixels tend to a higher tone, and halving x and y gives the grain blocks
      // of 2 by 2. The clamp holds the index to 0 to 10, so paint needs eleven tones.
      int tone = std::clamp(int(1 + (y - 10) / 8.0 + far * 3 + 2 * chance(x / 2, y / 2, 3)), 0, 10);
      c.replace(x, y, colour::of(cars::paint[tone]));
    }
}
