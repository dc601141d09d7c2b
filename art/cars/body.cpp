#include "art/cars/body.h"

#include <algorithm>
#include <cmath>

#include "content/cars.h"

namespace cars {

constexpr uint32_t canvas = rgb(48, 46, 52), canvas_light = rgb(86, 84, 92), canvas_dark = rgb(30, 29, 34);
constexpr uint32_t cream = rgb(236, 229, 208), cream_light = rgb(250, 246, 234), cream_dark = rgb(188, 178, 152);
constexpr uint32_t wood = rgb(146, 92, 50), wood_dark = rgb(112, 66, 34), wood_frame = rgb(216, 184, 130);

constexpr uint32_t screen = rgb(92, 106, 118);

car_painter::car_painter(int model)
    : s(shape_of(model)),
      wheels(find_car(model)->car_rim_spacing),
      wells(find_car(model)->wells.value_or(wheel_wells{0, 0})) {}

double car_painter::belt(double x) const {
  const double k = (x - s.deck.x) / (s.cowl.x - s.deck.x);
  return std::round(s.belt_rear + (s.belt_front - s.belt_rear) * std::clamp(k, 0.0, 1.0));
}

double car_painter::from_wheel(double wheel, int x, int y) const {
  const double rise = wheel > 0 ? wells.front : wells.rear, down = y + .5;
  return std::hypot(x + .5 - wheel, down < -rise ? down + rise : 0.0);
}

double car_painter::post() const {
  if (has(load_bed) && !has(four_doors)) return s.deck.x + 3;
  return has(four_doors) ? s.seat.x - 7 : std::max(s.seat.x - 13, 17.0);
}

void car_painter::line(double x1, double y1, double x2, double y2, uint32_t colour) {
  const int n = std::max(1, near(std::max(std::abs(x2 - x1), std::abs(y2 - y1))));
  for (int i = 0; i <= n; ++i) {
    const int x = near(x1 + (x2 - x1) * i / n), y = near(y1 + (y2 - y1) * i / n);
    if (whole.at(x, y)) art.at(x, y) = colour;
  }
}

void car_painter::tint(const mask& m, uint32_t light, uint32_t mid, uint32_t dark) {
  for (int y = car_top; y < car_bottom; ++y)
    for (int x = car_left; x < car_right; ++x)
      if (m.at(x, y)) art.at(x, y) = !m.at(x, y - 1) ? light : !m.at(x, y + 1) ? dark : mid;
}

void car_painter::outline() {
  const double r = s.soft, in = bladed() ? 3 : 0, middle = (s.back.x + s.brow.x) / 2;
  const double rear = s.rear + in + (has(spare_wheel) ? 4 : 0), front = s.front - in;
  const std::vector<corner> top{
      {s.back.x, s.back.y, 3 + 14 * r}, {middle, s.roof, 12}, {s.brow.x, s.brow.y, 3 + 14 * r}};
  std::vector<corner> o{{rear + 2, s.rear_low, 3}};
  if (bladed()) o.push_back({rear, s.rear_low - 3, 2});
  o.push_back({rear, s.rear_y, 2 + 6 * r});
  o.push_back({std::max(s.tail.x, rear), s.tail.y, 1.5 + 6 * r});
  o.push_back({s.deck.x, s.deck.y, 2 + 12 * r});
  if (!has(open_top)) o.insert(o.end(), top.begin(), top.end());
  o.push_back({s.cowl.x, s.cowl.y, 2 + 8 * r});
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
    house = fill(h) & whole;
  }
  for (int y = car_top; y < car_bottom; ++y)
    for (int x = car_left; x < car_right; ++x)
      if (std::min(from_wheel(0, x, y), from_wheel(wheels, x, y)) < arch) arches.set(x, y);
  if (has(bubble)) arches = arches & box(car_left, -4, car_right, car_bottom);
  if (has(skirts)) arches = arches - box(car_left, car_top, 20, -7);
  if (has(open_wheels)) arches = {};
}

