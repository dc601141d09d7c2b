// Wheels, springs, pipes and what else is bolted under a car.
#include <algorithm>

#include "art/fittings/under.h"
#include "art/parts/shop.h"
#include "art/wheels/polar.h"

// An open end, seen a little from the side; heat has coloured titanium
static void mouth(canvas& c, double x, double y, double thick, const metal& m, bool up = false) {
  // The short side of the ellipse is two fifths of the pipe, but at least four pixels, so that two
  // dark ones remain inside the rim. For a thickness of 16 it is 6; up lays the ellipse flat.
  const int t = int(thick), deep = std::max(4, t * 2 / 5);
  const int w = up ? t : deep, h = up ? deep : t, left = int(x - w / 2.0), top = int(y - h / 2.0);
  c.oval(left, top, w, h, m.light), c.oval(left + 1, top + 1, w - 2, h - 2, ink);
}
static void end_pipe(canvas& c, double x1, double y1, double x2, double y2, double thick, const metal& m) {
  tube(c, x1, y1, x2, y2, thick, m);
  // The direction runs from the mouth back to the root, for the heat colours are measured from the
  // mouth. The two ends must differ, or the division by the length fails.
  const double dx = x1 - x2, dy = y1 - y2, long_ = std::hypot(dx, dy);
  // Titanium is known by its middle tone alone, so another metal with that same tone would be
  // coloured too.
  if (m.mid == titanium.mid) {
    constexpr colour heat[] = {0x3c64d8, 0x7c54d0, 0xc8a070};
    // The longest stretch comes first and shorter ones cover it: 12, 8, then 4 pixels from the
    // mouth. What remains is blue at the end, then violet, then straw, each four pixels long.
    for (int i = 2; i >= 0; i--) {
      const double t = (i + 1) * 4 / long_;
      const colour k = heat[i];
      tube(c, x2 + dx * t, y2 + dy * t, x2, y2, thick, {k.light(0.35), k, k.dark(0.4)});
    }
  }
}

DRAW(sp_muffler) {
  const exhaust e = exhaust_of(frame);
  const metal& m = e.made;
  // A single pipe is drawn a little stouter than several: a thickness of 4 gives 13 for one mouth
  // and 11 for two. The limits keep thin pipes visible and thick ones on the card; neighbours stay
  // two pixels apart.
  const double thick = std::clamp(e.thick * 3 + (e.mouths == 1 ? 1 : -1), 8.0, 20.0), apart = thick + 2;
  switch (e.where) {
    case tail: {  // silencer and end pipes, mouth to the left
      // Turns the angle in degrees into a height over 34 pixels of length: 10 degrees lift the
      // mouth by about 6.
      const double lift = e.rise ? std::tan(e.rise * M_PI / 180) * 34 : 0;
      tube(c, 104, 66, 92, 66, 7, steel);
      for (int i = 0; i < e.mouths; i++) {
        // Spreads the mouths evenly about y 62. Two that are 13 apart sit at 55.5 and 68.5, which
        // is why the half has to be a fraction.
        const double y = 62 + (i - (e.mouths - 1) / 2.0) * apart;
        tube(c, 64, y, 50, y - lift * 0.35, std::max(5.0, thick * 0.6), steel);
        end_pipe(c, 54, y - lift * 0.3, 28, y - lift, thick, m);
        // Number 25 ends in a square mouth, drawn here by hand because mouth makes only round
        // ones.
        if (frame == 25)
          c.rect(25, int(y - thick / 2), 5, int(thick), m.light),
              c.rect(26, int(y - thick / 2) + 2, 3, int(thick) - 4, ink);
        else mouth(c, 28, y - lift, thick, m);
      }
      // The silencer comes after the pipes and hides where they enter it, at x 64 on the left and
      // 92 on the right.
      c.round(60, 46, 34, 33, 9, bands({m.light, m.light, m.mid, m.mid, m.mid, m.dark, m.dark.dark(0.25)}));
      c.rect(67, 46, 2, 33, m.dark), c.rect(86, 46, 2, 33, m.dark);
      if (frame && frame != 30 && frame != 31)
        c.rect(71, 58, 13, 8, m.dark), c.rect(72, 59, 11, 6, white), c.rect(74, 61, 7, 2, 0xe02834);
      break;
    }
    case upright:  // climbs behind the boot
      tube(c, 100, 84, 44, 84, thick * 0.8, steel);
      // The pipe leans back a little as it climbs, and number 18 reaches eight pixels higher than
      // the rest. Its mouth must use the same height.
      end_pipe(c, 44, 89, 38, frame == 18 ? 26 : 34, thick, m), mouth(c, 38, frame == 18 ? 26 : 34, thick, m, true);
      c.round(68, 74, 30, 20, 7, bands({m.light, m.mid, m.mid, m.dark}));
      break;
    case side:  // runs along the sill, under a shield with holes
      for (int i = 0; i < e.mouths; i++) {
        // Numbers 46 and 47 slope down towards the mouth, five pixels off the middle at either
        // end. With several pipes, each next one ends five pixels further back.
        const double y = 62 + (i - (e.mouths - 1) / 2.0) * apart, fall = frame == 46 || frame == 47 ? 5 : 0;
        end_pipe(c, 100, y - fall, 28 + i * 5, y + fall, thick, m), mouth(c, 28 + i * 5, y + fall, thick, m);
        // The holes follow that slope: at x 28 the offset is the full fall, at 64 it is zero, and
        // past that it turns negative.
        for (int x = 50; x < 92; x += 6) c.rect(x, int(y + fall * (1 - (x - 28) / 36.0)) - 1, 4, 2, m.dark);
      }
      for (int x : {44, 96}) c.rect(x, 62 - int(e.mouths * apart / 2) - 2, 3, int(e.mouths * apart) + 4, steel.dark);
      break;
    case bonnet:  // stands on the engine
      for (int i = 0; i < e.mouths; i++) {
        const double x = 62 + (i - (e.mouths - 1) / 2.0) * (apart + 4);
        end_pipe(c, x + 3, 84, x - 3, 40, thick, m), mouth(c, x - 3, 40, thick, m, true);
      }
      // The base plate is drawn last and covers the feet of the pipes. Its width grows with their
      // number.
      c.round(62 - int(e.mouths * apart / 2) - 8, 82, int(e.mouths * apart) + 16, 7, 2,
              bands({steel.light, steel.mid, steel.dark}));
  }
  c.outline(ink);
}

