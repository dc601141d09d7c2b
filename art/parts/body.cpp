// Paint, seats, wings, lamps and panels.
#include <algorithm>

#include "art/cars/kits.h"
#include "art/letters.h"
#include "art/parts/shop.h"
#include "content/paints.h"

DRAW(sp_paint) {
  half_size(c, [&](canvas& s) {
    // Frame n shows paints[n - 1], so frame may not exceed the number of paints. Frame 0 has no
    // paint of its own and borrows the first, just for the two ovals further down.
    const car_paint& p = paints[std::max(frame, 1) - 1];
    const colour base = p.rgb;
    // a spray can: cap, shoulder, body in its colour
    const paint round_steel =
        bands_across({steel.dark, steel.mid, steel.light, white, steel.light, steel.mid, steel.mid, steel.dark});
    s.round(27, 3, 8, 6, 2, bands({white, 0xe4e6ea, 0xb4bac3})), s.rect(27, 5, 2, 1, ink);
    s.rect(25, 9, 12, 2, round_steel);
    s.fill(shape::smooth({{25.0, 11.0}, {37.0, 11.0}, {43.0, 18.0}, {43.0, 22.0}, {19.0, 22.0}, {19.0, 18.0}}),
           round_steel);
    s.rect(19, 17, 24, 39, round_steel);
    // The painted sleeve is 24 by 33 pixels, set at 19, 20 on the can. Its colour is worked out
    // per pixel because the shines depend on the row, as rainbow and dawn do, or on the column, as
    // chrome and gloss do.
    for (int y = 0; y < 33; y++)
      for (int x = 0; x < 24; x++) {
        colour k = base;
        // Over the 33 rows the rainbow's hue runs from 0 to about 275. Dawn blends in two
        // stretches of 16 and 17 rows, and both hold the same rose at row 16, so no seam shows
        // there.
        if (p.shine == rainbow) k = hue(y * 8.6, 0.85, 1);
        else if (p.shine == dawn)
          k = y < 16 ? mix(0xffc890, 0xc85a78, y / 16.0) : mix(0xc85a78, 0x1a1a4a, (y - 16) / 17.0);
        else if (p.shine == chrome)  // the sky, a dark horizon, the ground
          k = x < 3    ? base.dark(0.4)
              : x < 8  ? base.light(0.8)
              : x < 11 ? base.light(0.3)
              : x < 14 ? base.dark(0.55)
              : x < 19 ? base
                       : base.light(0.45);
        else if (p.shine == gloss) k = x > 4 && x < 7 ? base.light(0.6) : x > 2 && x < 10 ? base.light(0.18) : base;
        // Darker columns at the sides make the sleeve look round: 0, 22 and 23 by 0.4, and 18 to
        // 21 by 0.2. Flat paint stays even, and chrome has its own columns, which this would
        // muddy.
        if (p.shine != flat && p.shine != chrome) k = x < 1 || x > 21 ? k.dark(0.4) : x > 17 ? k.dark(0.2) : k;
        if (frame) s.replace(19 + x, 20 + y, k);
      }
    // Frame 0 left the sleeve bare steel above, and gets a spot of colour with a highlight on it
    // instead.
    if (!frame) s.oval(25, 28, 12, 12, base), s.oval(27, 30, 4, 4, base.light(0.5));
    s.rect(18, 54, 26, 2, round_steel), s.rect(18, 18, 26, 2, round_steel);
  });
}

