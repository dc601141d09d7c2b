#include "game/garage/ob_garage_area.h"

#include "game/car/ob_car.h"
#include "game/global.h"
#include "game/rooms.h"
#include "game/startup/ob_settings.h"
#include "game/ui/ob_message.h"
#include "game/ui/press.h"

OBJECT(ob_garage_area);

namespace {
constexpr int slots = 6;
constexpr struct { int x, y; } bays[slots] = {{70, 265}, {526, 265}, {56, 302}, {540, 302}, {42, 339}, {564, 339}};

constexpr box door_place = {222, 132, 365, 215};
constexpr int door_lift = 16;
constexpr int shines_every = 200;

constexpr int decal_price = 5, most_decals = 50;
}  // namespace

// In the order of their slots; an empty one leaves no gap.
void ob_garage_area::create() {
  int bay = 0;
  for (int slot = 1; slot <= slots; slot++)
    if (global.car_slot[slot] == 1) {
      instance_create<ob_car>(bays[bay].x, bays[bay].y).car_num = slot;
      bay++;
    }
}

void ob_garage_area::begin_step() { current_arrow_y = lerp(current_arrow_y, arrow_y, 0.3); }

void ob_garage_area::step() {
  place_view();
  bob_arrow();
  door();
  shine();
  if (global.decal_won && !instance_exists<ob_message>()) open_message(message::name_decal, "input");
}

// A taller window shows more sky.
void ob_garage_area::place_view() {
  const real more = view_hview - first<ob_settings>().base_h;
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
  garage_y = garage_click ? max(garage_y - 2, -door_lift) : min(garage_y + 2, 0);
  if (!on_door.chosen) return;
  click();
  global.go_garage = 1;
  room_goto(rm_title);
}

void ob_garage_area::shine() {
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
  back_button();
  signs();
  draw_set_halign(fa_left);
}

void ob_garage_area::draw_garage() const {
  enum { lot = 16, dark, roller_door };
  constexpr int top = -20;
  const auto draw_door = [&](colour c, real alpha) {
    draw_sprite_ext(sp_garage, roller_door, 0, top + garage_y, 1, 1, 0, c, alpha);
  };
  draw_sprite(sp_garage, dark, 0, top);
  draw_door(c_white, 1);
  draw_set_blend_mode(bm_add);
  if (part_glow > 0) draw_door(c_white, part_glow);
  draw_set_blend_mode(bm_normal);
  if (garage_click) draw_door(c_black, 0.3);
  draw_sprite(sp_garage, lot, 0, top);
  if (global.tutorial) draw_sprite(sp_garage_icons, 24, 295, current_arrow_y);
}

void ob_garage_area::back_button() {
  const real at_x = view_xview + view_wview - 24, at_y = view_yview + view_hview - 8;
  const press back = press_on(*this, {at_x - 19, at_y - 54, at_x + 19, at_y});
  draw_sprite(sp_garage_icons, back.down ? 11 : 10, at_x, at_y);
  if (!back.chosen) return;
  click(snd_back);
  global.back = 1;
}

// Another name for the selected car, another slot, a livery of one's own.
void ob_garage_area::signs() {
  if (instance_exists<ob_inappstore>()) return;
  enum { rename = 46, more_slots = 53, own_decal = 63 };
  const real at_x = view_xview + view_wview - 58;
  real at_y = view_yview + 72 - (global.isWidescreen ? 25 : 0);
  const auto chosen = [&](int sign) {
    const press on_it = press_on(*this, {at_x - 45, at_y - 22, at_x + 45, at_y + 22});
    draw_sprite_ext(sp_buttons, sign, at_x, at_y, 1, 1, 0, on_it.down ? c_gray : c_white, 1);
    at_y += 49;
    return on_it.chosen;
  };

  if (chosen(rename)) {
    if (global.diamonds > 0) open_message(message::rename_car, "input");
    else open_message(message::no_diamonds, "info");
  }
  if (global.car_slot_own < slots && chosen(more_slots)) open_message(message::buy_car_slot, "question");
  if (chosen(own_decal)) {
    if (global.decals_loaded >= most_decals) open_message(message::decals_full, "info");
    else if (global.diamonds < decal_price) open_message(message::decal_too_dear, "info");
    else open_message(message::name_decal, "input");
  }
}
