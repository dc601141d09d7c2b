// Lines, boxes, ellipses and triangles, by the pixel.
#include <algorithm>

#include "runner/pictures.h"

namespace {
// Builds shapes out of four-cornered pieces, coloured through a white spot of a texture page.
// Callers give places in the game's coordinates; at() moves and scales them to the target, and
// fill() writes them into the room that quad() hands out. Curves become polygons, except for the
// outline of an ellipse, which is made row by row. Primitives are collected in one shared record
// between begin and end, so only one can be under way at a time.
constexpr double ends = 1 / 32.0;  // lines reach a little beyond their ends, so that the pixels there belong to them

struct point {
  double x, y;
};

// Both texture coordinates point at the white spot, so that the corner's colour comes out
// unchanged.
vertex at(double x, double y, uint32_t colour) {
  return {float((x + state.x) * target.xscale + target.xshift - nudge),
          float((y + state.y) * target.yscale + target.yshift - nudge), white_corner, white_corner, colour};
}
vertex at(point p, uint32_t colour) { return at(p.x, p.y, colour); }

// The corners go round the edge in order. A triangle gives its last corner twice.
void fill(vertex a, vertex b, vertex c, vertex d) {
  vertex* v = quad(white_page());
  v[0] = a, v[1] = b, v[2] = c, v[3] = d;
}

// Pixel (i, j) is painted when the point (i, j) lies on the band: the middle of a pixel stands for its corner.
void line(double x1, double y1, double x2, double y2, double w, uint32_t c1, uint32_t c2) {
  double length = std::hypot(x2 - x1, y2 - y1);
  // Written as !(x > 0) so that not-a-number is turned away too. A line without length paints
  // nothing, and the division below needs a length.
  if (!painting || !(length > 0) || !(w > 0)) return;
  double dx = (x2 - x1) / length, dy = (y2 - y1) / length;
  // Half the width to each side, at right angles to the line.
  double side_x = -dy * w / 2, side_y = dx * w / 2;
  // Divided by the scale, so that the extra reach is 1/32 of a target pixel at any size.
  double more_x = dx * ends / std::fabs(target.xscale), more_y = dy * ends / std::fabs(target.yscale);
  // The half moves the line onto pixel middles. At scale 1, from x 0 to 10 with width 1, it
  // reaches from 0.46875 to 10.53125 and covers the middles of eleven pixels.
  x1 += 0.5 - more_x, y1 += 0.5 - more_y, x2 += 0.5 + more_x, y2 += 0.5 + more_y;
  fill(at(x1 + side_x, y1 + side_y, c1), at(x2 + side_x, y2 + side_y, c2), at(x2 - side_x, y2 - side_y, c2),
       at(x1 - side_x, y1 - side_y, c1));
}

uint32_t pen() { return packed(state.colour, state.alpha); }

// Corner radii rx, ry, each corner in so many steps; with half the box they make an ellipse.
std::vector<point> round_box(double x1, double y1, double x2, double y2, double rx, double ry, int steps) {
  std::vector<point> edge;
  for (int corner = 0; corner < 4; corner++)
    for (int i = 0; i <= steps; i++) {
      // Each corner is a quarter turn. As y grows downwards, they come as bottom right, bottom
      // left, top left, top right.
      double a = (corner + double(i) / steps) * M_PI / 2;
      double cx = corner == 0 || corner == 3 ? x2 - rx : x1 + rx, cy = corner < 2 ? y2 - ry : y1 + ry;
      // Both ends of each quarter are included, which gives 4 * (steps + 1) points, always an even
      // number. Neighbouring ends coincide where the radii fill the box.
      edge.push_back({cx + rx * std::cos(a), cy + ry * std::sin(a)});
    }
  return edge;
}

void round_shape(real x1, real y1, real x2, real y2, double rx, double ry, uint32_t middle, uint32_t edge,
                 bool outline) {
  if (!painting) return;
  // The far pixel belongs to the shape, hence the 1. The box is thus at least one wide, which also
  // keeps the limits below in order.
  double left = std::min(x1.v, x2.v), right = std::max(x1.v, x2.v) + 1;
  double top = std::min(y1.v, y2.v), bottom = std::max(y1.v, y2.v) + 1;
  // Too large a radius shrinks to half the box; draw_ellipse relies on this.
  rx = std::clamp(rx, 0.0, (right - left) / 2), ry = std::clamp(ry, 0.0, (bottom - top) / 2);
  double size = std::max(std::fabs(rx * target.xscale), std::fabs(ry * target.yscale));
  // Counts target pixels, not game units: a radius of 100 pixels gives 40 steps a corner.
  int steps = std::clamp(int(std::sqrt(size) * 4), 4, 64);  // never a sixteenth of a pixel off
  auto around = round_box(left, top, right, bottom, rx, ry, steps);
  size_t n = around.size();
  // A box of two pixels or less has no inside to leave out and is filled instead.
  if (outline && right - left > 2 && bottom - top > 2) {
    // The same number of steps gives both edges equally many points, so that point i of one pairs
    // with point i of the other.
    auto inside =
        round_box(left + 1, top + 1, right - 1, bottom - 1, std::max(0.0, rx - 1), std::max(0.0, ry - 1), steps);
    for (size_t i = 0; i < n; i++) {
      size_t j = (i + 1) % n;
      fill(at(around[i], edge), at(around[j], edge), at(inside[j], edge), at(inside[i], edge));
    }
    return;
  }
  vertex centre = at((left + right) / 2, (top + bottom) / 2, middle);
  // Each piece spans two sides of the polygon, hence the step of 2. With n even, the last piece
  // closes exactly at point 0.
  for (size_t i = 0; i < n; i += 2)
    fill(centre, at(around[i], edge), at(around[(i + 1) % n], edge), at(around[(i + 2) % n], edge));
}

// The pixels of an ellipse that have a neighbour outside it: a band between two ellipses has gaps where it is flat.
void ring(double left, double top, double right, double bottom) {
  const double rx = (right - left) / 2, ry = (bottom - top) / 2;
  // The first column of a row whose pixel middle lies inside, counted from the left. For a circle
  // of 10 pixels, row 0 gives ceil(4.5 - 2.18) = 3 and row 1 gives 1. Rows outside give rx, the
  // middle.
  const auto begins = [&](int row) {
    const double y = (row + 0.5) / ry - 1;
    return std::fabs(y) < 1 ? std::ceil(rx - 0.5 - rx * std::sqrt(1 - y * y)) : rx;
  };
  for (int row = 0; row < 2 * ry; row++) {
    // The neighbouring row farther from the middle, where the ellipse is narrower.
    const int outer = row + 0.5 < ry ? row - 1 : row + 1;
    // Reaches to where the outer row begins, so no gap opens, but is at least one pixel wide. It
    // stops at the middle, lest the two halves overlap. In the circle of 10, row 1 paints columns
    // 1 and 2, and 7 and 8 on the right.
    const double from = begins(row), width = std::min(rx, std::max(from + 1, begins(outer))) - from, y = top + row;
    for (double x : {left + from, right - from - width})
      fill(at(x, y, pen()), at(x + width, y, pen()), at(x + width, y + 1, pen()), at(x, y + 1, pen()));
  }
}

// primitives
struct {
  primitive_kind kind = pr_trianglestrip;
  // Null means plain colour from the white page.
  std::shared_ptr<card_texture> picture;
  std::vector<vertex> corners;
  // The same points as in corners, but before at(): line() does that step itself and would
  // otherwise apply it twice.
  std::vector<point> places;
} primitive;
}  // namespace

