/*
 * Draws the garage's panel for the shown card and answers its buttons in the same pass, as presses
 * are read inside draw(). The part is looked up once and handed to the helpers. The wheel boxes
 * come before the main button because they write global.rim_setup, which change() passes to fit().
 * A change that succeeds leaves its part and step behind, and the main button reads them to ignore
 * a double click. The shop and the livery editor get their instructions through global, written
 * before the room changes.
 */
#include "game/garage/ob_part_panel.h"

#include "content/frames/garage.h"
#include "content/frames/menu.h"
#include "content/parts.h"
#include "content/rims.h"
#include "game/car/ob_car.h"
#include "game/data/deals.h"
#include "game/garage/hub_board.h"
#include "game/garage/ob_parts.h"
#include "game/garage/part_picture.h"
#include "game/global.h"
#include "game/rooms.h"
#include "game/ui/press.h"
#include "game/util/shapes.h"
#include "runner/loop.h"

OBJECT(ob_part_panel);

constexpr int double_click = 20;  // steps after a change: a second one of the same part was not meant

static bool is_own_livery(const part_row& part) { return part.type == types::decals && part.number == own_livery; }
// The chosen car is asked through fitted_part, not the row's slot; button and text both depend on
// this.
static bool worn_stock(const part_row& part) {
  return part.stock() && fitted_part(part.type, global.car_sel) == part.id;
}

// Its facts stay until the next card is in the middle, but nothing is done to it meanwhile.
static bool in_focus(const part_row& part) { return &part == selected_part(); }

// Small marks at the panel's ends: there are more cards that way, though it hides the next ones.
static void mark_ways() {
  const auto& row = first<ob_parts>().row;
  const real middle = board_bottom() - 52;
  draw_set_colour(c_silver);
  const auto mark = [&](real tip, real back) { draw_triangle(tip, middle, back, middle - 6, back, middle + 6, false); };
  // With five cards, ends is 400: at aim 0 only the right mark shows, at 400 only the left,
  // between them both. A single card has ends 0 and gets neither.
  if (row.aim > 0) mark(263, 269);
  if (row.aim < row.ends) mark(576, 570);
  draw_set_colour(c_white);
}

void ob_part_panel::create() { install_snd = audio_emitter_create(); }

void ob_part_panel::draw() {
  if (!global.tune_edit) return;
  hub_board board;
  const auto* part = shown_part();
  if (part && part->type == types::rims) wheel_boxes(*part);
  if (part && is_own_livery(*part)) edit_button(*part);
  main_button(part);
  draw_sprite(sp_tune_shop, tune_shop::panel, board_width / 2, board_bottom() - 14);
  mark_ways();
  if (part) describe(*part);
}

// ---- buttons

// On wide screens the bars of the card stand where it would be.
static real button_top() { return board_bottom() - (global.isWidescreen && !global.custimize ? 43 : 55); }

void ob_part_panel::main_button(const part_row* part) {
  // A slot above 0 may be another car's: with car 2 chosen and slot 1 the button reads unequip,
  // and it is live only if can_fit agrees.
  const bool worn = part && part->slot > 0;
  const bool live = part && (part->slot == global.car_sel || can_fit(*part, global.car_sel));
  // The right edge, 128, is also where the cards' touch zone begins unless the screen is wide, so
  // move both together.
  const press pressed = press_on(*this, touched_at({20, button_top(), 128, button_top() + 43}));
  // After a change at step 500, presses on the same part are dropped up to step 519 and count
  // again from 520. Another part answers at once.
  const bool again = part && part->id == changed && step_count - changed_at < double_click;
  const bool chosen = (pressed.chosen || key_on(*this, vk_enter)) && !again && part && in_focus(*part);
  const colour tone = pressed.down ? c_gray : c_white;
  if (part && worn_stock(*part)) {  // there is nothing to fit or to take off
    draw_sprite_ext(sp_button, word_button::shop, 20, button_top(), 1, 1, 0, tone, 1);
    if (chosen) go_shopping();
    return;
  }
  draw_sprite_ext(sp_button, worn ? word_button::unequip : word_button::equip, 20, button_top(), 1, 1, 0,
                  live ? tone : colour(c_dkgray), 1);
  if (live && chosen) change(*part);
}

void ob_part_panel::go_shopping() {
  click();
  // The shop opens go_shelf as it starts, and keeps go_list so that stepping back leads to this
  // list again.
  global.go_shelf = first<ob_parts>().shelf();
  global.go_list = first<ob_parts>().kind();
  room_goto(rm_partshop);
}

// Takes the part off the car, or puts it on.
void ob_part_panel::change(const part_row& part) {
  // Read before the deal. The cards are only read anew in ob_parts::step, so this row keeps its
  // old slot until then.
  const bool off = part.slot > 0;
  // On failure nothing is marked, repainted or played.
  if (!(off ? take_off(part.id) : fit(part.id, global.car_sel, global.rim_setup))) return;

  changed = part.id;
  changed_at = step_count;
  const bool paint = part.type == types::paint;
  global.update_car = 1;
  auto& car = first<ob_car>();
  if (part.type == types::rims) car.change_wheels();
  if (paint) car.spray();
  if (!off) click(snd_install);
  if (paint && audio_is_playing(snd_spray)) return;  // the can still hisses
  audio_emitter_pitch(install_snd, 1 + random_range(-0.1, 0.1));
  audio_emitter_gain(install_snd, paint ? 0.3 : 1);
  audio_play_sound_on(install_snd, paint ? snd_spray : snd_install2, false, 10);
}

