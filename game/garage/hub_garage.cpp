// The garage itself: tabs at its left edge, a crate to open, another look for the room. And the list in front of it.
#include "content/frames/garage.h"
#include "content/frames/menu.h"
#include "game/garage/hub_board.h"
#include "game/garage/ob_title_menu.h"
#include "game/global.h"
#include "game/rooms.h"
#include "game/ui/counters.h"
#include "game/ui/ob_message.h"
#include "game/ui/press.h"

// One number, `menu`, serves both the list and the tabs: 0 to 5 are rows of the list, 7 to 10 the
// tabs, 11 the arrow to the cars, and -1 means that nothing is lit.
constexpr int first_tab = 7, way_to_cars = 11;  // as `menu` counts them

// Down counts 1 and up -1, so both together cancel out. Without a key `menu` is left alone, even
// outside the range, which keeps a -1 as it is. From there the first key lands on `first`: in the
// tabs, -1 + 1 is clamped to 7.
void ob_title_menu::move_light(real first, real last) {
  const real way = real(key_on(*this, vk_down)) - key_on(*this, vk_up);
  if (way != 0) menu = clamp(menu + way, first, last);
}

// ---- the list

namespace {
enum { race, parts_store, the_garage, dealership, nothing, options, rows };
}
static box row_place(int n) { return {2, 92 + 50 * n, 234, 142 + 50 * n}; }

void ob_title_menu::main_list() {
  move_light(race, options);
  if (key_on(*this, vk_enter) && menu == race) drag = 1;
  int chosen = -1;
  for (int n = 0; n < rows; n++) {
    const press row = press_on(*this, touched_at(row_place(n)));
    if (row.down) menu = n;
    if (row.chosen) chosen = n;
  }
  if (chosen < 0 || chosen == nothing) return;
  menu = -1;
  click(snd_button);
  if (chosen == race) room_goto(rm_test);
  if (chosen == parts_store) room_goto(rm_partshop);
  if (chosen == the_garage) garage = 1;
  if (chosen == dealership) enter(true);
}

void ob_title_menu::draw_main_list() {
  for (int n = 0; n < rows; n++) {
    const bool lit = menu == n;
    if (lit) {
      draw_set_blend_mode(bm_add);
      draw_sprite(sp_start, start::lit_row, 0, row_place(n).top);
      draw_set_blend_mode(bm_normal);
    }
    // `n` picks the place and the frame alike, so the order of the enum has to be that of the
    // frames in the sprite.
    draw_sprite_ext(sp_menubuttons, n, 115, row_place(n).top + (lit ? 23 : 25), 1, 1, 0, lit ? c_white : c_silver, 1);
  }
}

// ---- tabs, and the way to the other cars

namespace {
// A tab's number gives its height, its frame and its place in `menu`. These four fill 7 to 10; a
// fifth would get 11, which is `way_to_cars`, so that would have to move too.
enum { looks, performance, dyno_tab, race_tab, tabs };
constexpr int tab_width = 56, tab_height = 45;
}  // namespace

// On wide screens they move closer together.
static real tab_top(int n) { return 116 + 50 * n - (global.isWidescreen ? 10 + 4 * n : 0); }

void ob_title_menu::garage_buttons() {
  move_light(first_tab, first_tab + race_tab);
  int chosen = -1;
  for (int n = 0; n < tabs; n++) {
    const press tab = press_on(*this, touched_at({0, tab_top(n), tab_width, tab_top(n) + tab_height}));
    if (tab.down) menu = first_tab + n;
    if (tab.chosen) chosen = n;
  }
  const press cars = press_on(*this, touched_at({565, 105, 615, 169}));
  if (cars.down) menu = way_to_cars;
  if (cars.chosen && !instance_exists<ob_fade>()) {  // the way out of the parts was in the same place
    click(snd_back);
    room_goto(rm_garage);
  }
  if (press_on(*this, {367, 229, 418, 257}).chosen) {  // it hangs in the room itself
    click(snd_toggle);
    global.tv = !global.tv;
  }
  // `menu` may also be -1 or 11 here, and the range keeps both out; 8 gives 1, performance. This
  // has to come before the next line, which puts the light out when the button is released.
  if (key_on(*this, vk_enter) && menu >= first_tab && menu < first_tab + tabs) chosen = int(menu) - first_tab;
  if (mouse_check_button_released(mb_left)) menu = -1;

  if (chosen < 0) return;
  click(snd_button);
  if (chosen == race_tab) return room_goto(rm_test);
  if (chosen == dyno_tab) click(sfx_starter);
  // The dyno counts as looks, too: `custimize` is then set, and `draw_parts_frame` leaves out the
  // bar options.
  open_parts(chosen != performance, chosen == dyno_tab);
}

