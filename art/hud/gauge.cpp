// Instruments and touch controls of a race. Each frame is a strip along the lower edge of the screen.
#include <cmath>

#include "art/widgets.h"
#include "content/frames/hud.h"

namespace {
// Paints the instruments and touch controls of a race, one picture for each frame number.
// DRAW(sp_gauge) picks a painter by frame, and resting and changing parts are separate frames:
// unlit lamps belong to the rims, lit ones are painted alone. The frames share one set of screen
// coordinates, so a lit lamp, a gear or another unit lands on its place when laid over the rest;
// whoever moves a part must move its counterparts too. The dials take their centres from `tacho`
// and `speedo`. The smaller sprites after it, for the shifter, the bars and the timer, have
// coordinates of their own.
constexpr colour face_tone{0x1c1e28}, face_rim{0x363a4a}, sign_off{0x3a3a46}, unit_plate{0x22242c};
struct place {
  int x, y;
};
// Each centre is a whole pixel, so round parts have odd widths: 46 pixels on either side of it
// make 93.
constexpr place tacho{286, 95}, speedo{433, 95};

// zero stands at 7 o'clock, the end at 5 o'clock; angles run clockwise from there
shape::point on_dial(place m, double degrees, double r) {
  // The y axis points down, so growing angles run clockwise, and 120 degrees lies at the lower
  // left. The last mark, at 300, becomes 420, which is 60 degrees at the lower right; the top is
  // reached at 150. The 0.5 moves from the corner of the centre pixel to its middle.
  double a = (120 + degrees) * M_PI / 180;
  return {m.x + 0.5 + r * std::cos(a), m.y + 0.5 + r * std::sin(a)};
}
void dial_plate(canvas& c, place m) {
  c.oval(m.x - 46, m.y - 46, 93, 93, face_tone);
  c.ring(m.x - 46, m.y - 46, 93, 93, 2, face_rim);
  c.oval(m.x - 18, m.y - 18, 37, 37, 0x16181f), c.ring(m.x - 18, m.y - 18, 37, 37, 1, face_rim);
}
// The outer end stays at 44.5, so `from` sets the length: 38 gives a long tick of 6.5 pixels, 41 a
// short one of 3.5.
void tick(canvas& c, place m, double degrees, double from, double thick, colour k) {
  auto a = on_dial(m, degrees, from), b = on_dial(m, degrees, 44.5);
  c.stroke(shape().move(a.x, a.y).line(b.x, b.y), thick, k);
}
void number(canvas& c, place m, double degrees, int n, double r, colour k) {
  auto p = on_dial(m, degrees, r);
  std::string t = std::to_string(n);
  // Letters of tiny_face stand 5 apart and are 4 wide, hence the 1 taken off for the last gap.
  // "10" is 2 * 5 - 1 = 9 wide and begins 4.5 pixels left of its point, "7" begins 2 left of it.
  c.text(int(std::lround(p.x - (double(t.size()) * 5 - 1) / 2)), int(std::lround(p.y)) - 4, t, k, tiny_face);
}
// `red_from` counts in the numbers of the dial, 30 degrees to each. With 7.5 the red arc runs from
// 120 + 225 = 345 to 420, the end of the scale.
void tachometer(canvas& c, double red_from) {
  dial_plate(c, tacho);
  c.stroke(shape().arc(tacho.x + 0.5, tacho.y + 0.5, 42.5, 120 + red_from * 30, 420), 4, look::red);
  // Here i counts halves, so a number is 30 degrees on and a half 15, and the limit is doubled to
  // match. With 6.5 the first red tick is i = 13, the half mark itself, while the first red number
  // in the next loop is 7.
  for (int i = 0; i <= 20; i++)
    tick(c, tacho, i * 15, i % 2 ? 41 : 38, i % 2 ? 1 : 2, i >= red_from * 2 ? colour(0xffb0b0) : white);
  for (int i = 0; i <= 10; i++) number(c, tacho, i * 30, i, 31, i >= red_from ? look::red.light(0.2) : white);
  c.text(tacho.x - 6, tacho.y + 26, "RPM", look::dim, tiny_face);
}
// `end` times `degrees_each` has to be 300, or the scale ends short of 5 o'clock or runs past it:
// 300 * 1 and 200 * 1.5 both fit. `step` must be a multiple of 10, since ticks are visited in tens
// and a number in between would have no long tick.
void speedometer(canvas& c, int end, int step, double degrees_each) {
  dial_plate(c, speedo);
  for (int v = 0; v <= end; v += 10) tick(c, speedo, v * degrees_each, v % step ? 41 : 38, v % step ? 1 : 2, white);
  for (int v = 0; v <= end; v += step) number(c, speedo, v * degrees_each, v, 29, white);
}

void thermometer(canvas& c, int x, int y, colour k) {
  c.pattern(x, y,
            {"....##......", "....#.......", "....###.....", "....#.......", "....###.....", "....#.......",
             "...###......", "##.###..##..", "..#...##..##", "............", "##..##..##..", "..##..##..##"},
            {{'#', k}});
}
void skidding(canvas& c, int x, int y, colour k) {
  c.pattern(x, y,
            {"...######...", "..#......#..", ".##########.", ".#.######.#.", ".##########.", ".##......##.",
             "............", "..#....#....", "...#....#...", "..#....#....", ".#....#.....", "..#....#...."},
            {{'#', k}});
}
// `which` is 0 to 3 and indexes both arrays. The frames of the lit lamps are turned into it by
// subtraction, so their constants must follow one another in this order.
void lamps(canvas& c, int which, bool lit) {
  const int x[] = {200, 218, 488, 506};
  const colour on[] = {look::amber, look::red, look::amber, look::green};
  colour k = lit ? on[which] : sign_off;
  // The glow goes down before the sign, or it would veil it. Its centre is that of a 14 pixel
  // sign: 7 right of x, and 138 + 7 = 145.
  if (lit) c.glow(x[which] + 7, 145, 9, 9, k.see(0.5));
  if (which == 0) show(c, sign::engine, x[0], 138, 14, k, clear);
  // The two patterns are 12 pixels wide where the signs are 14, so they start one pixel further in
  // to sit in the middle of the same well.
  if (which == 1) thermometer(c, x[1] + 1, 139, k);
  if (which == 2) skidding(c, x[2] + 1, 139, k);
  if (which == 3) show(c, sign::lamp, x[3], 138, 14, k, clear);
}
void bezel(canvas& c) {
  for (place m : {tacho, speedo}) {
    c.ring(m.x - 48, m.y - 48, 97, 97, 2, 0x9a9aa8);
    // Only the upper part of the rim, 70 degrees to either side of the top at 270, gets the bright
    // line, as if lit from above.
    c.stroke(shape().arc(m.x + 0.5, m.y + 0.5, 47.4, 200, 340), 1, white);
  }
  for (int i = 0; i < 4; i++) {
    // These wells start 2 pixels left of the places in lamps(), which leaves 2 pixels around a
    // sign of 14 in a well of 18. The two arrays have to move together.
    const int x[] = {198, 216, 486, 504};
    c.round(x[i], 136, 18, 18, 4, 0x0e0e12), c.round_frame(x[i], 136, 18, 18, 4, 0x50505c);
    lamps(c, i, false);
  }
  c.round(329, 126, 72, 30, 6, ink), c.round(330, 127, 70, 30, 5, 0x9a9aa8);  // in a rim like that of the dials
  c.rect(334, 127, 62, 1, white);
  c.round(332, 129, 66, 27, 4, ink), c.rect(333, 130, 64, 25, unit_plate);
  c.rect(333, 130, 38, 25, 0x0a2420), c.rect(333, 130, 38, 2, 0x06140f);
  // This is the unit by default. The frame for KM/H covers it with a piece of the same plate and
  // writes its own word at the same spot.
  c.text(374, 138, "MPH", white, thin_face);
}

// The body is made 20 pixels taller than asked, so that its lower corners fall below the visible
// part. The caller has to clip it, as pedal() does.
void metal(canvas& c, int x, int y, int w, int h, int corner, bool pressed) {
  colour k = pressed ? colour(0xb4b4c0) : colour(0xe4e4ec);
  c.round(x, y, w, h + 20, corner, ink);
  c.round(x + 1, y + 1, w - 2, h + 20, corner - 1, bands_across({k.light(0.4), k, k, k, k.dark(0.15)}));
  c.round(x + 5, y + 6, w - 10, h + 10, corner - 3, 0x24242c);
  c.rect(x + 2, y + 2, w - 4, 1, white.see(0.8));
}
void pedal(canvas& c, bool gas, bool pressed) {
  int x = gas ? 6 : 3, y = gas ? 56 : 82, w = 56, down = pressed ? 7 : 0;
  c.within(c.area(x, y, w, 156 - y), [&] {
    // A pressed pedal starts 7 pixels lower and is 7 shorter, so its foot stays at row 156 while
    // the top sinks.
    metal(c, x + 1, y + down, w - 2, 156 - y - down, gas ? 9 : 8, pressed);
    int rib = gas ? 12 : 11;
    // The ribs start from the shifted top and so travel with the pedal. On the gas at rest they
    // lie at 67, 79 and so on to 151; that last one is 6 high and loses its lowest row to the
    // clipping at 156.
    for (int at = y + down + 11; at < 156; at += rib)
      c.round(x + 10, at, w - 20, 6, 2, bands({0x70707e, 0x565662, 0x3c3c46}));
  });
}
void paddle(canvas& c, bool right, bool plus) {
  canvas t(60, 42);
  t.fill(shape::smooth({{8, 3}, {30, 1}, {56, 5}, {58, 20}, {56, 36}, {30, 41}, {10, 38}, {2, 20}}), ink);
  t.fill(shape::smooth({{9, 5}, {30, 3}, {54, 7}, {56, 20}, {54, 32}, {30, 37}, {11, 34}, {4, 20}}),
         bands({0xf0f0f6, 0xdcdce6, 0xc4c4d0}));
  // One shape serves both sides: it is painted on a canvas of its own and mirrored for the right.
  // The places mirror each other about x = 360, as 177 + 60 = 237 and 720 - 237 = 483. The sign is
  // added afterwards, so it isn't mirrored, with 19 pixels on each side of its 22.
  c.put(right ? t.mirrored() : t, right ? 483 : 177, 48);
  show(c, plus ? sign::plus : sign::minus, (right ? 483 : 177) + 19, 57, 22, 0x3a3a46, clear);
}
void nitrous(canvas& c, bool on) {
  colour k = on ? colour(0x7ad0ff) : colour(0xd8d8e2);
  if (on) c.glow(35, 58, 40, 30, colour(0x7ad0ff).see(0.7));
  button_look b;
  b.face = k, b.corner = 9, b.lip = on ? 2 : 4;
  // When on, the button starts 2 lower and is 2 shorter, so its lower edge stays at 80. Bottle and
  // flame are placed from the returned box rather than from fixed numbers, so they follow the
  // button.
  box in = button(c, 7, 38 + (on ? 2 : 0), 57, 42 - (on ? 2 : 0), b);
  show(c, sign::bottle, in.x + 6, in.y + 4, 28, 0x2a62a8, clear);
  c.fill(shape::smooth({{in.x + 38.0, in.y + 31.0},
                        {in.x + 33.0, in.y + 22.0},
                        {in.x + 39.0, in.y + 8.0},
                        {in.x + 43.0, in.y + 16.0},
                        {in.x + 48.0, in.y + 24.0},
                        {in.x + 44.0, in.y + 31.0}}),
         0xff7a2a);
  c.fill(shape::smooth({{in.x + 39.0, in.y + 31.0},
                        {in.x + 37.0, in.y + 25.0},
                        {in.x + 40.0, in.y + 18.0},
                        {in.x + 44.0, in.y + 26.0},
                        {in.x + 43.0, in.y + 31.0}}),
         0xffe27a);
}
// `pressed` is 0 for neither, 1 for the left button (down, "V") and 2 for the right one (up, "B").
void ride_height(canvas& c, int pressed) {
  plaque(c, 330, 36, 60, 38, 5, look::raised, look::rim);
  for (int i = 0; i < 2; i++) {
    button_look b;
    b.pressed = pressed == i + 1, b.lip = 2;
    box in = button(c, 333 + i * 28, 40, 26, 30, b);
    show(c, i ? sign::up : sign::down, in.x + 5, in.y + 2, 14, 0x3a3a46, clear);
    c.text(in.x + 10, in.y + 15, i ? "B" : "V", look::dark_words, thin_face);
  }
}
// Everything is set into it: dials under their hoods, gear and lamps in wells.
void dashboard(canvas& c, int top) {
  const colour skin{0x32323c}, face{0x25252d};
  auto hoods = [&](int r, const paint& p) {
    for (place m : {tacho, speedo}) c.oval(m.x - r, m.y - r, 2 * r + 1, 2 * r + 1, p);
  };
  // One contour of the strip together with its hoods. A larger `in` lowers the edge and shrinks
  // the discs by the same amount, so layers painted in growing order leave even rims: layer 4
  // starts at top + 4 with discs of radius 52. The height c.h reaches past the lower edge on
  // purpose, so no sum is needed.
  auto layer = [&](int in, const paint& p) { c.rect(0, top + in, c.w, c.h, p), hoods(56 - in, p); };
  layer(0, ink), layer(1, 0x6a6a78), layer(2, skin.light(0.12)), layer(4, skin);
  // The seam must come after layer 4, whose skin it lies on. Where it crosses the dials, the dark
  // discs further down cover it.
  for (int x = 3; x < c.w; x += 7) c.rect(x, top + 7, 4, 1, 0x5c5c6a);  // the seam of its cover
  layer(9, 0x17171c), layer(10, face);
  for (int y = top + 13; y < c.h; y += 3) c.rect(0, y, c.w, 1, 0x22222a);
  // These discs follow the fine lines because those run across the full width. A radius of 51
  // leaves 3 pixels around the rims of radius 48.
  hoods(51, 0x121217);
  well(c, 343, 82, 35, 46);
  for (int x : {194, 482}) well(c, x, 133, 44, 23);
  for (int x : {70, 590}) {  // only wide screens have air
    well(c, x, 86, 60, 40);
    for (int y = 90; y < 120; y += 8) c.slab(x + 4, y, 52, 5, skin, 0x5c5c6a, {0x17171c, 2});
  }
}
// The box leaves 5 pixels to the left and right inside the well that dashboard() cuts at x = 343
// with a width of 35.
void gear(canvas& c, const char* sign_of) { title(c, {348, 86, 25, 28}, sign_of, white, 2); }
}  // namespace

