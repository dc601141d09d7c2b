#include "art/shops.h"

#include <algorithm>
#include <cmath>

void light_up(canvas& c, const std::function<double(int, int)>& level) {
  for (int y = 0; y < c.h; y++)
    for (int x = 0; x < c.w; x++)
      if (double l = level(x, y); l >= 0.5) c.replace(x, y, grey(int(std::min(255.0, l + 0.5))));
}
void wet(canvas& c, int from, int to, double much) {
  canvas above = c;
  for (int y = from; y < to; y++)
    for (int x = 0; x < c.w; x++) {
      int deep = y - from, sway = int(std::lround(1.6 * patchy(x / 20.0, y / 1.3, 999, 5) * std::min(1.0, deep / 6.0)));
      colour p = above.get((x + sway + c.w) % c.w, from - 1 - deep * 2 / 3);
      double bright = (p.r * 2 + p.g * 3 + p.b) / 6 / 255.0;
      if (p.a) c.dot(x, y, p.see(std::min(1.0, much * (0.25 + bright) * (1 - 0.8 * deep / (to - from)))));
    }
}

namespace {
const colour mixed[] = {0xe8485c, 0x48a8e8, 0xffc83c, 0x58c878, 0xc878e8, 0xff8c48, 0xf0f0f0, 0x50606c};

void filled_window(canvas& c, int x, int y, int w, int h, const shop& s, bool night, int seed) {
  colour glass = night ? s.light : mix(s.light, 0x7090a8, 0.72);
  c.rect(x - 1, y - 1, w + 2, h + 2, s.wall.dark(0.6));
  c.rect(x, y, w, h, bands({glass, glass.dark(0.1), glass.dark(0.2), glass.dark(0.34)}));
  auto shelf = [&](int row) { c.rect(x, row, w, 1, glass.dark(0.5)); };
  switch (s.sells) {
    case goods::rims:
      for (int i = 0; i * 17 + 16 <= w; i++)
        for (int row = 0; row * 17 + 16 <= h; row++) {
          static const colour metals[] = {0xd8dee8, 0xf0b83c, 0xe8485c, 0x48d0c0, 0xf4f4f8, 0xc88848};
          static const int spokes[] = {5, 8, 6, 10, 5, 7};
          const int kind = (i * 2 + row * 3 + seed) % 6, left = x + (w - w / 17 * 17) / 2 + i * 17,
                    top = y + 1 + row * 17;
          const colour metal = metals[kind];
          c.oval(left, top, 16, 16, 0x1c1e2a), c.oval(left + 2, top + 2, 12, 12, 0x464c60);
          for (int k = 0; k < spokes[kind]; k++) {
            const double turn = k * 2 * M_PI / spokes[kind] - M_PI / 2;
            c.line(left + 8, top + 8, int(std::lround(left + 7.5 + 5.4 * std::cos(turn))),
                   int(std::lround(top + 7.5 + 5.4 * std::sin(turn))), metal, spokes[kind] < 7 ? 2 : 1);
          }
          c.ring(left + 2, top + 2, 12, 12, 1, bands({metal.light(0.4), metal, metal, metal.dark(0.3)}));
          c.rect(left + 7, top + 7, 2, 2, metal.dark(0.45));
        }
      break;
    case goods::clothes:
      for (int rail = y + 6, row = 0; rail + 26 < y + h; rail += 22, row++) {
        c.rect(x, rail, w, 1, glass.dark(0.6));
        for (int i = 3, n = seed + row; i + 11 < w; i += 13, n += 3) {  // shirts on hangers
          colour t = mixed[n % 8];
          c.rect(x + i + 5, rail, 1, 2, 0x40343c), c.rect(x + i + 2, rail + 2, 7, 1, t.dark(0.3));
          c.rect(x + i, rail + 3, 11, 4, t), c.rect(x + i, rail + 7, 2, 2, t),
              c.rect(x + i + 9, rail + 7, 2, 2, t.dark(0.25));
          c.rect(x + i + 2, rail + 3, 7, 15, t), c.rect(x + i + 7, rail + 4, 2, 14, t.dark(0.25));
          c.rect(x + i + 4, rail + 3, 3, 2, glass.dark(0.3)), c.rect(x + i + 4, rail + 8, 3, 3, t.light(0.6));
        }
      }
      c.rect(x, y + h - 6, w, 6, glass.dark(0.45));  // shoes on a shelf
      for (int i = 4, n = seed; i + 7 < w; i += 11, n++)
        c.rect(x + i, y + h - 9, 3, 3, mixed[n * 5 % 8]), c.rect(x + i, y + h - 8, 7, 2, mixed[n * 5 % 8]);
      break;
    case goods::drinks:
    case goods::boxes:
      for (int row = y + 9; row < y + h; row += 10) {
        shelf(row);
        for (int i = 2; i + 5 < w; i += s.sells == goods::drinks ? 4 : 8) {
          if (chance(i, row - y, seed) < 0.15) continue;
          colour t = pick(mixed, i, row - y, seed);
          if (s.sells == goods::drinks) c.rect(x + i, row - 6, 3, 6, t), c.rect(x + i + 1, row - 8, 1, 2, t.dark(0.3));
          else c.slab(x + i, row - 7, 7, 7, t, {t.light(0.4), 2}), c.rect(x + i + 5, row - 5, 2, 5, t.dark(0.3));
        }
      }
      break;
    case goods::games:
      for (int i = 3; i + 13 < w; i += 16) {
        c.rect(x + i, y + h - 30, 13, 30, pick(mixed, i, 1, seed).dark(0.4)),
            c.rect(x + i + 1, y + h - 28, 11, 4, pick(mixed, i, 2, seed));
        c.rect(x + i + 2, y + h - 22, 9, 8, 0x182038), c.rect(x + i + 3, y + h - 20, 4, 3, 0x50f0c0),
            c.rect(x + i + 7, y + h - 18, 3, 2, 0xff6090);
        c.rect(x + i, y + h - 12, 13, 2, 0xd0d0e0);
      }
      break;
    case goods::noodles:
      c.slab(x, y + h - 12, w, 12, 0x7c4c34, {0xc08858, 2});
      for (int i = 5; i + 8 < w; i += 17) {  // guests at the counter
        colour t = pick(mixed, i, 1, seed).dark(0.35);
        c.oval(x + i, y + h - 25, 7, 8, 0x38283c), c.round(x + i - 2, y + h - 18, 11, 14, 3, t);
      }
      for (int i = 0; i < w; i += 8) c.rect(x + i, y, 7, 8, 0xd03c48), c.rect(x + i + 2, y + 2, 3, 3, 0xffe0c0);
      break;
    case goods::flowers:
      for (int i = 0; i + 8 < w; i += 9) {
        c.oval(x + i, y + h - 18 - i % 4, 9, 10, 0x3c8c54);
        for (int k = 0; k < 4; k++)
          c.rect(x + i + k * 2, y + h - 18 + int(chance(i, k, seed) * 7), 2, 2, pick(mixed, i, k / 2, seed));
        c.rect(x + i + 2, y + h - 8, 5, 8, 0xb8704c);
      }
      break;
    default: break;
  }
  c.fill(shape::poly({{x + w * 0.55, double(y)},
                      {x + w * 0.7, double(y)},
                      {x + w * 0.4, double(y + h)},
                      {x + w * 0.25, double(y + h)}}),
         white.see(0.13));
}

void glass_door(canvas& c, int x, int foot, const shop& s, bool night) {
  colour glass = night ? s.light.dark(0.1) : colour(0x6c8898);
  c.rect(x, foot - door, 25, door, s.wall.dark(0.62)),
      c.rect(x + 2, foot - door + 2, 21, door - 4, bands({glass.light(0.2), glass, glass.dark(0.25)}));
  c.rect(x + 2, foot - 26, 21, 1, s.wall.dark(0.5)), c.rect(x + 18, foot - 42, 2, 12, 0xe0e0e8);
}

void open_workshop(canvas& c, int x, int foot, const shop& s, bool night) {
  int w = s.wide - 12, top = foot - door, bench = foot - 48;
  colour wall = night ? colour(0xb8aa8c) : colour(0x98a0a0);
  c.rect(x + 5, top - 1, w + 2, door + 1, 0x20242e);
  c.rect(x + 6, top, w, door, bands({wall, wall, wall.dark(0.08), wall.dark(0.16)}));
  c.rect(x + 6, foot - 25, w, 25, mix(wall, 0x50607c, 0.6)), c.rect(x + 6, foot - 27, w, 2, 0xc84848);
  for (int i = 0; i < 4; i++)
    c.rect(x + 6, top + i * 2, w, 1, 0xa8b0bc), c.rect(x + 6, top + i * 2 + 1, w, 1, 0x707888);
  for (int i = 12; i + 24 < w; i += 46) c.rect(x + 6 + i, top + 9, 24, 2, white);  // tubes on the ceiling
  // Along the back wall: tools on a board, a red cabinet, stacks of tyres. In a long hall they stand at its far end:
  // a car waits before the near one, and they would look like parts of it.
  int wall_end = w > 120 ? x + w - 84 : x;
  c.slab(wall_end + 13, bench + 13, 36, 15, 0x6c7484, 0x98a0b0);
  for (int i = 0; i < 6; i++) {  // spanners, small to large, and a hammer
    const int at = wall_end + 16 + i * 5, high = 5 + i;
    if (i == 5) c.rect(at - 1, bench + 15, 5, 3, 0x30343e), c.rect(at + 1, bench + 18, 1, 8, 0xe0a050);
    else
      c.rect(at, bench + 16, 1, high, 0xe0e6ee), c.rect(at - 1, bench + 15, 1, 2, 0xe0e6ee),
          c.rect(at + 1, bench + 15, 1, 2, 0xe0e6ee);
  }
  c.slab(wall_end + 14, bench + 30, 26, 18, 0xd03c44, {0xf07870, 2});
  for (int i = 0; i < 3; i++)
    c.rect(wall_end + 16, bench + 34 + i * 4, 22, 1, 0x7c2030),
        c.rect(wall_end + 25, bench + 36 + i * 4, 4, 1, 0xf0d0d0);
  for (int k = 0; k < 2; k++)
    for (int i = 0; i < 4; i++)
      c.round(wall_end + 50 + k * 17, bench + 40 - i * 7, 16, 7, 2, 0x20222c),
          c.rect(wall_end + 53 + k * 17, bench + 42 - i * 7, 10, 1, 0x50566a);
}
}  // namespace

