/*
 * Darkens the picture of a race or of the garage and puts the lights back in. step works out the
 * darkness and how bright the player's lamps are, and draw uses them in one of two ways. With
 * global.rim_blur at 1, paint_map collects all that shines on light_surface, over the unlit
 * colour, and multiplies the picture by it. Otherwise darken lays one shade over the picture and
 * adds fewer lamps straight to it. Both set scale first, because add relies on it, and both switch
 * to additive blending before they call the members that draw lamps.
 */
#include "game/race/obj_lighting.h"

#include "content/frames/venues.h"
#include "game/car/ob_ai_car.h"
#include "game/car/ob_car.h"
#include "game/car/ob_flame.h"
#include "game/car/ob_smoke.h"
#include "game/car/raceway.h"
#include "game/global.h"
#include "game/race/ob_finish.h"
#include "game/race/ob_stage.h"
#include "game/race/race_background.h"
#include "game/rooms.h"
#include "game/util/shapes.h"

OBJECT(obj_lighting);

constexpr real segment = 416;  // of the road; each has a lamp
static const colour amber = make_colour_rgb(255, 153, 0), warm_white = make_colour_rgb(255, 230, 156);
static const colour moonlight = make_colour_rgb(160, 184, 255);

static bool dark() { return global.night == 1 || global.rain == 1 || global.tunnel == 1; }

void obj_lighting::create() {
  if (instance_exists<ob_car>()) darkness_set = room == rm_test ? real(45) : irandom(15) + 33;
}

void obj_lighting::step() {
  // On a drag strip by day only rain without snow keeps this object; otherwise it goes, and the
  // rest of the step is skipped.
  if (room == rm_drag && !global.night && (!global.rain || global.snow >= 1)) return instance_destroy();

  headlight_beams += real(keyboard_check_released('J')) - keyboard_check_released(vk_pageup);
  // 0 is the high beam, 1 is without it: J leads from 0 to 1, and from there to 2, which becomes 0
  // again.
  if (headlight_beams > 1) headlight_beams = 0;
  bool high = headlight_beams == 0 && (global.night || global.tunnel);
  // Full after seven steps of 0.15, gone after two of 0.5.
  headlight_fade_in = clamp(headlight_fade_in + (high ? 0.15 : -0.5), 0, 1);

  darkness = find_darkness();
  bool braking = keyboard_check(vk_space);
  alpha = braking ? 1 : 0.4;
  // With car.h set, the hazards' own brightness takes the place of the idle 0.4, and the brake
  // adds 0.5 to it.
  if (auto& car = first<ob_car>(); car.h) alpha = car.hazards + (braking ? 0.5 : 0);
}

// Laid over the picture, a value works as a factor of 2 * value / 255: 128 changes next to
// nothing, 30 keeps about 24 percent, 134 brightens a little. The tunnel goes before the night. As
// tunnel_fade rises from 0 to 1 the value sinks from 129 to 89, starting at that of a dry day, so
// driving in by day makes no jump.
real obj_lighting::find_darkness() const {
  if (global.tunnel) return 129 - clamp(40 * global.tunnel_fade, 0, 40);
  if (global.night) return room == rm_test ? clamp(darkness_set, 0, 255) : real(30);
  return global.snow ? 134 : global.rain ? 125 : 129;
}

void obj_lighting::draw() {
  if (!picture_is_seen()) return;
  if (global.rim_blur == 1) {
    if (dark()) paint_map();
  } else {
    surface_free(light_surface);
    darken();
  }
  if (instance_exists<ob_stage>()) first<ob_stage>().draw_lamps();  // the dark would change their colours
}

colour obj_lighting::unlit() const {
  // The saturation follows the fade too, so the tint grows out of plain grey.
  if (global.tunnel) return make_colour_hsv(30, 160 * global.tunnel_fade, darkness);
  return global.rain || room == rm_test ? make_colour_hsv(168, 20, darkness) : make_colour_hsv(173, 23, darkness);
}

// Its windows would else shine through the start tree, and look like its lamps.
template <class Draw>
static void light_village(Draw draw_tree) {
  // Windows first, then the tree: draw_tree has to cover their light, and runs in normal blending.
  draw_set_blend_mode(bm_add);
  draw_village_windows(0.35);  // moonlight alone would make them grey
  draw_set_blend_mode(bm_normal);
  if (instance_exists<ob_stage>()) draw_tree(first<ob_stage>());
}