// The tone of the side at a height: light on the shoulder, dark toward the road, with the creases of the design.
int car_painter::side(int x, int y, int shoulder) const {
  const double level = std::max(s.belt_front, -24.0), t = (y - level) / (s.sill - level);
  int tone = t < .16 ? 4 : t < .55 ? 5 : t < .8 ? 6 : 7;
  if (y - shoulder == 1) tone = 3;
  const double from = has(haunch) ? 21 : s.rear + 9, to = std::min(wheels - 17, s.front - 20);
  if (x > from && x < to && !has(plain_side)) {
    double crease = has(high_crease) ? s.belt_rear + 5 : has(low_crease) ? -3 : -10;
    if (has(wedge_line)) crease = -8 - std::floor((to - x) / 24);
    const int below = y - near(crease);
    if (below == -1) tone = std::min(tone, 3);
    if (below == 0) tone = 7;
    if (below == 1) tone = std::max(tone, 6);
  }
  if (has(haunch) && y < -5 && x < 24) {  // the muscle over the rear wheel
    const double far = std::hypot(x + .5, (y + .5) * 1.1);
    if (far > 21 && far < 22.2) tone = 3;
    else if (far >= 22.2 && far < 24) tone = std::max(tone, 6);
  }
  return tone;
}

void car_painter::shade() {
  for (int x = car_left; x < car_right; ++x) {
    const int top = whole.top(x), low = whole.bottom(x);
    if (top == car_bottom) continue;
    const bool roofed = house.top(x) < belt(x) - 2;
    const int shoulder = roofed ? int(belt(x)) : top;
    for (int y = top; y <= low; ++y) {
      if (!whole.at(x, y)) continue;
      const int d = y - top;
      int tone = roofed && y < shoulder ? (d == 0 ? 9 : d == 1 ? 1 : d == 2 ? 4 : 5) : side(x, y, shoulder);
      if (!roofed) tone = d == 0 ? 9 : d == 1 ? 1 : d == 2 ? 2 : d == 3 ? std::min(tone, 4) : tone;
      if (y >= shoulder && d > 0) {  // the ends turn away from the light
        const int edge = std::min(x - whole.left(y), whole.right(y) - x);
        if (d > 2 && edge < 5) tone = std::min(tone + (edge < 3 ? 2 : 1), 8);
        if (edge == 0) tone = 10;
      }
      if (y == low) tone = 10;
      else if (y == low - 1 && x > 0 && x < wheels) tone = 8;
      art.at(x, y) = paint[tone];
    }
  }
}