DRAW(sp_seat) {
  half_size(c, [&](canvas& s) {
    struct cloth {
      colour shell, face, seam;
    };
    static const std::map<int, cloth> cloths{
        {0, {0x3a3d46, 0x6a6e79, 0x4a4e59}},  {1, {0x6a4a32, 0xb08058, 0x7a5438}},
        {2, {0x24262d, 0xd02834, 0xf4f5f7}},  {3, {0x24262d, 0x2f6fe0, 0xf4f5f7}},
        {4, {0x24262d, 0x8a8f9a, 0xe02834}},  {5, {0x565a65, 0xc4c8d0, 0x3a3d46}},
        {6, {0x15161b, 0x3a3d46, 0x8a8f9a}},  {9, {0x15161b, 0x2b2d35, 0xf2cc28}},
        {19, {0x5c0c18, 0xe02834, 0x15161b}}, {20, {0x12306e, 0x2f7ff0, 0x15161b}},
        {21, {0x9a3a70, 0xff80c8, 0xffffff}}, {22, {0x94760c, 0xf8d830, 0x15161b}},
        {23, {0x9a9fa9, 0xf4f5f7, 0x3a3d46}}, {24, {0x7a4a18, 0xe8b048, 0x3a2410}},
        {25, {0x7c0f30, 0xe03a68, 0xffb0c8}}, {26, {0x8a8f9a, 0xf4f5f7, 0x15161b}}};
    static const colour cages[] = {0xd10606, 0x0477db, 0x04db19, 0xf4ed0c, 0xf4970c,
                                   0xea2096, 0xc41fea, 0x0f0f0f, white};
    const bool caged = frame >= 10 && frame <= 18;
    // Several frames share a cloth: 7 and 8 use that of 6, and 10 to 18 are the seat of 9 with a
    // cage behind it. Other numbers need their own entry in the map, since at throws for a key it
    // lacks.
    const int look = frame == 7 || frame == 8 ? 6 : caged ? 9 : frame;
    const cloth& k = cloths.at(look);
    if (caged) {
      const colour tube_ = cages[frame - 10];
      // The closed ring loses its lower part to the wipe, and two straight legs from row 30 down
      // turn it into a hoop. This has to come before the seat, because the wipe clears rows 44 to
      // 61 over the full width.
      s.ring(3, 2, 44, 60, 3, tube_), s.wipe(0, 44, 50, 18), s.rect(3, 30, 3, 30, tube_), s.rect(44, 30, 3, 30, tube_);
      s.line(5, 14, 44, 44, tube_.dark(0.15), 2);
    }
    // Seats 0, 1 and 25 are plain ones with a cushion; the others are buckets and also get a
    // harness.
    const bool bucket = look >= 2 && look != 25;
    if (bucket) {
      std::vector<shape::point> shell{{33, 2},  {36, 5},  {36, 13}, {42, 17}, {42, 28},
                                      {38, 32}, {39, 39}, {44, 43}, {43, 56}};
      // The list holds the right half from top to bottom. Walking it backwards and mirroring at x
      // 25 adds the left half from bottom to top, so the outline closes without crossing itself:
      // 33, 2 ends as 17, 2. The size is read once, before the list grows, so just the nine given
      // points are mirrored.
      for (int i = int(shell.size()); i-- > 0;) shell.push_back({50 - shell[size_t(i)].x, shell[size_t(i)].y});
      s.fill(shape::poly(shell), bands({k.shell.light(0.25), k.shell.light(0.1), k.shell, k.shell}));
      const paint soft = bands({k.face.light(0.3), k.face, k.face, k.face, k.face.dark(0.15)});
      s.round(18, 4, 14, 10, 3, soft);
      s.fill(shape::poly({{12, 18}, {38, 18}, {38, 27}, {34, 32}, {35, 42}, {15, 42}, {16, 32}, {12, 27}}), soft);
      s.round(11, 42, 28, 11, 4, bands({k.face.light(0.4), k.face.light(0.15), k.face, k.face.dark(0.2)}));
      s.rect(16, 18, 1, 24, k.face.dark(0.3)), s.rect(33, 18, 1, 24, k.face.dark(0.3));
    } else {
      // Seat 25 grows by six pixels on each side of the back, and by half of that on each side of
      // the cushion.
      const int wide = look == 25 ? 6 : 0;
      s.round(13 - wide, 4, 24 + wide * 2, 40, 6, k.shell);
      s.round(16 - wide, 6, 18 + wide * 2, 36, 4, bands({k.face.light(0.3), k.face, k.face, k.face.dark(0.15)}));
      s.round(17, 2, 16, 8, 3, bands({k.face.light(0.3), k.face}));
      s.round(9 - wide / 2, 41, 32 + wide, 14, 5, k.shell),
          s.round(12 - wide / 2, 40, 26 + wide, 10, 4, bands({k.face.light(0.35), k.face, k.face.dark(0.2)}));
    }
    s.rect(12, 56, 26, 2, steel.mid), s.rect(12, 58, 26, 1, steel.dark);
    for (int y = 4; y < 53; y++)
      for (int x = 8; x < 42; x++) {
        const colour p = s.get(x, y);
        // Patterns replace only pixels that are exactly the face colour, so shell, seams and the
        // lighter and darker bands keep their shading. At 20, 10 the sum is 110, which leaves 6
        // after division by 13, so no spot; at 21, 10 it leaves 9; at 22, 10 it leaves 12; at 23,
        // 10 it leaves 2 and gets one.
        if (p == k.face && look == 24 && (x * 3 + y * 5) % 13 < 3) s.replace(x, y, k.seam);
        // The sine shifts the stripes by at most two pixels to either side as the rows go down,
        // which makes them wavy. The sum stays positive, so the remainder does too.
        if (p == k.face && look == 26 && (x + y / 2 + int(2 * std::sin(y * 0.5))) % 6 < 2) s.replace(x, y, k.seam);
      }
    if (bucket) {  // a harness hangs over its shoulders
      for (int side : {-1, 1}) {
        // The straps run inwards from x 19 and 31 at the shoulders to 22 and 28 at the buckle,
        // which is drawn last and hides where they end. Drawn before the patterns, they could be
        // taken for cloth.
        s.line(25 + side * 6, 17, 25 + side * 3, 39, k.seam, 3);
        s.rect(23 + side * 6, 16, 5, 2, ink);
      }
      s.rect(21, 38, 8, 6, ink), s.rect(22, 39, 6, 4, 0xe02834);
    }
    // The word is centred on x 25, the middle of the seat, by its measured width, and lies over
    // the stripe.
    if (look == 25) s.rect(24, 8, 2, 46, k.shell), s.text(25 - pixel_face.width("LOVE") / 2, 20, "LOVE", k.seam);
  });
}

