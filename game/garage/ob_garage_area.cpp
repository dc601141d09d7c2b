/*
 * Runs the garage where the player's cars are parked: it places them, opens the door to the hub
 * and sells names, slots and liveries. ob_garage_area makes the cars and ob_garage_signs, which
 * keeps the buttons and the way back. Purchases go through dialogs whose callbacks change the
 * global state once they are answered. `global.decal_won` is the link to the crates: while it
 * isn't 0, the area asks for a name by itself.
 */
#include "game/garage/ob_garage_area.h"

#include "content/frames/dialogs.h"
#include "content/frames/garage.h"
#include "content/frames/menu.h"
#include "content/frames/rooms.h"
#include "game/car/ob_car.h"
#include "game/data/decals.h"
#include "game/global.h"
#include "game/rooms.h"
#include "game/ui/notices.h"
#include "game/ui/ob_badge_award.h"
#include "game/ui/press.h"

OBJECT(ob_garage_area);
OBJECT(ob_garage_signs);

namespace {
constexpr int slots = 6;
constexpr struct { int x, y; } bays[slots] = {{70, 265}, {526, 265}, {56, 302}, {540, 302}, {42, 339}, {564, 339}};

constexpr box door_place = {222, 132, 365, 215};
constexpr int door_lift = 16;
constexpr int shines_every = 200;

constexpr price livery_price = {0, 5};

// One that was won only needs its name.
void ask_for_livery() {
  // Fixed when the dialog opens and copied into the callback, so price, refusal and count all
  // follow the same case. A won livery costs nothing and can't be refused, and the count falls
  // only when the name is given.
  const bool won(global.decal_won);
  ask({.text_i = 17,
       .text = won ? "NEW ITEM!##You have Received a Custom Decal#Enter a Name for it#"
                   : "ATTENTION##Name your custom Decal# Available in Decals after Purchase",
       .cost = won ? price() : livery_price,
       .named =
           [won](auto& name) {
             create_new_decal(name);
             award_badge_when_reached(badge::liveries, global.decals_loaded - 1, global.decals_loaded);
             if (won) global.decal_won -= 1;
           },
       .can_refuse = !won,
       .price_tag = won ? -1 : panel_part::five_diamonds,
       .taken = decal_check_name});
}

void ask_to_rename() {
  constexpr price diamond = {0, 1};
  if (!affordable(diamond)) return tell_no_diamonds();
  ask({.text_i = 6,
       .text = "ATTENTION##Rename your car#( " + global.car_s[global.car_sel].name + " )",
       .cost = diamond,
       .named = [](auto& name) { global.car_s[global.car_sel].name = name; },
       .can_refuse = true,
       .price_tag = panel_part::one_diamond});
}

void ask_for_slot() {
  // Either 5 diamonds or 100000 in money. The limit isn't checked here: the sign is left out once
  // six slots are owned.
  ask({.text_i = 12,
       .text = "ATTENTION##Buy another car slot?##Currently you own (" + string(global.car_slot_own) + ")",
       .cost = {0, 5},
       .other_cost = {100000},
       .yes = [] { global.car_slot_own += 1; }});
}
}  // namespace

// In the order of their slots; an empty one leaves no gap.
void ob_garage_area::create() {
  instance_create<ob_garage_signs>(0, 0);
  int bay = 0;
  for (int slot = 1; slot <= slots; slot++)
    if (global.car_slot[slot] == 1) {
      // With cars in slots 1 and 3 only, bays 0 and 1 are filled, yet each car is parked under its
      // own slot number.
      instance_create<ob_car>(bays[bay].x, bays[bay].y).park(slot);
      bay++;
    }
}

// The drawn arrow follows by 0.3 of the distance, which softens the turns of `bob_arrow`.
void ob_garage_area::begin_step() { current_arrow_y = lerp(current_arrow_y, arrow_y, 0.3); }

void ob_garage_area::step() {
  place_view();
  bob_arrow();
  door();
  shine();
  // Asked in every step, but never over an open message. Several won liveries are thus named one
  // after the other.
  if (global.decal_won && !instance_exists<ob_message>()) ask_for_livery();
}

// A taller window shows more sky.
void ob_garage_area::place_view() {
  // With 100 more in height the view starts at -60 instead of 20, and the second background at -25
  // instead of -20.
  const real more = view_hview - global.base_h;
  view_yview = 20 - round(more * 0.8);
  background_index[0] = bg_sky;
  background_x[0] = 0;
  background_y[0] = -20;
  background_y[1] = view_yview - 40 + round(more * 0.75);
}

