// The word BRIMVALE, in letters of its own.
#include <cmath>

#include "art/scenery.h"
#include "art/widgets.h"
#include "content/cars.h"

namespace {
using points = std::vector<shape::point>;
struct letter {
  // How far the next letter moves on, before the gap of 1.3; not always the width of the outline.
  // The V reaches 9.8 but counts 8.2, so the A tucks in under its arm.
  double width;
  points outline;
  // Each hole is cut out of the filled outline, so it must lie within it.
  std::vector<points> holes;
};
// 12 high, strokes 3 wide, corners cut like a spoiler's end plates
const letter brimvale[] = {
    {9.2,
     {{0, 0}, {7.6, 0}, {9, 1.4}, {9, 4.9}, {7.9, 6}, {9, 7.1}, {9, 10.6}, {7.6, 12}, {0, 12}},
     {{{3, 2.6}, {6, 2.6}, {6, 4.7}, {3, 4.7}}, {{3, 7.3}, {6, 7.3}, {6, 9.4}, {3, 9.4}}}},
    {9.4,
     {{0, 0}, {7.6, 0}, {9, 1.4}, {9, 5.8}, {7.8, 7.2}, {9.2, 12}, {5.9, 12}, {4.7, 7.9}, {3, 7.9}, {3, 12}, {0, 12}},
     {{{3, 2.6}, {6, 2.6}, {6, 5.3}, {3, 5.3}}}},
    {3, {{0, 0}, {3, 0}, {3, 12}, {0, 12}}, {}},
    {12,
     {{0, 0},
      {3.3, 0},
      {6, 5.2},
      {8.7, 0},
      {12, 0},
      {12, 12},
      {9, 12},
      {9, 5.4},
      {7, 9.2},
      {5, 9.2},
      {3, 5.4},
      {3, 12},
      {0, 12}},
     {}},
    {8.2, {{0, 0}, {3.2, 0}, {4.9, 7.6}, {6.6, 0}, {9.8, 0}, {6.7, 12}, {3.1, 12}}, {}},
    {9.6,
     {{3.1, 0}, {6.7, 0}, {9.8, 12}, {6.6, 12}, {6.1, 9.9}, {3.7, 9.9}, {3.2, 12}, {0, 12}},
     {{{4.2, 7.4}, {5.6, 7.4}, {4.9, 4}}}},
    {8, {{0, 0}, {3, 0}, {3, 9.2}, {8, 9.2}, {8, 12}, {0, 12}}, {}},
    {8.4,
     {{0, 0},
      {8.4, 0},
      {8.4, 2.7},
      {3, 2.7},
      {3, 4.7},
      {7.4, 4.7},
      {7.4, 7.3},
      {3, 7.3},
      {3, 9.3},
      {8.4, 9.3},
      {8.4, 12},
      {0, 12}},
     {}}};

// the letters as one flat shape, leaning forward, `w` wide round the middle x, their feet on `foot`
void word(canvas& c, double middle, double foot, double w, double h, const paint& p) {
  // The sum counts a gap after every letter, so one is taken off again for the last. The lean
  // pushes the tops h * 0.3 to the right, and that comes off the width first: for w = 420 and h =
  // 76, 22.8 is set aside, and 397.2 over 76.9 units gives a scale of about 5.17.
  double all = 0;
  for (auto& l : brimvale) all += l.width + 1.3;
  const double lean = 0.3, sx = (w - h * lean) / (all - 1.3), sy = h / 12;
  double at = 0, left = middle - w / 2;
  canvas flat(c.w, c.h);
  for (auto& l : brimvale) {
    auto place = [&](const points& from) {
      points to;
      // Feet, at q.y = 12, get no shift and stand on `foot`; tops, at 0, get the full lean.
      for (auto q : from) to.push_back({left + (at + q.x) * sx + (12 - q.y) * sy * lean, foot - (12 - q.y) * sy});
      return shape::poly(to);
    };
    flat.fill(place(l.outline), white);
    // A letter's holes are cut before the next letter is filled, so they can't bite into a
    // neighbour.
    for (auto& hole : l.holes) flat.cut(place(hole));
    at += l.width + 1.3;
  }
  // The paint is spread over the box of the whole word, so its bands run through all letters at
  // the same heights. The flat canvas serves only as a stencil: any pixel with some cover is
  // painted.
  box extent{int(left), int(foot - h), int(w), int(h)};
  c.each(extent, p, [&](int x, int y) { return flat.get(x, y).a > 0; });
}

void racing_logo(canvas& c) {
  canvas t(c.w, c.h);
  word(t, 232, 134, 420, 76, bands({white, white, white, white, grey(236), grey(226), grey(214)}));
  t.fill(shape::poly({{30, 142}, {408, 142}, {404, 150}, {60, 150}}), grey(236));
  t.fill(shape::poly({{70, 154}, {300, 154}, {297, 159}, {96, 159}}), grey(214));
  // The outline comes last, round letters and stripes together, and on a canvas of their own so
  // that nothing already on c is outlined.
  t.outline(ink, true);
  c.put(t, 0, 0);
}
}  // namespace

DRAW(sp_title_logo) { racing_logo(c); }

