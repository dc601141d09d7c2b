// What makes the car go.
#include <algorithm>

#include "art/letters.h"
#include "art/parts/shop.h"

// Paints one turbo from back to front, with every measure a share of r, so that one routine serves
// all sizes. The order matters: the big disc hides the inner ends of the outlet and of the exhaust
// side, two smaller discs sink the middle, and blades and hub go on top.
static void turbo(canvas& c, double cx, double cy, double r, const metal& m) {
  tube(c, cx - r * 0.2, cy - r * 0.72, cx + r * 1.45, cy - r * 0.72, r * 0.55, m);  // outlet
  c.rect(int(cx + r * 1.35), int(cy - r * 1.06), 2, int(r * 0.7), m.dark);
  plate(c, int(cx - r * 1.55), int(cy - r * 0.5), int(r), int(r), blackened);  // exhaust side
  knob(c, cx, cy, r, m);
  knob(c, cx, cy, r * 0.68, {m.dark, m.dark, m.dark.dark(0.2)});
  knob(c, cx, cy, r * 0.56, {0x3a3d46, 0x24262d, 0x15161b});
  // Eight blades, an eighth of a turn apart. The outer end is turned 0.5 radians further than the
  // inner one, which slants each blade; with equal angles they would be plain spokes.
  for (int i = 0; i < 8; i++) {
    const double a = i * M_PI / 4;
    c.line(int(cx + r * 0.12 * std::cos(a)), int(cy + r * 0.12 * std::sin(a)), int(cx + r * 0.48 * std::cos(a + 0.5)),
           int(cy + r * 0.48 * std::sin(a + 0.5)), 0xc4cad2);
  }
  // The hub comes after the blades because it covers their inner ends, which start at 0.12 r. The
  // floor of 2 would take over below r = 12.5, where 0.16 r is just 2.
  knob(c, cx, cy, std::max(2.0, r * 0.16), polished);
}

// A wide case on a foot plate, with four short pipes below and a pulley at its right end. The
// height follows from the width by whole-number division: w = 41 gives h = 205 / 9 = 22, y = 27
// and x = 18. The extra 3 to the left makes room for the pulley at x + w + 5.
static void belt_driven(canvas& c, int w, const metal& m, bool ribs, bool screw) {
  const int x = 41 - w / 2 - 3, h = w * 5 / 9, y = 38 - h / 2;
  plate(c, x - 3, y + h, w + 6, 7, steel);
  // Dividing by 3.0 keeps the fractions, so the last pipe stands exactly at x + w - 4. The pipes
  // start in the last row of the plate, which leaves no gap.
  for (int i = 0; i < 4; i++)
    tube(c, x + 4 + i * (w - 8) / 3.0, y + h + 6, x + 4 + i * (w - 8) / 3.0, y + h + 15, 6, steel);
  c.round(x, y, w, h, 3, bands({m.light, m.mid, m.mid, m.mid, m.dark}));
  // The comma joins both strips into one statement, so loop and condition cover them together. A
  // rib is three wide and the loop stops before w - 3, so the last one stays on the case: w = 41
  // puts them at 4, 9 and so on up to 34.
  if (ribs)
    for (int i = 4; i < w - 3; i += 5)
      c.rect(x + i, y + 2, 2, h - 4, m.dark), c.rect(x + i + 2, y + 2, 1, h - 4, m.light);
  if (screw)
    c.line(x + 4, y + h - 6, x + w - 5, y + 5, m.light, 2), c.line(x + 4, y + h - 3, x + w - 5, y + 8, m.dark, 1);
  knob(c, x + w + 5, y + h * 0.5, h * 0.34, blackened), knob(c, x + w + 5, y + h * 0.5, h * 0.2, m);
}

