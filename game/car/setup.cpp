// The car as its record, its model and its engine make it. Worked out anew in every step, so that whatever changes in
// the record shows at once.
#include "content/cars.h"
#include "game/car/ob_car.h"
#include "game/car/start_line.h"
#include "game/global.h"
#include "game/rooms.h"

constexpr real car_origin = 62;  // of `sp_car`, from its left edge
constexpr int first_cage = 10;   // seats from here on come with a cage, each in its own colour

void ob_car::set_up() {
  if (boost_max > 0) audio_emitter_gain(car_bov, 0.4 * clamp(boost_max * 0.04, 0.4, 1));

  auto& record = shown();
  blower_setup(*this, slot());
  if (room == rm_garage) {
    if (record.name.empty()) record.name = "name me !";
  } else {
    REV_LIMIT = can.rev_limit;
    launch_control = record.launch_rpm;
    engine_hp = record.engine_hp;
    set_gears();
  }
  fit_parts(record);
  if (room != rm_garage) move_suspension();
  if (room == rm_edit_wrap) {
    overlay_sprite_index = 1;
    car_y = 0;
  }
  tint_lamps();
  measure_body();
}

void ob_car::fit_parts(const car_record& record) {
  car_name = record.name;
  car_rim = record.rim_style;
  rim_number = record.rim;
  rim_number2 = record.rim_front - 1000;
  car_y = record.drop;
  suspension_part = record.suspension;
  brake_d = record.brakes;
  exhaust_d = record.exhaust;
  spoiler_d = record.spoiler;
  roof_rack = record.roofrack;
  tow_hook = record.towhook;
  part_seat = record.seats;
  lugs = record.lugs;
  tires = record.tires;
  tint_f = record.tintlight;
  tint_b = record.tinttail;
  overlay_sprite_index = record.decals;
  front_style = kit_style(record.bodykit_front);
  back_style = kit_style(record.bodykit_rear);

  static const colour cages[] = {make_colour_rgb(209, 6, 6),    make_colour_rgb(4, 119, 219),
                                 make_colour_rgb(4, 219, 25),   make_colour_rgb(244, 237, 12),
                                 make_colour_rgb(244, 151, 12), make_colour_rgb(234, 32, 150),
                                 make_colour_rgb(196, 31, 234), make_colour_rgb(15, 15, 15)};
  int cage = int(part_seat) - first_cage;
  cagec = cage >= 0 && cage < 8 ? cages[cage] : c_white;
}

void ob_car::set_gears() {
  gear_final = can.gear_final;
  for (int n = 1; n <= 6; n++) gear[n == 6 ? 7 : n] = can.gear[n];
  gear[neutral] = 0;

  if (room == rm_title && global.dyno) gear[4] = 1;
  if (room == rm_drag && global.pre_drag) gear[1] = rolling_first_gear;
  if (room == rm_test) gear[2] = 1.894;
}

void ob_car::tint_lamps() {
  struct film {
    double alpha;
    colour tone;
  };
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
  int front = int(tint_f), back = int(tint_b);
  film f = front >= 0 && front <= 10 ? films[front] : film{0, c_white};
  tintf = f.alpha;
  tintfc = f.tone;
  tintb = back >= 0 && back <= 3 ? back * 0.25 : 0;
  tintbc = c_black;
}

void ob_car::measure_body() {
  scr_part_positions(*this, car);
  fit_to_bumpers(*this, car, shown().bodykit_rear, shown().bodykit_front);
  scr_rim_setup(*this, rim_number);
  scr_rim_setup2(*this, rim_number2);

  bool on_truck(global.story_truck);
  auto edges = on_truck ? sprite_get_bbox(sp_truck, 0) : sprite_get_bbox(sp_car, car);
  real margin = 1, shift = on_truck ? 5 : 0;
  left_bumper_x = edges[0] - car_origin - margin - 1 + shift;
  right_bumper_x = edges[2] - car_origin + margin + shift;
}

void ob_car::read_model() {
  if (auto* model = find_car(car)) {
    offsetx = model->offsetx;
    offsety = car_y + model->offsety;
    car_rim_spacing = model->car_rim_spacing;
    car_rev = model->car_rev;
    engine_liter = model->engine_liter;
    drivetrain = model->drivetrain;
    if (model->voice) {
      e_s = model->voice->e_s;
      e_s2 = model->voice->e_s2;
      e_t = model->voice->e_t;
    }
    if (model->wells) {
      v_wheelWellOffsetF = model->wells->front;
      v_wheelWellOffsetR = model->wells->rear;
    }
  }
}

void ob_car::read_engine() {
  auto* engine = find_engine(engine_hp);
  if (!engine) eng_p = 0;
  if (!engine) return;
  engine_liter = engine->liter;
  car_rev = engine->rev;
  e_s = engine->e_s;
  e_s2 = engine->e_s2;
  e_t = engine->e_t;
  if (!engine->cams_at) return;
  bool sharp = RPM > engine->cams_at;
  if (sharp && eng_p < 0.05) eng_p += 0.005;
  if (!sharp && eng_p > -0.05) eng_p -= 0.005;
}
