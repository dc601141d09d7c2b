// The livery editor's part of the row: what is shown, the help pages, clear and save.
#include "content/frames/menu.h"
#include "game/editors/obj_surface_main.h"
#include "game/global.h"
#include "game/menu/ob_sidebuttons.h"

// from the right edge of the view
constexpr int save_x = 25, clear_x = 65, help_x = 105, next_x = 175, title_x = 260, previous_x = 345;

// The tints of save, clear and help come from editor_bar(), which sets them as it looks for taps.
// An obj_surface_main has to exist here.
void ob_sidebuttons::draw_editor_bar() {
  const auto& editor = first<obj_surface_main>();
  const real right = view_xview + view_wview;
  icon(menu_button::tab, button_x[1]);
  icon(menu_button::tab, button_x[2]);
  icon(menu_button::tab, right - 40, c_white, -1);
  icon(menu_button::tab, right - 60, c_white, -1);
  icon(menu_button::drawing, button_x[1], editor.show_drawing ? c_gray : c_white);
  icon(menu_button::car, button_x[2], editor.show_car ? c_gray : c_white);
  icon(menu_button::save, right - save_x, _save_c);
  icon(menu_button::clear, right - clear_x, _clear_c);
  icon(menu_button::help, right - help_x, editor.info ? c_dkgray : _info_c);
  if (!editor.info) return;

  const real below = button_y_set + 10;
  // Pages count from 0 up to and including info_page_num: with 5 there, the help has six.
  const bool last = editor.info_page == editor.info_page_num;
  constexpr int round_views = 3;
  if (last) draw_sprite(sp_info_page, round_views, view_xview, view_yview + sprite_get_height(sp_info_page));
  draw_sprite_ext(sp_buttons, menu_button::previous_page, right - previous_x, below, 1, 1, 0,
                  editor.info_page == 0 ? c_gray : c_white, 1);
  // On the last page a tap here closes the help in editor_bar(), so the button gets another
  // picture.
  draw_sprite(sp_buttons, last ? menu_button::last_page : menu_button::next_page, right - next_x, below);
  draw_sprite(sp_info_page_count, editor.info_page, right - title_x, button_y_set + 25);
  draw_set_font(global.pixel_font);
  draw_set_colour(c_white);
  draw_set_halign(fa_center);
  draw_text(right - title_x, button_y_set, editor.info_page_name);
  draw_set_halign(fa_left);
}

void ob_sidebuttons::editor_bar() {
  const real right = view_xview + view_wview;
  const auto button = [&](real from_right, real lower = 0) {
    // The box reaches 20 to either side, so buttons 40 apart touch without overlapping: save
    // covers 45 to 5 from the right edge, clear 85 to 45.
    const real at = right - from_right, row = button_y_set + lower;
    return press_on(*this, {at - 20, row - 30, at + 20, row + 20});
  };
  const auto tapped = [&](colour& tint, real from_right) {
    // The tint is written on each call, pressed or not, so the button turns white again once it is
    // let go.
    const press found = button(from_right);
    tint = found.down ? c_gray : c_white;
    return found.chosen;
  };

  if (!instance_exists<obj_surface_main>()) return;
  auto& editor = first<obj_surface_main>();
  if (slot(1, 20).chosen) {
    editor.show_drawing = !editor.show_drawing;
    click();
  }
  if (slot(2, 20).chosen) {
    editor.show_car = !editor.show_car;
    click();
  }

  // Called ahead of the condition so that the tint is renewed in each step. Backspace counts only
  // while the help is open.
  const bool question = tapped(_info_c, help_x);
  if (question || (editor.info && key_on(*this, vk_backspace))) {
    if (editor.info) editor.close_help();
    else editor.open_help();
    click();
  }
  if (editor.info && button(previous_x, 10).chosen && editor.info_page > 0) {
    editor.info_page -= 1;
    click(snd_tick);
  }
  if (editor.info && button(next_x, 10).chosen) {
    // Kept from before the page changes, because the sound is chosen afterwards.
    const bool last = editor.info_page >= editor.info_page_num;
    if (last) editor.close_help();
    else editor.info_page += 1;
    click(last ? snd_button_light : snd_tick);
  }

  // Neither this button nor save looks at editor.info, so both work while the help is open.
  if (tapped(_clear_c, clear_x)) {
    ask_to_clear_livery();
    click();
  }
  if (tapped(_save_c, save_x)) {
    ask_to_save_livery();
    click();
  }
}
