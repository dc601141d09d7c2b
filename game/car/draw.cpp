// The player's car as it is seen: what lies under it, its layers from back to front, and what is written over it.
#include "content/cars.h"
#include "game/car/hub.h"
#include "game/car/ob_car.h"
#include "game/car/ob_flame.h"
#include "game/car/ob_smoke.h"
#include "game/car/palette.h"
#include "game/global.h"
#include "game/rooms.h"

constexpr real name_height = 62;

// Also makes play_engine stop and restart its layers, as a changed part may call for another
// engine sound.
void ob_car::bake() {
  bake_car(*this, car, slot());
  engine_type_change = 1;
}

// Backdrop, wheels and lift are moved on before the early returns, so they keep going where the
// car itself is not drawn here.
void ob_car::draw() {
  scroll_backdrop();
  turn_drawn_wheels();
  stand_on_lift();
  texture_set_interpolation(false);
  if (here().canvas) return;  // the editor draws the car itself, as large as its canvas
  // A lost surface is painted again at once, ahead of both ways of drawing the car, since each
  // needs the body's picture.
  if (!surface_exists(carSurface)) bake();

  if (here().on_show) {
    draw_parked();
    return;
  }

  // The car rides along without rolling. Its wheel angles are read first and handed to draw_truck;
  // only then are they zeroed for the car's own wheels.
  bool on_truck = global.story_truck == 1;
  real truck_turn = rim_back_rot, truck_angle = rim_back_rotx;
  if (on_truck) ba = rim_back_rot = rim_back_rotx = rim_front_rot = rim_front_rotx = test_wheel = 0;

  // On a wet road the reflection is added as light. Snow takes away the reflection but leaves the
  // skid lines.
  if (global.rain && !on_truck && !global.tuning && !here().paddock) {
    draw_set_blend_mode(bm_add);
    if (!global.snow) mirror(20, 4, 0.8, 0.05);
    draw_set_blend_mode(bm_normal);
    draw_skid_lines(points, points2, x, y);
  }
  if (hub) draw_hub();
  if (!global.tuning || global.custimize) draw_flag();

  // Must come after draw_hub, because stands() reads the place where the hub has put the car.
  const stand at = stands();
  draw_layers(at);
  draw_labels(at.y);
  if (on_truck) draw_truck(truck_turn, truck_angle);
}

// The hub parks it only when it is drawn, later than its step.
stand ob_car::stands() const {
  constexpr real truck_floor = 30;
  // On the truck the car is lifted by a smaller y: 400 becomes 370. In the car shop x counts, even
  // though there is a hub.
  return {hub && !global.carshop ? custimize_x : x, global.story_truck == 1 ? y - truck_floor : y, car_y + lift_car_y};
}

// Each layer covers the earlier ones, so the order is the depth. A closed car has its wheels
// behind the body, within the wells; an open wheeler has neither wells nor springs, and its wheels
// come last, in front of everything.
void ob_car::draw_layers(const stand& at) {
  bool open = car == open_wheeler;
  draw_rollers();
  if (casts_shadow()) draw_sprite_ext(sp_shadow, shadow, at.x, at.y, at.flip, 1, 0, c_white, 1);
  if (!hub) part_system_drawit(global.sparks);
  draw_tow_hook(*this, at);
  draw_tail_pipe(*this, exhaust_d, at);
  draw_flame(at, true);
  if (!open) {
    draw_wheel_wells(*this, at);
    draw_springs(*this, at);
    draw_wheels(at);
  }
  draw_lift_arm();
  draw_driver(at);
  draw_seat(*this, at, car);
  draw_body(*this, at);
  draw_spray(at);
  draw_lamp_films(*this, at, car);
  draw_side_pipe(*this, exhaust_d, at);
  draw_flame(at, false);
  if (open) draw_wheels(at);
}

// Discs and their glow come first, so that they show only through the gaps of the wheels.
void ob_car::draw_wheels(const stand& at) {
  draw_discs(brake_d, car_rim_spacing, at);
  glow_discs(at);
  flash_new_wheels();

  // During a change the back wheel is missing until the count reaches 10, the front one until the
  // change is over. Counting from 0, the back wheel returns with the 10th draw and the front with
  // the 16th, when flash_new_wheels clears wheel_equip.
  for (bool front : {false, true}) {
    // wheels that were just changed come back one after the other
    if (wheel_equip && (front || wheel_equip_count < 10)) continue;
    wheel w = turning_wheel(at, front);
    w.blurred = bool(global.rim_blur);
    draw_wheel(w);
  }
}

// The front wheel turns by its own angles and may be pushed sideways by test_wheel, which draw()
// zeroes on the truck.
wheel ob_car::turning_wheel(const stand& at, bool front) const {
  if (!front) return fitted_wheel(*this, at, false, rim_back_rot, rim_back_rotx);
  wheel w = fitted_wheel(*this, at, true, rim_front_rot, rim_front_rotx);
  w.x += test_wheel;
  return w;
}

