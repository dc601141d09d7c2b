// The 187 liveries, as their names say; those whose names say nothing are drawn from their number.
#include <algorithm>

#include "art/liveries/patterns.h"

// Paints the designs that are laid over a car, one for each frame. draw_livery() switches on the
// number: listed frames are built from a ground and pattern painters with later calls on top, the
// rest go to by_number(), which picks scheme, shape and mark from the number. Where a painter
// takes a seed, it is mostly the frame number, which keeps two liveries of one kind apart.
// sp_tex_wraps paints the livery for the car and clears its border, while sp_decals paints the
// same livery on a canvas of its own and cuts a square around the door out of it.
constexpr colour red{0xe02834}, blue{0x2f6fe0}, navy{0x14285a}, sky{0x78c8f8}, teal{0x2fc4bd}, aqua{0x8ef0e4},
    green{0x3cb04a}, lime{0xa8e83c}, yellow{0xf8d830}, orange{0xff8a24}, gold{0xe2b23c}, purple{0x8a48dc},
    violet{0x4a2480}, pink{0xff80c8}, hot{0xff3fa0}, cream{0xf4ecd0}, coal{0x2b2d35}, steel{0xa9afb8}, brown{0x7a4a28},
    olive{0x6a7040};

// A design for names that tell nothing: a ground, one large shape, lines and a mark, chosen by the number
static void by_number(canvas& c, int frame) {
  // Each scheme is ground, main and accent in this order, and there have to be exactly three,
  // since they are read by index.
  static const std::vector<std::vector<colour>> schemes{
      {white, red, coal},   {coal, lime, white},   {navy, orange, white},  {white, blue, red},  {yellow, coal, white},
      {teal, white, hot},   {violet, aqua, white}, {red, white, gold},     {coal, hot, aqua},   {white, green, yellow},
      {sky, white, navy},   {orange, coal, cream}, {cream, brown, orange}, {coal, gold, cream}, {pink, white, purple},
      {green, white, coal}, {steel, red, coal},    {blue, yellow, white}};
  auto dice = [&](int i) { return chance(frame, i, 77); };
  // The factor is just below the number of schemes, 18, so even a throw of 1 gives 17, the last
  // index. A new scheme is never chosen until the factor is raised with it.
  const auto& s = schemes[size_t(dice(8) * 17.99)];
  const colour ground = s[0], main = s[1], accent = s[2];
  // Every fourth number gets no ground of its own, so the design lies on whatever is beneath:
  // frame 25 leaves it out, 26 paints it. Facets and camouflage still bring the ground as one of
  // their colours.
  if (frame % 4 != 1) everywhere(c, [&](int, int) { return ground; });
  // Gives 0 to 8; 8 has no case and falls to the hexagons. The same holds for the marks below,
  // where 4 means speed lines. Changing the factors or the order of the cases would give existing
  // numbers another design.
  switch (int(dice(9) * 8.99)) {
    case 0: sweep(c, main, 40, 50, 70, -6), sweep(c, accent, 112, 50, 5, -6), sweep(c, accent, 34, 50, 3, -6); break;
    case 1:
      // The main colour fills everything below a wave that swings between rows 43 and 57; the
      // throw shifts it sideways. `clear` keeps the ground above it.
      everywhere(c, [&](int x, int y) { return y > 50 + 7 * std::sin(x * 0.03 + dice(1) * 6) ? main : clear; }),
          side_stripe(c, 44, 2, accent);
      break;
    case 2: facets(c, {ground, ground, main, main.dark(0.2), accent}, frame, 14 + int(dice(2) * 8)); break;
    case 3:
      // Five bars, 17 apart from 60 to 128; the main colour takes the first, the middle and the
      // last.
      for (int i = 0; i < 5; i++) sweep(c, i % 2 ? accent : main, 60 + i * 17, 26, 11, 10);
      break;
    case 4: camouflage(c, {ground, main, accent}, frame, 16 + dice(3) * 14); break;
    case 5: sweep(c, main, 128, -60, 120), speed_lines(c, {accent, main}, frame, 22); break;
    case 6: side_stripe(c, 38, 9, main), side_stripe(c, 48, 3, accent), side_stripe(c, 34, 2, accent); break;
    case 7: flames(c, {main, accent}, frame, 120); break;
    default: hexagons(c, {main, accent}, 13, 0.3); break;
  }
  switch (int(dice(10) * 4.99)) {
    // The remainder keeps the number between 1 and 99, so it has two digits at most and is never
    // 0. The next case yields 2 to 98. Frame 118 would wear 20 here and 23 there.
    case 0: roundel(c, std::to_string(frame % 99 + 1), white, coal); break;
    case 1: words(c, std::to_string(frame % 97 + 2), accent, coal); break;
    case 2: checks(c, 57, 2, 4, accent, clear); break;
    // The smaller star goes on top of the larger one and leaves a rim in the accent colour.
    case 3: star(c, door_x, door_y, 12, accent), star(c, door_x, door_y, 7, main); break;
    // The seed differs from the frame, which the large shape with speed lines uses, so a livery
    // that gets both doesn't repeat the same lines.
    default: speed_lines(c, {accent}, frame + 5, 7);
  }
}

// a squadron of no country
static void wing_badge(canvas& c) {
  c.oval(112, 36, 22, 22, gold), c.oval(114, 38, 18, 18, coal);
  // Each bar starts 2 further right and is 4 shorter, which keeps all three centred on x = 123,
  // the middle of the disc.
  for (int i = 0; i < 3; i++) c.rect(117 + i * 2, 43 + i * 3, 12 - i * 4, 2, cream);
}

