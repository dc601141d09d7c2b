/*
 * Runs a strip of buttons at the top of the view and the settings that slide out beneath the first
 * of them. Most of the work happens in draw: lay_out settles scale and places, then the row is
 * painted, and then the same places are asked for presses, so picture and touch area agree within
 * a frame. begin_step moves the sliding part. global.inapp_menu is the shared switch: while it is
 * set, the slots and the gear wheel give no press and the settings are kept folded.
 */
#include "game/menu/ob_sidebuttons.h"

#include "content/frames/menu.h"
#include "game/editors/obj_surface_main.h"
#include "game/garage/ob_partshop.h"
#include "game/global.h"
#include "game/layers.h"
#include "game/race/ob_tune_buttons.h"
#include "game/rooms.h"
#include "game/store/ob_inappstore.h"
#include "game/ui/press.h"

OBJECT(ob_sidebuttons);
static const in_front of_others(kind_of<ob_sidebuttons>, modal::side_buttons,
                                [] { return bool(first<ob_sidebuttons>().out); });

namespace {
enum { gear, note, speaker, door };
constexpr int reach = 30;  // of a button, to every side
}  // namespace

void ob_sidebuttons::create() {
  global.inapp_menu = 0;
  if (room == rm_test) depth = layers::cover + 8;
  // This is 75 lower than the row lay_out works out at full scale, 99 against 24 from the top of
  // the view, so the first draw finds a difference and folds the menu onto the true row.
  button_y_set = view_yview + offset_b + 75;
  for (int n = 0; n < 4; n++) button_x[n] = view_xview + (n ? 40 : 38);
  start_folded(button_y_set);
}

void ob_sidebuttons::begin_step() { slide(); }

void ob_sidebuttons::step() {
  if (room == rm_title && !global.carshop) instance_destroy();  // the dealer has closed
  if (global.back) depth = layers::front;
}

void ob_sidebuttons::draw_gui() { texture_set_interpolation(false); }

// The area reaches r to the left, the right and upwards; lower is the reach downwards and is taken
// as given, unscaled. While global.inapp_menu is set the press is empty, so callers need no test
// of their own.
press ob_sidebuttons::slot(int n, real lower) const {
  const real r = reach * view_scale;
  if (global.inapp_menu) return {};
  return press_on(*this, {button_x[n] - r, button_y_set - r, button_x[n] + r, button_y_set + lower});
}

// size stretches the width alone; the height follows view_scale.
void ob_sidebuttons::icon(real frame, real at_x, colour c, real size) const {
  draw_sprite_ext(sp_buttons, frame, at_x, button_y_set, view_scale * size, view_scale, 0, c, 1);
}

void ob_sidebuttons::draw() {
  lay_out();
  texture_set_interpolation(false);
  // Taken once, before settings_button can start the menu moving, so items() is asked only in
  // frames that have also drawn the items.
  const bool settings_out = below_row(current_button_y[gear]);

  if (is_visible) draw_row();
  if (settings_out || global.inapp_menu) draw_items();
  settings_button();
  if (settings_out) items();
  // Asked after the handle and the items, because its area is the whole view.
  if (out) close_from_beside();
  store_button();
  // The row has been drawn by now, so it disappears in the frame after the store opens.
  is_visible = !global.inapp_menu;
  garage_or_shop();
  if (global.carshop) dealer();
  if (room == rm_edit_wrap) editor_bar();
}

// The row hangs from the top of the view. When that moves, or something lies over it, the menu folds away.
void ob_sidebuttons::lay_out() {
  view_scale = room == rm_test ? 0.5 : 1;
  button_x[0] = view_xview + 38 * view_scale;
  // At full scale the slots come to 38, 113, 188 and 263 from the left edge of the view.
  for (int n = 1; n < 4; n++) button_x[n] = button_x[n - 1] + 75;
  const real row = view_yview + offset_b * view_scale;
  if (button_y_set == row && !global.inapp_menu && !covered(*this)) return;
  button_y_set = row;
  close_settings();
}

// whether the gear wheel has left the row, or is to leave it
bool ob_sidebuttons::below_row(real gear_y) const { return gear_y > button_y_set + 10 * view_scale; }
void ob_sidebuttons::close_settings() { fold(button_y_set, view_scale); }

void ob_sidebuttons::draw_row() {
  icon(menu_button::tab, button_x[0]);
  if (instance_exists<obj_surface_main>()) draw_editor_bar();
  if (!here().store) return;
  icon(menu_button::tab, button_x[1]);
  // A room that names itself as next_door has no way to offer; garage_or_shop makes the same test
  // before it asks for a press.
  if (here().next_door != room_id()) {
    icon(menu_button::tab, button_x[2]);
    icon(here().next_door_icon, button_x[2], button_c4);
  }
  if (global.carshop) draw_dealer();
  icon(menu_button::store, button_x[1], global.inapp_menu ? c_gray : c_white);
}

