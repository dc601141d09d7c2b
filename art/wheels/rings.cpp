// Tyres, lips, brakes and everything else that is round on a wheel.
#include <algorithm>

#include "art/wheels/polar.h"

// Paints wheel parts mostly through polar, whose lambda turns a radius and an angle into a tone,
// or into clear where nothing is to be drawn. Inside a lambda the first test that matches returns,
// so the order of the tests decides what lies on top. Angles arrive between -180 and 180, which is
// why 360 is added before a remainder is taken. draw_tyre serves sp_tire_0 and the first two
// frames of sp_rims, while the two lips take their face colour from a rim_look found by frame.
constexpr colour tread{0x1b1d23}, wall{0x292c34}, wall_light{0x3d414c}, edge{0x14151a};

// Letters spread round the wall: groups of short dashes that blur into a ring at speed
static bool lettered(double a, int groups, int letters) {
  // `in` is the angle from the middle of the nearest group. Adding 360 keeps fmod's input
  // positive, as fmod would otherwise return negative remainders.
  const double part = 360.0 / groups, in = std::fmod(a + 360 + part / 2, part) - part / 2;
  // The letters fill the middle 62% of a group. With 3 groups of 6, a group has 120 degrees, the
  // word 74.4 and a letter 12.4; `at` is 0 where the word starts, 37.2 degrees before the middle.
  const double each = part * 0.62 / letters, at = in + part * 0.31;
  // Two thirds of a letter's share is dash, the rest gap.
  return at >= 0 && at < each * letters && std::fmod(at, each) < each * 0.66;
}

void draw_tyre(canvas& c, int frame) {
  static const colour smoke[] = {0x3fdc52, 0x2fd0c8, 0x9a4fe8, 0xff80c8, 0xf0303c, 0xff8a24, 0xffe030, 0x3a80ff};
  // These frames share a picture. The swap has to come before `large` and the letter lookup, so
  // that 7 and 8 also get the large size and 34 gets the letters of 33.
  if (frame == 7 || frame == 8) frame = 6;
  if (frame == 34) frame = 33;
  const bool large = frame == 6 || frame == 17 || frame == 18;
  const double outer = large ? 28 : frame == 2 ? 25 : 26, inner = frame == 1 ? 21.6 : frame == 2 ? 21.8 : 20;
  static const std::map<int, std::pair<colour, int>> letters{
      {4, {0xf4d030, 6}},  {5, {0xf0f2f4, 5}},  {17, {0xf0f2f4, 5}}, {18, {0xe8303a, 5}}, {19, {0x3c84ff, 5}},
      {20, {0xf4d030, 5}}, {21, {0xe8303a, 5}}, {22, {0xe0b040, 5}}, {23, {0xb8bcc4, 6}}, {24, {0xf4f5f7, 6}},
      {25, {0xf4d030, 6}}, {26, {0xe8303a, 6}}, {27, {0x46c850, 6}}, {28, {0x3c84ff, 6}}, {29, {0x9a58e8, 6}},
      {30, {0xf4f5f7, 4}}, {31, {0x9aa0aa, 4}}, {32, {0xf4d030, 4}}, {33, {0xe8303a, 4}}};
  // Looked up once here and not per pixel; the lambda only compares the iterator with end().
  const auto found = letters.find(frame);
  polar(c, [&](double r, double a) -> colour {
    if (r > outer || r < inner) return clear;
    // 0 at the inner edge, 1 at the outer. On the usual wall from 20 to 26, the letters' band from
    // 0.24 to 0.72 covers radius 21.4 to 24.3.
    const double t = (r - inner) / (outer - inner);
    // Frame 39 has a toothed edge: 6 of every 12 degrees are tread and the rest is left open,
    // which makes 30 teeth.
    if (r > outer - 1) return frame == 39 ? (int(a + 360) % 12 < 6 ? tread : clear) : edge;
    if (r > outer - 2) return frame == 3 ? (int(a + 360) % 15 < 7 ? wall_light : tread) : tread;
    if (frame >= 35 && frame <= 38) {
      const bool slim = frame == 36 || frame == 38, used = frame >= 37;
      // A ring in the wall, narrower on the slim frames. Outside this band the pixel goes on to
      // the plain wall tones below.
      if (t > (slim ? 0.3 : 0.16) && t < (slim ? 0.52 : 0.66))
        return used ? (int(a + 360) % 50 < 16 ? colour(0xc4b48c) : colour(0xdccfae)) : colour(0xf2f1ec);
    }
    if (frame >= 9 && frame <= 16) {
      // Frames 9 to 16 map to entries 0 to 7, so the range tested above and the length of `smoke`
      // must change together.
      if (t > 0.3 && t < 0.62) return smoke[frame - 9];
      return wall;
    }
    // Uses the same 12 degree rhythm as the teeth at the edge, so each tooth seems to run on down
    // the wall.
    if (frame == 39 && int(a + 360) % 12 < 6 && t > 0.55) return wall_light;
    if (found != letters.end() && t > 0.24 && t < 0.72 && lettered(a, 3, found->second.second))
      return found->second.first;
    if (r < inner + 1) return edge;
    return t > 0.66 && t < 0.82 ? wall_light : wall;
  });
}

