/*
 * Paints what lies behind the cars of a race: it fills and moves the engine's background slots,
 * then draws the far scenery, the road and, over both, sunbeams. choose_backdrop and end_step must
 * number a raceway's layers alike, because one gives a slot its picture and the other its place.
 * The road goes straight to the screen, or through two surfaces when it has to smear. draw copies
 * global.rim_blur to global.blur and step hands that on to global.isShaderEnabled, so a changed
 * setting reaches the surfaces only after the next step.
 */
#include "game/race/obj_controller.h"

#include "game/car/ob_car.h"
#include "game/car/raceway.h"
#include "game/global.h"
#include "game/race/race_background.h"
#include "game/rooms.h"
#include "runner/input.h"

OBJECT(obj_controller);

constexpr int stands_lag = 360;   // puts the grandstands 108 further left
constexpr double blur_from = 10;  // pixels a step
constexpr double smear = 0.64;    // pixels, for each that the car is faster
constexpr int smear_reach = 100;  // the road is drawn so far beyond the view's left edge
constexpr int ground_from = 235;  // room y; below it every road is closed
constexpr double to_the_left = 3.14159265359;

void obj_controller::create() {
  if (os_type == os_android) vRatio = display_get_gui_width() / display_get_gui_height();
  crowd_num = 11;
  for (int section = 0; section < crowd_num; section++)
    crowd_animation_i[section] = irandom(sprite_get_number(sp_crowd_section1));
  global.isShaderEnabled = 1;
  make_road_surfaces();
  background_covered_from = ground_from;
}

void obj_controller::make_road_surfaces() {
  // The surfaces are placed at the view's position rounded down, so a spare pixel is needed to
  // reach its far edge: a view 400.5 wide at 10.7 ends at 411.2, and 10 + 402 = 412 covers it.
  const real width = ceil(view_wview) + 1, height = ceil(view_hview) + 1;
  bgsurf = surface_create(width + smear_reach, height);
  smeared = surface_create(width, height);
}

void obj_controller::step() { global.isShaderEnabled = global.blur; }

// Pace 1 would hold a layer still on the screen, pace 0 would let it pass with the road. When the
// view has gone 1000 at a pace of 0.9, the layer has gone 900 and slipped 100 to the left.
void obj_controller::end_step() {
  if (!raceway().has_backdrop()) return;
  int slot = 1;
  for (auto& layer : raceway().backdrop) background_x[slot++] = view_xview * layer.pace + layer.shift;
}

void obj_controller::draw() {
  global.blur = global.rim_blur;
  if (!surface_exists(bgsurf) && global.isShaderEnabled) {
    background_visible[5] = 1;
    make_road_surfaces();
  } else {
    // While the blur is off there are no surfaces; draw_road sees that and paints directly.
    if (!global.isShaderEnabled) {
      surface_free(bgsurf);
      surface_free(smeared);
    }
    choose_backdrop();
  }
  draw_scenery();
  draw_road();
  if (global.rim_blur && !global.night && !global.rain) {  // sunbeams
    // This blend gives twice the product of picture and overlay: mid grey, 128 of 255, changes
    // next to nothing, lighter parts brighten and darker ones dim.
    draw_set_blend_mode_ext(bm_dest_colour, bm_src_colour);
    draw_sprite_stretched_ext(sp_overlay_light, 0, view_xview, view_yview, view_wview, view_hview, c_white, 1);
    draw_set_blend_mode(bm_normal);
  }
}

void obj_controller::choose_backdrop() {
  if (room == rm_cruise) background_visible[7] = 0;
  if (room != rm_drag) return;
  if (raceway().has_backdrop()) {
    int slot = 1;
    for (auto& layer : raceway().backdrop) {
      background_index[slot] = layer.image;
      background_y[slot] = layer.y;
      background_visible[slot] = 1;
      // end_step sets the position outright, so the slot gets no speed of its own.
      background_hspeed[slot] = 0;
      background_htiled[slot] = slot > 1;
      slot++;
    }
  } else {
    background_visible[3] = background_visible[4] = 0;
    background_index[1] = background_index[2] = raceway().land.now();
  }
}