void car_painter::strips() {
  const double from = s.rear + 4, to = s.front - 4;
  auto between = [&](double top, double low) { return whole & box(car_left, top, car_right, low); };
  if (has(two_tone))
    for (int x = car_left; x < car_right; ++x)
      for (int y = -11; y < whole.bottom(x); ++y)
        if (whole.at(x - 1, y) && whole.at(x, y) && whole.at(x + 1, y))
          art.at(x, y) = y == -11 ? cream_light : y < s.sill - 4 ? cream : cream_dark;
  if (has(box_body))
    for (int x = near(s.rear) + 1; x < s.deck.x - 1; ++x)
      for (int y = whole.top(x) + 1; y < -10; ++y)
        art.at(x, y) = y == whole.top(x) + 1 ? cream_light : x % 9 == 0 ? cream_dark : y == -11 ? ink : cream;
  if (has(wood_panels)) {
    const mask panel = whole & box(s.rear + 8, -19, wheels - 19, 0);
    for (int y = -19; y <= 0; ++y)
      for (int x = car_left; x < car_right; ++x)
        if (panel.at(x, y))
          art.at(x, y) = y == -19 || y == 0                               ? wood_frame
                         : (y + 20) % 5 == 0 || (x * 5 + y * 3) % 23 == 0 ? wood_dark
                                                                          : wood;
    for (double x = s.rear + 8; x < wheels - 18; x += 19) line(x, -19, x, 0, wood_frame);
  }
  if (has(stripe)) tint(between(-2, 0) & box(17, car_top, wheels - 17, car_bottom), cream_light, cream, cream_dark);
  if (has(cladding)) tint(between(-3, car_bottom), rubber_light, rubber, ink);
  if (has(black_sill))
    tint(between(s.sill - 3, car_bottom) & box(10, -9, wheels - 10, car_bottom), rubber_light, rubber, ink);
  if (has(rub_strip)) line(from, -8, to, -8, rubber_light), line(from, -7, to, -7, ink);
  if (has(chrome_strip)) line(from, -13, to, -13, chrome), line(from, -12, to, -12, chrome_dark);
  if (has(running_board)) tint(box(16, s.sill - 2, wheels - 17, s.sill), chrome_mid, rubber, ink);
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
    for (const mask& wing : {front, rear}) {
      for (int y = car_top; y < car_bottom; ++y)
        for (int x = car_left; x < car_right; ++x)
          if (wing.at(x, y))
            art.at(x, y) = !wing.at(x, y - 1)   ? ink
                           : !wing.at(x, y - 2) ? chrome_dark
                           : !wing.at(x, y - 3) ? rubber_light
                           : y > -6             ? ink
                                                : rubber;
      whole = whole | wing;
    }
    tint(box(24, s.sill - 1, w - 38, s.sill), chrome_mid, rubber, ink);
  }
  // the rolled edge of the arches
  const bool wide = has(flares), plastic = has(cladding | black_wings);
  for (double wx : {0.0, wheels})
    for (int y = -28; y <= int(s.sill) && !has(open_wheels); ++y)
      for (int x = near(wx) - 21; x <= near(wx) + 21; ++x) {
        const double far = from_wheel(wx, x, y);
        if (!whole.at(x, y) || far < arch || (has(bubble) && y < -4) || (has(skirts) && wx == 0 && y < -7)) continue;
        if (far < arch + 1) art.at(x, y) = plastic ? ink : paint[10];
        else if (far < arch + 2 && plastic) art.at(x, y) = y < -8 ? rubber_light : rubber;
        else if (far < arch + 3 && plastic) art.at(x, y) = rubber;
        else if (far < arch + 2 && y < -3) art.at(x, y) = paint[wide ? 2 : 3];
        else if (far < arch + 3 && wide && y < 2) art.at(x, y) = paint[5];
        else if (far < arch + 4 && wide && y < 3) art.at(x, y) = paint[8];
      }
}

void car_painter::panels() {
  const double low = s.sill - 4, front = std::min(s.cowl.x + 1, wheels - 18), back = has(four_doors) ? 9 : post();
  line(front, belt(front) + 1, front + 1, low, paint[8]);
  line(post(), belt(post()) + 1, post(), low, paint[8]);
  line(std::max(back, 16.0), low, front + 1, low, paint[8]);
  if (has(four_doors) && post() > 22) {
    line(18, -6, 12, -16, paint[8]);
    line(12, -16, 9, belt(9) + 1, paint[8]);
  }
  auto handle = [&](double at) {
    const int x = near(at), y = int(belt(x)) + 5;
    for (int i = 0; i < 5; ++i) {
      art.dot(x + i, y, has(chrome_trim) ? chrome : paint[1]);
      art.dot(x + i, y + 1, has(chrome_trim) ? chrome_dark : paint[9]);
    }
  };
  handle(post() + 3);
  if (has(four_doors) && post() > 22) handle(14);
  auto lid = [&](double from, double to) {  // bonnet and boot lid, just below the upper edge
    line(from, whole.top(near(from)) + 4, to, whole.top(near(to)) + 4, paint[7]);
  };
  if (!has(open_wheels)) lid(s.cowl.x + 2, s.front - 13);
  if (s.deck.x - s.tail.x > 9 && !has(load_bed)) lid(s.tail.x + 3, s.deck.x - 1);
  if (has(load_bed)) {
    line(s.deck.x + 1, s.deck.y + 1, s.deck.x + 1, low, paint[10]);
    line(s.tail.x + 3, s.deck.y + 3, s.deck.x - 1, s.deck.y + 3, paint[7]);
  }
  if (!has(chrome_trim | load_bed | spare_wheel)) {  // fuel flap
    for (double y : {-20, -17}) line(-8, y, -4, y, paint[7]);
    for (double x : {-8, -4}) line(x, -20, x, -17, paint[7]);
  }
  if (has(side_vent))
    for (int i = 0; i < 3; ++i) line(wheels - 23 + i * 2, -12 + i, wheels - 23 + i * 2, -6 + i, ink);
  if (has(side_scoop)) {  // air for an engine behind the seats
    tint(fill({{19., -17.}, {27., -17.}, {23., -7.}, {18., -7.}}) & whole, ink, rubber, rubber_light);
    line(19, -18, 29, -18, paint[2]);
    line(28, -17, 24, -7, paint[3]);
  }
  if (has(strakes))
    for (int i = 0; i < 4; ++i) {
      line(17, -15 + i * 3, 46 - i * 2, -15 + i * 3, ink);
      line(18, -14 + i * 3, 46 - i * 2, -14 + i * 3, paint[3]);
    }
  if (has(bonnet_scoop)) {
    const int x = near(s.hood.x) - 14, y = whole.top(x + 4);
    for (int i = 0; i < 11; ++i) {
      const int up = i < 3 ? 1 : 2;
      art.dot(x + i, y - up, paint[i == 10 ? 10 : 9]);
      if (up == 2) art.dot(x + i, y - 1, i > 8 ? ink : paint[1]);
      art.dot(x + i, y, i > 8 ? ink : paint[3]);
    }
  }
}

