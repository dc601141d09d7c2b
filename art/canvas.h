// How to add a picture, in less than a minute:
//   1. Give it a row in content/sprites.inc (or backgrounds.inc); the last column names its pack, art/<pack>/.
//   2. In a source of that folder write   DRAW(sp_smoke) { c.oval(4, 4, 56, 56, 0xd8dce4); }
//      `c` is an empty canvas of the frame's size, `frame` the frame's number; pixel (0, 0) is the top left one.
//   3. ninja -C build art && build/art sheet sp_smoke /tmp/smoke.png --scale 3
//      and look at it: enlarged, and at --scale 2, the size on screen. Also: --frames 2-5, --back 203040, --crop.
//   4. ninja -C build packs draws the packs again that changed; the game reads build/packs/. Game code that shows it
//      says sp_smoke; since it knows all names, a new row compiles the game again, a changed picture does not.
// `build/art missing` lists what nobody has drawn yet. Sounds go the same way: art/sound.h.
// What several pictures share: panels and signs in widgets.h, land and towns in scenery.h, letters in letters.h.
// Nothing is smoothed. Colours are 0xRRGGBB; .see(0.5) makes one half transparent.
#pragma once
#include <cstdint>
#include <functional>
#include <initializer_list>
#include <map>
#include <span>
#include <string>
#include <string_view>
#include <vector>

struct colour {
  uint8_t r = 0, g = 0, b = 0, a = 0;  // none = clear
  constexpr colour() = default;
  constexpr colour(int rgb) : r(uint8_t(rgb >> 16)), g(uint8_t(rgb >> 8)), b(uint8_t(rgb)), a(255) {}
  constexpr colour(int red, int green, int blue, int alpha = 255)
      : r(uint8_t(red)), g(uint8_t(green)), b(uint8_t(blue)), a(uint8_t(alpha)) {}
  static constexpr colour of(uint32_t pixel) {  // as packs and the pictures of cars hold it: red in the lowest byte
    return {int(pixel & 255), int(pixel >> 8 & 255), int(pixel >> 16 & 255), int(pixel >> 24)};
  }
  constexpr colour see(double alpha) const { return {r, g, b, int(alpha * 255 + 0.5)}; }
  colour light(double much = 0.25) const;  // towards white, a little warmer
  colour dark(double much = 0.25) const;   // towards the outline's blue-black
  friend constexpr bool operator==(colour, colour) = default;
};
constexpr colour clear{}, ink{0x14161e}, white{0xffffff}, black{0x000000};
colour mix(colour from, colour to, double t);
colour grey(int level);
colour hue(double degrees, double saturation, double value);

struct box {
  int x = 0, y = 0, w = 0, h = 0;
};

// What fills a shape: one colour, or a colour for each pixel. `box` is the extent of the whole shape.
struct paint {
  colour one;
  std::function<colour(int x, int y, const box&)> each;
  paint(colour c) : one(c) {}
  paint(int rgb) : one(rgb) {}
  paint(std::function<colour(int, int, const box&)> f) : each(std::move(f)) {}
};
paint bands(std::vector<colour> top_to_bottom);  // equal bands with hard edges
paint bands_across(std::vector<colour> left_to_right);
paint chequered(colour first, colour other, int size);
paint fading(colour top, colour bottom);  // smooth: only for skies, glows and soft shadows
paint fading_across(colour left, colour right);

// An outline for `fill` and `stroke`, in pixels; a pixel belongs to it when its middle does.
struct shape {
  struct step {
    char kind;  // m l c z
    double x1, y1, x2, y2, x, y;
  };
  std::vector<step> steps;
  shape& move(double x, double y);
  shape& line(double x, double y);
  shape& curve(double x1, double y1, double x2, double y2, double x, double y);  // two control points, the end
  shape& arc(double cx, double cy, double radius, double from, double to);       // degrees, clockwise from the right
  shape& close();
  struct point {
    double x, y;
  };
  static shape poly(std::vector<point> corners);                        // straight and closed
  static shape smooth(std::vector<point> through, bool closed = true);  // a soft line through all points
  static shape star(double x, double y, double tips, double hollows);   // five tips; how far both are from the middle
  shape moved(double dx, double dy) const;
  shape scaled(double sx, double sy) const;                  // about (0, 0)
  shape turned(double degrees, double cx, double cy) const;  // clockwise
};

