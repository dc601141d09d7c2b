/*
 * Draws a car from separate pictures placed around a stand, whose x and y are those of the rear
 * wheel. draw_behind_body, draw_body and draw_before_body belong in that order, as later pictures
 * cover earlier ones. Body kits are looked up by part number in rows of pictures, where an empty
 * entry means nothing to draw. fit_to_bumpers then moves exhaust and tow hook to suit the bumpers
 * that are fitted.
 */
#include "game/car/shown_car.h"

#include "content/assets.h"
#include "content/car_shapes.h"
#include "content/frames/menu.h"
#include "game/global.h"

// Turns the picture's opaque bounds into distances from the car's origin, with a little room at
// both ends. With x 0, an origin at 100 and edges at 20 and 180, the bumpers lie at -82 and 81.
void find_bumpers(painted_body& body, const sprite& picture, real frame, real x) {
  constexpr real margin = 1;
  const auto edges = sprite_get_bbox(picture, frame);
  x -= sprite_get_xoffset(picture);
  body.left_bumper_x = x + edges[0] - margin - 1;
  body.right_bumper_x = x + edges[2] + margin;
}

// Offsets are in the picture's own pixels and follow scale and flip: 10 at scale 2, flipped by -1,
// lands 20 to the left. The drop is added unscaled.
void draw_fixed(const stand& at, const sprite& s, real frame, real dx, real dy, colour c, real alpha) {
  draw_sprite_ext(s, frame, at.x + dx * at.scale * at.flip, at.y + at.drop + dy * at.scale, at.scale * at.flip,
                  at.scale, 0, c, alpha);
}

void draw_tow_hook(const shown_car& car, const stand& at) {
  if (car.tow_hook > 0) draw_fixed(at, sp_towhook_part, car.tow_hook, car.part_hook_x, car.part_hook_y);
}

// Takes types 2 and 3, while draw_side_pipe takes 1 and 4. A pipe is thus drawn once, either
// behind the body or before it; another type isn't drawn by either.
void draw_tail_pipe(const part_positions& on, real exhaust, const stand& at) {
  real type = exhaust_get_type(exhaust);
  if (type == 2 || type == 3) draw_fixed(at, sp_car_exhaust, exhaust, on.part_exhaust_x, on.part_exhaust_y);
}

void draw_side_pipe(const part_positions& on, real exhaust, const stand& at) {
  real type = exhaust_get_type(exhaust);
  if (type == 1 || type == 4) draw_fixed(at, sp_car_exhaust, exhaust, on.part_exhaust2_x, on.part_exhaust2_y);
}

void draw_wheel_wells(const arches& car, const stand& at) {
  draw_fixed(at, sp_wheelwell, 0, 0, -car.v_wheelWellOffsetR);
  draw_fixed(at, sp_wheelwell, 0, car.car_rim_spacing, -car.v_wheelWellOffsetF);
}

void draw_springs(const shown_car& car, const stand& at) {
  for (real wheel : {real(0), car.car_rim_spacing}) draw_fixed(at, sp_car_parts, car.suspension_part, wheel, -2);
}

// Wheels are drawn at half the stand's scale, as are the discs in draw_discs; change one and the
// other no longer fits.
wheel fitted_wheel(const shown_car& car, const stand& at, bool front, real turn, real angle) {
  wheel w = front ? front_wheel(car) : rear_wheel(car, car.rim_number);
  w.x = front ? at.front(car.car_rim_spacing) : at.x;
  w.y = at.y;
  w.scale = at.scale / 2;
  w.turn = turn;
  w.angle = angle;
  w.tire_frame = car.tires;
  w.lugs = car.lugs;
  return w;
}

void draw_discs(real kind, real spacing, const stand& at) {
  for (real x : {at.x, at.front(spacing)})
    draw_sprite_ext(sp_brakes, kind, x, at.y, at.flip * at.scale / 2, at.scale / 2, 0, c_white, 1);
}

// Discs go first, so that they show only through the rims.
static void draw_resting_wheels(const shown_car& car, const stand& at, real angle) {
  draw_discs(car.brake_d, car.car_rim_spacing, at);
  for (bool front : {false, true}) {
    wheel w = fitted_wheel(car, at, front, 0, angle);
    w.blurred = false;
    draw_wheel(w);
  }
}

void draw_behind_body(const shown_car& car, const stand& at, real model, real wheel_angle) {
  draw_sprite_ext(sp_shadow, car.shadow, at.x, at.y, at.flip, 1, 0, c_white, 1);
  draw_tow_hook(car, at);
  draw_tail_pipe(car, car.exhaust_d, at);
  // An open wheeler has no wells or springs, and its wheels go before the body, so
  // draw_before_body draws them.
  if (model == open_wheeler) return;
  draw_wheel_wells(car, at);
  draw_springs(car, at);
  draw_resting_wheels(car, at, wheel_angle);
}

