#include "game/race/ob_rain.h"

#include "game/global.h"

OBJECT(ob_rain);

constexpr int drops = 8, splashes = 1;  // a step
constexpr int warm_up = 50;             // steps
constexpr int road_edge = 260, road_end = 500;

void ob_rain::create() {
  make_drops(bool(global.snow));
  make_splashes(bool(global.snow));
}

void ob_rain::make_drops(bool snow) {
  rain1 = part_system_create();
  part_system_depth(rain1, -100000);
  raindrop = part_type_create();
  const colour wet = make_colour_rgb(177, 201, 204);
  if (snow) {
    part_type_sprite(raindrop, sp_snow, false, true, false);
    part_type_speed(raindrop, 1.3, 3, 0.04, 0);
    part_type_life(raindrop, 250, 400);
    part_type_colour2(raindrop, c_white, wet);
    part_type_size(raindrop, 0.5, 1, 0, 0);
    part_type_alpha2(raindrop, 0.75, 0);
  } else {
    part_type_sprite(raindrop, sp_rain, false, true, false);
    part_type_speed(raindrop, 7, 20, 0.05, 0);
    part_type_life(raindrop, 50, 100);
    part_type_colour2(raindrop, make_colour_rgb(142, 188, 194), wet);
    part_type_size(raindrop, 0.1, 0.5, 0, 0);
    part_type_alpha2(raindrop, 1, 0);
  }
  part_type_direction(raindrop, 230, 200, 0, 0);
  part_type_orientation(raindrop, 0, 0, 0, 0, true);
  part_type_blend(raindrop, true);

  rain_emitter = part_emitter_create(rain1);
  part_emitter_stream(rain1, rain_emitter, raindrop, drops);
}

// It has been falling before anybody looks. Only now does the view stand where the race begins.
void ob_rain::fill_view() {
  part_emitter_region(rain1, rain_emitter, view_xview, view_xview + view_wview + 200, view_yview - 50,
                      view_yview + view_hview, ps_shape_rectangle, ps_distr_linear);
  for (int n = 0; n < warm_up; n++) part_system_update(rain1);
  warm = 1;
}

void ob_rain::make_splashes(bool snow) {
  ripple1 = part_system_create();
  part_system_depth(ripple1, -10);
  ripple = part_type_create();
  part_type_sprite(ripple, snow ? sp_ripple_snow : sp_ripple, true, true, false);
  part_type_size(ripple, snow ? 2 : 1, snow ? 2 : 1, 0, 0);
  part_type_alpha2(ripple, snow ? 0.9 : 0.6, snow ? 0.5 : 0.2);
  part_type_life(ripple, 8, 12);
  part_type_blend(ripple, true);

  ripple_emitter = part_emitter_create(ripple1);
  part_emitter_region(ripple1, ripple_emitter, view_xview - 10, view_xview + view_wview + 100, 300, road_end,
                      ps_shape_rectangle, ps_distr_linear);
  part_emitter_stream(ripple1, ripple_emitter, ripple, splashes);
}

void ob_rain::step() {
  if (!global.rain) return instance_destroy();
  if (!warm) fill_view();
  const real left = view_xview, right = view_xview + view_wview;
  part_emitter_stream(rain1, rain_emitter, raindrop, global.tunnel ? 0 : drops);
  if (!global.tunnel) {
    // half of it comes from above, half from ahead: a fast car drives into it
    if (choose(0, 1) == 0)
      part_emitter_region(rain1, rain_emitter, left - 50, right + 400, -110, -100, ps_shape_ellipse, ps_distr_linear);
    else
      part_emitter_region(rain1, rain_emitter, right + 120, right + 155, -50, view_hview + 50, ps_shape_ellipse,
                          ps_distr_linear);
    part_emitter_region(ripple1, ripple_emitter, left - 10, right + 100, road_edge, road_end, ps_shape_rectangle,
                        ps_distr_linear);
  }
}

void ob_rain::destroy() {
  part_system_destroy(rain1);
  part_system_destroy(ripple1);
}
