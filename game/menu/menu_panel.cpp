/*
 * Slides, fades and scales a panel, and turns places in its layout into places in the room.
 * create() puts it beyond the right edge, begin_step() glides it towards option_x, and
 * open_or_close() sets that target and destroys the panel once it has faded. Pictures, texts and
 * buttons all go through across() and down(), so what is seen and what is touched stay together at
 * any size.
 */
#include "game/menu/menu_panel.h"

#include "content/frames/dialogs.h"
#include "game/global.h"
#include "game/util/ease.h"
#include "game/util/shapes.h"

constexpr double slide = 0.4;  // of the way in a step

void menu_panel::create() { option_x = current_option_x = view_wview + 100; }

void menu_panel::begin_step() { glide(current_option_x, option_x, slide); }

void menu_panel::open_or_close() {
  if (!cancel_menu) {
    // Centres a layout 720 wide: with a base width of 640 it begins 40 left of the view.
    option_x = round(view_xview - (720 - global.new_base_w) * 0.5);
    if (alpha_m < 0.6) alpha_m += 0.1;
    if (alpha_o < 1) alpha_o += 0.2;
    return;
  }
  if (alpha_m > 0) alpha_m -= 0.1;
  if (alpha_o > 0) alpha_o -= 0.3;
  if (alpha_o <= 0) instance_destroy();
}

void menu_panel::close() {
  cancel_menu = 1;
  click(snd_ok);
}

void menu_panel::ok_button(bool left_arrow_too) {
  // A closing panel gets an empty press, so it can't be closed twice.
  const press ok = cancel_menu ? press() : button(480, 380, 560, 424);
  back_b = ok.down || cancel_menu ? 0 : -8;
  const bool key = (left_arrow_too && keyboard_check_pressed(vk_left)) || keyboard_check_pressed(vk_backspace) ||
                   keyboard_check_pressed(vk_enter);
  // A key has no place on the screen, so covered() is asked here before it counts.
  if (!cancel_menu && (ok.chosen || (key && !covered(*this)))) close();
}

// Shrinks below a height of 332, to half size at 166, and never grows beyond 1.
real menu_panel::size() const { return min(view_hview / 332, 1); }
real menu_panel::across(real at_x) const {
  const real middle = view_xview + view_wview / 2;
  return middle + (current_option_x + at_x - middle) * size();
}
real menu_panel::down(real at_y) const {
  // Scales towards the bottom edge. A view higher than 360 lifts the panel by half the rest: 20 at
  // 400.
  const real bottom = view_yview + view_hview, spare = max(view_hview - 360, 0);
  return bottom + (at_y - bottom) * size() - spare / 2;
}
box menu_panel::area(real left, real top, real right, real bottom) const {
  return {across(left), down(top), across(right), down(bottom)};
}

void menu_panel::part(const sprite& s, real frame, real at_x, real at_y, colour c, real angle, real scale) const {
  draw_sprite_ext(s, frame, across(at_x), down(at_y), scale * size(), scale * size(), angle, c, alpha_o);
}
void menu_panel::write(real at_x, real at_y, const std::string& text, real scale) const {
  draw_text_transformed(across(at_x), down(at_y), text, scale * size(), scale * size(), 0);
}
press menu_panel::button(real left, real top, real right, real bottom) const {
  return press_on(*this, area(left, top, right, bottom));
}

void menu_panel::draw_body(real frame) const {
  draw_darkness(alpha_m);
  draw_set_alpha(alpha_o);
  part(sp_message, panel_part::panel_ok, 0, panel_y + back_b);
  part(sp_message, frame, 0, panel_y);
}
