/*
 * Paints the parts that outdoor pictures are made of, from hills, trees and towers to road
 * surfaces, signs and parked cars, straight onto the caller's canvas. Noise carries the landscape:
 * smooth gives one repeating wave, ragged stacks it into outlines and patchy spreads it over
 * surfaces. Chance is drawn from positions and seeds, not from a running state, so a repeated call
 * paints the same thing. Later strokes cover earlier ones, so the order within a painter matters.
 * Cars are put together from pictures that other drawers paint, then recoloured and given wheels.
 */
#include "art/scenery.h"

#include <algorithm>
#include <cmath>

#include "content/cars.h"
#include "content/rims.h"

// Chance sets a value between -1 and 1 at each whole number, and the stretch between two of them
// is eased.
double smooth(double x, double period, int seed) {
  double floor = std::floor(x), t = eased(x - floor);
  // Wraps the index by the period, also below zero: with a period of 16, -1 becomes 15. So x and x
  // + 16 give the same value, which lets pictures join at their sides.
  auto at = [&](double i) { return chance(int(i - std::floor(i / period) * period), 7, seed) * 2 - 1; };
  return at(floor) * (1 - t) + at(floor + 1) * t;
}
// Five waves, each twice as fine and half as strong as the last. The period doubles along with x,
// so the sum repeats over the same stretch as the first wave. The strengths add up to 1.07, so
// results may pass 1 a little.
double ragged(double x, double period, int seed) {
  double sum = 0, part = 0.55;
  for (int i = 0; i < 5; i++, x *= 2, period *= 2, part *= 0.5) sum += part * smooth(x, period, seed + i * 17);
  return sum;
}
// Blends two rows of smooth whose seeds lie 131 apart. The lower row of one step is the upper row
// of the next, so no seam shows. It repeats along x but not along y.
double patchy(double x, double y, double period, int seed) {
  double floor = std::floor(y), t = eased(y - floor);
  return smooth(x, period, seed + int(floor) * 131) * (1 - t) + smooth(x, period, seed + int(floor) * 131 + 131) * t;
}
// Calls draw for each copy that touches the canvas, a whole width apart. On 640 columns, x = 630
// with a reach of 70 gives -10 and 630. As draw may run more than once, it must paint the same
// each time.
void around(canvas& c, double x, double reach, const std::function<void(int)>& draw) {
  for (int k = -1; k <= 1; k++)
    if (double at = x + k * c.w; at + reach >= 0 && at - reach < c.w) draw(int(std::lround(at)));
}

const country summer{
    .far = {0x8fc0c4, 0x9fd0cc, 0xb4e0d4},
    .middle = {0x5f9e7e, 0x74b584, 0x93cc8c},
    .near = {0x4c8c4a, 0x66aa4c, 0x8cc858},
    .trees = {0x2c6448, 0x3f8850, 0x62ac54},
    .firs = {0x24564c, 0x2f7056, 0x4a9060},
    .wall = 0xf0e8d8,
    .roof = 0xc8604c,
    .window = 0x5c7c9c,
};
const country winter{
    .far = {0xb0ccdc, 0xc4dce8, 0xdcecf4},
    .middle = {0xaac4d8, 0xcadeec, 0xeaf4fa},
    .near = {0xb8cee0, 0xdce9f4, 0xffffff},
    .trees = {0x6c8498, 0x9cb4c8, 0xf0f8ff},
    .firs = {0x3c5c6c, 0x547888, 0xf0f8ff},
    .wall = 0xd8d4d0,
    .roof = 0xf4faff,
    .window = 0xffd27c,
};

void hill(canvas& c, const std::function<double(int)>& top, int to, const leaves& tones, int seed) {
  for (int x = 0; x < c.w; x++) {
    int y0 = int(std::lround(top(x)));
    for (int y = std::max(0, y0); y < to; y++) {
      int deep = y - y0;
      // long patches that lean with the slope
      double patch =
          smooth((x + deep * 1.5) * 16 / c.w, 16, seed) + smooth((x - deep * 2.0) * 37 / c.w, 37, seed + 1) * 0.6;
      // Dark patches win more ground further down: the limit is 0.75 at the top and 0.25 after 30
      // rows.
      double limit = 0.75 - deep / 60.0;
      c.dot(x, y, deep < 2 ? tones.light : patch > limit ? tones.dark : patch < -0.8 ? tones.light : tones.mid);
    }
  }
}

