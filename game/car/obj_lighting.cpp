/*
 * Lights the scene in one of two ways, chosen by global.rim_blur. With it, paint_map() fills an
 * off-screen map with a base shade, adds the lights and multiplies the picture by the result;
 * without it, darken() subtracts a shade from the picture and adds a few lights straight onto it.
 * step() works out darkness, alpha and the high beam's fade, which the drawing reads. Both ways
 * set scale before a light is drawn, since add() places and sizes by it.
 */
#include "game/car/obj_lighting.h"

#include "game/car/ob_car.h"
#include "game/car/ob_flame.h"
#include "game/global.h"
#include "game/race/ob_ai_car.h"
#include "game/race/ob_stage.h"
#include "game/rooms.h"

OBJECT(obj_lighting);

constexpr real segment = 416;  // of the road; each has a lamp
static const colour amber = make_colour_rgb(255, 153, 0), warm_white = make_colour_rgb(255, 230, 156);

static bool dark() { return global.night == 1 || global.rain == 1 || global.tunnel == 1; }

void obj_lighting::create() {
  if (instance_exists<ob_car>()) darkness_set = room == rm_test ? real(45) : irandom(15) + 33;
}

void obj_lighting::step() {
  // A drag race by day needs no lighting when it is dry or snowing, so the object removes itself,
  // and the return skips the rest of the step.
  if (room == rm_drag && !global.night && (!global.rain || global.snow >= 1)) return instance_destroy();

  headlight_beams += real(keyboard_check_released('J')) - keyboard_check_released(vk_pageup);
  // J goes from 0 to 1 and round to 0 again. Only 0 turns the high beam on, and then only at night
  // or in a tunnel.
  if (headlight_beams > 1) headlight_beams = 0;
  bool high = headlight_beams == 0 && (global.night || global.tunnel);
  headlight_fade_in = clamp(headlight_fade_in + (high ? 0.15 : -0.5), 0, 1);

  darkness = find_darkness();
  bool braking = keyboard_check(vk_space);
  alpha = braking ? 1 : 0.4;
  // With car.h set the tail lamps follow hazards instead of the steady 0.4, and braking adds 0.5
  // instead of raising them to 1.
  if (auto& car = first<ob_car>(); car.h) alpha = car.hazards + (braking ? 0.5 : 0);
}

// A higher value means a brighter scene. The map is blended at double strength, so about 128
// leaves the picture as it is, while night's 30 dims it to 2 x 30 / 255, about 24%. A tunnel goes
// from 129 down to 89 as tunnel_fade reaches 1.
real obj_lighting::find_darkness() const {
  if (global.tunnel) return 129 - clamp(40 * global.tunnel_fade, 0, 40);
  if (global.night) return room == rm_test ? clamp(darkness_set, 0, 255) : real(30);
  return global.snow ? 134 : global.rain ? 125 : 129;
}

void obj_lighting::draw() {
  if (global.rim_blur == 1) {
    if (dark() || room == rm_test) paint_map();
  } else {
    surface_free(light_surface);
    darken();
  }
}

// The map has one pixel for each of the room's; in the race garage, which is shown enlarged, four.
void obj_lighting::paint_map() {
  scale = room == rm_test ? 2 : 1;
  // left and top are rounded down below, so one more pixel is needed to cover the view's right and
  // bottom edges.
  real w = ceil(view_wview * scale) + 1, h = ceil(view_hview * scale) + 1;
  if (!surface_exists(light_surface)) light_surface = surface_create(w, h);
  else if (surface_get_width(light_surface) != w || surface_get_height(light_surface) != h)
    surface_resize(light_surface, w, h);

  // on whole pixels, or the light would tremble while the view glides
  real left = floor(view_xview * scale), top = floor(view_yview * scale);
  surface_set_target(light_surface);
  draw_clear_alpha(global.tunnel                    ? make_colour_hsv(30, 160 * global.tunnel_fade, darkness)
                   : global.rain || room == rm_test ? make_colour_hsv(168, 20, darkness)
                                                    : make_colour_hsv(173, 23, darkness),
                   1);
  // Lights are placed in room coordinates times scale; this shift brings the view's corner to the
  // corner of the map.
  d3d_transform_set_translation(-left, -top, 0);
  draw_set_blend_mode(bm_add);
  if (room == rm_test) {
    light_garage();
  } else {
    light_road();
    if (room == rm_drag) {
      light_opponent();
      light_tree();
    }
  }
  light_car(1);
  draw_set_blend_mode(bm_normal);
  d3d_transform_set_identity();
  surface_reset_target();

  // Map times picture is added to picture times map. Twice the product lets bright spots of the
  // map lift the picture above its own colours, where a plain product could only darken it.
  draw_set_blend_mode_ext(bm_dest_colour, bm_src_colour);
  draw_surface_ext(light_surface, left / scale, top / scale, 1 / scale, 1 / scale, 0, c_white, 1);
  draw_set_blend_mode(bm_normal);
}

