/*
 * Keeps two sets of heights for a handle and three buttons: fold and unfold set the targets, slide
 * moves the current heights towards them, and use draws and answers at the current ones. Call
 * start_folded first, so that nothing glides in from 0. Index 0 is the handle throughout.
 */
#include "game/ui/pull_down_menu.h"

#include "game/ui/press.h"
#include "game/util/ease.h"

constexpr int out_at[] = {220, 160, 90, 20}, folded_at = -110;
constexpr int column = 36, raised = 14, reach = 30;  // it is drawn a little higher than it is

void pull_down_menu::start_folded(real row) {
  fold(row);
  for (int n = 0; n < 4; n++) current_button_y[n] = button_y[n];
}
void pull_down_menu::fold(real row, real size) {
  out = false;
  for (int n = 0; n < 4; n++) button_y[n] = row + (n ? folded_at * size : real(0));
}
void pull_down_menu::unfold(real row, real size) {
  out = true;
  // With row 40 and size 1 the handle goes to 260 and the buttons to 200, 130 and 60.
  for (int n = 0; n < 4; n++) button_y[n] = row + out_at[n] * size;
}
void pull_down_menu::slide() {
  for (int n = 0; n < 4; n++) glide(current_button_y[n], button_y[n], 0.25);
}

int pull_down_menu::use(const instance& owner, const int (&frames)[4], real row, real size) {
  const real middle = view_xview + column * size, top = view_yview - raised * size, handle_y = current_button_y[0];
  const bool seen = handle_y > row + 1;
  if (seen) {
    draw_set_colour(c_black);
    draw_set_alpha(0.3);
    draw_rectangle(view_xview + 3, view_yview + row - 47, view_xview + 68, top + handle_y, false);
    draw_set_alpha(1);
    draw_set_colour(c_white);
  }
  int chosen = 0;
  // Backwards, so that the handle is drawn over the buttons; where they overlap, the buttons are
  // asked first and get the press.
  for (int n = 3; n >= 0; n--) {
    if (n && !seen) continue;
    const real y = top + current_button_y[n], scale = n ? 0.5 * size : size;
    const press tap = dead[n] ? press() : press_on(owner, {middle - reach, y - reach, middle + reach, y + reach});
    const colour tint = n && dead[n] ? c_dkgray : tap.down ? c_silver : c_white;
    const bool hangs = !n && handle_y >= row + 114;
    draw_sprite_ext(sp_buttons, frames[n], middle, y, scale, hangs ? -scale : scale, 0, tint, 1);
    if (!tap.chosen) continue;
    // While the menu folds, its buttons are still drawn, but a tap on them gives 0.
    if (n) chosen = out ? n : 0;
    else if (out) fold(row);
    else unfold(row);
  }
  return chosen;
}
