/*
 * Draws decorative patterns onto a canvas the caller passes in. Textures such as camouflage or
 * rust hand everywhere a function that names a colour for a pixel; the rest set pixels or place
 * shapes themselves. Variation comes from chance, keyed by a cell or loop index and a seed.
 * Nothing is kept here between calls: the canvas alone carries the result on, so the order of
 * calls matters.
 */
#include "art/liveries/patterns.h"

#include "art/letters.h"

#include <algorithm>

// The outermost ring of pixels is skipped, and a colour with zero alpha leaves its pixel as it
// was, which is how f cuts holes in a pattern.
void everywhere(canvas& c, const field& f) {
  for (int y = 1; y < c.h - 1; y++)
    for (int x = 1; x < c.w - 1; x++)
      if (const colour k = f(x, y); k.a) c.replace(x, y, k);
}

// Blends the chance values at the four corners of the grid cell around (x, y), so neighbouring
// cells meet without a seam.
double noise(double x, double y, int seed) {
  // floor, not a plain cast: -0.5 must fall in cell -1 with a fraction of 0.5, where a cast would
  // give cell 0 and -0.5.
  const int ix = int(std::floor(x)), iy = int(std::floor(y));
  const double u = eased(x - ix), v = eased(y - iy);
  const double top = chance(ix, iy, seed) * (1 - u) + chance(ix + 1, iy, seed) * u;
  const double low = chance(ix, iy + 1, seed) * (1 - u) + chance(ix + 1, iy + 1, seed) * u;
  return top * (1 - v) + low * v;
}

// tones must not be empty. tones[0] is the ground; the rest are tried from the last down, so a
// later tone covers an earlier one.
void camouflage(canvas& c, const std::vector<colour>& tones, int seed, double size) {
  everywhere(c, [&](int x, int y) {
    // The shift by 9 and the changed seed give each tone its own blotches; the divisor 0.62 makes
    // them wider than tall.
    for (size_t i = tones.size() - 1; i > 0; i--)
      if (noise(x / size + double(i) * 9, y / (size * 0.62), seed + int(i)) > 0.56) return tones[i];
    return tones[0];
  });
}

void pixels_of(canvas& c, const std::vector<colour>& tones, int seed, int size) {
  everywhere(c, [&](int x, int y) {
    // x / size is a whole-number division, so a block shares one value: with size 4, x 12 to 15
    // all give 3.
    const double n = noise(x / size / 3.0, y / size / 2.5, seed) * 0.75 + chance(x / size, y / size, seed) * 0.25;
    // min catches n reaching 1, which would index one past the last tone.
    return tones[std::min(tones.size() - 1, size_t(n * double(tones.size())))];
  });
}

void facets(canvas& c, const std::vector<colour>& tones, int seed, int size) {
  everywhere(c, [&](int x, int y) {
    const int cx = x / size, cy = y / size, u = x % size, v = y % size;
    // The diagonal flips from cell to cell like a chessboard. With size 10, pixel (13, 4) is in
    // cell (1, 0) at u 3, v 4: no lean, not upper.
    const bool lean = (cx + cy) % 2 == 0, upper = lean ? u + v < size : u > v;
    // Doubling cx gives the two triangles of a cell separate keys.
    return pick(tones, cx * 2 + upper, cy, seed);
  });
}

// Needs two tones or more, as each pixel mixes a tone with the next.
void fade(canvas& c, const std::vector<colour>& tones, int step) {
  everywhere(c, [&](int x, int y) {
    // The ramp runs from x 26 to 191, its edges roughened in patches step wide and two high.
    // Stopping at 0.9999 keeps i + 1 valid: three tones give at most 1.9998, so i is 1.
    const double t = std::clamp((x - 26.0 + (chance(x / step, y / 2, 5) - 0.5) * step * 2) / 165, 0.0, 0.9999) *
                     double(tones.size() - 1);
    const int i = int(t);
    // Seven flat steps, 0 to 6 sixths, instead of a smooth blend.
    return mix(tones[size_t(i)], tones[size_t(i) + 1], std::floor((t - i) * 7) / 6);
  });
}

void weave(canvas& c, colour light, colour dark) {
  everywhere(
      c, [&](int x, int y) { return (x / 2 + y / 2) % 4 < 2 ? (x + y) % 4 == 0 ? light.light(0.15) : light : dark; });
}

// The keys 1, 2 and 3 draw x, y and the spare dice apart from each other for the same i.
void scatter(canvas& c, int seed, int n, const std::function<void(int, int, double)>& draw) {
  for (int i = 0; i < n; i++)
    draw(int(20 + chance(i, 1, seed) * (c.w - 40)), int(14 + chance(i, 2, seed) * 50), chance(i, 3, seed));
}