namespace {
// A far layer stands side by side, this often before and after the middle one.
template <class Draw>
void side_by_side(real middle, real width, int before, int after, Draw draw) {
  // The middle is counted in widths, not pixels: with middle 3, width 500 and two on either side,
  // the copies lie at 500, 1000, 1500, 2000 and 2500.
  for (int n = -before; n <= after; n++) draw((middle + n) * width);
}

// Light on what is there already: where the sky shines through, it goes on shining through.
void add_tiled(background_asset image, real x, real y, real alpha = 1) {
  draw_set_blend_mode(bm_add);
  // Where the skyline's alpha is still 0, the blend in draw_skyline keeps the whole sky and adds
  // the fog's colour to it.
  draw_set_colour_write_enable(true, true, true, false);
  draw_background_across(image, x, y, c_white, alpha);
  draw_set_colour_write_enable(true, true, true, true);
  draw_set_blend_mode(bm_normal);
}
void upright(background_asset image, real x, real y, colour tint) {
  draw_background_ext(image, x, y, 1, 1, 0, tint, 1);
}
// Scaled by -1 the picture extends upwards from y, so y is the lower end of the reflection.
void mirrored(background_asset image, real x, real y, colour tint) {
  draw_background_ext(image, x, y, 1, -1, 0, tint, 1);
}

// Far to near, as each layer covers those before it. The factor of car_x is the share of the car's
// way that a layer goes along: at 0.96 it falls 4 behind in 100, at 0.85 it falls 15. The fog
// between them is tied to the view instead.
void night_skyline(real car_x) {
  upright(bg_city_l4, car_x - 260, 80, c_white);
  add_tiled(bg_fog_l3, view_xview - 110, 20, 0.6);
  draw_background_across(bg_city_l3, 360 + 0.96 * car_x, 25);
  add_tiled(bg_fog_l3, view_xview - 50, 16);
  draw_background_across(bg_city_l2, 360 + 0.91 * car_x, 65);
  add_tiled(bg_fog_l2, view_xview, 18);
  draw_background_across(bg_city_l1, 360 + 0.85 * car_x, 9);
  add_tiled(bg_fog_l1, view_xview, 17);
}

void snow_skyline(real car_x) {
  upright(bg_city_l4_snow, car_x - 260, 28, c_white);
  draw_background_across(bg_city_l3_snow, 360 + 0.96 * car_x, -7);
  draw_background_across(bg_city_l2_snow, 360 + 0.91 * car_x, -15);
  draw_background_across(bg_city_l1_snow, 360 + 0.85 * car_x, 9);
  add_tiled(bg_fog_l1, view_xview, 17);
}

// What the hour does to the colours of far things.
struct tints {
  // Initialised in this order, before the constructor's body: back_mirror takes the day's mirror
  // and keeps it at night, when the body changes only the other three.
  colour horizon = c_white, shadow = c_white, mirror = merge_colour(c_white, c_blue, 0.3), back_mirror = mirror;
  tints() {
    if (!global.night) return;
    horizon = make_colour_rgb(64, 80, 132);
    shadow = make_colour_rgb(80, 100, 160);
    mirror = merge_colour(horizon, c_black, 0.3);
  }
};

// Mountains and their image in the lake.
void mountain_range(real car_x, real offset, const tints& tint, background_asset day, background_asset snow,
                    background_asset night) {
  constexpr int top = 54;
  // Twice the width, because the two ranges are called half of it apart and fill each other's
  // gaps. With pictures 100 high the upright one covers 54 to 154, and the reflection reaches from
  // foot, 254, up to 154, so they touch.
  const real width = 2 * background_get_width(bg_mountain_1), foot = top + 2 * background_get_height(bg_mountain_1);
  const background_asset image = global.snow ? snow : day;
  // The factor is 1 - 0.9965, the share by which the copies fall behind the car. With width 1000
  // and the car at 400000, 1.4 rounds to 1, and that copy lands at 1000 + 398600 = 399600, within
  // half a width of the car. The two numbers must change together, as must 0.001 and 0.999, 0.009
  // and 0.991, 0.04 and 0.96 in the other layers.
  side_by_side(round(car_x / width * 0.0035), width, 2, 2, [&](real at) {
    const real x = at + 0.9965 * car_x + offset;
    mirrored(image, x, foot, tint.mirror);
    if (global.night) upright(night, x, top, c_white);
    else upright(image, x, top, tint.horizon);
  });
}

void mountain_scene(real car_x, const tints& tint) {
  const real cloud = background_get_width(bg_skycloud);
  for (int n = -1; n <= 3 && !global.rain; n++)  // rain and snow have a sky of clouds
    upright(n == 0 || n == 1 ? bg_skycloud2 : bg_skycloud, n * cloud - 100 + car_x, 54, tint.horizon);

  const real half = background_get_width(bg_mountain_1), foot = 54 + 2 * background_get_height(bg_mountain_1);
  side_by_side(round(car_x / half * 0.001), half, 2, 1, [&](real at) {
    upright(bg_mountain_back, at + 0.999 * car_x, 64, tint.shadow);
    mirrored(bg_mountain_back, at + 0.999 * car_x, foot - 10, tint.back_mirror);
  });
  mountain_range(car_x, 0, tint, bg_mountain_1, bg_mountain_1_snow, bg_mountain_1_night);
  mountain_range(car_x, half, tint, bg_mountain_2, bg_mountain_2_snow, bg_mountain_2_night);
  if (!global.night) draw_background_ext(bg_mountain_fog, view_xview - 50, 140, 1, 1, 0, c_white, 1);
}

void cloud_row(real car_x, real drift, const tints& tint) {
  const real width = background_get_width(bg_clouds) * 0.5;
  // The drift is taken off to choose the middle copy and added back to draw it, so the row stays
  // around the car however far the clouds have moved.
  side_by_side(round((car_x - drift) / width), width, 2, 2,
               [&](real at) { draw_background_ext(bg_clouds, at - 100 + drift, 35, 0.5, 0.5, 0, tint.horizon, 1); });
}

void lake_shore(real car_x, const tints& tint) {
  const real width = background_get_width(bg_lake), at_lake = car_x / width;
  const colour trees = global.night ? make_colour_rgb(104, 124, 160) : make_colour_rgb(211, 217, 219);
  side_by_side(round(at_lake * 0.009), width, 2, 2,
               [&](real at) { upright(global.snow ? bg_treeline_snow : bg_treeline, at + 0.991 * car_x, 50, trees); });
  side_by_side(round(at_lake * 0.04), width, 2, 2,
               [&](real at) { upright(global.snow ? bg_lake_snow : bg_lake, at + 0.96 * car_x, 20, tint.shadow); });
}
}  // namespace

