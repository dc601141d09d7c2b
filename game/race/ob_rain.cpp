#include "game/race/ob_rain.h"

#include "game/global.h"

OBJECT(ob_rain);

constexpr int drops = 8, splashes = 1;  // a step
constexpr int warm_up = 50;             // steps
constexpr int road_edge = 260, road_end = 500;
constexpr int flakes_in_view = 170, margin = 30;  // in a view of 640 x 360

// It has been falling before anybody looks. Made in the first step: earlier the view doesn't stand where the race
// begins, nor is it known whether it snows.
void ob_rain::fill_view() {
  warm = 1;
  if (global.snow) make_flakes();
  else make_drops();
  make_splashes(bool(global.snow));
}

void ob_rain::make_flakes() {
  seen_x = view_xview;
  seen_y = view_yview;
  flakes.resize(size_t(flakes_in_view * double(view_wview * view_hview) / (640 * 360)));
  for (auto& f : flakes) {
    const real near = random(1);
    f = {random(view_wview + 2 * margin),
         random(view_hview + 2 * margin),
         0.3 + 0.5 * near,
         1 + 1.6 * near,
         random(6.28),
         !global.tunnel};
  }
}

void ob_rain::make_drops() {
  rain1 = part_system_create();
  part_system_depth(rain1, depth);
  raindrop = part_type_create();
  part_type_sprite(raindrop, sp_rain, false, true, false);
  part_type_speed(raindrop, 7, 20, 0.05, 0);
  part_type_life(raindrop, 50, 100);
  part_type_colour2(raindrop, make_colour_rgb(142, 188, 194), make_colour_rgb(177, 201, 204));
  part_type_size(raindrop, 0.1, 0.5, 0, 0);
  part_type_alpha2(raindrop, 1, 0);
  part_type_direction(raindrop, 230, 200, 0, 0);
  part_type_orientation(raindrop, 0, 0, 0, 0, true);
  part_type_blend(raindrop, true);

  rain_emitter = part_emitter_create(rain1);
  part_emitter_stream(rain1, rain_emitter, raindrop, drops);
  part_emitter_region(rain1, rain_emitter, view_xview, view_xview + view_wview + 200, view_yview - 50,
                      view_yview + view_hview, ps_shape_rectangle, ps_distr_linear);
  for (int n = 0; n < warm_up; n++) part_system_update(rain1);
}

// The nearer a flake, the faster it falls and the more the car's speed carries it along.
void ob_rain::move_flakes() {
  const real width = view_wview + 2 * margin, height = view_hview + 2 * margin;
  wind = view_xview - seen_x;
  for (auto& f : flakes) {
    f.sway += 0.06;
    f.x -= 0.8 + 0.5 * sin(f.sway) + wind * f.size;
    f.y += f.fall - (view_yview - seen_y);
    const real x = f.x - width * floor(f.x / width), y = f.y - height * floor(f.y / height);
    if (x != f.x || y != f.y) f.shown = !global.tunnel;
    f.x = x;
    f.y = y;
  }
  seen_x = view_xview;
  seen_y = view_yview;
}

void ob_rain::draw() {
  // at speed they are seen as streaks
  for (auto& f : flakes)
    if (f.shown)
      draw_sprite_ext(sp_snow, 0, view_xview - margin + f.x, view_yview - margin + f.y, f.size * (1 + abs(wind) * 0.05),
                      f.size * (1 - min(abs(wind) * 0.008, 0.4)), 0, c_white, 0.8);
}

void ob_rain::make_splashes(bool snow) {
  ripple1 = part_system_create();
  part_system_depth(ripple1, -10);
  ripple = part_type_create();
  part_type_sprite(ripple, snow ? sp_ripple_snow : sp_ripple, true, true, false);
  part_type_size(ripple, 1, 1, 0, 0);
  part_type_alpha2(ripple, 0.6, 0.2);
  part_type_life(ripple, 8, 12);
  part_type_blend(ripple, true);

  ripple_emitter = part_emitter_create(ripple1);
  part_emitter_stream(ripple1, ripple_emitter, ripple, splashes);
}

void ob_rain::step() {
  if (!global.rain) return instance_destroy();
  if (!warm) fill_view();
  if (!flakes.empty()) move_flakes();
  const real left = view_xview, right = view_xview + view_wview;
  const real taller = max(view_hview - global.base_h, 0);  // a drop doesn't live long enough to fall through it
  part_emitter_stream(rain1, rain_emitter, raindrop,
                      global.tunnel ? real(0) : round(drops * (1 + taller / global.base_h)));
  if (!global.tunnel) {
    // half of it comes from above, half from ahead: a fast car drives into it
    if (choose(0, 1) == 0)
      part_emitter_region(rain1, rain_emitter, left - 50, right + 400, -110 - taller, -100, ps_shape_ellipse,
                          ps_distr_linear);
    else
      part_emitter_region(rain1, rain_emitter, right + 120, right + 155, -50 - taller,
                          global.base_h + 50 + 0.2 * taller, ps_shape_ellipse, ps_distr_linear);
    part_emitter_region(ripple1, ripple_emitter, left - 10, right + 100, road_edge, road_end, ps_shape_rectangle,
                        ps_distr_linear);
  }
}

void ob_rain::destroy() {
  part_system_destroy(rain1);
  part_system_destroy(ripple1);
}