void car_painter::windows() {
  const double front_slope = (s.cowl.x - s.brow.x) / std::max(1.0, s.cowl.y - s.brow.y);
  const double rear_slope = (s.back.x - s.deck.x) / std::max(1.0, s.deck.y - s.back.y);
  const int a = 1 + std::max(2, near(front_slope * 1.7));
  const int c = 1 + (has(thick_pillar | soft_top) ? 10 : std::max(3, near(std::min(rear_slope, 4.0) * 2.4)));
  std::vector<int> posts{near(post())};
  if (has(rear_glass)) posts.push_back(has(four_doors) ? 8 : 6);
  if (has(quarter_glass)) posts.push_back(near(post()) - 9);
  auto at_post = [&](int x) { return std::ranges::any_of(posts, [&](int p) { return x == p || x == p + 1; }); };
  for (int y = car_top; y < car_bottom; ++y) {
    const int left = house.left(y), right = house.right(y);
    for (int x = left + c; x <= right - a; ++x)
      if (house.at(x, y) && y < int(belt(x)) && y - house.top(x) >= 3 && !at_post(x) &&
          !(has(blind_back) && x < post()))
        glass.set(x, y);
  }
  for (int pass = 0; pass < 2; ++pass)  // single pixels left over at a corner
    for (int y = car_top; y < car_bottom; ++y)
      for (int x = car_left; x < car_right; ++x)
        if (glass.at(x, y) && glass.at(x - 1, y) + glass.at(x + 1, y) + glass.at(x, y - 1) + glass.at(x, y + 1) < 2)
          glass.set(x, y, false);
  for (int y = car_top; y < car_bottom; ++y)
    for (int x = car_left; x < car_right; ++x) {
      if (!glass.at(x, y)) {
        if (at_post(x) && (glass.at(x - 1, y) || glass.at(x + 2, y) || glass.at(x + 1, y) || glass.at(x - 2, y)))
          art.at(x, y) = has(chrome_trim) ? (x % 2 ? chrome_mid : chrome_dark) : s.soft > .3 ? ink : art.at(x, y);
        continue;
      }
      const int slant = (x + y / 2 + 400) % 34;  // a reflection runs down each pane
      art.at(x, y) = !glass.at(x, y - 1) ? shaded_glass : slant < 4 || slant == 6 ? gleam : smoked;
      if (!glass.at(x, y + 1)) art.dot(x, y + 1, has(chrome_trim) ? chrome_mid : ink);
      if (!glass.at(x, y - 1) && has(chrome_trim) && y - house.top(x) > 2) art.dot(x, y - 1, chrome_mid);
    }
}