DRAW(sp_coilovers) {
  half_size(c, [&](canvas& s) {
    const strut& u = strut_of(frame);
    // The lower seat stays at 42, while the spring starts at 9 for the long ones and at 20 for the
    // rest. What follows is measured from these two.
    const int top = frame == air_bag || u.top == 10 ? 9 : 20, low = 42;
    // The rod goes down first, since the damper's body, the cap and the spring lie in front of it.
    tube(s, 31, 46, 31, top - 5, 4, polished);  // the rod
    tube(s, 31, 58, 31, low - 2, 12, u.damper), knob(s, 31, 57, 5, steel), knob(s, 31, 57, 2.5, blackened);
    s.round(21, top - 5, 21, 4, 1, bands({steel.light, steel.mid, steel.dark}));
    for (int x : {24, 37}) s.rect(x, top - 8, 2, 3, steel.mid);
    if (frame == air_bag) {
      for (int i = 0; i < 3; i++)
        s.round(15, top + i * 11, 33, 11, 5, bands({0x6a6e79, 0x44474f, 0x2b2d35, 0x1c1d23, 0x101116}));
    } else {
      // The sleeve inside the coil takes the damper's metal, but a steel damper gets a dark one.
      tube(s, 31, low, 31, top + 8, 8, u.damper.mid == steel.mid ? blackened : u.damper);
      // A long spring has one coil less than its turns, so it needs at least two for the step to
      // be finite. A short one has three, each (42 - 20) / 3 or about 7.3 pixels high.
      const int turns = u.top == 10 ? u.turns - 1 : 3;
      const double step = double(low - top) / turns, thick = std::clamp(u.thick * 2, 3.0, 4.5);
      // The dark rear halves are all drawn before the front ones; in a single loop the rear of the
      // next coil would cover the front of the last.
      for (int i = 0; i < turns; i++) {
        const double y = top + i * step;
        tube(s, 43, y + 1, 20, y + step * 0.55 + 1, 2.4, {u.spring.dark, u.spring.dark, u.spring.dark.dark(0.3)});
      }
      for (int i = 0; i < turns; i++) {
        // A front half starts half a step below its rear half and ends a full step down, where the
        // next rear half begins, so the wire looks unbroken.
        const double y = top + i * step + step * 0.5;
        tube(s, 18, y + 1, 45, y + step * 0.5 + 1, thick, u.spring);
      }
    }
    s.round(18, low, 27, 4, 1, bands({u.damper.light, u.damper.mid, u.damper.dark}));
    for (int y = low + 5; y < 54; y += 2) s.rect(26, y, 11, 1, u.damper.dark);  // thread
  });
}

