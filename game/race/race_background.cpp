/*
 * Draws the land of a race room from back to front, as a street or a strip according to the room.
 * The street is one whole road picture, overlaid by day with numbered segments, from whose width
 * the tunnel's place also follows. The strip takes its pictures from `raceway()` and its crowd's
 * frames from the controller. What is near the car is judged by places in the room; drawing adds
 * `offset - shift` to them, so the two must not be mixed.
 */
#include "game/race/race_background.h"

#include "game/car/ob_car.h"
#include "game/car/raceway.h"
#include "game/global.h"
#include "game/race/obj_controller.h"
#include "game/rooms.h"

constexpr int road_top = 15, fence_top = -116;
constexpr int in_sight = 1000;  // to both sides of the car
constexpr int first_segment = -3, last_segment = 200;
// `tunnel_start` is the first `tube` in `segment`, which has the numbers written out, as has
// `draw_mountain`: whoever moves the tunnel must change all three.
constexpr int tunnel_start = 102, tunnel_end = 180, dark_from = 120, dark_until = 160, dusk = 7;  // in segments

namespace {
// A tall screen shows more land than the picture has: it goes on mirrored, as sky would else lie under the grass.
void draw_ground(background_asset road, real base) {
  draw_background_across(road, base, road_top);
  const real width = background_get_width(road), height = background_get_height(road), foot = road_top + height;
  if (view_yview + view_hview <= foot) return;
  // The copy hangs from `foot + height` and is flipped upwards, so its edge meets the picture's
  // own at `foot`. With `base` 0, a width of 100 and a view from 250, the first copy lies at 100.
  for (real x = base + width * floor((view_xview - width - base) / width); x < view_xview + view_wview + 1; x += width)
    draw_background_ext(road, x, foot + height, 1, -1, 0, c_white, 1);
}

bool sees(real car_x, real x) { return x - in_sight < car_x && car_x < x + in_sight; }

// What a cruise street is made of. A street battle closes the nearest lane.
enum piece {
  // The values are row numbers in `street`, so both lists must keep the same order.
  road,
  closed_road,
  rail,
  closed_rail,
  rail_end,
  roadside,
  rail_start,
  entrance,
  entrance2,
  tube,
  way_out,
  cliff,
  cliff_end,
  tube_details,
  nothing
};
// clang-format off
constexpr background_asset none, street[][4] = {  // on the highway, there in snow, in the mountains, there in snow
  {BG_COPY,             BG_COPY_snow,             bg_road_colo,          bg_road_colo_snow},
  {BG_COPY_tg,          BG_COPY_tg_snow,          bg_road_colo_tg,       bg_road_colo_tg_snow},
  {bg_guard,            bg_guard_snow,            bg_road_colo,          bg_road_colo_snow},
  {bg_guard_tg,         bg_guard_tg_snow,         bg_road_colo_tg,       bg_road_colo_tg_snow},
  {bg_side,             bg_side_snow,             bg_road_colo_end,      bg_road_colo_end_snow},
  {bg_roadside,         bg_roadside_snow,         bg_road_colo_s,        bg_road_colo_s_snow},
  {bg_side_end,         bg_side_end_snow,         bg_road_colo_start,    bg_road_colo_start_snow},
  {bg_tunnel_entrance,  bg_tunnel_entrance_snow,  bg_tunnel_colo_start1, bg_tunnel_colo_start1_snow},
  {bg_tunnel_entrance2, bg_tunnel_entrance2_snow, bg_tunnel_colo_start3, bg_tunnel_colo_start3_snow},
  {bg_tunnel,           bg_tunnel,                bg_tunnel_colo,        bg_tunnel_colo_snow},
  {bg_tunnel_end,       bg_tunnel_end_snow,       bg_tunnel_colo_end,    bg_tunnel_colo_end_snow},
  {none,                none,                     bg_cliff_tunnel_end,   bg_cliff_tunnel_end_snow},
  {none,                none,                     bg_road_colo_end,      bg_road_colo_end_snow},
  {bg_tunnel_details,   bg_tunnel_details,        bg_callbox,            bg_callbox},
  {none,                none,                     none,                  none}};
// clang-format on

piece segment(int n) {
  // The tests run in rising order and lean on one another: 92 to 99 stay empty, 102 to 180 are
  // tube, and nothing follows from 184 on. The negative numbers before the start are rail.
  if (n <= 50) return global.streetbattle ? closed_rail : rail;
  if (n == 51) return rail_end;
  if (n <= 90) return roadside;
  if (n == 91) return rail_start;
  if (n < 100) return nothing;
  if (n == 100) return entrance;
  if (n == 101) return entrance2;
  if (n <= 180) return tube;
  return n == 181 ? way_out : n == 182 ? cliff : n == 183 ? cliff_end : nothing;
}

background_asset whole_road(int country) {
  const bool closed = bool(global.streetbattle);
  if (global.night && !global.mountains) return closed ? bg_night_guard_tg : bg_night_guard;
  return street[closed ? closed_road : road][country];
}

void draw_segment(int country, int n, real x) {
  draw_background(street[segment(n)][country], x, road_top);
  if (n == 60 || n == 61) {
    draw_background(bg_woodfence_1, x - 50, 205);
    if (n == 60) draw_background(bg_woodfence_1, x + 50, 205);
    else draw_background(bg_woodfence_2, x + 100, 206);
  }
  if (n >= 110 && n <= 160 && n % 10 == 0) draw_background(street[tube_details][country], x, road_top);
}

// The fade is 0 outside, 1 deep inside, and climbs or falls over `dusk` segments at the ends. Were
// a segment 100 wide, a car at 10650 would be 10650 - 10200 - 100 = 350 into the slope, and 350 /
// 700 gives 0.5. The `max` keeps the fade just above 0 from the entrance on.
void find_tunnel(real car_x, real width) {
  global.tunnel = car_x > tunnel_start * width && car_x < tunnel_end * width;
  global.tunnel_fade = 0;
  if (!global.tunnel) return;
  const real from_entrance = car_x - tunnel_start * width - 100, to_exit = tunnel_end * width - car_x;
  global.tunnel_fade = 1;
  if (car_x < dark_from * width) global.tunnel_fade = clamp(max(1, from_entrance) / (dusk * width), 0, 1);
  if (car_x > dark_until * width) global.tunnel_fade = clamp(max(1, to_exit) / (dusk * width), 0, 1);
}

// What lies over the tunnel. Tall screens show it from the far lanes.
void draw_mountain(real base, real width) {
  // The height to cover is also how far both ends lean inwards: with the view's top at -85, `high`
  // is 100 and the upper edge is 100 shorter on either side.
  const real high = road_top - floor(view_yview), from = base + 101 * width + 100, to = base + 181 * width + 290;
  if (high <= 0) return;
  const colour earth = make_colour_rgb(56, 52, 60);
  draw_primitive_begin(pr_trianglestrip);
  draw_vertex_colour(from, road_top, earth, 1);
  draw_vertex_colour(from + high, road_top - high, earth, 1);
  draw_vertex_colour(to, road_top, earth, 1);
  draw_vertex_colour(to - high, road_top - high, earth, 1);
  draw_primitive_end();
}

void draw_street(real base) {
  // The column of `street`: mountains in snow give 2 + 1 = 3.
  const int country = (global.mountains ? 2 : 0) + (global.snow ? 1 : 0);
  draw_ground(whole_road(country), base);
  // At night or without a car the whole picture must do, and `tunnel` and `tunnel_fade` keep the
  // values they had.
  if (global.night || !instance_exists<ob_car>()) return;

  const real car_x = first<ob_car>().x, width = background_get_width(bg_guard);
  for (int n = first_segment; n <= last_segment; n++)
    if (sees(car_x, n * width)) draw_segment(country, n, base + n * width);
  draw_mountain(base, width);
  find_tunnel(car_x, width);
}

void draw_grandstands(obj_controller& stands, real left) {
  for (int section = 0; section < stands.crowd_num; section++) {
    real& picture = stands.crowd_animation_i[section];
    picture = picture < sprite_get_number(sp_crowd_section1) ? picture + 0.2 : real(0);
  }
  if (!instance_exists<ob_car>()) return;
  const real car_x = first<ob_car>().x, width = background_get_width(bg_crowd_stand_1);
  for (int n = 0; n < 10; n++) {
    const background_asset stand = n == 0 ? bg_crowd_stand_start : n == 9 ? bg_crowd_stand_end : bg_crowd_stand_1;
    if (sees(car_x, n * width)) draw_background(stand, left + n * width, 20);
  }
  int section = 0;
  for (int n : {1, 4, 7}) {
    if (sees(car_x, n * width)) {
      draw_sprite(sp_crowd_section2, stands.crowd_animation_i[section], left + n * width - 10, 33);
      draw_sprite(sp_crowd_section1, stands.crowd_animation_i[section + 1], left + n * width - 10, 33);
    }
    // Counted outside the test, so that a block keeps its own two frames (0 and 1, 2 and 3, 4 and
    // 5) whichever blocks are in sight.
    section += 2;
  }
}

void draw_strip(obj_controller& stands, real shift, real offset) {
  const auto& s = raceway();
  // The stands come first, as ground and fence are painted over them. They follow only 0.7 of
  // `offset`: when it grows by 100, the road moves by 100 and they by 70, so they seem farther
  // away.
  if (s.crowd) draw_grandstands(stands, 0.7 * offset - shift);

  const real base = offset - shift;
  draw_ground(s.road.now(), base);
  draw_background_across(s.fence.now(), base, fence_top);
  const real width = background_get_width(bg_sidead);
  for (int n = 20; n <= 40 && s.adverts; n++) draw_background(bg_sidead, base + n * width, road_top);
  if (!instance_exists<ob_stage>()) return;
  draw_sprite(s.start_box.picture, s.start_box.frame, base + s.start_box.x, s.start_box.y);
  draw_sprite(sp_shocks, s.start_line, base + 900, s.line_y);
}
}  // namespace

void scr_race_background(obj_controller& stands, real shift, real offset) {
  draw_set_alpha(1);
  if (room == rm_cruise) draw_street(offset - shift);
  if (room == rm_drag) draw_strip(stands, shift, offset);
}

bool highway_in_town() { return global.night || global.snow; }

void draw_village_windows(real strength) {
  if (room != rm_drag || !global.night || raceway().has_backdrop()) return;
  constexpr int land = 1;  // the background that they lie on, pixel by pixel
  const real width = background_get_width(bg_land_windows), from = background_x[land];
  // `floor` also rounds down below zero: with the land at 0, a width of 100 and a view from -30,
  // the first picture starts at -100 and leaves no gap on the left.
  for (real x = from + width * floor((view_xview - from) / width); x < view_xview + view_wview; x += width)
    draw_background_ext(bg_land_windows, x, background_y[land], 1, 1, 0, c_white, strength);
}
