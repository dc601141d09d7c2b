// Sprites, backgrounds and surfaces: one frame, or a part of it, placed, scaled, turned and tinted.
#include <algorithm>

#include "runner/pictures.h"

namespace {
constexpr colour white = 0xffffff;

// the corner that the placing gives to a point of the frame
struct turned {
  // A point (px, py) of the frame lands at x + xx * px + xy * py across and y + yx * px + yy * py
  // down, in pixels of the target. The scale and turn of the placing and the scale of the target
  // are folded into these six numbers once, so corner() just multiplies and adds.
  double xx, xy, yx, yy, x, y;
  turned(const placing& p) {
    double c = 1, s = 0;
    if (p.angle != 0) {
      double a = p.angle * (M_PI / 180);
      c = std::cos(a), s = std::sin(a);
      // The cosine of 90 degrees comes out near 6e-17 instead of 0. Without this rounding a
      // quarter turn would leave a tiny slant in the edges.
      if (std::fabs(c) < 1e-12) c = 0;
      if (std::fabs(s) < 1e-12) s = 0;
    }
    // Taken off after all scaling, so the shift is in target pixels and stays the same however
    // large the picture is drawn.
    double shift = state.smooth ? 0 : nudge;
    xx = c * p.xscale * target.xscale, xy = s * p.yscale * target.xscale;
    yx = -s * p.xscale * target.yscale, yy = c * p.yscale * target.yscale;
    // The origin goes through the same matrix and is subtracted, so it lands on the placed point.
    // With p.x 100, scale 2, origin 8 and an unscaled, unshifted target, x is 100 - 16 = 84, and
    // column 8 of the frame comes to 84 + 16 = 100.
    x = (p.x + state.x) * target.xscale + target.xshift - xx * p.xorigin - xy * p.yorigin - shift;
    y = (p.y + state.y) * target.yscale + target.yshift - yx * p.xorigin - yy * p.yorigin - shift;
  }
};

// Measured in pixels of the frame, not of the texture or the target. It is empty when left >=
// right or top >= bottom; paint and draw_sprite_general test for that before they ask for a quad.
struct region {
  double left, top, right, bottom;
};
// What there is to see of a part. A smoothed edge fades over the half pixel beyond it.
region seen(const cut& c, int frame_width, int frame_height, const placing& p) {
  // A cut as wide as the frame ends at the frame's own edge and gets no soft half pixel.
  double soft = state.smooth && c.width < frame_width ? 0.5 : 0,
         soft_y = state.smooth && c.height < frame_height ? 0.5 : 0;
  // The overlap of three boxes: the part asked for, the frame and the cut. A part from 0 to 20 in
  // a frame 64 wide, with a cut from 10 to 30, gives 10 to 20, or 9.5 to 20 when smoothed.
  return {std::max({p.left, 0.0, c.left - soft}), std::max({p.top, 0.0, c.top - soft_y}),
          std::min({p.left + p.width, double(frame_width), c.left + c.width + soft}),
          std::min({p.top + p.height, double(frame_height), c.top + c.height + soft_y})};
}

// Place and texture position come from the same frame point, so trimming a region moves its edge
// but not the picture in it. At a softened left edge x - c.left is -0.5, and u lies half a step
// before the cut.
void corner(vertex& v, const turned& t, const cut& c, double x, double y, uint32_t colour) {
  v.x = float(t.x + t.xx * x + t.xy * y);
  v.y = float(t.y + t.yx * x + t.yy * y);
  v.u = c.u + float(x - c.left) * c.u_each;
  v.v = c.v + float(y - c.top) * c.v_each;
  v.colour = colour;
}

void paint(const cut& c, int frame_width, int frame_height, const placing& p, uint32_t colour) {
  // A wholly transparent colour may be skipped just for blends from 0 up and without a program;
  // under the others it may still change the target.
  if (!c.texture || (colour >> 24 == 0 && state.blend >= 0 && state.program < 0)) return;
  region r = seen(c, frame_width, frame_height, p);
  if (r.left >= r.right || r.top >= r.bottom) return;
  turned t(p);
  // Draws one full-width band of the region as a quad, its corners clockwise from the top left.
  // Empty bands are dropped here, so the three calls below need no tests of their own.
  auto rows = [&](double top, double bottom) {
    if (top >= bottom) return;
    vertex* v = quad(c.texture);
    corner(v[0], t, c, r.left, top, colour);
    corner(v[1], t, c, r.right, top, colour);
    corner(v[2], t, c, r.right, bottom, colour);
    corner(v[3], t, c, r.left, bottom, colour);
  };
  // skies, hills and streets are worth a batch of their own, without blending
  double soft = state.smooth ? 1 : 0;  // smoothed rows take from their neighbours
  // The solid rows, kept inside the region. A solid_top of 0 needs no margin, as no row lies above
  // it: solid_top 40 starts at 41 when smoothed, solid_top 0 stays 0. The bottom works the same
  // way against frame_height.
  double top = std::max(r.top, c.solid_top ? c.solid_top + soft : 0);
  double bottom = std::min(r.bottom, c.solid_bottom < frame_height ? c.solid_bottom - soft : frame_height);
  // The determinant of the matrix turns frame pixels into target pixels, whatever the angle. At
  // scale 1 a band of 640 by 200 covers 128000 and qualifies; 300 by 300 covers 90000 and is
  // blended in one quad with the rest.
  bool solid = colour >> 24 == 255 && state.blend == bm_normal && state.program < 0 && top < bottom &&
               std::fabs((r.right - r.left) * (bottom - top) * (t.xx * t.yy - t.xy * t.yx)) > 100000;
  if (!solid) return rows(r.top, r.bottom);
  rows(r.top, top);
  // Whoever changes `solid` must raise state_touched with it, before the next quad is asked for.
  // It goes back to false ahead of the bottom band, so that band and all later drawing blend
  // again.
  state.solid = state_touched = true;
  rows(top, bottom);
  state.solid = false, state_touched = true;
  rows(bottom, r.bottom);
}

// Accepts a null picture or one without frames and draws nothing, which lets callers pass
// picture_of() straight in.
void paint(made_picture* m, real frame, const placing& p, colour c, real a) {
  if (painting && m && m->frames) draw_frame(*m, m->frame_number(frame), p, packed(c, a.v));
}

// repeats over the whole view or surface
void paint_tiled(made_picture* m, double x, double y, double xs, double ys, colour c, real a, bool across, bool down) {
  if (!painting || !m || xs == 0 || ys == 0 || !m->width || !m->height) return;
  double w = std::fabs(m->width * xs), h = std::fabs(m->height * ys);
  // Measured on the target: a tile 16 wide at a total scale of 0.02 covers 0.32 pixels and is
  // given up.
  if (w * std::fabs(target.xscale) < 0.5 || h * std::fabs(target.yscale) < 0.5)
    return;  // thousands, and nothing to see
  area view = target_area();
  // Tile numbers count from the one placed at x, and may be negative. With a view from 0 to 640, x
  // 100 and w 256, they run from floor(-0.39) = -1 to ceil(2.11) = 3, so the first tile starts at
  // -156. A direction that doesn't repeat has tile 0 alone.
  double first_x = across ? std::floor((view.left - x) / w) : 0, last_x = across ? std::ceil((view.right - x) / w) : 0;
  double first_y = down ? std::floor((view.top - y) / h) : 0, last_y = down ? std::ceil((view.bottom - y) / h) : 0;
  // A negative scale flips a tile to the other side of its place: tile i then covers x + (i - 1) *
  // w to x + i * w. The range goes one tile further for it.
  if (xs < 0 && across) last_x++;
  if (ys < 0 && down) last_y++;
  cut piece = m->to_draw(0);
  for (double j = first_y; j <= last_y; j++)
    for (double i = first_x; i <= last_x; i++)
      paint(piece, m->width, m->height, {x + i * w, y + j * h, xs, ys}, packed(c, a.v));
}

// Mixes two packed colours byte by byte, so no channel can carry into its neighbour. k must lie
// from 0 to 1. Halfway from 0 to 255 gives 127.5 + 0.5 = 128.
uint32_t between(uint32_t a, uint32_t b, double k) {
  uint32_t out = 0;
  for (int i = 0; i < 32; i += 8) {
    double from = a >> i & 255, to = b >> i & 255;
    out |= uint32_t(from + (to - from) * k + 0.5) << i;
  }
  return out;
}

// A car fills a third of its surface. What is clear there can be left out where it would change nothing.
area worth_drawing(const made_surface& s) {
  // The test goes by number: programs numbered above this one get the whole surface, so the order
  // of the numbers matters here.
  const bool stays_clear = state.program <= shd_pal_swapper_texture.number;  // blurs reach beyond
  // With quads still waiting in the batch the target doesn't count as clear.
  const bool onto_clear = target.surface && target.surface->clear() && !batch.count;
  if (!stays_clear || (state.blend < 0 && !onto_clear)) return s.everywhere();
  // Rounded outwards to whole pixels, then held inside the surface: painted from 10.3 to 50.2
  // becomes 10 to 51.
  return {std::max(std::floor(s.painted.left), 0.0), std::max(std::floor(s.painted.top), 0.0),
          std::min(std::ceil(s.painted.right), double(s.width)),
          std::min(std::ceil(s.painted.bottom), double(s.height))};
}

// Turns a surface into a cut, so that pictures and surfaces share the paint above. The cut may be
// smaller than the surface, but w and h stay the full size, so positions and origins don't move
// with what was painted.
void paint(const surface& s, const placing& p, colour c, real a) {
  if (!painting || !surface_exists(s)) return;
  const int w = s.made->width, h = s.made->height;
  const area part = worth_drawing(*s.made);
  if (part.left >= part.right || part.top >= part.bottom) return;
  const float u_each = 1.0f / float(w), v_each = 1.0f / float(h);
  const int left = int(part.left), top = int(part.top);
  // The texture is as large as the surface, so one pixel is 1 / w of it: left 64 of 256 gives u
  // 0.25.
  paint({s.made->texture.get(), left, top, int(part.right) - left, int(part.bottom) - top, float(left) * u_each,
         float(top) * v_each, u_each, v_each},
        w, h, p, packed(c, a.v));
}
}  // namespace