DRAW(sp_tire) {
  half_size(c, [&](canvas& s) {  // standing, seen from half behind: the wall is an ellipse, the tread a band beside it
    canvas ring(62, 62);
    // Numbers above 39 share the drawing of 39.
    draw_tyre(ring, std::min(frame, 39));
    const bool slick = (frame >= 4 && frame <= 6) || (frame >= 9 && frame <= 18);
    for (int y = 4; y < 90; y++) {
      // v runs from about -1 to 1 down the tyre and half is the width of the wall at that row. The
      // first row lies just outside, at -1.01, and max keeps the root from a negative number.
      const double v = (y - 47) / 42.5, half = std::sqrt(std::max(0.0, 1 - v * v)) * 27;
      for (int x = 0; x < 69; x++) {
        const double from = 40 - half, u = (x - 40) / 27.0;
        // The tread is a band 13 pixels wide to the left of the wall's edge. It runs four more
        // under the wall, so that rounding leaves no gap between them.
        if (x >= from - 13 && x < from + 4 && half > 0) {
          // Grooves run down in each fifth column, counted from the tread's own edge so that they
          // bend with it, and slant across in each seventh row.
          const bool groove = !slick && ((x - int(from - 13)) % 5 == 2 || (y + (x - int(from)) / 2) % 7 == 0);
          s.replace(x, y,
                    x < from - 12  ? colour(0x101116)
                    : groove       ? colour(0x101116)
                    : x < from - 8 ? colour(0x3a3d46)
                                   : colour(0x292c34));
        }
        if (u * u + v * v > 1) continue;
        // The round drawing is squeezed into the ellipse: u and v from -1 to 1 are looked up
        // within 26 pixels of its centre at 31.
        const colour p = ring.get(int(31 + u * 26), int(31 + v * 26));
        if (p.a) s.replace(x, y, p);
        else if (u * u + v * v < 0.75) {  // one looks through it, and at the inside of its tread
          // The far opening is the same ellipse moved to the left. At u 0 the sum is 0.18 and one
          // sees through; at u 0.6 it is 1.04 and the dark inside of the tread shows.
          const double far = u + 0.42;
          s.replace(x, y,
                    far * far + v * v < 0.62  ? clear
                    : far * far + v * v < 0.7 ? colour(0x3a3d46)
                                              : colour(0x1c1d23));
        }
      }
    }
  });
}

// A brake or wheel from the car, enlarged to fill the card
static void from_wheel(canvas& s, const char* sheet, int frame, int from, int times) {
  canvas wheel(62, 62);
  drawers()[sheet](wheel, frame);
  // Cuts out the middle square and enlarges it about the centre at 31. With from 14 and times 2, a
  // part of 34 becomes 68 and starts at -3, so its middle stays where it was.
  s.put(wheel.part(from, from, 62 - 2 * from, 62 - 2 * from).enlarged(times), 31 - (31 - from) * times,
        31 - (31 - from) * times);
}

// Number 9 borrows the picture of 0. The recolouring lifts only greyish middle tones, those with
// red from 61 to 139 and green close to it, so coloured parts, deep shadows and highlights stay as
// they are.
DRAW(sp_rotor) {
  half_size(c, [&](canvas& s) { from_wheel(s, "sp_brakes", frame == 9 ? 0 : frame, 14, 2); });
  // out of the shade of the wheel; number 24 is black
  if (frame != 24)
    c.recolour(
        [](colour p, int, int) { return std::abs(p.r - p.g) < 24 && p.r > 60 && p.r < 140 ? p.light(0.35) : p; });
}