void draw_before_body(const shown_car& car, const stand& at, real model, real wheel_angle) {
  draw_lamp_films(car, at, model);
  draw_side_pipe(car, car.exhaust_d, at);
  if (model == open_wheeler) draw_resting_wheels(car, at, wheel_angle);
}

void draw_seat(const shown_car& car, const stand& at, real model) {
  draw_fixed(at, sp_seats, car.part_seat, car.part_seat_x, car.part_seat_y);
  // Seats 10 to 18 come with a roll cage, which has a frame for each model and is painted in
  // cagec.
  if (car.part_seat >= 10 && car.part_seat <= 18) draw_fixed(at, sp_rollcage, model, 0, 0, car.cagec);
}

// The surface has room around the car. Taking off its scaled offset brings the car's origin back
// onto the stand.
void draw_body(const painted_body& body, const stand& at) {
  draw_surface_ext(body.carSurface, at.x - body.carSurface_offset_x * at.scale * at.flip,
                   at.y + at.drop - body.carSurface_offset_y * at.scale, at.scale * at.flip, at.scale, 0, c_white, 1);
}

std::string kit_style(real bumper) {
  return bumper == 7 ? "fortune" : bumper == 11 ? "drag2" : bumper == 12 ? "tuner" : "normal";
}
sprite head_lamps(const std::string& style, bool neon) {
  if (style == "normal") return neon ? sp_car_headlight_neo : sp_car_headlight;
  if (style == "drag2") return neon ? sp_headlight_neo_drag2 : sp_headlight_drag2;
  if (style == "tuner") return neon ? sp_headlight_neo_tuner : sp_headlight_tuner;
  return neon ? sp_headlight_neo_fortune : sp_headlight_fortune;
}
// Styles other than normal and tuner share the fortune picture, so drag2 gets it too.
sprite tail_lamps(const std::string& style) {
  return style == "normal" ? sp_car_brakelight : style == "tuner" ? sp_car_brakelight_tuner : sp_car_brakelight_fortune;
}

void draw_lamp_films(const shown_car& car, const stand& at, real model) {
  constexpr real neon = 6;
  if (car.tintf > 0) {
    draw_fixed(at, head_lamps(car.front_style, car.tint_f == neon), model, 0, 0, car.tintfc, car.tintf);
    // The film over the indicators is 0.1 thinner than over the lamps: 0.5 there gives 0.4 here.
    if (has_indicators(car.front_style)) draw_fixed(at, sp_car_signals, model, 0, 0, car.tintfc, car.tintf - 0.1);
  }
  if (car.tintb > 0) draw_fixed(at, tail_lamps(car.back_style), model, 0, 0, car.tintbc, car.tintb);
}

// by the numbers of their parts; a part without a picture leaves its end of the car bare
static constexpr sprite_asset rear_kits[] = {sp_car_rear,
                                             sp_rocketbunny_rear,
                                             {},
                                             sp_bn_rear,
                                             {},
                                             sp_drag_rear,
                                             sp_pandem_rear,
                                             sp_fortune_rear,
                                             {},
                                             sp_bashbar_rear,
                                             sp_heavybashbar_rear,
                                             sp_drag2_rear,
                                             sp_tuner_rear};
// The position is the part's number, so entries can't be moved or left out. kit_style relies on 7,
// 11 and 12 as well, and draw_bodykit_setup on 9 and 10.
static constexpr sprite_asset front_kits[] = {sp_car_front,     sp_rocketbunny_front,  {},
                                              sp_bn_front,      sp_stickerbomb_front,  sp_drag_front,
                                              sp_pandem_front,  sp_fortune_front,      sp_vxlip_front,
                                              sp_bashbar_front, sp_heavybashbar_front, sp_drag2_front,
                                              sp_tuner_front};
static constexpr sprite_asset side_kits[] = {{},
                                             sp_rocketbunny_side,
                                             {},
                                             sp_bn_side,
                                             sp_stickerbomb_side,
                                             {},
                                             sp_pandem_side,
                                             sp_fortune_side,
                                             sp_vxlip_side,
                                             {},
                                             {},
                                             {},
                                             sp_tuner_side};
// Entry 0 is empty and stands for a car without a spoiler.
static constexpr sprite_asset spoilers[] = {
    sprite_asset(),     sp_spoiler_6666,    sp_spoiler_stock,        sp_spoiler_universal,    sp_spoiler_duck,
    sp_spoiler_drag,    sp_spoiler_new,     sp_spoiler_carbongt,     sp_spoiler_demolisher,   sp_spoiler_esp,
    sp_spoiler_gt,      sp_spoiler_bfw,     sp_spoiler_street,       sp_spoiler_gta,          sp_spoiler_360,
    sp_spoiler_xtreme,  sp_spoiler_fg500,   sp_spoiler_demolisherV2, sp_spoiler_demolisherV3, sp_spoiler_pro1,
    sp_spoiler_pro2,    sp_spoiler_pro3,    sp_spoiler_BCLpaint,     sp_spoiler_1850L,        sp_spoiler_1850S,
    sp_spoiler_banshee, sp_spoiler_samurai, sp_spoiler_326};