void tree(canvas& c, int x, int foot, int high, const leaves& t, int seed) {
  double r = high * 0.34;
  c.rect(x - std::max(1, high / 16), foot - high / 3, std::max(1, high / 8), high / 3 + 1, mix(t.dark, 0x50382c, 0.6));
  int balls = high < 12 ? 3 : 6;
  // Whole passes from dark to light, so that the dark of one ball does not cut into the light of
  // its neighbour. Each pass is smaller and shifted up and to the left, where the light comes
  // from.
  for (int tone = 0; tone < 3; tone++)
    for (int i = 0; i < balls; i++) {
      double a = i * 2 * M_PI / balls + chance(i, 3, seed), far = r * 0.55;
      double in = r * (0.62 + 0.2 * chance(i, 4, seed)) * (1 - tone * 0.26);
      double bx = x + far * std::cos(a) - tone * r * 0.2,
             by = foot - high * 0.62 + far * 0.85 * std::sin(a) - tone * r * 0.24;
      if (tone == 2 && std::sin(a) > 0.3) continue;
      c.oval(int(bx - in), int(by - in), std::max(2, int(in * 2)), std::max(2, int(in * 2)),
             tone == 0   ? t.dark
             : tone == 1 ? t.mid
                         : t.light);
    }
}
void fir(canvas& c, int x, int foot, int high, const leaves& t, bool snow) {
  c.rect(x, foot - 2, 1, 3, mix(t.dark, 0x50382c, 0.6));
  int tiers = std::clamp(high / 6, 2, 6);
  for (int y = 0; y < high - 2; y++) {
    // Within each tier, in runs from 0 to 1 and widens the row from 55% to 100%, then drops back,
    // which gives the saw-toothed outline. A height of 2 or less skips the loop and with it the
    // division.
    double tier = double(y) * tiers / (high - 2), in = tier - std::floor(tier);
    int half = int(std::lround(high * 0.3 * (0.06 + y / double(high)) * (0.55 + 0.45 * in)));
    int row = foot - high + y;
    c.rect(x - half, row, half * 2 + 1, 1, t.mid);
    c.rect(x + 1 + half / 4, row, half - half / 4, 1, t.dark);
    if (in < 0.4) c.rect(x - half, row, snow ? half + 1 : 1 + half / 2, 1, t.light);
  }
}
void bush(canvas& c, int x, int foot, int wide, int high, const leaves& t, int seed) {
  for (int tone = 0; tone < 3; tone++)
    for (int i = 0; i < 4; i++) {
      int w = wide / 2 - tone * wide / 10, h = high - tone * high / 4 - int(chance(i, tone, seed) * high * 0.3);
      c.oval(x + i * wide / 6 - wide / 2 + tone * wide / 20, foot - h - tone * high / 8, w, h,
             tone == 0   ? t.dark
             : tone == 1 ? t.mid
                         : t.light);
    }
  c.rect(x - wide / 2 + 1, foot - 2, wide - 3, 2, t.dark);
}
void house(canvas& c, int x, int foot, int wide, int high, colour wall, colour roof, colour window) {
  int eaves = foot - high * 6 / 10;
  c.rect(x, eaves, wide, foot - eaves, wall);
  c.rect(x + wide * 2 / 3, eaves, wide - wide * 2 / 3, foot - eaves, wall.dark(0.18));
  for (int y = foot - high; y < eaves; y++) {
    int in = (eaves - y) / 2;
    c.rect(x - 1 + in, y, wide + 2 - in * 2, 1, y == foot - high ? roof.light(0.3) : roof);
    c.rect(x + wide * 2 / 3, y, std::max(0, wide / 3 + 1 - in), 1, roof.dark(0.2));
  }
  for (int i = 2; i + 2 < wide; i += 4) c.rect(x + i, eaves + 2, 2, 2, window);
}

