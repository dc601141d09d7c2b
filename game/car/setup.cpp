// The car as its record, its model and its engine make it. Worked out anew in every step, so that whatever changes in
// the record shows at once.
#include "content/cars.h"
#include "game/car/ob_car.h"
#include "game/car/start_line.h"
#include "game/global.h"
#include "game/rooms.h"

// Copies the shown car's record and engine limits into the live car, then fits its parts and
// measures its bumpers. A parked car skips the engine, gears and suspension. read_model and
// read_engine look up numbers and sounds by car and by engine; without a model the former values
// stay.
void ob_car::set_up() {
  if (boost_max > 0) audio_emitter_gain(car_bov, 0.4 * clamp(boost_max * 0.04, 0.4, 1));

  auto& record = shown();
  if (parked()) {
    if (record.name.empty()) record.name = "name me !";
  } else {
    REV_LIMIT = can.rev_limit;
    launch_control = record.launch_rpm;
    engine_hp = record.engine_hp;
    set_gears();
  }
  car_name = record.name;
  fit_out(*this, slot());
  if (!parked()) move_suspension();
  if (here().canvas) {
    overlay_sprite_index = 1;
    car_y = 0;
  }
  if (global.story_truck) find_bumpers(*this, sp_truck, 0, truck_x);
  else find_bumpers(*this, sp_car, car);
}

void ob_car::set_gears() {
  gear_final = can.gear_final;
  for (int n = 1; n <= 6; n++) gear[n == 6 ? 7 : n] = can.gear[n];
  gear[neutral] = 0;

  // These replace single ratios for special places, so they must follow the loop that copies all
  // six.
  if (global.dyno) gear[4] = 1;
  if (global.pre_drag) gear[1] = rolling_first_gear;
  if (here().paddock) gear[2] = 1.894;
}

void ob_car::read_model() {
  if (auto* model = find_car(car)) {
    offsetx = model->offsetx;
    offsety = car_y + model->offsety;
    car_rev = model->car_rev;
    engine_liter = model->engine_liter;
    drivetrain = model->drivetrain;
    if (model->voice) {
      e_s = model->voice->e_s;
      e_s2 = model->voice->e_s2;
      e_t = model->voice->e_t;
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
  // eng_p drifts by 0.005 a call to about 0.05 above cams_at and -0.05 below, so the change takes
  // some twenty calls instead of a jump.
  bool sharp = RPM > engine->cams_at;
  if (sharp && eng_p < 0.05) eng_p += 0.005;
  if (!sharp && eng_p > -0.05) eng_p -= 0.005;
}