// The map has one pixel for each of the room's; in the race garage, which is shown enlarged, four.
void obj_lighting::paint_map() {
  scale = room == rm_test ? 2 : 1;
  real w = ceil(view_wview * scale) + 1, h = ceil(view_hview * scale) + 1;
  if (!surface_exists(light_surface)) light_surface = surface_create(w, h);
  else if (surface_get_width(light_surface) != w || surface_get_height(light_surface) != h)
    surface_resize(light_surface, w, h);

  // on whole pixels, or the light would tremble while the view glides
  real left = floor(view_xview * scale), top = floor(view_yview * scale);
  surface_set_target(light_surface);
  // What no lamp reaches keeps this colour. The tree's shape and the smoke are painted in it as
  // well, and so look unlit.
  draw_clear_alpha(unlit(), 1);
  d3d_transform_set_translation(-left, -top, 0);
  if (global.night)
    light_village([&](const ob_stage& tree) {
      // Fog makes the sprite a flat shape in one colour, whatever its picture holds.
      d3d_set_fog(true, unlit(), 0, 100);
      draw_sprite(sp_drag, raceway().tree.now(), tree.x, tree.y);
      d3d_set_fog(false, c_black, 0, 0);
    });
  draw_set_blend_mode(bm_add);
  // Tail lamps go on before the smoke and head lamps after it. hide_in_smoke paints over what the
  // map holds so far, so beams drawn earlier would be blotted out too.
  light_tails(1);
  draw_set_blend_mode(bm_normal);
  hide_in_smoke();
  draw_set_blend_mode(bm_add);
  if (room == rm_test) {
    light_garage();
  } else {
    light_road();
    if (auto& tree = first<ob_stage>(); global.night && instance_exists<ob_stage>())
      add(sp_drag, raceway().lit_tree, tree.x, tree.y, c_white, 0.7);
    light_finish();
  }
  light_noses(1);
  draw_set_blend_mode(bm_normal);
  d3d_transform_set_identity();
  surface_reset_target();

  draw_set_blend_mode_ext(bm_dest_colour, bm_src_colour);
  // Brought back to the room's size: in the garage a view at 100.5 starts at 201 on the map, and
  // 201 / 2 is 100.5 again.
  draw_surface_ext(light_surface, left / scale, top / scale, 1 / scale, 1 / scale, 0, c_white, 1);
  draw_set_blend_mode(bm_normal);
}

// Without the map every place is equally dark.
void obj_lighting::darken() {
  // paint_map may have left 2 here, and add would then misplace the lamps.
  scale = 1;
  if (dark()) {
    constexpr real lamps_at_night = 55;
    const colour c = unlit();
    // light_road is not called on this path, so at night the shade makes up for its lamps: a
    // channel of 30 becomes 85, which keeps two thirds of the picture instead of a quarter.
    const real more = global.night && !global.tunnel ? lamps_at_night : real(0);
    const colour shade =
        make_colour_rgb(colour_get_red(c) + more, colour_get_green(c) + more, colour_get_blue(c) + more);
    draw_set_blend_mode_ext(bm_dest_colour, bm_src_colour);
    draw_set_colour(shade);
    draw_rectangle(view_xview - 2, view_yview - 2, view_xview + view_wview + 2, view_yview + view_hview + 2, false);
    draw_set_colour(c_white);
    if (global.night)
      light_village([&](const ob_stage& tree) {
        // The tree is drawn normally, not multiplied, so its tint has to contain the blend's
        // doubling: 170 of 255 dims it just as a shade of 85 dims the picture around it.
        const colour twice =
            make_colour_rgb(2 * colour_get_red(shade), 2 * colour_get_green(shade), 2 * colour_get_blue(shade));
        constexpr int lamps = 103;  // so far down; cars pass before the rest
        // The piece runs from tree.y - 130 to tree.y - 27.
        draw_sprite_part_ext(sp_drag, raceway().tree.now(), 0, 0, 96, lamps, tree.x - 48, tree.y - 130, 1, 1, twice, 1);
      });
  }
  draw_set_blend_mode(bm_add);
  // On this path the gate's lamps shine by day as well.
  light_finish();
  if (dark()) {
    light_tails(0.5);
    light_noses(0.5);
  }
  draw_set_blend_mode(bm_normal);
}

// Something that shines, in room coordinates.
void obj_lighting::add(const sprite& s, real frame, real x, real y, colour c, real strength, real angle,
                       real flip) const {
  // Both place and size take the scale, so callers stay in room coordinates whatever the map's
  // resolution. A flip of -1 mirrors the sprite left to right.
  draw_sprite_ext(s, frame, x * scale, y * scale, scale * flip, scale, angle, c, strength);
}

