/*
 * Draws hard-edged pictures into a plain array of pixels. Most filled things take the same path: a
 * box and a membership test go to canvas::each(), which clips the box to the canvas, asks the
 * paint for a colour and hands it to dot(); dot() blends and ends in replace(), where the clip
 * mask `only` is honoured. Vector shapes are first turned into a bitmap by Cairo, and masks are
 * tested directly. Functions that return a new canvas or mask build it pixel by pixel from a
 * function of x and y, without regard to `only`.
 */
#include "art/canvas.h"

#include <cairo.h>

#include <algorithm>
#include <cmath>

colour mix(colour from, colour to, double t) {
  // Clamped, so that each channel ends between its two inputs and fits a byte again.
  t = std::clamp(t, 0.0, 1.0);
  auto part = [t](int a, int b) { return int(std::lround(a + (b - a) * t)); };
  return {part(from.r, to.r), part(from.g, to.g), part(from.b, to.b), part(from.a, to.a)};
}
// The target carries this colour's own alpha, so only red, green and blue move.
colour colour::light(double much) const { return mix(*this, colour(255, 252, 240, a), much); }
colour colour::dark(double much) const { return mix(*this, colour(16, 16, 30, a), much); }
colour grey(int level) { return {level, level, level}; }
// Each channel reads the same trapezoid at its own offset on a wheel of six parts. For hue(0, 1,
// 1), part(5) has k = 5 and gives 255, while part(3) and part(1) have k = 3 and k = 1 and give 0:
// red. The 12 keeps fmod away from negative numbers for moderately negative degrees.
colour hue(double degrees, double saturation, double value) {
  auto part = [&](double n) {
    double k = std::fmod(n + degrees / 60 + 12, 6);
    return int(255 * (value - value * saturation * std::clamp(std::min(k, 4 - k), 0.0, 1.0)) + 0.5);
  };
  return {part(5), part(3), part(1)};
}

namespace {
colour band(const std::vector<colour>& tones, int at, int size) {
  // Needs at least one tone. With 3 tones over 10 rows, rows 0-3 take the first, 4-6 the second
  // and 7-9 the third. The clamp covers positions outside the box, and a size of 0 takes the first
  // tone.
  int n = int(tones.size());
  return tones[size_t(std::clamp(size > 0 ? at * n / size : 0, 0, n - 1))];
}
}  // namespace
paint bands(std::vector<colour> tones) {
  return {[tones = std::move(tones)](int, int y, const box& b) { return band(tones, y - b.y, b.h); }};
}
paint bands_across(std::vector<colour> tones) {
  return {[tones = std::move(tones)](int x, int, const box& b) { return band(tones, x - b.x, b.w); }};
}
paint chequered(colour first, colour other, int size) {
  // Counted from the corner of the box, so the pattern moves along with the shape. `size` must not
  // be 0.
  return {[=](int x, int y, const box& b) { return ((x - b.x) / size + (y - b.y) / size) % 2 ? other : first; }};
}
paint fading(colour top, colour bottom) {
  // Samples the middle of the row: a box 2 high gets 0.25 and 0.75, not the pure end colours.
  return {[=](int, int y, const box& b) { return mix(top, bottom, (y - b.y + 0.5) / b.h); }};
}
paint fading_across(colour left, colour right) {
  return {[=](int x, int, const box& b) { return mix(left, right, (x - b.x + 0.5) / b.w); }};
}

double chance(int x, int y, int seed) {
  // Unsigned on purpose: the products wrap around, which would be undefined for int.
  auto n = uint32_t(x) * 0x9E3779B1u ^ uint32_t(y) * 0x85EBCA77u ^ uint32_t(seed) * 0xC2B2AE3Du;
  n = (n ^ n >> 15) * 0x2C1B3C6Du;
  n = (n ^ n >> 12) * 0x297A2D39u;
  // Keeps the upper 24 bits and divides by 2^24, so the result can be 0 but stays below 1. pick()
  // relies on that to stay inside its list.
  return double((n ^ n >> 15) >> 8) / (1 << 24);
}

colour pick(std::span<const colour> from, int x, int y, int seed) {
  // `from` must not be empty. With 4 colours a chance of 0.99 gives index 3, the last.
  return from[size_t(chance(x, y, seed) * double(from.size()))];
}
double eased(double t) { return t <= 0 ? 0 : t >= 1 ? 1 : t * t * (3 - 2 * t); }

