// Shop fronts, as a driver passes them: the same doors and windows by night and by day.
#pragma once
#include "art/scenery.h"

enum class goods { rims, clothes, drinks, games, noodles, flowers, boxes, shutter, workshop, club, flat };
struct shop {
  int wide;
  goods sells;
  const char* name;
  colour wall, tube;        // the tube: the colour of its sign
  int upper = 0;            // height of the floors above the shop
  colour light = 0xffdc9c;  // what shines out of its windows
};
constexpr int storey = 92;         // a shop's height: people are 66 tall, cars 54
constexpr int door = storey - 16;  // its door, below the sign
void draw_shop(canvas& c, int x, int foot, const shop& s, bool night, int seed);

// a wet road shows what stands above it; `from` is the foot of all that is mirrored
void wet(canvas& c, int from, int to, double much);

// Light pictures: grey on black, added to the light map.
void light_up(canvas& c, const std::function<double(int x, int y)>& level);