void draw_shop(canvas& c, int x, int foot, const shop& s, bool night, int seed) {
  int top = foot - storey, roof = top - s.upper, w = s.wide;
  c.rect(x, roof, w, foot - roof, s.wall);
  for (int y = roof + 4; y < foot - 4; y += 4)  // courses of bricks
    for (int i = (y / 4 % 2) * 4; i < w; i += 8)
      if (chance(i, y, seed) < 0.4) c.rect(x + i, y, 4, 2, s.wall.dark(0.1));
  c.rect(x, roof, w, 3, s.wall.light(0.25)), c.rect(x, roof + 3, w, 1, s.wall.dark(0.45));
  c.rect(x, foot - 4, w, 4, s.wall.dark(0.5));
  c.rect(x + w - 2, roof + 4, 2, foot - roof - 4, s.wall.dark(0.3)),
      c.rect(x, roof + 4, 1, foot - roof - 4, s.wall.light(0.12));
  // flats above
  for (int y = top - 34; y > roof + 4; y -= 34)
    for (int i = 8; i + 16 < w; i += 26) {
      bool on = night && chance(i, y - top, seed) < 0.5;
      colour glass = on      ? (chance(i, y, seed) < 0.6 ? colour(0xffd890) : colour(0xa8d8f0))
                     : night ? colour(0x384460)
                             : colour(0x8cb0c8);
      c.rect(x + i - 1, y - 1, 16, 23, s.wall.light(0.3)), c.rect(x + i, y, 14, 21, glass);
      c.rect(x + i, y, 14, 3, glass.dark(0.25)), c.rect(x + i + 7, y, 1, 21, s.wall.dark(0.4)),
          c.rect(x + i - 2, y + 22, 18, 2, s.wall.dark(0.35));
      if (on && chance(i, 9, seed) < 0.5) c.rect(x + i, y, 4, 21, mix(glass, 0xd06848, 0.5));
      else if (chance(i, 8, seed) < 0.3)
        c.rect(x + i + 1, y + 15, 12, 9, 0xb8c0c8), c.rect(x + i + 3, y + 17, 6, 5, 0x687480);  // air conditioner
    }
  switch (s.sells) {
    case goods::shutter:
      for (int y = top + 15; y < foot - 3; y++)
        c.rect(x + 6, y, w - 12, 1, y % 3 ? colour(0x8890a0) : colour(0x5c6478));
      if (w > 50) {
        const char* tag = seed % 2 ? "KRZ" : "ZAP";
        c.text(x + w / 2 - pixel_face.width(tag), top + 28, tag, seed % 2 ? 0xff5ca0 : 0x4ce0d0, pixel_face, 2);
      }
      break;
    case goods::workshop: open_workshop(c, x, foot, s, night); break;
    case goods::club: {
      int mid = x + w / 2;
      for (int side : {-1, 1}) {
        for (int i = 0; i < 2; i++) c.rect(mid + side * (34 + i * 7) - 1, top + 18, 2, door - 6, i ? s.light : s.tube);
        c.round(mid + side * 61 - 11, top + 28, 22, 34, 2, 0x181428),
            c.rect(mid + side * 61 - 9, top + 30, 18, 30, side > 0 ? 0xc83c80 : 0x3c60c8);
        c.oval(mid + side * 61 - 5, top + 36, 10, 10, 0xffd8a0);
      }
      c.rect(mid - 27, foot - door, 54, door, 0x181428),
          c.rect(mid - 24, foot - door + 3, 48, door - 3,
                 bands({s.tube.dark(0.2), s.tube.dark(0.45), s.tube.dark(0.6)}));
      c.rect(mid, foot - door + 3, 1, door - 3, 0x181428), c.rect(mid - 5, foot - 42, 2, 12, 0xffd860),
          c.rect(mid + 4, foot - 42, 2, 12, 0xffd860);
      c.rect(mid - 30, foot - 3, 60, 3, 0xb02848);
      break;
    }
    case goods::flat:
      for (int i = 8; i + 16 < w - 32; i += 26)
        c.rect(x + i - 1, top + 24, 16, 34, s.wall.light(0.25)),
            c.rect(x + i, top + 25, 14, 32, night ? 0x384460 : 0x8cb0c8), c.rect(x + i, top + 40, 14, 1, s.wall);
      c.rect(x + w - 34, foot - door, 27, door, s.wall.dark(0.6)),
          c.rect(x + w - 32, foot - door + 2, 23, door - 2, 0x8c4838);
      for (int row : {8, 38}) c.frame(x + w - 28, foot - door + row, 15, 26, 0x70382c);
      c.rect(x + w - 13, foot - 36, 2, 3, 0xffd860);
      break;
    default: {
      bool left = seed % 2;
      glass_door(c, left ? x + 5 : x + w - 30, foot, s, night);
      filled_window(c, left ? x + 34 : x + 6, foot - door + 4, w - 41, door - 20, s, night, seed);
      if (seed % 3 == 0)  // an awning
        for (int i = 3; i < w - 3; i++) {
          colour t = i / 6 % 2 ? white : s.tube;
          c.rect(x + i, top + 14, 1, 7, night ? t.dark(0.15) : t),
              c.rect(x + i, top + 20, 1, i % 6 > 0 && i % 6 < 5 ? 3 : 2, t.dark(0.25));
        }
    }
  }
  if (!*s.name) return;
  int wide = pixel_face.width(s.name), at = x + (w - wide) / 2;
  c.slab(x + 3, top + 1, w - 6, 13, s.wall.dark(0.72), s.wall.dark(0.4));
  if (night) c.glow(x + w / 2.0, top + 7, w * 0.5, 16, s.tube.see(0.35));
  c.text(at, top + 1, s.name, night ? s.tube.light(0.3) : s.tube, pixel_face);
}