// One of the two is always ticked. A car on its stock rims gets both wheels, as do rims that it wears already and those
// that come as a pair: there the boxes are dim and don't answer.
void ob_part_panel::wheel_boxes(const part_row& part) {
  const auto& car = global.car_s[global.car_sel];
  // The front rim is stored with 1000 added: rim 12 on both wheels means rim 12 and rim_front
  // 1012.
  const bool on_both = car.rim == part.number && car.rim_front - 1000 == part.number;
  const bool fixed =
      !is_table_rim(part.number) || car.rim_style == stock_rims || part.slot == global.car_sel || on_both;
  const real top = board_bottom() - 140;
  const auto press_box = [&](real left, real& checkbox) {
    if (fixed || !press_on(*this, touched_at({left, top, left + 34, top + 29})).chosen) return;
    click();
    checkbox = !checkbox;
  };
  press_box(226, rim_back_checkbox);
  press_box(264, rim_front_checkbox);
  // Unticking the last box leaves both at 0, so both are ticked again. Fixed rims end up here as
  // well, whatever was ticked for the card before.
  if (fixed || (!rim_front_checkbox && !rim_back_checkbox)) rim_front_checkbox = rim_back_checkbox = 1;
  // 1 is the front wheel only, 2 the rear only, 0 both.
  global.rim_setup = !rim_back_checkbox ? 1 : !rim_front_checkbox ? 2 : 0;
  draw_layer(start::rear_box + !rim_back_checkbox, fixed ? 0.4 : 1);
  draw_layer(start::front_box + !rim_front_checkbox, fixed ? 0.4 : 1);
}

void ob_part_panel::edit_button(const part_row& livery) {
  const real top = board_bottom() - 142;
  const press edit = press_on(*this, touched_at({8, top, 88, top + 33}));
  draw_layer(start::edit_button + edit.down);
  if (!edit.chosen || !in_focus(livery)) return;
  click();
  // Searched from the end, so of several pictures with the same name the last one loaded is
  // edited.
  for (int n = int(global.decals_loaded) - 1; n >= 0; n--) {
    if (global.decal_name_bank[n] != livery.name) continue;
    global.decal_selected = n;
    global.go_list = first<ob_parts>().kind();
    // ob_parts::choose_card takes this id, clears it, and puts the livery back in the middle.
    global.go_part = livery.id;
    return room_goto(rm_edit_wrap);
  }
  show_debug_message("There is no picture of the livery " + livery.name);
}

void ob_part_panel::draw_layer(int frame, real alpha) const {
  draw_sprite_ext(sp_start, frame, -40, board_bottom() - 465, 1, 1, 0, c_white, alpha);
}

// ---- what it is

static std::string figure_of(const part_row& part) {
  if (part.type == types::rims) {
    const std::string place = rim_place(part, global.car_sel);
    return place.empty() ? "" : "INSTALLED: " + place;
  }
  const std::string name = find_type(part.type).figure;
  if (name.empty()) return "";
  // An ecu's hp is added to the car's car_rev: 8000 and 500 read as 8500, not as a gain.
  return name + ": " + (part.type == types::ecu ? string(first<ob_car>().car_rev + part.hp) : part_figure(part));
}

void ob_part_panel::describe(const part_row& part) const {
  const real bottom = board_bottom(), left = board_width / 2 + 50;
  draw_set_halign(fa_left);
  draw_set_font(fnt_pixel);
  if (!global.isWidescreen || global.custimize) {
    draw_text_shadow(28, button_top() - 34, "Type:", c_white, c_black);
    draw_text_shadow(28, button_top() - 18, part_kind(part), c_silver, c_black);
  }
  draw_set_colour(name_colour(part));
  draw_text(left, bottom - 94, part.name);
  draw_set_colour(c_silver);
  if (first<ob_parts>().nothing_bought())
    draw_lines(left + 1, bottom - 76, {"You have no others.", "The shop sells them."});
  else
    draw_lines(left + 1, bottom - 76, {part_weight(part), part_advice(part), global.custimize ? "" : figure_of(part)});
  draw_set_font(global.pixel_font);
  // A stock part worn here counts as the chosen car's. Otherwise slot names the wearer: slot 3
  // with car 1 chosen gives car 3's name in grey. What is missing is told only when no car wears
  // the part.
  const real wearer = worn_stock(part) ? global.car_sel : part.slot;
  if (wearer > 0) {
    draw_set_colour(wearer == global.car_sel ? make_colour_rgb(103, 245, 205) : c_gray);
    draw_text(left + 1, bottom - 37, "EQUIPPED (" + global.car_s[wearer].name + ")");
  } else if (const auto missing = missing_for(part, global.car_sel); !missing.empty()) {
    draw_set_colour(warning);
    draw_text(left + 1, bottom - 37, missing);
  }
  draw_set_colour(c_white);
}
