// The painted body: all that is fixed to it goes into one picture, which changes only when a part does.
#include "content/assets.h"
#include "game/car/palette.h"
#include "game/car/shown_car.h"
#include "game/global.h"
#include "game/rooms.h"

// what lies under the body and sticks out of it
static void draw_bonnet_and_roof(const shown_car& car) {
  // Called before the body is drawn, which then covers these parts except where they rise above
  // it.
  if (car.has_bonnet()) {
    if (car.supercharger_s > 0)
      draw_sprite(sp_supercharger, car.supercharger_s, car.part_spoiler_x, car.part_spoiler_y);
    if (car.blower > 0) draw_sprite(sp_blower, car.blower, car.part_spoiler_x, car.part_spoiler_y + car.blower_y_off);
    if (exhaust_get_type(car.exhaust_d) == 0 && !here().canvas)
      draw_sprite(sp_car_exhaust, car.exhaust_d, car.part_spoiler_x - 16, car.part_spoiler_y - 1);
    // their feet stand in the engine, not in the wheel's arch
    draw_set_blend_mode_ext(bm_zero, bm_inv_src_alpha);
    // In this blend mode drawing erases: whatever is already there keeps only (1 - alpha) of
    // itself under each shape. As the body has not been drawn yet, just the charger, blower and
    // pipe are cut.
    draw_wheel_wells(car, {});
    draw_rectangle(car.part_spoiler_x - 40, car.part_spoiler_y + 8, car.part_spoiler_x + 40, 10, false);
    draw_set_blend_mode(bm_normal);
  }
  if (here().canvas) return;  // nothing may hide the livery there
  if (car.roof_rack > 0) draw_sprite(sp_bike, car.roof_rack, car.part_roof_x, car.part_roof_y);
}

constexpr real surface_width = 256, surface_height = 128;

// The graphics device can lose a surface at any time, so a missing one is made anew. It is cleared
// to full transparency, or the last picture would show through the new one. The caller must end
// with surface_reset_target.
static void aim_at(surface& s) {
  if (!surface_exists(s)) s = surface_create(surface_width, surface_height);
  surface_set_target(s);
  draw_clear_alpha(c_black, 0);
}

// Shifts the origin so that a car drawn at 0, 0 lies centred on the surface. A sprite 200 wide
// with its origin at 100 gives 100 + (256 - 200) / 2 = 128. The shift stays in force until the
// caller sets the identity transform.
static void stand_in_middle(painted_body& body) {
  body.carSurface_offset_x = sprite_get_xoffset(sp_car) + (surface_width - sprite_get_width(sp_car)) * 0.5;
  body.carSurface_offset_y = sprite_get_yoffset(sp_car) + (surface_height - sprite_get_height(sp_car)) * 0.5;
  d3d_transform_set_translation(body.carSurface_offset_x, body.carSurface_offset_y, 0);
}

// The player's own livery is found by its name. The car keeps a copy, so that it outlives the original.
static void find_livery(shown_car& car, real slot) {
  // Any number but 1 means the built-in sheet. The source is forgotten too, so that a later return
  // to the player's own livery makes a fresh copy.
  if (car.overlay_sprite_index != 1) {
    car.overlay_source = {};
    car.overlay_sprite = sp_tex_wraps;
    return;
  }
  auto& name = global.decal_equipped[slot];
  // With an empty name, or when no loaded decal fits, the car keeps the livery it had.
  for (int i = 0; !name.empty() && i < global.decals_loaded; i++) {
    auto& found = global.decals_temp[i];
    if (global.decal_name_bank[i] != name || !sprite_exists(found)) continue;
    // Baking happens often, so the copy is made only when another original is found.
    if (!(car.overlay_source == found)) {
      car.overlay_source = found;
      car.overlay_sprite = sprite_duplicate(found);
      if (room != rm_garage) sprite_save(car.overlay_sprite, 0, "overlay_sprite[" + string(i) + "].png");
    }
    break;
  }
}

