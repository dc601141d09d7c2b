#include "game/garage/ob_partshop.h"

#include "content/frames/menu.h"
#include "content/frames/rooms.h"
#include "game/garage/ob_parts.h"
#include "game/garage/ob_person.h"
#include "game/global.h"
#include "game/rooms.h"
#include "game/util/ease.h"
#include "game/util/shapes.h"

OBJECT(ob_partshop);

static void draw_shop_item(const sprite& picture, real frame, real x, real y, real scale, colour tone, real glow);
static void draw_shop_item_tag(real label, real alpha);

namespace {
constexpr int door_gap = 66, pulse_every = 240;
constexpr int ceiling_top = -119, floor_end = 540;
constexpr int panel_down = 303, panel_up = 470;  // from its top to the lower edge of the view
}  // namespace

void ob_partshop::create() {
  global.night = 0;
  view_yview = 70;
}
void ob_partshop::room_start() {
  global.rain = global.snow = 0;
  if (!global.go_shelf.empty()) open(std::exchange(global.go_shelf, ""));
  came_from = std::exchange(global.go_list, "");
}
void ob_partshop::room_end() { shop_items_make("free"); }

void ob_partshop::begin_step() {
  glide(current_b_m, view_yview + view_hview - (buy_menu ? panel_up : panel_down), 0.6);
}

void ob_partshop::step() {
  background_visible[1] = background_visible[2] = 0;
  background_y[0] = -125;
  background_x[0] = view_xview + view_wview / 2 - 360;

  const real more = round((view_hview - 360) * 0.8);
  const bool low = view_wview / view_hview >= low_from::part_shop;
  view_yview = min((low ? 82 : 94) - more, 141);

  slide_door();
  pulse();
  shelves();
  if (!buy_menu) close();
}

void ob_partshop::open(const std::string& type) {
  inv_type = type;
  buy_menu = 1;
  shop_items_make(type);
  click(snd_swoosh);
}

void ob_partshop::close() {
  if (instance_exists<ob_parts>()) shop_items_make("free");
  buy_menu = sell_menu = 0;
  inv_type = "none";  // the menu at the top says so again in its turn
  came_from = "";
}

void ob_partshop::one_step_back() {
  click(snd_swoosh);
  if (came_from.empty()) close();
  else to_garage();
}

void ob_partshop::to_garage() {
  global.go_list = came_from;
  global.go_garage = 1;
  room_goto(rm_title);
}

// A finger on it opens the door.
void ob_partshop::slide_door() {
  if (door_o && door_x < door_gap) door_x += 2;
  else if (door_o) door_o = 0;
  else if (door_x > 0) door_x -= 2;
  if (press_on(*this, {200, 160, 330, 290}).down) door_o = 1;
}

// Now and then all parts light up: they can be touched.
void ob_partshop::pulse() {
  part_glow_timer = buy_menu ? 0 : part_glow_timer + 1;
  if (buy_menu) part_glow_o = 0;
  if (part_glow_timer == pulse_every) part_glow_o = 1, part_glow_timer = 0;
  if (part_glow_o && part_glow < 1.2) part_glow += 0.1;
  else if (part_glow_o) part_glow_o = 0;
  else if (part_glow > 0) part_glow -= 0.08;
}

void ob_partshop::shelves() {
  held = nullptr;
  if (inv_type != "none") return;
  for (auto& type : part_types) {
    const auto& shelf = type.shelf;
    if (!shelf.label) continue;
    const auto at = global.isWidescreen ? shelf.wide_touch.value_or(shelf.touch) : shelf.touch;
    const press p = press_on(*this, {at.left, at.top, at.right, at.bottom});
    if (p.down) held = &shelf;
    if (!p.chosen) continue;
    click();
    return open(type.name);
  }
}

// ---- drawing

void ob_partshop::draw() {
  draw_room();
  for (auto& type : part_types)
    for (auto& item : type.shelf.items) {
      if (item.scale == 0) continue;
      const auto at = global.isWidescreen ? item.wide.value_or(item.at) : item.at;
      draw_shop_item(item.picture, item.frame, at.x, at.y, item.scale, held == &type.shelf ? c_dkgray : c_white,
                     part_glow);
    }
  draw_sprite(sp_car_store, shop_layer::glass, 0, 60);  // in front of the case

  glow_t = held ? min(glow_t + 0.1, 1) : real(0);
  if (held) draw_shop_item_tag(held->label, glow_t);
  draw_person();
  const real open = (view_yview + view_hview - current_b_m - panel_down) / (panel_up - panel_down);
  if (open > 0.01) draw_darkness(0.45 * min(open, 1));  // the light falls on the shelf

  draw_top_bar(1);
  notice_money();
  draw_counters(real(global.money), 1);
  draw_sprite(sp_start, start::pegboard, view_xview + view_wview / 2 - 360, current_b_m + 15);  // under the cards
}

void ob_partshop::draw_room() {
  draw_sprite(sp_car_store, shop_layer::threshold, 0, 60);
  draw_sprite(sp_car_store, shop_layer::left_leaf, -door_x, 60);
  draw_sprite(sp_car_store, shop_layer::right_leaf, door_x, 60);
  texture_set_interpolation(buy_menu);  // it lies behind the panel, out of focus
  draw_sprite(sp_car_store, shop_layer::interior, 0, 60);
  draw_sprite(sp_car_store, shop_layer::ceiling, 0, ceiling_top);
  texture_set_interpolation(false);
  // tall screens show more of ceiling and floor
  const real right = view_xview + view_wview;
  draw_set_colour(make_colour_rgb(44, 53, 73));
  draw_rectangle(view_xview, min(view_yview, ceiling_top), right, ceiling_top, false);
  draw_set_colour(make_colour_rgb(98, 98, 108));
  draw_rectangle(view_xview, floor_end, right, max(view_yview + view_hview, floor_end), false);
  draw_set_colour(c_white);
}

void ob_partshop::draw_person() {
  if (!instance_exists<ob_person>()) return;
  constexpr int x_of_his = 209, floor = 349;
  auto& person = first<ob_person>();
  if (!buy_menu) person.pface2 = mouse_x() > x_of_his ? 1 : -1;  // he looks where the finger is
  for (auto& layer : {person.skin_sprite, person.outfit_sprite})
    draw_sprite_ext(layer, 0, x_of_his, floor, person.pface2 * 2, 2, 0, c_white, 1);
}

// A part in the room: its shadow, itself, and the light of the pulse.
static void draw_shop_item(const sprite& picture, real frame, real x, real y, real scale, colour tone, real glow) {
  if (picture != sprite(sp_wrap_store))  // which hangs flat on the wall
    draw_sprite_ext(picture, frame, x, y + 4, scale, scale, 0, c_black, 0.2);
  draw_sprite_ext(picture, frame, x, y, scale, scale, 0, tone, 1);
  if (glow <= 0.1) return;
  draw_set_blend_mode(bm_add);
  draw_sprite_ext(picture, frame, x, y, scale, scale, 0, tone, glow - 0.1);
  draw_set_blend_mode(bm_normal);
}

// The name of a shelf on a ribbon beside the finger, towards the middle of the screen.
static void draw_shop_item_tag(real label, real alpha) {
  const int side = mouse_x() < view_xview + view_wview / 2 ? 1 : -1;
  draw_sprite_ext(sp_item_tag, label, mouse_x() + 60 * side, mouse_y() - 10, 2, 2, 0, c_white, alpha);
}