// Steps without control points leave them at 0; they are transformed along with the rest but not
// read when the path is traced.
shape& shape::move(double x, double y) { return steps.push_back({'m', 0, 0, 0, 0, x, y}), *this; }
shape& shape::line(double x, double y) { return steps.push_back({'l', 0, 0, 0, 0, x, y}), *this; }
shape& shape::curve(double x1, double y1, double x2, double y2, double x, double y) {
  return steps.push_back({'c', x1, y1, x2, y2, x, y}), *this;
}
shape& shape::close() { return steps.push_back({'z', 0, 0, 0, 0, 0, 0}), *this; }
shape& shape::arc(double cx, double cy, double radius, double from, double to) {
  // One straight piece for every 6 degrees, at least two: a full circle becomes 60. As y grows
  // downwards, growing angles run clockwise.
  int n = std::max(2, int(std::abs(to - from) / 6));
  for (int i = 0; i <= n; i++) {
    double a = (from + (to - from) * i / n) * M_PI / 180;
    double x = cx + radius * std::cos(a), y = cy + radius * std::sin(a);
    // Starts a new line only if none is open; otherwise a straight piece joins the last point to
    // the arc, so move to the centre, arc and close make a slice of pie.
    if (steps.empty() || steps.back().kind == 'z') move(x, y);
    else line(x, y);
  }
  return *this;
}
shape shape::poly(std::vector<point> corners) {
  shape s;
  for (point p : corners) s.steps.empty() ? s.move(p.x, p.y) : s.line(p.x, p.y);
  return s.close();
}
shape shape::star(double x, double y, double tips, double hollows) {
  std::vector<point> p;
  for (int i = 0; i < 10; i++) {
    // Ten corners 36 degrees apart, the first straight up; even ones are tips, odd ones hollows.
    double a = (i * 36 - 90) * M_PI / 180, r = i % 2 ? hollows : tips;
    p.push_back({x + r * std::cos(a), y + r * std::sin(a)});
  }
  return poly(std::move(p));
}
// Each piece from b to c gets control points one sixth of the way between the neighbours on either
// side, so pieces meet without a kink. For points at x = 0, 6, 12, 18 the middle piece has
// controls at 8 and 10. Needs at least one point.
shape shape::smooth(std::vector<point> p, bool closed) {
  shape s;
  int n = int(p.size());
  // A closed line wraps round, and + n keeps index -1 positive; an open one repeats its end
  // points.
  auto at = [&](int i) { return p[size_t(closed ? (i + n) % n : std::clamp(i, 0, n - 1))]; };
  s.move(p[0].x, p[0].y);
  for (int i = 0; i < (closed ? n : n - 1); i++) {
    point a = at(i - 1), b = at(i), c = at(i + 1), d = at(i + 2);
    s.curve(b.x + (c.x - a.x) / 6, b.y + (c.y - a.y) / 6, c.x - (d.x - b.x) / 6, c.y - (d.y - b.y) / 6, c.x, c.y);
  }
  return closed ? s.close() : s;
}
namespace {
template <class F>
shape changed(shape s, F f) {
  for (auto& t : s.steps) f(t.x1, t.y1), f(t.x2, t.y2), f(t.x, t.y);
  return s;
}
}  // namespace
shape shape::moved(double dx, double dy) const {
  return changed(*this, [=](double& x, double& y) { x += dx, y += dy; });
}
shape shape::scaled(double sx, double sy) const {
  return changed(*this, [=](double& x, double& y) { x *= sx, y *= sy; });
}
shape shape::turned(double degrees, double cx, double cy) const {
  // With y downwards this turns clockwise: at 90 degrees a point right of the centre ends up below
  // it.
  double s = std::sin(degrees * M_PI / 180), k = std::cos(degrees * M_PI / 180);
  return changed(*this, [=](double& x, double& y) {
    double px = x - cx, py = y - cy;
    x = cx + px * k - py * s, y = cy + px * s + py * k;
  });
}