void draw_rectangle(real x1, real y1, real x2, real y2, real outline) {
  colour c = state.colour;
  draw_rectangle_colour(x1, y1, x2, y2, c, c, c, c, outline);
}
// The colours go round from the top left: top right, bottom right, bottom left. They stay with
// those corners even if the coordinates come swapped.
void draw_rectangle_colour(real x1, real y1, real x2, real y2, colour c1, colour c2, colour c3, colour c4,
                           real outline) {
  if (!painting) return;
  // Both ends are included: x from 10 to 12 paints three columns.
  double left = std::min(x1.v, x2.v), right = std::max(x1.v, x2.v) + 1;
  double top = std::min(y1.v, y2.v), bottom = std::max(y1.v, y2.v) + 1;
  uint32_t c[] = {packed(c1, state.alpha), packed(c2, state.alpha), packed(c3, state.alpha), packed(c4, state.alpha)};
  if (!outline || right - left <= 2 || bottom - top <= 2)
    return fill(at(left, top, c[0]), at(right, top, c[1]), at(right, bottom, c[2]), at(left, bottom, c[3]));
  // four sides that don't overlap, or half-transparent corners would show
  auto side = [&](double l, double t, double r, double b, uint32_t from, uint32_t to, bool across) {
    // across tells whether the colour changes from left to right or from top to bottom.
    fill(at(l, t, from), at(r, t, across ? to : from), at(r, b, to), at(l, b, across ? from : to));
  };
  side(left, top, right, top + 1, c[0], c[1], true);
  side(left, bottom - 1, right, bottom, c[3], c[2], true);
  // The upright sides start and end a pixel further in, since the top and bottom ones already hold
  // the corners.
  side(left, top + 1, left + 1, bottom - 1, c[0], c[3], false);
  side(right - 1, top + 1, right, bottom - 1, c[1], c[2], false);
}