static void choose_paint_and_livery(const shown_car& car) {
  // Without a livery, or when its sprite is gone, the palette alone colours the car.
  if (car.overlay_sprite_index <= 0 || !sprite_exists(car.overlay_sprite))
    return pal_swap_set(car.my_pal_sprite, car.current_pal);
  bool own = car.overlay_sprite_index == 1;
  // An own livery is a single picture, hence frame 0; for the built-in sheet the number itself is
  // the frame.
  real frame = own ? real(0) : car.overlay_sprite_index;
  real w = sprite_get_width(car.overlay_sprite), h = sprite_get_height(car.overlay_sprite);
  // Centres the livery on the surface. One 128 wide starts at (256 - 128) / 2 = 64 and is passed
  // with a scale of 256 / 128 = 2.
  real x = (surface_width - w) / 2, y = (surface_height - h) / 2;
  if (own && w == surface_width) {  // painted on a whole surface, the car in its corner
    x += 18;
    y += 29;
  }
  pal_swap_set_overlay(car.my_pal_sprite, car.current_pal, car.overlay_sprite, frame, x + car.overlay_offset_x,
                       y + car.overlay_offset_y, surface_width / w, surface_height / h);
}

// Works in two passes: the parts are put together unpainted on the shared surface, then that
// picture is drawn once through the palette and livery onto the car's own. This way the livery
// runs across body and bodykit as one piece.
void bake_car(shown_car& car, real model, real slot) {
  auto& record = global.car_s[slot];
  texture_set_interpolation(false);
  aim_at(global.tempBakeSurface);
  stand_in_middle(car);
  draw_bonnet_and_roof(car);
  draw_sprite_ext(sp_car, model, 0, 0, 1, 1, 0, c_white, 1);
  draw_bodykit_setup(0, 0, 1, model, record.bodykit_rear, record.bodykit_side, record.bodykit_front,
                     {car.spoiler_d, car.has_intercooler, car.intercooler_c});
  // The second pass draws the finished picture at 0, 0; with the shift still on, the car would be
  // moved twice. The target is released as well before the surface is read.
  d3d_transform_set_identity();
  surface_reset_target();

  if (!here().canvas) find_livery(car, slot);  // the editor lends the car its drawing
  aim_at(car.carSurface);
  // Copies colour and alpha as they are. Normal blending onto an empty surface would multiply
  // alpha by itself, turning an edge of 0.5 into 0.25.
  draw_set_blend_mode_ext(bm_one, bm_zero);
  choose_paint_and_livery(car);
  draw_surface_ext(global.tempBakeSurface, 0, 0, 1, 1, 0, c_white, 1);
  pal_swap_reset();
  draw_set_blend_mode(bm_normal);
  surface_reset_target();
  car.carSurface_changed = 0;
}

// A rival needs one pass: he has no livery, so the palette is applied while body and bodykit are
// drawn straight onto his surface.
void bake_rival(painted_body& body, const rival_looks& looks, const sprite& palette) {
  aim_at(body.carSurface);
  stand_in_middle(body);
  pal_swap_set(palette, looks.current_pal);
  draw_sprite_ext(sp_car, looks.car, 0, 0, 1, 1, 0, c_white, 1);
  draw_bodykit_setup(0, 0, 1, looks.car, looks.bodykit_rear, looks.bodykit_side, looks.bodykit_front,
                     {looks.spoiler_d, 0, c_white});
  pal_swap_reset();
  d3d_transform_set_identity();
  surface_reset_target();
}

// Asks for a new picture through carSurface_changed, which bake_car clears again.
void watch_surface(shown_car& car) {
  constexpr real repaint_after = 30;
  if (os_is_paused()) {
    car.carSurface_timer = 0;
    car.was_paused = 1;
  } else if (car.was_paused) {
    car.carSurface_changed = 1;
    car.was_paused = 0;
  }
  // The timer stops at 31, so this fires once per run. A pause starts it over: the picture is
  // asked for at once on return, and a second time when the count gets back to 30.
  if (car.carSurface_timer == repaint_after) car.carSurface_changed = 1;
  if (car.carSurface_timer <= repaint_after) car.carSurface_timer += 1;
}