// Tests neither `painting` nor the frame's number. The paint above and the text's write() do both
// before they call it.
void draw_frame(made_picture& m, int frame, const placing& p, uint32_t colour) {
  paint(m.to_draw(frame), m.width, m.height, p, colour);
}

// The short forms take the alpha set for all drawing; the _ext forms use just the one they are
// given and don't multiply the two.
void draw_sprite(const sprite& s, real frame, real x, real y) {
  draw_sprite_ext(s, frame, x, y, 1, 1, 0, white, state.alpha);
}
void draw_sprite_ext(const sprite& s, real frame, real x, real y, real xs, real ys, real angle, colour c, real a) {
  if (auto* m = picture_of(s)) paint(m, frame, {x.v, y.v, xs.v, ys.v, angle.v, m->xoffset, m->yoffset}, c, a);
}
void draw_sprite_stretched(const sprite& s, real frame, real x, real y, real w, real h) {
  draw_sprite_stretched_ext(s, frame, x, y, w, h, white, state.alpha);
}
// Hands on no origin, unlike draw_sprite_ext. The size becomes a scale, 100 over a width of 50
// being 2, hence the test for a width and height of 0.
void draw_sprite_stretched_ext(const sprite& s, real frame, real x, real y, real w, real h, colour c, real a) {
  auto* m = picture_of(s);
  if (m && m->width && m->height) paint(m, frame, {x.v, y.v, w.v / m->width, h.v / m->height}, c, a);
}
void draw_sprite_part(const sprite& s, real frame, real left, real top, real w, real h, real x, real y) {
  draw_sprite_part_ext(s, frame, left, top, w, h, x, y, 1, 1, white, state.alpha);
}
void draw_sprite_part_ext(const sprite& s, real frame, real left, real top, real w, real h, real x, real y, real xs,
                          real ys, colour c, real a) {
  // The part's own corner serves as the origin, so that corner, and not the frame's, lands on x,
  // y.
  paint(picture_of(s), frame, {x.v, y.v, xs.v, ys.v, 0, left.v, top.v, left.v, top.v, w.v, h.v}, c, a);
}

