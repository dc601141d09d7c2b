// The grid on which cars are drawn, and shapes on it.
#pragma once
#include <array>
#include <bitset>
#include <cmath>
#include <cstdint>
#include <vector>

namespace cars {

// The grid that all pictures of a car share; the origin is the centre of the rear wheel.
constexpr int car_width = 220, car_height = 70, car_left = -62, car_top = -58;
constexpr int car_right = car_left + car_width, car_bottom = car_top + car_height;

inline int near(double v) { return int(std::lround(v)); }

struct mask {
  std::array<std::bitset<car_width>, car_height> rows;

  bool at(int x, int y) const {
    return x >= car_left && x < car_right && y >= car_top && y < car_bottom && rows[y - car_top][x - car_left];
  }
  void set(int x, int y, bool on = true) {
    if (x >= car_left && x < car_right && y >= car_top && y < car_bottom) rows[y - car_top][x - car_left] = on;
  }
  mask operator&(const mask& o) const;
  mask operator|(const mask& o) const;
  mask operator-(const mask& o) const;
  int top(int x) const;     // first row of a column, car_bottom when it is empty
  int bottom(int x) const;  // last row, car_top - 1 when empty
  int left(int y) const;    // first column of a row, car_right when empty
  int right(int y) const;   // last column, car_left - 1 when empty
  bool empty() const;
};

struct corner {
  double x, y, round = 0;  // the curve leaves the straight line this far from the corner
};
mask fill(const std::vector<corner>& outline);
mask disc(double x, double y, double radius);
mask box(double left, double top, double right, double bottom);  // edges included

struct car_picture {
  std::array<uint32_t, car_width * car_height> pixels{};

  uint32_t& at(int x, int y) { return pixels[(y - car_top) * car_width + x - car_left]; }
  void dot(int x, int y, uint32_t colour);
  void fill(const mask& m, uint32_t colour);
  void keep(const mask& m);
  void lay(const car_picture& over);
};

constexpr uint32_t rgb(int r, int g, int b, int a = 255) {
  return uint32_t(r) | uint32_t(g) << 8 | uint32_t(b) << 16 | uint32_t(a) << 24;
}

// The source colours of the palette, light to dark. Whatever has one of them takes the paint of the car.
constexpr uint32_t paint[11] = {rgb(183, 197, 226), rgb(142, 164, 209), rgb(105, 134, 194), rgb(73, 109, 181),
                                rgb(48, 88, 170),   rgb(28, 72, 162),   rgb(24, 60, 136),   rgb(19, 49, 110),
                                rgb(15, 38, 86),    rgb(11, 28, 63),    rgb(7, 19, 42)};

// What isn't painted
constexpr uint32_t smoked = rgb(0, 0, 0, 110), gleam = rgb(0, 0, 0, 76), shaded_glass = rgb(0, 0, 0, 170);
constexpr uint32_t ink = rgb(20, 22, 30), rubber = rgb(34, 35, 41), rubber_light = rgb(66, 68, 77);
constexpr uint32_t chrome = rgb(226, 230, 233), chrome_mid = rgb(164, 170, 178), chrome_dark = rgb(88, 94, 103);
constexpr uint32_t steel = rgb(120, 124, 130), steel_dark = rgb(66, 69, 76);
constexpr uint32_t lamp_light = rgb(240, 246, 247), lamp = rgb(192, 208, 214), lamp_dark = rgb(112, 128, 139);
constexpr uint32_t red = rgb(206, 30, 34), red_dark = rgb(132, 14, 22), red_light = rgb(246, 96, 84);
constexpr uint32_t amber = rgb(244, 150, 28), amber_dark = rgb(176, 92, 14);

}  // namespace cars