// One picture per frame. The lambda draws on a canvas of half the size, so x = 42 here ends up at
// 84 on the card. half_size adds the ink outline afterwards, which is why no case does. Frames
// without a case, such as 13 and 14, fall to the dull turbo of the default.
DRAW(sp_turbo) {
  half_size(c, [&](canvas& s) {
    constexpr metal hollow{0x6a717d, 0x3a3d46, 0x565a65};
    switch (frame) {
      case 0:
        s.ring(22, 24, 36, 36, 2, 0x8a8f9a), s.ring(32, 34, 16, 16, 2, 0x8a8f9a), s.rect(38, 22, 26, 2, 0x8a8f9a),
            s.rect(57, 33, 7, 2, 0x8a8f9a), s.rect(63, 22, 2, 13, 0x8a8f9a);
        break;
      case 1: turbo(s, 42, 42, 17.5, gold); break;
      case 2: turbo(s, 42, 42, 17.5, blackened); break;
      case 3: turbo(s, 42, 42, 16.5, anodised_red); break;
      case 4: turbo(s, 42, 42, 16.5, anodised_blue); break;
      case 5: turbo(s, 42, 42, 16.5, steel); break;
      case 6: turbo(s, 42, 42, 16, polished); break;
      case 7: turbo(s, 42, 42, 15.5, polished); break;
      case 8: turbo(s, 42, 42, 15, steel); break;
      case 9: turbo(s, 42, 42, 14.5, steel); break;
      case 10: turbo(s, 46, 30, 13, blackened), turbo(s, 32, 54, 15, anodised_red); break;
      case 11: turbo(s, 47, 30, 12.5, steel), turbo(s, 33, 54, 12.5, polished); break;
      case 12: turbo(s, 42, 42, 13.5, steel); break;
      case 15: belt_driven(s, 34, steel, false, false); break;
      case 16: belt_driven(s, 41, steel, false, false); break;
      case 17: belt_driven(s, 34, gold, false, false); break;
      case 18: belt_driven(s, 41, gold, false, false); break;
      case 19: turbo(s, 42, 35, 18, gold), s.text(32, 54, "T60", gold.light); break;
      case 20: belt_driven(s, 41, blackened, false, true); break;
      case 21: belt_driven(s, 41, polished, false, true); break;
      case 22: belt_driven(s, 41, gold, false, true); break;
      case 23: belt_driven(s, 41, blackened, true, false); break;
      case 24: belt_driven(s, 41, polished, true, false); break;
      case 25: belt_driven(s, 41, gold, true, false); break;
      case 26:
        turbo(s, 42, 42, 18, blackened);
        // Fourteen studs on the rim. Their radius of 14.5 lies between the inner disc, 0.68 * 18 =
        // 12.2, and the edge at 18. The count must stay even, or two neighbours would share a
        // colour where the circle closes.
        for (int i = 0; i < 14; i++) {
          const double a = i * M_PI / 7;
          const int x = int(42 + 14.5 * std::cos(a)), y = int(42 + 14.5 * std::sin(a));
          s.rect(x - 1, y - 1, 3, 3, i % 2 ? 0x8a48dc : 0x3a2a6a), s.dot(x - 1, y - 1, 0xe0c8ff);
        }
        break;
      default: turbo(s, 42, 42, 14, hollow);
    }
  });
}

