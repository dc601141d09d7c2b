// What every landscape, street and town is built from, so that they look like one country.
// A picture that repeats sideways is drawn with `around`: what leaves at one edge enters at the other.
#pragma once
#include "art/canvas.h"
#include "art/letters.h"

double smooth(double x, double period, int seed);            // -1 to 1, soft waves, the same again after `period` waves
double ragged(double x, double period, int seed);            // finer and finer waves on top of each other
double patchy(double x, double y, double period, int seed);  // the same over a plane
void around(canvas& c, double x, double reach, const std::function<void(int x)>& draw);

// --- land
struct leaves {
  colour dark, mid, light;
};
struct country {  // the tones of a landscape, pale and cool in the distance
  leaves far, middle, near;
  leaves trees, firs;
  colour wall, roof, window;
};
extern const country summer, winter;

// fills below a line: a light edge, then patches of two tones
void hill(canvas& c, const std::function<double(int)>& top, int to, const leaves& tones, int seed);
void tree(canvas& c, int x, int foot, int high, const leaves& tones, int seed);
void fir(canvas& c, int x, int foot, int high, const leaves& tones, bool snow = false);
void bush(canvas& c, int x, int foot, int wide, int high, const leaves& tones, int seed);
void house(canvas& c, int x, int foot, int wide, int high, colour wall, colour roof, colour window);
void cloud(canvas& c, double x, double foot, double w, double h, int seed, colour low = 0xc4d8ee, colour mid = 0xe6f0fa,
           colour top = white);

// A mountain: ravines run down from its top, the sun comes from the left.
struct rock {
  leaves stone, snow, wood;
  double snow_line = 0, wood_line = 1e9;  // pixels below the top
};
void mountain(canvas& c, double x, double top, double foot, double left, double right, const rock& r, int seed,
              double hollow = 1);  // left, right: half its width at the foot; hollow above 1: a volcano's sides

// --- town
struct walls {
  colour face, side, edge;  // lit wall, the wall in shadow, lines
  colour dark_window;
  std::vector<colour> lights;  // lit windows
  double lit = 0;              // how many are lit
  bool snow = false;
};
void tower(canvas& c, int x, int roof, int foot, int wide, const walls& w, int seed, int pane = 2);

canvas bodywork(int model, colour paint, std::initializer_list<const char*> kit);  // a car without its wheels, 220x70
canvas fitted_wheel(int number);  // tyre, brake and rim as the game puts them together; its pixels are half as large
// a car of this world; (x, y) is the middle of its rear wheel, the tyres end 14 below
void parked(canvas& c, int x, int y, int model, colour paint, bool to_the_left = false,
            std::initializer_list<const char*> kit = {"sp_car_rear", "sp_car_front"});

// --- road
void tarmac(canvas& c, int y, int height, colour tone, int seed);  // across the picture, joins at both sides
void verge(canvas& c, int y, int height, const leaves& tones, int seed);
void lane_line(canvas& c, int y, int length, int gap, int thick, colour tone, int from = 0);
void rail(canvas& c, int x, int y, int wide, colour tone, bool snow = false);  // 16 high, posts every 52
void lamp_post(canvas& c, int x, int top, int foot, colour tone);
void mesh(canvas& c, int x, int y, int wide, int high, colour tone, int step = 6);
void board(canvas& c, int x, int y, int wide, int high, int brand);  // a sponsor of this world
constexpr int brands = 12;
