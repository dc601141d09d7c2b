// The arena of the tournament by night: dark and calm, for words and cars stand before it.
#include <algorithm>
#include <cmath>

#include "art/rooms/interior.h"

DRAW(bg_tourn_back) {
  constexpr int road = 690, stand = 470;
  // The sky fades between rows 200 and 500 only. Rounding the weight to eighteenths makes flat
  // bands instead of a smooth ramp: row 350 gives 0.5 * 18 = 9, so exactly half of each colour.
  for (int y = 0; y < c.h; y++)
    c.rect(0, y, c.w, 1, mix(0x0c1028, 0x24285c, std::round(std::clamp((y - 200) / 300.0, 0.0, 1.0) * 18) / 18));
  for (int i = 0; i < 160; i++)
    c.dot(int(chance(i, 1) * c.w), int(chance(i, 2) * 480), mix(0x24285c, white, 0.3 + 0.5 * chance(i, 3)));
  // the stand with its people, all in shadow
  canvas seats(c.w, 220);
  for (int x = 0; x < c.w; x += 208) {
    canvas piece(208, 220);
    drawers().at("bg_crowd_stand_1")(piece, 0);
    seats.put(piece, x, 0);
  }
  for (int x : {-40, 560}) {
    canvas crowd(624, 180);
    drawers().at("sp_crowd_section2")(crowd, 0), drawers().at("sp_crowd_section1")(crowd, 0);
    seats.put(crowd, x, 13);
  }
  // Shading waits until the seats and both crowds are in, so that all get the same night tint. The
  // second weight is lowest at row 130 (0.42) and grows away from it, to about 0.71 at row 0, so
  // the middle of the stand stays brightest.
  seats.recolour(
      [](colour p, int, int y) { return mix(mix(p, 0x2c3070, 0.6), 0x101430, 0.42 + 0.2 * std::abs(y - 130) / 90.0); });
  c.put(seats, 0, stand);
  for (int i = 0; i < 16; i++) {  // cameras flash
    int x = int(chance(i, 5) * c.w), y = stand + 92 + int(chance(i, 6) * 90);
    c.rect(x - 1, y, 3, 1, 0xd0d8ff), c.rect(x, y - 1, 1, 3, white);
  }
  // masts with floodlights
  for (int x : {86, 270, 470, 654}) {
    // The dots zigzag between the two legs: over eight rows the offset runs 0, 0, 1, 1, 1, 1, 0,
    // 0.
    for (int y = 480; y < road - 20; y++)
      c.rect(x - 2, y, 1, 1, 0x4c5480), c.rect(x + 2, y, 1, 1, 0x343a60),
          c.dot(x - 1 + std::min(y % 8, 7 - y % 8) / 2, y, 0x40466c);
    c.glow(x, 472, 90, 70, colour(0xa0b8ff).see(0.3), 1.3);
    c.round(x - 20, 458, 41, 26, 2, 0x20244a);
    for (int i = 0; i < 8; i++)
      c.oval(x - 18 + i % 4 * 10, 460 + i / 4 * 12, 8, 9, 0xe0ecff),
          c.oval(x - 16 + i % 4 * 10, 462 + i / 4 * 12, 4, 5, white);
    // The beam widens by a third of a pixel per row on either side. Its opacity reaches zero at
    // 210 rows; the last row drawn is 205, so a lower road needs a larger divisor.
    for (int y = 484; y < road; y++)
      c.rect(x - 14 - (y - 484) / 3, y, 29 + (y - 484) * 2 / 3, 1,
             colour(0x90a8ff).see(0.07 * (1 - (y - 484) / 210.0)));
  }
  c.slab(0, road - 22, c.w, 22, 0x2c3058, {0x50588c, 2});
  const int names[] = {3, 0, 7, 6, 4, 2, 8};
  // Each board gets its own canvas so that the dimming touches the board alone and not the wall
  // behind it.
  for (int i = 0; i < 7; i++) {
    canvas b(100, 16);
    board(b, 0, 0, 100, 16, names[i]);
    b.recolour([](colour p, int, int) { return mix(p, 0x1c2048, 0.55); });
    c.put(b, i * 106 + 2, road - 18);
  }
  for (int x = 0; x < c.w; x++) c.rect(x, road, 1, 4, x % 32 < 16 ? colour(0x802c48) : colour(0x8088ac));
  tarmac(c, road + 4, c.h - road - 4, 0x282c4c, 4);
  wet(c, road + 4, c.h - 20, 0.35);
  c.rect(0, 752, c.w, 2, 0x5c6490);
}
