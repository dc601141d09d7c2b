/*
 * Turns outlines, circles and rectangles into one-bit masks, and uses masks to paint or trim car
 * pictures. The shape builders pass a path to painted, which lets cairo rasterise it on a
 * grid-sized surface and reads the result back bit by bit. Coordinates stay in car space with y
 * growing downwards; only painted and the at accessors shift them to array indices. In pictures
 * the pixel value 0 means nothing drawn, which keep and lay rely on.
 */
#include "art/cars/grid.h"

#include <cairo.h>

#include <algorithm>
#include <cmath>

namespace cars {

// ---- masks ----

mask mask::operator&(const mask& o) const {
  mask r;
  for (int i = 0; i < car_height; i++) r.rows[i] = rows[i] & o.rows[i];
  return r;
}
mask mask::operator|(const mask& o) const {
  mask r;
  for (int i = 0; i < car_height; i++) r.rows[i] = rows[i] | o.rows[i];
  return r;
}
mask mask::operator-(const mask& o) const {
  mask r;
  for (int i = 0; i < car_height; i++) r.rows[i] = rows[i] & ~o.rows[i];
  return r;
}
int mask::top(int x) const {
  int y = car_top;
  while (y < car_bottom && !at(x, y)) ++y;
  return y;
}
int mask::bottom(int x) const {
  int y = car_bottom - 1;
  while (y >= car_top && !at(x, y)) --y;
  return y;
}
int mask::left(int y) const {
  int x = car_left;
  while (x < car_right && !at(x, y)) ++x;
  return x;
}
int mask::right(int y) const {
  int x = car_right - 1;
  while (x >= car_left && !at(x, y)) --x;
  return x;
}
bool mask::empty() const {
  return std::ranges::all_of(rows, [](auto& row) { return row.none(); });
}

static mask painted(auto&& path) {
  cairo_surface_t* surface = cairo_image_surface_create(CAIRO_FORMAT_A8, car_width, car_height);
  cairo_t* pen = cairo_create(surface);
  // Without smoothing a pixel is either in or out, so the threshold below never has to judge a
  // half-covered edge.
  cairo_set_antialias(pen, CAIRO_ANTIALIAS_NONE);
  cairo_translate(pen, -car_left, -car_top);
  path(pen);
  cairo_fill(pen);
  // cairo must finish its pending drawing before the bytes are read directly.
  cairo_surface_flush(surface);
  const unsigned char* data = cairo_image_surface_get_data(surface);
  mask m;
  for (int y = 0; y < car_height; y++)
    for (int x = 0; x < car_width; x++) m.rows[y][x] = data[y * cairo_image_surface_get_stride(surface) + x] > 127;
  cairo_destroy(pen);
  cairo_surface_destroy(surface);
  return m;
}

mask fill(const std::vector<corner>& outline) {
  return painted([&](cairo_t* pen) {
    const size_t n = outline.size();
    for (size_t i = 0; i < n; i++) {
      const corner &before = outline[(i + n - 1) % n], &c = outline[i], &after = outline[(i + 1) % n];
      auto toward = [&](const corner& o) {
        // Rounding stops at half the edge, so the curves of two neighbouring corners cannot
        // overlap: round 6 on an edge of 8 gives min(6, 4) / 8 = 0.5, the midpoint. Coinciding
        // corners give 0 instead of a division by zero.
        const double far = std::hypot(o.x - c.x, o.y - c.y), part = far > 0 ? std::min(c.round, far / 2) / far : 0;
        return corner{c.x + (o.x - c.x) * part, c.y + (o.y - c.y) * part};
      };
      const corner in = toward(before), out = toward(after);
      cairo_line_to(pen, in.x, in.y);
      // Control points two thirds of the way to the corner make this cubic equal to a quadratic
      // curve pulled towards c. With round 0 all points coincide and the corner stays sharp.
      cairo_curve_to(pen, in.x + (c.x - in.x) * 2 / 3, in.y + (c.y - in.y) * 2 / 3, out.x + (c.x - out.x) * 2 / 3,
                     out.y + (c.y - out.y) * 2 / 3, out.x, out.y);
    }
    cairo_close_path(pen);
  });
}
mask disc(double x, double y, double radius) {
  return painted([&](cairo_t* pen) { cairo_arc(pen, x, y, radius, 0, 2 * M_PI); });
}
mask box(double left, double top, double right, double bottom) {
  // The 1 added takes in the last pixel: left 0 and right 3 cover four columns.
  return painted([&](cairo_t* pen) { cairo_rectangle(pen, left, top, right - left + 1, bottom - top + 1); });
}

void car_picture::dot(int x, int y, uint32_t colour) {
  if (x >= car_left && x < car_right && y >= car_top && y < car_bottom) at(x, y) = colour;
}
void car_picture::fill(const mask& m, uint32_t colour) {
  for (int y = car_top; y < car_bottom; y++)
    for (int x = car_left; x < car_right; x++)
      if (m.at(x, y)) at(x, y) = colour;
}
void car_picture::keep(const mask& m) {
  for (int y = car_top; y < car_bottom; y++)
    for (int x = car_left; x < car_right; x++)
      if (!m.at(x, y)) at(x, y) = 0;
}
void car_picture::lay(const car_picture& over) {
  // A drawn pixel replaces the one below outright, even if it is translucent; nothing is blended.
  for (size_t i = 0; i < pixels.size(); i++)
    if (over.pixels[i]) pixels[i] = over.pixels[i];
}

}  // namespace cars