void ob_car::glow_discs(const stand& at) {
  constexpr real glow = 9;
  // A driven axle glows by `ba`, the other by `baf`. With front drive the back gets `baf`; if both
  // axles are driven, both take `ba`.
  real back = drivetrain == fwd ? baf : ba, front = drivetrain == rwd ? baf : ba;
  draw_set_blend_mode(bm_add);
  if (back > 0) draw_sprite_ext(sp_brakes, glow, at.x, at.y, 1, 1, 0, c_white, back);
  if (front > 0) draw_sprite_ext(sp_brakes, glow, at.front(car_rim_spacing), at.y, 1, 1, 0, c_white, front);
  draw_set_blend_mode(bm_normal);
}

void ob_car::flash_new_wheels() {
  constexpr real flash = 15;
  // Ends early when rim_setup is no longer 0, and then the wheels are back at once.
  bool changing = wheel_equip >= 1 && global.rim_setup == 0;
  if (changing && wheel_equip_count < flash) wheel_equip_count += 1;
  else wheel_equip = wheel_equip_count = 0;
}

void ob_car::draw_driver(const stand& at) {
  const bool seated = here().driver_seen || global.dyno;
  if (seated && global.story_truck != 1) draw_fixed(at, sp_player_head, player_skin, part_seat_x, part_seat_y);
}

// A cloud of the colour that is tried.
void ob_car::draw_spray(const stand& at) {
  // One puff runs over several draws. When it ends, part_spray goes to 0, and the next draw resets
  // opacity and frame for the next puff.
  if (!part_spray) {
    part_spray_alpha = part_spray_image = 0;
    return;
  }
  // Opacity goes 0.3, 0.6, 0.9 and is full from the fourth draw on.
  part_spray_alpha += 0.3;
  if (part_spray_image >= sprite_get_number(sp_spray) - 1) {
    part_spray = 0;
    return;
  }
  part_spray_image += 1;
  pal_swap_set(my_pal_sprite, current_pal);
  for (real cloud : {at.x + 20, at.front(car_rim_spacing) - 20})
    draw_sprite_ext(sp_spray, part_spray_image, cloud, at.y - 16, 1, 1, 0, c_white, part_spray_alpha);
  // Without this the lamp films and pipes drawn next would be recoloured too.
  pal_swap_reset();
}

// Flames of side and bonnet pipes burn in front of the car, those at its tail behind it.
void ob_car::draw_flame(const stand& at, bool behind) {
  auto& flame = first<ob_flame>();
  // draw_layers calls this twice, behind and in front of the body, and the exhaust's type lets
  // just one call through: type 2 burns behind, the others in front. An exhaust that adds no power
  // has no flame.
  if (!(fitted().exhaust_hp > 0 && flame.a > 0) || (exhaust_get_type(exhaust_d) == 2) != behind) return;
  if (auto from = flame.mouth(*this, at))
    draw_sprite_ext(sp_flame, flame.i, from->x, from->y, 1, 1, flame.flame_rot, c_white, flame.a);
}

void ob_car::draw_labels(real wheels) {
  // 2 is the state in which doze_off has put the driver to sleep.
  if (zzz == 2) {
    draw_set_colour(c_blue);
    draw_set_halign(fa_left);
    draw_set_font(fnt_bubble);
    draw_text_transformed(x + round(car_rim_spacing / 2) + 10, wheels - 50, zzz_s, 0.5, 0.5, 0);
    draw_set_colour(c_white);
  }
  for (auto& smoke : all<ob_smoke>()) part_system_drawit(smoke.Sburnout);

  if (!here().race) return;
  bool strip = here().strip;
  bool named = strip ? global.pre_drag2 == 1 : global.streetrace || global.ctf || global.streetbattle;
  // On the strip the name appears in about 10 draws, elsewhere in about 20; it always takes about
  // 20 to fade.
  if (named && text_fade_name < 1) text_fade_name += strip ? 0.1 : 0.05;
  if (!named && text_fade_name > 0) text_fade_name -= 0.05;
  // A fresh record holds the default name, so a car still called that counts as unnamed, and the
  // strip shows global.name instead.
  const bool christened = car_name != car_record().name;
  if (text_fade_name > 0)
    draw_car_name(christened && strip ? car_name : global.name, x + round((car_rim_spacing - 14) * car_flip / 2),
                  wheels - name_height, text_fade_name);
}

// In the garage the selected car carries its name on a plate.
void ob_car::draw_parked() {
  // Unlike stands(), this passes car_flip on, so a car on show can face either way. Both wheels
  // share one angle.
  stand at{x, y, car_y, car_flip};
  draw_behind_body(*this, at, car, car_rim_rot_f);
  draw_driver(at);
  draw_seat(*this, at, car);
  draw_body(*this, at);
  draw_before_body(*this, at, car, car_rim_rot_f);

  // Among parked cars only the selected one gets a plate; a car that is not parked gets one with
  // global.name.
  if (parked() && car_num != global.car_sel) return;
  draw_plate(parked() ? car_name : global.name, x + (car_rim_spacing - 14) * car_flip / 2, y, parked());
}