void splatter(canvas& c, const std::vector<colour>& inks, int seed, int drops, double largest) {
  scatter(c, seed, drops, [&](int x, int y, double dice) {
    const colour k = inks[size_t(x + y) % inks.size()];
    // Squaring favours small drops: a dice of 0.5 adds only a quarter of largest.
    const double r = 1 + dice * dice * largest;
    c.oval(int(x - r), int(y - r * 0.8), int(2 * r), int(1.6 * r), k);
    for (int i = 0; i < 6; i++) {
      const double a = chance(x, i, seed) * 6.28, far = r * (1.2 + chance(y, i, seed) * 1.6),
                   s = 1 + r * 0.25 * chance(i, x, seed);
      c.oval(int(x + far * std::cos(a)), int(y + far * 0.7 * std::sin(a)), int(s * 2), int(s * 2), k);
      // Two of the six droplets are tied to the middle by a line, as if flung from it.
      if (i < 2) c.line(x, y, int(x + far * std::cos(a)), int(y + far * 0.7 * std::sin(a)), k);
    }
  });
}

void flames(canvas& c, const std::vector<colour>& tones, int seed, double reach) {
  // tongues lick back from the nose
  for (size_t layer = 0; layer < tones.size(); layer++) {
    const double shrink = double(layer) * 9;
    for (int i = 0; i < 7; i++) {
      // The same i and seed serve each layer, so tongues line up; a later layer has a shorter,
      // thinner one inside. With reach 100 the first layer's tips fall between 145 and 100.
      const double y = 24 + i * 6.4, tip = 200 - reach * (0.55 + 0.45 * chance(i, 1, seed)) + shrink * 1.6,
                   wide = 4.6 - double(layer) * 1.1, up = (chance(i, 2, seed) - 0.5) * 9;
      // wide loses 1.1 a layer, so the fifth (0.2) has no tongues, only the block below.
      if (wide < 0.6) continue;
      shape s;
      s.move(219, y - wide * 1.25).curve(190, y - wide * 1.3, (tip + 200) / 2, y - wide + up, tip, y + up);
      s.curve((tip + 205) / 2, y + wide + up * 0.7, 190, y + wide * 1.2, 219, y + wide * 1.25).close();
      c.fill(s, tones[layer]);
    }
    // Joins the roots of the tongues; each layer starts 9 further right, leaving a strip of the
    // one before.
    c.rect(int(188 + shrink), 14, 40, 56, tones[layer]);
  }
}

void speed_lines(canvas& c, const std::vector<colour>& inks, int seed, int lines) {
  for (int i = 0; i < lines; i++) {
    const int y = 20 + int(chance(i, 1, seed) * 46), x = 20 + int(chance(i, 2, seed) * 130),
              w = 20 + int(chance(i, 3, seed) * 90), t = 1 + int(chance(i, 4, seed) * 3);
    const colour k = inks[size_t(i) % inks.size()];
    // Each row starts 3 further right, which slants the ends.
    for (int j = 0; j < t; j++) c.rect(x + j * 3, y + j, w, 1, k);
  }
}

void sweep(canvas& c, colour k, double from, double lean, double wide, double bend) {
  for (int y = 1; y < c.h - 1; y++) {
    // v counts from the sill upwards in units of 30 rows. With from 100, lean 20 and bend 5, the
    // band starts at 100 on the sill and at 125 thirty rows higher.
    const double v = (sill - y) / 30.0, x = from + lean * v + bend * v * v;
    for (int i = 0; i < wide; i++)
      if (x + i > 0 && x + i < c.w - 1) c.replace(int(x + i), y, k);
  }
}

// to is included, hence the + 1: 10 to 19 is 10 wide.
void side_stripe(canvas& c, int y, int thick, colour k, int from, int to) { c.rect(from, y, to - from + 1, thick, k); }

void zigzag(canvas& c, colour k, int y, int tall, int thick, int seed) {
  double x = 6;
  int at = y;
  for (int i = 0; x < 214; i++) {
    const double nx = x + 8 + chance(i, 1, seed) * 20,
                 ny = y + (i % 2 ? -1 : 1) * tall * (0.35 + 0.65 * chance(i, 2, seed));
    c.line(int(x), at, int(nx), int(ny), k, thick);
    // Every third stroke is followed by a step 5 back for a jagged break. A stroke advances at
    // least 8, so x still gains 3 and the loop ends.
    x = nx - (i % 3 == 2 ? 5 : 0), at = int(ny);
  }
}

