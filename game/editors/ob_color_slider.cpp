/*
 * Draws three sliders over the livery editor and turns their values into one colour. mix has to
 * come first, since it sets the slot and the starting values. On each draw, slider lets the finger
 * change a value, and the colour is then mixed anew from all three. Done or Enter writes it to the
 * slot in obj_surface_main and ends the object; Backspace ends it without writing.
 */
#include "game/editors/ob_color_slider.h"

#include "game/editors/obj_surface_main.h"
#include "game/global.h"
#include "game/ui/press.h"

OBJECT(ob_color_slider);
static const in_front of_others(kind_of<ob_color_slider>, modal::colour_slider);

namespace {
constexpr double size = 0.75;     // of its pictures, and pixels for each step of a knob
constexpr real whole_way = 1320;  // by which a finger changes a value from edge to edge of the screen
enum { hue, saturation, brightness };
}  // namespace

void ob_color_slider::mix(real slot, colour from) {
  color_num = slot;
  color_hue = colour_get_hue(from);
  color_sat = colour_get_saturation(from);
  color_val = colour_get_value(from);
}

void ob_color_slider::draw() {
  constexpr int left = 30, below_side_buttons = 54, height = 168;
  const real top = clamp(view_hview - obj_surface_main::bar_height - height, below_side_buttons, 90);
  const auto picture = [](const sprite& s, real frame, real x, real y, colour c = c_white) {
    draw_sprite_ext(s, frame, x, y, size, size, 0, c, 1);
  };
  draw_sprite_ext(sp_color_picker, 0, left, top, 1.5, 1.5, 0, c_white, 1);
  slider(hue, left + 18, top + 18, color_hue);
  slider(saturation, left + 18, top + 57, color_sat);
  slider(brightness, left + 18, top + 96, color_val);

  const colour mixed = make_colour_hsv(color_hue, color_sat, color_val);
  picture(sp_color_picker_c, 0, left + 18, top + 123, mixed);
  picture(sp_color_picker_c, 1, left + 18, top + 123);

  const real x = left + 213, y = top + 135;
  const press done = press_on(*this, {x, y, x + 57, y + 24});
  picture(sp_done_color, 0, x, y, done.down ? c_gray : c_white);
  const bool cancelled = key_on(*this, vk_backspace);
  if (!done.chosen && !cancelled && !key_on(*this, vk_enter)) return;
  click(snd_button);
  // Backspace wins when it comes together with Done or Enter.
  if (!cancelled) first<obj_surface_main>().color_slot[int(color_num)] = mixed;
  instance_destroy();
}

void ob_color_slider::slider(int n, real x, real y, real& value) {
  const real knob = x + value * size;
  auto& held = knobs[n];
  // The area that can be grabbed moves with the knob: a value of 200 centres it on x + 150.
  held.step(*this, {knob - 12, y - 6, knob + 12, y + 24});
  if (held.began) held_from = value;
  // Reckoned from the value at the start of the drag, so rounding doesn't add up: in a view 660
  // wide, 10 pixels change it by 20.
  if (held.finger >= 0) value = clamp(round(held_from + held.across * whole_way / view_wview), 0, 255);

  const auto ramp = [&](colour from, colour to) {
    draw_sprite_general(sp_color_grad, 3, 0, 0, 277, 22, x - 8, y, size, size, 0, from, to, to, from, 1);
  };
  const auto layer = [&](real frame, real at) {
    draw_sprite_ext(sp_color_grad, frame, at, y, size, size, 0, c_white, 1);
  };
  if (n == hue) layer(0, x);
  // Both ramps take their colours from the other two values, so they change while another knob
  // moves.
  if (n == saturation) ramp(make_colour_hsv(color_hue, 0, color_val), make_colour_hsv(color_hue, 255, color_val));
  if (n == brightness) ramp(c_black, make_colour_hsv(color_hue, color_sat, 255));
  layer(1, x);
  layer(2, x + 195);
  layer(4, x - 8 + value * size);

  draw_set_colour(c_white);
  draw_set_font(global.pixel_font);
  draw_set_halign(fa_right);
  draw_text_transformed(x + 240, y + 1, value, 0.9, 0.9, 0);
  draw_set_halign(fa_left);
}