// A wing's side, drawn again and again from the far end to the near one: so it reaches across the boot. Its feet don't.
static void across(canvas& s, const canvas& side, int x, int y, int reach) {
  // Counts the visible pixels of each row, to tell the broad blade from the narrow feet below it.
  std::vector<int> wide(size_t(side.h), 0);
  for (int row = 0; row < side.h; row++)
    for (int i = 0; i < side.w; i++) wide[size_t(row)] += side.get(i, row).a > 0;
  const auto blade = std::max_element(wide.begin(), wide.end());
  // The feet begin at the first row under the widest one that is less than half as wide. For
  // counts 3, 12, 10, 5, 4 the blade is row 1 and the feet start at row 3, as 5 * 2 is below 12.
  // If no row is that narrow, feet equals the height and the whole side is stretched.
  const int feet = int(std::find_if(blade, wide.end(), [&](int w) { return w * 2 < *blade; }) - wide.begin());

  canvas wing(s.w, s.h);
  // Each step away goes one pixel left and two fifths of a pixel up. Starting with the farthest
  // lets nearer copies cover it, and the last, at 0, leaves the side as it was drawn.
  for (int far = reach; far >= 0; far--) {
    // Two short stretches of the way carry feet: for a reach of 24 these are steps 5 to 7 and 16
    // to 18. Elsewhere the rows from feet down are skipped.
    const bool foot = (far > reach / 5 && far < reach / 5 + 4) || (far > reach * 4 / 5 - 4 && far < reach * 4 / 5);
    for (int row = 0; row < side.h; row++)
      for (int i = 0; i < side.w; i++) {
        colour p = side.get(i, row);
        if (!p.a || (row >= feet && !foot)) continue;
        // between the ends one sees its upper and its rear face, not the outline of its side
        const colour below = side.get(i, row + 2), before = side.get(i + 2, row);
        if (far && !side.get(i, row - 1).a) p = (below.a ? below : p).light(0.3);
        else if (far && !side.get(i - 1, row).a) p = (before.a ? before : p).dark(0.2);
        wing.replace(x + i - far, y + row - far * 2 / 5, p);
      }
  }
  // The wing is built on a canvas of its own so that the outline runs round the finished shape,
  // and not round single copies or the boot.
  wing.outline(ink);
  s.put(wing, 0, 0);
}