void draw_line(real x1, real y1, real x2, real y2) { line(x1.v, y1.v, x2.v, y2.v, 1, pen(), pen()); }
void draw_line_width(real x1, real y1, real x2, real y2, real w) { line(x1.v, y1.v, x2.v, y2.v, w.v, pen(), pen()); }
void draw_line_width_colour(real x1, real y1, real x2, real y2, real w, colour c1, colour c2) {
  line(x1.v, y1.v, x2.v, y2.v, w.v, packed(c1, state.alpha), packed(c2, state.alpha));
}

void draw_ellipse(real x1, real y1, real x2, real y2, real outline) {
  // The huge radii are cut down to half the box, which makes an ellipse of it.
  if (!outline) return round_shape(x1, y1, x2, y2, 1e9, 1e9, pen(), pen(), false);
  if (painting) ring(std::min(x1.v, x2.v), std::min(y1.v, y2.v), std::max(x1.v, x2.v) + 1, std::max(y1.v, y2.v) + 1);
}
void draw_roundrect_ext(real x1, real y1, real x2, real y2, real rx, real ry, real outline) {
  round_shape(x1, y1, x2, y2, rx.v, ry.v, pen(), pen(), bool(outline));
}
// c1 is the colour at the centre and c2 at the edge; an outline uses c2 alone.
void draw_roundrect_colour_ext(real x1, real y1, real x2, real y2, real rx, real ry, colour c1, colour c2,
                               real outline) {
  round_shape(x1, y1, x2, y2, rx.v, ry.v, packed(c1, state.alpha), packed(c2, state.alpha), bool(outline));
}

void draw_triangle(real x1, real y1, real x2, real y2, real x3, real y3, real outline) {
  if (!painting) return;
  if (!outline) return fill(at(x1.v, y1.v, pen()), at(x2.v, y2.v, pen()), at(x3.v, y3.v, pen()), at(x3.v, y3.v, pen()));
  draw_line(x1, y1, x2, y2), draw_line(x2, y2, x3, y3), draw_line(x3, y3, x1, y1);
}
void draw_arrow(real x1, real y1, real x2, real y2, real size) {
  // The head is never longer than the arrow itself.
  double length = std::hypot(x2.v - x1.v, y2.v - y1.v), tip = std::min(size.v, length);
  if (!(length > 0)) return;
  double dx = (x2.v - x1.v) / length * tip, dy = (y2.v - y1.v) / length * tip;
  // The shaft stops halfway into the head, so its blunt end does not show at the tip. From (0, 0)
  // to (30, 0) with size 12 it ends at 24, and the head's back corners are (18, 4) and (18, -4).
  draw_line(x1, y1, x2.v - dx / 2, y2.v - dy / 2);
  draw_triangle(x2, y2, x2.v - dx - dy / 3, y2.v - dy + dx / 3, x2.v - dx + dy / 3, y2.v - dy - dx / 3, false);
}

void draw_primitive_begin(primitive_kind kind) { draw_primitive_begin_texture(kind, {}); }
void draw_primitive_begin_texture(primitive_kind kind, const texture& t) {
  // Holding the pointer keeps the texture alive until another primitive begins.
  primitive.kind = kind, primitive.picture = t.made;
  primitive.corners.clear(), primitive.places.clear();
}
void draw_vertex_colour(real x, real y, colour c, real a) { draw_vertex_texture_colour(x, y, 0, 0, c, a); }
void draw_vertex_texture_colour(real x, real y, real u, real v, colour c, real a) {
  vertex corner = at(x.v, y.v, packed(c, a.v));
  // Without a picture, the white spot set by at() must stay, so u and v are ignored.
  if (primitive.picture) corner.u = float(u), corner.v = float(v);
  primitive.corners.push_back(corner);
  primitive.places.push_back({x.v, y.v});
}
void draw_primitive_end() {
  auto& c = primitive.corners;
  if (!painting) return;
  if (primitive.kind == pr_linestrip) {
    for (size_t i = 1; i < c.size(); i++) {
      point a = primitive.places[i - 1], b = primitive.places[i];
      line(a.x, a.y, b.x, b.y, 1, c[i - 1].colour, c[i].colour);
    }
    return;
  }
  // Every kind but the line strip is drawn as a triangle strip: each corner from the third on
  // joins the two before it. Fewer than three paint nothing.
  for (size_t i = 2; i < c.size(); i++) {
    vertex* v = quad(primitive.picture ? primitive.picture.get() : white_page());
    v[0] = c[i - 2], v[1] = c[i - 1], v[2] = v[3] = c[i];
  }
}