// Its pictures are as fine as the map.
void obj_lighting::light_garage() const {
  // Drawn without add, so the numbers here are map pixels, two for each of the room's.
  draw_sprite(sp_racegarage, 0, 0, 0);
  draw_sprite_ext(sp_racegarage_punch, 0, 0, 0, 1, 1, 0, c_white, 0.5);
  if (global.found_player == 1)
    for (int lamp : {880, 1290}) draw_sprite_ext(sp_lamplight, 0, lamp, 140, 1, 1, 0, c_white, 0.5);
  for (int lamp = 0; lamp < 10; lamp++)  // where the street's picture has them
    draw_sprite_ext(sp_glare, 0, 110 + 159 * lamp, 40, 0.5, 0.5, 0, c_white, 0.5);
  draw_sprite_ext(sp_floorlight, 0, 25, 300, 1, 1, 0, c_white, 0.5);
}

void obj_lighting::light_road() const {
  const bool mountains = room == rm_cruise && global.mountains;
  if (global.night) {  // the same wherever the car is: only the ground passes under lamps
    // Stretches a sprite over the view and its spare pixel. It does without add, as the glare
    // below does, which fits only because scale is 1 in the rooms that come here.
    auto overlay = [](const sprite& s, real y, real strength, colour c = c_white) {
      const real left = floor(view_xview), across = (ceil(view_wview) + 1) / sprite_get_width(s);
      draw_sprite_ext(s, 0, left, y, across, 1, 0, c, strength);
      draw_row_on(s, 0, 0, left, floor(view_yview), y, across, c, strength);
    };
    if (mountains) {
      overlay(sp_guard_punch_col, 0, 0.7);
    } else {
      overlay(sp_highwaylight, -70, 1, moonlight);
      if (room != rm_town) overlay(sp_guard_punch, 0, 0.8);  // its edge would cross the houses
    }
  }
  // The mountain road gets neither street lamps nor tunnel lamps.
  if (mountains) return;

  // the lamps that reach into the view
  auto lamps = [](real from, real width, int lowest, real highest, auto light) {
    // Lamp i stands at 416 * i + from. With a view of 640 at 1000, from 136 and width 280, begin
    // is floor(584 / 416) = 1 and end is ceil(1784 / 416) = 5, so lamps from 552 to 2216 are
    // drawn. The highest is a real so that INFINITY can stand for no limit; the view's edge then
    // decides, before the cast to int.
    int begin = int(max(floor((view_xview - from - width) / segment), lowest));
    int end = int(min(ceil((view_xview + view_wview - from + width) / segment), highest));
    for (int i = begin; i <= end; i++) light(segment * i + from);
  };
  if (global.night)
    lamps(136, 280, 0, INFINITY, [&](real x) {
      add(sp_streetlight, 0, x, -70, warm_white, 0.45);
      // its source, seen on tall screens
      const real head = room == rm_drag ? -7 : 17;
      if (room != rm_town) draw_sprite_ext(sp_glare, 0, x + 140, head, 0.4, 0.4, 0, warm_white, 1);
    });
  if (global.tunnel) {
    // Only segments 103 to 178 have these lamps: with 368 added, from 43216 to 74416.
    lamps(368, 200, 103, 178, [&](real x) { add(sp_lamplight, 3, x, 190, amber, global.tunnel_fade * 0.7); });
    lamps(12, 280, 103, 178, [&](real x) { add(sp_streetlight, 1, x, -68, amber, global.tunnel_fade * 0.6); });
  }
}

void obj_lighting::light_finish() const {
  if (!instance_exists<ob_finish>()) return;
  const real x = first<ob_finish>().line(), y = ob_finish::between_lanes;
  // The light on the ground is for the map alone; the lamps themselves go on either way.
  if (global.night && global.rim_blur == 1) add(sp_finish, finish_gate::lit_ground, x, y, c_white, 1);
  add(sp_finish, finish_gate::lamps, x, y, c_white, 1);
}

// The cast cuts fractions off, so 1.9 counts as 1; a number outside 1 to 4 gives white.
static colour bulb_colour(real bulbs) {
  switch (int(bulbs)) {
    case 1: return c_blue;
    case 2: return merge_colour(c_blue, c_white, 0.5);
    case 3: return c_yellow;
    case 4: return merge_colour(c_blue, c_purple, 0.5);
    default: return c_white;
  }
}

// The beam leaves the lamp where its model has it. Between houses it would burn a hole into the wall.
void obj_lighting::light_head_lamps(const stand& at, real model, const std::string& style, colour bulbs, real strength,
                                    real high) const {
  const sprite mask = head_lamps(style);
  add(mask, model, at.x, at.y + at.drop, bulbs, strength);
  // The high beam is the same mask added once more, so at full strength it doubles the lamp.
  if (high > 0) add(mask, model, at.x, at.y + at.drop, bulbs, high);
  if (!has_indicators(style)) return;
  const auto edges = sprite_get_bbox(mask, model);
  // The box is measured from the sprite's corner but the car stands at its origin, so the offset
  // comes off. The beam starts 2 short of the lamps' right edge, halfway up: a top of 20, a bottom
  // of 30 and an offset of 40 put it 15 above the origin.
  const real x = at.x + edges[2] - sprite_get_xoffset(mask) - 2;
  const real y = at.y + at.drop + (edges[1] + edges[3]) / 2 - sprite_get_yoffset(mask);
  const real far = room == rm_test ? 0.3 : 1;
  add(sp_headlight2, 0, x, y, bulbs, strength * far);
  if (high > 0) add(sp_headlight2, 1, x, y, bulbs, high * far);
}