DRAW(sp_tire_0) { draw_tyre(c, frame); }

// The wheel leans in at the top: there the ring is narrower.
static void leaning_tyre(canvas& c) {
  polar(c, [&](double r, double a) -> colour {
    // `up` is 1 at the top and -1 at the bottom. The outer radius is 25.1 at the top and grows to
    // 26 at the sides; max keeps it at 26 in the lower half.
    const double up = std::cos(a * M_PI / 180), outer = 26 - 0.9 * std::max(0.0, up);
    if (r > outer || r < 21) return clear;
    return r > outer - 1 ? edge : r > outer - 2.2 ? wall_light : r < 22 ? edge : wall;
  });
}
DRAW(sp_tire_1) { leaning_tyre(c); }
DRAW(sp_tire_2) { leaning_tyre(c); }

DRAW(sp_adv_lip) {
  const rim_look& look = lip_look(frame);
  // Leaves the frame untouched for a number that belongs to no rim.
  if (!look.drawn) return;
  const colour face = look.face, light = face.light(0.55), shade = face.dark(0.4);
  const bool disc = frame == 2 || frame == 56;
  const bool deep = (frame >= 72 && frame <= 75) || (frame >= 77 && frame <= 81) || frame == 209;
  // find(...) == 0 asks for a name that starts with the word, while MODULAR may stand anywhere in
  // it.
  const bool riveted = look.name.find("BBX") == 0 || look.name.find("SSM") == 0 || look.name.find("Worx") == 0 ||
                       look.name.find("MODULAR") != std::string::npos || look.name.find("Genki") == 0;
  polar(c, [&](double r, double a) -> colour {
    if (disc) {
      if (r > 21) return clear;
      // 24 blades of 15 degrees, swept by 4 degrees per pixel of radius. Straight up at radius 5
      // the sum is 380, which leaves 5 and gives light; at radius 10 it is 400, which leaves 10
      // and gives face.
      const double blade = std::fmod(a + 360 + r * 4, 15);
      return r > 20 ? shade : r > 19 ? light : r < 5 ? face : blade < 3 ? shade : blade < 6 ? light : face;
    }
    if (deep) return r > 19.2 || r < 16 ? clear : r > 18.4 ? light : r < 16.8 ? shade : face;
    if (r > 21.2 || r < 16.9) return clear;
    if (r > 20.3) return shade;
    if (r > 19.3) return light;
    // 20 rivets, each covering the 6 degrees before a multiple of 18. Tested before the dark inner
    // edge, because the two overlap between 17.6 and 17.8.
    if (riveted && r > 17.6 && r < 19.2 && std::fmod(a + 366, 18) < 6) return shade;
    if (r < 17.8) return face.dark(0.55);
    return std::abs(a - 90) < 4 ? colour(0x202228) : face;  // the valve
  });
}

DRAW(sp_camber_lip) {
  const rim_look& look = camber_look(frame);
  // Unlike sp_adv_lip, a frame without a rim still gets a lip, in a neutral grey.
  const colour face = look.drawn ? look.face : colour(0xc4cad2);
  polar(c, [&](double r, double a) -> colour {
    const double down = (1 - std::cos(a * M_PI / 180)) / 2;  // 1 at the bottom
    // The lip is 1.5 px wide at the top and 6 px at the bottom, where the inner edge has moved
    // from 19.5 to 15.
    if (r > 21 || r < 19.5 - 4.5 * down) return clear;
    // The factor is 1.1 at the bottom of the outer edge and 0.8 at the inner edge there, and falls
    // below 0 at the top, hence the clamp.
    return mix(face.dark(0.55), face.light(0.6), std::clamp(down * 1.1 - (21 - r) * 0.05, 0.0, 1.0));
  });
}