void ob_sidebuttons::draw_items() {
  if ((out || global.inapp_menu) && instance_exists<ob_partshop>()) {
    first<ob_partshop>().inv_type = "settings";  // no shelf answers
    first<ob_partshop>().buy_menu = 0;
  }
  if (below_row(current_button_y[gear])) {
    draw_set_colour(c_black);
    draw_set_alpha(0.3);
    draw_rectangle(button_x[0] - 33 * view_scale, button_y_set - 33 * view_scale, button_x[0] + 32 * view_scale,
                   current_button_y[gear], false);
    draw_set_alpha(1);
    draw_set_colour(c_white);
  }
  // Indexed by the slot names above; the gear's entry is a filler, since settings_button draws
  // that one.
  const int frames[] = {0, global.music ? menu_button::music : menu_button::no_music,
                        global.sound_v ? menu_button::sound : menu_button::no_sound, menu_button::door};
  for (int n : {note, speaker, door})
    draw_sprite_ext(sp_buttons, frames[n], button_x[0], current_button_y[n], 0.5 * view_scale, 0.5 * view_scale, 0,
                    button_c[n], 1);
}

void ob_sidebuttons::settings_button() {
  const real at = current_button_y[gear], r = reach * view_scale;
  if (at >= button_y_set + 75 * view_scale)
    draw_sprite_ext(sp_buttons, menu_button::handle, button_x[0], at, view_scale, -view_scale, 0, button_c[gear], 1);
  else if (is_visible)
    draw_sprite_ext(sp_buttons, menu_button::gear, button_x[0], at, view_scale, view_scale, 0, button_c[gear], 1);
  draw_set_halign(fa_left);

  const press handle =
      global.inapp_menu ? press() : press_on(*this, {button_x[0] - r, at - r, button_x[0] + r, at + r - 10});
  button_c[gear] = handle.down ? c_silver : c_white;
  if (!handle.chosen) return;
  if (out) return close_by_hand();
  open_settings();
  click(snd_swoosh);
}

// A press anywhere else puts the menu away, and does nothing more.
void ob_sidebuttons::close_from_beside() {
  const box all = {view_xview, view_yview, view_xview + view_wview, view_yview + view_hview};
  if (press_on(*this, all).chosen || key_on(*this, vk_backspace)) close_by_hand();
}

void ob_sidebuttons::close_by_hand() {
  close_settings();
  first<ob_partshop>().inv_type = "none";
  click(snd_swoosh);
}

void ob_sidebuttons::open_settings() {
  // The tuning menus are closed first, so they do not stay open beside the settings.
  for (auto& menu : all<ob_tune_buttons>()) menu.close();
  unfold(button_y_set, view_scale);
}

void ob_sidebuttons::items() {
  const real r = reach * view_scale;
  for (int n : {door, speaker, note}) {
    const real at = current_button_y[n];
    const press item = press_on(*this, {button_x[0] - r, at - r, button_x[0] + r, at + r});
    button_c[n] = item.down ? c_silver : c_white;
    // The tint still follows the finger while the menu folds, but once out is false nothing is
    // carried out.
    if (!item.chosen || !out) continue;
    if (n == door) return leave();
    if (n == speaker) global.sound_v = 1 - global.sound_v;
    if (n == note) global.music = !global.music;
    global.save = 1;
    // The speaker clicks only when it has just switched the sound on; the note clicks either way.
    if (n == note || global.sound_v) click(snd_toggle);
    return;
  }
}

void ob_sidebuttons::leave() {
  click(snd_back);
  leave_room();
  global.found_player = global.search_player = 0;
  close_settings();
}

void ob_sidebuttons::open_store() {
  if (!instance_exists<ob_inappstore>())
    instance_create<ob_inappstore>(0, 0).closed = [] {
      global.inapp_menu = 0;
      first<ob_sidebuttons>().is_visible = 1;
      first<ob_partshop>().inv_type = "none";
    };
  global.inapp_menu = 1;
}

void ob_sidebuttons::store_button() {
  if (room == rm_garage && global.goto_iapstore) {
    // The main menu sets this flag and goes to the garage. It is cleared before the store opens,
    // so one request opens it once.
    global.goto_iapstore = 0;
    open_store();
    first<ob_inappstore>().from_menu = true;
  }
  if (here().store && slot(1, reach - (global.isWidescreen ? 20 : 10)).chosen) {
    click();
    open_store();
  }
  // With no store there the switch falls back to 0, so it cannot stay set and block the row.
  // garage_or_shop sets it after this line, so its own setting lasts until the next draw.
  if (!instance_exists<ob_inappstore>()) global.inapp_menu = 0;
}

void ob_sidebuttons::garage_or_shop() {
  if (here().next_door == room_id()) return;
  const press way = slot(2, reach - (global.isWidescreen ? 20 : 10));
  button_c4 = way.down ? c_dkgray : c_white;
  if (!way.chosen) return;
  global.inapp_menu = 1;  // nothing else answers on the way out
  click();
  room_goto(here().next_door);
}