void ob_title_menu::open_parts(bool looks, bool dyno) {
  global.tuning = tune = 1;
  global.custimize = looks;
  global.dyno = dyno;
  tune_menu = -1;
  empty_bars();
  if (!dyno) return;
  global.dyno_start = global.press_gas = dyno_start_end = 0;
  // Both are made only if they are absent, so opening twice doesn't double them. `leave_parts`
  // destroys them.
  if (!instance_exists<ob_flame>()) instance_create<ob_flame>(0, 0);
  if (!instance_exists<ob_graph>()) instance_create<ob_graph>(0, 0);
}

// `crate_button` and `garage_switch` answer presses while they draw. Returning early during tuning
// therefore switches them off as well as hiding them.
void ob_title_menu::draw_garage_bar() {
  if (global.tuning) return;
  crate_button();
  for (int n = 0; n < tabs; n++) {
    real& out = button_xx_lerp[n];
    // Half of the remaining way in each draw: 0, 10, 15, 17.5 and on towards 20.
    out = lerp(out, menu == first_tab + n ? 20 : 0, 0.5);
    draw_sprite(sp_button, word_button::garage_tabs + n, out - 122, tab_top(n) + 1);
  }
  draw_sprite(sp_garage_icons, garage_icons::back + (menu == way_to_cars), 590, 165);
  garage_switch();
}

// ---- crates

void ob_title_menu::crate_button() {
  // The glow swings between about 0 and 0.5, some fifty draws each way; `crate_effecta` is 1 on
  // the way down. It runs on without crates.
  if (crate_effect >= 0.5) crate_effecta = 1;
  if (crate_effect <= 0) crate_effecta = 0;
  crate_effect += crate_effecta ? -0.01 : 0.01;
  if (!global.crates) return;

  const real crate_x = board_width - 55, crate_y = board_bottom() - 90;
  const press crate = press_on(*this, touched_at({crate_x - 47, crate_y - 35, crate_x + 35, crate_y + 45}));
  draw_sprite(sp_buttons, menu_button::crate, crate_x, crate_y);
  if (crate.down) {
    draw_sprite_ext(sp_buttons, menu_button::crate_down, crate_x, crate_y, 1, 1, 0, c_dkgray, 1);
  } else {
    draw_set_blend_mode(bm_add);
    // Below 0.2 nothing glows, so the crate rests between two pulses; the peak is about 0.3.
    draw_sprite_ext(sp_buttons, menu_button::crate, crate_x, crate_y, 1, 1, 0, c_white, max(crate_effect - 0.2, 0));
    draw_set_blend_mode(bm_normal);
  }
  if (global.crates > 1) draw_amount(crate_x, crate_y, global.crates);
  if (!crate.chosen) return;
  // The return at zero crates, further up, keeps this count from falling below zero.
  global.crates -= 1;
  instance_create<ob_crate>(0, 0);
  click();
}

// ---- the room's looks

constexpr int last_free_garage = 2, last_garage = 4;

static void offer_premium_garages() {
  constexpr price diamonds = {0, 10};
  if (!affordable(diamonds)) return tell("ATTENTION###You need 10 diamonds to purchase#all Premium Garages", 16);
  ask({.text_i = 15, .text = "ATTENTION##Buy Premium Garages?##Cost 10 Diamonds", .cost = diamonds, .yes = [] {
         global.premium_garage = 1;
       }});
}

void ob_title_menu::garage_switch() {
  // on wide screens it makes room for the tabs
  const real top = board_bottom() - (global.isWidescreen ? 52 : 80);
  const auto pressed = [&](real left, real right) { return press_on(*this, touched_at({left, top, right, top + 32})); };
  const auto draw = [&](real frame, real at_x, colour tint) {
    draw_sprite_ext(sp_garage_switch, frame, at_x, top, 1, 1, 0, tint, 1);
  };
  if (pressed(15, 51).chosen) {
    garage_menu = !garage_menu;
    click(snd_toggle);
  }
  draw(0, 15, garage_menu ? c_gray : c_white);
  if (!garage_menu) return;

  const real last = global.premium_garage ? last_garage : last_free_garage;
  if (!global.premium_garage) {
    draw_sprite(sp_garage_switch_button, 0, 55, top);
    if (pressed(176, 224).chosen) {
      click(snd_tick);
      offer_premium_garages();
    }
  }
  // The old number is kept so that only a real change clicks: at 2 without the premium garages,
  // one more gives 3, is clamped to 2 and stays silent.
  const real before = global.garage_set;
  global.garage_set += real(pressed(132, 163).chosen) - pressed(56, 90).chosen;
  global.garage_set = clamp(global.garage_set, 0, last);
  if (global.garage_set != before) click(snd_tick);
  draw(1, 55, global.garage_set == 0 ? c_gray : c_white);
  draw(2, 55, global.garage_set == last ? c_gray : c_white);
  draw(3 + global.garage_set, 55, c_white);
}
