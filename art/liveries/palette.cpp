// The colour table: a car is drawn in the colours of column 0, its paint is another column.
#include <algorithm>

#include "art/canvas.h"
#include "art/cars/grid.h"
#include "content/paints.h"

constexpr int tones = 11;

static colour part_of(colour base, double share) {
  return {int(base.r * share + 0.5), int(base.g * share + 0.5), int(base.b * share + 0.5)};
}

static colour tone(const car_paint& p, int row) {
  constexpr double white_in[] = {0.683, 0.5, 0.34, 0.2, 0.09}, left[] = {0.84, 0.68, 0.53, 0.39, 0.26};
  constexpr double matte_left[] = {0.9, 0.81, 0.72, 0.63, 0.56};
  const colour base = p.rgb;
  switch (p.shine) {
    case flat: return base;
    case chrome: {  // the sky and the road in a mirror: light and dark lie side by side
      constexpr double mirror[] = {0.9,  0.4, -0.55, 0.7,  0.2,  0,
                                   -0.4, 0.5, -0.75, -0.3, -0.15};  // white in it, or what is left
      const double k = mirror[row];
      return k < 0 ? part_of(base, -k) : mix(base, white, k);
    }
    case rainbow: return row < 10 ? hue(row * 29, 0.85, 1) : hue(280, 0.9, 0.5);
    case dawn: {
      constexpr colour peach{0xffc890}, rose{0xc85a78}, night{0x1a1a4a};
      return row < 5 ? mix(peach, rose, row / 5.0) : mix(rose, night, (row - 5) / 5.0);
    }
    default:
      if (row < 5) return mix(base, white, white_in[row] * (p.shine == matte ? 0.4 : 1));
      if (row == 5) return base;
      return part_of(base, (p.shine == matte ? matte_left : left)[row - 6]);
  }
}

DRAW(sp_color_pal) {
  for (int column = 0; column < c.w; column++)
    for (int row = 0; row < tones; row++)
      c.replace(column, row, column ? tone(paints[column], row) : colour::of(cars::paint[row]));
}
