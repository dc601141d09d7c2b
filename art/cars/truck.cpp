// The transporter that brings a car to the next chapter. Its wheels are drawn between the frames.
#include <cmath>

#include "art/canvas.h"

constexpr colour side{0xd9572b}, side_light{0xf08a4c}, side_dark{0x9a3518}, metal{0x8c929c}, metal_dark{0x4c515b},
    dark{0x23252d};

// Frames 2 and 1 draw flat parts and return before the outline; any other frame draws the skirt
// and the cab.
DRAW(sp_truck) {
  // Offsets count from (87, 90), with negative y above it. The wheels are centre columns, so 154
  // stands at column 241.
  constexpr int ox = 87, oy = 90, wheels[] = {1, 33, 154};
  // Takes both corners as inclusive, hence the + 1: (-83, -17, 118, -14) becomes 202 px wide and 4
  // high.
  auto at = [&](int x, int y, int right, int low, const paint& p) {
    c.rect(ox + x, oy + y, right - x + 1, low - y + 1, p);
  };
  if (frame == 2) {  // the far side of the bed and the inside of the cab
    at(-83, -17, 118, -14, metal_dark);
    at(128, -70, 182, -10, 0x2b2e38);
    at(140, -58, 148, -30, 0x454a58);  // seat
    at(166, -44, 170, -34, dark);      // wheel
    return;
  }
  if (frame == 1) {
    at(-85, -15, 120, -15, 0xc4c9d0);
    at(-85, -14, 120, -12, metal);
    at(-85, -11, 120, -11, metal_dark);
    at(-80, -10, 196, -3, dark);
    for (int x = -76; x < 116; x += 12) at(x, -13, x + 5, -13, metal_dark);  // holes of the ramp
    return;
  }
  // skirt with the tail lamps
  at(-85, -14, 120, 4, bands({side_light, side, side, side, side_dark}));
  at(-85, -14, -84, 4, ink), at(-85, 4, 120, 4, ink), at(-85, -14, 120, -14, 0xf6c39a);
  at(-83, -9, -79, -4, 0xd0242a), at(-78, -9, -76, -4, 0xf49a20);
  for (int x = -62; x < -18; x += 11) at(x, -3, x + 2, -2, 0xf49a20);
  at(58, -10, 112, 1, 0x2f333d), at(59, -9, 111, 0, bands({metal, 0xb8bdc6, metal, metal_dark}));  // tank
  for (int x : {70, 85, 100}) at(x, -10, x + 1, 1, dark);
  // cab: sleeper, door, bonnet
  const shape cab = shape::poly({{ox + 122.0, oy - 77.0},
                                 {ox + 127.0, oy - 84.0},
                                 {ox + 158.0, oy - 84.0},
                                 {ox + 166.0, oy - 79.0},
                                 {ox + 177.0, oy - 46.0},
                                 {ox + 200.0, oy - 42.0},
                                 {ox + 205.0, oy - 36.0},
                                 {ox + 205.0, oy + 5.0},
                                 {ox + 122.0, oy + 5.0}});
  // The first test that holds wins. The pale band takes the five rows from oy - 30 to oy - 26, and
  // runs through to the rear of the cab because it is tested before the dark back edge.
  c.fill(cab, {[&](int x, int y, const box& b) {
           const int d = y - b.y;
           return d < 3                        ? side_light
                  : y > oy - 4                 ? side_dark
                  : y == oy - 30               ? colour(0xf6e7cf)
                  : y > oy - 30 && y < oy - 25 ? colour(0xf6e7cf)
                  : x < ox + 126               ? side_dark
                                               : side;
         }});
  // Solid black serves as a marker here: the loop after it swaps each pixel that reads black for a
  // see-through one. Black trim inside that rectangle must be painted later, or it would open too.
  c.within(c.area(cab), [&] {
    c.fill(shape::poly(
               {{ox + 146.0, oy - 72.0}, {ox + 162.0, oy - 72.0}, {ox + 170.0, oy - 47.0}, {ox + 146.0, oy - 47.0}}),
           colour(0, 0, 0, 255));
  });
  // the side window is open to the inside
  for (int y = oy - 71; y < oy - 48; y++)
    for (int x = ox + 147; x < ox + 170; x++)
      if (c.get(x, y) == black) c.replace(x, y, black.see((x + y / 2) % 19 < 4 ? 0.3 : 0.43));
  at(130, -70, 138, -58, dark), at(131, -69, 137, -64, 0x5d6a78);  // sleeper window
  for (int y = -46; y < 0; y++) c.dot(ox + 144, oy + y, side_dark), c.dot(ox + 172, oy + y, side_dark);
  at(147, -40, 152, -39, 0xe4e8ec);
  at(174, -74, 176, -56, 0xc9ced6), at(177, -74, 177, -56, metal_dark);  // mirror
  at(118, -86, 120, -8, 0xd5dae0), at(121, -86, 121, -8, metal_dark);    // stack
  at(203, -34, 205, -10, 0xc9ced6);
  for (int y = -33; y < -10; y += 3) at(203, y, 205, y, metal_dark);
  at(196, -30, 201, -22, 0xe9f1f4), at(196, -22, 201, -22, metal);  // lamp
  at(192, -28, 194, -25, 0xf49a20);
  at(188, -6, 206, 4, bands({0xe4e8ec, 0xb8bdc6, metal, metal_dark}));  // bumper
  for (int x = 128; x < 160; x += 8) at(x, -86, x + 2, -85, 0xf9b233);
  c.outline(ink);
  for (int w : wheels)
    for (int y = -16; y < 18; y++)
      for (int x = -16; x < 17; x++) {
        // From the axle down the height counts as 0, so the round arch continues straight. At y =
        // 0, x = 14 gives 14.5 and is wiped, while x = 15 gives 15.5 and is inked. The outline is
        // already done, so the rim has to be inked here.
        const double far = std::hypot(x + 0.5, y < 0 ? y + 0.5 : 0);
        if (far < 15.4) c.wipe(ox + w + x, oy + y, 1, 1);
        else if (far < 16.6 && y < 6) c.replace(ox + w + x, oy + y, ink);
      }
  // Clears columns 2 to 204 and rows 0 to 74. The bed starts at row 76 and the stack at column
  // 205, so neither is touched.
  c.wipe(ox - 85, 0, 203, oy - 15);  // the car stands here
}