// A full face that turns with the wheel: pressed steel with a cap
static void hub_cap(canvas& c, colour face, int holes) {
  polar(c, [&](double r, double a) -> colour {
    if (r > 21) return clear;
    if (r > 20) return face.dark(0.6);
    if (r > 18.8) return face.light(0.5);
    if (r > 17.6) return face.dark(0.25);
    // Distance in pixels, along the arc, from the middle of the nearest hole, so a hole keeps its
    // width at any radius. With 12 holes, 33 degrees is 3 off, or 0.73 px at radius 14. `holes`
    // must not be 0.
    const double part = 360.0 / holes, off = std::abs(std::remainder(a, part)) * M_PI / 180 * r;
    if (r > 12.4 && r < 16.4 && off < 2.3) return off > 1.4 || r > 15.6 ? face.dark(0.7) : colour(0x1b1d23);
    if (r > 11) return face;
    if (r > 10) return face.dark(0.35);
    return r > 8.6 ? face.light(0.5) : r > 3 ? face.light(0.2) : r > 2 ? face.dark(0.3) : face.light(0.6);
  });
}

DRAW(sp_rims) {
  if (frame < 2) return draw_tyre(c, frame);
  if (frame == 18) return hub_cap(c, 0xaab0b9, 12);
  // The frame number picks colour and hole count: 19 gives the darker grey with 6 holes, 24 the
  // lighter one with 5.
  if ((frame >= 19 && frame <= 28) || (frame >= 36 && frame <= 40) || frame == 43)
    return hub_cap(c, frame % 3 ? colour(0x8c929c) : colour(0xc4cad2), 5 + frame % 6);
  // highlights: dim light that is added over the face and never turns
  polar(c, [&](double r, double a) -> colour {
    if (r > 20) return clear;
    // Back from polar to pixels, with y growing downwards. `slant` is the distance from the
    // diagonal through the hub, negative towards the upper left.
    const double x = r * std::sin(a * M_PI / 180), y = -r * std::cos(a * M_PI / 180), slant = (x + y) * 0.7071;
    // Degrees from the line through upper right and lower left, so one test makes two opposite
    // wedges.
    const double fan = std::abs(std::remainder(a - 45, 180));
    double glow = 0;
    switch (frame) {
      case 29: glow = std::abs(slant + 4) < 2 ? 0.8 : 0; break;
      case 30: glow = std::abs(slant + 4) < 5 ? 0.7 : 0; break;
      case 31: glow = std::abs(slant + 7) < 2.4 || std::abs(slant - 3) < 1.5 ? 0.7 : 0; break;
      case 32: glow = fan < 20 ? 0.4 : 0; break;
      case 33: glow = fan < 20 ? 0.7 : fan < 26 ? 0.35 : 0; break;
      case 34: glow = fan < 34 ? 0.7 : fan < 40 ? 0.35 : 0; break;
      case 35: glow = r > 12 && y < -4 ? 0.7 : 0; break;
      case 41:
      case 42: glow = r > 14 && r < 18 ? 0.7 : 0; break;
      case 47: glow = r > 13 && y < -5 ? 0.7 : r > 15 && y > 7 ? 0.3 : 0; break;
      case 48: glow = r > 16 && y < -5 ? 0.8 : 0; break;
      case 50: glow = r > 14 && r < 18 && std::fmod(a + 360, 120) > 26 ? 0.7 : 0; break;
      case 51: glow = std::abs(std::remainder(a, 90)) < 15 ? 0.6 : 0; break;
      // Fades out about 9 px to either side of its middle line.
      case 52: glow = std::max(0.0, 0.55 - std::abs(slant + 3) * 0.06); break;
      case 53: glow = std::max(0.0, 0.4 - std::hypot(x + 6, y + 7) * 0.035); break;
      default: return clear;
    }
    if (glow <= 0) return clear;
    // The strongest glow, 0.8, gives 152, so the channels stay within a byte.
    const int v = int(glow * 190);
    return frame == 41 ? colour(v, v * 8 / 10, v / 2) : frame == 42 ? colour(v / 2, v * 8 / 10, v) : colour(v, v, v);
  });
}

DRAW(sp_rimshadow) {
  if (frame == 1) return;
  polar(c, [&](double r, double a) -> colour {
    const double up = (1 + std::cos(a * M_PI / 180)) / 2, inner = frame == 3 ? 8 : 13.5;
    if (r > 21 || r < inner) return clear;
    const double in = (r - inner) / (21 - inner), dirt = frame == 2 ? 0.25 + 0.2 * chance(int(r * 3), int(a), 3) : 0;
    // At the outer edge the shade is 0.66 at the top and 0.16 at the bottom; it fades to nothing
    // at the inner edge.
    return black.see(std::min(0.85, in * (0.16 + 0.5 * up) + dirt * in));
  });
}

