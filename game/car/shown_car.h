// What can be seen of a whole car, and how its layers are put together: the player's, in races and garages, and those
// on show. `fit_out` fills it from the car's record and its model.
#pragma once
#include "game/car/fittings.h"
#include "game/car/wheels.h"

struct rival_looks;
struct car_model;

struct arches {
  real car_rim_spacing;  // between the wheels
  real v_wheelWellOffsetF, v_wheelWellOffsetR;
};

// A painted body in one picture, where the rear wheel stands in it, and its ends, seen from there.
struct painted_body {
  surface carSurface;
  real carSurface_offset_x, carSurface_offset_y;
  real left_bumper_x, right_bumper_x;
};
void find_bumpers(painted_body& body, const sprite& picture, real frame, real x = 0);

struct shown_car : part_positions, bonnet, rims, arches, painted_body {
  real car_y;         // how low the body sits
  real car_flip = 1;  // -1 faces left

  // what is fitted, as numbers of parts
  real tires, lugs, suspension_part, roof_rack, brake_d, exhaust_d, spoiler_d, tow_hook, part_seat;
  real has_intercooler;
  colour intercooler_c, cagec;
  std::string front_style, back_style;  // of the kits: "normal", "tuner", "fortune", "drag2"
  real tint_f, tint_b, tintf, tintb;    // films on the lamps: their parts and how dense they are
  colour tintfc, tintbc;

  real current_pal;  // its paint
  sprite my_pal_sprite;
  real carSurface_changed, carSurface_timer, was_paused;  // it has to be painted anew; what asks for that
  sprite overlay_sprite, overlay_source;                  // the livery, and whose copy it is
  real overlay_sprite_index, overlay_offset_x, overlay_offset_y;
};

void plain_looks(shown_car& car);         // a bare car
void fit_out(shown_car& car, real slot);  // all that the record of a garage slot names
void place_parts(shown_car& car, real model, real rear_bumper = 0, real front_bumper = 0);
void space_wheels(arches& of, const car_model& model);
void choose_paint(shown_car& car, real paint);

// Where a car stands: the centre of its rear wheel, and how low the body hangs.
struct stand {
  real x, y, drop;
  real flip = 1, scale = 1;

  real front(real spacing) const { return x + spacing * scale * flip; }
};

// Something fixed to the body, (dx, dy) from the rear wheel.
void draw_fixed(const stand& at, const sprite& s, real frame, real dx, real dy, colour c = c_white, real alpha = 1);

// A standing car, back to front; between these two come driver, seat and body.
constexpr real open_wheeler = 182;  // its wheels stand in front of the body
void draw_behind_body(const shown_car& car, const stand& at, real model, real wheel_angle);
void draw_before_body(const shown_car& car, const stand& at, real model, real wheel_angle);

// the layers one by one
void draw_tow_hook(const shown_car& car, const stand& at);
void draw_tail_pipe(const part_positions& on, real exhaust, const stand& at);
void draw_wheel_wells(const arches& car, const stand& at);
void draw_springs(const shown_car& car, const stand& at);
wheel fitted_wheel(const shown_car& car, const stand& at, bool front, real turn, real angle);
void draw_discs(real kind, real spacing, const stand& at);
void draw_seat(const shown_car& car, const stand& at, real model);  // and the cage
void draw_body(const painted_body& body, const stand& at);
void draw_lamp_films(const shown_car& car, const stand& at, real model);
void draw_side_pipe(const part_positions& on, real exhaust, const stand& at);

// Lamps of a model with this kit: masks that are film, or light when they are added.
std::string kit_style(real bumper);
sprite head_lamps(const std::string& front_style, bool neon = false);
sprite tail_lamps(const std::string& back_style);
inline bool has_indicators(const std::string& front_style) { return front_style != "drag2"; }

// Spoiler, bumpers, intercooler and skirts, by the numbers of their parts.
struct trimmings {
  real spoiler_d, has_intercooler;
  colour intercooler_c;
};
void draw_bodykit_setup(real x, real y, real scale, real model, real rear, real side, real front,
                        const trimmings& more);

// Pipe and tow hook sit on the bumpers, whichever are fitted.
void fit_to_bumpers(part_positions& on, real model, real rear, real front);

// Paints body, kits, roof load and livery of a garage slot's car into carSurface.
void bake_car(shown_car& car, real model, real slot);
// The same for a computer driver's car, which has nothing on its roof and no livery.
void bake_rival(painted_body& body, const rival_looks& looks, const sprite& palette);
void watch_surface(shown_car& car);  // sets carSurface_changed after a pause, and once more a second later

// White with a black shadow, centred.
void draw_car_name(const std::string& name, real x, real y, real alpha);
void draw_plate(const std::string& name, real x, real y, bool selected);  // above a parked car
