/*
 * Draws what trails behind a moving point, as a textured ribbon or as a pair of glowing lines.
 * Both drawing functions also move their trail on by one point, so the length of a trail depends
 * on how often it is drawn. Old points drop out at the other end.
 */
#include "game/car/trail.h"

void trail_calculate(ribbon& r, size_t limit, real x, real y) {
  auto& points = r.ArrayTrail;
  real way = points.empty() ? real(0) : points[0].way + point_distance(x, y, points[0].x, points[0].y);
  points.push_front({x, y, way});
  if (points.size() > limit + 1) points.pop_back();
}

void draw_trail(ribbon& r, size_t limit, real width, colour c, const sprite& s, real taper, real alpha, real x,
                real y) {
  trail_calculate(r, limit, x, y);
  const auto& points = r.ArrayTrail;

  texture_set_repeat(true);
  draw_primitive_begin_texture(pr_trianglestrip, s.shipped || s.made ? sprite_get_texture(s, 0) : texture());
  // The new point is already in, so the size is at least 1; a fresh ribbon has no pieces and draws
  // nothing.
  real pieces = points.size() - 1, direction;
  for (size_t i = 0; i < pieces; i++) {
    auto &p = points[i], &next = points[i + 1];
    // Two equal points have no direction, so the last one found is kept.
    if (p.x != next.x || p.y != next.y) direction = point_direction(p.x, p.y, next.x, next.y);
    real half = width / 2 * (1 - real(i + 1) / pieces * taper);
    real dx = lengthdir_x(half, direction + 90), dy = lengthdir_y(half, direction + 90);
    real strength = (pieces - i) / (pieces / 2) * alpha;
    draw_vertex_texture_colour(p.x + dx, p.y + dy, p.way / width, 0, c, strength);
    draw_vertex_texture_colour(p.x - dx, p.y - dy, p.way / width, 1, c, strength);
  }
  draw_primitive_end();
  texture_set_repeat(false);
}

void draw_skid_lines(places& near, places& far, real x, real y) {
  near.emplace_back(x, y + 10);
  far.emplace_back(x, y);
  draw_set_blend_mode(bm_add);
  for (auto* line : {&near, &far}) {
    line->pop_front();
    draw_primitive_begin(pr_linestrip);
    real i = 0;
    // With 15 points this runs from -0.5 to about 0.43, so only the newest seven show.
    for (auto& [px, py] : *line) draw_vertex_colour(px, py, c_silver, i++ / 15 - 0.5);
    draw_primitive_end();
  }
  draw_set_blend_mode(bm_normal);
}