// Whoever else drives at night or in the tunnel, as far as his lamps reach into the view.
template <class Light>
static void others_lamps(Light light) {
  constexpr int beam = 400, length = 200;
  if (!(global.night || global.tunnel) || !here().race) return;
  // Beams point right, so cars count from further away on the left: with the view at 1000 from 400
  // on, but only up to 200 beyond the right edge.
  for (auto& other : all<ob_ai_car>())
    if (other.x > view_xview - beam - length && other.x < view_xview + view_wview + length) light(other);
}

// `strength` is 1 on the map, less when the light goes straight into the picture.
void obj_lighting::light_noses(real strength) const {
  others_lamps([&](auto& other) {
    light_head_lamps({other.x, other.y, other.car_y}, other.car, kit_style(other.bodykit_front), c_white, strength, 0);
  });
  if (!instance_exists<ob_car>()) return;
  auto& car = first<ob_car>();
  const stand at = car.stands();
  light_head_lamps(at, car.car, car.front_style, bulb_colour(global.car_s[global.car_sel].bulbs), strength,
                   headlight_fade_in * strength);
  // A steady 0.5 until car.h lets the hazards set it. Unlike the head lamps it is not lessened by
  // strength.
  if (has_indicators(car.front_style))
    add(sp_car_signals, car.car, at.x, at.y + at.drop, amber, car.h ? car.hazards : real(0.5));
  light_flame(car, strength);
}

void obj_lighting::light_tails(real strength) const {
  auto shine = [&](const stand& at, real model, const std::string& style, real bright) {
    // Here strength also tells the two paths apart: 1 is the map, where the red is mixed with more
    // white.
    add(tail_lamps(style), model, at.x, at.y + at.drop, merge_colour(c_red, c_white, strength == 1 ? 0.6 : 0.2),
        bright);
  };
  others_lamps([&](auto& other) {
    shine({other.x, other.y, other.car_y}, other.car, kit_style(other.bodykit_rear), 0.5 * strength);
  });
  if (!instance_exists<ob_car>()) return;
  auto& car = first<ob_car>();
  const stand at = car.stands();
  constexpr real dense = 120;  // smoke_clock. On the map the smoke itself covers the lamps
  // Without the map hide_in_smoke is not called, so the lamps dim by the clock instead: at 60 half
  // is left, from 120 on nothing.
  const real through = strength == 1 ? real(1) : 1 - clamp(first<ob_smoke>().smoke_clock / dense, 0, 1);
  // Off the map strength is 0.5 and as much is taken off: braking leaves 1 - 0.5 = 0.5, while the
  // idle 0.4 falls below zero.
  add(sp_taillight, 0, at.x - 12, at.y + at.drop - 18, c_red, (alpha - (1 - strength)) * through);
  shine(at, car.car, car.back_style, alpha * through);
}

// Dense smoke lets no lamp behind it through.
void obj_lighting::hide_in_smoke() const {
  if (!here().race) return;
  // The particles are drawn a second time, as flat shapes over the tail lamps on the map. This
  // needs the normal blending that paint_map sets just before.
  d3d_set_fog(true, unlit(), 0, 100);
  for (auto& smoke : all<ob_smoke>()) part_system_drawit(smoke.Sburnout);
  for (auto& other : all<ob_ai_car>()) part_system_drawit(other.Sburnout);
  d3d_set_fog(false, c_black, 0, 0);
}

void obj_lighting::light_flame(const ob_car& car, real strength) const {
  auto& flame = first<ob_flame>();
  if (flame.i <= 0) return;
  const auto from = flame.mouth(car, car.stands());
  // Without a mouth to burn from there is no glow either.
  if (!from) return;
  constexpr real glow = 60;  // puts the middle of it into the flame
  add(sp_headlight, 2, from->x + glow, from->y, warm_white, flame.i, 0, -1);
  // flame.i is picture number and brightness in one: up to 0.5 the flame itself stays unseen, and
  // at 1.2 it has 0.7 on the map but is held to 0.5 off it.
  add(sp_flame, flame.i, from->x, from->y, c_white, clamp(flame.i - 0.5, 0, strength), flame.flame_rot);
}