DRAW(sp_gauge) {
  switch (frame) {
    case gauges::rims: bezel(c); break;
    case gauges::gas:
    case gauges::gas + 1: pedal(c, true, frame != gauges::gas); break;
    case gauges::brake:
    case gauges::brake + 1: pedal(c, false, frame != gauges::brake); break;
    // The hoods don't move with `top`: they begin at 95 - 56 = 39, so here they stand 29 rows
    // above the strip, and only 5 above the one at 44.
    case gauges::street_dashboard: dashboard(c, 68); break;  // on the street: the nearest lane is right behind it
    case gauges::dashboard: dashboard(c, 44); break;
    case gauges::red_glow:
      // Fourteen rings of one pixel, each one further in, starting on the rim that bezel() draws
      // around the tachometer. The two behind the outermost are brightest, then it fades from 120
      // at i = 3 to 20 at i = 13.
      for (int i = 0; i < 14; i++)
        c.ring(238 + i, 47 + i, 97 - 2 * i, 97 - 2 * i, 1, grey(i == 0 ? 90 : i < 3 ? 255 : 150 - i * 10));
      break;
    case gauges::gears: gear(c, "R"); break;
    case gauges::gears + 1: gear(c, "1"); break;
    case gauges::gears + 2: gear(c, "2"); break;
    case gauges::gears + 3: gear(c, "3"); break;
    case gauges::gears + 4: gear(c, "4"); break;
    case gauges::gears + 5: gear(c, "5"); break;
    // Neutral comes after the fifth gear in this run and the sixth gear has a constant of its own,
    // so the frame isn't simply the gear added to `gears`.
    case gauges::gears + 6: gear(c, "N"); break;
    case gauges::sixth_gear: gear(c, "6"); break;
    case gauges::engine_lamp:
    case gauges::heat_lamp:
    case gauges::skid_lamp:
    case gauges::headlamp: lamps(c, frame - gauges::engine_lamp, true); break;
    case gauges::pedal_plate:
      c.round(-20, 44, 154, 140, 12, ink), c.round(-20, 45, 153, 140, 11, 0xa8a8b4),
          c.round(-20, 47, 153, 140, 11, 0x7a7a86);
      c.round(-20, 52, 147, 140, 8, 0x50505a);
      for (int y = 60; y < 156; y += 8) c.rect(0, y, 122, 2, 0x484852);
      for (int y : {58, 146}) c.oval(116, y, 5, 5, 0xb8b8c4);
      break;
    case gauges::tachometer: tachometer(c, 6); break;
    case gauges::tachometer + 1: tachometer(c, 6.5); break;
    case gauges::tachometer + 2: tachometer(c, 7.5); break;
    case gauges::tachometer + 3: tachometer(c, 8.5); break;
    case gauges::tachometer + 4: tachometer(c, 9.5); break;
    case gauges::tachometer + 5: tachometer(c, 10.5); break;
    case gauges::kmh_dial: speedometer(c, 300, 50, 1); break;
    case gauges::mph_dial: speedometer(c, 200, 40, 1.5); break;
    case gauges::kmh: c.rect(371, 139, 24, 10, unit_plate), c.text(374, 138, "KM/H", white, thin_face); break;
    case gauges::strip:
      c.round(289, 5, 141, 10, 3, black.see(0.55)), c.rect(295, 8, 130, 4, 0xd8d8e2), c.rect(295, 11, 130, 1, 0x8a8a98);
      c.rect(294, 4, 2, 12, white);
      // Two columns of six squares. Adding the row i / 2 shifts the colours by one in each row;
      // without it the result would be two plain stripes.
      for (int i = 0; i < 12; i++) c.rect(424 + i % 2 * 2, 4 + i / 2 * 2, 2, 2, (i + i / 2) % 2 ? white : ink);
      break;
    case gauges::rival:
      // The tip points down at x = 295, where the track of the strip begins, and ends just above
      // it at 7.6. The player's marker mirrors it from below with its tip at 12.4.
      c.fill(shape::poly({{291, 1}, {299, 1}, {295, 7.6}}), look::red), c.rect(291, 1, 8, 1, white);
      break;
    case gauges::player:
      c.fill(shape::poly({{291, 19}, {299, 19}, {295, 12.4}}), look::accent), c.rect(291, 18, 8, 1, white);
      break;
    case gauges::boost:
      plaque(c, 497, 92, 50, 34, 5, face_tone, look::rim);
      c.stroke(shape().arc(530, 110, 13, 100, 330), 2, 0x8a8a98),
          c.stroke(shape().arc(530, 110, 13, 330, 390), 2, look::red);
      c.oval(528, 108, 5, 5, 0x9a9aa8);
      c.text(500, 94, "PSI", look::dim, tiny_face);
      break;
    case gauges::minus_left: paddle(c, false, false); break;
    case gauges::plus_right: paddle(c, true, true); break;
    case gauges::plus_left: paddle(c, false, true); break;
    case gauges::minus_right: paddle(c, true, false); break;
    case gauges::six_gears: plaque(c, 354, 115, 11, 11, 3, look::accent), c.text(358, 116, "6", ink, tiny_face); break;
    case gauges::nitrous: nitrous(c, false); break;
    case gauges::nitrous + 1: nitrous(c, true); break;
    case gauges::ride_height: ride_height(c, 0); break;
    case gauges::ride_height + 1: ride_height(c, 1); break;
    case gauges::ride_height + 2: ride_height(c, 2); break;
  }
}