DRAW(sp_spoiler) {
  half_size(c, [&](canvas& s) {  // the boot, seen from behind and above
    // The slope of two in five is the one across uses for its steps. Change one without the other
    // and the wing no longer lies parallel to the boot.
    constexpr int reach = 27, rise = reach * 2 / 5;
    s.fill(shape::poly({{31.0, 46.0}, {59.0, 46.0}, {59.0 - reach, 46.0 - rise}, {31.0 - reach, 46.0 - rise}}),
           bands({0xc4cad4, 0xd8dde4, 0xe8ecf0}));
    s.rect(31, 46, 28, 11, bands({0xa4acb8, 0x8c94a2, 0x747c8c}));
    s.fill(shape::poly({{31.0, 46.0}, {31.0, 57.0}, {31.0 - reach, 57.0 - rise}, {31.0 - reach, 46.0 - rise}}),
           0x9aa2b0);
    for (int at : {0, reach - 7})
      s.fill(shape::poly({{30.0 - at, 48.0 - at * 0.4},
                          {30.0 - at, 52.0 - at * 0.4},
                          {24.0 - at, 49.6 - at * 0.4},
                          {24.0 - at, 45.6 - at * 0.4}}),
             0xe02834);
    // The boot gets its outline now because across gives the wing its own. Frame 0 ends here, as a
    // bare boot.
    s.outline(ink);
    if (!frame) return;
    const int model = frame == 2 ? 17 : 3;  // not every car has the small one
    const cars::car_picture wing = cars::spoiler(model, frame);
    // The limits start the wrong way round so that the first visible pixel sets all four. The
    // picture must have at least one, or the width below would come out negative.
    int left = 220, right = 0, top = 70, low = 0;
    for (int y = 0; y < cars::car_height; y++)
      for (int x = 0; x < cars::car_width; x++)
        if (wing.pixels[size_t(y * cars::car_width + x)])
          left = std::min(left, x), right = std::max(right, x), top = std::min(top, y), low = std::max(low, y);
    canvas side(right - left + 1, low - top + 1);
    for (int y = 0; y < side.h; y++)
      for (int x = 0; x < side.w; x++)
        side.replace(x, y, colour::of(wing.pixels[size_t((y + top) * cars::car_width + x + left)]));
    // Small wings are doubled: one of 14 by 16 becomes 28 by 32, while one of 15 by 10 stays as it
    // is.
    const int times = side.w <= 14 && side.h <= 16 ? 2 : 1;
    side = side.enlarged(times);
    // Placed after the enlargement, since the new size counts: the side stands on y 46, the edge
    // between the boot's top and rear, with its middle at x 44.
    across(s, side, 44 - side.w / 2, 46 - side.h, reach - 3);
  });
}

DRAW(sp_lighttint) {
  // One film for each frame from 0 to 10. Frames 0 and 6 have none; 6 shows bright rings round its
  // lamps instead.
  static const colour films[] = {clear,
                                 black.see(0.25),
                                 black.see(0.5),
                                 black.see(0.75),
                                 colour(0xffe020).see(0.6),
                                 colour(0x40e0ff).see(0.6),
                                 clear,
                                 colour(0xff2020).see(0.6),
                                 colour(0x007832).see(0.65),
                                 colour(0xdd10ec).see(0.55),
                                 black.see(0.9)};
  const shape lens = shape::smooth({{33, 70}, {36, 52}, {60, 44}, {90, 46}, {93, 58}, {80, 74}, {50, 80}});
  c.fill(lens, bands({0xf2f8fa, 0xd8e4ea, 0xc0d0d8, 0xa4b6c0}));
  // Clipping to the lens keeps lamps, rings and glare from spilling over its slanted ends.
  c.within(c.area(lens), [&] {
    for (int x : {46, 68})
      c.oval(x, 50, 22, 22, 0x6a7a86), c.oval(x + 2, 52, 18, 18, bands({0xffffff, 0xe4eef2, 0xb4c4cc})),
          c.oval(x + 8, 58, 6, 6, 0xfff6d0);
    if (frame == 6)
      for (int x : {46, 68}) c.ring(x + 1, 51, 20, 20, 3, white), c.ring(x, 50, 22, 22, 1, 0x40e0ff);
    // The film goes over the lamps but under the two streaks, so even the darkest one still shines
    // like glass.
    if (films[frame].a) c.fill(lens, films[frame]);
    c.line(42, 66, 60, 47, white.see(0.6), 3), c.line(49, 68, 66, 48, white.see(0.4), 1);
  });
  c.stroke(lens, 2, ink);
}