// The colours go clockwise from the top left: c1, c2, c3 at the bottom right, c4 at the bottom
// left.
void draw_sprite_general(const sprite& s, real frame, real left, real top, real w, real h, real x, real y, real xs,
                         real ys, real angle, colour c1, colour c2, colour c3, colour c4, real a) {
  auto* m = picture_of(s);
  // w and h are divisors in tint().
  if (!painting || !m || !m->frames || w.v <= 0 || h.v <= 0) return;
  placing p{x.v, y.v, xs.v, ys.v, angle.v, left.v, top.v, left.v, top.v, w.v, h.v};
  cut c = m->to_draw(m->frame_number(frame));
  region r = seen(c, m->width, m->height, p);
  if (!c.texture || r.left >= r.right || r.top >= r.bottom) return;
  uint32_t colours[] = {packed(c1, a.v), packed(c2, a.v), packed(c3, a.v), packed(c4, a.v)};
  // Where a part 40 wide begins with 10 empty columns, the left corners are a quarter of the way
  // from c1 to c2. The region never leaves the part, which keeps both shares from 0 to 1.
  auto tint = [&](double px, double py) {  // empty margins are not drawn, but the colours run over them
    double across = (px - left.v) / w.v, down = (py - top.v) / h.v;
    return between(between(colours[0], colours[1], across), between(colours[3], colours[2], across), down);
  };
  turned t(p);
  vertex* v = quad(c.texture);
  corner(v[0], t, c, r.left, r.top, tint(r.left, r.top));
  corner(v[1], t, c, r.right, r.top, tint(r.right, r.top));
  corner(v[2], t, c, r.right, r.bottom, tint(r.right, r.bottom));
  corner(v[3], t, c, r.left, r.bottom, tint(r.left, r.bottom));
}

