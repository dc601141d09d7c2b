// The car on show: its place in the garage, its paint, and when its picture is painted anew.
#include "game/car/ob_car.h"
#include "game/global.h"
#include "game/rooms.h"
#include "game/ui/press.h"

constexpr real middle = 200;   // cars to the right of it face left
constexpr real step_out = 80;  // the selected car comes forward

void ob_car::stand_in_garage() {
  if (!parked()) return;
  bool selected = global.car_sel == car_num;
  car_flip = slot_x > middle ? -1 : 1;
  x = selected ? lerp(x, slot_x + step_out * car_flip, 0.1) : lerp(x, slot_x, 0.2);

  real left = car_flip == 1 ? 20 : 130, right = 150 - left;
  // as high as the rows stand apart, so that each car answers for itself
  const press touch = press_on(*this, {x - left, y - 27, x + right, y + 10});
  if (touch.chosen && !selected && !global.inapp_menu) {
    audio_play_sound(snd_swipe, 1, false);
    global.car_sel = car_num;
    global.save = 1;
  }
}

void ob_car::refresh_surface() {
  if (global.car_sel == car_num && keyboard_check_released(vk_anykey)) carSurface_changed = 1;
  watch_surface(*this);
  if (global.update_car) {
    carSurface_changed = 1;
    global.update_car = 0;
  }
  if (carSurface_changed || !surface_exists(carSurface) || here().canvas) bake();
}

// Keys that try out sounds, paints and the livery's place.
void ob_car::try_things() {
  if (global.disable_debug_scripts) return;
  auto released = [](int up, int down) { return real(keyboard_check_released(up)) - keyboard_check_released(down); };
  auto pressed = [](int up, int down) { return real(keyboard_check_pressed(up)) - keyboard_check_pressed(down); };
  real first_layer = released('0', '9'), second_layer = released('8', '7');
  e_s += first_layer;
  e_s2 += second_layer;
  e_t += real(keyboard_check('6')) - keyboard_check('5');
  if (first_layer != 0 || second_layer != 0) engine_type_change = 1;

  overlay_offset_x += pressed('D', 'A');
  overlay_offset_y += pressed('S', 'W');
  real other_paint = pressed(vk_f2, vk_f1);
  if (parked() && global.car_sel == car_num && other_paint != 0) {
    shown().paint += other_paint;
    spray();
  }
}
