// Glass, pillars and roof.
#include <algorithm>
#include <cmath>

#include "art/cars/body.h"

namespace cars {

constexpr uint32_t canvas = rgb(48, 46, 52), canvas_light = rgb(86, 84, 92), canvas_dark = rgb(30, 29, 34);
constexpr uint32_t screen = rgb(92, 106, 118), sky = rgb(134, 150, 164);
constexpr uint32_t inside = rgb(0, 0, 0, 214);

// What one sees of the cabin through the glass; the driver and his seat are drawn by the game.
mask car_painter::furniture() const {
  // The shapes may run behind a pillar or below the belt, because windows() shows them only where
  // glass is set. They hang on seat, belt, cowl and brow, so they move with the outline.
  const double wheel = s.seat.x + 13, low = belt(wheel);
  mask m = fill({{wheel + 1, low - 6}, {wheel + 3, low - 6}, {wheel + 1, low}, {wheel - 1, low}});  // steering wheel
  m = m | fill({{wheel + 4, low}, {wheel + 6, low - 3, 1}, {s.cowl.x, low - 2}, {s.cowl.x, low}});  // dashboard
  m = m | box(s.brow.x + 2, s.brow.y + 4, s.brow.x + 4, s.brow.y + 5);                              // mirror
  // The bench needs more than 2 pixels of room ahead of deck.x. With the seat at 40 and two doors
  // it lands at 16, so it is drawn only if deck.x is below 14.
  const double bench = s.seat.x - (has(four_doors) ? 26 : 24);
  if (bench > s.deck.x + 2 && !has(load_bed | blind_back)) {
    m = m | fill({{bench - 3, low + 1}, {bench - 4, low - 5, 2}, {bench + 1, low - 5, 2}, {bench + 4, low + 1}});
    m = m | fill({{bench - 4, low - 9, 1}, {bench - 0, low - 9, 1}, {bench, low - 5}, {bench - 4, low - 5}});
  }
  return m;
}

// Finishes the glass mask first, then paints panes and frames from it. roof() skips the pixels in
// this mask, so with the mask still empty it would paint over the panes.
void car_painter::windows() {
  // Slopes are pixels along per pixel of height; the floor of 1.0 keeps a screen without height
  // from dividing by zero.
  const double front_slope = (s.cowl.x - s.brow.x) / std::max(1.0, s.cowl.y - s.brow.y);
  const double rear_slope = (s.back.x - s.deck.x) / std::max(1.0, s.deck.y - s.back.y);
  const int a = 1 + std::max(2, near(front_slope * 1.7));
  // The flatter the screen, the wider its pillar measured along a row. A rear slope of 2.5 gives
  // 6, so c is 7; slopes above 4 count as 4, which keeps a long tail from eating up the side
  // glass.
  const int c = 1 + (has(thick_pillar | soft_top) ? 10 : std::max(3, near(std::min(rear_slope, 4.0) * 2.4)));
  std::vector<int> posts{near(post())};
  if (has(rear_glass)) posts.push_back(has(four_doors) ? 8 : 6);
  if (has(quarter_glass)) posts.push_back(near(post()) - 9);
  // A post closes two columns: one at 40 takes 40 and 41.
  auto at_post = [&](int x) { return std::ranges::any_of(posts, [&](int p) { return x == p || x == p + 1; }); };
  for (int y = car_top; y < car_bottom; y++) {
    const int left = house.left(y), right = house.right(y);
    // The kink pushes the rear edge forward by one pixel per row: by 0 seven rows above the belt,
    // by 6 in the last row above it.
    const int lean = has(kink) ? std::max(0, y - int(belt(left)) + 7) : 0;
    for (int x = left + c + lean; x <= right - a; x++)
      if (house.at(x, y) && y < int(belt(x)) && y - house.top(x) >= 3 && !at_post(x) &&
          !(has(blind_back) && x < post()))
        glass.set(x, y);
  }
  // Clearing works in place, so a strip one pixel wide unravels from its end within a single pass.
  // The second pass catches pixels that lost a neighbour after they had been looked at.
  for (int pass = 0; pass < 2; pass++)  // single pixels left over at a corner
    for (int y = car_top; y < car_bottom; y++)
      for (int x = car_left; x < car_right; x++)
        if (glass.at(x, y) && glass.at(x - 1, y) + glass.at(x + 1, y) + glass.at(x, y - 1) + glass.at(x, y + 1) < 2)
          glass.set(x, y, false);
  // Chrome wins over black. With neither, posts and the edges above and beside a pane keep their
  // paint, but the row under the glass still turns to ink.
  const bool chromed = has(chrome_trim), black = !chromed && (s.soft > 0.12 || has(slim_lamps | tail_slim));
  const mask cabin = furniture();
  for (int y = car_top; y < car_bottom; y++)
    for (int x = car_left; x < car_right; x++) {
      if (glass.at(x, y)) {
        const bool under_frame = !glass.at(x, y - 1);
        // The remainder of a negative sum would be negative, so 279 has to outweigh the lowest x +
        // y. It also sets the phase: at the seat point slant is 279 % 29 = 18, well away from the
        // bright bands at 0 to 5 and 8.
        const int slant =
            (x + y - near(s.seat.x + s.seat.y) + 279) % 29;  // the sky runs across the panes, not the driver
        art.at(x, y) = cabin.at(x, y)            ? inside
                       : under_frame             ? shaded_glass
                       : slant == 0              ? sky
                       : slant < 6 || slant == 8 ? gleam
                                                 : smoked;
        continue;
      }
      if (!house.at(x, y) && !whole.at(x, y)) continue;
      const bool beside = glass.at(x - 1, y) || glass.at(x + 1, y), above = glass.at(x, y + 1),
                 below = glass.at(x, y - 1);
      // Looking two pixels away reaches the far column of a post that has glass on one side only.
      if (at_post(x) && (beside || glass.at(x + 2, y) || glass.at(x - 2, y)))
        art.at(x, y) = chromed ? (glass.at(x - 1, y) ? chrome_mid : chrome_dark) : black ? ink : art.at(x, y);
      else if (below) art.at(x, y) = chromed ? chrome : ink;
      else if (above || beside) {
        if (chromed) art.at(x, y) = above ? chrome_mid : chrome_dark;
        else if (black) art.at(x, y) = ink;
      }
    }
}

// Later blocks paint over earlier ones, so their order decides what shows on a car with several of
// these details.
void car_painter::roof() {
  for (int x = near(s.deck.x) + 3; x < near(s.cowl.x) - 2; x++) {  // front and rear screen, seen from their edge
    // Skips the roof between the two screens, and the rear slope where there is no glass in it.
    if ((x >= s.back.x - 1 && x <= s.brow.x + 1) || (has(blind_back | load_bed) && x < s.back.x)) continue;
    const int y = house.top(x);
    if (y >= belt(x) - 1) continue;
    art.dot(x, y, ink);
    art.dot(x, y + 1, screen);
  }
  if (has(vinyl_roof | soft_top | black_roof)) {
    const bool cloth = has(soft_top);
    for (int x = car_left; x < car_right; x++)
      for (int y = house.top(x); y < int(belt(x)); y++) {
        // Stops just past the brow, so the windscreen pillar keeps its own colour.
        if (!house.at(x, y) || glass.at(x, y) || x > s.brow.x + 2) continue;
        const int d = y - house.top(x);
        uint32_t colour = d == 0 ? canvas_dark : d == 1 ? canvas_light : canvas;
        if (cloth && d > 1 && (x * 2 + y) % 19 == 0) colour = canvas_dark;
        if (has(black_roof)) colour = d == 0 ? ink : d == 1 ? rubber_light : ink;
        art.at(x, y) = colour;
      }
  }
  if (marked(pale_roof))
    for (int x = car_left; x < car_right; x++)
      for (int y = house.top(x); y < int(belt(x)); y++)
        if (house.at(x, y) && !glass.at(x, y) && x <= s.brow.x + 2 && y > house.top(x))
          art.at(x, y) = y == house.top(x) + 1 ? rgb(250, 250, 246) : rgb(226, 228, 226);
  if (marked(targa))
    for (int x = near(post()) - 5; x <= near(s.brow.x) + 1; x++)
      for (int y = house.top(x); y < int(belt(x)); y++) {
        // Counts from the rear edge of the hoop: with the post at 40, columns 35 to 39 are steel,
        // even across glass, and from 40 on the panel is black around the panes.
        const int in = x - near(post()) + 5;
        if (!house.at(x, y)) continue;
        if (in < 5) art.at(x, y) = in == 0 || y == house.top(x) ? steel_dark : in < 3 ? chrome : chrome_mid;
        else if (!glass.at(x, y)) art.at(x, y) = y == house.top(x) + 1 ? rubber_light : ink;
      }
  if (has(glass_pillar))
    for (int x = car_left; x < post(); x++)
      for (int y = house.top(x) + 2; y < int(belt(x)); y++)
        if (house.at(x, y) && !glass.at(x, y)) art.at(x, y) = (x + y + 400) % 29 < 3 ? rubber_light : ink;
  if (has(sun_visor))
    for (int i = 0; i < 10; i++)
      for (int j = 0; j < 4; j++)
        art.dot(near(s.brow.x) - 2 + i, near(s.brow.y) - 1 + j + i / 3,
                paint[j == 0 || j == 3 || i == 9 ? 9
                      : j == 1                   ? 1
                                                 : 5]);
  if (has(expedition)) {
    const int x = near(s.brow.x) - 3, y = whole.top(x);
    for (int i = 0; i < 3; i++) {  // lamps
      // All three lamps share the height measured at the first, so they stay level on a curved
      // roof.
      const int lx = x - i * 7;
      tint(disc(lx, y - 3, 2.5), chrome_mid, ink, ink);
      for (int py = y - 5; py < y - 1; py++)
        art.dot(lx + 1, py, lamp_light), art.dot(lx, py, ink), art.dot(lx - 1, py, ink);
      art.dot(lx, y - 1, ink);
    }
    const double top = s.brow.y - 1, foot = s.cowl.y + 5;
    for (int py = near(top); py < near(foot); py++) {  // air pipe along the windscreen
      // The clamp ends the slant at the cowl; below it the pipe drops straight down. With brow 60
      // and cowl 78 it runs from 63 to 83.
      const int px =
          near(s.brow.x + 3 + (s.cowl.x - s.brow.x + 2) * std::clamp((py - top) / (s.cowl.y - top), 0.0, 1.0));
      art.dot(px, py, rubber_light), art.dot(px + 1, py, rubber), art.dot(px + 2, py, ink);
    }
    for (int i = 0; i < 5; i++) art.dot(near(s.brow.x) + 2 + i, near(top) - 1, i < 4 ? rubber_light : ink);
  }
  if (has(aerial)) {
    const int x = near(s.cowl.x) + 5, y = whole.top(x);
    // Leans back one pixel in every five, so the tip is 2 pixels behind the foot.
    for (int i = 0; i < 13; i++) art.dot(x - i / 5, y - i, i < 2 ? chrome_mid : ink);
  }
  if (has(louvres))
    for (int x = near(s.deck.x) + 3; x < near(s.back.x) + 2; x++) {
      const int y = house.top(x);
      art.dot(x, y, ink), art.dot(x, y + 1, x % 4 == 0 ? rubber_light : ink);
      if (x % 4 == 0) art.dot(x, y - 1, ink);
    }
  if (has(roof_rails)) {
    const int from = near(s.back.x) + 5, to = near(s.brow.x) - 4;
    for (int x = from; x <= to; x++) art.dot(x, whole.top(x) - 1, x == from || x == to ? ink : chrome_mid);
  }
  if (has(open_top)) {
    for (int i = 0; i <= 11; i++) {
      const int x = near(s.cowl.x - i * 10 / 11.0), y = near(s.cowl.y) - i;
      art.dot(x, y, chrome_mid), art.dot(x - 1, y, i == 11 ? chrome : smoked), art.dot(x + 1, y, ink);
    }
    for (int x = near(s.seat.x) - 12; x < near(s.cowl.x) - 4; x++) art.dot(x, whole.top(x), ink);
  }
  if (has(spare_wheel)) {
    const mask tyre = box(s.rear, -25, s.rear + 4, -9);
    tint(tyre, rubber_light, rubber, ink);
    for (int y = -24; y < -9; y += 2) art.dot(near(s.rear), y, ink);
  }
}

}  // namespace cars
