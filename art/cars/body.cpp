/*
 * Paints the side view of a car and splits it into a body, a front and a rear picture. A
 * car_painter holds the state its steps share: outline() must come first, as it sets the masks
 * `whole`, `house` and `arches` that later steps read; shade() then lays the basic tones, and
 * strips, marks, panels, arches and the rest are painted over them, so the later step wins.
 * Positions count from the rear wheel: x = 0 is its middle, `wheels` the middle of the front one,
 * and y grows downwards from the axles. draw_car() runs the steps in order, and cars with open
 * wheels take a route of their own.
 */
#include "art/cars/body.h"

#include <algorithm>
#include <cmath>

#include "content/cars.h"

namespace cars {

constexpr uint32_t cream = rgb(236, 229, 208), cream_light = rgb(250, 246, 234), cream_dark = rgb(188, 178, 152);
constexpr uint32_t silver = rgb(150, 154, 160), silver_light = rgb(188, 192, 197), silver_dark = rgb(92, 95, 102);
constexpr uint32_t wood = rgb(146, 92, 50), wood_dark = rgb(112, 66, 34), wood_frame = rgb(216, 184, 130);

car_painter::car_painter(int model)
    : s(shape_of(model)), wheels(find_car(model)->car_rim_spacing), wells(find_car(model)->wells) {}

double car_painter::belt(double x) const {
  // Runs straight from belt_rear at the deck to belt_front at the cowl and stays level beyond
  // both. Halfway between -20 and -22 it is -21; rounding keeps it on whole rows. The deck and the
  // cowl must not share the same x.
  const double k = (x - s.deck.x) / (s.cowl.x - s.deck.x);
  return std::round(s.belt_rear + (s.belt_front - s.belt_rear) * std::clamp(k, 0.0, 1.0));
}

double car_painter::from_wheel(double wheel, int x, int y) const {
  // The opening is a half circle lifted by `rise`, with straight sides below. With a rise of 4,
  // pixel (9, -8) from a wheel at 0 has down = -7.5, thus hypot(9.5, -3.5), about 10.1; pixel (9,
  // 0) counts only its 9.5 sideways.
  const double rise = wheel > 0 ? wells.front : wells.rear, down = y + 0.5;
  return std::hypot(x + 0.5 - wheel, down < -rise ? down + rise : 0.0);
}

double car_painter::post() const {
  if (has(load_bed) && !has(four_doors)) return s.deck.x + 3;
  // A car with two doors keeps this at 17 or more, clear of the rear wheel: a seat at 26 would
  // give 13 and gets 17. The door seam, its handle and the blade panel all hang on this value.
  return has(four_doors) ? s.seat.x - 7 : std::max(s.seat.x - 13, 17.0);
}

void car_painter::line(double x1, double y1, double x2, double y2, uint32_t colour) {
  // At least one step, so that a line of a single point doesn't divide by 0.
  const int n = std::max(1, near(std::max(std::abs(x2 - x1), std::abs(y2 - y1))));
  for (int i = 0; i <= n; i++) {
    const int x = near(x1 + (x2 - x1) * i / n), y = near(y1 + (y2 - y1) * i / n);
    // Drops what falls outside the car, so callers can aim past its edge; what lies just above the
    // body needs art.dot() instead.
    if (whole.at(x, y)) art.at(x, y) = colour;
  }
}

// A gap between two panels is a darker tone of what lies there.
void car_painter::seam(double x1, double y1, double x2, double y2) {
  // Draws the line in paint[8] and compares with the copy. Where the old colour wasn't one of the
  // car's own paints, such as wood or cream, the line becomes that colour at five ninths: 216
  // turns into 120.
  const car_picture before = art;
  line(x1, y1, x2, y2, paint[8]);
  for (size_t i = 0; i < art.pixels.size(); i++) {
    const uint32_t old = before.pixels[i];
    if (art.pixels[i] != old && std::ranges::find(paint, old) == std::end(paint))
      art.pixels[i] = rgb((old & 255) * 5 / 9, (old >> 8 & 255) * 5 / 9, (old >> 16 & 255) * 5 / 9);
  }
}

void car_painter::tint(const mask& m, uint32_t light, uint32_t mid, uint32_t dark) {
  // A pixel with nothing of the mask above it is light, one with nothing below it dark. Light is
  // tested first, so a strip one row high is wholly light. The car's outline isn't checked here:
  // callers cut the mask with `whole` where that matters.
  for (int y = car_top; y < car_bottom; y++)
    for (int x = car_left; x < car_right; x++)
      if (m.at(x, y)) art.at(x, y) = !m.at(x, y - 1) ? light : !m.at(x, y + 1) ? dark : mid;
}

void car_painter::outline() {
  // Cars with bumper blades have their body drawn in by 2 at each end to make room for them; a
  // spare wheel takes 4 more at the rear.
  const double r = s.soft, in = bladed() ? 2 : 0, middle = (s.back.x + s.brow.x) / 2;
  const double rear = s.rear + in + (has(spare_wheel) ? 4 : 0), front = s.front - in;
  const std::vector<corner> top{
      {s.back.x, s.back.y, 3 + 14 * r}, {middle, s.roof, 12}, {s.brow.x, s.brow.y, 3 + 14 * r}};
  // The corners run round the car in order: up the rear, over the roof, down the nose and back
  // along the sill. Anything inserted must keep its place in that order, or the outline crosses
  // itself.
  std::vector<corner> o{{rear + 2, s.rear_low, 3}};
  if (bladed()) o.push_back({rear, s.rear_low - 3, 2});
  o.push_back({rear, s.rear_y, 2 + 6 * r});
  o.push_back({std::max(s.tail.x, rear), s.tail.y, 1.5 + 6 * r});
  o.push_back({s.deck.x, s.deck.y, 2 + 12 * r});
  if (!has(open_top)) o.insert(o.end(), top.begin(), top.end());
  o.push_back({s.cowl.x, s.cowl.y, 2 + 8 * r});
  // Only a long bonnet gets this point: with the cowl at 50, a hood at 75 adds one at 55, while a
  // hood at 70 would put it at 50, no longer in front of the cowl.
  if (s.hood.x - 20 > s.cowl.x + 2) o.push_back({s.hood.x - 20, s.hood.y, 4});
  o.push_back({s.hood.x, s.hood.y, 4 + 10 * r});
  o.push_back({std::min(s.nose.x, front), s.nose.y, 1.5 + 8 * r});
  o.push_back({front, s.front_y, 2 + 6 * r});
  if (bladed()) o.push_back({front, s.front_low - 4, 2});
  o.push_back({front - 2 - in / 2, s.front_low, 3});
  for (corner c : {corner{wheels + 15, s.front_low}, {wheels + 13, s.sill}, {-13, s.sill}, {-15, s.rear_low}})
    o.push_back(c);
  whole = fill(o);
  if (!has(open_top)) {
    std::vector<corner> h{{s.deck.x, s.deck.y, 2 + 12 * r}};
    h.insert(h.end(), top.begin(), top.end());
    for (corner c : {corner{s.cowl.x, s.cowl.y}, {s.cowl.x, s.belt_front + 1}, {s.deck.x, s.belt_rear + 1}})
      h.push_back(c);
    // The house is cut with `whole` so that its corners, rounded separately, can't stick out of
    // the car.
    house = fill(h) & whole;
  }
  for (int y = car_top; y < car_bottom; y++)
    for (int x = car_left; x < car_right; x++)
      if (std::min(from_wheel(0, x, y), from_wheel(wheels, x, y)) < arch) arches.set(x, y);
  // Skirts cover the upper part of the rear opening.
  if (has(skirts)) arches = arches - box(car_left, car_top, 20, -7);
  if (has(open_wheels)) arches = {};
}

// Where the side folds: the metal above looks at the sky, the metal below at the road.
int car_painter::crease(int x) const {
  const double to = std::min(wheels - 17, s.front - 20);
  // Steps down one row for every 24 pixels towards the front: with `to` at 80 it is -10 at x = 32
  // and -8 at x = 80.
  if (has(wedge_line)) return -8 - int(std::floor((to - x) / 24));
  if (has(high_crease)) return near(s.belt_rear) + 7 + int(std::floor((x + 10) / 38.0));
  return has(low_crease) ? -5 : -10;
}

int car_painter::side(int x, int y, int shoulder) const {
  // `under` counts rows down from the shoulder, `over` rows up from the sill. The result is an
  // index into `paint`, where low numbers are light.
  const int under = y - shoulder, over = near(s.sill) - y;
  const int fold = has(plain_side) ? -6 : crease(x);
  // Darkens in steps from the shoulder down. With the shoulder at -20 and the fold at -10, rows
  // -20 and -19 get 2, row -18 gets 3, rows -17 to -15 get 4 and rows -14 to -11 get 5; below the
  // fold the tone depends on the distances from fold and sill.
  int tone;
  if (under <= 1) tone = 2;
  else if (under == 2) tone = 3;
  else if (y < fold) tone = y - shoulder < (fold - shoulder) * 0.6 ? 4 : 5;
  else tone = over < 3 ? 8 : over < 6 ? 7 : y - fold < 3 ? 6 : over > 9 ? 5 : 6;
  const double from = has(haunch) ? 20 : s.rear + 7, to = s.front - 9;
  if (x > from && x < to && !has(plain_side)) {
    // A light row right above a dark one makes the fold look sharp; it stops short of both ends of
    // the car.
    if (y == fold - 1) tone = 3;
    if (y == fold) tone = 7;
    if (s.soft > 0.3 && x > 18 && x < wheels - 18 && over == 8) tone = 4;  // the skin of the doors turns out again
  }
  // the wings swell over the wheels and catch the light from above
  for (double wheel : {0.0, wheels}) {
    const bool strong = has(flares) || (has(haunch) && wheel == 0);
    // `up` nears 1 above the wheel and falls to about 0 at the height of the axle.
    const double far = from_wheel(wheel, x, y), swell = strong ? 6 : 4, up = -(y + 0.5) / far;
    if (far < arch + 2) continue;
    // std::min can only lighten: 5 becomes 3 near the top of the arch and 4 further down its
    // flank, while a tone that is lighter already stays.
    if (far < arch + swell) tone = up > 0.8 ? std::min(tone, 3) : up > 0.45 ? std::min(tone, 4) : tone;
    else if (far < arch + swell + 1.4 && under > 3 && strong && !has(flares) && y < -4) tone = std::max(tone, 6);
  }
  return tone;
}

void car_painter::shade() {
  for (int x = car_left; x < car_right; x++) {
    const int top = whole.top(x), low = whole.bottom(x);
    // An empty column has its top at car_bottom.
    if (top == car_bottom) continue;
    // A column is roofed when the house rises more than 2 rows above the belt. Its side then
    // begins at the belt; elsewhere it begins at the top of the body.
    const bool roofed = house.top(x) < belt(x) - 2;
    const int shoulder = roofed ? int(belt(x)) : top;
    for (int y = top; y <= low; y++) {
      // A column can have gaps between its top and bottom.
      if (!whole.at(x, y)) continue;
      const int d = y - top;
      int tone = roofed && y < shoulder ? (d == 0             ? 9
                                           : d == 1           ? 1
                                           : d == 2           ? 3
                                           : y > shoulder - 4 ? 5
                                                              : 4)
                                        : side(x, y, shoulder);
      // Where the body itself forms the upper edge, a dark rim comes first, then the light, and
      // the fourth row is held at 4 or lighter to ease into the side.
      if (!roofed) tone = d == 0 ? 9 : d == 1 ? 1 : d == 2 ? 2 : d == 3 ? std::min(tone, 4) : tone;
      if (y >= shoulder && d > 0) {  // the ends turn away from the light
        const int edge = std::min(x - whole.left(y), whole.right(y) - x);
        // The last 6 columns get one tone darker and the last 3 two, but not beyond 8: a 5 turns
        // into 6, then 7. The rows right under the edge keep their light.
        if (d > 2 && edge < 6) tone = std::min(tone + (edge < 3 ? 2 : 1), 8);
        if (edge == 0) tone = 10;
      }
      // Comes last so that the lowest row is dark whatever was chosen before.
      if (y == low) tone = 10;
      art.at(x, y) = paint[tone];
    }
  }
  // the sun on the roof, on the wing and on the tail
  auto glint = [&](double from, int length) {
    // One row below the top, because the top row itself is the dark rim.
    for (int x = near(from); x < near(from) + length; x++) art.dot(x, whole.top(x) + 1, paint[0]);
  };
  if (!has(open_top)) glint(s.brow.x - 16, 9);
  glint(s.hood.x - 6, 8);
  if (s.deck.x - s.tail.x > 9) glint(s.tail.x + 3, 5);
}

void car_painter::strips() {
  const double from = s.rear + 4, to = s.front - 4;
  auto between = [&](double top, double low) { return whole & box(car_left, top, car_right, low); };
  // Asking for both neighbours, and stopping above the lowest row, leaves the dark rim from
  // shade() in place.
  if (has(two_tone))
    for (int x = car_left; x < car_right; x++)
      for (int y = -11; y < whole.bottom(x); y++)
        if (whole.at(x - 1, y) && whole.at(x, y) && whole.at(x + 1, y))
          art.at(x, y) = y == -11 ? cream_light : y < s.sill - 4 ? cream : cream_dark;
  // Joints fall on every ninth column; the remainder is 0 on the right columns for negative x too.
  if (has(box_body))
    for (int x = near(s.rear) + 1; x < s.deck.x - 1; x++)
      for (int y = whole.top(x) + 1; y < -10; y++)
        art.at(x, y) = y == whole.top(x) + 1 ? cream_light : x % 9 == 0 ? cream_dark : y == -11 ? ink : cream;
  if (has(wood_panels)) {
    // The frame runs along rows -19 and 0, dark joints fall on -15, -10 and -5, and the second
    // remainder scatters some grain.
    const mask panel = whole & box(s.rear + 8, -19, wheels - 19, 0);
    for (int y = -19; y <= 0; y++)
      for (int x = car_left; x < car_right; x++)
        if (panel.at(x, y))
          art.at(x, y) = y == -19 || y == 0                               ? wood_frame
                         : (y + 20) % 5 == 0 || (x * 5 + y * 3) % 23 == 0 ? wood_dark
                                                                          : wood;
    // Drawn after the filling, so the uprights cover the joints between the boards.
    for (double x = s.rear + 8; x < wheels - 18; x += 19) line(x, -19, x, 0, wood_frame);
  }
  if (has(stripe)) tint(between(-2, 0) & box(17, car_top, wheels - 17, car_bottom), cream_light, cream, cream_dark);
  if (has(cladding)) tint(between(-3, car_bottom), rubber_light, rubber, ink);
  if (has(black_sill)) tint(between(s.sill - 3, car_bottom) & box(10, -9, wheels - 10, car_bottom), ink, rubber, ink);
  // With `aero` the same bands are black instead of silver.
  if (has(silver_sills))
    for (int x = car_left + 1; x < car_right - 1; x++)
      for (int y = -5; y < whole.bottom(x); y++)
        if (whole.at(x - 1, y) && whole.at(x, y) && whole.at(x + 1, y))
          art.at(x, y) = y == -5          ? ink
                         : y < -2         ? (has(aero) ? rubber_light : silver_light)
                         : y < s.sill - 3 ? (has(aero) ? rubber : silver)
                                          : (has(aero) ? ink : silver_dark);
  if (has(side_skirts)) {
    const double top = s.sill - 4;
    line(15, top - 1, wheels - 16, top - 1, paint[8]);
    line(15, top, wheels - 16, top, paint[2]);
    line(15, top + 1, wheels - 16, top + 1, paint[4]);
  }
  if (has(aero)) tint(between(s.sill - 2, car_bottom) & box(14, -9, wheels - 15, car_bottom), ink, rubber, ink);
  if (has(rub_strip)) line(from, -8, to, -8, rubber_light), line(from, -7, to, -7, ink);
  if (has(chrome_strip)) line(from, -13, to, -13, chrome), line(from, -12, to, -12, chrome_dark);
  if (has(running_board)) tint(box(16, s.sill - 2, wheels - 17, s.sill), chrome_mid, rubber, ink);
}

void car_painter::marks() {
  const double low = s.sill - 1, front = wheels - 18;
  if (marked(black_flank)) {
    // Taken at a single x, so the panel keeps a straight upper edge even where the crease steps.
    const int top = crease(30) + 1;
    tint(whole & box(16, top, wheels - 17, low), rubber_light, rubber, ink);
    line(16, top - 1, wheels - 17, top - 1, paint[1]);
  }
  if (marked(swoosh)) {
    const mask wedge = fill({{20, -9}, {front, -17}, {front, -9}}) & whole;
    tint(wedge, paint[0], paint[0], paint[1]);
  }
  if (marked(hoops))
    for (double x : {26.0, 35.0}) {
      const mask band = fill({{x + 5, belt(x) + 1}, {x + 11, belt(x) + 1}, {x + 5, low}, {x - 1, low}}) & whole;
      tint(band, paint[0], paint[0], paint[1]);
    }
  if (marked(shark_gills))
    for (int i = 0; i < 5; i++) {
      // Each slit starts 5 rows below the body's edge in its own column, so the row follows the
      // slope.
      const double x = s.rear + 9 + i * 5, y = whole.top(near(x)) + 5;
      line(x, y, x - 2, y + 5, ink), line(x + 1, y, x - 1, y + 5, paint[1]);
    }
  if (marked(blade)) {
    const double x = post() + 1, top = belt(x) + 1;
    const mask panel = fill({{x - 9, top}, {x + 2, top}, {x - 1, low}, {15, low}, {16, -8}}) & whole;
    tint(panel, rgb(122, 127, 136), chrome_dark, rgb(70, 75, 84));
    line(x + 2, top, x - 1, low, ink);
  }
}

void car_painter::wheel_arches() {
  if (has(black_wings)) {
    const double w = wheels, low = s.sill + 1;
    const mask front = fill({{w + 17, -1},
                             {w + 17, -17, 8},
                             {w + 4, -21, 8},
                             {w - 9, -21, 8},
                             {w - 21, -11, 10},
                             {w - 40, low - 3, 6},
                             {w - 42, low},
                             {w + 17, low}});
    const mask rear = fill(
        {{-18, 0}, {-18, -16, 8}, {-6, -20, 8}, {7, -20, 8}, {17, -12, 8}, {26, low - 3, 5}, {28, low}, {-18, low}});
    // Shaded by the distance from the wing's upper edge: an ink rim, a bright row, a softer one,
    // then plain rubber that turns to ink near the bottom.
    for (const mask& wing : {front, rear}) {
      for (int y = car_top; y < car_bottom; y++)
        for (int x = car_left; x < car_right; x++)
          if (wing.at(x, y))
            art.at(x, y) = !wing.at(x, y - 1)   ? ink
                           : !wing.at(x, y - 2) ? chrome_dark
                           : !wing.at(x, y - 3) ? rubber_light
                           : y > -6             ? ink
                                                : rubber;
      // The wings reach beyond the body. They must join `whole` before the loop for the arch
      // edges, which skips pixels outside it.
      whole = whole | wing;
    }
    tint(box(24, s.sill - 1, w - 38, s.sill), chrome_mid, rubber, ink);
  }
  // the rolled edge of the arches
  const bool wide = has(flares), plastic = has(cladding | black_wings);
  for (double wx : {0.0, wheels})
    for (int y = -28; y <= int(s.sill) && !has(open_wheels); y++)
      for (int x = near(wx) - 21; x <= near(wx) + 21; x++) {
        // Paints rings round the opening, the first match winning. At arch + 1.5 a plain car gets
        // paint[3] above row -3 and keeps its earlier tone below.
        const double far = from_wheel(wx, x, y);
        // With skirts the rear wheel has no opening up there, so it gets no edge either.
        if (!whole.at(x, y) || far < arch || (has(skirts) && wx == 0 && y < -7)) continue;
        // The black sill between the wheels keeps its own colours.
        if (has(black_sill | aero) && y > s.sill - 4 && x > 0 && x < wheels) continue;
        if (far < arch + 1) art.at(x, y) = plastic ? ink : paint[10];
        else if (far < arch + 2 && marked(bright_arches)) art.at(x, y) = y < -8 ? chrome : chrome_mid;
        else if (far < arch + 2 && plastic) art.at(x, y) = y < -8 ? rubber_light : rubber;
        else if (far < arch + 3 && plastic) art.at(x, y) = rubber;
        else if (far < arch + 2 && y < -3) art.at(x, y) = paint[wide ? 2 : 3];
        else if (far < arch + 3 && wide && y < 2) art.at(x, y) = paint[5];
        else if (far < arch + 4 && wide && y < 3) art.at(x, y) = paint[8];
      }
}

void car_painter::panels() {
  // The door ends above silver sills where there are any, and its front seam stays 18 or more
  // behind the front wheel's middle.
  const double low = has(silver_sills) ? -6 : s.sill - 4, front = std::min(s.cowl.x + 1, wheels - 18),
               back = has(four_doors) ? 9 : post();
  seam(front, belt(front) + 1, front + 1, low);
  seam(post(), belt(post()) + 1, post(), low);
  // Starts at 16 or later, so that the lower seam doesn't run through the rear wheel's opening.
  seam(std::max(back, 16.0), low, front + 1, low);
  // The rear door bends round the wheel: forward at the bottom, back to x = 9 at the belt. A post
  // at 22 or less leaves no room for a second door.
  if (has(four_doors) && post() > 22) {
    seam(18, -6, 12, -16);
    seam(12, -16, 9, belt(9) + 1);
  }
  auto handle = [&](double at) {
    const int x = near(at), y = int(belt(x)) + 5;
    for (int i = 0; i < 5; i++) {
      art.dot(x + i, y, has(chrome_trim) ? chrome : paint[1]);
      art.dot(x + i, y + 1, has(chrome_trim) ? chrome_dark : paint[9]);
    }
  };
  handle(post() + 3);
  if (has(four_doors) && post() > 22) handle(14);
  auto lid = [&](double from, double to) {  // bonnet and boot lid, just below the upper edge
    // Follows the body only at its two ends and runs straight between them, so a bump in the
    // bonnet doesn't bend it.
    line(from, whole.top(near(from)) + 4, to, whole.top(near(to)) + 4, paint[7]);
  };
  if (!has(open_wheels)) lid(s.cowl.x + 2, s.front - 13);
  if (s.deck.x - s.tail.x > 9 && !has(load_bed | box_body)) lid(s.tail.x + 3, s.deck.x - 1);
  if (has(load_bed)) {
    line(s.deck.x + 1, s.deck.y + 1, s.deck.x + 1, low, paint[10]);
    line(s.tail.x + 3, s.deck.y + 3, s.deck.x - 1, s.deck.y + 3, paint[7]);
  }
  // Only where the belt lies above row -24, as the flap takes up rows -22 to -19.
  if (!has(chrome_trim | load_bed | spare_wheel | four_doors | flares) && belt(-6) < -24) {  // fuel flap
    for (double y : {-22, -19}) line(-7, y, -3, y, paint[7]);
    for (double x : {-7, -3}) line(x, -22, x, -19, paint[7]);
  }
  if (has(side_vent))
    for (int i = 0; i < 3; i++) line(wheels - 23 + i * 2, -12 + i, wheels - 23 + i * 2, -6 + i, ink);
  if (has(side_scoop) && has(aero)) {  // the door is hollowed out to feed the engine
    const mask hollow = fill({{17, -19}, {28, -17, 2}, {wheels - 40, -8, 4}, {30, -5}, {17, -3}}) & whole;
    // Darkest at the rear, where the hollow is deepest, while its lowest row catches the light.
    for (int y = -20; y < 0; y++)
      for (int x = 17; x < wheels - 38; x++)
        if (hollow.at(x, y)) art.at(x, y) = paint[!hollow.at(x, y + 1) ? 3 : x < 27 ? 8 : x < 38 ? 7 : 6];
    tint(fill({{17, -18}, {25, -16}, {21, -5}, {17, -4}}) & whole, ink, ink, rubber_light);
    line(26, -18, wheels - 42, -9, paint[2]);
  } else if (has(side_scoop)) {  // air for an engine behind the seats
    tint(fill({{19.0, -17.0}, {27.0, -17.0}, {23.0, -7.0}, {18.0, -7.0}}) & whole, ink, rubber, rubber_light);
    line(19, -18, 29, -18, paint[2]);
    line(28, -17, 24, -7, paint[3]);
  }
  if (has(strakes))
    for (int i = 0; i < 4; i++) {
      line(17, -15 + i * 3, 46 - i * 2, -15 + i * 3, ink);
      line(18, -14 + i * 3, 46 - i * 2, -14 + i * 3, paint[3]);
    }
  if (has(bonnet_bulge))
    for (int x = near(s.cowl.x) + 4, to = near(s.hood.x) + 3; x <= to; x++) {
      // Looked up anew for every column so that the bulge follows the slope. Its rim lies one row
      // above the body, where line() would refuse to draw.
      const int y = whole.top(x);
      art.dot(x, y - 1, paint[9]), art.dot(x, y, paint[x == to ? 9 : 1]), art.dot(x, y + 1, paint[3]);
      art.dot(x, y + 2, paint[6]);
    }
  if (has(bonnet_vents))  // one slot lets the hot air out
    for (int i = 0, x = near(s.hood.x) - 22; i < 13; i++, x++) {
      art.dot(x, whole.top(x) + 1, i < 2 ? paint[0] : ink);
      if (i > 3) art.dot(x, whole.top(x) + 2, i < 11 ? rubber_light : ink);
    }
  if (has(bonnet_scoop)) {
    // Measured once, so the scoop stays level although the bonnet slopes.
    const int x = near(s.hood.x) - 14, y = whole.top(x + 4);
    for (int i = 0; i < 11; i++) {
      const int up = i < 3 ? 1 : 2;
      art.dot(x + i, y - up, paint[i == 10 ? 10 : 9]);
      if (up == 2) art.dot(x + i, y - 1, i > 8 ? ink : paint[1]);
      art.dot(x + i, y, i > 8 ? ink : paint[3]);
    }
  }
}

// ---- the stock car ----

// Without its bumper a car shows the beam behind it.
static void bare_end(car_painter& p, bool front) {
  // `out` points away from the car, so the same sums serve both ends, mirrored.
  const int out = front ? 1 : -1, y = near(front ? p.s.front_y : p.s.rear_y);
  const int edge = near(front ? p.s.front : p.s.rear), end = edge - 4 * out;  // short bumpers cover it, too
  const int wheel = near(front ? p.wheels + 15 : -15);
  auto fill_between = [&](int from, int to, int top, int low, uint32_t colour) {
    for (int py = top; py <= low; py++)
      for (int x = std::min(from, to); x <= std::max(from, to); x++) p.art.dot(x, py, colour);
  };
  // Colour 0 has no alpha: this rubs out the bumper, with some room beyond the end, before the
  // beam is drawn.
  fill_between(wheel - 5 * out, edge + 4 * out, y - 1, car_bottom - 1, 0);
  for (int x = std::min(wheel, edge); x <= std::max(wheel, edge); x++)
    if (p.whole.at(x, y - 1)) p.art.dot(x, y - 1, ink);
  // From back to front: the liner, the dark beam over it, then its two lighter upper rows and an
  // ink end.
  fill_between(wheel, end - 5 * out, y, y + 5, rubber);  // wing liner
  fill_between(wheel, end - out, y + 1, y + 4, steel_dark);
  fill_between(wheel, end - out, y + 1, y + 1, chrome_mid);
  fill_between(wheel, end - out, y + 2, y + 2, steel);
  fill_between(end - out, end - out, y + 1, y + 4, ink);
}

// A cab and a grille on a frame, the engine in between stands in the open. The wheels are drawn over it.
static drawn_car draw_hot_rod(int model) {
  car_painter p(model);
  const car_shape s = p.s;
  const int cab_end = near(s.cowl.x) + 1, grille = near(p.wheels) - 9;
  p.outline();
  p.shade();
  p.panels();
  p.windows();
  p.roof();
  // Everything ahead of the cab goes; it was painted only because the ordinary steps paint a whole
  // car. Frame and engine must therefore come after this.
  p.art.keep(box(car_left, car_top, cab_end, near(s.sill) - 1));
  // The cut leaves the cab without a front edge, so it gets a new dark one.
  p.line(cab_end, s.cowl.y, cab_end, s.sill - 1, paint[10]);
  auto block = [&](int left, int top, int right, int low, uint32_t light, uint32_t mid, uint32_t dark) {
    p.tint(box(left, top, right, low), light, mid, dark);
    // tint() shades from top to bottom only; the dark right column gives the block a side.
    for (int y = top; y <= low; y++) p.art.dot(right, y, dark);
  };
  block(-20, -1, near(s.front) - 3, 2, steel, steel_dark, ink);                   // frame
  block(cab_end + 2, -17, grille - 3, -2, steel, steel_dark, ink);                // engine
  block(cab_end + 4, near(s.hood.y), grille - 3, -18, red_light, red, red_dark);  // valve cover
  for (int x = cab_end + 6; x < grille - 4; x += 4) p.art.dot(x, near(s.hood.y) + 2, red_light);
  for (int i = 0; i < 4; i++) {  // exhaust headers sweep back to one pipe
    const int x = grille - 6 - i * 6;
    // Each pipe moves back one pixel every two rows: over its 8 rows the shift goes from 0 to 3.
    for (int j = 0; j < 8; j++) p.art.dot(x - j / 2, -14 + j, chrome), p.art.dot(x - j / 2 + 1, -14 + j, chrome_dark);
  }
  block(20, -5, grille - 6, -4, chrome, chrome_mid, chrome_dark);
  block(grille, -25, grille + 5, 1, paint[1], paint[5], paint[9]);  // radiator shell
  for (int y = -22; y < 0; y++)
    p.art.dot(grille + 5, y, y % 2 ? chrome : ink), p.art.dot(grille + 4, y, y % 2 ? chrome_mid : ink);
  p.head_lamp = disc(grille + 11, -17, 3);
  p.art.fill(disc(grille + 10, -17, 4), chrome_dark);
  p.tint(p.head_lamp, lamp_light, lamp, lamp_dark);
  for (int y = -13; y < 0; y++) p.art.dot(grille + 9, y, chrome_mid);
  p.tail_lamp = disc(near(s.rear) + 5, -11, 2.4);
  p.art.fill(disc(near(s.rear) + 5, -11, 3.4), chrome_mid);
  p.tint(p.tail_lamp, red_light, red, red_dark);
  p.signals = box(grille + 9, -12, grille + 10, -11);
  p.tint(p.signals, amber, amber, amber_dark);
  drawn_car car;
  // The body is stored and `art` emptied, so that each bumper gets a picture of its own.
  car.body = p.art;
  p.art = {};
  for (int end : {0, 1}) {  // a bar on two irons before and behind the wheels
    const int x = end ? near(s.front) - 2 : near(s.rear) + 1;
    block(x, -8, x + 1, 5, chrome, chrome_mid, chrome_dark);
    p.tint(end ? box(x - 9, 0, x, 1) : box(x + 1, 0, x + 10, 1), chrome_mid, steel_dark, ink);
    (end ? car.front : car.rear) = p.art;
    p.art = {};
  }
  car.head_lamp = p.head_lamp, car.tail_lamp = p.tail_lamp, car.signals = p.signals, car.glass = p.glass;
  return car;
}

drawn_car draw_car(int model) {
  if (shape_of(model).details & open_wheels) return draw_hot_rod(model);
  car_painter p(model);
  p.outline();
  // This order matters: each step paints over the one before. The arches follow the panels so that
  // their rolled edge covers the ends of seams that reach it.
  p.shade();
  p.strips();
  p.marks();
  p.panels();
  p.wheel_arches();
  p.windows();
  p.roof();
  p.lamps();
  p.trim();
  const mask front = p.front_bumper(), rear = p.rear_bumper();
  drawn_car car;
  // Blades are drawn on an empty picture and the body stays as it was. Other bumpers are painted
  // on the body itself, so they have to be copied out before the body's ends are redrawn.
  if (p.bladed()) {
    car.body = p.art;
    p.art = {};
    p.bumper_blades();
    // Both parts start as the same picture; each then keeps only its own mask.
    car.front = p.art, car.rear = p.art;
    car.front.keep(front), car.rear.keep(rear);
  } else {
    p.bumper_skins();
    car.front = p.art, car.rear = p.art;
    car.front.keep(front - p.arches), car.rear.keep(rear - p.arches);
    // Only now, with front and rear stored, may the skins be wiped from `art`; what shows when a
    // bumper is gone belongs to the body.
    bare_end(p, true), bare_end(p, false);
    car.body = p.art;
  }
  // Cut last, as earlier steps paint across the openings freely.
  car.body.keep(box(car_left, car_top, car_right, car_bottom) - p.arches);
  if (p.has(rally_gear))  // mud flaps hang from the arches
    for (double wheel : {0.0, p.wheels})
      for (int y = -8; y < 10; y++)
        for (int i = 0; i < 5; i++)
          car.body.dot(near(wheel) - 20 + i, y, y < 2 || i == 4 ? ink : i == 0 ? red_light : y == 9 ? red_dark : red);
  car.head_lamp = p.head_lamp, car.tail_lamp = p.tail_lamp, car.signals = p.signals, car.glass = p.glass;
  return car;
}

}  // namespace cars