DRAW(sp_flair) {
  c.fill(shape::star(62, 64, 42, 18), bands({0xfff0a0, 0xffd838, 0xf2b01c, 0xc07c10}));
  c.outline(ink);
}

DRAW(sp_bulbs) {
  static const colour lights[] = {0xfff0c0, 0x5a9cff, 0xc0dcff, 0xffd020};
  const colour k = lights[frame];
  // The glow is laid down first, so the glass and the metal base stand in front of it. The base
  // starts at x 66 and hides the last two columns of the glass.
  c.glow(46, 62, 34, 34, k.see(0.45));
  c.round(28, 50, 40, 24, 12, bands({white, k.light(0.5), k, k, k.dark(0.2)}));
  c.line(40, 62, 58, 62, k.light(0.8), 2), c.line(44, 58, 44, 66, 0x8a8f9a), c.line(52, 58, 52, 66, 0x8a8f9a);
  plate(c, 66, 46, 8, 32, steel), plate(c, 74, 52, 14, 20, steel);
  for (int y : {55, 61, 67}) c.rect(88, y, 8, 3, gold.mid);
}

DRAW(sp_bodykit_box) {
  half_size(c, [&](canvas& s) {
    constexpr colour card{0xc8965c};
    // the bumper looks out, both halves of it
    const cars::kit_piece piece = frame == 2 ? cars::kit_piece{} : cars::front_kit(3, cars::kit(frame));
    auto at = [&](int x, int y) { return colour::of(piece.art.pixels[size_t(y * cars::car_width + x)]); };
    int low = 0;
    // Pixels are visited row by row, so the last visible one leaves its row in low, the bottom of
    // the bumper.
    for (int i = 0; i < cars::car_width * cars::car_height; i++)
      if (at(i % cars::car_width, i / cars::car_width).a) low = i / cars::car_width;
    for (int y = 0; y <= low; y++) {
      // Finds the foremost visible pixel of the row. The search stops at 0 for an empty row, and
      // then neither half is drawn.
      int nose = cars::car_width - 1;
      while (nose > 0 && !at(nose, y).a) --nose;
      if (nose && at(nose - 5, y).a) s.rect(26, 29 + y - low, 11, 1, at(nose - 2, y));
      // The side view is laid down twice, once mirrored. The pixel next to the nose lands at x 25
      // and at 37, on either side of the eleven columns in the middle, and the lowest row at y 29,
      // just above the box.
      for (int x = 0; x < nose; x++)
        if (const colour p = at(x, y); p.a)
          s.rect(26 - nose + x, 29 + y - low, 1, 1, p), s.rect(36 + nose - x, 29 + y - low, 1, 1, p);
    }
    s.fill(shape::poly({{8.0, 30.0}, {2.0, 22.0}, {12.0, 22.0}, {16.0, 30.0}}), card.dark(0.15)),
        s.fill(shape::poly({{54.0, 30.0}, {60.0, 22.0}, {50.0, 22.0}, {46.0, 30.0}}), card.dark(0.15));
    s.rect(8, 30, 46, 28, bands({card.light(0.25), card, card, card.dark(0.15)})),
        s.frame(8, 30, 46, 28, card.dark(0.5));
    s.rect(28, 30, 6, 8, 0xe8d0a0);
    const std::string number = std::to_string(frame);
    // At double size a digit takes 12 pixels, so half of that per digit moves the text left from
    // the middle at 31: kit 12 begins at 19.
    s.text(31 - int(number.size()) * 6, 33, number, ink, 2);
  });
}

