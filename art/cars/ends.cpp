// Lamps and bumpers: the face of a car and its back.
#include <algorithm>
#include <cmath>

#include "art/cars/body.h"

namespace cars {

constexpr uint32_t white = rgb(252, 254, 255), smoked_lens = rgb(44, 50, 60);

// Sets the lamp masks before any painting, since the gap, the reflectors and the signals are all
// worked out from them. The first matching shape wins, so the order of the tests matters when a
// model has several lamp details.
void car_painter::lamps() {
  const int y = near(s.nose.y) + 4, x = whole.right(y);
  const bool old = bladed() && has(round_lamps);
  // Not cut to the body, unlike the other shapes: this lamp stands 2 pixels proud of the front
  // edge.
  if (old) head_lamp = fill({{x - 2.0, y - 3.0}, {x + 2.0, y - 3.0, 2}, {x + 2.0, y + 4.0, 2}, {x - 2.0, y + 4.0}});
  else if (has(round_lamps)) head_lamp = disc(x - 3, y + 0.5, 3.4) & whole;
  else if (has(twin_lamps)) head_lamp = box(x - 10, y - 2, x, y + 2) & whole;
  else if (has(square_lamps)) head_lamp = box(x - 6, y - 2, x, y + 2) & whole;
  else if (has(slim_lamps))
    head_lamp = fill({{x - 15.0, y - 4.0}, {x + 1.0, y - 1.0}, {x + 1.0, y + 2.0}, {x - 8.0, y + 0.0}}) & whole;
  else if (has(tall_lamps))
    head_lamp = fill({{x - 9.0, y - 5.0}, {x + 1.0, y - 1.0}, {x + 1.0, y + 4.0}, {x - 6.0, y + 3.0}}) & whole;
  else if (has(hidden_lamps)) {  // by day only the strip above the bumper shows
    // At least one row below the nose, however high the bumper sits.
    const int strip = near(std::max(s.front_y - 4, s.nose.y + 1)), end = whole.right(strip);
    head_lamp = box(end - 8, strip, end, strip + 1) & whole;
  } else head_lamp = fill({{x - 13.0, y - 4.0}, {x + 1.0, y - 2.0}, {x + 1.0, y + 4.0}, {x - 6.0, y + 3.0, 3}}) & whole;
  if (has(hidden_lamps)) {
    const int lid = x - 13;
    line(lid, whole.top(lid) + 1, lid + 1, whole.top(lid) + 4, paint[9]);
    line(lid + 1, whole.top(lid) + 4, x - 1, whole.top(lid) + 5, paint[9]);
  }
  const int ty = near(s.tail.y) + 4, tx = whole.left(ty);
  // The top of a tall lamp is held at -23 or lower down: with ty at -26 it starts at -23, not -28.
  tail_lamp = has(tail_tall)    ? box(tx, std::max(ty - 2, -23), tx + 3, near(s.rear_y) - 2)
              : has(tail_strip) ? box(tx, ty - 1, tx + 11, ty + 2)
              : has(tail_slim)
                  ? fill({{tx - 1.0, ty - 1.0}, {tx + 14.0, ty - 2.0}, {tx + 9.0, ty + 1.0}, {tx - 1.0, ty + 3.0}})
              : has(tail_round) ? (bladed() ? box(tx - 1, ty - 1, tx + 1, ty + 3) : disc(tx + 3, ty + 1, 3))
                                : box(tx, ty - 2, tx + 6, ty + 3);
  // On a bladed car the round lamp is seen from its edge and sticks out one pixel, which the cut
  // would remove.
  if (!(has(tail_round) && bladed())) tail_lamp = tail_lamp & whole;
  // Only direct neighbours count, so the line stays thin at the corners, and only body pixels are
  // inked, so nothing is drawn in the air.
  for (int py = car_top; py < car_bottom; py++)  // the gap round the glass
    for (int px = car_left; px < car_right; px++)
      for (const mask* m : {&head_lamp, &tail_lamp})
        if (whole.at(px, py) && !m->at(px, py) &&
            (m->at(px - 1, py) || m->at(px + 1, py) || m->at(px, py - 1) || m->at(px, py + 1)))
          art.at(px, py) = has(chrome_trim) && bladed() ? chrome_mid : ink;
  reflectors();
  const bool led = has(tail_slim);
  tint(tail_lamp, led ? red : red_light, led ? red_dark : red, led ? red_light : red_dark);
  // indicators: behind the head lamp, and within the tail lamp
  const int ix = head_lamp.left(y) < car_right ? head_lamp.left(y) - 4 : x - 12;
  // The rear signal is one row of the tail lamp and stays part of both masks, so amber has to be
  // painted after red.
  signals = (box(ix, y, ix + 2, y + 1) & whole) | (tail_lamp & box(car_left, ty, car_right, ty));
  tint(signals, amber, amber, amber_dark);
}

// Glass of its time: ribbed, clear with bright bowls behind it, or dark with a line of light
void car_painter::reflectors() {
  const bool dark = has(slim_lamps), ribbed = has(square_lamps) && !has(round_lamps);
  for (int y = car_top; y < car_bottom; y++) {
    const int left = head_lamp.left(y), right = head_lamp.right(y);
    for (int x = left; x <= right; x++) {
      if (!head_lamp.at(x, y)) continue;
      const bool upper = !head_lamp.at(x, y - 1), lower = !head_lamp.at(x, y + 1);
      if (has(twin_lamps)) {
        // Counts back from the front edge in steps of five, four columns of lamp and one of gap:
        // with right at 90, one lamp fills 90 to 87, 86 is ink and the next starts at 85.
        const int in = (right - x) % 5, down = y - head_lamp.top(x);
        const bool corner = (in == 0 || in == 3) && (upper || lower);
        art.at(x, y) = in == 4 || corner ? ink : in == 1 && down == 1 ? white : in == 0 || lower ? lamp_dark : lamp;
      } else if (dark) art.at(x, y) = lower ? lamp_light : upper ? smoked_lens : lamp_dark;
      else if (ribbed) art.at(x, y) = upper ? lamp_light : lower ? lamp_dark : (right - x) % 3 == 1 ? lamp_dark : lamp;
      else art.at(x, y) = upper ? lamp_dark : lower ? lamp : lamp;
    }
  }
  if (ribbed || has(twin_lamps) || head_lamp.empty() || has(hidden_lamps)) return;
  const int y = near(s.nose.y) + 4, right = head_lamp.right(y);
  // Each bowl is a square of two by two pixels. A pixel needs lens above it as well, so the upper
  // rim stays unbroken.
  for (int bowl : {right - 3, right - 7})
    for (int i = 0; i < 4; i++) {
      const int x = bowl + i % 2, py = y - 1 + i / 2 + (has(slim_lamps) ? 0 : 1);
      if (head_lamp.at(x, py) && head_lamp.at(x, py - 1)) art.at(x, py) = white;
    }
}

void car_painter::trim() {
  if (has(fins)) line(s.tail.x + 1, s.tail.y + 2, (s.tail.x + s.deck.x) / 2 + 4, s.tail.y + 4, chrome);
  if (!has(open_wheels)) {  // the mirror
    // Sits just above the belt and may overlap a pane, so windows() has to run before this or it
    // would paint the mirror over.
    const int x = near(s.cowl.x) - 9, y = int(belt(x)) - 1;
    for (int i = 0; i < 5; i++) {
      art.dot(x + i, y - 2, has(chrome_trim) ? chrome : paint[i == 4 ? 4 : 2]);
      art.dot(x + i, y - 1, has(chrome_trim) ? chrome_mid : paint[5]);
      // Leaving out the first pixel of the lowest row rounds the corner.
      if (i) art.dot(x + i, y, has(chrome_trim) ? chrome_dark : paint[8]);
    }
  }
  if (has(rally_gear)) {
    const int x = near(s.front) - 2, y = near(s.front_y) - 4;
    tint(disc(x, y, 3), chrome, steel, ink);
    tint(box(x + 1, y - 2, x + 2, y + 1), lamp_light, rgb(250, 214, 70), rgb(250, 214, 70));
  }
  if (bladed() && !has(hidden_lamps))  // teeth of the grille
    for (int y = near(s.nose.y) + 9; y < near(s.front_y) - 1; y++)
      art.dot(whole.right(y), y, has(chrome_bumpers) ? chrome_mid : ink);
}

// A painted bumper is a piece cut from the body; a blade has a shape of its own that may reach
// beyond it. The min() keeps the piece at least 8 pixels long: with wheels at 100 and front at 112
// it starts at 104, not 109.
mask car_painter::front_bumper() const {
  if (!bladed()) return box(std::min(wheels + 9, s.front - 8), s.front_y - 1, car_right, car_bottom) & whole;
  const double from = std::min(wheels + 17, s.front - 7), y = s.front_y - 1, low = y + blade_height();
  return fill({{from, y, 1}, {s.front, y, 2}, {s.front, low, 2}, {from, low, 1}});
}
// Mirrors the front, with max() because the rear lies towards negative x: a rear at -24 gives a
// painted piece that ends at -10.
mask car_painter::rear_bumper() const {
  if (!bladed()) return box(car_left, s.rear_y - 1, std::max(-10.0, s.rear + 8), car_bottom) & whole;
  const double to = std::max(-17.0, s.rear + 7), y = s.rear_y - 1, low = y + blade_height();
  return fill({{s.rear, y, 2}, {to, y, 1}, {to, low, 1}, {s.rear, low, 2}});
}
// A height of 5 can cover six rows, as many as the colour tables in bumper_blades() hold. A taller
// blade needs longer tables, because the row index is not checked.
int car_painter::blade_height() const { return has(black_bumpers) ? 5 : s.soft > 0.35 ? 3 : 4; }

// Bumpers that stand in front of the body: bright steel, or rubber with a line of it
void car_painter::bumper_blades() {
  constexpr uint32_t bright[] = {chrome, rgb(250, 252, 253), chrome_dark, chrome_mid, steel_dark, steel_dark};
  // This colour hides the method line() for the rest of the function.
  const uint32_t line = has(chrome_trim) ? chrome_mid : rubber_light,
                 dull[] = {rubber_light, rubber, line, rubber, ink, ink};
  for (const mask& m : {front_bumper(), rear_bumper()})
    for (int x = car_left; x < car_right; x++)
      for (int y = m.top(x), i = 0; y <= m.bottom(x); y++, i++)
        art.at(x, y) = y == m.bottom(x) && i > 2 ? (has(black_bumpers) ? ink : steel_dark)
                       : has(black_bumpers)      ? dull[i]
                                                 : bright[i];
}

// Painted bumpers with what breathes and shines in them
void car_painter::bumper_skins() {
  const bool sport = has(aero | ducktail | side_vent | side_scoop | strakes | black_sill | bonnet_scoop);
  const int fx = near(wheels) + 17, fy = near(s.front_y), low = near(s.front_low), right = near(s.front);
  line(fx, fy - 1, right, fy - 1, paint[9]);
  line(fx, fy, right - 1, fy, paint[2]);
  // Depth of the mouth, measured back from the front edge; the fog lamp is placed from it too.
  const int deep = has(aero) ? 11 : sport ? 8 : 6;
  const mask mouth = fill({{right + 1.0, fy + 3.0 + !sport},
                           {right - deep + 0.0, fy + 4.0 + !sport},
                           {right - deep + 2.0, low - 3.0},
                           {right + 1.0, low - 3.0}}) &
                     whole;
  tint(mouth, ink, rubber, rubber_light);
  // Ribs fill every second row but skip the first pixel of the mouth, which leaves a dark rim
  // behind them.
  for (int y = fy + 4; y < low - 3; y += 2)
    for (int x = right - deep; x < right; x++)
      if (mouth.at(x, y) && mouth.at(x - 1, y)) art.at(x, y) = rubber_light;
  // The lamp is dropped if it would come within 15 pixels of the wheel centre, where the arch is.
  // With wheels at 100, front at 122 and a depth of 8 it would start at 110, so there is none.
  const int fog = right - deep - 4;
  if (has(aero)) {  // a hook of light behind the mouth
    line(right - deep - 1, fy + 3, right - deep + 1, fy + 7, white);
    line(right - deep, fy + 3, right - 3, fy + 2, paint[9]);
  } else if (fog > wheels + 15) {
    tint(box(fog, fy + 5, fog + 2, fy + 6) & whole, white, lamp, lamp);
    line(fog - 1, fy + 4, fog + 3, fy + 4, ink);
  }
  if (sport) line(fx - 3, low - 2, right, low - 2, rubber_light), line(fx - 3, low - 1, right, low - 1, ink);

  const int ry = near(s.rear_y), under = near(s.rear_low), left = near(s.rear);
  line(-18, ry - 1, left, ry - 1, paint[9]);
  line(-18, ry, left + 1, ry, paint[2]);
  if (sport) {  // the diffuser
    // Fins go on after the tint, one every three pixels, or it would cover them.
    tint(whole & box(left, under - 4, -14, under), rubber_light, rubber, ink);
    for (int x = left + 2; x < -14; x += 3) line(x, under - 3, x, under - 1, ink);
  }
  if (has(chrome_trim))
    line(fx, fy + 1, right - 1, fy + 1, chrome_mid), line(-18, ry + 1, left + 1, ry + 1, chrome_mid);
  tint(whole & box(left + 2, ry + 4, left + 5, ry + 4), red, red, red);
}

}  // namespace cars