// a heap of balls on a flat foot
void cloud(canvas& c, double x, double foot, double w, double h, int seed, colour low, colour mid, colour top) {
  // The cloud gets its own canvas because its underside is cut off with a wipe, which would
  // otherwise clear the picture below it too.
  canvas t(c.w, c.h);
  int balls = 5 + int(w / 18);
  const colour tones[] = {low, mid, top};
  for (int tone = 0; tone < 3; tone++)
    for (int i = 0; i < balls; i++) {
      double at = (i + 0.5) / balls * 2 - 1, r = h * (0.34 + 0.3 * (1 - at * at)) * (0.8 + 0.4 * chance(i, 1, seed));
      double bx = x + at * w * 0.42, by = foot - r * 0.7 - (1 - at * at) * h * 0.34 * chance(i, 2, seed) + 3;
      double in = r * (1 - tone * 0.14);
      around(c, bx, r, [&](int cx) {
        t.oval(int(cx - in - tone * r * 0.08), int(by - in - tone * r * 0.16), int(in * 2), int(in * 2), tones[tone]);
      });
    }
  t.wipe(0, int(foot), c.w, c.h);
  c.put(t, 0, 0);
}

void mountain(canvas& c, double x, double top, double foot, double left, double right, const rock& r, int seed,
              double hollow) {
  double high = foot - top;
  for (int y = int(top); y < foot; y++) {
    // A hollow above 1 narrows the upper slopes: halfway down, 1.25 gives 0.42 of the width in
    // place of 0.5. The roughness starts near 0, which keeps the peak in its place, and is full
    // after 12 rows.
    double deep = (y - top + 0.5) / high, wide = std::pow(deep, hollow), rough = std::min(1.0, (y - top) / 12);
    int from = int(std::lround(x - left * wide - (hollow > 1.2 ? 0.7 : 4) * rough * ragged(y / 9.0, 999, seed)));
    int to = int(std::lround(x + right * wide + (hollow > 1.2 ? 0.7 : 4) * rough * ragged(y / 9.0, 999, seed + 9)));
    for (int px = from; px <= to; px++) {
      // where between the left and the right edge: the ravines keep their place there while they run down
      double at = double(px - from + 0.5) / std::max(1, to - from + 1) * 2 - 1;
      double fold = ragged(at * 5 + 40 + deep * 0.8, 999, seed + 3) + 0.25 * smooth(y / 5.0 + at * 7, 999, seed + 4);
      // The sun stands on the left: the left edge (at = -1) gains 0.75 and the right one loses it,
      // while the folds break up the border between.
      double sun = -at * 0.75 + fold * 0.9 + 0.08;
      double down = y - top;
      const leaves& s = down < r.snow_line * (1 + 0.7 * ragged(at * 9 + 40, 999, seed + 5))     ? r.snow
                        : down > r.wood_line * (1 + 0.35 * ragged(at * 14 + 40, 999, seed + 6)) ? r.wood
                                                                                                : r.stone;
      colour tone = sun > 0.42 ? s.light : sun > -0.12 ? s.mid : s.dark;
      for (int k = -1; k <= 1; k++)
        if (px + k * c.w >= 0 && px + k * c.w < c.w) c.dot(px + k * c.w, y, tone);
    }
  }
}

