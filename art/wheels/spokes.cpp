// One spoke each; the game repeats it round the hub.
#include <algorithm>

#include "art/wheels/polar.h"

// Draws one wedge of a wheel face, with the spoke's middle line pointing up. kind_of turns a rim's
// name into one of these shapes; sp_adv_rims then works out the wedge from the spoke count, paints
// a hub common to all shapes and leaves the rest of each pixel to the switch on the kind. Shapes
// measure in pixels from the spoke's middle line, so they are mirrored unless they use the signed
// turn or angle. A look with one or two spokes holds a whole or half face in a single frame.
enum spoke_kind {
  straight,
  star,
  flared,
  twin,
  branched,
  mesh,
  blade,
  steel,
  window,
  fan,
  petal,
  heart,
  crystal,
  split_star,
  wave,
  slot
};

static spoke_kind kind_of(const rim_look& look) {
  // The first word found anywhere in the name wins, so longer words must stand before those they
  // contain: Turbo Fan comes before Turbo, or it would get slots. Case counts, too: IMPULSE is a
  // wave and Impulse a blade.
  static const std::pair<const char*, spoke_kind> families[] = {{"Steel", steel},
                                                                {"Turbo Fan", fan},
                                                                {"Fans", fan},
                                                                {"Turbo", slot},
                                                                {"TE3", straight},
                                                                {"Volx TE", straight},
                                                                {"Riverside", twin},
                                                                {"Cosmos", split_star},
                                                                {"Wata", window},
                                                                {"LMS", flared},
                                                                {"BBX", mesh},
                                                                {"SPRINT", mesh},
                                                                {"MESH", mesh},
                                                                {"VX MODULAR", mesh},
                                                                {"VIP MOD", twin},
                                                                {"Spiral", blade},
                                                                {"Curve", blade},
                                                                {"Wave", wave},
                                                                {"Meteor", blade},
                                                                {"Bladez", blade},
                                                                {"Shark", blade},
                                                                {"SAKURA", petal},
                                                                {"Sakura", petal},
                                                                {"Valentines", heart},
                                                                {"Glass", crystal},
                                                                {"Unicorn", crystal},
                                                                {"Magnum", flared},
                                                                {"Race Star", star},
                                                                {"Alum Star", star},
                                                                {"Weld", flared},
                                                                {"Delta", slot},
                                                                {"Advent Super", star},
                                                                {"VX Advent", straight},
                                                                {"Spider", branched},
                                                                {"SSM SP1", star},
                                                                {"SSM MK", branched},
                                                                {"Worx", split_star},
                                                                {"Stance", branched},
                                                                {"AV Form", twin},
                                                                {"Genki", branched},
                                                                {"VF", star},
                                                                {"VN4", slot},
                                                                {"VN5", flared},
                                                                {"Carbon", star},
                                                                {"Orbit", window},
                                                                {"KR305", twin},
                                                                {"Advant RG", straight},
                                                                {"Advant GT", split_star},
                                                                {"AR9", flared},
                                                                {"AR8", flared},
                                                                {"Revolfe", blade},
                                                                {"336", split_star},
                                                                {"M77", branched},
                                                                {"S107", twin},
                                                                {"RS7", blade},
                                                                {"RS13", branched},
                                                                {"RS16", star},
                                                                {"F148", split_star},
                                                                {"Magnum", flared},
                                                                {"Hero", star},
                                                                {"A3", petal},
                                                                {"IMPULSE", wave},
                                                                {"Impulse", blade},
                                                                {"Aurora", window},
                                                                {"Forged", flared},
                                                                {"SL ", star},
                                                                {"BASELINE", star},
                                                                {"RACING HEART", twin},
                                                                {"15fiftytwo", slot},
                                                                {"Intergram", window},
                                                                {"VX LUDES", star},
                                                                {"XR", blade},
                                                                {"C1 Vent", wave},
                                                                {"Sebring", window},
                                                                {"Valencia", slot}};
  for (auto& [word, kind] : families)
    if (look.name.find(word) != std::string::npos) return kind;
  // Names without a known word get a shape from a hash, so the same name keeps its shape between
  // runs. The sum may wrap, which is well defined for unsigned.
  unsigned sum = 0;
  for (char c : look.name) sum = sum * 31 + unsigned(c);
  // The order and length of this list decide the outcome: a sum of 65 leaves 2 out of 9 and gives
  // flared. Adding or moving an entry gives other rims a new shape.
  constexpr spoke_kind rest[] = {straight, star, flared, twin, branched, split_star, window, slot, blade};
  return rest[sum % std::size(rest)];
}