DRAW(sp_intercooler) {
  half_size(c, [&](canvas& s) {
    struct core {
      metal fins, tank;
      int w, h;
      bool cross = false;
    };
    // Indexed by frame without a check, so the rows stay in frame order and frame has to lie
    // within 0 to 13. The empty first row only holds the place of frame 0, which is drawn by hand
    // below.
    static const core cores[] = {{},
                                 {gold, steel, 50, 26},
                                 {steel, anodised_red, 50, 26},
                                 {anodised_teal, steel, 50, 26},
                                 {anodised_pink, steel, 50, 26},
                                 {gold, steel, 54, 32},
                                 {anodised_teal, blackened, 55, 36},
                                 {polished, steel, 48, 22},
                                 {blackened, steel, 48, 22},
                                 {polished, steel, 38, 18},
                                 {blackened, steel, 38, 18},
                                 {polished, blackened, 56, 30, true},
                                 {gold, blackened, 56, 30, true},
                                 {blackened, anodised_red, 56, 30, true}};
    // The return leaves only the lambda; half_size still outlines and enlarges what was drawn.
    if (!frame) {
      s.frame(8, 20, 46, 22, 0x8a8f9a, 2), s.rect(4, 28, 4, 6, 0x8a8f9a), s.rect(54, 28, 4, 6, 0x8a8f9a);
      return;
    }
    const core& k = cores[frame];
    const int x = 31 - k.w / 2, y = 31 - k.h / 2;
    // The fins begin 5 in from either end, while each tank is 7 wide and drawn later, so the tanks
    // overlap the core by 2 and hide the joint.
    plate(s, x + 5, y, k.w - 10, k.h, k.fins);
    // As i grows in steps of 3, (j + i) % 3 depends on the column alone within one core, so the
    // light dots stand in upright lines instead of drifting sideways.
    for (int i = 2; i < k.h - 1; i += 3)
      for (int j = x + 6; j < x + k.w - 6; j++) s.dot(j, y + i, (j + i) % 3 ? k.fins.dark : k.fins.light);
    s.round(x, y - 1, 7, k.h + 2, 2, bands({k.tank.light, k.tank.mid, k.tank.mid, k.tank.dark})),
        s.round(x + k.w - 7, y - 1, 7, k.h + 2, 2, bands({k.tank.light, k.tank.mid, k.tank.mid, k.tank.dark}));
    tube(s, x + 4, y + k.h, x + 4, y + k.h + 6, 6, k.tank), tube(s, x + k.w - 4, y, x + k.w - 4, y - 6, 6, k.tank);
    if (k.cross)
      s.line(x + 7, y + 1, x + k.w - 8, y + k.h - 2, k.tank.light, 2),
          s.line(x + 7, y + k.h - 2, x + k.w - 8, y + 1, k.tank.light, 2);
  });
}

// All measures but the axis at y = 41 follow from size. The plate at the narrow end is a little
// higher than the cone there: 20 rows against 18 for size 25.
static void cone(canvas& s, int size, const metal& m) {
  const double x = 30 - size * 0.2, y = 41;
  tube(s, x + size * 0.9, y, x + size * 1.5, y, size * 0.42, polished);
  s.fill(shape::poly({{x - size * 0.5, y - size * 0.36},
                      {x + size * 0.9, y - size * 0.62},
                      {x + size * 0.9, y + size * 0.62},
                      {x - size * 0.5, y + size * 0.36}}),
         {[&](int px, int py, const box& b) {
           // Each fourth column is a dark pleat, counted from the left edge of the box so that the
           // pleats stay with the shape wherever it lies. The other columns go from light to mid
           // at a third of the height and to dark at three quarters.
           return (px - b.x) % 4 == 0 ? m.dark : py < b.y + b.h / 3 ? m.light : py < b.y + b.h * 3 / 4 ? m.mid : m.dark;
         }});
  plate(s, int(x - size * 0.66), int(y - size * 0.4), int(size * 0.2), int(size * 0.8), polished);
}

static void honeycomb(canvas& s, const metal& m) {
  s.round(16, 22, 50, 38, 3, bands({m.light, m.mid, m.mid, m.mid, m.dark}));
  for (int row = 0; row < 6; row++)
    for (int i = 0; i < 8; i++)
      s.rect(20 + i * 5 + row % 2 * 2, 27 + row * 5, 3, 3, 0x15161b),
          s.dot(20 + i * 5 + row % 2 * 2, 27 + row * 5, m.dark);
  tube(s, 66, 41, 76, 41, 14, steel);
}

