// The first things a player sees: the title painting, and the wide country behind the main menu.
// They are painted small and enlarged.
#include <algorithm>
#include <cmath>

#include "art/scenery.h"
#include "content/cars.h"

namespace {
const colour dusk[] = {0x141430, 0x1c1c44, 0x2a2458, 0x40306c, 0x5c3c7c, 0x7c4884};
colour dusk_at(double t) {  // 0 at the top of the picture, 1 at its foot
  // 4.999 instead of 5 keeps int(t) at 4 or below, so t = 1 blends the last two tones. The clamp
  // is needed: the sky in sprite18 asks for more than 1 near the ground.
  t = std::clamp(t, 0.0, 1.0) * 4.999;
  return mix(dusk[int(t)], dusk[std::min(5, int(t) + 1)], t - int(t));
}
}  // namespace
DRAW(sp_title_background) {  // the ends are flat, so that any stretch of it meets the painting
  // Two flat areas first; the next loop lays a ramp over rows 100 to 259 that starts at the upper
  // tone and ends close to the lower.
  for (int y = 0; y < c.h; y++) c.rect(0, y, c.w, 1, dusk_at(y < 180 ? 0 : 0.12));
  for (int y = 100; y < 260; y++) c.rect(0, y, c.w, 1, dusk_at(0.12 * (y - 100) / 160.0));
}

// Painted on 320 by 180 and doubled. Only the wheels are put on after the doubling, and the fading
// edge comes last so that it takes in everything.
DRAW(sprite18) {
  canvas p(320, 180);
  const int ground = 149;
  for (int y = 0; y < ground; y++) p.rect(0, y, p.w, 1, dusk_at(std::round(std::pow(y / 128.0, 1.5) * 20) / 20));
  // The height is a product of two draws, which crowds the stars towards the top: 0.5 and 0.5 give
  // row 22.
  for (int i = 0; i < 90; i++)
    p.dot(int(chance(i, 1) * p.w), int(chance(i, 2) * chance(i, 3) * 90), mix(dusk[3], white, chance(i, 4)));
  p.glow(246, 128, 120, 50, colour(0xff8c78).see(0.55));
  const rock range{
      {0x2c2858, 0x40386c, 0x5c4c80}, {0x6c6498, 0xa898c0, 0xffd0c8}, {0x241f4c, 0x302a5c, 0x40366c}, 26, 60};
  mountain(p, 40, 74, ground, 90, 80, range, 3);
  mountain(p, 214, 56, ground, 110, 100, range, 5, 1.25);
  mountain(p, 300, 84, ground, 80, 60, range, 8);
  // the town: near towers hide the feet of the far ones
  const std::vector<colour> lamps{0xffd884, 0xffb45c, 0xff7c94, 0x8ce0ff};
  for (int row = 0; row < 2; row++)
    for (int x = -6, n = 0; x < p.w; n++) {
      int wide = 9 + int(chance(n, row, 4) * 12), high = int((row ? 8 : 16) + chance(n, row, 5) * (row ? 14 : 22));
      // Between 0.4 and 1 along the horizon, so the skyline swells and sinks. The towers stand
      // edge to edge, because x moves on by each width.
      double middle = 0.4 + 0.6 * std::abs(std::cos((x + 30) / 75.0));
      walls w{row ? colour(0x1c1a3c) : colour(0x302a58),
              row ? colour(0x16142e) : colour(0x262248),
              0x12102a,
              row ? colour(0x26224a) : colour(0x38305f),
              lamps,
              row ? 0.4 : 0.22,
              false};
      tower(p, x, ground - int(high * middle), ground, wide, w, n * 7 + row, 1);
      x += wide;
    }
  // a road, wet with the last light
  for (int y = ground; y < p.h; y++)
    for (int x = 0; x < p.w; x++) {
      // Wide, low blotches of light; they fade with the distance from column 200 and towards the
      // foot of the picture.
      double shine = patchy(x / 30.0, y / 2.2, 999, 6) + 0.4 - std::abs(x - 200) / 200.0 - (y - ground) / 60.0;
      p.dot(x, y,
            shine > 0.55   ? colour(0x6c4878)
            : shine > 0.25 ? colour(0x443462)
                           : mix(0x2c264c, 0x18162e, (y - ground) / 38.0));
    }
  p.rect(0, ground, p.w, 1, 0xffb0a0), p.rect(0, ground + 1, p.w, 1, 0x58406c);
  for (int x = 6; x < p.w; x += 26) p.rect(x, 170, 14, 1, 0x9c7ca8);
  // the car; its wheels are twice as fine as all the rest, as in the game
  constexpr int model = 35, rear = 106, axle = 163;
  // The front axle follows from the car's own rim spacing, so shadow, wheels and lamps keep in
  // step with another model.
  const int front = rear + int(double(find_car(model)->car_rim_spacing)), nose = front + 32;
  // The lower edge of the light sinks one row per 5 columns, from 154 to 170. The light weakens
  // with distance and over the last rows before that edge.
  for (int i = 0; i < 84; i++)  // its lamps sweep the road
    for (int y = ground + 2, low = axle - 9 + i / 5; y <= low; y++)
      p.dot(nose + i, y, colour(0xfff0c0).see(0.62 * std::pow(1 - i / 84.0, 1.3) * std::min(1.0, (low - y + 1) / 4.0)));
  p.glow(rear - 36, axle - 14, 26, 10, colour(0xff3848).see(0.6));
  p.oval(rear - 30, axle + 9, front - rear + 62, 7, colour(0x0c0a1c).see(0.8));
  for (int wheel : {rear, front}) p.oval(wheel - 16, axle - 16, 32, 28, 0x0c0c14);
  // Column 62, row 58 of the bodywork picture is the centre of the rear wheel, the same as in
  // parked.
  p.put(bodywork(model, 0xe8283c, {"sp_spoiler_carbongt", "sp_tuner_rear", "sp_tuner_front", "sp_tuner_side"}),
        rear - 62, axle - 58);
  canvas big = p.enlarged(2), wheel = fitted_wheel(1005);
  for (int at : {rear, front}) big.put(wheel, at * 2 - wheel.w / 2, axle * 2 - wheel.h / 2);
  for (int y = 0; y < big.h; y++)  // melts into the backdrop on all sides, in steps as large as its pixels
    for (int x = 0; x < big.w; x++) {
      int px = x / 2, py = y / 2;
      // The nearest edge decides: full strength is reached 14 columns in from the sides, 10 rows
      // from the top and 5 from the foot, and the outermost pixels vanish.
      double in = std::min({px / 14.0, (319 - px) / 14.0, py / 10.0, (179 - py) / 5.0});
      if (in < 1) big.replace(x, y, big.get(x, y).see(std::round(in * 6) / 6));
    }
  c.put(big, 0, 0);
}