struct canvas;
// A set of pixels, to draw only inside it: `c.within(m, [&] { ... });`
struct mask {
  int w = 0, h = 0;
  std::vector<uint8_t> on;
  bool at(int x, int y) const { return x >= 0 && y >= 0 && x < w && y < h && on[size_t(y) * w + x]; }
  mask grown(int pixels = 1) const;
  mask moved(int dx, int dy) const;
  friend mask operator&(mask a, const mask& b);
  friend mask operator|(mask a, const mask& b);
  friend mask operator-(mask a, const mask& b);
};

struct face;  // art/letters.h

struct canvas {
  int w, h;
  std::vector<colour> pixels;
  canvas(int width, int height) : w(width), h(height), pixels(size_t(width) * height) {}

  colour get(int x, int y) const { return x < 0 || y < 0 || x >= w || y >= h ? clear : pixels[size_t(y) * w + x]; }
  void dot(int x, int y, colour c);      // blends
  void replace(int x, int y, colour c);  // sets, alpha included
  void wipe(int x, int y, int width, int height);

  void rect(int x, int y, int width, int height, const paint& p);
  struct edge {  // a colour, or {colour, thickness}
    paint p;
    int thick;
    template <class T>
    edge(const T& one, int pixels = 1) : p(one), thick(pixels) {}
  };
  // boxes that the light shapes: a slab is lit along its upper edge, a post along its left one; the other may be dark
  void slab(int x, int y, int width, int height, const paint& p, const edge& top, const edge& foot = clear);
  void post(int x, int y, int width, int height, const paint& p, const edge& left, const edge& right = clear);
  void frame(int x, int y, int width, int height, const paint& p, int thick = 1);  // its outline, inwards
  void round(int x, int y, int width, int height, int corner, const paint& p);     // filled, rounded corners
  void round_frame(int x, int y, int width, int height, int corner, const paint& p, int thick = 1);
  void oval(int x, int y, int width, int height, const paint& p);
  void ring(int x, int y, int width, int height, int thick, const paint& p);
  void line(int x1, int y1, int x2, int y2, const paint& p, int thick = 1);
  void fill(const shape& s, const paint& p);
  void stroke(const shape& s, double thick, const paint& p);
  void cut(const shape& s, double thick = 0);  // clears what the shape covers, or its line
  void fill(const mask& m, const paint& p);
  void glow(double cx, double cy, double rx, double ry, colour c, double power = 1);  // soft, fades outwards
  // one character a pixel; blank and '.' leave the pixel alone
  void pattern(int x, int y, const std::vector<std::string_view>& rows, const std::map<char, colour>& key);

  // letters: art/letters.h names the faces; x, y is the top left corner
  void text(int x, int y, std::string_view words, const paint& p, int scale = 1);
  void text(int x, int y, std::string_view words, const paint& p, const face& f, int scale = 1);

  void put(const canvas& other, int x, int y, double alpha = 1);
  canvas mirrored() const;  // left and right exchanged
  canvas enlarged(int times) const;
  canvas turned(double degrees, double cx, double cy) const;  // clockwise, same size
  canvas part(int x, int y, int width, int height) const;

  mask drawn() const;  // every pixel that isn't clear
  mask area(const shape& s) const;
  mask area(int x, int y, int width, int height) const;
  void within(const mask& m, const std::function<void()>& draw);
  void outline(colour c, bool corners = false);                         // one pixel round all that is drawn so far
  void recolour(const std::function<colour(colour, int x, int y)>& f);  // every pixel that isn't clear

  void each(const box& extent, const paint& p, const std::function<bool(int x, int y)>& inside);

 private:
  const mask* only = nullptr;
};

double chance(int x, int y, int seed = 0);  // the same "random" number from 0 to 1 for the same place
colour pick(std::span<const colour> from, int x, int y, int seed = 0);  // the same one for the same place
double eased(double t);                                                 // 0 to 1, flat at both ends

// The list of all that can be drawn. It doesn't see the rows in content/, else each new one would compile every picture
// again; the program compares the two when it starts.
using drawer = void (*)(canvas& c, int frame);
std::map<std::string, drawer>& drawers();
struct drawn_by {
  drawn_by(const char* name, drawer d) { drawers()[name] = d; }
};
#define DRAW(name)                                        \
  static void draw_##name(canvas& c, int frame);          \
  static const drawn_by name##_drawn(#name, draw_##name); \
  static void draw_##name([[maybe_unused]] canvas& c, [[maybe_unused]] int frame)
