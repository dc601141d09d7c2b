// What is in a crate: pages that join into one strip, shown at half size.
#include "art/store/prizes.h"

namespace {
struct tier {
  const char* name;
  int chance;  // in 101
  colour accent;
  struct kind {
    sign s;
    const char* name;
    int count;
  };
  std::vector<kind> kinds;
  int outcomes;
  const char* cash;
};
const tier tiers[] = {{"STREET",
                       41,
                       0x4ac878,
                       {{sign::rim, "RIMS", 21},
                        {sign::money, "CASH", 8},
                        {sign::decal, "DECALS", 7},
                        {sign::brake, "BRAKES", 6},
                        {sign::spray, "PAINT", 4},
                        {sign::car, "ROOF RACKS", 3},
                        {sign::spoiler, "SPOILERS", 2},
                        {sign::hook, "TOWHOOK", 1},
                        {sign::seat, "SEATS", 1},
                        {sign::lamp, "LIGHT TINT", 1},
                        {sign::tire, "TIRES", 1}},
                       55,
                       "$5,000 OR $10,000"},
                      {"SPORT",
                       30,
                       0x3a98f0,
                       {{sign::rim, "RIMS", 26},
                        {sign::decal, "DECALS", 17},
                        {sign::car, "ROOF RACKS", 8},
                        {sign::money, "CASH", 6},
                        {sign::spray, "PAINT", 6},
                        {sign::turbo, "TURBOS", 2},
                        {sign::intercooler, "INTERCOOLERS", 2},
                        {sign::engine, "ENGINES", 2},
                        {sign::seat, "SEATS", 2},
                        {sign::muffler, "EXHAUST", 1},
                        {sign::lamp, "LIGHT TINT", 1},
                        {sign::piston, "PISTONS", 1},
                        {sign::spoiler, "SPOILER", 1},
                        {sign::front_kit, "BODYKIT", 1}},
                       76,
                       "$20,000 TO $40,000"},
                      {"RACE",
                       20,
                       0xb44ce4,
                       {{sign::rim, "RIMS", 18},
                        {sign::decal, "DECALS", 16},
                        {sign::money, "CASH", 9},
                        {sign::tire, "TIRES", 7},
                        {sign::spoiler, "SPOILERS", 4},
                        {sign::engine, "ENGINES", 3},
                        {sign::turbo, "TURBOS", 3},
                        {sign::muffler, "EXHAUSTS", 2},
                        {sign::filter, "INTAKES", 2},
                        {sign::spring, "SUSPENSION", 1},
                        {sign::intercooler, "INTERCOOLER", 1},
                        {sign::chip, "ECU", 1},
                        {sign::front_kit, "BODYKIT", 1},
                        {sign::hook, "TOWHOOK", 1}},
                       70,
                       "$75,000 TO $150,000"},
                      {"LEGEND",
                       10,
                       0xffb02e,
                       {{sign::rim, "RIMS", 22},
                        {sign::decal, "DECALS", 22},
                        {sign::money, "CASH", 9},
                        {sign::engine, "ENGINES", 8},
                        {sign::turbo, "TURBOS", 4},
                        {sign::chip, "ECUS", 3},
                        {sign::front_kit, "BODYKITS", 2},
                        {sign::muffler, "EXHAUSTS", 2},
                        {sign::seat, "SEATS", 1}},
                       73,
                       "$150,000 TO $1,000,000"}};

std::string percent(double v) {
  int tenths = int(v * 1000 + 0.5);
  return std::to_string(tenths / 10) + "." + std::to_string(tenths % 10) + "%";
}
void prize(canvas& c, int x, int y, int h, const tier& t, const tier::kind& k) {
  plaque(c, x, y, 216, h, 8, t.accent.dark(0.2)), c.round(x + 2, y + 3, 212, h - 5, 6, look::raised);
  int middle = y + h / 2 + 1;
  c.round(x + 8, y + 11, 72, h - 20, 6, look::edge);
  if (k.s == sign::money) cash(c, x + 14, middle - 30, 60, 2);
  else show(c, k.s, x + 20, middle - 24, 48);
  shadowed(c, x + 90, middle - 24, k.name, white);
  c.text(x + 90, middle - 4, percent(double(k.count) / t.outcomes), t.accent.light(0.3), 2);
}
}  // namespace

DRAW(sp_iap_crate_info) {
  if (frame == 0) {
    canvas t(40, 40);
    button_look b;
    b.face = 0xffb4b0, b.corner = 5;
    box in = button(t, 0, 10, 30, 30, b);
    show(t, sign::cross, in.x + 5, in.y + 4, 18, 0x4a2a30, clear);
    return c.put(t.enlarged(2), 0, 0);
  }
  canvas p(512, 512);
  p.rect(0, 0, 512, 512, look::ground), p.rect(8, 0, 2, 512, look::rim), p.rect(502, 0, 2, 512, look::rim);
  if (frame == 1) {
    title(p, {0, 30, 512, 40}, "WHAT IS IN A CRATE", bands({white, 0xffe8a0, 0xffd060}), 3);
    centred(p, {0, 84, 512, 16}, "EACH CRATE HOLDS ONE PRIZE FROM ONE OF FOUR TIERS", look::words);
    for (int i = 0; i < 4; i++) {
      const tier& t = tiers[i];
      int y = 122 + i * 92;
      plaque(p, 40, y, 432, 80, 8, t.accent), p.round(43, y + 4, 426, 73, 6, look::raised);
      crates(p, 54, y + 10, 60, i > 0);
      p.text(134, y + 28, t.name, t.accent.light(0.25), 2), p.text(330, y + 22, percent(t.chance / 101.0), white, 3);
    }
  } else if (frame < 14) {
    const tier& t = tiers[(frame - 2) / 3];
    int page = (frame - 2) % 3, y = 24;
    if (page == 0) {
      p.slab(10, 10, 492, 50, t.accent.dark(0.45), {t.accent, 2}, {t.accent, 2});
      title(p, {10, 10, 492, 50}, std::string(t.name) + " TIER", white, 3);
      y = 78;
    }
    // the kinds fill two pages, the cash the third
    int all = int(t.kinds.size()), first = (all / 2 + 1) / 2 * 2, from = page ? first : 0, to = page ? all : first;
    int rows = (to - from + 1) / 2, step = (500 - y) / rows;
    for (int i = from; page < 2 && i < to; i++)
      prize(p, 34 + (i - from) % 2 * 228, y + (i - from) / 2 * step, step - 14, t, t.kinds[size_t(i)]);
    if (page == 2) {
      centred(p, {0, 20, 512, 30}, "CASH IN THIS TIER", look::words, 2);
      p.round(106, 66, 300, 300, 12, look::raised), cash(p, 136, 76, 240, (frame - 2) / 3 + 1);
      title(p, {0, 384, 512, 40}, t.cash, look::gold, 2);
      centred(p, {0, 436, 512, 16}, "ALL PRIZES OF A TIER ARE EQUALLY LIKELY", look::dim);
    }
  } else {
    title(p, {0, 26, 512, 40}, "AND ONE OF YOUR OWN", bands({white, 0xffe8a0, 0xffd060}), 2);
    p.round(156, 80, 200, 96, 8, look::raised), show(p, sign::brush, 216, 88, 80);
    centred(p, {0, 186, 512, 16}, "THE RACE TIER CAN HOLD ONE MORE CUSTOM DECAL", look::words);
    centred(p, {0, 216, 512, 24}, "GOOD LUCK!", look::accent, 2);
  }
  c.put(p.enlarged(2), 0, 0);
}