void claws(canvas& c, colour k, int x, int y, int n) {
  // Each claw stands 11 further right and loses a pixel at both tips.
  for (int i = 0; i < n; i++)
    c.fill(shape::poly({{x + i * 11.0, y - 17.0 + i},
                        {x + i * 11 - 7.0, y + 2.0},
                        {x + i * 11 - 17.0, y + 17.0 - i},
                        {x + i * 11 - 11.0, y + 2.0}}),
           k);
}

void animal_stripes(canvas& c, colour k, int seed) {
  everywhere(c, [&](int x, int y) {
    const double bend = noise(x / 22.0, y / 12.0, seed) * 26, band = std::fmod(x + bend + 400, 15);
    // The sine pinches stripes to nothing where it crosses zero, so they taper off. At most 7 *
    // 1.6 = 11.2 of the 15 in a band is filled, which keeps a gap.
    const double width = 7 * std::abs(std::sin(y * 0.09 + x * 0.013 + 1)) * (0.6 + noise(x / 9.0, y / 9.0, seed + 1));
    return band < width ? k : clear;
  });
}

void dots(canvas& c, colour k, int apart, double radius) {
  everywhere(c, [&](int x, int y) {
    const int row = y / apart, shift = row % 2 * apart / 2;
    // The 0.5 measures from pixel centres: with apart 8, offsets run evenly from -3.5 to 3.5.
    const double dx = (x + shift) % apart - apart / 2.0 + 0.5, dy = y % apart - apart / 2.0 + 0.5;
    return std::hypot(dx, dy) < radius ? k : clear;
  });
}

// Tries the plain face at scale 3, then the thin one at 3, then the thin one at 2, which may still
// overrun room.
void words(canvas& c, std::string_view text, colour k, colour edge, int x, int y, int room) {
  const bool narrow = plain_face.width(text) * 3 > room;
  const face& f = narrow ? thin_face : plain_face;
  const int scale = f.width(text) * 3 > room ? 2 : 3;
  // Drawn aside first so the inked box can be measured and its middle, not the text's origin, put
  // on (x, y).
  canvas letters(c.w, c.h);
  letters.text(2, 2, text, k, f, scale);
  int left = c.w, right = 0, top = c.h, low = 0;
  for (int py = 0; py < letters.h; py++)
    for (int px = 0; px < letters.w; px++)
      if (letters.get(px, py).a)
        left = std::min(left, px), right = std::max(right, px), top = std::min(top, py), low = std::max(low, py);
  if (edge.a) letters.outline(edge, true);
  c.put(letters, x - (left + right) / 2, y - (top + low) / 2);
}

void roundel(canvas& c, std::string_view number, colour field_, colour ink_, int x, int y) {
  c.oval(x - 12, y - 12, 24, 24, ink_), c.oval(x - 11, y - 11, 22, 22, field_);
  words(c, number, ink_, clear, x, y, 20);
}

void shark_mouth(canvas& c) {
  c.fill(shape::smooth({{150, 50}, {172, 44}, {204, 45}, {214, 52}, {204, 62}, {176, 62}}), 0xc01824);
  // Teeth stand 7 apart and 6 wide; upper tips end at 52 and lower ones at 56, so the jaws stay
  // open.
  for (int i = 0; i < 8; i++) {
    const double x = 158 + i * 7;
    c.fill(shape::poly({{x, 45.0 + (i < 2)}, {x + 6, 45.0}, {x + 3, 52.0}}), white),
        c.fill(shape::poly({{x, 62.0}, {x + 6, 62.0}, {x + 3, 56.0}}), white);
  }
  c.oval(166, 34, 9, 7, white), c.oval(170, 36, 4, 4, ink);
}

void hexagons(canvas& c, const std::vector<colour>& tones, int size, double share) {
  everywhere(c, [&](int x, int y) {
    const int row = int(std::floor(y / (size * 0.75))), shift = row % 2 ? size / 2 : 0, column = (x + shift) / size;
    const double u = (x + shift) % size - size / 2.0 + 0.5, v = y - row * size * 0.75 - size * 0.375;
    // The first test cuts the upright sides, the second the slopes; what lies outside is the gap
    // between cells.
    const bool inside = std::abs(u) < size * 0.5 - 1 && std::abs(v) + std::abs(u) * 0.5 < size * 0.42;
    const double t = std::clamp(column * size / 200.0, 0.0, 0.999);
    // t depends on the column, so a hexagon is kept or dropped whole. With share 0.3, about 0.3
    // survive at the left and 0.65 at t 0.5.
    if (!inside || chance(column, row, 8) > share + t * (1 - share)) return clear;
    return tones[size_t(t * double(tones.size()))];
  });
}

