#include "game/race/race_background.h"

#include "game/car/ob_car.h"
#include "game/global.h"
#include "game/race/ob_stage.h"
#include "game/race/obj_controller.h"
#include "game/rooms.h"

constexpr int road_top = 15, fence_top = -116;
constexpr int in_sight = 1000;  // to both sides of the car
constexpr int first_segment = -3, last_segment = 200;
constexpr int tunnel_start = 102, tunnel_end = 180, dark_from = 120, dark_until = 160, dusk = 7;  // in segments

namespace {
void tiled(background_asset image, real x, real y) { draw_background_tiled_ext(image, x, y, 1, 1, c_white, 1); }
bool sees(real car_x, real x) { return x - in_sight < car_x && car_x < x + in_sight; }

// The pictures of a cruise street. A street battle leaves the nearest lane closed.
struct street {
  background_asset road, closed_road;
  background_asset rail, closed_rail, rail_end, roadside, rail_start;
  background_asset entrance, entrance2, tunnel, tunnel_end, after_tunnel, after_tunnel2;
  background_asset tunnel_details;

  background_asset segment(int n) const {
    if (n <= 50) return global.streetbattle ? closed_rail : rail;
    if (n == 51) return rail_end;
    if (n <= 90) return roadside;
    if (n == 91) return rail_start;
    if (n < 100) return {};
    if (n == 100) return entrance;
    if (n == 101) return entrance2;
    if (n <= 180) return tunnel;
    return n == 181 ? tunnel_end : n == 182 ? after_tunnel : n == 183 ? after_tunnel2 : background_asset();
  }
};
constexpr background_asset nothing;
constexpr street city = {BG_COPY,
                         BG_COPY_tg,
                         bg_guard,
                         bg_guard_tg,
                         bg_side,
                         bg_roadside,
                         bg_side_end,
                         bg_tunnel_entrance,
                         bg_tunnel_entrance2,
                         bg_tunnel,
                         bg_tunnel_end,
                         nothing,
                         nothing,
                         bg_tunnel_details};
constexpr street mountain = {bg_road_colo,          bg_road_colo_tg, bg_road_colo,       bg_road_colo_tg,
                             bg_road_colo_end,      bg_road_colo_s,  bg_road_colo_start, bg_tunnel_colo_start1,
                             bg_tunnel_colo_start3, bg_tunnel_colo,  bg_tunnel_colo_end, bg_cliff_tunnel_end,
                             bg_road_colo_end,      bg_callbox};
constexpr street snowy_mountain = {bg_road_colo_snow,          bg_road_colo_tg_snow,
                                   bg_road_colo_snow,          bg_road_colo_tg_snow,
                                   bg_road_colo_end_snow,      bg_road_colo_s_snow,
                                   bg_road_colo_start_snow,    bg_tunnel_colo_start1_snow,
                                   bg_tunnel_colo_start3_snow, bg_tunnel_colo_snow,
                                   bg_tunnel_colo_end_snow,    bg_cliff_tunnel_end_snow,
                                   bg_road_colo_end_snow,      bg_callbox};

street this_street() {
  if (global.mountains) return global.snow ? snowy_mountain : mountain;
  street plain = city;
  if (global.night) {
    plain.road = bg_night_guard;
    plain.closed_road = bg_night_guard_tg;
  } else if (global.snow) {
    plain.road = bg_guard_snow;
    plain.closed_road = BG_COPY_tg_snow;
  }
  return plain;
}

void draw_segment(const street& s, int n, real x) {
  draw_background_ext(s.segment(n), x, road_top, 1, 1, 0, c_white, 1);
  if (n == 60 || n == 61) {
    draw_background_ext(bg_woodfence_1, x - 50, 205, 1, 1, 0, c_white, 1);
    if (n == 60) draw_background_ext(bg_woodfence_1, x + 50, 205, 1, 1, 0, c_white, 1);
    else draw_background_ext(bg_woodfence_2, x + 100, 206, 1, 1, 0, c_white, 1);
  }
  if (n >= 110 && n <= 160 && n % 10 == 0) draw_background_ext(s.tunnel_details, x, road_top, 1, 1, 0, c_white, 1);
}

void find_tunnel(real car_x, real width) {
  global.tunnel = car_x > tunnel_start * width && car_x < tunnel_end * width;
  global.tunnel_fade = 0;
  if (!global.tunnel) return;
  const real from_entrance = car_x - tunnel_start * width - 100, to_exit = tunnel_end * width - car_x;
  global.tunnel_fade = 1;
  if (car_x < dark_from * width) global.tunnel_fade = clamp(max(1, from_entrance) / (dusk * width), 0, 1);
  if (car_x > dark_until * width) global.tunnel_fade = clamp(max(1, to_exit) / (dusk * width), 0, 1);
}

void draw_street(real base) {
  const street s = this_street();
  tiled(global.streetbattle ? s.closed_road : s.road, base, road_top);
  if (global.night || !instance_exists<ob_car>()) return;

  const real car_x = first<ob_car>().x, width = background_get_width(bg_guard);
  for (int n = first_segment; n <= last_segment; n++)
    if (sees(car_x, n * width)) draw_segment(s, n, base + n * width);
  find_tunnel(car_x, width);
}

void draw_grandstands(const obj_controller& stands, real left) {
  if (!instance_exists<ob_car>()) return;
  const real car_x = first<ob_car>().x, width = background_get_width(bg_crowd_stand_1);
  for (int n = 0; n < 10; n++) {
    const background_asset stand = n == 0 ? bg_crowd_stand_start : n == 9 ? bg_crowd_stand_end : bg_crowd_stand_1;
    if (sees(car_x, n * width)) draw_background_ext(stand, left + n * width, 20, 1, 1, 0, c_white, 1);
  }
  int section = 0;
  for (int n : {1, 4, 7}) {
    if (sees(car_x, n * width)) {
      draw_sprite(sp_crowd_section2, stands.crowd_animation_i[section], left + n * width - 10, 33);
      draw_sprite(sp_crowd_section1, stands.crowd_animation_i[section + 1], left + n * width - 10, 33);
    }
    section += 2;
  }
}

real finish_line() {
  const auto& stage = first<ob_stage>();
  return stage.track_l[stage.race_m];
}

void draw_fuji(obj_controller& stands, real shift, real offset) {
  for (int section = 0; section < stands.crowd_num; section++) {
    real& picture = stands.crowd_animation_i[section];
    picture = picture < sprite_get_number(sp_crowd_section1) ? picture + 0.2 : real(0);
  }
  draw_grandstands(stands, 0.7 * offset - shift);

  const real base = offset - shift;
  tiled(bg_fuji_Track_road, base, road_top);
  tiled(bg_fuji_Track_fence, base, fence_top);
  if (!instance_exists<ob_stage>()) return;
  draw_sprite(sp_fuji_drag_start, 1, base + 450, 233);
  draw_sprite(sp_shocks, 1, base + 900, 228);
  draw_sprite(sp_shocks, 15, base + finish_line(), 228);
}

void draw_tsukuba(real base) {
  tiled(global.snow ? background5_snow : background5, base, road_top);
  tiled(bg_fence, base, fence_top);
  const real width = background_get_width(bg_sidead);
  for (int n = 20; n <= 40; n++) draw_background_ext(bg_sidead, base + n * width, road_top, 1, 1, 0, c_white, 1);
  if (!instance_exists<ob_stage>()) return;
  draw_sprite(sp_ticker, 0, base + 520, 220);
  draw_sprite(sp_shocks, 15, base + 900, 225);
  draw_sprite(sp_shocks, 15, base + finish_line(), 225);
}
}  // namespace

void scr_race_background(obj_controller& stands, real shift, real offset) {
  draw_set_alpha(1);
  if (room == rm_cruise) draw_street(offset - shift);
  if (room != rm_drag) return;
  if (global.drag_track == "fugi") draw_fuji(stands, shift, offset);
  else draw_tsukuba(offset - shift);
}