void obj_lighting::darken() {
  scale = 1;
  bool wet = global.rain == 1 && global.snow != 1;
  colour shade;
  real strength;
  // The order matters: a tunnel wins over rain, and rain over night. The shade is subtracted, so a
  // darker scene needs a brighter one: 192 - 30 = 162 on a dry night.
  if (global.tunnel == 1) {
    shade = make_colour_hsv(150, 160 * global.tunnel_fade, (200 - darkness) * global.tunnel_fade);
    // Up to a tunnel_fade of 0.4 this is 0 and the rectangle is left out; at 1 it reaches 0.6.
    strength = clamp(global.tunnel_fade - 0.4, 0, 0.6);
  } else if (wet || room == rm_test) {
    shade = global.rain == 1 ? make_colour_hsv(48, 23, 250 - darkness) : make_colour_hsv(48, 30, 180 - darkness);
    strength = 0.5;
  } else if (global.night == 1) {
    shade = make_colour_hsv(46, 30, 192 - darkness);
    strength = 0.7;
  }
  if (strength > 0) {
    draw_set_blend_mode(bm_subtract);
    draw_set_colour(shade);
    draw_set_alpha(strength);
    draw_rectangle(view_xview - 2, view_yview - 2, view_xview + view_wview + 2, view_yview + view_hview + 2, false);
    draw_set_colour(c_white);
    draw_set_alpha(1);
  }
  draw_set_blend_mode(bm_add);
  if (room == rm_drag) light_tree();
  if (dark()) light_car(0.5);
  draw_set_blend_mode(bm_normal);
}

// Something that shines, in room coordinates.
void obj_lighting::add(const sprite& s, real frame, real x, real y, colour c, real strength, real angle,
                       real flip) const {
  draw_sprite_ext(s, frame, x * scale, y * scale, scale * flip, scale, angle, c, strength);
}

// Its pictures are as fine as the map.
void obj_lighting::light_garage() const {
  draw_sprite(sp_racegarage, 0, 0, 0);
  draw_sprite_ext(sp_racegarage_punch, 0, 0, 0, 1, 1, 0, c_white, 0.5);
  if (global.found_player == 1)
    for (int lamp : {880, 1290}) draw_sprite_ext(sp_lamplight, 0, lamp, 140, 1, 1, 0, c_white, 0.5);
  real shift = view_xview * 0.2;  // the ceiling is nearer than the wall
  for (int lamp = 0; lamp < 10; lamp++)
    draw_sprite_ext(sp_glare, 0, shift + 85 + 159 * lamp, 40, 0.5, 0.5, 0, c_white, 0.5);
  draw_sprite_ext(sp_floorlight, 0, shift, 300, 1, 1, 0, c_white, 0.5);

  // what stands on the roof is in the way of the lamps
  auto& car = first<ob_car>();
  if (car.roof_rack <= 0) return;
  draw_set_blend_mode(bm_normal);
  // Normal blending lets the shape cover the glow instead of adding to it, and the fog tints it
  // with the garage's base shade.
  d3d_set_fog(true, make_colour_hsv(168, 20, darkness), 0, 100);
  add(sp_bike, car.roof_rack, car.x + car.part_roof_x, car.y + car.part_roof_y + car.car_y);
  d3d_set_fog(false, c_black, 0, 0);
  draw_set_blend_mode(bm_add);
}

void obj_lighting::light_road() const {
  if (room == rm_cruise && global.night) {
    auto overlay = [](const sprite& s, real y, real strength) {
      draw_sprite_ext(s, 0, floor(view_xview), y, 1, 1, 0, c_white, strength);
    };
    if (global.mountains) {
      overlay(sp_guard_punch_col, 0, 0.5);
    } else {
      overlay(sp_highwaylight, -70, 1);
      overlay(sp_guard_punch, 0, 0.8);
    }
  }
  if (global.mountains) return;

  // the lamps that reach into the view
  auto lamps = [](real from, real width, int lowest, int highest, auto light) {
    // With the view at 1000 and 400 wide, from 136 and width 280 give 584 / 416 = 1.4, down to 1,
    // and 1544 / 416 = 3.7, up to 4: lamps 1 to 4, at x 552 to 1800.
    int begin = int(max(floor((view_xview - from - width) / segment), lowest));
    int end = int(min(ceil((view_xview + view_wview - from + width) / segment), highest));
    for (int i = begin; i <= end; i++) light(segment * i + from);
  };
  if (global.night) lamps(136, 280, 0, 298, [&](real x) { add(sp_streetlight, 0, x, -70, warm_white, 0.45); });
  if (global.tunnel) {
    // Numbers 103 to 178 put the tunnel's lamps between x 42860 and 74416.
    lamps(368, 200, 103, 178, [&](real x) { add(sp_lamplight, 3, x, 190, amber, global.tunnel_fade * 0.7); });
    lamps(12, 280, 103, 178, [&](real x) { add(sp_streetlight, 0, x, -68, amber, global.tunnel_fade); });
  }
}