DRAW(sp_airfilter) {
  half_size(c, [&](canvas& s) {
    switch (frame) {
      case 0:
        s.round(16, 26, 44, 32, 4, bands({0x565a65, 0x3a3d46, 0x2b2d35, 0x1c1d23})), s.rect(18, 36, 40, 2, 0x15161b),
            tube(s, 60, 42, 74, 42, 14, blackened);
        break;
      case 1: cone(s, 25, anodised_red); break;
      case 2: cone(s, 26, anodised_blue); break;
      case 3: honeycomb(s, steel); break;
      case 4: honeycomb(s, anodised_blue); break;
      case 5: honeycomb(s, gold); break;
      case 6: cone(s, 22, blackened); break;
      case 7:
        tube(s, 24, 41, 74, 41, 24, polished);
        knob(s, 24, 41, 14, polished), knob(s, 24, 41, 11, {0x565a65, 0x2b2d35, 0x15161b});
        for (int i = -9; i < 10; i += 3)
          s.line(24 + i, 32, 24 + i, 50, 0x8a8f9a), s.line(14, 41 + i, 33, 41 + i, 0x8a8f9a);
        break;
      default: {  // the same blower as on the bonnet, twice as large
        canvas small(64, 64);
        // The blower is looked up by name at run time, so renaming that sprite gives no compile
        // error here. Filter 8 shows blower 1, and so on. half_size enlarges the result once more,
        // so a pixel of the blower ends up four wide.
        drawers()["sp_blower"](small, frame - 7);
        s.put(small.part(8, 12, 41, 41).enlarged(2), 0, frame == 20 ? -2 : -12);
      }
    }
  });
}

static void block(canvas& s, int cylinders, bool vee, const metal& cover, const metal& body, bool race = false,
                  bool hemi = false) {
  plate(s, 12, 30, 38, 16, body);
  s.fill(shape::poly({{14.0, 46.0}, {48.0, 46.0}, {43.0, 54.0}, {19.0, 54.0}}), bands({steel.mid, steel.dark}));
  if (vee) {
    s.fill(shape::poly({{9.0, 20.0}, {53.0, 20.0}, {50.0, 32.0}, {12.0, 32.0}}),
           bands({cover.light, cover.mid, cover.dark}));
    plate(s, 16, 11, 30, 9, race ? carbon : steel);
    // The loop with its comma expression is a single statement, so the else below still belongs to
    // `if (race)`.
    if (race)
      for (int i = 0; i < 4; i++) s.rect(17 + i * 7, 6, 5, 5, polished.mid), s.rect(18 + i * 7, 6, 3, 1, ink);
    else s.round(19, 6, 24, 6, 2, bands({polished.light, polished.mid, polished.dark}));
  } else {
    plate(s, 11, 17, 40, 13, cover);
    tube(s, 46, 14, 56, 14, 5, polished), plate(s, 14, 12, 34, 5, steel);
  }
  // Only the near bank of a vee is seen, hence half the cylinders.
  const int n = vee ? cylinders / 2 : cylinders;
  for (int i = 0; i < n; i++) {
    // Multiplying before dividing spreads the rounding along the row, and the last term moves each
    // cylinder to the middle of its share: four of them stand at 18, 26, 35 and 43.
    const int x = 14 + i * 34 / n + 34 / n / 2;
    if (vee) tube(s, x, 33, x - 3, 42, 4, polished);
    else s.rect(x - 1, 20, 3, 6, cover.dark), s.dot(x, 21, white);
    if (hemi) s.rect(x - 1, 24, 3, 3, ink);
  }
  // The collector has to follow the loop, as it lies over the lower ends of the pipes.
  if (vee) tube(s, 48, 43, 10, 44, 4, steel);
  knob(s, 54, 38, 6, blackened), knob(s, 54, 38, 3, polished), knob(s, 53, 50, 4, blackened);
  s.line(59, 36, 56, 51, ink);
}

