/*
 * Shows a column of six buttons whose upper left corner is the instance's own position. On
 * creation it remembers the layer under the mouse and pulls the column into the view. Each step
 * then looks for a press on each button, leaves its colour in col_sub for draw(), and calls the
 * chosen entry of the table on the first ob_level_maker, so an editor must exist as long as the
 * menu does.
 */
#include "game/editors/ob_level_rightclick.h"

#include "game/editors/ob_level_maker.h"
#include "game/global.h"
#include "game/ui/press.h"

OBJECT(ob_level_rightclick);
static const in_front of_others(kind_of<ob_level_rightclick>, modal::level_menu);

namespace {
constexpr int width = 70, height = 17;
using editor = ob_level_maker;

// from the mouse downwards
const struct {
  const char* label;
  void (*chosen)(editor& e, int layer);
} sub_menu_buttons[] = {{"SELECT GROUP", [](editor& e, int layer) { e.scr_level_select(layer); }},
                        {"SNAP <-", [](editor& e, int) { e.scr_level_snap(false, true); }},
                        {"SNAP ->", [](editor& e, int) { e.scr_level_snap(true, true); }},
                        {"VIEW SNAP", [](editor& e, int) { e.scr_level_viewsnap(); }},
                        {"TEST", [](editor&, int) {}},
                        {"DELETE", [](editor& e, int) { e.scr_level_delete(); }}};
}  // namespace

void ob_level_rightclick::create() {
  // The header sizes col_sub and the loops by this number, so a new row in the table needs it
  // raised too.
  static_assert(std::size(sub_menu_buttons) == num_buttons);
  prev_select = first<editor>().edited().mouse_in_layer;
  scale = global.zoom;
  // Only the right and lower edges are corrected. At scale 1 the column is 70 by 102, so in a view
  // 640 wide x is at most 570 from its left edge.
  x = min(x, view_xview + view_wview - width * scale);
  y = min(y, view_yview + view_hview - num_buttons * height * scale);
}

box ob_level_rightclick::place(int button) const {
  const real top = y + button * height * scale;
  return {x, top, x + width * scale, top + height * scale};
}

void ob_level_rightclick::step() {
  scale = global.zoom;
  for (int n = 0; n < num_buttons; n++) {
    const press found = press_on(*this, place(n));
    col_sub[n] = found.down ? c_dkgray : c_white;
    if (found.chosen) sub_menu_buttons[n].chosen(first<editor>(), prev_select);
  }
  // Stands after the loop, so a button chosen in this same step still gets its call.
  if (mouse_check_button_released(mb_left)) instance_destroy();
}

void ob_level_rightclick::draw() {
  draw_set_font(fnt_editor);
  draw_set_halign(fa_center);
  draw_set_valign(fa_middle);
  for (int n = 0; n < num_buttons; n++) {
    const box b = place(n);
    const real middle = b.left + width / 2 * scale, line = b.top + 8 * scale;
    draw_sprite_ext(sp_level_sub_button, 0, middle, line, scale, scale, 0, col_sub[n], 1);
    draw_set_colour(c_black);
    draw_text_transformed(middle, line, sub_menu_buttons[n].label, scale, scale, 0);
  }
  draw_set_colour(c_white);
  draw_set_halign(fa_left);
  draw_set_valign(fa_top);
}