// The corners go clockwise from the top left. Each point of the picture is placed by mixing the
// four, first along the top and bottom edges, then between these.
void draw_sprite_pos(const sprite& s, real frame, real x1, real y1, real x2, real y2, real x3, real y3, real x4,
                     real y4, real a) {
  auto* m = picture_of(s);
  if (!painting || !m || !m->frames) return;
  cut c = m->to_draw(m->frame_number(frame));
  if (!c.texture) return;
  region r = seen(c, m->width, m->height, {0, 0});
  turned t({0, 0});
  // in strips, so that the picture bends evenly where the four corners are no parallelogram
  constexpr int strips = 8;
  // corner() is called for the texture position and the colour; its place is then overwritten.
  // With corners (0,0), (100,0), (200,100) and (0,100), the middle of the picture goes to 75, 50.
  auto place = [&](vertex& v, double px, double py) {
    corner(v, t, c, px, py, packed(white, a.v));
    double i = px / m->width, j = py / m->height;
    double x = (x1.v * (1 - i) + x2.v * i) * (1 - j) + (x4.v * (1 - i) + x3.v * i) * j;
    double y = (y1.v * (1 - i) + y2.v * i) * (1 - j) + (y4.v * (1 - i) + y3.v * i) * j;
    v.x = float(t.x + t.xx * x), v.y = float(t.y + t.yy * y);
  };
  for (int i = 0; i < strips; i++)
    for (int j = 0; j < strips; j++) {
      // Neighbours work out their common edge by the same formula, so no gap can open between
      // them.
      double left = r.left + (r.right - r.left) * i / strips, right = r.left + (r.right - r.left) * (i + 1) / strips;
      double top = r.top + (r.bottom - r.top) * j / strips, bottom = r.top + (r.bottom - r.top) * (j + 1) / strips;
      vertex* v = quad(c.texture);
      place(v[0], left, top), place(v[1], right, top), place(v[2], right, bottom), place(v[3], left, bottom);
    }
}

void draw_background(const background& b, real x, real y) { draw_background_ext(b, x, y, 1, 1, 0, white, state.alpha); }
void draw_background_ext(const background& b, real x, real y, real xs, real ys, real angle, colour c, real a) {
  paint(picture_of(b), 0, {x.v, y.v, xs.v, ys.v, angle.v}, c, a);
}
void draw_background_tiled_ext(const background& b, real x, real y, real xs, real ys, colour c, real a) {
  paint_tiled(picture_of(b), x.v, y.v, xs.v, ys.v, c, a, true, true);
}
// Repeats sideways alone; y places the single row.
void draw_background_across(const background& b, real x, real y, colour c, real a) {
  paint_tiled(picture_of(b), x.v, y.v, 1, 1, c, a, true, false);
}
void draw_room_background(const background& b, real x, real y, real xs, real ys, real a, bool across, bool down) {
  paint_tiled(picture_of(b), x.v, y.v, xs.v, ys.v, white, a, across, down);
}

void draw_surface(const surface& s, real x, real y) { paint(s, {x.v, y.v}, white, state.alpha); }
void draw_surface_ext(const surface& s, real x, real y, real xs, real ys, real angle, colour c, real a) {
  paint(s, {x.v, y.v, xs.v, ys.v, angle.v}, c, a);
}
void draw_surface_stretched(const surface& s, real x, real y, real w, real h) {
  // The size is read before paint() makes its own test, so the surface must be known to exist
  // here.
  if (surface_exists(s)) paint(s, {x.v, y.v, w.v / s.made->width, h.v / s.made->height}, white, state.alpha);
}
void draw_surface_part_ext(const surface& s, real left, real top, real w, real h, real x, real y, real xs, real ys,
                           colour c, real a) {
  paint(s, {x.v, y.v, xs.v, ys.v, 0, left.v, top.v, left.v, top.v, w.v, h.v}, c, a);
}
