// Skylines: four rows of towers by night, the same towers on a snowy day, and the haze between them.
#include <algorithm>

#include "art/scenery.h"

namespace {
const std::vector<colour> warm{0xffe08c, 0xffc860, 0xfff0c0, 0xffa850, 0xa8e0ff};
const std::vector<colour> cool{0x9cb8f0, 0xb8d0ff, 0xffdc90};
const walls night_near{0x5c6c98, 0x48567e, 0x343e62, 0x3c4870, warm, 0.42, false};
const walls night_middle{0x5868a0, 0x475588, 0x38426e, 0x404c7c, warm, 0.34, false};
const walls night_far{0x5464ac, 0x485698, 0x3c4884, 0x465494, cool, 0.16, false};
const walls day_near{0x7c8698, 0x667084, 0x4c566c, 0x485468, {0xffdc90, 0xc8dcec}, 0.18, true};
const walls day_middle{0x8c9cb0, 0x78889e, 0x64748c, 0x64748a, {0xc8dcec}, 0.12, true};
const walls day_far{0xa4b6c8, 0x94a8bc, 0x8498ae, 0x8ca0b4, {0xd0e0ec}, 0.1, true};

struct row {
  int high, low, foot;  // roofs between high and low, walls down to foot
  int least, most;      // widths of the towers
  int seed;
  // The share of front towers left out; at 0 the row is closed.
  double gaps = 0;
};
// Words and tones go round separately, by 7 and by 5, so a pair comes back only after 35 signs. By
// day the tone is greyed and the glow left out. The glow must come before the board, or it would
// wash over it.
void signs_on_roofs(canvas& c, int x, int roof, int i, bool lit) {
  const char* words[] = {"HOTEL", "KERVO", "24H", "ARCADE", "STAR", "RADIO 88", "ZIVRA"};
  const colour tones[] = {0xff5c8c, 0x4ce0e8, 0xffd24a, 0x8cff9c, 0xff9040};
  std::string_view word = words[i % 7];
  colour t = lit ? tones[i % 5] : mix(tones[i % 5], 0x808890, 0.6);
  int w = small_face.width(word);
  for (int leg : {x + 2, x + w}) c.rect(leg, roof - 5, 1, 5, 0x2c3450);
  if (lit) c.glow(x + w / 2.0 + 1, roof - 9, w * 0.75, 14, t.see(0.4));
  c.rect(x - 1, roof - 15, w + 5, 11, lit ? colour(0x28304c) : colour(0x586478));
  c.text(x + 1, roof - 13, word, t, small_face);
}
void skyline(canvas& c, const row& r, const walls& w, bool with_signs) {
  canvas back(c.w, c.h);
  // The count runs on through both passes, so the front towers get other widths than those behind,
  // and the joints do not line up.
  int n = 0;
  // a row behind that closes the gaps, then the towers
  for (int pass = 0; pass < 2; pass++)
    for (int x = 0; x < c.w; n++) {
      int wide = r.least + int(chance(n, 1, r.seed) * (r.most - r.least));
      // If the next tower could not have its least width, this one takes the rest. In a width of
      // 1280 with least 44, a tower of 60 at x = 1190 grows to 90. The row thus ends exactly at
      // the edge, without a sliver.
      if (x + wide + r.least > c.w) wide = c.w - x;
      double tall = chance(n, 2, r.seed);
      // The square makes high towers rare. Between 130 and 190, a draw of 0.5 puts the roof at 181
      // and one of 0.9 at 147.
      int roof = r.high + int((1 - tall * tall) * (r.low - r.high)) + 6;
      if (pass == 0) {
        walls dim = w;
        dim.face = w.side, dim.lit = w.lit * 0.5;
        // In a row with gaps the back stays under the roofs' low mark, so that the farther rows
        // show through above it.
        int low = r.gaps > 0 ? r.low + 2 : std::min(r.low + 2, roof + 14);
        tower(c, x, low, r.foot, wide, dim, r.seed + n * 7);
      } else if (chance(n, 3, r.seed) >= r.gaps) {
        int narrow = r.gaps > 0 ? wide * 3 / 4 : wide;
        tower(c, x, roof, r.foot, narrow, w, r.seed + n * 13);
        if (with_signs && n % 4 == 1 && wide > 56) signs_on_roofs(c, x + 4, roof, n / 4, !w.snow);
      }
      x += wide;
    }
}
void landmark(canvas& c, int x, int top, int foot, const walls& w) {  // a television tower
  c.fill(shape::poly({{x - 2.0, top + 50.0}, {x + 3.0, top + 50.0}, {x + 10.0, double(foot)}, {x - 9.0, double(foot)}}),
         w.face);
  c.fill(shape::poly({{x + 1.0, top + 50.0}, {x + 3.0, top + 50.0}, {x + 10.0, double(foot)}, {x + 3.0, double(foot)}}),
         w.side);
  c.rect(x, top, 1, 26, w.edge), c.rect(x - 1, top + 14, 3, 20, w.side);
  c.oval(x - 12, top + 34, 25, 14, w.face), c.oval(x - 9, top + 30, 19, 10, w.face.light(0.15));
  // The windows use the first light, so the list must not be empty.
  for (int i = -9; i < 10; i += 3) c.rect(x + i, top + 40, 2, 2, w.lights[0]);
  if (w.snow) c.rect(x - 6, top + 29, 13, 2, white);
  else c.rect(x - 1, top, 3, 3, 0xff4c5c), c.rect(x - 1, top + 26, 3, 2, 0xff4c5c);
}
void last_row(canvas& c, int top, const walls& w) {
  // Only the copy is dimmed; the television tower keeps its own walls and is drawn last, in front
  // of the roofs.
  walls flat = w;
  flat.lit *= 0.6;
  skyline(c, {top + 35, top + 85, c.h, 18, 40, 77}, flat, false);
  landmark(c, 470, top, c.h, w);
}
void haze(canvas& c, colour tone) {
  for (int y = 91; y < 330; y++)
    for (int x = 0; x < c.w; x++) {
      // The two slopes meet at row 215, where both give 1. Dividing by 1.25 then makes room for
      // the wave's swing, before 0.35 sets the greatest opacity.
      double t = y < 215 ? (y - 90) / 125.0 : (330 - y) / 115.0;
      double wave = 1 + 0.25 * patchy(x * 5.0 / c.w, y / 40.0, 5, 3);
      t = eased(t) * wave / 1.25;
      c.replace(x, y, tone.see(0.35 * std::clamp(t, 0.0, 1.0)));
    }
}
}  // namespace