DRAW(sp_engine) {
  half_size(c, [&](canvas& s) {
    constexpr metal crackle{0xff6a5a, 0xc02420, 0x7a1010}, orange{0xffb070, 0xf2701c, 0x9a3c0c},
        grey{0xc4c8d0, 0x8a8f9a, 0x565a65};
    switch (frame) {
      case 0: block(s, 4, false, blackened, steel); break;
      case 1: block(s, 4, false, anodised_red, steel); break;
      case 2: block(s, 6, false, polished, steel); break;
      case 3:
        block(s, 4, false, crackle, blackened);
        // Specks on the finished cover. The remainder is taken before 12 is added, so x runs from
        // 12 to 49 and stays on the cover, which spans 11 to 50.
        for (int i = 0; i < 60; i++) s.dot(12 + i * 7 % 38, 19 + i * 5 % 10, i % 2 ? crackle.dark : crackle.light);
        break;
      case 4: block(s, 6, false, grey, steel); break;
      case 5: block(s, 6, false, anodised_red, blackened); break;
      case 6: block(s, 6, false, blackened, steel); break;
      case 7: block(s, 6, true, polished, steel); break;
      case 8: block(s, 8, true, blackened, steel); break;
      case 9: block(s, 8, true, anodised_blue, blackened, true); break;
      case 10: block(s, 10, true, anodised_red, gold, true); break;
      case 11: block(s, 8, true, orange, blackened, false, true); break;
      case 12: block(s, 8, true, gold, polished, false, true); break;
      case 13: block(s, 8, true, anodised_red, steel); break;
      case 14: block(s, 8, true, polished, blackened); break;
      case 15: block(s, 4, false, anodised_yellow, steel); break;
      default: block(s, 4, false, grey, grey);
    }
  });
}

DRAW(sp_piston) {
  half_size(c, [&](canvas& s) {
    struct build {
      metal crown, skirt, rod, rings;
    };
    static const build builds[] = {{steel, steel, steel, blackened},
                                   {polished, polished, steel, blackened},
                                   {polished, blackened, steel, blackened},
                                   {polished, blackened, polished, copper},
                                   {titanium, titanium, titanium, steel},
                                   {polished, blackened, polished, gold},
                                   {gold, blackened, polished, gold},
                                   {gold, gold, gold, polished},
                                   {blackened, blackened, anodised_red, polished}};
    const build& b = builds[frame];
    // The rod goes first because the skirt must hide its upper end.
    tube(s, 31, 28, 31, 48, 7, b.rod), s.rect(30, 30, 2, 14, b.rod.dark);
    knob(s, 31, 50, 8, b.rod), knob(s, 31, 50, 5, blackened);
    for (int x = 16; x < 47; x++) {
      // Runs from 0 at the left edge to 1 at the right; whole-number division would give 0 for all
      // columns but the last. `lit` turns it into light on a cylinder: mid for columns 16 to 19,
      // light up to 26, mid up to 38, then dark.
      const double t = (x - 16) / 30.0;
      auto lit = [&](const metal& m) { return t < 0.12 ? m.mid : t < 0.35 ? m.light : t < 0.75 ? m.mid : m.dark; };
      s.rect(x, 8, 1, 11, lit(b.crown)), s.rect(x, 19, 1, 13, lit(b.skirt));
      for (int y : {11, 14, 17}) s.dot(x, y, lit(b.rings).dark(0.15));
    }
    s.oval(16, 5, 31, 6, b.crown.light), s.oval(20, 6, 22, 3, b.crown.mid);
    knob(s, 31, 25, 4, blackened);
  });
}