namespace {
// Cairo fills or strokes the path into one byte a pixel; the colours are mixed here, never premultiplied.
struct raster {
  box at;
  cairo_surface_t* plane = nullptr;
  // Traces the path twice: first on a tiny probe, only to measure it, then on a surface just large
  // enough for the part on the canvas. A `thick` of 0 means fill, more means stroke.
  raster(const shape& s, double thick, int w, int h) {
    cairo_surface_t* probe = cairo_image_surface_create(CAIRO_FORMAT_A8, 1, 1);
    cairo_t* c = cairo_create(probe);
    trace(c, s, thick);
    double l, t, r, b;
    thick > 0 ? cairo_stroke_extents(c, &l, &t, &r, &b) : cairo_fill_extents(c, &l, &t, &r, &b);
    cairo_destroy(c), cairo_surface_destroy(probe);
    // Keeps the conversion to int in range, however far out the shape lies.
    l = std::clamp(l, -9999.0, 9999.0), r = std::clamp(r, -9999.0, 9999.0);
    t = std::clamp(t, -9999.0, 9999.0), b = std::clamp(b, -9999.0, 9999.0);
    // `at` stays unclipped because paints measure themselves by it: a gradient must not shift when
    // the shape hangs over the edge.
    at = {int(std::floor(l)), int(std::floor(t)), int(std::ceil(r) - std::floor(l)), int(std::ceil(b) - std::floor(t))};
    seen = {std::max(at.x, 0), std::max(at.y, 0), std::min(at.x + at.w, w), std::min(at.y + at.h, h)};
    // With nothing in view `plane` stays null, and the call operator answers false everywhere.
    if (seen.w <= seen.x || seen.h <= seen.y) return;
    plane = cairo_image_surface_create(CAIRO_FORMAT_A8, seen.w - seen.x, seen.h - seen.y);
    c = cairo_create(plane);
    // Moves canvas coordinates so that the first visible pixel falls on (0, 0) of the small
    // surface.
    cairo_translate(c, -seen.x, -seen.y);
    // Without smoothing a byte is either empty or full, so testing it for non-zero is enough.
    cairo_set_antialias(c, CAIRO_ANTIALIAS_NONE);
    trace(c, s, thick);
    thick > 0 ? cairo_stroke(c) : cairo_fill(c);
    cairo_destroy(c);
    // Cairo requires a flush before its pixels are read directly.
    cairo_surface_flush(plane);
    data = cairo_image_surface_get_data(plane), stride = cairo_image_surface_get_stride(plane);
  }
  ~raster() {
    if (plane) cairo_surface_destroy(plane);
  }
  // Owns the surface; a copy would destroy it a second time.
  raster(const raster&) = delete;
  bool operator()(int x, int y) const {
    return plane && x >= seen.x && y >= seen.y && x < seen.w && y < seen.h && data[(y - seen.y) * stride + x - seen.x];
  }

 private:
  box seen;  // left, top, right, bottom
  unsigned char* data = nullptr;
  int stride = 0;
  static void trace(cairo_t* c, const shape& s, double thick) {
    for (auto& t : s.steps) {
      if (t.kind == 'm') cairo_move_to(c, t.x, t.y);
      if (t.kind == 'l') cairo_line_to(c, t.x, t.y);
      if (t.kind == 'c') cairo_curve_to(c, t.x1, t.y1, t.x2, t.y2, t.x, t.y);
      if (t.kind == 'z') cairo_close_path(c);
    }
    cairo_set_line_width(c, thick);
    cairo_set_line_join(c, CAIRO_LINE_JOIN_ROUND);
  }
};

// rounded corners as pixel rows: how far row i of the corner is indented
int indent(int corner, int row) {
  if (row >= corner) return 0;
  // Measured at the middle of the row. A corner of 4 is indented by 2, 1, 0, 0.
  double y = corner - row - 0.5;
  return int(std::ceil(corner - std::sqrt(std::max(0.0, double(corner) * corner - y * y)) - 0.5));
}
bool in_round(int x, int y, const box& b, int corner) {
  x -= b.x, y -= b.y;
  if (x < 0 || y < 0 || x >= b.w || y >= b.h) return false;
  // At most half the shorter side, so that opposite corners can't overlap.
  corner = std::min(corner, std::min(b.w, b.h) / 2);
  int in = indent(corner, std::min(y, b.h - 1 - y));
  return x >= in && x < b.w - in;
}
bool in_oval(int x, int y, const box& b) {
  // An empty box has no inside; this also prevents a division by zero.
  if (b.w <= 0 || b.h <= 0) return false;
  double px = (x + 0.5 - b.x) * 2 / b.w - 1, py = (y + 0.5 - b.y) * 2 / b.h - 1;
  return px * px + py * py <= 1;
}
// May come out with a negative size. Both tests above then answer false, so a frame thicker than
// its box fills it.
box inner(const box& b, int by) { return {b.x + by, b.y + by, b.w - 2 * by, b.h - 2 * by}; }
}  // namespace