void ob_garage_area::bob_arrow() {
  if (!global.tutorial) return;
  if (arrow_y < 120) arrow_d = 1;
  if (arrow_y > 140) arrow_d = 0;
  arrow_y += arrow_d ? 1 : -1;
}

void ob_garage_area::door() {
  const press on_door = press_on(*this, door_place);
  garage_click = on_door.down;
  // Up is negative: a held door rises by 2 a step to 16, and sinks back as fast.
  garage_y = garage_click ? max(garage_y - 2, -door_lift) : min(garage_y + 2, 0);
  if (!on_door.chosen) return;
  click();
  global.go_garage = 1;
  room_goto(rm_title);
}

void ob_garage_area::shine() {
  // After 200 steps `part_glow_o` lets the glow grow by 0.1 a step; at 1.2 it is switched off and
  // the glow fades by 0.08. Holding the door starts the wait again and ends the growth.
  part_glow_timer += 1;
  if (garage_click) part_glow_timer = part_glow_o = 0;
  if (part_glow_timer == shines_every) {
    part_glow_o = 1;
    part_glow_timer = 0;
  }
  if (part_glow >= 1.2) part_glow_o = 0;
  if (part_glow_o) part_glow += 0.1;
  else if (part_glow > 0) part_glow -= 0.08;
}

void ob_garage_area::draw() {
  draw_garage();
  draw_top_bar(1);
  notice_money();
  draw_counters(global.money, 1);
  draw_set_halign(fa_left);
}

void ob_garage_area::draw_garage() const {
  constexpr int top = -20;
  const auto draw_door = [&](colour c, real alpha) {
    draw_sprite_ext(sp_garage, garage_layer::roller_door, 0, top + garage_y, 1, 1, 0, c, alpha);
  };
  draw_sprite(sp_garage, garage_layer::dark, 0, top);
  draw_door(c_white, 1);
  draw_set_blend_mode(bm_add);
  if (part_glow > 0) draw_door(c_white, part_glow);
  draw_set_blend_mode(bm_normal);
  if (garage_click) draw_door(c_black, 0.3);
  draw_sprite(sp_garage, garage_layer::lot, 0, top);
  if (global.tutorial) draw_sprite(sp_garage_icons, garage_icons::pointer, 295, current_arrow_y);
}

void ob_garage_signs::step() {
  const real at_x = view_xview + view_wview - 58;
  real at_y = view_yview + 72 - (global.isWidescreen ? 25 : 0);
  x = at_x - 72;  // beside the first sign: the lower corner belongs to the sixth car
  y = at_y + 32;
  const press back = press_on(*this, {x - 19, y - 54, x + 19, y});
  back_down = back.down;
  if (back.chosen) {
    click(snd_back);
    global.back = 1;
  }

  signs.clear();
  // With the shop open the list stays empty, so no sign is drawn or pressed; the arrow was already
  // asked.
  if (instance_exists<ob_inappstore>()) return;
  for (int frame : {menu_button::rename_car, menu_button::car_slot, menu_button::livery}) {
    // Skipped before `at_y` moves on, so the next sign takes its place.
    if (frame == menu_button::car_slot && global.car_slot_own >= slots) continue;
    const press on_it = press_on(*this, {at_x - 45, at_y - 22, at_x + 45, at_y + 22});
    signs.push_back({frame, at_x, at_y, on_it.down});
    if (on_it.chosen) choose(frame);
    at_y += 49;
  }
}

// For a livery the limit comes before the price, so a player who has them all isn't told to get
// diamonds first.
void ob_garage_signs::choose(int frame) {
  if (frame == menu_button::rename_car) ask_to_rename();
  else if (frame == menu_button::car_slot) ask_for_slot();
  else if (global.decals_loaded >= most_liveries)
    tell("ATTENTION###The maximum number of custom decals#you can own is 50.", 19);
  else if (!affordable(livery_price)) tell("ATTENTION###You need 5 diamonds to purchase#a Custom Decal", 18);
  else ask_for_livery();
}

void ob_garage_signs::draw() {
  draw_sprite(sp_garage_icons, garage_icons::back + back_down, x, y);
  for (const sign& s : signs) draw_sprite_ext(sp_buttons, s.frame, s.x, s.y, 1, 1, 0, s.down ? c_gray : c_white, 1);
}