DRAW(sp_nos) {
  half_size(c, [&](canvas& s) {
    if (!frame) {
      s.frame(20, 16, 22, 34, 0x8a8f9a, 2), s.rect(16, 24, 30, 3, 0x8a8f9a), s.rect(16, 40, 30, 3, 0x8a8f9a);
      return;
    }
    static const metal coats[] = {steel,         anodised_blue,   polished, blackened,
                                  anodised_blue, anodised_purple, steel,    anodised_red};
    const metal& m = coats[frame];
    // Three sizes of bottle, all standing on the line y = 60, so a small one starts lower: frame 1
    // is 16 by 34 at x = 23, y = 26.
    const int w = frame == 1   ? 16
                  : frame == 5 ? 19
                               : 24,
              h = frame == 1   ? 34
                  : frame == 5 ? 40
                               : 46,
              x = 31 - w / 2, y = 60 - h;
    tube(s, 31, y + 6, 31, y - 3, 5, gold);
    s.rect(26, y - 5, 10, 3, steel.mid), tube(s, 34, y - 1, 44, y - 1, 3, steel),
        s.line(44, y, 47, y + 8, steel.mid, 2);
    s.round(x, y, w, h, w / 3, bands_across({m.mid, m.light, m.mid, m.mid, m.mid, m.dark, m.dark}));
    s.rect(x, y + h / 3, w, h / 3, white), s.rect(x + w - 4, y + h / 3, 4, h / 3, 0xc4cad2);
    const char* shot = frame == 7 ? "250" : frame == 1 ? "50" : frame == 2 ? "150" : frame == 3 ? "200" : "100";
    s.text(x + (w - small_face.width(shot) + 1) / 2, y + h / 3 + h / 6 - 4, shot, m.dark, small_face);
    // Six flames of 4 make 24, exactly the width of this bottle, so the two must change together.
    // Odd flames reach 4 rows higher.
    if (frame == 7)
      for (int i = 0; i < 6; i++)
        s.fill(shape::poly({{x + i * 4.0, y + h - 1.0},
                            {x + i * 4 + 2.0, y + h - 9.0 - i % 2 * 4},
                            {x + i * 4 + 4.0, y + h - 1.0}}),
               i % 2 ? 0xff8a24 : 0xffd838);
  });
}

// Drawn straight on the full canvas without half_size, so it has to call outline itself.
DRAW(sp_ecu) {
  static const metal cases[] = {blackened,    steel,        steel,     anodised_blue, anodised_blue,
                                anodised_red, anodised_red, blackened, carbon,        steel};
  const metal& m = cases[frame];
  const int x = 32, y = 42;
  c.round(x, y, 60, 38, 3, bands({m.light, m.mid, m.mid, m.mid, m.dark}));
  for (int i = 5; i < 56; i += 5) c.rect(x + i, y + 3, 2, 14, m.dark), c.rect(x + i + 2, y + 3, 1, 14, m.light);
  c.rect(x + 6, y + 19, 30, 13, frame ? white : 0x8a8f9a);
  if (frame) c.text(x + 10, y + 19, frame >= 7 ? "PRO" : "ECU", frame >= 7 ? colour(0xe02834) : ink);
  for (int i = 0; i < 2; i++)
    c.rect(x + 8 + i * 24, y + 38, 18, 6, 0x24262d), c.rect(x + 10 + i * 24, y + 40, 14, 2, gold.mid);
  // Only what is drawn so far gets the ink edge: case, label and plugs. Wires, dial and light
  // follow and stay free of it.
  c.outline(ink);
  for (int i = 0; i < 5; i++)
    c.line(x + 12 + i * 3, y + 44, x + 6 + i * 4, y + 52, i % 2 ? 0xe02834 : i == 2 ? 0x2f6fe0 : 0xf2c428);
  if (frame == 2 || frame == 4 || frame == 6 || frame == 8)
    knob(c, x + 48, y + 25, 7, polished), c.line(x + 48, y + 25, x + 51, y + 20, 0xe02834, 2);
  if (frame == 8)
    c.round(x + 4, y - 8, 52, 7, 3, bands({0xe0fff8, 0x50f0d8, 0x18a898})),
        c.glow(x + 30, y - 5, 34, 12, colour(0x50f0d8).see(0.4));
}