static void draw_livery(canvas& c, int frame) {
  // Fills the whole canvas, so it has to be the first call of a livery; anything painted before it
  // would be lost.
  auto ground = [&](colour k) { everywhere(c, [&](int, int) { return k; }); };
  switch (frame) {
    case 0:
    // These two frames have no livery and stay empty. sp_decals handles both itself before it
    // would come here.
    case 1: return;
    case 2: return camouflage(c, {0x5e7040, 0x3c4c2a, 0x8a7c50, 0x24301c}, 2);
    case 3: return camouflage(c, {0x5a88a8, 0x2c5478, 0x9cc0d0, 0x1c3450}, 3);
    case 4:
      sweep(c, orange, 30, 60, 60, -14), sweep(c, coal, 92, 60, 8, -14), sweep(c, orange, 106, 60, 16, -14);
      return;
    case 5: return fade(c, {gold, 0xf8dc80, 0x8f6416, coal});
    case 6: return facets(c, {0x6a7450, 0x4a5438, 0x8a8660, 0x2f3826, 0x5a6444}, 6, 13);
    case 7: return weave(c, 0x2c5ca8, 0x163468);
    case 8: return weave(c, 0x4a4e58, 0x26282f);
    case 9: return fade(c, {navy, 0x1c6aa0, teal, aqua});
    case 10: return fade(c, {0xb01850, red, orange, yellow});
    case 11: ground(white), splatter(c, {hot, blue, purple}, 11, 30); return;
    case 12: return splatter(c, {lime, green}, 12, 26);
    case 13: return everywhere(c, [](int x, int y) { return hue(x * 1.7 + y, 0.75, 1); });
    case 14:
      camouflage(c, {0x3a1458, 0x8a2a90, 0xd848a8, 0x200c38}, 14, 24);
      return scatter(c, 14, 60, [&](int x, int y, double d) {
        // The throw of each spot decides what it becomes: a star above 0.85, a white dot above
        // 0.4, a pink one otherwise.
        d > 0.85 ? star(c, x, y, 4, white) : c.dot(x, y, d > 0.4 ? white : pink);
      });
    case 17: ground(coal), sweep(c, gold, 30, 40, 46), claws(c, coal, 66, 46, 3), words(c, "LION", white, coal); return;
    case 18:
      ground(0x8a0c18);
      everywhere(c, [](int x, int y) {
        // Scales in cells of 10 by 5, every other row shifted by half a cell. u runs from -5 to 4
        // across the cell and v down it. In the middle, at u = 0, the sum never passes 4.4, as v
        // ends at 4; at u = 3 it does from v = 3 on, so the dark edge is curved.
        const double u = (x + y / 5 % 2 * 5) % 10 - 5, v = y % 5;
        return u * u * 0.2 + v > 4.4 ? colour(0x5c0810) : clear;
      });
      return flames(c, {orange, yellow}, 18, 80);
    case 19:
      // Turret and barrel come after the rust, so that it doesn't cover them.
      ground(0xa8b0a0), rust(c, 19, 0.55), c.oval(96, 42, 16, 11, 0xd8d4c8), c.rect(110, 46, 32, 3, 0xd8d4c8);
      return;
    case 20:
      for (int i = 0; i < 6; i++) sweep(c, i % 2 ? white : sky, 40 + i * 15, 70 - i * 6, 8, -10);
      return;
    case 21: ground(coal), splatter(c, {0x4a4e59}, 21, 16), words(c, "BAD", red, white); return;
    case 22: ground(white), splatter(c, {coal}, 22, 18), words(c, "BAD", hot, coal); return;
    case 23:
      ground(0x1c1d23), sweep(c, steel, 140, 30, 16), sweep(c, teal, 158, 30, 5),
          c.fill(shape::poly({{84.0, 38.0},
                              {96.0, 46.0},
                              {116.0, 46.0},
                              {128.0, 38.0},
                              {120.0, 52.0},
                              {106.0, 58.0},
                              {92.0, 52.0}}),
                 cream);
      return;
    case 24:
      fade(c, {violet, purple, 0xc890ff}), zigzag(c, yellow, 44, 12, 3, 24), zigzag(c, white, 40, 9, 1, 25);
      return;
    case 28: ground(0x15161b), flames(c, {red, orange, yellow}, 28, 130); return;
    case 29:
    case 62:
      ground(frame == 29 ? pink : aqua);
      // One throw sets kind, size and colour together: 0.2 gives a white heart of size 3 + 1 = 4,
      // 0.8 a white star of size 5.4. The frame is the seed, so the two liveries differ in layout
      // and not just in ground.
      return scatter(c, frame, 34, [&](int x, int y, double d) {
        d < 0.5 ? heart(c, x, y, 3 + int(d * 5), d < 0.25 ? white : hot)
                : star(c, x, y, 3 + d * 3, d < 0.75 ? yellow : white);
      });
    case 30: ground(0x3a3d46), hexagons(c, {gold, steel}, 15, 0.8), words(c, "NUTZ", white, coal); return;
    case 31:
      ground(0x1d5a3c), side_stripe(c, 30, 3, cream), side_stripe(c, 35, 3, cream), roundel(c, "27", cream, coal),
          sweep(c, cream, 176, 0, 6);
      return;
    case 38:
      camouflage(c, {0x4a4e44, 0x2c2f28, 0x6e7264}, 38, 11), scatter(c, 38, 16, [&](int x, int y, double) {
        // Head and jaw first, then the eyes, which would vanish under the head in the opposite
        // order.
        c.oval(x - 4, y - 4, 8, 7, 0xd8d8c8), c.rect(x - 2, y + 2, 4, 3, 0xd8d8c8), c.rect(x - 2, y - 1, 2, 2, ink),
            c.rect(x + 1, y - 1, 2, 2, ink);
      });
      return;
    case 39:
      ground(cream), waves(c, {0xdcecf0, 0x4a86b0, 0x24588a, 0x183a68}, 7),
          scatter(c, 39, 40, [&](int x, int y, double) {
            // Spots outside rows 31 to 45 are dropped, so fewer than 40 may appear; the foam stays
            // on the upper waves.
            if (y > 30 && y < 46) c.rect(x, y, 2, 2, white);
          });
      return;
    case 40: return hexagons(c, {blue, purple, hot, orange}, 11, 0.15);
    case 41: ground(white), sweep(c, red, 44, 40, 34), sweep(c, coal, 80, 40, 7), words(c, "VX", coal, white); return;
    case 42:
    case 65: {
      ground(frame == 42 ? 0x7c8a94 : 0x8a9098), everywhere(c, [&](int x, int y) {
        // Pale below row 48. Above that, thin seams lie on every 31st column and on row 41, and
        // the rest keeps the ground.
        return y > 48 ? colour(0xb4bec4) : (x % 31 == 0 || y == 41) ? colour(0x5a666e) : clear;
      });
      // Frame 65 ends here, so the stripes, the badge and the mouth belong to 42 alone. The comma
      // joins two calls in a single return, which works because neither result is used.
      if (frame == 65) return words(c, "35", 0x4a545c, clear), sweep(c, 0x5a666e, 150, 16, 2);
      for (int i = 0; i < 5; i++) sweep(c, i % 2 ? coal : white, 76 + i * 6, 0, 6);
      return wing_badge(c), shark_mouth(c);
    }
    case 43:
      // The height of the spot is ignored: each stalk runs from row 3 to 67, with a dark joint in
      // every row divisible by 13. Where stalks overlap, the later one wins.
      ground(0xd8e8b0), scatter(c, 43, 17, [&](int x, int, double d) {
        const colour k = d < 0.5 ? colour(0x5c9a3c) : colour(0x3c7a30);
        for (int y = 3; y < 68; y++)
          c.rect(x, y, 5, 1, y % 13 == 0 ? colour(0x2a5a24) : k), c.rect(x + 1, y, 1, 1, 0x9cd070);
        c.fill(shape::poly({{x + 5.0, 30.0}, {x + 20.0, 24.0}, {x + 14.0, 32.0}}), k);
      });
      return;
    case 44: ground(0x8a4a1c), camouflage(c, {0x8a4a1c, 0x6a3412, 0xb06a30}, 44, 9), claws(c, coal, 96, 46, 5); return;
    case 45:
      ground(0x2a1838);
      return scatter(c, 45, 20, [&](int x, int y, double d) {
        // Below 0.5 the spot becomes a pumpkin, with its face painted after the body, otherwise a
        // bat.
        if (d < 0.5)
          c.oval(x - 5, y - 4, 11, 9, orange), c.rect(x, y - 6, 2, 3, green), c.rect(x - 3, y - 1, 2, 2, ink),
              c.rect(x + 2, y - 1, 2, 2, ink), c.rect(x - 2, y + 2, 5, 1, ink);
        else
          c.fill(shape::poly({{x - 8.0, y - 2.0},
                              {x - 2.0, y + 0.0},
                              {x + 0.0, y - 3.0},
                              {x + 2.0, y + 0.0},
                              {x + 8.0, y - 2.0},
                              {x + 4.0, y + 4.0},
                              {x - 4.0, y + 4.0}}),
                 0x8a48dc);
      });
    case 46: ground(white), words(c, "1", red, coal), sweep(c, red, 160, 20, 10), sweep(c, coal, 174, 20, 4); return;
    case 47: return facets(c, {0x6a30b0, 0x8a50d8, 0xb080f0, 0x4a1c88, 0xd8b8ff}, 47, 11);
    case 48:
      ground(cream), side_stripe(c, 40, 6, blue), side_stripe(c, 48, 3, red), roundel(c, "8", white, coal),
          rust(c, 48, 0.36);
      return;
    case 49:
      ground(blue), side_stripe(c, 24, 4, white), side_stripe(c, 31, 4, white), side_stripe(c, 56, 2, white);
      return;
    case 50:
      fade(c, {violet, blue, teal}), scatter(c, 50, 170, [&](int x, int y, double d) {
        // The comparison adds 1 to the width when the throw is above 0.8, so a few of the gold
        // stars are two pixels wide and the others one.
        c.rect(x, y, 1 + (d > 0.8), 1, d < 0.3 ? white : d < 0.6 ? aqua : gold);
      });
      return;
    case 51: ground(0xe8e4dc), splatter(c, {0xa00c14, 0x7a0810}, 51, 34, 10); return;
    case 54:
      ground(0xf8dce8), scatter(c, 54, 26, [&](int x, int y, double d) {
        blossom(c, x, y, 3 + d * 4, d < 0.5 ? 0xff9ac0 : 0xffffff, hot);
      });
      return;
    case 55: ground(hot), animal_stripes(c, 0x2a0c20, 55); return;
    case 56:
    case 111: {
      // Both frames share the arms below; this picks just the water, a fade for 56 and a flat tone
      // for 111.
      frame == 56 ? fade(c, {0x0c2c4a, 0x14506a, 0x1c7a80}) : ground(0x0e3440);
      const colour arm = frame == 56 ? colour(0x5cc08a) : teal;
      // Each arm is a chain of discs so close together that they merge. t goes from the root at 0
      // to the tip at 1.
      for (int i = 0; i < 6; i++)
        for (double t = 0; t < 1; t += 0.004) {
          // The arms start at x = 206 and each is 12 longer than the one before, so the last ends
          // near x = 36. The wave is multiplied by t, which holds the root still and lets the tip
          // swing. The radius shrinks from 6 to 1.
          const double x = 206 - t * (110 + i * 12), y = 24 + i * 7 + 9 * std::sin(t * (7 + i) + i) * t * 1.6,
                       r = 5 * (1 - t) + 1;
          c.oval(int(x - r), int(y - r), int(2 * r), int(2 * r), arm);
          // t * 250 counts the steps, so a sucker comes about every 14 of them. They stop at t =
          // 0.8, where the radius falls to 2 and a sucker would be as wide as the arm's half.
          if (int(t * 250) % 14 == 0 && r > 2) c.rect(int(x), int(y + r * 0.3), 2, 2, arm.light(0.6));
        }
      return;
    }
    // Two seeds for the two nets; with the same one the second colour would hide the first.
    case 57: ground(0x0c1c2c), circuits(c, aqua, 57), circuits(c, hot, 58); return;
    case 58: fade(c, {orange, yellow, white}), animal_stripes(c, coal, 58); return;
    case 59:  // cats have walked over it
      ground(0xffd8b0);
      return scatter(c, 59, 15, [&](int x, int y, double d) {
        const colour k = d < 0.5 ? brown : orange;
        c.oval(x - 4, y, 9, 7, k);
        // Three toes, 4 pixels apart, the middle one a pixel higher, painted above the pad.
        for (int toe = 0; toe < 3; toe++) c.oval(x - 5 + toe * 4, y - (toe == 1 ? 5 : 4), 3, 4, k);
      });
    case 60:
      ground(olive), everywhere(c, [](int, int y) { return y > 54 ? colour(0x9aa494) : clear; }), wing_badge(c),
          shark_mouth(c);
      return;
    case 61: camouflage(c, {0xc8f020, 0x30e060, 0xf8f840, 0x18a890}, 61, 20), splatter(c, {0x20281c}, 61, 10); return;
    case 66:
      ground(navy), sweep(c, orange, 10, 30, 12), sweep(c, orange, 182, 30, 12),
          words(c, "BRIMVALE", white, orange, 108, 45);
      return;
    case 67:
      ground(cream), sweep(c, teal, 10, 30, 12), sweep(c, hot, 182, 30, 12), words(c, "BRIMVALE", hot, navy, 108, 45);
      return;
    case 69:
      // The dark half ends at row 40, and the steel stripe starts at 41, right on the border of
      // the two colours.
      everywhere(c, [](int, int y) { return y < 41 ? coal : white; }), side_stripe(c, 41, 1, steel),
          words(c, "POLICE", coal, clear, 110, 52);
      return;
    case 70:
      ground(red), sweep(c, white, 60, 50, 20), sweep(c, yellow, 84, 50, 8), words(c, "MAX", white, coal);
      return;
    case 71: ground(white), circuits(c, blue, 71), circuits(c, coal, 72); return;
    case 72: ground(coal), sweep(c, lime, 50, 80, 24, -20), speed_lines(c, {lime, white}, 72, 18); return;
    case 73: ground(white), sweep(c, hot, 50, 80, 24, -20), speed_lines(c, {hot, coal}, 73, 18); return;
    case 74: ground(coal), sweep(c, red, 60, 40, 30), sweep(c, white, 94, 40, 6), roundel(c, "74", white, coal); return;
    case 75:
      ground(cream), side_stripe(c, 36, 12, 0x7a2440), side_stripe(c, 50, 2, 0x7a2440), roundel(c, "61", white, coal);
      return;
    case 76:
      ground(navy),
          scatter(c, 76, 30, [&](int x, int y, double d) { star(c, x, y, 3 + d * 6, d < 0.7 ? white : yellow); });
      return;
    case 77:
      fade(c, {0x1c2430, 0x3c5068, 0x8aa4b8}), zigzag(c, white, 40, 16, 2, 77), speed_lines(c, {0xb4c8d8}, 77, 30);
      return;
    case 81:  // a bang, as in comics
      ground(violet), dots(c, purple, 8, 2);
      // Largest first, since each star covers the middle of the one before. The second call with
      // the size negated turns the star over, so the points of both make up a denser burst.
      for (auto [size, k] : {std::pair{31.0, coal}, {27.0, yellow}, {17.0, orange}})
        star(c, door_x, door_y, size, k), star(c, door_x, door_y, -size, k);
      return;
    case 82:
      ground(0x5a1c38), side_stripe(c, 30, 2, cream), side_stripe(c, 58, 4, cream), sweep(c, cream, 160, 20, 6),
          roundel(c, "38", cream, 0x5a1c38);
      return;
    case 86:  // cutlery
      // Each part is first painted in coal and then again in white, one pixel smaller on every
      // side, which leaves a dark outline.
      ground(purple), c.oval(78, 38, 24, 17, coal), c.rect(98, 44, 48, 5, coal), c.oval(79, 39, 22, 15, white),
          c.rect(99, 45, 46, 3, white), c.oval(83, 42, 12, 7, steel);
      return;
    case 87:
      ground(cream), sweep(c, teal, 40, 40, 40), sweep(c, orange, 82, 40, 12), checks(c, 57, 2, 4, coal, clear);
      return;
    case 90:
      ground(white), sunrays(c, pink, 100, 50, 9), heart(c, 100, 46, 12, white), heart(c, 100, 46, 9, hot);
      return;
    case 91: ground(steel), splatter(c, {hot, yellow, teal, purple, lime}, 91, 46, 7); return;
    case 92:
    case 93:
      ground(0xf8c010), checks(c, 37, 2, 4, coal, clear), words(c, "TAXI", coal, clear, 108, 53, 48);
      // The two cabs differ in the rust alone; it comes last and so lies over the checks and the
      // word as well.
      if (frame == 92) rust(c, 92, 0.42);
      return;
    case 96: return pixels_of(c, {0x3c4438, 0x6a7260, 0x9aa08c, 0x24282a, 0x545c4c}, 96, 4);
    case 97:
      fade(c, {0x141030, 0x3a2a6a, 0xb05a90}), c.oval(150, 20, 22, 22, 0xffe8b0),
          scatter(c, 97, 11, [&](int x, int y, double d) {
            const double s = 5 + d * 7;
            // The coordinates are doubles, and a braced list refuses an int variable without a
            // conversion; hence double(x) wherever nothing with a decimal point is added. All
            // other terms grow with s, so the bat keeps its proportions at any size from 5 to 12.
            c.fill(shape::poly({{x - s * 1.6, y - s * 0.5},
                                {x - s * 0.5, y - s * 0.2},
                                {double(x), y - s * 0.5},
                                {x + s * 0.5, y - s * 0.2},
                                {x + s * 1.6, y - s * 0.5},
                                {x + s * 0.4, y + s * 0.25},
                                {double(x), y + s * 0.8},
                                {x - s * 0.4, y + s * 0.25}}),
                   ink);
          });
      return;
    case 98:
      fade(c, {0x3c6a8a, 0xe8a070, 0xf8d8a0}), scatter(c, 98, 9, [&](int x, int, double d) {
        const double w = 8 + d * 8;
        // The height of the spot is ignored, so the houses stand side by side on row 60. Half
        // their width is 8 to 16, while the ridge stays at row 38 and the eaves at 48.
        c.fill(shape::poly({{x - w, 60.0}, {x - w, 48.0}, {double(x), 38.0}, {x + w, 48.0}, {x + w, 60.0}}), 0x4a3040),
            c.rect(x - 2, 50, 4, 5, yellow);
      });
      return;
    case 99:
      ground(0xffd8c0), scatter(c, 99, 20, [&](int x, int y, double d) {
        const int r = 4 + int(d * 6);
        c.oval(x - r, y - r, 2 * r, 2 * r, 0xff9a80), c.line(x, y - r + 1, x, y + r - 2, 0xe86a58),
            c.rect(x, y - r - 2, 5, 2, green);
      });
      return;
    case 100:
    case 103:
    case 107:
    case 108: {  // two long ribbons
      // The type is spelled out because a bare braced list can't be an operand of `?:`. Frames 107
      // and 108 fade, 100 and 103 have a flat ground.
      if (frame >= 107)
        fade(c, frame == 107 ? std::vector<colour>{0x2c3440, 0x5a6a78, white}
                             : std::vector<colour>{violet, purple, white});
      else ground(frame == 100 ? 0xe4e8ec : 0x3a4450);
      for (int i = 0; i < 2; i++)
        everywhere(c, [&](int x, int y) {
          // The second ribbon lies 14 rows lower and its wave is shifted, so they don't run in
          // parallel.
          const double m = 36 + i * 14 + 7 * std::sin(x * 0.035 + i * 1.4);
          // The ribbon widens with x: half its width is 2 at the left end and 6.4 at x = 200.
          // Within one pixel of the middle line it's yellow, and outside the width the ground
          // remains.
          return std::abs(y - m) < 2 + x * 0.022 ? (std::abs(y - m) < 1 ? yellow : orange) : clear;
        });
      return side_stripe(c, 63, 2, blue), star(c, 172, 40, 6, blue);
    }
    case 104: return fade(c, {violet, purple, 0xd0a0ff, white});
    case 105: return fade(c, {0x28204a, 0x8a3a70, 0xf08a60, 0xffd890});
    case 106:
      ground(0xd8a468), dots(c, 0xa06a34, 9, 1.4),
          everywhere(c, [](int x, int y) { return x % 27 == 0 || y == 36 ? colour(0xb8824a) : clear; });
      return;
    case 109: return fade(c, {0x0c3c44, teal, aqua, white});
    case 110:
      ground(0x1c2430), sweep(c, teal, 40, 60, 34, -10), zigzag(c, white, 46, 11, 2, 110), words(c, "VX", white, teal);
      return;
    case 113:
      // Both gold lines lie on the red stripe and must follow it.
      ground(0x1f6a3a), side_stripe(c, 42, 8, red), side_stripe(c, 44, 1, gold), side_stripe(c, 47, 1, gold),
          scatter(c, 113, 40, [&](int x, int y, double) { c.rect(x, y, 2, 2, white); });
      return;
    case 114: ground(0x1a1414), tribal(c, orange, red); return;
    case 115: return fade(c, {aqua, blue, hot, yellow});
    case 116:
    case 137:
      fade(c, frame == 116 ? std::vector<colour>{0x14344a, 0x2c6a80} : std::vector<colour>{0x5a3a28, 0xa8784c});
      return scatter(c, frame, 12, [&](int x, int y, double d) {
        // The throw decides how many rings there are: at 0.5 the limit is 16, so radii 4, 8 and 12
        // are drawn, and at 0 just the first. They are twice as wide as high, like ripples seen at
        // an angle.
        for (int r = 4; r < 8 + d * 16; r += 4) c.ring(x - r * 2, y - r, r * 4, r * 2, 1, frame == 116 ? sky : cream);
      });
    case 117:
    case 131:
      // The same pair of stripes, 28 apart, sits at 120 on frame 117 and at 50 on 131. The frame
      // also seeds the camouflage.
      camouflage(c, {0x4c7038, 0x6c9448, 0x385428}, frame, 18), sweep(c, 0xe07a30, frame == 117 ? 120 : 50, 44, 26, 10),
          sweep(c, cream, frame == 117 ? 148 : 78, 44, 7, 10);
      return;
    case 119:  // over the sea
      fade(c, {0x3c4c8c, 0xc86c90, 0xffb070}), c.oval(86, 32, 44, 44, 0xffe08a), c.oval(91, 37, 34, 34, 0xfff4c8);
      // The sky stays above row 54; painting the sea afterwards cuts off the lower part of the
      // sun. Its reflection lies under the sun's centre, x = 108, on every third row, and y * 7 %
      // 12 frays its width: less than 20 to either side on row 54, 23 on row 57 and 26 on row 60.
      return everywhere(c, [](int x, int y) {
        return y < 54                                                ? clear
               : std::abs(x - 108) < 26 - (y * 7 % 12) && y % 3 == 0 ? colour(0xffd890)
                                                                     : colour(0x28406c);
      });
    case 126:
      ground(0x24402a), scatter(c, 126, 36, [&](int x, int y, double d) {
        const double s = 6 + d * 8;
        c.fill(
            shape::smooth({{double(x), double(y)}, {x + s, y - s * 0.5}, {x + s * 2, double(y)}, {x + s, y + s * 0.3}}),
            d < 0.5 ? colour(0x3c7a3c) : colour(0x5a9a48));
      });
      return;
    // The whole division comes first, which makes blocks of 10 pixels instead of a smooth run.
    // Each moves the hue on by 36, so ten blocks make 360.
    case 127: return everywhere(c, [](int x, int) { return hue(x / 10 * 36, 0.8, 1); });
    case 128:
      return everywhere(c, [](int x, int y) {
        // Brushed metal: whole divisions give streaks one row high, 23 pixels long for the coarse
        // grain and 5 for the fine. The seeds differ so that the two don't line up. The grey stays
        // between 168 and 232.
        return grey(168 + int(50 * chance(x / 23, y, 128)) + int(14 * chance(x / 5, y, 129)));
      });
    case 129:
      ground(coal), sweep(c, orange, 70, 30, 14), sweep(c, cream, 88, 30, 14), words(c, "TK", white, coal);
      return;
    case 130:
      ground(0xd8ecf4), scatter(c, 130, 9, [&](int x, int y, double d) {
        const double s = 7 + d * 6;
        const colour k = d < 0.5 ? red : gold;
        // Three pieces share the row of the spot as an edge; the lighter and the darker tone make
        // them look folded.
        c.fill(shape::poly({{x - s, double(y)}, {double(x), y - s}, {x + s * 0.4, double(y)}}), k),
            c.fill(shape::poly({{x - s * 0.2, double(y)}, {x + s * 1.5, y - s * 0.6}, {x + s * 0.4, y + s * 0.5}}),
                   k.light(0.4)),
            c.fill(shape::poly({{x - s, double(y)}, {x + s * 0.4, double(y)}, {x - s * 0.1, y + s * 0.6}}),
                   k.dark(0.25));
      });
      return;
    case 132:
      ground(navy), side_stripe(c, 50, 4, white), side_stripe(c, 56, 2, white), c.rect(104, 32, 3, 20, white),
          c.ring(100, 25, 11, 9, 2, white), c.rect(97, 36, 17, 2, white), c.ring(94, 36, 23, 18, 3, white),
          c.wipe(94, 34, 2, 8), c.rect(94, 34, 2, 8, navy);
      return;
    case 133: ground(white), waves(c, {0x5a6a88, 0x2c3850, 0x141a2a}, 8); return;
    case 134: ground(0x141a2a), waves(c, {0xe0e8f0, 0xb82838, 0x6a1420}, 8); return;
    case 135:
      ground(orange), sweep(c, navy, 30, 30, 44), roundel(c, "27", white, navy), sweep(c, white, 170, 20, 5);
      return;
    case 136:
      ground(yellow),
          c.fill(shape::poly({{84.0, 26.0},
                              {124.0, 26.0},
                              {110.0, 42.0},
                              {132.0, 42.0},
                              {88.0, 66.0},
                              {100.0, 48.0},
                              {76.0, 48.0}}),
                 coal),
          words(c, "ZAP", coal, white);
      return;
    case 138:
      ground(0xd0ecf8), scatter(c, 138, 18, [&](int x, int y, double d) {
        const int w = 16 + int(d * 40);
        c.rect(x, y, w, 2, white), c.ring(x + w - 3, y - 5, 7, 7, 2, white), c.rect(x + 6, y + 4, w / 2, 1, sky);
      });
      return;
    case 139: ground(0xb8b4ac), splatter(c, {hot, yellow, teal, purple}, 139, 36, 9), rust(c, 139, 0.36); return;
    case 140: fade(c, {0x400808, red, orange}), flames(c, {orange, yellow, white}, 140, 170); return;
    case 141: ground(0x1c1c20), splatter(c, {0x8a0c14}, 141, 16, 8), claws(c, red, 80, 46, 6); return;
    case 142:
      ground(cream), c.oval(60, 22, 40, 40, red), c.rect(96, 30, 34, 22, blue),
          c.fill(shape::poly({{120.0, 64.0}, {150.0, 20.0}, {176.0, 64.0}}), yellow), c.line(50, 60, 190, 26, coal, 2),
          c.ring(136, 34, 22, 22, 2, coal), dots(c, clear, 9, 1);
      return;
    case 143:
    case 144: {
      const colour base = frame == 143 ? colour(0x8ac8f0) : colour(0x4a2c1c), line = frame == 143 ? white : cream;
      ground(base), side_stripe(c, 46, 7, line), side_stripe(c, 55, 2, line), sweep(c, line, 30, 20, 8),
          sweep(c, line, 42, 20, 3), sunrays(c, line, 190, 40, 9);
      return;
    }
    // Same place and same seed, so both lines take the same course, and the thin white one runs
    // inside the wide yellow one.
    case 145: ground(navy), zigzag(c, yellow, 44, 14, 4, 145), zigzag(c, white, 44, 14, 1, 145); return;
    case 146: ground(red), dots(c, white, 12, 3.4); return;
    case 147: return everywhere(c, [](int x, int) { return x / 9 % 2 ? white : blue; });
    case 148:
      ground(white), side_stripe(c, 40, 4, green), side_stripe(c, 45, 4, gold), roundel(c, "73", white, coal);
      return;
    case 149: ground(0xd8402c), side_stripe(c, 54, 9, white), words(c, "210", white, coal); return;
    case 150:
      ground(0xc02030), dots(c, white, 14, 3.4), everywhere(c, [](int x, int y) {
        // Green dots appear where both the column and the row of the 14 pixel cell are odd, thus
        // in one cell out of four, within 3 pixels of its middle.
        return y / 14 % 2 && x / 14 % 2 && std::hypot(x % 14 - 7, y % 14 - 7) < 3 ? green : clear;
      });
      return;
    case 151:
      fade(c, {0x3c78b0, sky, white}), scatter(c, 151, 40, [&](int x, int y, double d) {
        const int r = 2 + int(d * 4);
        c.rect(x - r, y, 2 * r + 1, 1, white), c.rect(x, y - r, 1, 2 * r + 1, white),
            c.line(x - r + 1, y - r + 1, x + r - 1, y + r - 1, white),
            c.line(x - r + 1, y + r - 1, x + r - 1, y - r + 1, white);
      });
      return;
    case 152:
      ground(0x2c6aa8), everywhere(c, [](int x, int y) { return y > 57 + 2 * std::sin(x * 0.1) ? white : clear; }),
          scatter(c, 152, 9, [&](int x, int, double) {
            // Only x is taken from the spot, so all the snowmen stand at the same height. Hat,
            // eyes and scarf come after the balls they lie on.
            c.oval(x - 6, 46, 12, 12, white), c.oval(x - 4, 38, 9, 9, white), c.rect(x - 2, 41, 1, 2, ink),
                c.rect(x + 1, 41, 1, 2, ink), c.rect(x, 43, 4, 1, orange), c.rect(x - 4, 37, 9, 1, ink),
                c.rect(x - 2, 33, 5, 4, ink), c.rect(x - 4, 46, 9, 2, red);
          });
      return;
    case 153:
      ground(0x1f7a44), sweep(c, red, 96, 0, 12), sweep(c, gold, 101, 0, 2), side_stripe(c, 42, 9, red),
          side_stripe(c, 46, 1, gold), c.oval(84, 32, 18, 13, red), c.oval(104, 32, 18, 13, red),
          c.oval(98, 37, 9, 9, gold);
      return;
    case 154: ground(purple), splatter(c, {violet}, 154, 16), words(c, "DOPE", lime, coal); return;
    case 158:
      ground(orange),
          everywhere(c,
                     [](int x, int y) {
                       const double u = (x + y / 6 % 2 * 6) % 12 - 6, v = y % 6;
                       // Scales as in the lion-free red livery above, here in cells of 12 by 6 and
                       // with two tones. At u = 3 a v of 3 gives 4.44, the light line, and a v of
                       // 4 gives 5.44, the dark edge below it. The higher limit must be tested
                       // first, or the dark tone would never appear.
                       const double d = u * u * 0.16 + v;
                       return d > 5 ? colour(0xd05a10) : d > 4 ? colour(0xffc070) : clear;
                     }),
          sweep(c, white, 150, 14, 9), sweep(c, white, 70, 14, 9);
      return;
    case 159:
      ground(0x5a4a3a), camouflage(c, {0x5a4a3a, 0x463828, 0x6e5c48}, 159, 8),
          scatter(c, 159, 26, [&](int x, int y, double d) {
            const colour k = d < 0.4 ? aqua : d < 0.7 ? gold : red;
            c.fill(
                shape::poly({{double(x), y - 4.0}, {x + 4.0, double(y)}, {double(x), y + 4.0}, {x - 4.0, double(y)}}),
                k),
                c.dot(x - 1, y - 1, white);
          });
      return;
    case 160:
      ground(0xe8b860), everywhere(c, [](int x, int y) {
        const double n = noise(x / 5.0, y / 4.4, 160);
        // Dark patches with a brown border: the border is the band between 0.58 and 0.66 around
        // each patch, so the higher limit has to be tested first.
        return n > 0.66 ? colour(0x3a2410) : n > 0.58 ? colour(0xa8702c) : clear;
      });
      return;
    case 161:
      return everywhere(c, [](int x, int) {
        // A pencil across the whole car, tested from the ends inwards: lead beyond 196, wood
        // beyond 176, rubber below 44, its steel band below 54. What remains is the shaft, with a
        // dark line two pixels wide every 18, for instance at 72 and 90. The order matters, since
        // `x < 54` is also true of the rubber.
        return x > 196            ? coal
               : x > 176          ? colour(0xe8c48c)
               : x < 44           ? colour(0xe86a70)
               : x < 54           ? steel
               : (x / 2) % 9 == 0 ? colour(0x6a30b0)
                                  : colour(0x8a48dc);
      });
    case 162: fade(c, {coal, 0x3a2a4a}), flames(c, {purple, hot, orange}, 162, 150); return;
    case 163:
      ground(white), sweep(c, hot, 40, 60, 30, 20), sweep(c, gold, 74, 60, 4, 20), checks(c, 57, 2, 4, coal, clear),
          heart(c, 150, 42, 8, hot);
      return;
    case 164: ground(0x222630), sweep(c, blue, 60, 50, 40), words(c, "BCL", white, coal); return;
    case 165:
      ground(white), sweep(c, 0x1c8a5a, 40, 50, 30, -16), sweep(c, 0x1c8a5a, 76, 50, 8, -16),
          words(c, "BN", coal, white);
      return;
    case 166:
      ground(0x5a2a8a), sweep(c, yellow, 40, 50, 30, -16), sweep(c, yellow, 76, 50, 8, -16),
          words(c, "BN", yellow, coal);
      return;
    case 167:
      ground(steel),
          everywhere(c,
                     [](int x, int y) {
                       // Seams on every 24th column and 17th row, and a rivet 3 pixels right of
                       // and below each crossing.
                       return x % 24 == 0 || y % 17 == 0   ? colour(0x6a717d)
                              : x % 24 == 3 && y % 17 == 3 ? colour(0x4a4e59)
                                                           : clear;
                     }),
          c.round(88, 36, 40, 22, 3, coal), c.rect(96, 42, 7, 6, aqua), c.rect(113, 42, 7, 6, aqua),
          c.rect(98, 52, 20, 2, aqua);
      return;
    case 168:
      ground(0x8a1420), scatter(c, 168, 12, [&](int x, int y, double d) {
        const int r = 5 + int(d * 4);
        c.oval(x - r, y - r, 2 * r, 2 * r, gold), c.rect(x - 2, y - 2, 4, 4, 0x8a1420);
      });
      return;
    case 169:
      ground(0xd8dce0),
          everywhere(c, [](int x, int y) { return (x / 16 + y / 16) % 3 == 0 ? colour(0xe8402c) : clear; }),
          side_stripe(c, 56, 4, coal);
      return;
    case 170:
    case 171: {  // a rocket on its way to the nose
      const colour base = frame == 170 ? colour(0xe8e4dc) : coal, k = frame == 170 ? hot : teal;
      ground(base), sweep(c, k, 40, 30, 24);
      // The fins come before the body, which covers their inner part.
      c.fill(shape::poly({{90.0, 36.0}, {104.0, 42.0}, {104.0, 53.0}, {90.0, 59.0}, {95.0, 47.5}}), k.dark(0.3));
      c.fill(shape::smooth({{94.0, 42.0}, {118.0, 39.0}, {136.0, 47.5}, {118.0, 56.0}, {94.0, 53.0}}), k);
      // The window takes the colour of the ground and so looks like a hole through the rocket.
      c.oval(114, 44, 7, 7, base), c.fill(shape::poly({{93.0, 44.0}, {78.0, 47.5}, {93.0, 51.0}}), orange);
      return;
    }
    case 172:
      ground(0x1c1d23), c.oval(92, 24, 34, 28, 0xe8e6da), c.rect(100, 46, 18, 12, 0xe8e6da), c.oval(97, 34, 10, 9, ink),
          c.oval(112, 34, 10, 9, ink), c.fill(shape::poly({{109.0, 44.0}, {106.0, 49.0}, {112.0, 49.0}}), ink);
      // Four dark gaps, 4 pixels apart, divide the jaw into teeth; they need the jaw painted
      // before them.
      for (int i = 0; i < 4; i++) c.rect(103 + i * 4, 51, 1, 7, ink);
      flames(c, {0x4a4e59}, 172, 60);
      return;
    case 186:
      fade(c, {white, 0xc8ecfc, 0x68b8e8, 0x2c6aa8}), scatter(c, 186, 34, [&](int x, int y, double d) {
        // One throw sets both length and tone: the upper tip reaches 8 to 18 pixels above the
        // spot, and the shorter crystals are the lighter ones.
        c.fill(shape::poly(
                   {{double(x), y - 8 - d * 10}, {x + 3.0, double(y)}, {double(x), y + 3.0}, {x - 3.0, double(y)}}),
               d < 0.5 ? colour(0xe8faff) : colour(0x9ad8f4));
      });
      return;
    // Numbers without a case get a design here. Adding a case for one of them replaces the design
    // it has had so far.
    default: by_number(c, frame);
  }
}