DRAW(sp_shifter) {
  if (frame == 1) {
    c.fill(shape::poly({{44, 24}, {76, 24}, {76, 78}, {98, 78}, {60, 136}, {22, 78}, {44, 78}}),
           bands({white, 0xe8e8f0, 0xd0d0da}));
    return c.outline(ink, true);
  }
  c.fill(shape::poly({{28, 144}, {100, 144}, {108, 155}, {20, 155}}), 0x5a5a66);
  c.fill(shape::smooth({{44, 146}, {54, 120}, {74, 120}, {84, 146}}),
         bands({0x4a4a56, 0x383842, 0x4a4a56, 0x383842, 0x4a4a56}));
  // Painted from the back to the front: the rod runs to row 126 over the boot, and its upper 10
  // rows vanish under the knob, which reaches down to row 90.
  c.rect(58, 80, 13, 46, bands_across({0x9a9aa8, white, 0xd0d0da, 0x80808c}));
  c.oval(34, 30, 62, 60, ink), c.oval(36, 32, 58, 56, 0xb0b0bc), c.oval(38, 32, 54, 48, 0xe4e4ec),
      c.oval(46, 37, 24, 15, white);
  c.outline(ink);
}

DRAW(sp_gauge_overlay) {
  bool tyre = frame >= 2;
  // Even frames are the ground, odd ones the rim with its sign; the middle of the rim stays open.
  // The bar of sp_gauge_bar, rows 10 to 21, fits inside both.
  if (frame % 2 == 0) return c.round(0, 9, 88, 14, 3, 0x14161e);
  c.round_frame(0, 8, 88, 16, 4, ink, 2), c.round_frame(0, 8, 88, 16, 4, 0xb8b8c4),
      c.rect(4, 10, 80, 1, white.see(0.25));
  for (int x = 22; x < 80; x += 21) c.rect(x, 10, 1, 4, ink);
  c.oval(86, 4, 24, 24, ink), c.oval(87, 5, 22, 22, 0xb8b8c4), c.oval(88, 6, 20, 20, 0x30303a);
  show(c, tyre ? sign::tire : sign::bottle, 90, 8, 16, white, clear);
}
DRAW(sp_gauge_bar) {
  if (frame == 0) c.rect(0, 10, 86, 12, bands({0xa8e4ff, 0x58b8ff, 0x3a98f0, 0x2a78d0}));
  else c.rect(0, 10, 86, 12, bands({white, grey(232), grey(214), grey(186)}));
}

// the health of two cars, their outer ends slanted
static const shape health = shape::poly({{0, 2}, {200, 2}, {216, 22}, {0, 22}});
DRAW(sp_battle_overlay) {
  c.fill(health, 0x1a1a22), c.stroke(shape::poly({{1, 3}, {199.6, 3}, {213.6, 21}, {1, 21}}), 2, 0x9a9aa8);
}
DRAW(sp_battle_bar) {
  // The slanted end keeps nearly the slope of the outline, 11 pixels in 14 rows against 14 in 18.
  // Change one and the other must follow, or the bar crosses its frame.
  c.fill(shape::poly({{3, 5}, {198.6, 5}, {209.6, 19}, {3, 19}}), bands({white, grey(236), grey(212), grey(190)}));
}

DRAW(sp_timer) {
  plaque(c, 0, 0, 122, 24, 5, 0x14161e, 0x5a5a64);
  c.rect(6, 3, 110, 1, 0x2a2c36);
}