void tower(canvas& c, int x, int roof, int foot, int wide, const walls& w, int seed, int pane) {
  // Decides the shape of the roof. A 4 leaves it bare, and so does a 1 when the tower is no wider
  // than 20.
  int kind = int(chance(1, 1, seed) * 5);
  colour face = mix(w.face, w.side, chance(2, 2, seed) * 0.45);
  int corner = wide * 3 / 4;
  if (kind == 1 && wide > 20) {  // a narrower upper part
    int in = wide / 6, low = roof + 10 + int(chance(3, 3, seed) * 14);
    c.rect(x + in, roof, wide - in * 2, low - roof, face);
    c.rect(x + corner, roof, wide - in - corner, low - roof, w.side);
    if (w.snow) c.rect(x + in - 1, roof - 2, wide - in * 2 + 2, 3, white);
    for (int y = roof + 4; y < low - 2; y += pane * 2 + 1)
      for (int i = x + in + 2; i < x + wide - in - pane; i += pane * 2)
        c.rect(i, y, pane, pane + 1,
               chance(i - x, y - roof, seed) < w.lit ? pick(w.lights, i - x, y, seed + 1) : w.dark_window);
    // From here on the lower block counts as the whole tower, so its edges, snow and windows start
    // at the new roof.
    roof = low;
  }
  c.rect(x, roof, wide, foot - roof, face);
  c.rect(x + corner, roof, wide - corner, foot - roof, w.side);
  c.rect(x, roof, wide, 1, face.light(0.3));
  c.rect(x, roof, 1, foot - roof, face.light(0.14));
  c.rect(x + wide - 1, roof, 1, foot - roof, w.edge);
  if (w.snow) c.rect(x - 1, roof - 2, wide + 2, 3, white);
  // what stands on it
  if (kind == 0) c.rect(x + wide / 2, roof - 12, 1, 12, w.edge), c.rect(x + wide / 2 - 1, roof - 3, 3, 3, w.side);
  if (kind == 2) c.slab(x + wide / 5, roof - 6, wide / 4, 6, w.side, w.snow ? white : face.light(0.2));
  if (kind == 3) c.rect(x + wide / 2, roof - 5, wide / 3, 5, face), c.rect(x + wide / 2 + 2, roof - 8, 2, 3, w.edge);
  // windows: whole floors dark, others lit
  bool strips = chance(4, 4, seed) < 0.25;
  int across = strips ? 0 : pane + (chance(5, 5, seed) < 0.5 ? 1 : pane), down = pane + 1 + (strips ? pane : pane);
  colour own = w.lights.empty() ? w.dark_window : pick(w.lights, 6, 6, seed);
  for (int y = roof + 4; y + pane + 2 < foot; y += down) {
    // About three floors in ten are busy: with w.lit = 0.4 a window there is lit with a chance of
    // 0.76, elsewhere 0.28.
    double floor = w.lit * (chance(1, y - roof, seed + 2) < 0.3 ? 1.9 : 0.7);
    if (strips) {
      c.rect(x + 2, y, wide - 4, pane, w.dark_window);
      for (int i = x + 2; i < x + wide - 5; i += 5)
        if (chance(i - x, y - roof, seed) < floor) c.rect(i, y, std::min(5, x + wide - 2 - i), pane, own);
    } else
      for (int i = x + 3; i + pane < x + wide - 1; i += pane + across) {
        bool on = chance(i - x, y - roof, seed) < floor;
        colour tone = !on ? w.dark_window : chance(i - x, y, seed + 5) < 0.7 ? own : pick(w.lights, i - x, y, seed + 6);
        c.rect(i, y, pane, pane + 1, i > x + corner ? mix(tone, w.side, 0.35) : tone);
      }
  }
}

canvas bodywork(int model, colour paint, std::initializer_list<const char*> kit) {
  canvas body(220, 70);
  drawers().at("sp_car")(body, model);
  for (const char* part : kit) {
    // A part has a canvas of its own, so whatever it clears or replaces leaves the body below
    // untouched.
    canvas p(220, 70);
    drawers().at(part)(p, model);
    body.put(p, 0, 0);
  }
  body.recolour([&](colour p, int, int) {                     // the cars are drawn in blue
    if (p.a < 255) p = mix(0x1c2030, p.see(1), p.a / 255.0);  // it is dark inside
    // Only clearly blue pixels are repainted: blue must lead red by at least 40 and also exceed
    // green. The rest stays as drawn.
    if (p.b < p.r + 40 || p.b <= p.g) return p;
    int level = p.r + p.g + p.b;
    // The brightness of the blue picks the shade: up to 300 it climbs from dark paint to full
    // paint, above that towards white, so 530 is half white.
    return level < 300 ? mix(paint.dark(0.75), paint, level / 300.0) : mix(paint, white, (level - 300) / 460.0);
  });
  return body;
}
canvas fitted_wheel(int number) {
  canvas all(62, 62);
  // Paints one layer and turns copies of it round the centre (31, 31), so a single spoke or nut
  // becomes a full ring.
  auto layer = [&](const char* name, int frame, int copies = 1) {
    canvas one(62, 62);
    drawers().at(name)(one, frame);
    for (int i = 0; i < copies; i++) all.put(one.turned(i * 360.0 / copies, 31, 31), 0, 0);
  };
  // The number must be one that find_rim knows, as the result is used at once.
  const rim& r = *find_rim(number);
  all.oval(8, 8, 46, 46, ink);
  layer("sp_brakes", 1), layer("sp_tire_0", 0), layer("sp_adv_lip", r.rim_back_lip);
  layer("sp_adv_rims", r.rim_spoke, r.spoke_count), layer("sp_lug", 0, 5);
  return all;
}
// (x, y) is the centre of the rear wheel whichever way the car faces. Mirroring moves column 62 to
// 219 - 62 = 157, which is why the offsets at the end differ.
void parked(canvas& c, int x, int y, int model, colour paint, bool to_the_left,
            std::initializer_list<const char*> kit) {
  canvas car(220, 90);
  int front = 62 + int(double(find_car(model)->car_rim_spacing));
  c.oval(to_the_left ? x - front + 38 : x - 24, y + 10, front - 14, 7, ink.see(0.35));
  for (int wheel : {62, front}) car.oval(wheel - 16, 42, 32, 30, 0x101218);
  car.put(bodywork(model, paint, kit), 0, 0);
  for (int wheel : {62, front}) {
    car.oval(wheel - 14, 44, 28, 28, 0x181a22);
    car.ring(wheel - 13, 45, 26, 26, 1, 0x343844);
    car.oval(wheel - 10, 48, 20, 20, 0x50586a);
    for (int i = 0; i < 5; i++) {
      double a = i * 2 * M_PI / 5 - M_PI / 2;
      car.line(wheel, 58, int(std::lround(wheel + 8 * std::cos(a))), int(std::lround(58 + 8 * std::sin(a))), 0xc8d0dc,
               3);
    }
    car.ring(wheel - 10, 48, 20, 20, 1, 0xd8e0e8);
    car.oval(wheel - 2, 56, 4, 4, 0x50586a);
  }
  c.put(to_the_left ? car.mirrored() : car, to_the_left ? x - 219 + 62 : x - 62, y - 58);
}