void car_painter::roof() {
  for (int x = near(s.deck.x) + 3; x < near(s.cowl.x) - 2; ++x) {  // front and rear screen, seen from their edge
    if ((x >= s.back.x - 1 && x <= s.brow.x + 1) || (has(blind_back | load_bed) && x < s.back.x)) continue;
    const int y = house.top(x);
    if (y >= belt(x) - 1) continue;
    art.dot(x, y, ink);
    art.dot(x, y + 1, screen);
  }
  if (has(vinyl_roof | soft_top | black_roof)) {
    const bool cloth = has(soft_top);
    for (int x = car_left; x < car_right; ++x)
      for (int y = house.top(x); y < int(belt(x)); ++y) {
        if (!house.at(x, y) || glass.at(x, y) || x > s.brow.x + 2) continue;
        const int d = y - house.top(x);
        uint32_t colour = d == 0 ? canvas_dark : d == 1 ? canvas_light : canvas;
        if (cloth && d > 1 && (x * 2 + y) % 19 == 0) colour = canvas_dark;
        if (has(black_roof)) colour = d == 0 ? ink : d == 1 ? rubber_light : ink;
        art.at(x, y) = colour;
      }
  }
  if (has(louvres))
    for (int x = near(s.deck.x) + 3; x < near(s.back.x) + 2; ++x) {
      const int y = house.top(x);
      art.dot(x, y, ink), art.dot(x, y + 1, x % 4 == 0 ? rubber_light : ink);
      if (x % 4 == 0) art.dot(x, y - 1, ink);
    }
  if (has(roof_rails)) {
    const int from = near(s.back.x) + 5, to = near(s.brow.x) - 4;
    for (int x = from; x <= to; ++x) art.dot(x, whole.top(x) - 1, x == from || x == to ? ink : chrome_mid);
  }
  if (has(open_top)) {
    for (int i = 0; i <= 11; ++i) {
      const int x = near(s.cowl.x - i * 10 / 11.), y = near(s.cowl.y) - i;
      art.dot(x, y, chrome_mid), art.dot(x - 1, y, i == 11 ? chrome : smoked), art.dot(x + 1, y, ink);
    }
    for (int x = near(s.seat.x) - 12; x < near(s.cowl.x) - 4; ++x) art.dot(x, whole.top(x), ink);
  }
  if (has(spare_wheel)) {
    const mask tyre = box(s.rear, -25, s.rear + 4, -9);
    tint(tyre, rubber_light, rubber, ink);
    for (int y = -24; y < -9; y += 2) art.dot(near(s.rear), y, ink);
  }
}

void car_painter::lamps() {
  const int y = near(s.nose.y) + 4, x = whole.right(y);
  const bool old = bladed() && has(round_lamps);
  if (old) head_lamp = fill({{x - 2., y - 3.}, {x + 2., y - 3., 2}, {x + 2., y + 4., 2}, {x - 2., y + 4.}});
  else if (has(round_lamps)) head_lamp = disc(x - 3, y + .5, 3.4) & whole;
  else if (has(square_lamps)) head_lamp = box(x - 6, y - 2, x, y + 2) & whole;
  else if (has(slim_lamps))
    head_lamp = fill({{x - 15., y - 4.}, {x + 1., y - 1.}, {x + 1., y + 2.}, {x - 8., y + 0.}}) & whole;
  else if (has(tall_lamps))
    head_lamp = fill({{x - 9., y - 5.}, {x + 1., y - 1.}, {x + 1., y + 4.}, {x - 6., y + 3.}}) & whole;
  else if (has(hidden_lamps)) head_lamp = box(x - 7, near(s.front_y) - 4, x + 2, near(s.front_y) - 3) & whole;
  else head_lamp = fill({{x - 13., y - 4.}, {x + 1., y - 2.}, {x + 1., y + 4.}, {x - 6., y + 3., 3}}) & whole;
  if (has(hidden_lamps)) {
    const int lid = x - 13;
    line(lid, whole.top(lid) + 1, lid + 1, whole.top(lid) + 4, paint[9]);
    line(lid + 1, whole.top(lid) + 4, x - 1, whole.top(lid) + 5, paint[9]);
  }
  const int ty = near(s.tail.y) + 4, tx = whole.left(ty);
  tail_lamp = has(tail_tall)    ? box(tx, std::max(ty - 2, -23), tx + 3, near(s.rear_y) - 2)
              : has(tail_strip) ? box(tx, ty - 1, tx + 11, ty + 2)
              : has(tail_slim) ? fill({{tx - 1., ty - 1.}, {tx + 14., ty - 2.}, {tx + 9., ty + 1.}, {tx - 1., ty + 3.}})
              : has(tail_round) ? (bladed() ? box(tx - 1, ty - 1, tx + 1, ty + 3) : disc(tx + 3, ty + 1, 3))
                                : box(tx, ty - 2, tx + 6, ty + 3);
  if (!(has(tail_round) && bladed())) tail_lamp = tail_lamp & whole;
  for (int py = car_top; py < car_bottom; ++py)  // the gap round the glass
    for (int px = car_left; px < car_right; ++px)
      for (const mask* m : {&head_lamp, &tail_lamp})
        if (whole.at(px, py) && !m->at(px, py) &&
            (m->at(px - 1, py) || m->at(px + 1, py) || m->at(px, py - 1) || m->at(px, py + 1)))
          art.at(px, py) = has(chrome_trim) ? chrome_mid : paint[9];
  tint(head_lamp, lamp_light, lamp, lamp_dark);
  tint(tail_lamp, red_light, red, red_dark);
  // indicators: behind the head lamp, and within the tail lamp
  const int ix = head_lamp.left(y) < car_right ? head_lamp.left(y) - 4 : x - 12;
  signals = (box(ix, y, ix + 2, y + 1) & whole) | (tail_lamp & box(car_left, ty, car_right, ty));
  tint(signals, amber, amber, amber_dark);
}