// a gleam that runs over the letters and fades
DRAW(sprite61) {
  if (frame == 0) return;
  canvas logo(c.w, c.h);
  racing_logo(logo);
  // The middle of the gleam moves 30 pixels a frame, from -30 at frame 1 to 330 at frame 13. From
  // there its strength falls by a seventh a frame, down to 0 at frame 20.
  double at = -60 + frame * 30.0, strength = frame < 13 ? 1 : 1 - (frame - 13) / 7.0;
  logo.recolour([&](colour p, int x, int y) {
    // Distance from a line that leans like the letters, 0 in the middle and 1 at 34 pixels.
    // Halfway out the gleam still has 1 - 0.25 = 0.75 of its strength. The test on red picks the
    // light letters and stripes, and every other pixel becomes clear, so only the gleam is laid on
    // c.
    double far = std::abs(x + (y - 100) * 0.6 - at) / 34;
    return p.r > 100 && far < 1 ? white.see((1 - far * far) * strength) : clear;
  });
  c.put(logo, 0, 0);
}

// the main menu's logo: a car races over the word, before the evening sun
DRAW(sp_title) {
  const double x0 = 222;
  canvas t(c.w, c.h);
  mask sun = t.area(shape().arc(x0, 106, 100, 0, 360).close());
  t.fill(sun, bands({0xffe27a, 0xffd25e, 0xffbe50, 0xffa64a, 0xff8a4c, 0xff6e56, 0xf25568, 0xd8447c}));
  // This cuts the sun off at the horizon. It clears everything below 130, so it must come before
  // the town and the car.
  t.wipe(0, 130, c.w, 110);
  // the town stands before the sun
  const int towers[][3] = {{18, 52, 24},  {42, 84, 22},  {64, 58, 30},  {94, 96, 20},  {114, 70, 26},
                           {312, 88, 24}, {336, 66, 20}, {356, 98, 24}, {380, 74, 24}, {404, 46, 24}};
  for (auto& b : towers) {
    t.slab(b[0], 132 - b[1], b[2], b[1], 0x2a2c48, {0x44486e, 2});
    for (int y = 138 - b[1]; y < 126; y += 6)
      for (int x = b[0] + 4; x < b[0] + b[2] - 3; x += 5)
        if (chance(x, y, 3) < 0.5) t.rect(x, y, 2, 3, 0xffd98a);
  }
  t.slab(14, 130, 418, 12, 0x2a2c48, 0x6a6e98);
  // the car of the title painting
  constexpr int model = 35, rear = 126, axle = 108;
  // The bodywork is enlarged twice, so the distance between the wheels doubles too.
  const int front = rear + 2 * int(double(find_car(model)->car_rim_spacing));
  // Dark wells go behind the bodywork and the wheels in front of it, so the gaps round the wheels
  // look deep.
  for (int wheel : {rear, front}) t.oval(wheel - 32, axle - 32, 64, 60, 0x0c0c14);
  t.put(bodywork(model, 0xe8283c, {"sp_spoiler_carbongt", "sp_tuner_rear", "sp_tuner_front", "sp_tuner_side"})
            .enlarged(2),
        rear - 124, axle - 116);
  for (int wheel : {rear, front}) t.put(fitted_wheel(1005), wheel - 31, axle - 31);
  t.outline(ink);
  canvas name(c.w, c.h);
  word(name, x0, 206, 424, 72,
       bands({white, white, white, grey(240), 0xd0fff2, 0x9dffe2, look::accent, look::accent.dark(0.15)}));
  // The name has its own canvas so that these lines follow the letters alone. Each pass goes round
  // the result of the one before, which makes the edge thicker.
  for (int i = 0; i < 2; i++) name.outline(ink, true);
  name.outline(0x2a2c48, true);
  c.put(t, 0, 0), c.put(name, 0, 0);
  c.fill(shape::poly({{30, 214}, {400, 214}, {394, 222}, {56, 222}}), ink),
      c.fill(shape::poly({{36, 215}, {396, 215}, {391, 220}, {57, 220}}), look::red);
}

// the loading wheel, shown with very large pixels
DRAW(sprite40) {
  c.oval(0, 0, 16, 16, white), c.oval(2, 2, 12, 12, clear);
  c.cut(shape().arc(8, 8, 5.6, 0, 360).close());
  // Five spokes stand 72 degrees apart and turn 9 a frame, so after 8 frames the wheel looks as it
  // did at first.
  for (int i = 0; i < 5; i++) c.stroke(shape().move(8, 8).line(8, 2).turned(i * 72 + frame * 9, 8, 8), 1.9, white);
  c.rect(7, 7, 2, 2, white);
}

DRAW(sp_menubuttons) {
  // The frame is used as an index without a check, so it has to be 0 to 7, and a new frame needs
  // its entry here.
  const char* words_of[] = {"RACE", "PARTS STORE", "GARAGE", "DEALERSHIP", "", "OPTIONS", "", ""};
  centred(c, {40, 0, 220, 60}, words_of[frame], white, 2);
}

// The game among other programs: a car's nose before the evening sun. It must be told at a quarter of its size.
DRAW(sp_icon) {
  canvas t(64, 64), plate(64, 64);
  plate.round(0, 0, 64, 64, 12, ink);
  // The plate serves as a mask: its rounded corners trim all that is drawn within, the frame
  // included.
  t.within(plate.drawn(), [&] {
    t.rect(0, 0, 64, 46, bands({0x4a3a8c, 0x8a4a9c, 0xd85a8c, 0xff8a6a, 0xffc06a})), t.oval(30, 8, 28, 28, 0xffe9a8);
    t.slab(0, 46, 64, 18, 0x34384a, {0x565c74, 2});
    for (int x = 4; x < 64; x += 20) t.rect(x, 57, 10, 2, white);
    // x plus the wheel spacing comes to 24 whatever the car, so a longer one reaches further out
    // to the left.
    parked(t, 24 - int(double(find_car(1)->car_rim_spacing)), 38, 1, 0x2c6ae0);
    t.round_frame(0, 0, 64, 64, 12, ink, 2);
  });
  c.put(t.enlarged(2), 0, 0);
}