static sprite_asset part_of(std::span<const sprite_asset> row, real part) {
  return part >= 0 && part < row.size() ? row[size_t(int(part))] : sprite_asset();
}

void draw_bodykit_setup(real x, real y, real scale, real model, real rear, real side, real front,
                        const trimmings& more) {
  auto draw = [&](sprite_asset s, colour c = c_white) {
    if (s) draw_sprite_ext(s, model, x, y, scale, 1, 0, c, 1);
  };
  draw(part_of(spoilers, more.spoiler_d));
  draw(part_of(rear_kits, rear));
  sprite_asset bumper = part_of(front_kits, front);
  bool bars = front == 9 || front == 10;  // the intercooler shows between them, in their shade
  // It must be drawn before the bumper, which covers it. It is left out behind a closed bumper and
  // shown where there is none. Behind bars it keeps 60 percent of its colour, so a channel of 200
  // becomes 120.
  if (more.has_intercooler && (!bumper || bars))
    draw(sp_car_intercooler_s, bars ? merge_colour(c_black, more.intercooler_c, 0.6) : more.intercooler_c);
  draw(bumper);
  draw(part_of(side_kits, side));
}

// The table has their places on the stock bumpers.
void fit_to_bumpers(part_positions& on, real model, real rear, real front) {
  constexpr real lowest = 6;          // below it they would drag along the road
  constexpr real in = 4, higher = 6;  // the beam that a bumper leaves bare
  // steel bumpers stand before a whole body, which may reach further than the new one
  const bool whole_body = shape_of(int(model)).details & (chrome_bumpers | black_bumpers);

  if (sprite_asset bumper = part_of(rear_kits, rear)) {
    const auto edges = sprite_get_bbox(bumper, model);
    // A pipe that would hang below the limit is raised to it and moved back by the same amount. If
    // the bumper reaches 11 below the origin, hidden is 5: the pipe sits at 6 and 5 further out. A
    // whole body keeps the table's place where that reaches further.
    const real below = edges[3] - sprite_get_yoffset(bumper) + 1, hidden = max(below - lowest, 0);
    const real behind = edges[0] - sprite_get_xoffset(bumper) - 1 - hidden;
    on.part_exhaust_x = whole_body ? min(on.part_exhaust_x, behind) : behind;
    on.part_exhaust_y = whole_body ? max(on.part_exhaust_y, below - hidden) : below - hidden;
  } else if (!whole_body) {
    on.part_exhaust_x = min(on.part_exhaust_x, sprite_get_bbox(sp_car, model)[0] - sprite_get_xoffset(sp_car) - 1);
    // Subtracts from the value passed in, as the hook does below. The positions must therefore
    // come fresh from the table each time, or the parts would creep upwards.
    on.part_exhaust_y -= higher;
  }
  if (sprite_asset bumper = part_of(front_kits, front)) {
    const auto edges = sprite_get_bbox(bumper, model);
    on.part_hook_x = edges[2] - sprite_get_xoffset(bumper) - 2;
    // The hook sits 4 above the bumper's lower edge, but not below the limit: an edge at 12 gives
    // 8, which becomes 6.
    on.part_hook_y = min(edges[3] - sprite_get_yoffset(bumper) - 4, lowest);
  } else if (!whole_body) {
    on.part_hook_x -= in;
    on.part_hook_y -= higher;
  }
}

// Draws the name twice, black one pixel down and right, then white on top. Alignment and alpha are
// put back afterwards; the font and the white colour stay set.
void draw_car_name(const std::string& name, real x, real y, real alpha) {
  if (font_exists(global.pixel_font)) draw_set_font(global.pixel_font);
  draw_set_halign(fa_center);
  draw_set_alpha(alpha);
  draw_set_colour(c_black);
  draw_text_plain(x + 1, y + 1, name);
  draw_set_colour(c_white);
  draw_text_plain(x, y, name);
  draw_set_halign(fa_left);
  draw_set_alpha(1);
}

void draw_plate(const std::string& name, real x, real y, bool selected) {
  constexpr real above = 62;
  // The marker sits 78 above the car to clear the name at 62, and comes down to 60 when there is
  // no name.
  if (selected) draw_sprite(sp_buttons, menu_button::chosen_car, x, y - (name.empty() ? 60 : 78));
  if (!name.empty()) draw_car_name(name, x, y - above, 1);
}