void canvas::replace(int x, int y, colour c) {
  // Points outside the canvas or the clip mask are dropped silently, so callers may draw across
  // the edges.
  if (x < 0 || y < 0 || x >= w || y >= h || (only && !only->at(x, y))) return;
  pixels[size_t(y) * w + x] = c;
}
void canvas::dot(int x, int y, colour c) {
  if (c.a == 0) return;
  if (c.a == 255) return replace(x, y, c);
  colour under = get(x, y);
  // The usual "over" rule for colours that aren't premultiplied. Red 255 with alpha 51 on opaque
  // red 0 gives over 0.2, below 0.8 and red 51. `all` can't be 0, since a clear colour has already
  // returned.
  double over = c.a / 255.0, below = under.a / 255.0 * (1 - over), all = over + below;
  auto part = [&](int a, int b) { return int(std::lround((a * over + b * below) / all)); };
  replace(x, y, {part(c.r, under.r), part(c.g, under.g), part(c.b, under.b), int(std::lround(all * 255))});
}
void canvas::wipe(int x, int y, int width, int height) {
  // Uses replace() because dot() ignores a clear colour.
  for (int j = y; j < y + height; j++)
    for (int i = x; i < x + width; i++) replace(i, j, clear);
}

// Only the loops are clipped; the paint is given the full box.
void canvas::each(const box& b, const paint& p, const std::function<bool(int, int)>& inside) {
  for (int y = std::max(b.y, 0); y < std::min(b.y + b.h, h); y++)
    for (int x = std::max(b.x, 0); x < std::min(b.x + b.w, w); x++)
      if (inside(x, y)) dot(x, y, p.each ? p.each(x, y, b) : p.one);
}
void canvas::rect(int x, int y, int width, int height, const paint& p) {
  each({x, y, width, height}, p, [](int, int) { return true; });
}
void canvas::slab(int x, int y, int width, int height, const paint& p, const edge& top, const edge& foot) {
  rect(x, y, width, height, p);
  // Edges are rects of their own, so their paint is measured by the strip. The default `clear`
  // leaves no mark.
  rect(x, y, width, top.thick, top.p);
  rect(x, y + height - foot.thick, width, foot.thick, foot.p);
}
void canvas::post(int x, int y, int width, int height, const paint& p, const edge& left, const edge& right) {
  rect(x, y, width, height, p);
  rect(x, y, left.thick, height, left.p);
  rect(x + width - right.thick, y, right.thick, height, right.p);
}
void canvas::frame(int x, int y, int width, int height, const paint& p, int thick) {
  round_frame(x, y, width, height, 0, p, thick);
}
void canvas::round(int x, int y, int width, int height, int corner, const paint& p) {
  box b{x, y, width, height};
  each(b, p, [&](int i, int j) { return in_round(i, j, b, corner); });
}
void canvas::round_frame(int x, int y, int width, int height, int corner, const paint& p, int thick) {
  box b{x, y, width, height}, hole = inner(b, thick);
  // The hole's corner shrinks by the thickness, which keeps the band even round the bend.
  each(b, p,
       [&](int i, int j) { return in_round(i, j, b, corner) && !in_round(i, j, hole, std::max(0, corner - thick)); });
}
void canvas::oval(int x, int y, int width, int height, const paint& p) {
  box b{x, y, width, height};
  each(b, p, [&](int i, int j) { return in_oval(i, j, b); });
}
void canvas::ring(int x, int y, int width, int height, int thick, const paint& p) {
  box b{x, y, width, height}, hole = inner(b, thick);
  each(b, p, [&](int i, int j) { return in_oval(i, j, b) && !in_oval(i, j, hole); });
}
void canvas::line(int x1, int y1, int x2, int y2, const paint& p, int thick) {
  box b{std::min(x1, x2), std::min(y1, y2), std::abs(x2 - x1) + thick, std::abs(y2 - y1) + thick};
  int n = std::max(std::abs(x2 - x1), std::abs(y2 - y1));
  // Collected in a mask first: the square brush overlaps itself from step to step, and a
  // transparent paint would otherwise blend several times. The brush extends right and down from
  // each point.
  mask m{w, h, std::vector<uint8_t>(size_t(w) * h)};
  // One step per pixel of the longer side leaves no gaps; when both ends coincide n is 0 and a
  // single square is set.
  for (int i = 0; i <= n; i++) {
    int x = n ? int(std::floor(x1 + double(x2 - x1) * i / n + 0.5)) : x1;
    int y = n ? int(std::floor(y1 + double(y2 - y1) * i / n + 0.5)) : y1;
    for (int j = 0; j < thick * thick; j++) {
      int px = x + j % thick, py = y + j / thick;
      if (px >= 0 && py >= 0 && px < w && py < h) m.on[size_t(py) * w + px] = 1;
    }
  }
  each(b, p, [&](int x, int y) { return m.at(x, y); });
}
void canvas::fill(const shape& s, const paint& p) {
  raster r(s, 0, w, h);
  // Passed by reference, since std::function would copy the raster, which can't be copied.
  each(r.at, p, std::cref(r));
}
void canvas::stroke(const shape& s, double thick, const paint& p) {
  raster r(s, thick, w, h);
  each(r.at, p, std::cref(r));
}
void canvas::cut(const shape& s, double thick) {
  raster r(s, thick, w, h);
  for (int y = std::max(0, r.at.y); y < std::min(h, r.at.y + r.at.h); y++)
    for (int x = std::max(0, r.at.x); x < std::min(w, r.at.x + r.at.w); x++)
      if (r(x, y)) replace(x, y, clear);
}
void canvas::fill(const mask& m, const paint& p) {
  // Finds the extent for the paint. An empty mask leaves left beyond right, and each() then draws
  // nothing.
  int l = w, t = h, r = 0, b = 0;
  for (int y = 0; y < h; y++)
    for (int x = 0; x < w; x++)
      if (m.at(x, y)) l = std::min(l, x), r = std::max(r, x + 1), t = std::min(t, y), b = y + 1;
  each({l, t, r - l, b - t}, p, [&](int x, int y) { return m.at(x, y); });
}
void canvas::glow(double cx, double cy, double rx, double ry, colour c, double power) {
  box b{int(cx - rx), int(cy - ry), int(rx * 2) + 2, int(ry * 2) + 2};
  each(b, {[&](int x, int y, const box&) {
         // 0 in the middle and 1 on the rim of the ellipse. Halfway out, power 1 leaves half the
         // alpha and power 2 a quarter.
         double far = std::hypot((x + 0.5 - cx) / rx, (y + 0.5 - cy) / ry);
         return c.see(c.a / 255.0 * std::pow(std::max(0.0, 1 - far), power));
       }},
       [](int, int) { return true; });
}
void canvas::pattern(int x, int y, const std::vector<std::string_view>& rows, const std::map<char, colour>& key) {
  for (size_t j = 0; j < rows.size(); j++)
    for (size_t i = 0; i < rows[j].size(); i++)
      if (auto found = key.find(rows[j][i]); found != key.end()) dot(x + int(i), y + int(j), found->second);
}