DRAW(sp_adv_rims) {
  const rim_look& look = spoke_look(frame);
  if (!look.drawn) return;
  const spoke_kind kind = kind_of(look);
  const int n = look.spokes;
  // Half a wedge in degrees: 36 for five spokes. The count must not be 0.
  const double half = 180.0 / n;
  const colour face = look.face, light = face.light(0.5), shade = face.dark(0.35), deep = face.dark(0.62);
  // These faces run out to 21, over the ring where a lip would show.
  const bool closed = frame == 15 || frame == 16 || frame == 39;
  const double reach = closed ? 21 : 18.3, room = half * M_PI / 180;  // half the wedge, in radians
  const bool whole = n <= 2;

  polar(c, [&](double r, double a) -> colour {
    if (r > reach) return clear;
    // a whole or half face holds several spokes at once
    double turn = a, wedge = half;
    if (whole) {
      // How many spokes one picture holds when the game does not repeat enough wedges to fill the
      // circle.
      const int inside = kind == heart ? 5 : kind == crystal ? 6 : kind == wave ? 7 : kind == window ? 4 : 5;
      wedge = 180.0 / inside;
      // Folds the angle onto the nearest spoke: with five of them, 100 degrees becomes 28.
      turn = std::remainder(a, wedge * 2);
      // Half a face, with one degree more on both sides so that the two halves overlap at the
      // seam.
      if (n == 2 && std::abs(a) > 91) return clear;
    } else if (std::abs(a) > half + 57 / std::max(r, 1.0)) {
      // 57 / r degrees is about 1 px of arc, so neighbouring wedges overlap by that much and leave
      // no crack. At radius 10 a wedge of 36 goes to 41.7; max avoids dividing by zero at the hub.
      return clear;
    }
    const double space = whole ? wedge * M_PI / 180 : room;
    // `across` keeps its sign for the shapes that are not mirrored. `width` is the room up to the
    // wedge's edge: 5.9 px for five spokes at radius 10.
    const double across = r * std::sin(turn * M_PI / 180),
                 width = r * std::sin(std::min(space, M_PI / 2));  // px off the spoke's middle
    const double off = std::abs(across);
    // hub
    if (r < 2.6) return shade;
    if (r < 3.6) return light;
    // Everything below 8 px ends here, so the shapes in the switch start at that radius.
    if (r < 8) return r > 7 ? deep : r > 5.2 && r < 6.8 ? shade : face;
    // Works on the unsigned distance, so one call paints both sides of the spoke: light within the
    // first 0.3 of the way, shade beyond 0.72. The lower limit of 0.1 avoids a division by zero on
    // a very thin bar.
    auto bar = [&](double from, double to) {  // a ridge between two distances from the middle
      const double d = off;
      if (d < from || d > to) return clear;
      const double t = (d - from) / std::max(0.1, to - from);
      return t > 0.72 ? shade : t < 0.3 ? light : face;
    };
    // How far out along the spoke: 0 at radius 8 and 1 at 18. Closed faces go on to 1.3.
    const double t = (r - 8) / 10;
    // Leaves 0.9 px to the neighbour, but never makes a spoke thinner than 1.2 to each side, which
    // matters with many spokes: 20 of them have only 1.25 px of room at radius 8.
    const double most = std::max(1.2, width - 0.9);
    switch (kind) {
      case straight: return bar(0, std::min(most, 2.6));
      // Tapers from 4.8 to 2.2 px on each side; the flared one below does the opposite, from 1.8
      // to 5.4.
      case star: return bar(0, std::min(most, 4.8 - 2.6 * t));
      case flared: return bar(0, std::min(most, 1.8 + 3.6 * t));
      case twin:
        // Two legs with 1.6 px between them, which join into one foot beyond 16.8.
        return r > 16.8                          ? bar(0, std::min(most, 4.2))
               : bar(0.8, std::min(most, 3.2)).a ? bar(0.8, std::min(most, 3.2))
                                                 : clear;
      case branched: {
        if (t < 0.3) return bar(0, std::min(most, 2.2));
        // The branches leave the middle at radius 11 and reach 0.77 of the room at 18.
        const double branch = (t - 0.3) * most * 1.1;
        return std::abs(off - branch) < 1.3 ? (off < branch ? light : shade) : clear;
      }
      case mesh: {
        // Goes from 0 to the full width at radius 13 and back to 0 at 18. Mirrored, this makes a
        // diamond that meets the neighbour's halfway out, and the solid ring beyond 16.6 closes
        // the pattern.
        const double cross = std::abs(std::remainder(t * 2, 2.0)) * width;  // out to the neighbour and back
        if (r > 16.6) return face;
        return std::abs(off - cross) < 1.15 ? (off < cross ? light : face) : clear;
      }
      case blade: {
        // The bend grows with the square of the distance, up to 0.9 of half a wedge, or 32 degrees
        // for five spokes. It uses the signed turn because a blade leans to one side.
        const double bent = r * std::sin((turn - (t * t) * wedge * 0.9) * M_PI / 180);
        if (bent < -std::min(most, 1.4 + t * 1.5) || bent > std::min(most, 2.4)) return clear;
        return bent < 0 ? light : bent > 1.2 ? shade : face;
      }
      case wave: {
        // The half width swings around 2 px, between 0.4 and 3.6, on its way out.
        const double bent = off - 1.6 * std::sin(t * 7);
        return bent < 2 ? (bent < 0.6 ? light : face) : clear;
      }
      case steel: {
        // An oval hole around radius 14.2, 3.8 px long and 4.6 wide: below 1 is inside it, up to
        // 1.5 is its dark rim.
        const double hole = std::hypot((r - 14.2) / 1.9, off / 2.3);
        return hole < 1 ? clear : hole < 1.5 ? deep : r > 17 ? shade : face;
      }
      case window: {
        const double bars = std::min(most, 3.4 - 1.3 * t);
        // Outside 16.4 the bars end in a closed ring, shaded at the joint between two wedges.
        if (r > 16.4) return off > width - 1 ? shade : face;
        return bar(0, bars);
      }
      // Measured in shares of the width, so the blades fill the circle without gaps.
      case fan: return off < width * 0.25 ? light : off < width * 0.7 ? face : deep;
      case slot: {
        // Between 10 and 16.2 the edge draws back by 1.9 px, so two neighbours leave a slot of
        // 3.8; elsewhere they touch.
        const double edge = width - (r > 10 && r < 16.2 ? 1.9 : 0);
        return off > edge ? clear : off > edge - 1 ? deep : off < 1 ? light : face;
      }
      case petal: {  // round, with a notch at its tip
        const double along = (r - 13.2) / 5.8;
        // Widest at radius 13.2 and closed at 7.4 and 19. max stops pow from getting a negative
        // base, which would give no number.
        const double leaf = std::min(most - 0.4, 6.8) * std::pow(std::max(0.0, 1 - along * along), 0.4);
        // A V that starts at 15.4 and widens by 1.1 px to each side per pixel outwards.
        const bool notch = r > 15.4 && off < (r - 15.4) * 1.1;
        return off > leaf || notch     ? clear
               : off > leaf - 1        ? shade
               : off < 0.8 && t < 0.35 ? deep
               : t > 0.5               ? light
                                       : face;
      }
      case heart: {  // its point at the hub
        static const char* const rows[] = {".###.###.", "####.####", "#########", "#########",
                                           ".#######.", "..#####..", "...###...", "....#...."};
        // One cell per pixel: the spoke's middle falls in column 4, and row 0 lies 17.2 to 18.2 px
        // above the hub. floor is needed because a plain cast would pull -0.4 into column 0.
        const int column = int(std::floor(across + 4.5)), row = int(std::floor(18.2 - r * std::cos(turn * M_PI / 180)));
        // The range tests must stand before the lookup, as many pixels of the wedge lie outside
        // the picture.
        if (row >= 0 && row < 8 && column >= 0 && column < 9 && rows[row][column] == '#')
          return row < 2 && column < 4 ? white : face;
        // A short stalk joins the point to the hub.
        return r < 10 && off < 1 ? shade : clear;
      }
      case crystal: {
        const bool inner = r < 13;
        // Takes the raw angle, not the folded one, so facets run on over the whole face. The inner
        // ring is shifted by half a facet, and the sign splits each facet into two tones.
        const double facet = std::remainder(a + (inner ? 15 : 0), 30);
        if (look.name == "Unicorn")  // all colours, once round half the wheel
          return hue((a + 90) * 2 + (inner ? 30 : 0), facet < 0 ? 0.35 : 0.5, 1).see(0.9);
        return (facet < 0 ? (inner ? face : light) : inner ? shade : face).see(0.85);  // cut like a stone
      }
      case split_star: {
        const double outer = std::min(most, 4.4 - 1.4 * t);
        // A slit of 1.8 px opens at radius 10.5, so the spoke starts whole and ends in two.
        return t > 0.25 && off < 0.9 ? clear : bar(0, outer);
      }
    }
    return clear;
  });
}