void circuits(canvas& c, colour k, int seed) {
  for (int i = 0; i < 26; i++) {
    int x = 12 + int(chance(i, 1, seed) * 190), y = 16 + int(chance(i, 2, seed) * 48);
    c.rect(x - 1, y - 1, 3, 3, k);
    for (int leg = 0; leg < 3; leg++) {
      const int far = 6 + int(chance(i, 3 + leg, seed) * 20);
      // Draw first, then move: the next leg starts where this one ended. Legs go right, down,
      // right.
      if (leg % 2) c.rect(x, std::min(y, y + far / 3), 1, far / 3 + 1, k), y += far / 3;
      else c.rect(x, y, far, 1, k), x += far;
    }
    c.frame(x - 1, y - 1, 4, 4, k);
  }
}

void waves(canvas& c, const std::vector<colour>& tones, double tall) {
  everywhere(c, [&](int x, int y) {
    for (size_t i = 0; i < tones.size(); i++) {
      const double crest = 62 - (double(tones.size() - i)) * tall + 5 * std::sin(x * 0.07 + double(i) * 1.9) +
                           2 * std::sin(x * 0.21 + double(i));
      // The first match wins, so earlier tones lie in front. The extra 6 overlaps the next band,
      // whose crest ripples out of step.
      if (y > crest && y < crest + tall + 6) return tones[i];
    }
    return y > 40 ? tones.back() : clear;
  });
}

void sunrays(canvas& c, colour a, double x, double y, int rays) {
  everywhere(c, [&](int px, int py) {
    // The angle spans -rays to rays and one ray plus its gap takes 2. Adding 100 keeps fmod from
    // going negative, which would fill half the circle; that holds for up to 100 rays.
    const double angle = std::atan2(py - y, px - x) / M_PI * rays;
    return std::hypot(px - x, py - y) < 13 || std::fmod(angle + 100, 2) < 1 ? a : clear;
  });
}

void heart(canvas& c, int x, int y, int size, colour k) {
  for (int py = -size; py <= size; py++)
    for (int px = -size; px <= size; px++) {
      // v is negated because y grows downwards. The curve reaches about 1.2 units, so 0.75 keeps
      // it inside the loop's square.
      const double u = px / (size * 0.75), v = -py / (size * 0.75), q = u * u + v * v - 1;
      if (q * q * q - u * u * v * v * v < 0) c.replace(x + px, y + py, k);
    }
}

void star(canvas& c, double x, double y, double size, colour k) { c.fill(shape::star(x, y, size, 0.42 * size), k); }

void blossom(canvas& c, double x, double y, double size, colour k, colour middle) {
  for (int i = 0; i < 5; i++) {
    // 1.2566 is a fifth of a full turn; the first petal points straight up.
    const double a = i * 1.2566, r = size * 0.62;
    c.oval(int(x + r * std::sin(a) - size / 2), int(y - r * std::cos(a) - size / 2), int(size), int(size), k);
  }
  c.rect(int(x) - 1, int(y) - 1, 2, 2, middle);
}

void tribal(canvas& c, colour k, colour shadow) {
  // All shadows go down before any blade, as the blades overlap and a shadow would otherwise fall
  // on its neighbour.
  for (int pass = 0; pass < 2; pass++)
    for (int i = 0; i < 5; i++) {
      const double x = 196 - i * 31 + (pass ? 0 : 2), y = 48 + (i % 2 ? 6 : -4) + (pass ? 0 : 2);
      shape s;
      s.move(x, y)
          .curve(x - 14, y - 18, x - 36, y - 14, x - 52, y - 2)
          .curve(x - 38, y - 7, x - 26, y - 6, x - 20, y + 3);
      s.curve(x - 30, y + 2, x - 36, y + 8, x - 44, y + 13).curve(x - 28, y + 12, x - 12, y + 12, x, y).close();
      c.fill(s, pass ? k : shadow);
    }
}

void checks(canvas& c, int top, int rows, int size, colour a, colour b) {
  for (int y = 0; y < rows * size; y++)
    for (int x = 1; x < c.w - 1; x++)
      if (const colour k = (x / size + y / size) % 2 ? a : b; k.a) c.replace(x, top + y, k);
}

void rust(canvas& c, int seed, double much) {
  everywhere(c, [&](int x, int y) {
    // Coarse patches plus a finer grain. With much 0.5 the limits are 0.5, 0.6 and 0.75, so the
    // darkest rust sits inside lighter rims.
    const double n = noise(x / 11.0, y / 8.0, seed) * 0.7 + noise(x / 3.0, y / 3.0, seed + 3) * 0.3;
    return n < 1 - much         ? clear
           : n < 1 - much * 0.8 ? colour(0xb8703c)
           : n < 1 - much * 0.5 ? colour(0x8a4a24)
                                : colour(0x5e3218);
  });
}