void car_painter::trim() {
  if (has(fins)) line(s.tail.x + 1, s.tail.y + 2, (s.tail.x + s.deck.x) / 2 + 4, s.tail.y + 4, chrome);
  if (!has(open_wheels)) {  // the mirror
    const int x = near(s.cowl.x) - 9, y = int(belt(x)) - 1;
    for (int i = 0; i < 5; ++i) {
      art.dot(x + i, y - 2, has(chrome_trim) ? chrome : paint[i == 4 ? 4 : 2]);
      art.dot(x + i, y - 1, has(chrome_trim) ? chrome_mid : paint[5]);
      if (i) art.dot(x + i, y, has(chrome_trim) ? chrome_dark : paint[8]);
    }
  }
  if (bladed() && !has(hidden_lamps))  // teeth of the grille
    for (int y = near(s.nose.y) + 9; y < near(s.front_y) - 1; ++y)
      art.dot(whole.right(y), y, has(chrome_bumpers) ? chrome_mid : ink);
}

mask car_painter::front_bumper() const {
  if (!bladed()) return box(std::min(wheels + 16, s.front - 8), s.front_y - 1, car_right, car_bottom) & whole;
  const double from = std::min(wheels + 18, s.front - 7), y = s.front_y - 1, low = y + (has(black_bumpers) ? 6 : 4);
  return fill({{from, y, 1}, {s.front, y, 2}, {s.front, low, 2}, {from, low, 1}});
}
mask car_painter::rear_bumper() const {
  if (!bladed()) return box(car_left, s.rear_y - 1, std::max(-17.0, s.rear + 8), car_bottom) & whole;
  const double to = std::max(-18.0, s.rear + 7), y = s.rear_y - 1, low = y + (has(black_bumpers) ? 6 : 4);
  return fill({{s.rear, y, 2}, {to, y, 1}, {to, low, 1}, {s.rear, low, 2}});
}

// ---- the stock car ----