DRAW(sp_lug) {
  static const colour metals[] = {0xb4bac3, 0x3a3d46, 0x3c84ff, 0x46c850, 0xe8303a, 0xf0c030,
                                  0x8ce8e0, 0x9a58e8, 0xff80c8, 0xf4f5f7, 0xb4bac3};
  // The frame is the index, so it must lie between 0 and 10.
  const colour metal = metals[frame];
  if (frame == 10) {  // a fifth of a smooth cover
    polar(c, [&](double r, double a) -> colour {
      // 76 degrees, slightly over the 72 of a fifth, so copies set 72 degrees apart overlap.
      return r > 9 || std::abs(a) > 38 ? clear
             : r > 8                   ? metal.dark(0.4)
             : r > 6.6                 ? metal.light(0.4)
             : r < 2.4                 ? metal.light(0.5)
                                       : metal;
    });
    return;
  }
  // The later squares cover the middle of this one and leave dark rows above and below.
  c.rect(29, 23, 4, 4, metal.dark(0.5));
  c.rect(30, 24, 2, 2, metal.light(0.3));
  c.rect(29, 24, 1, 2, metal), c.rect(32, 24, 1, 2, metal);
}

DRAW(sp_brakes) {
  // Heat alone, without disc or caliper, so entry 9 of the table below is not used.
  if (frame == 9) return c.glow(31, 31, 9, 9, colour(0xff6a1c), 1.2);
  static const colour calipers[] = {0x8c929c, 0xe02834, 0x2f6fe0, 0xf4cc28, 0x3cc04a, 0xd4d9e0, 0x8c929c,
                                    0x8c929c, 0x8c929c, 0x8c929c, 0xe02834, 0xff7c22, 0x2c2f37, 0xe2b23c,
                                    0x8a48dc, 0xe02834, 0x2f6fe0, 0xf4cc28, 0x3cc04a, 0xff80c8, 0xf0f1f3,
                                    0x2fc4bd, 0xe02834, 0xe2b23c, 0xff1826};
  const colour caliper = calipers[frame], disc = frame == 23   ? colour(0xd8b050)
                                                 : frame == 24 ? colour(0x3a3d46)
                                                               : colour(0x5c616c);  // in the shade behind the spokes
  const double reach = frame == 10 ? 16.5 : frame == 0 ? 13.5 : 15;
  const double wide = frame == 10 ? 46 : frame == 0 ? 24 : frame >= 15 ? 38 : 32;
  polar(c, [&](double r, double a) -> colour {
    const double left = std::abs(std::remainder(a + 90, 360)), right = std::abs(std::remainder(a - 90, 360));
    // Frame 22 has a caliper on both sides, the others on the left.
    const double where = frame == 22 ? std::min(left, right) : left;
    // Tested before the disc because the caliper lies over it and sticks out 1 px beyond.
    if (where < wide && r > 8.5 && r < reach + 1) {
      if (where > wide - 4 || r > reach || r < 9.5) return caliper.dark(0.5);
      return r > reach - 2                                          ? caliper.light(0.35)
             : std::abs(where - 8) < 3 && frame && r > 11 && r < 13 ? white
                                                                    : caliper;
    }
    if (r > reach) return clear;
    if (r > reach - 1) return disc.dark(0.45);
    if (r < 5) return r > 4 ? ink : disc.dark(0.3);
    if (r < 7) return disc.dark(0.45);
    // Eight slots, swept by 5 degrees per pixel; frame 0 has a plain disc.
    const double slot = std::fmod(a + 360 + r * 5, 45);
    return frame && slot < 5 ? disc.dark(0.5) : r > reach - 3 ? disc.light(0.25) : disc;
  });
}

// Its lower half hides behind the tyre, also when the body hangs `lowest` px deeper.
DRAW(sp_wheelwell) {
  constexpr double lowest = 5.5;
  for (int y = 0; y < c.h; y++)
    for (int x = 0; x < c.w; x++) {
      const double across = x + 0.5 - 22, down = y + 0.5 - 20, r = std::hypot(across, down);
      // Above the middle a half circle of radius 17; below it a circle of 14 whose centre sits 5.5
      // px higher, so the well ends 8.5 px under the middle.
      if (down < 0 ? r < 17 : std::hypot(across, down + lowest) < 14)
        c.replace(x, y, r > 15.8 && down < 0 ? colour(0x0d0e12) : colour(0x15161b));
    }
}