void canvas::put(const canvas& other, int x, int y, double alpha) {
  for (int j = 0; j < other.h; j++)
    for (int i = 0; i < other.w; i++) {
      colour c = other.get(i, j);
      dot(x + i, y + j, alpha == 1 ? c : c.see(c.a / 255.0 * alpha));
    }
}
namespace {
template <class F>
canvas made(int w, int h, F from) {
  canvas c(w, h);
  // Writes the pixels straight, alpha included, with neither blending nor clipping.
  for (int y = 0; y < h; y++)
    for (int x = 0; x < w; x++) c.pixels[size_t(y) * w + x] = from(x, y);
  return c;
}
}  // namespace
canvas canvas::mirrored() const {
  return made(w, h, [&](int x, int y) { return get(w - 1 - x, y); });
}
canvas canvas::enlarged(int times) const {
  return made(w * times, h * times, [&](int x, int y) { return get(x / times, y / times); });
}
canvas canvas::turned(double degrees, double cx, double cy) const {
  double s = std::sin(degrees * M_PI / 180), k = std::cos(degrees * M_PI / 180);
  return made(w, h, [&](int x, int y) {
    double px = x + 0.5 - cx, py = y + 0.5 - cy;
    // Goes backwards from each target pixel to its source, which leaves no holes; hence the
    // opposite signs to shape::turned(). Sources outside come out clear.
    return get(int(std::floor(cx + px * k + py * s)), int(std::floor(cy - px * s + py * k)));
  });
}
canvas canvas::part(int x, int y, int width, int height) const {
  return made(width, height, [&](int i, int j) { return get(x + i, y + j); });
}