DRAW(bg_title_back) {
  canvas p(640, 360);
  const int horizon = 226;
  const colour sky{74, 164, 255}, pale{0xa8dcff}, warm{0xffe4b8}, rose{0xffc8a0};
  for (int y = 0; y < p.h; y++) {
    // Rounded to 34 steps, so the sky lies in bands. At the foot t = 1 gives (1 - 0.88) / 0.2 =
    // 0.6, so rose is not reached in full.
    double t = std::round(std::clamp((y - 16) / 200.0, 0.0, 1.0) * 34) / 34;
    p.rect(0, y, p.w, 1,
           t < 0.55   ? mix(sky, pale, t / 0.55)
           : t < 0.88 ? mix(pale, warm, (t - 0.55) / 0.33)
                      : mix(warm, rose, (t - 0.88) / 0.2));
  }
  p.glow(150, 196, 150, 90, colour(0xfff4d0).see(0.8), 1.2);
  p.oval(134, 178, 34, 34, 0xfffbe8);
  for (int i = 0; i < 7; i++)
    cloud(p, 60 + i * 97, 62 + chance(i, 1) * 60, 60 + chance(i, 2) * 50, 10 + chance(i, 3) * 9, i, 0xd8d4ec, 0xffe8dc,
          0xfffaf0);
  // far range, pale; near range with snow that glows
  const rock pale_range{
      {0xa8a8cc, 0xc0b8d0, 0xe8ccc8}, {0xc0c0dc, 0xe4dce4, 0xfff0e4}, {0xa0a8c8, 0xb4b4cc, 0xd4c4c8}, 14, 50};
  for (int i = 0; i < 7; i++)
    mountain(p, i * 108 - 10 + chance(i, 5) * 40, 150 + chance(i, 6) * 26, horizon, 90, 90, pale_range, i + 30);
  const rock range{
      {0x6c7ca8, 0x8c94b4, 0xc8b0ac}, {0x98acd8, 0xd8dcec, 0xfff4e4}, {0x50789c, 0x6490a0, 0x94ac98}, 34, 70};
  mountain(p, 590, 132, horizon + 6, 130, 120, range, 12);
  mountain(p, 300, 148, horizon + 6, 110, 120, range, 15);
  mountain(p, 440, 104, horizon + 6, 170, 160, range, 11, 1.15);
  // hills with woods and farms, a town in the haze
  auto line = [&](double top, double swing, double n, int seed) {
    // x * n / 640 runs through n units over the picture, and n is also the period, so the left and
    // right ends of a hill meet. Captured by value, as the parameters are gone when the outline is
    // drawn.
    return [=](int x) { return top + swing * ragged(x * n / 640, n, seed); };
  };
  const leaves haze{0x84b4a8, 0x98c4ac, 0xc4dcb0}, green{0x4c9474, 0x62a86c, 0x9ccc74},
      meadow{0x3c8458, 0x54a054, 0x94c858};
  auto one = line(222, 9, 6, 51), two = line(242, 8, 5, 52), three = line(262, 6, 4, 53);
  const walls town{0xf0dcc8, 0xc8b4b4, 0xa898a8, 0xa8a4b8, {0xfff4c8}, 0.2, false};
  for (int x = 196, n = 0; x < 292; n++) {
    // Tallest round column 244. The first hill is painted afterwards, so its slope rises in front
    // of the towers' feet.
    int wide = 6 + int(chance(n, 1, 9) * 7), high = int(8 + 22 * chance(n, 2, 9) * (1 - std::abs(x - 244) / 60.0));
    tower(p, x, 226 - high, 232, wide, town, n * 5, 1);
    x += wide;
  }
  hill(p, one, p.h, haze, 1);
  for (int x = 0; x < p.w; x += 6)
    if (smooth(x / 46.0, 999, 61) > 0) bush(p, x, int(one(x)) + 9, 10, 6, {0x5c9c90, 0x74b094, 0x94c49c}, x);
  hill(p, two, p.h, green, 2);
  for (int x = -5; x < p.w; x += 6) {
    // One slow wave sorts the hillside: woods above 0.1, scattered farms below -0.45, open grass
    // between.
    double wood = smooth(x / 52.0, 999, 63);
    int foot = int(two(x)) + 4 + int(chance(x + 9, 1) * 7);
    if (wood > 0.1)
      (chance(x + 9, 2) < 0.5 ? fir(p, x, foot, 17 + x % 5, {0x2c6c5c, 0x3c8064, 0x74b070})
                              : tree(p, x, foot, 17, {0x347460, 0x4c9060, 0x94c070}, x));
    else if (wood < -0.45 && chance(x + 9, 6) < 0.4)
      house(p, x, foot + 2 + x % 3, 13 + x % 4 * 2, 12 + x % 3, 0xfff0dc, 0xd87058, 0x7c8cac);
  }
  hill(p, three, p.h, meadow, 3);
  // the drag strip, from the side
  const int road = 282;
  for (int x = 0; x < p.w; x += 9)
    if (smooth(x / 60.0, 999, 66) > 0.15)
      tree(p, x, road - 5 - int(chance(x, 3) * 5), 24 + x % 7, {0x2c6448, 0x3f8850, 0x9cc060}, x);
  mesh(p, 0, road - 13, p.w, 12, colour(0xd0d8dc), 4);
  p.rect(0, road - 14, p.w, 1, 0xe8ecec);
  for (int x = 12; x < p.w; x += 26) p.rect(x, road - 15, 1, 15, 0xb0b8c4);
  const colour cloths[] = {0xd8323c, 0xf4c430, 0x24489c, 0xf4f4f0, 0xff8c3c, 0x2c9c68};
  // The stripe takes the colour three places further on in a list of six, so it cannot match its
  // cloth.
  for (int x = 14, n = 0; x < p.w; x += 52, n++)
    p.rect(x, road - 8, 24, 7, cloths[n % 6]), p.rect(x + 4, road - 5, 16, 2, cloths[(n + 3) % 6]);
  tarmac(p, road, 30, 0x78788c, 3);
  p.rect(0, road, p.w, 1, white), p.rect(0, road + 29, p.w, 1, white);
  p.rect(0, road + 14, p.w, 2, 0xc8c8cc), p.rect(0, road + 16, p.w, 1, 0x54586c);
  // The finish: two columns of white blocks set off by 2 rows, with the tarmac showing through as
  // the dark squares.
  for (int i = 0; i < 6; i++) p.rect(404, road + i * 5, 4, 3, white), p.rect(408, road + i * 5 + 2, 4, 3, white);
  verge(p, road + 30, p.h - road - 30, {0x34784c, 0x4c984c, 0x84bc54}, 5);
  c.put(p.enlarged(3), 0, 0);
  c.rect(0, 0, c.w, 3, sky);
}

DRAW(bg_title_cloud) {
  canvas p(640, 360);
  for (int i = 0; i < 16; i++) {  // long shreds of mist
    double x = chance(i, 1) * 640, y = 40 + chance(i, 2) * 60, w = 70 + chance(i, 3) * 90;
    // A shred near one side is drawn again beyond the other. Its height comes from chance(i, 4),
    // which is the same for both copies, so the halves fit.
    around(p, x, w, [&](int at) { p.glow(at, y, w, 7 + chance(i, 4) * 7, colour(0xfff4ec).see(0.5), 0.9); });
  }
  c.put(p.enlarged(3), 0, 0);
}
DRAW(bg_lamp) {}