// Many layers over each other: at the size of the view they have a quarter of the screen's pixels, and the road hides
// all that lies below its upper edge.
void obj_controller::draw_skyline() {
  constexpr int taller = 64;  // the view moves with the car's lane
  const real left = floor(view_xview), top = floor(view_yview);
  // Only rows above ground_from count: with the view's top at 40 there are 195, which get a
  // surface of 256. Rounding up to 64 spares a new surface whenever the view moves up a little.
  const real width = ceil(view_wview) + 1, height = clamp(ground_from - top, 0, ceil(view_hview) + 1);
  if (surface_get_width(skyline) != width || surface_get_height(skyline) < height)
    skyline = surface_create(width, ceil(height / taller) * taller);
  surface_set_target(skyline);
  draw_clear_alpha(c_black, 0);
  // The layers can now draw in room coordinates. The shift has to be undone before anything goes
  // to the screen.
  d3d_transform_set_translation(-left, -top, 0);
  const real car_x = first<ob_car>().x;
  if (global.mountains) {
    const tints tint;
    mountain_scene(car_x, tint);
    lake_shore(car_x, tint);
  } else if (global.night) {
    night_skyline(car_x);
  } else {
    snow_skyline(car_x);
  }
  d3d_transform_set_identity();
  surface_reset_target();
  draw_set_blend_mode_ext(bm_one, bm_inv_src_alpha);  // the layers have their alpha in them already
  draw_surface_part_ext(skyline, 0, 0, width, height, left, top, 1, 1, c_white, 1);
  draw_set_blend_mode(bm_normal);
}