void tarmac(canvas& c, int y, int height, colour tone, int seed) {
  for (int row = y; row < y + height; row++)
    for (int x = 0; x < c.w; x++) {
      double speck = chance(x, row, seed);
      double streak = patchy(x * 5.0 / c.w, row / 4.0, 5, seed) * 0.6 + smooth(row / 6.0, 999, seed + 1) * 0.5;
      colour t = tone;
      // Later tests overrule earlier ones, so specks show on top of the streaks.
      if (streak > 0.42) t = tone.light(0.05);
      if (streak < -0.42) t = tone.dark(0.08);
      if (speck < 0.012) t = tone.dark(0.16);
      if (speck > 0.992) t = tone.light(0.12);
      c.dot(x, row, t);
    }
}
void verge(canvas& c, int y, int height, const leaves& t, int seed) {
  for (int row = y; row < y + height; row++)
    for (int x = 0; x < c.w; x++) {
      double patch = patchy(x * 8.0 / c.w, row / 14.0, 8, seed) + 0.5 * patchy(x * 26.0 / c.w, row / 5.0, 26, seed + 9);
      patch += 0.1 * chance(x, row, seed);
      c.dot(x, row, patch > 0.62 ? mix(t.mid, t.light, 0.5) : patch < -0.6 ? mix(t.mid, t.dark, 0.6) : t.mid);
    }
  // One tuft per 260 pixels, so 640 by 48 gets 118. The range keeps their dots inside the strip,
  // given a height above 5.
  for (int i = 0; i < c.w * height / 260; i++) {  // tufts
    int x = int(chance(i, 1, seed) * c.w), row = y + 3 + int(chance(i, 2, seed) * (height - 5));
    colour tone = chance(i, 3, seed) < 0.5 ? t.light : t.dark;
    c.dot(x, row, tone), c.dot((x + 2) % c.w, row, tone), c.dot((x + 1) % c.w, row + 1, tone), c.dot(x, row - 1, tone);
  }
}
// A gap of 0 means an unbroken line; from shifts the dashes sideways. Some 6% of the dots are left
// out, which makes the paint look worn.
void lane_line(canvas& c, int y, int length, int gap, int thick, colour tone, int from) {
  for (int x = 0; x < c.w; x++)
    if (gap == 0 || (x + from) % (length + gap) < length)
      for (int i = 0; i < thick; i++)
        if (chance(x, y + i, 77) > 0.06) c.dot(x, y + i, tone);
}
// Posts are placed by the column on the canvas and not by i, so rails that adjoin keep one rhythm
// of 52.
void rail(canvas& c, int x, int y, int wide, colour tone, bool snow) {
  for (int i = 0; i < wide; i++)
    if ((x + i) % 52 >= 24 && (x + i) % 52 < 28)
      c.rect(x + i, y + 4, 1, 12, tone.dark((x + i) % 52 == 27 ? 0.62 : 0.45));
  const double shade[] = {-0.5, -0.25, 0, 0.3, 0.42, 0.1, -0.2, 0.05, 0.4};
  for (int i = 0; i < 9; i++) c.rect(x, y + 1 + i, wide, 1, shade[i] < 0 ? tone.light(-shade[i]) : tone.dark(shade[i]));
  c.rect(x, y + 10, wide, 1, tone.dark(0.65));
  if (snow) c.rect(x, y - 1, wide, 3, white);
}
void lamp_post(canvas& c, int x, int top, int foot, colour tone) {
  c.post(x - 2, top, 4, foot - top, tone, tone.light(0.3), tone.dark(0.35));
  c.slab(x - 4, foot - 8, 8, 8, tone.dark(0.15), tone.light(0.2));
}
void mesh(canvas& c, int x, int y, int wide, int high, colour tone, int step) {
  for (int row = 0; row < high; row++)
    for (int i = 0; i < wide; i++)
      if ((x + i + row) % step == 0 || (x + i - row + step * 999) % step == 0) c.dot(x + i, y + row, tone);
}

