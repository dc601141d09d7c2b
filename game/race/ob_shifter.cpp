/*
 * Turns a vertical drag at the screen's side into a gear change. A touch in the zone records a
 * starting point relative to the view; step compares the finger with it and sets global.shiftup or
 * global.shiftdown, while draw shows the lever and the gear. It shares the screen with ob_hud,
 * whose open menu blocks it.
 */
#include "game/race/ob_shifter.h"

#include "game/car/difficulty.h"
#include "game/car/ob_car.h"
#include "game/global.h"
#include "game/race/ob_hud.h"
#include "game/ui/press.h"

OBJECT(ob_shifter);

namespace {
constexpr real pull = 40;  // pixels for a shift
constexpr real zone_width = 160, zone_top = 60, zone_bottom = 140;
// A finger's number is zero or more. spent means that the finger has had its shift and must be
// lifted before the next.
constexpr real nobody_holds = -1, spent = -2;
}  // namespace

void ob_shifter::create() {
  alpha = 0.5;
  side = view_xview + zone_width;
  shifter_on = shifter_device = nobody_holds;
  audio_sound_gain(snd_shift, 0.6, 0);
}

void ob_shifter::step() {
  if (global.paddle_shift) instance_destroy();  // paddles do the shifting
  if (!instance_exists<ob_car>()) {             // the level editor has parked it
    alpha = 0;
    return;
  }

  const bool may_grab = !(first<ob_hud>().button_settings || global.stop_pedal);
  if (!may_grab) shifter_on = nobody_holds;

  auto& car = first<ob_car>();
  const bool on_the_right = global.shifter_pos == 0;
  side = on_the_right ? view_xview + view_wview - zone_width : view_xview + zone_width;
  const real top = view_yview + zone_top, bottom = view_yview + view_hview - zone_bottom;
  const press lever = press_on(
      *this, on_the_right ? box{side, top, view_xview + view_wview, bottom} : box{view_xview, top, side, bottom});
  if (lever.began && may_grab && shifter_on == nobody_holds) {
    shifter_on = shifter_device = lever.finger;
    const real fx = device_mouse_x(lever.finger), fy = device_mouse_y(lever.finger);
    // the view moves on with the car before the lever is drawn
    mouse_x_start =
        clamp(fx + round(car.xspeed), on_the_right ? side : side - 100, on_the_right ? side + 100 : side) - view_xview;
    mouse_y_start = fy - view_yview;
    y = fy;
  }
  // Asks shifter_device, since shifter_on no longer names the finger once it is spent.
  if (shifter_on != nobody_holds && device_mouse_check_button_released(shifter_device, mb_left))
    shifter_on = shifter_device = nobody_holds;

  const real rest = view_yview + mouse_y_start;
  if (shifter_on >= 0) {
    y = device_mouse_y(shifter_device);
    alpha += 0.1;
    const bool engages = difficulty().gears != gear_change::by_clutch || car.clutch;  // else the pull is lost
    // y grows downwards: from a rest of 200, above 160 shifts up and below 240 shifts down.
    if (y + pull < rest) {
      if (engages) global.shiftup = 1;
      shifter_on = spent;
    } else if (y - pull > rest) {
      if (engages) global.shiftdown = 1;
      shifter_on = spent;
    }
  } else {
    // Slides back 5 pixels a step and snaps to rest when within 5, so it can't swing past.
    y = y > rest + 5 ? y - 5 : y < rest - 5 ? y + 5 : rest;
    alpha -= 0.05;
  }
  x = view_xview + mouse_x_start;
  alpha = clamp(alpha, 0, 0.5);
}

void ob_shifter::draw() {
  if (alpha <= 0) return;
  draw_sprite_ext(sp_shifter, 0, x, y, 2 / 3.0, 2 / 3.0, 0, c_white, alpha);
  if (auto& car = first<ob_car>(); instance_exists<ob_car>() && car.g >= 0 && car.g < 6) {
    draw_set_font(fnt_pixel);
    draw_set_halign(fa_left);
    draw_set_alpha(alpha);
    draw_text(x - 30, y - 50, car.g == 0 ? "R" : string(car.g));
    draw_set_alpha(1);
  }
}