DRAW(sp_lugnuts) {
  half_size(c, [&](canvas& s) {
    static const metal metals[] = {steel, blackened,     anodised_blue,   anodised_green, anodised_red,
                                   gold,  anodised_teal, anodised_purple, anodised_pink,  white_coat};
    // Number 10 is a single large nut and has no entry among the ten metals, so it must return
    // before the list is read.
    if (frame == 10) {
      knob(s, 31, 31, 24, steel), knob(s, 31, 31, 18, polished), knob(s, 31, 31, 7, steel);
      return;
    }
    const metal& m = metals[frame];
    for (int i = 0; i < 5; i++) {
      // 1.2566 is a fifth of a full turn in radians: the first nut sits at the top, at 31, 13, and
      // the others follow clockwise.
      const double x = 31 + 19 * std::sin(i * 1.2566), y = 32 - 19 * std::cos(i * 1.2566);
      std::vector<shape::point> nut;
      for (int k = 0; k < 6; k++) nut.push_back({x + 8.5 * std::cos(k * M_PI / 3), y + 8.5 * std::sin(k * M_PI / 3)});
      s.fill(shape::poly(nut), bands({m.light, m.mid, m.mid, m.dark}));
      // The metal is handed over with light and dark swapped, which makes the middle of the nut
      // look sunken.
      knob(s, x, y, 5, {m.dark, m.mid, m.light}), knob(s, x, y, 2.6, blackened);
    }
  });
}

DRAW(sp_towhook) {
  // Without a hook there is just a plain plate with two holes, and it returns before the outline
  // at the end.
  if (!frame) {
    c.round(32, 52, 60, 20, 3, 0x8a8f9a), c.oval(38, 59, 6, 6, 0x3a3d46), c.oval(80, 59, 6, 6, 0x3a3d46);
    return;
  }
  static const metal coats[] = {steel,         anodised_red,    anodised_blue, anodised_yellow, anodised_green,
                                anodised_pink, anodised_purple, blackened,     white_coat};
  if (frame <= 8) {
    const metal& m = coats[frame];
    // Odd numbers are loops and even ones eyes, but both take their colour from the same list by
    // number.
    if (frame % 2) {  // a loop of webbing with a seam
      c.round(28, 50, 14, 24, 2, bands({steel.light, steel.mid, steel.mid, steel.dark})), knob(c, 35, 62, 4, blackened);
      c.round_frame(38, 48, 58, 28, 13, bands({m.light, m.mid, m.mid, m.mid, m.dark}), 9);
      c.rect(42, 48, 12, 28, bands({m.light, m.mid, m.mid, m.mid, m.dark}));
      for (int y = 51; y < 74; y += 4) c.rect(44, y, 2, 2, white), c.rect(50, y, 2, 2, white);
    } else {  // an eye on a bolt
      tube(c, 40, 62, 66, 62, 9, steel);
      for (int x = 42; x < 56; x += 3) c.rect(x, 58, 1, 9, steel.dark);
      c.ring(56, 42, 40, 40, 10, bands({m.light, m.mid, m.mid, m.dark}));
      // Thin dark lines mark both edges of the ring: with a thickness of 10 its hole is 20 wide,
      // and a line one pixel thick on a circle of 22 fits right against it.
      c.ring(56, 42, 40, 40, 1, m.dark), c.ring(65, 51, 22, 22, 1, m.dark);
    }
  } else if (frame == 9) {  // a number plate that hangs aslant
    const shape plate_ = shape::poly({{38, 50}, {92, 38}, {97, 60}, {43, 72}});
    c.rect(30, 58, 18, 5, steel.dark), c.fill(plate_, 0xf4f5f7), c.stroke(plate_, 2, 0x3a3d46);
    // Each mark moves nine pixels right and two up, along the slant of the plate. The middle one
    // is clear, which parts them into two pairs.
    for (int i = 0; i < 5; i++)
      c.fill(shape::poly({{48.0 + i * 9, 54.0 - i * 2},
                          {53.0 + i * 9, 53.0 - i * 2},
                          {55.0 + i * 9, 63.0 - i * 2},
                          {50.0 + i * 9, 64.0 - i * 2}}),
             i == 2 ? clear : colour(0x2f4f9c));
  } else {  // an oil cooler between two tanks
    const metal& m = frame == 10 ? steel : gold;
    plate(c, 32, 42, 9, 42, m), plate(c, 84, 42, 9, 42, m);
    // Fins of three pixels and shadows of two fill the five of each step, so no gap is left
    // between the tanks.
    for (int y = 43; y < 83; y += 5) c.slab(41, y, 43, 3, m.mid, m.light), c.rect(41, y + 3, 43, 2, m.dark);
    tube(c, 36, 42, 36, 34, 6, anodised_red), tube(c, 88, 42, 88, 34, 6, anodised_blue);
  }
  c.outline(ink);
}