// No sponsor, shop or sign may bear the name or the colours of a real one.
namespace {
struct sponsor {
  const char* name;
  colour ground, words, mark;
};
const sponsor sponsors[brands] = {
    {"KERVO", 0xd8323c, white, 0xffd24a},        {"TREMONT OIL", 0xf4c430, 0x202838, 0xd8323c},
    {"HEXALO", 0x1c2434, 0x4ae0c8, 0x4ae0c8},    {"BRIMVALE", 0xf4f4f0, 0x24489c, 0xd8323c},
    {"NORRIK TYRES", 0x24489c, white, 0xffb02e}, {"Pomburi", 0xff8c3c, white, 0xfff0c8},
    {"ZIVRA", 0x202028, 0xff4f9a, 0xff4f9a},     {"VELBA+", 0x2c9c68, white, 0xd8f45c},
    {"OKTAN 102", 0xf4f4f0, 0xd8323c, 0x202028}, {"SILVERPINE", 0x34587c, 0xd8ecf8, 0x8cd0b0},
    {"drift soda", 0x8c44c8, white, 0xffd24a},   {"MAROON BANK", 0x7c2434, 0xf4dcc0, 0xf4dcc0},
};
}  // namespace
void board(canvas& c, int x, int y, int wide, int high, int brand) {
  // Brings numbers outside the table back into it, below zero too: -1 becomes brands - 1.
  const sponsor& b = sponsors[(brand % brands + brands) % brands];
  c.slab(x, y, wide, high, b.ground, b.ground.light(0.35), {b.ground.dark(0.25), 2});
  const face& f = high >= 14 ? pixel_face : small_face;
  int tall = high >= 14 ? 10 : 7, scale = high >= 34 && f.width(b.name) * 2 + 8 <= wide ? 2 : 1,
      w = f.width(b.name) * scale;
  // A name that does not fit gives way to another: an odd number goes to the next, an even one to
  // the next even, and each call repaints the ground. The board must be wide enough for one of the
  // names reached this way, since nothing else ends the search.
  if (w + 4 > wide) return board(c, x, y, wide, high, brand + (brand % 2 ? 1 : 2));
  int at = x + (wide - w) / 2;
  c.text(at, y + (high - tall * scale) / 2 - (high >= 14 ? scale : 0), b.name, b.words, f, scale);
  // Marks need more than 16 free pixels on each side of the name. The brand number picks a disc, a
  // triangle or two bars.
  if (at - x > 16) {
    int s = high / 2;
    for (int side : {x + 5, x + wide - 5 - s})
      if (brand % 3 == 0) c.oval(side, y + high / 4, s, s, b.mark);
      else if (brand % 3 == 1)
        c.fill(shape::poly({{double(side), y + high * 0.75},
                            {side + s / 2.0, y + high * 0.25},
                            {double(side + s), y + high * 0.75}}),
               b.mark);
      else c.rect(side, y + high / 4, s, s / 3 + 1, b.mark), c.rect(side, y + high / 4 + s * 2 / 3, s, s / 3, b.mark);
  }
}