void obj_lighting::light_tree() const {
  if (!instance_exists<ob_stage>()) return;
  auto& tree = first<ob_stage>();
  auto lamp = [&](real frame, real on, real strength) {
    if (on) add(sp_drag, frame, 1000, 260, c_white, strength);
  };
  lamp(global.drag_track == track::fugi ? 17 : 16, 1, 0.7);
  // Both lanes show these five alike. Lane 0 uses frames 1 to 7 and lane 1 frames 8 to 14, so
  // global.go, the fourth here, lights frames 6 and 13.
  const real both[] = {tree.stage3, tree.stage4, tree.stage5, global.go, tree.falsestart};
  for (int lane = 0; lane < 2; lane++) {
    int first_lamp = 1 + 7 * lane;
    lamp(first_lamp, lane ? tree.prestage2 : tree.prestage1, 0.9);
    lamp(first_lamp + 1, lane ? tree.stage2 : tree.stage1, 0.9);
    for (int n = 0; n < 5; n++) lamp(first_lamp + 2 + n, both[n], n < 3 ? 0.9 : 1);
  }
}

// Its lamps are masked like those of the player's kits.
void obj_lighting::light_opponent() const {
  if (!global.night) return;
  auto& car = first<ob_car>();
  for (auto& other : all<ob_ai_car>()) {
    real y = other.y + other.car_y;
    if (has_indicators(car.front_style)) add(sp_headlight2, 0, other.x + other.car_rim_spacing + 20, other.y - 13);
    add(head_lamps(car.front_style), other.car, other.x, y);
    add(tail_lamps(car.back_style), other.car, other.x, y, merge_colour(c_red, c_white, 0.6), 0.5);
  }
}

static colour bulb_colour(real bulbs) {
  switch (int(bulbs)) {
    case 1: return c_blue;
    case 2: return merge_colour(c_blue, c_white, 0.5);
    case 3: return c_yellow;
    case 4: return merge_colour(c_blue, c_purple, 0.5);
    default: return c_white;
  }
}

// `strength` is 1 on the map, less when the light goes straight into the picture.
void obj_lighting::light_car(real strength) const {
  if (!instance_exists<ob_car>()) return;
  auto& car = first<ob_car>();
  bool on_map = strength == 1;
  real y = car.y + car.car_y;
  colour bulbs = bulb_colour(global.car_s[global.car_sel].bulbs);
  sprite mask = head_lamps(car.front_style);
  if (has_indicators(car.front_style)) {
    real beam = car.x + car.car_rim_spacing + 20;
    // On the map frame 0 is steady and frame 1 fades in over it; drawn straight into the picture,
    // headlight_beams picks one of the two frames.
    add(sp_headlight2, on_map ? real(0) : real(headlight_beams != 0), beam, car.y - 13, bulbs, strength);
    if (on_map)
      for (int up : {9, 17}) add(sp_headlight2, 1, beam, car.y - up, bulbs, headlight_fade_in);
    add(sp_car_signals, car.car, car.x, y, amber, car.h ? car.hazards : real(0.5));
  }
  add(mask, car.car, car.x, y, bulbs, strength);
  if (on_map) add(mask, car.car, car.x, y, bulbs, headlight_fade_in);
  // alpha loses whatever strength lacks of 1: a braking car gets 1 on the map and 0.5 in the
  // picture.
  add(sp_taillight, 0, car.x - 12, y - 18, c_red, alpha - (1 - strength));
  add(tail_lamps(car.back_style), car.car, car.x, y, merge_colour(c_red, c_white, on_map ? 0.6 : 0.2), alpha);
  light_flame(car, strength);
}

// Draws only while ob_flame counts a burst. Its i picks the frame and also sets the brightness: on
// the map the flame has 0.5 at i = 1 and 1 from i = 2 on. The angle is the one that
// ob_flame::mouth() stored last.
void obj_lighting::light_flame(const ob_car& car, real strength) const {
  auto& flame = first<ob_flame>();
  if (flame.i <= 0) return;
  auto burn = [&](real glow_x, real glow_y, real x, real y) {
    add(sp_headlight, 2, car.x + glow_x, car.y + glow_y, warm_white, flame.i, 0, -1);
    add(sp_flame, flame.i, car.x + x + flame.flame_x_off, car.y + car.car_y + y + flame.flame_y_off, c_white,
        clamp(flame.i - 0.5, 0, strength), flame.flame_rot);
  };
  real type = exhaust_get_type(car.exhaust_d);
  if (type == 2) burn(-16, -16, car.part_exhaust_x - 1, car.part_exhaust_y + 1);
  if (type == 1) burn(car.part_exhaust2_x + 90, -16, car.part_exhaust2_x - 1, car.part_exhaust2_y + 1);
  if (type == 0) burn(car.part_spoiler_x + 75, -35, car.part_spoiler_x - 16, car.part_spoiler_y + 2);
}