DRAW(sp_tex_wraps) {
  draw_livery(c, frame);
  // Wiping has to come last, because grounds and patterns run right up to the border. What is
  // sampled outside then finds clear pixels instead of smearing the colours of the livery.
  c.wipe(0, 0, c.w, 1), c.wipe(0, c.h - 1, c.w, 1), c.wipe(0, 0, 1, c.h),
      c.wipe(c.w - 1, 0, 1, c.h);  // sampled beyond the edge
}

// Left empty on purpose: a picture without any paint.
DRAW(sp_tex_wrap_blank) {}

// A piece of vinyl with the livery on it, one corner turned up
DRAW(sp_decals) {
  if (frame == 0) {
    c.round(8, 8, 108, 108, 6, 0x8a8f9a), c.round(11, 11, 102, 102, 4, 0xe4e6ea);
    // Slanted lines, kept inside the square from 12 to 111 by the limits. For i = 96 the line runs
    // from (12, 108) to (108, 12); for i = 112 both ends are held at the border, (24, 111) and
    // (111, 24).
    for (int i = 0; i < 200; i += 16)
      c.line(std::max(12, i - 88), std::min(i + 12, 111), std::min(i + 12, 111), std::max(12, i - 88), 0xd0d4da);
    return;
  }
  constexpr int x = 30, y = 30, size = 64;
  c.round(x - 2, y - 2, size + 4, size + 4, 4, ink);
  // Frame 1 has no livery to cut a piece from, as draw_livery() paints nothing for it, so it gets
  // a palette and a brush instead.
  if (frame == 1) {
    c.round(x, y, size, size, 3, 0xf4ecd0);
    c.fill(shape::smooth({{40, 62}, {48, 42}, {70, 38}, {86, 50}, {82, 70}, {66, 72}, {64, 82}, {48, 80}}),
           bands({0xd8a468, 0xc08a50, 0xa06a34}));
    constexpr colour spots[] = {red, yellow, blue, green};
    for (int i = 0; i < 4; i++) c.oval(50 + i * 8, 47 + i % 2 * 4, 7, 7, spots[i]);
    c.line(52, 84, 84, 44, 0x5a3a20, 3), c.line(84, 44, 89, 37, hot, 5);
    return;
  }
  // A canvas of its own, because the liveries use coordinates of the whole car side and would
  // spill over this small picture.
  canvas livery(220, 70);
  draw_livery(livery, frame);
  // The grey stands in for the car's body wherever a livery is bare, so it must be laid down
  // before the copy.
  c.rect(x, y, size, size, 0x9aa2ae);
  // Copied pixel for pixel, without scaling: 32 columns to the left of the door's middle and 32
  // from it on, and rows 3 to 66 of 70, which leaves out the upper and lower border.
  for (int py = 0; py < size; py++)
    for (int px = 0; px < size; px++) c.dot(x + px, y + py, livery.get(door_x - 32 + px, 3 + py));
  // The turned corner takes two triangles. The dark one covers the square's corner beyond the line
  // from (94, 80) to (80, 94); the white one shares that line and has its tip at (82, 82), which
  // reads as the flap folded inwards.
  c.fill(shape::poly({{double(x + size), double(y + size - 14)},
                      {double(x + size), double(y + size)},
                      {double(x + size - 14), double(y + size)}}),
         0x3a3d46);
  c.fill(shape::poly({{double(x + size), double(y + size - 14)},
                      {double(x + size - 12), double(y + size - 12)},
                      {double(x + size - 14), double(y + size)}}),
         white);
}
