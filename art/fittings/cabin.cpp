// What is seen through a window or behind a wheel.
#include "art/fittings/under.h"

DRAW(sp_seats) {
  struct cloth {
    colour shell, face, seam;
  };
  static const std::map<int, cloth> cloths{
      {0, {0x3a3d46, 0x5d616d, 0x2a2c33}},  {1, {0x6a4a32, 0xa87a52, 0x4a3222}},  {2, {0x24262d, 0xd02834, 0xf4f5f7}},
      {3, {0x24262d, 0x2f6fe0, 0xf4f5f7}},  {4, {0x24262d, 0x8a8f9a, 0xe02834}},  {5, {0x565a65, 0xc4c8d0, 0x3a3d46}},
      {6, {0x15161b, 0x383b44, 0x8a8f9a}},  {9, {0x15161b, 0x24262d, 0xf2cc28}},  {19, {0x5c0c18, 0xe02834, 0x15161b}},
      {20, {0x12306e, 0x2f7ff0, 0x15161b}}, {21, {0x9a3a70, 0xff80c8, 0xffffff}}, {22, {0x94760c, 0xf8d830, 0x15161b}},
      {23, {0x9a9fa9, 0xf4f5f7, 0x3a3d46}}, {24, {0x7a4a18, 0xe8b048, 0x3a2410}}, {25, {0x7c0f30, 0xe03a68, 0xffb0c8}},
      {26, {0x8a8f9a, 0xf4f5f7, 0x15161b}}};
  // Several frames share a cloth: 7 and 8 take that of 6, and 10 to 18 that of 9. The map has no
  // entry for those numbers, and at() throws for a key it lacks, so a new frame needs an entry or
  // a rule here.
  const int look = frame == 7 || frame == 8 ? 6 : frame >= 10 && frame <= 18 ? 9 : frame;
  const cloth& k = cloths.at(look);
  const bool racing = look >= 2, wide = look == 25 || look == 1;
  const double lean = 2.2;
  for (int y = 8; y <= 28; y++) {
    const double t = (y - 8) / 20.0;
    // The seat runs from row 8 (t = 0) to row 28 (t = 1), and its back edge shifts from 6 to 8 on
    // the way. The rows down to 12 are narrower, which forms the headrest.
    const int left = int(std::lround(6 + t * lean)), thick = t < 0.22 ? (racing ? 5 : 4) : wide ? 8 : 7;
    // In a racing seat the front swells gradually over the lower half, by 2 at t = 0.8 and by 4 at
    // the end; other seats add 3 at once from row 25.
    const int bolster = racing && t > 0.5 ? int((t - 0.5) * 8) : t > 0.8 ? 3 : 0;
    for (int x = left; x < left + thick + bolster; x++) {
      colour p = x == left                         ? k.shell.dark(0.3)
                 : x == left + 1                   ? k.shell
                 : x == left + thick + bolster - 1 ? k.face.light(0.2)
                                                   : k.face;
      if (y == 8) p = k.face.light(0.35);
      if (look == 24 && x > left + 1 && (x * 3 + y * 5) % 7 == 0) p = k.seam;
      if (look == 26 && x > left + 1 && (x + y) % 4 == 0) p = k.seam;
      if (look != 24 && look != 26 && racing && t > 0.2 && x == left + 3 && y % 4) p = k.seam;
      c.replace(x, y, p);
    }
  }
  if (racing) c.rect(9, 13, 2, 1, ink);  // slot for the belts
}

// Returns a reference into a static table, so it stays valid after the call. Frames from air_bag
// up fall back to entry 0.
const strut& strut_of(int frame) {
  static const strut struts[] = {{blackened, steel, 6, 1.6, 10},
                                 {anodised_red, steel, 6, 1.6, 10},
                                 {anodised_red, steel, 5, 2.2, 10},
                                 {anodised_red, blackened, 8, 1.6, 10},
                                 {anodised_red, anodised_yellow, 6, 2, 10},
                                 {anodised_blue, steel, 6, 2, 10},
                                 {anodised_yellow, steel, 6, 2, 10},
                                 {anodised_green, steel, 6, 2, 10},
                                 {anodised_purple, steel, 6, 2, 10},
                                 {anodised_teal, polished, 6, 2, 10},
                                 {blackened, polished, 6, 2, 10},
                                 {steel, anodised_green, 6, 2, 10},
                                 {polished, steel, 7, 1.4, 10},
                                 {anodised_red, steel, 4, 2, 14},
                                 {gold, steel, 4, 2, 14},
                                 {blackened, steel, 4, 2, 14}};
  return struts[frame >= air_bag ? 0 : frame];
}

DRAW(sp_car_parts) {
  if (frame == air_bag) {
    tube(c, 12, 27, 12, 9, 3, steel);
    for (int i = 0; i < 3; i++) c.round(5, 9 + i * 4, 14, 4, 2, bands({0x565a65, 0x2b2d35, 0x15161b}));
    return;
  }
  const strut& s = strut_of(frame);
  // The damper goes first so that the coils cross in front of it.
  tube(c, 12, 28, 12, s.top, 3, s.damper);
  c.rect(7, s.top, 10, 2, s.damper.dark), c.rect(7, 22, 10, 2, s.damper.dark);
  for (int i = 0; i < s.turns; i++) {
    // The turns share the height down to row 21: a top of 10 and 6 turns give steps of about 1.8.
    // In frame 3 the first four are set at 0.75 of the spacing, so they crowd at the top.
    const double step = (21.0 - s.top) / s.turns, y = s.top + 2 + i * step * (frame == 3 && i < 4 ? 0.75 : 1);
    tube(c, 7, y + step * 0.7, 17, y, s.thick, s.spring);
  }
  if (frame == 0) c.recolour([](colour p, int, int) { return p.dark(0.7); });  // bare steel would show as specks
}