void obj_controller::draw_scenery() {
  if (!picture_is_seen()) return;
  const auto& car = first<ob_car>();
  const bool clear = !global.mountains && !global.night && !global.rain;
  if (clear && instance_exists<ob_car>() && !raceway().has_backdrop()) cloud_row(car.x, car.cloud_xpos, tints());
  const bool town = room == rm_cruise && highway_in_town();
  if ((global.mountains || town) && instance_exists<ob_car>()) draw_skyline();
  draw_village_windows(1);
}

void obj_controller::draw_road() {
  const auto& car = first<ob_car>();
  if (!surface_exists(bgsurf) || !instance_exists<ob_car>()) return scr_race_background(*this, 0, 0);
  texture_set_interpolation(false);
  // a car on spinning wheels has speed, but the road stands still
  const real smeared_by = smear * (car.xspeed - blur_from) * car.current_car_xpos * car.no_traction;  // pixels
  // At speed 30, with the other two factors at 1, 0.64 * (30 - 10) gives 12.8 pixels. At 10 or
  // below the result is not positive, and up to about 10.8 it stays under half a pixel, so the
  // road skips the surfaces.
  if (smeared_by < 0.5 || !picture_is_seen()) return scr_race_background(*this, stands_lag, stands_lag);

  // drawn and smeared at the size of the view: the screen has four times as many pixels
  if (surface_get_width(smeared) != ceil(view_wview) + 1 || surface_get_height(smeared) != ceil(view_hview) + 1)
    make_road_surfaces();
  const real left = floor(view_xview), top = floor(view_yview);
  surface_set_target(bgsurf);
  draw_clear_alpha(c_black, 0);
  // The view's left edge falls on column 100, which leaves drawn road beside it for the blur to
  // take in.
  d3d_transform_set_translation(smear_reach - left, -top, 0);
  scr_race_background(*this, stands_lag, stands_lag);
  d3d_transform_set_identity();
  surface_reset_target();

  surface_set_target(smeared);
  shader_set(shader_motionBlur);
  shader_set_uniform_f(shader_get_uniform(shader_motionBlur, "u_vRatio"), vRatio);
  // A share of the texture's width, not pixels: 12.8 on a surface 640 wide is 0.02.
  shader_set_uniform_f(shader_get_uniform(shader_motionBlur, "u_amplitude"), smeared_by / surface_get_width(bgsurf));
  shader_set_uniform_f(shader_get_uniform(shader_motionBlur, "u_angle"), to_the_left);
  // Replaces colour and alpha alike, so the last frame needs no clearing.
  draw_set_blend_mode_ext(bm_one, bm_zero);
  draw_surface(bgsurf, -smear_reach, 0);
  draw_set_blend_mode(bm_normal);
  shader_reset();
  surface_reset_target();

  // nothing shines through the ground: without blending the card may forget what lies behind
  const real width = surface_get_width(smeared), height = surface_get_height(smeared);
  // The rows above the ground, which still need blending. With the top at 40 there are 195; from a
  // top of 235 on there are none.
  const real sky = clamp(ground_from - top, 0, height);
  draw_set_blend_mode_ext(bm_one, bm_inv_src_alpha);  // the mean of colour and nothing has its alpha in it already
  draw_surface_part_ext(smeared, 0, 0, width, sky, left, top, 1, 1, c_white, 1);
  draw_set_blend_mode_ext(bm_one, bm_zero);
  draw_surface_part_ext(smeared, 0, sky, width, height - sky, left, top + sky, 1, 1, c_white, 1);
  draw_set_blend_mode(bm_normal);
}