// Without its bumper a car shows the beam behind it.
static void bare_end(car_painter& p, const mask& bumper, int out) {
  for (int y = car_top; y < car_bottom; ++y)
    for (int x = car_left; x < car_right; ++x) {
      if (!bumper.at(x, y)) continue;
      const bool inside = bumper.at(x + out * 2, y) && bumper.at(x, y + 3);
      const int d = y - bumper.top(x);
      p.art.at(x, y) = !inside ? 0 : d == 0 ? ink : d == 3 ? chrome_mid : d == 4 ? steel : d == 5 ? steel_dark : rubber;
    }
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
  p.art.keep(box(car_left, car_top, cab_end, near(s.sill) - 1));
  p.line(cab_end, s.cowl.y, cab_end, s.sill - 1, paint[10]);
  auto block = [&](int left, int top, int right, int low, uint32_t light, uint32_t mid, uint32_t dark) {
    p.tint(box(left, top, right, low), light, mid, dark);
    for (int y = top; y <= low; ++y) p.art.dot(right, y, dark);
  };
  block(-20, -1, near(s.front) - 3, 2, steel, steel_dark, ink);                   // frame
  block(cab_end + 2, -17, grille - 3, -2, steel, steel_dark, ink);                // engine
  block(cab_end + 4, near(s.hood.y), grille - 3, -18, red_light, red, red_dark);  // valve cover
  for (int x = cab_end + 6; x < grille - 4; x += 4) p.art.dot(x, near(s.hood.y) + 2, red_light);
  for (int i = 0; i < 4; ++i) {  // exhaust headers sweep back to one pipe
    const int x = grille - 6 - i * 6;
    for (int j = 0; j < 8; ++j) p.art.dot(x - j / 2, -14 + j, chrome), p.art.dot(x - j / 2 + 1, -14 + j, chrome_dark);
  }
  block(20, -5, grille - 6, -4, chrome, chrome_mid, chrome_dark);
  block(grille, -25, grille + 5, 1, paint[1], paint[5], paint[9]);  // radiator shell
  for (int y = -22; y < 0; ++y)
    p.art.dot(grille + 5, y, y % 2 ? chrome : ink), p.art.dot(grille + 4, y, y % 2 ? chrome_mid : ink);
  p.head_lamp = disc(grille + 11, -17, 3);
  p.art.fill(disc(grille + 10, -17, 4), chrome_dark);
  p.tint(p.head_lamp, lamp_light, lamp, lamp_dark);
  for (int y = -13; y < 0; ++y) p.art.dot(grille + 9, y, chrome_mid);
  p.tail_lamp = disc(near(s.rear) + 5, -11, 2.4);
  p.art.fill(disc(near(s.rear) + 5, -11, 3.4), chrome_mid);
  p.tint(p.tail_lamp, red_light, red, red_dark);
  p.signals = box(grille + 9, -12, grille + 10, -11);
  p.tint(p.signals, amber, amber, amber_dark);
  drawn_car car;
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
  p.shade();
  p.strips();
  p.panels();
  p.wheel_arches();
  p.windows();
  p.roof();
  p.lamps();
  p.trim();
  const mask front = p.front_bumper(), rear = p.rear_bumper();
  drawn_car car;
  if (p.bladed()) {
    car.body = p.art;
    p.art = {};
    const bool black = p.has(black_bumpers);
    for (const mask& m : {front, rear})
      p.tint(m, black ? rubber_light : chrome, black ? rubber : chrome_mid, black ? ink : chrome_dark);
    car.front = p.art, car.rear = p.art;
    car.front.keep(front), car.rear.keep(rear);
  } else {
    const int fx = near(p.wheels) + 17;
    p.line(fx, p.s.front_y - 1, p.s.front, p.s.front_y - 1, paint[8]);
    p.line(fx, p.s.front_y, p.s.front - 2, p.s.front_y, paint[3]);
    p.line(-18, p.s.rear_y - 1, p.s.rear, p.s.rear_y - 1, paint[8]);
    p.line(-18, p.s.rear_y, p.s.rear + 2, p.s.rear_y, paint[3]);
    for (int y = near(p.s.front_y) + 4; y <= near(p.s.front_low) - 3; ++y)  // the mouth, seen edge-on
      for (int i = 0; i < 3; ++i) p.art.dot(p.whole.right(y) - i, y, i ? rubber : ink);
    p.tint(box(p.s.front - 9, p.s.front_y + 5, p.s.front - 7, p.s.front_y + 6) & p.whole, lamp_light, lamp, lamp);
    car.front = p.art, car.rear = p.art;
    car.front.keep(front - p.arches), car.rear.keep(rear - p.arches);
    bare_end(p, front, 1), bare_end(p, rear, -1);
    car.body = p.art;
  }
  car.body.keep(box(car_left, car_top, car_right, car_bottom) - p.arches);
  car.head_lamp = p.head_lamp, car.tail_lamp = p.tail_lamp, car.signals = p.signals, car.glass = p.glass;
  return car;
}

}  // namespace cars
