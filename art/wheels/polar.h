// Wheels are drawn by radius and angle: 0 degrees is up, clockwise; the middle of the frame is the hub.
#pragma once
#include <cmath>
#include <string>

#include "art/canvas.h"

template <class Tone>
void polar(canvas& c, Tone&& tone) {
  for (int y = 0; y < c.h; y++)
    for (int x = 0; x < c.w; x++) {
      const double dx = x + 0.5 - c.w / 2.0, dy = y + 0.5 - c.h / 2.0;
      const colour p = tone(std::hypot(dx, dy), std::atan2(dx, -dy) * 180 / M_PI);
      if (p.a) c.replace(x, y, p);
    }
}

// What a rim's name says of its looks
struct rim_look {
  std::string name;
  colour face;
  int spokes = 5;
  bool drawn = false;  // some frames belong to no rim
};
const rim_look& spoke_look(int frame);
const rim_look& lip_look(int frame);
const rim_look& camber_look(int frame);

void draw_tyre(canvas& c, int frame);  // the first two are the tyres of everybody else, too