DRAW(sp_spoiler_store) {
  c.fill(shape::poly({{6.0, 14.0}, {96.0, 6.0}, {104.0, 10.0}, {12.0, 20.0}}), bands({0x6a6e79, 0x44474f, 0x2b2d35}));
  c.fill(shape::poly({{4.0, 6.0}, {13.0, 10.0}, {14.0, 26.0}, {5.0, 22.0}}), bands({0xff6a70, 0xe02834, 0xa01420})),
      c.fill(shape::poly({{97.0, 1.0}, {106.0, 5.0}, {107.0, 20.0}, {98.0, 16.0}}),
             bands({0xff6a70, 0xe02834, 0xa01420}));
  // Dividing x by 18 lifts the right strut two pixels above the left one, in step with the tilt of
  // the blade.
  for (int x : {36, 72})
    tube(c, x, 15 - x / 18, x + 4, 31 - x / 18, 4, polished), c.rect(x - 2, 31 - x / 18, 14, 2, 0x2b2d35);
}

DRAW(sp_tire_store) {
  for (int i = 0; i < 4; i++) {
    // The stack grows from the bottom tyre at y 30 to the top one at 3, and odd ones sit a pixel
    // to the right so that it looks piled by hand.
    const int y = 30 - i * 9;
    c.round(2 + i % 2, y, 35, 9, 3, bands({0x4a4e59, 0x2b2d35, 0x1c1d23, 0x101116}));
    for (int x = 5; x < 35; x += 4) c.rect(x + i % 2, y + 3, 1, 4, 0x3a3d46);
  }
  c.oval(8, 1, 23, 4, 0x101116);
}

DRAW(sp_wrap_store) {
  c.rect(4, 2, 32, 5, bands({0xd6dbe1, 0x8a8f9a, 0x565a65})), c.rect(2, 1, 3, 7, 0x3a3d46),
      c.rect(35, 1, 3, 7, 0x3a3d46);
  for (int y = 7; y < 48; y++)
    for (int x = 6; x < 34; x++) {
      // Columns and rows added together give slanting stripes six pixels wide, in turns of three
      // colours: 18 to 23 is pink, 24 to 29 teal, 30 to 35 cream.
      const int stripe = (x + y) / 6 % 3;
      c.replace(x, y, stripe == 0 ? colour(0xff5aa8) : stripe == 1 ? colour(0x2fc4bd) : colour(0xf8f4e8));
    }
  c.rect(6, 7, 28, 2, colour(0, 0, 0, 60)), c.rect(6, 47, 28, 1, 0x8a4a70);
}

DRAW(sp_bodykit_store) {
  // One paint for the front, the sill and the rear, which stand side by side, makes them read as a
  // set.
  const paint red_ = bands({0xff8a84, 0xe02834, 0xe02834, 0xb01824, 0x7c0f20});
  c.fill(shape::smooth({{4.0, 36.0},
                        {3.0, 18.0},
                        {10.0, 12.0},
                        {34.0, 12.0},
                        {40.0, 18.0},
                        {39.0, 36.0},
                        {30.0, 33.0},
                        {13.0, 33.0}}),
         red_);
  c.round(12, 20, 20, 8, 3, ink), c.rect(7, 15, 5, 3, 0xf4f8fa), c.rect(31, 15, 5, 3, 0xf4f8fa);
  c.fill(shape::poly({{46.0, 36.0}, {48.0, 28.0}, {86.0, 28.0}, {88.0, 36.0}}), red_), c.rect(50, 32, 34, 1, 0x7c0f20);
  c.fill(shape::smooth({{94.0, 36.0}, {93.0, 16.0}, {100.0, 12.0}, {122.0, 12.0}, {129.0, 16.0}, {128.0, 36.0}}), red_);
  c.round(103, 27, 16, 8, 2, ink), c.rect(96, 16, 6, 4, 0x8a1420), c.rect(120, 16, 6, 4, 0x8a1420),
      c.rect(106, 19, 10, 5, 0xf4f5f7);
}