DRAW(bg_city_l1) { skyline(c, {130, 190, 292, 44, 92, 11}, night_near, true); }
DRAW(bg_city_l2) { skyline(c, {60, 125, 241, 34, 70, 23, 0.25}, night_middle, true); }
DRAW(bg_city_l3) { skyline(c, {70, 120, 276, 26, 54, 37}, night_far, false); }
DRAW(bg_city_l4) { last_row(c, 5, {0x5060b0, 0x4a58a4, 0x404e98, 0x4a58a4, {0x98a8f0}, 0.1, false}); }
DRAW(bg_city_l1_snow) { skyline(c, {130, 190, 292, 44, 92, 11}, day_near, true); }
// Roofs and feet lie 80 rows lower than in bg_city_l2, while widths, seed and gaps are equal.
// Change those in both, or the snowy day gets a different skyline.
DRAW(bg_city_l2_snow) { skyline(c, {140, 205, 321, 34, 70, 23, 0.25}, day_middle, true); }
DRAW(bg_city_l3_snow) { skyline(c, {102, 152, 311, 26, 54, 37}, day_far, false); }
DRAW(bg_city_l4_snow) { last_row(c, 57, {0xb8cad8, 0xaec0d0, 0xa4b8ca, 0xaec0d0, {0xd0e0ec}, 0.1, true}); }

DRAW(bg_fog_l1) { haze(c, 0xffa860); }
DRAW(bg_fog_l2) { haze(c, 0x9878e8); }
DRAW(bg_fog_l3) { haze(c, 0x4870d8); }
