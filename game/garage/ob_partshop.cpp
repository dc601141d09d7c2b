#include "game/garage/ob_partshop.h"

#include "game/garage/ob_parts.h"
#include "game/global.h"
#include "game/ui/ob_person.h"
#include "game/util/ease.h"
#include "game/util/shapes.h"

OBJECT(ob_partshop);

static void draw_shop_item(const sprite& picture, real frame, real x, real y, real scale, colour tone, real glow);
static void draw_shop_item_tag(real label, real alpha);

namespace {
struct spot {
  int x, y;
};
struct icon {
  sprite_asset picture;
  int frame;
  double scale;
  spot at;
  std::optional<spot> wide = {};  // where it hangs on a wide screen, which shows less of the wall
};
struct area {
  int left, top, right, bottom;
};
struct shelf {
  const char* type;
  int label;  // frame of sp_item_tag
  area touch;
  std::optional<area> wide_touch;
  std::vector<icon> icons;
};

// Where two overlap the first one gets the tap.
const shelf all_shelves[] = {
    {"turbo", 4, {394, 270, 454, 330}, {}, {{sp_turbo, 12, 0.5, {424, 300}}}},
    {"rims", 14, {355, 188, 395, 238}, area{378, 208, 428, 255}, {{sp_item_tag, 0, 1, {375, 208}, spot{403, 232}}}},
    {"brakes", 7, {355, 124, 395, 164}, area{341, 163, 386, 207}, {{sp_rotor, 1, 0.5, {375, 144}, spot{364, 185}}}},
    {"paint",
     8,
     {550, 222, 612, 272},
     {},
     {{sp_paint, 1, 0.5, {560, 248}}, {sp_paint, 4, 0.5, {580, 248}}, {sp_paint, 13, 0.5, {600, 248}}}},
    {"intake", 12, {466, 270, 526, 330}, {}, {{sp_airfilter, 1, 0.5, {496, 300}}}},
    {"suspension",
     9,
     {440, 188, 480, 238},
     area{449, 199, 504, 251},
     {{sp_coilovers, 5, 0.5, {460, 208}, spot{477, 227}}}},
    {"exhaust", 2, {440, 124, 480, 164}, area{402, 164, 472, 195}, {{sp_muffler, 6, 1, {460, 144}, spot{438, 180}}}},
    {"intercooler", 3, {23, 335, 80, 368}, {}, {{sp_intercooler, 8, 0.5, {54, 346}}}},
    {"ecu", 13, {16, 154, 56, 194}, area{43, 185, 74, 221}, {{sp_ecu, 3, 0.5, {36, 174}, spot{60, 202}}}},
    {"decals", 20, {58, 222, 98, 272}, {}, {{sp_wrap_store, 0, 1, {78, 252}}}},
    {"flair",
     5,
     {68, 154, 148, 194},
     area{116, 175, 183, 209},
     {{sp_bulbs, 0, 0.5, {88, 174}, spot{134, 191}}, {sp_towhook, 4, 0.5, {122, 174}, spot{162, 191}}}},
    {"bodykit",
     17,
     {401, 372, 532, 412},
     area{401, 358, 532, 398},
     {{sp_bodykit_store, 0, 1, {467, 392}, spot{467, 376}}}},
    {"pistons", 6, {404, 330, 444, 370}, {}, {{sp_piston, 7, 0.5, {424, 350}}}},
    {"engine", 15, {0, 377, 86, 445}, area{240, 325, 330, 395}, {{sp_engine, 5, 1, {37, 425}, spot{285, 362}}}},
    {"spoiler", 16, {0, 290, 109, 326}, {}, {{sp_spoiler_store, 0, 1, {56, 312}}}},
    {"nos", 11, {4, 204, 44, 244}, area{7, 199, 33, 256}, {{sp_nos, 4, 0.5, {24, 224}, spot{21, 230}}}},
    {"tires", 18, {340, 260, 380, 300}, {}, {{sp_tire_store, 0, 1, {358, 279}}}},
    {"seats", 19, {530, 325, 606, 415}, {}, {{sp_seat, 2, 1, {579, 356}}}},
};

constexpr int door_gap = 66, pulse_every = 240;
constexpr int panel_down = 303, panel_up = 470;  // from its top to the lower edge of the view
}  // namespace

void ob_partshop::create() {
  global.night = 0;
  view_yview = 70;
}
void ob_partshop::room_start() { global.rain = global.snow = 0; }
void ob_partshop::room_end() { shop_items_make("free"); }

void ob_partshop::begin_step() {
  glide(current_b_m, view_yview + view_hview - (buy_menu ? panel_up : panel_down), 0.6);
}

void ob_partshop::step() {
  background_visible[1] = background_visible[2] = 0;
  background_y[0] = -125;
  background_x[0] = view_xview + view_wview / 2 - 360;

  const real more = round((view_hview - 360) * 0.8);
  view_yview = min((global.isWidescreen ? 82 : 94) - more, 141);

  slide_door();
  pulse();
  shelves();
  if (!buy_menu) close();
}

void ob_partshop::close() {
  if (instance_exists<ob_parts>()) shop_items_make("free");
  buy_menu = sell_menu = 0;
  inv_type = "none";  // the menu at the top says so again in its turn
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
  held = -1;
  if (inv_type != "none") return;
  for (int n = 0; n < int(std::size(all_shelves)); n++) {
    auto& shelf = all_shelves[n];
    const area at = global.isWidescreen ? shelf.wide_touch.value_or(shelf.touch) : shelf.touch;
    const press p = press_on(*this, {at.left, at.top, at.right, at.bottom});
    if (p.down) held = n;
    if (!p.chosen) continue;
    inv_type = shelf.type;
    buy_menu = 1;
    shop_items_make(inv_type);
    click();
    click(snd_swoosh);
    return;
  }
}

// ---- drawing

void ob_partshop::draw() {
  draw_room();
  for (auto& shelf : all_shelves) {
    const colour tone = held >= 0 && &shelf == &all_shelves[held] ? c_dkgray : c_white;
    for (auto& icon : shelf.icons) {
      const spot at = global.isWidescreen ? icon.wide.value_or(icon.at) : icon.at;
      draw_shop_item(icon.picture, icon.frame, at.x, at.y, icon.scale, tone, part_glow);
    }
  }
  draw_sprite(sp_car_store, 2, 0, 60);  // the glass in front of the case

  glow_t = held >= 0 ? min(glow_t + 0.1, 1) : real(0);
  if (held >= 0) draw_shop_item_tag(all_shelves[held].label, glow_t);
  draw_person();
  const real open = (view_yview + view_hview - current_b_m - panel_down) / (panel_up - panel_down);
  if (open > 0.01) draw_darkness(0.45 * min(open, 1));  // the light falls on the shelf

  draw_top_bar(1);
  notice_money();
  draw_counters(real(global.money), 1);
  draw_sprite(sp_start, 15, view_xview + view_wview / 2 - 360, current_b_m + 15);  // under the cards
}

void ob_partshop::draw_room() {
  enum { interior, blank, glass, left_leaf, right_leaf, threshold, ceiling };
  draw_sprite(sp_car_store, threshold, 0, 60);
  draw_sprite(sp_car_store, left_leaf, -door_x, 60);
  draw_sprite(sp_car_store, right_leaf, door_x, 60);
  texture_set_interpolation(buy_menu);  // it lies behind the panel, out of focus
  draw_sprite(sp_car_store, interior, 0, 60);
  draw_sprite(sp_car_store, ceiling, 0, -119);
  texture_set_interpolation(false);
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
