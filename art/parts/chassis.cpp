// Wheels, springs, pipes and what else is bolted under a car.
#include "art/parts/shop.h"
#include "art/wheels/polar.h"

DRAW(sp_muffler) {
  // the pipe of the car, four times as large, in front of a silencer
  canvas pipe(96, 48);
  drawers()["sp_car_exhaust"](pipe, frame);
  if (!pipe.get(70, 24).a && !pipe.get(70, 26).a) pipe.wipe(36, 0, 60, 48);  // what a bumper hides
  int left = 96, top = 48, right = 0, low = 0;
  for (int y = 0; y < 48; ++y)
    for (int x = 0; x < 96; ++x)
      if (pipe.get(x, y).a)
        left = std::min(left, x), right = std::max(right, x), top = std::min(top, y), low = std::max(low, y);
  const colour hue_ = [&] {  // the commonest colour says what it is made of
    std::map<int, int> votes;
    for (const colour& p : pipe.pixels)
      if (p.a && p != ink) ++votes[p.r << 16 | p.g << 8 | p.b];
    int best = 0, most = 0;
    for (auto& [k, n] : votes)
      if (n > most) best = k, most = n;
    return colour(best);
  }();
  const int times = std::clamp(70 / std::max(right - left + 1, low - top + 1), 1, 3);
  const canvas big = pipe.part(left, top, right - left + 1, low - top + 1).enlarged(times);
  const bool long_pipe = right - left > 30, standing = low - top > right - left;
  if (!long_pipe && !standing) {
    const metal m{hue_.light(.5), hue_, hue_.dark(.45)};
    const int x = 27 + big.w - 6;
    c.round(x, 48, 97 - x, 28, 9, bands({m.light, m.mid, m.mid, m.dark, m.dark.dark(.2)}));
    c.rect(x + 8, 48, 2, 28, m.dark), c.rect(89, 48, 2, 28, m.dark);
    c.put(big, 27, 62 - big.h / 2);
  } else {
    c.put(big, 62 - big.w / 2, 62 - big.h / 2);
  }
}

DRAW(sp_coilovers) {
  half_size(c, [&](canvas& s) {
    canvas strut(24, 32);
    drawers()["sp_car_parts"](strut, frame > 21 ? 0 : frame);
    s.put(strut.part(3, 0, 18, 29).enlarged(2), 13, 3);
  });
}

DRAW(sp_tire) {
  half_size(c, [&](canvas& s) {  // standing, seen from half behind: the wall is an ellipse, the tread a band beside it
    canvas ring(62, 62);
    draw_tyre(ring, std::min(frame, 39));
    const bool slick = (frame >= 4 && frame <= 6) || (frame >= 9 && frame <= 18);
    for (int y = 4; y < 90; ++y) {
      const double v = (y - 47) / 42.5, half = std::sqrt(std::max(0., 1 - v * v)) * 27;
      for (int x = 0; x < 69; ++x) {
        const double from = 40 - half, u = (x - 40) / 27.;
        if (x >= from - 13 && x < from + 4 && half > 0) {
          const bool groove = !slick && ((x - int(from - 13)) % 5 == 2 || (y + (x - int(from)) / 2) % 7 == 0);
          s.replace(x, y,
                    x < from - 12  ? colour(0x101116)
                    : groove       ? colour(0x101116)
                    : x < from - 8 ? colour(0x3a3d46)
                                   : colour(0x292c34));
        }
        if (u * u + v * v > 1) continue;
        const colour p = ring.get(int(31 + u * 26), int(31 + v * 26));
        if (p.a) s.replace(x, y, p);
        else if (u * u + v * v < .7) s.replace(x, y, u < -.35 ? colour(0x1c1d23) : clear);
      }
    }
  });
}

// A brake or wheel from the car, enlarged to fill the card
static void from_wheel(canvas& s, const char* sheet, int frame, int from, int times) {
  canvas wheel(62, 62);
  drawers()[sheet](wheel, frame);
  s.put(wheel.part(from, from, 62 - 2 * from, 62 - 2 * from).enlarged(times), 31 - (31 - from) * times,
        31 - (31 - from) * times);
}

DRAW(sp_rotor) {
  half_size(c, [&](canvas& s) { from_wheel(s, "sp_brakes", frame == 9 ? 0 : frame, 14, 2); });
  // out of the shade of the wheel; number 24 is black
  if (frame != 24)
    c.recolour([](colour p, int, int) { return std::abs(p.r - p.g) < 24 && p.r > 60 && p.r < 140 ? p.light(.35) : p; });
}

DRAW(sp_lugnuts) {
  half_size(c, [&](canvas& s) {
    static const metal metals[] = {steel, blackened,     anodised_blue,   anodised_green, anodised_red,
                                   gold,  anodised_teal, anodised_purple, anodised_pink,  white_coat};
    if (frame == 10) {
      knob(s, 31, 31, 24, steel), knob(s, 31, 31, 18, polished), knob(s, 31, 31, 7, steel);
      return;
    }
    const metal& m = metals[frame];
    for (int i = 0; i < 5; ++i) {
      const double x = 31 + 19 * std::sin(i * 1.2566), y = 32 - 19 * std::cos(i * 1.2566);
      std::vector<shape::point> nut;
      for (int k = 0; k < 6; ++k) nut.push_back({x + 8.5 * std::cos(k * M_PI / 3), y + 8.5 * std::sin(k * M_PI / 3)});
      s.fill(shape::poly(nut), bands({m.light, m.mid, m.mid, m.dark}));
      knob(s, x, y, 5, {m.dark, m.mid, m.light}), knob(s, x, y, 2.6, blackened);
    }
  });
}

DRAW(sp_towhook) {
  if (!frame) {
    c.round(32, 52, 60, 20, 3, 0x8a8f9a), c.oval(38, 59, 6, 6, 0x3a3d46), c.oval(80, 59, 6, 6, 0x3a3d46);
    return;
  }
  canvas hook(24, 24);
  drawers()["sp_towhook_part"](hook, frame);
  c.put(hook.part(1, 5, 15, 14).enlarged(4), 32, 34);
}