namespace {
template <class F>
mask masked(int w, int h, F inside) {
  mask m{w, h, std::vector<uint8_t>(size_t(w) * h)};
  for (int y = 0; y < h; y++)
    for (int x = 0; x < w; x++) m.on[size_t(y) * w + x] = inside(x, y);
  return m;
}
}  // namespace
mask canvas::drawn() const {
  return masked(w, h, [&](int x, int y) { return get(x, y).a > 0; });
}
mask canvas::area(const shape& s) const {
  raster r(s, 0, w, h);
  return masked(w, h, std::cref(r));
}
mask canvas::area(int x, int y, int width, int height) const {
  return masked(w, h, [&](int i, int j) { return i >= x && j >= y && i < x + width && j < y + height; });
}
mask mask::grown(int n) const {
  mask m = *this;
  // Each round adds the four direct neighbours, so n rounds grow a diamond. It reads a copy of the
  // previous mask, or growth would run on within a round.
  for (; n > 0; n--)
    m = masked(w, h, [old = m](int x, int y) {
      return old.at(x, y) || old.at(x - 1, y) || old.at(x + 1, y) || old.at(x, y - 1) || old.at(x, y + 1);
    });
  return m;
}
mask mask::moved(int dx, int dy) const {
  return masked(w, h, [&](int x, int y) { return at(x - dx, y - dy); });
}
mask operator&(mask a, const mask& b) {
  // The result has the size of `a`; what lies outside `b` counts as unset.
  return masked(a.w, a.h, [&](int x, int y) { return a.at(x, y) && b.at(x, y); });
}
mask operator|(mask a, const mask& b) {
  return masked(a.w, a.h, [&](int x, int y) { return a.at(x, y) || b.at(x, y); });
}
mask operator-(mask a, const mask& b) {
  return masked(a.w, a.h, [&](int x, int y) { return a.at(x, y) && !b.at(x, y); });
}

void canvas::within(const mask& m, const std::function<void()>& draw) {
  const mask* before = only;
  // Nested calls can only narrow the clip. `both` lives just as long as draw() runs, so `only`
  // must be put back before returning.
  mask both = before ? m & *before : m;
  only = &both;
  draw();
  only = before;
}
void canvas::outline(colour c, bool corners) {
  // Growing touches the four sides only; `corners` looks at all nine pixels around and including
  // this one, to close the diagonal steps too.
  mask inside = drawn(), edge = inside.grown() - inside;
  if (corners)
    edge = masked(w, h, [&](int x, int y) {
      for (int i = 0; i < 9; i++)
        if (inside.at(x + i % 3 - 1, y + i / 3 - 1)) return !inside.at(x, y);
      return false;
    });
  fill(edge, c);
}
void canvas::recolour(const std::function<colour(colour, int, int)>& f) {
  // Set with replace(), not blended, so `f` can also make a pixel more transparent.
  for (int y = 0; y < h; y++)
    for (int x = 0; x < w; x++)
      if (colour before = get(x, y); before.a) replace(x, y, f(before, x, y));
}

std::map<std::string, drawer>& drawers() {
  // Created on first use, because DRAW registers its pictures during static initialisation, in no
  // fixed order between sources.
  static std::map<std::string, drawer> all;
  return all;
}
