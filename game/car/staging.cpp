// The way to the start line: the car rolls up by itself, the player warms the tyres, the revs settle, both are ready.
#include "content/cars.h"
#include "game/car/difficulty.h"
#include "game/car/ob_car.h"
#include "game/car/start_line.h"
#include "game/global.h"
#include "game/rooms.h"
#include "game/ui/ob_banner.h"

constexpr real line_to = 755;
constexpr real line_from = 735, short_of_line = 745;  // a car that stopped too early is put here
constexpr real remind_every = 90, warm = 170, settled_revs = 2200;

static real loading_left;
void loading_opens_in(real steps) { loading_left = steps; }
bool loading_ends_in(real steps) { return !instance_exists<ob_loading>() || loading_left < steps; }

bool powertrain::roll_to_line(real& place, real line) {
  if (place > coast_from && xspeed >= 1) {
    xspeed -= 0.1;
  } else if (place > gas_until && xspeed == 0 && place < short_of_line) {
    place = short_of_line;
  } else if (place >= line_from) {
    place = min(place, line);
    wheel_spin = 0;  // the wheels spin freely for the burnout
    return true;
  }
  return false;
}

bool powertrain::settle_revs() {
  g = 1;
  if (RPM > settled_revs) return false;
  xspeed = 0;
  wheel_spin = 1;
  return true;
}

static void say(real message) {
  global.si = message;
  instance_create<ob_banner>(0, 0);
}

void ob_car::go_to_line() {
  if (difficulty().gears == gear_change::by_clutch) stage_by_hand();
  else stage_by_itself();
}

void ob_car::stage_by_itself() {
  if (global.pre_drag) roll_up();

  if (global.pre_drag2) {
    g = currentgear = 1;
    bool burnt_out = broken_engine || (RPM > REV_LIMIT - 1000 && xspeed > 5);
    if (burnt_out || drivetrain == awd) {
      global.pre_drag3 = 1;
      global.pre_drag2 = 0;
    } else if (zzz == 1 && mod(zzz_count, remind_every) == 0) {  // let go too soon, and waits for the lights
      say(banner::warm_up);
    }
  }
  if (global.pre_drag3) {
    global.press_brake = !global.press_brake;
    currentgear = 1;
    if (settle_revs()) {
      global.start_drag = drag_ready = 1;
      global.pre_drag3 = 0;
    } else if (gas && tire_heat > warm && !instance_exists<ob_banner>()) {  // the lights wait for him
      say(banner::let_go);
    }
  }
  if (global.start_drag && global.start_drag_ai && drag_ready) {
    drag_ready = 0;
    say(banner::stage);
  }
}

void ob_car::roll_up() {
  if (x < gas_until) {
    if (!global.engine_on || !loading_ends_in(10)) return;
    g = currentgear = 1;
    global.stop_pedal = global.press_gas = 1;
    return;
  }
  if (global.engine_on) global.press_gas = 0;
  if (!roll_to_line(xpos, line_to)) return;
  xspeed = 0;
  global.si = banner::warm_up;
  if (drivetrain != awd) instance_create<ob_banner>(0, 0);
  global.stop_pedal = 0;
  global.pre_drag2 = 1;
  global.pre_drag = 0;
}

void ob_car::stage_by_hand() {
  global.stop_pedal = global.finish;
  if (drag_ready && !instance_exists<ob_loading>()) {  // from here on it's up to the player
    drag_ready = 0;
    say(banner::stage);
  }
  if (!global.pre_drag || !global.engine_on) return;
  global.press_gas = x < 460;
  if (!loading_ends_in(10)) return;
  global.pre_drag = global.pre_drag2 = global.pre_drag3 = 0;
  global.start_drag = drag_ready = 1;
}

// From green until the car leaves, counted in steps.
void ob_car::time_reaction() {
  if (!global.go) {
    reaction = 0;
    return;
  }
  if (global.finish) return;
  if (broken_engine && x <= line_to) reaction_set = 0;  // it never will
  reaction += 0.0333;
  if (!gas || g == 0 || g == 6 || reaction_set != 0) return;
  if (reaction < 0.0334) reaction = random(0.033);
  reaction_set = reaction;
}
