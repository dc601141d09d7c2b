// What the record of a garage slot says about the looks of its car.
#include "content/assets.h"
#include "content/cars.h"
#include "game/car/palette.h"
#include "game/car/shown_car.h"
#include "game/global.h"
#include "game/rooms.h"
#include "game/util/anchor.h"

constexpr int first_cage = 10;  // seats from here on come with a cage, each in its own colour

// A starting point without a record: fit_parts later replaces the styles and the cage colour. The
// palette sprite has to be set before choose_paint, which takes its range from the number of
// palettes in it.
void plain_looks(shown_car& car) {
  car.front_style = car.back_style = "normal";
  car.tintbc = car.intercooler_c = car.cagec = c_white;
  car.my_pal_sprite = sp_color_pal;
  car.overlay_sprite = sp_tex_wraps;
  car.carSurface_changed = 1;
}

void choose_paint(shown_car& car, real paint) {
  car.current_pal = wrap(paint, 0, pal_swap_get_pal_count(car.my_pal_sprite) - 1);
}

static void fit_parts(shown_car& car, const car_record& record) {
  car.car_rim = record.rim_style;
  car.rim_number = record.rim;
  // Front rims are recorded 1000 higher than their row in the rim table, so 1012 looks up rim 12.
  car.rim_number2 = record.rim_front - 1000;
  car.car_y = record.drop;
  car.suspension_part = record.suspension;
  car.brake_d = record.brakes;
  car.exhaust_d = record.exhaust;
  car.spoiler_d = record.spoiler;
  car.roof_rack = record.roofrack;
  car.tow_hook = record.towhook;
  car.part_seat = record.seats;
  car.lugs = record.lugs;
  car.tires = record.tires;
  car.tint_f = record.tintlight;
  car.tint_b = record.tinttail;
  car.overlay_sprite_index = record.decals;
  car.front_style = kit_style(record.bodykit_front);
  car.back_style = kit_style(record.bodykit_rear);

  static const colour cages[] = {make_colour_rgb(209, 6, 6),    make_colour_rgb(4, 119, 219),
                                 make_colour_rgb(4, 219, 25),   make_colour_rgb(244, 237, 12),
                                 make_colour_rgb(244, 151, 12), make_colour_rgb(234, 32, 150),
                                 make_colour_rgb(196, 31, 234), make_colour_rgb(15, 15, 15)};
  // Seat 10 takes the first colour and seat 17 the last; seats outside that range get white. A new
  // cage needs a colour in the table and a higher limit here.
  int cage = int(car.part_seat) - first_cage;
  car.cagec = cage >= 0 && cage < 8 ? cages[cage] : c_white;
}

// The power decides whether there is an intercooler, the part number only its colour. White is set
// first because the car may still carry the colour of an earlier fitting, and numbers without a
// case keep it. The green of 3 and 6 depends on the room at the time of the call.
static void fit_intercooler(shown_car& car, const car_record& record) {
  car.has_intercooler = record.intercooler_hp > 0;
  car.intercooler_c = c_white;
  if (!car.has_intercooler) return;
  switch (int(record.intercooler)) {
    case 1:
    case 5:
    case 12: car.intercooler_c = make_colour_rgb(255, 195, 0); break;
    case 3:
    case 6: car.intercooler_c = make_colour_rgb(0, 255, room == rm_garage ? 155 : 145); break;
    case 4: car.intercooler_c = make_colour_rgb(255, 0, 255); break;
    case 13: car.intercooler_c = make_colour_rgb(30, 30, 30); break;
  }
}

// Reads tint_f and tint_b from the car, not from the record, so fit_parts must have run.
static void tint_lamps(shown_car& car) {
  struct film {
    double alpha;
    colour tone;
  };
  // The part number is the index, so the order of the rows matters: 3 is black at 0.75, 4 is
  // yellow at 0.5.
  static const film films[] = {{0, c_black},
                               {0.25, c_black},
                               {0.5, c_black},
                               {0.75, c_black},
                               {0.5, c_yellow},
                               {0.5, make_colour_rgb(64, 224, 255)},
                               {0.45, c_white},
                               {0.5, c_red},
                               {0.5, make_colour_rgb(0, 120, 50)},
                               {0.5, make_colour_rgb(221, 16, 236)},
                               {0.9, c_black}};
  int front = int(car.tint_f), back = int(car.tint_b);
  film f = front >= 0 && front <= 10 ? films[front] : film{0, c_white};
  car.tintf = f.alpha;
  car.tintfc = f.tone;
  // Tail lamps know only black, in steps of a quarter: 2 gives 0.5, and a number outside 0 to 3
  // leaves them clear.
  car.tintb = back >= 0 && back <= 3 ? back * 0.25 : 0;
  car.tintbc = c_black;
}

void space_wheels(arches& of, const car_model& model) {
  of.car_rim_spacing = model.car_rim_spacing;
  of.v_wheelWellOffsetF = model.wells.front;
  of.v_wheelWellOffsetR = model.wells.rear;
}

// Needs car_rim and both rim numbers on the car already, as the rim setups read them. The rear
// bumper comes before the front one in the arguments. A model without a row keeps the former wheel
// spacing.
void place_parts(shown_car& car, real model, real rear_bumper, real front_bumper) {
  scr_part_positions(car, model);
  fit_to_bumpers(car, model, rear_bumper, front_bumper);
  scr_rim_setup(car, car.rim_number);
  scr_rim_setup2(car, car.rim_number2);
  if (auto* row = find_car(model)) space_wheels(car, *row);
}

// fit_parts goes before tint_lamps and place_parts, which use what it copies onto the car; the
// other way round they would work with the tints and rims of the previous fitting.
void fit_out(shown_car& car, real slot) {
  auto& record = global.car_s[slot];
  blower_setup(car, slot);
  fit_parts(car, record);
  fit_intercooler(car, record);
  tint_lamps(car);
  place_parts(car, record.car, record.bodykit_rear, record.bodykit_front);
}
