#include "game/race/ob_hud.h"

#include "game/car/difficulty.h"
#include "game/car/ob_car.h"
#include "game/global.h"
#include "game/layers.h"
#include "game/race/ob_complete.h"
#include "game/rooms.h"
#include "game/ui/ob_banner.h"
#include "game/ui/press.h"
#include "game/util/ease.h"
#include "game/util/format.h"

OBJECT(ob_hud);
static const in_front of_others(kind_of<ob_hud>, modal::race_menu, [] { return bool(first<ob_hud>().out); });

namespace {
constexpr real result_after = 400;  // of tmr
constexpr real end_sound = 400, end_timer = 600, false_start_end = 500;
constexpr real sweep = 265, sweep_step = 5;  // degrees that the needles turn when the race is entered
}  // namespace

void ob_hud::create() {
  gear_glow = 1;
  pedal_c = c_white;
  nos_enabled = global.car_s[global.car_sel].nos_hp > 0;
  nos_gauge_timer = tire_gauge_timer = 30;
  shifter_help_offset = 20;
  shifter_help_on = shifter_help_dir = 1;
  global.street_battle_hp_left = global.street_battle_hp_right = 100;
  global.street_battle_start = 0;
  gui_width = view_wview;
  gui_height = view_hview;
  gui_set_w = view_wview / global.zoom;
  gui_set_h = view_hview / global.zoom;

  start_folded(menu_row);

  global.timer = 0;
  global.rtimer = global.ctf ? 90 : 5;
  global.press_gas = global.press_brake = 0;

  if (global.rim_blur) {
    particle_a_set = global.night ? 0.45 : 0.7;
    particles = part_system_create();
    part_system_automatic_draw(particles, false);
    part_system_position(particles, view_xview, view_yview);
    partTypeBlossom = part_type_create();
    part_type_sprite(partTypeBlossom, sp_action_line, false, false, true);
    part_type_orientation(partTypeBlossom, 180, 180, 0, 0, false);
    part_type_direction(partTypeBlossom, 180, 180, 0, 0);
    part_type_speed(partTypeBlossom, 5, 6, 0.1, 0);
    part_type_size(partTypeBlossom, 0.75, 1.5, 0, 0);
    part_type_life(partTypeBlossom, 340, 430);
    part_type_alpha2(partTypeBlossom, 0.4, 0);
  }
}

void ob_hud::begin_step() {
  slide();
  glide(current_needle_r, needle_r, 0.5);
}

void ob_hud::step() {
  const bool over = global.finish && global.ai_finish;
  depth = over ? layers::hub : layers::race_display;
  global.press_gas = global.press_brake = 0;  // the car has read them

  const bool won = global.win == 1 && !global.falsestart;
  if (tmr == end_sound) {
    const sound ending = won ? sfx_win : sfx_lose;
    audio_sound_gain(ending, 1, 0);
    audio_play_sound(ending, 0, false);
  }
  tmr = over ? min(tmr + 10, end_timer) : real(0);
  first<ob_car>().finish_race(tmr);
  tmr2 = global.falsestart ? tmr2 + 10 : real(0);
  // after a false start nobody arrives, and a dead car never does
  const auto& car = first<ob_car>();
  const bool over_already = tmr2 > false_start_end;
  const bool dead = room == rm_drag && global.ai_finish && car.broken_engine && car.xspeed < 1;
  if (!global.finish && (over_already || dead)) global.finish = 1, global.timer = no_time;
  if (!global.ai_finish && over_already) global.ai_finish = 1, global.timer2 = no_time;

  const bool loading = instance_exists<ob_loading>();
  if (global.streetrace && !loading && global.rtimer > 0) global.rtimer -= 1 / room_speed;
  if (global.rtimer <= 0) {
    global.streetrace = global.rtimer = 0;
    if (global.ctf && !loading) end_flag_race();
  }

  if (needle_check_on) {
    if (needle_check < sweep) needle_check += sweep_step;
    else needle_check_on = 0;
  } else if (needle_check > 0) {
    needle_check -= sweep_step;
  }
}

// When everybody stands where this step leaves him
void ob_hud::end_step() {
  if (auto& car = first<ob_car>(); instance_exists<ob_car>() && global.go)  // a burnout is no speed
    mph_clock = max(mph_clock, abs(round(car.xspeed * mph_of_speed)));
  if (global.ctf) earn_by_flag();
  end_race();
}

// Whoever carries the flag is paid for every step that the clock runs.
void ob_hud::earn_by_flag() {
  if (first<ob_car>().flag && global.streetrace)
    money_earned_ctf = clamp(money_earned_ctf + max(global.money_lvl, 1) * 0.51 * difficulty().pay(), 0, 68500);
}

// He reads what he has earned before the picture fades.
void ob_hud::end_flag_race() {
  if (!ctf_over) {
    ctf_over = 1;
    global.winnings += round(money_earned_ctf);
    global.save = 1;
    show_banner("YOU EARNED $" + string_thousands(round(money_earned_ctf)));
  } else if (!instance_exists<ob_banner>()) {
    global.ctf = 0;
    global.back = 1;
  }
}

void ob_hud::end_race() {
  if (!(global.finish && global.ai_finish)) {
    alpha = 0;
    return;
  }
  if (tmr > result_after) {
    if (alpha < 0.5) alpha += 0.1;
    if (!instance_exists<ob_complete>()) instance_create<ob_complete>(0, 0);
  }
  if (first<ob_complete>().player_win && !instance_exists<ob_confetti>()) {
    instance_create<ob_confetti>(0, 0);
    show_debug_message("confetti made");
  }
}

void ob_hud::room_start() { needle_check_on = 1; }
// What was played behind the board makes way for the next room's music.
void ob_hud::room_end() {
  for (sound ending : {sfx_win, sfx_lose}) audio_sound_gain(ending, 0, 500);
}

void ob_hud::destroy() { remove_touch_keys(); }

// The pedals, levers and switches of the display press the keys that the car reads.
void ob_hud::add_touch_keys() {
  if (global.stop_pedal && (vk_init || os_type != os_android)) {
    if (button_settings) remove_touch_keys();
    return;
  }
  vk_init = 1;
  const real w = gui_width, h = gui_height;
  const bool lever_right = global.shifter_pos == 0;

  add_touch_key(w - 60, h - 100, 59, 100, vk_right);  // gas
  // lanes, on the side away from the lever
  if (room != rm_drag && (!global.tilt || os_type == os_windows)) {
    const real key_x = lever_right ? real(0) : w - 100;
    const bool above_switch = lever_right && nos_enabled;
    const real top = max(h - 300, nos_enabled ? 96 : 72);  // below the gauges
    const real reach = (h - (above_switch ? 122 : 100) - top) / 2;
    add_touch_key(key_x, top, 80, reach, vk_up);
    add_touch_key(key_x, top + reach, 80, reach, vk_down);
    const real arrow_x = lever_right ? real(50) : w - 50, idle = clamp(hud_alpha - 0.5, 0, 1);
    const auto arrow = [&](int key, real y, real size) {
      if (!button_settings && !instance_exists<ob_loading>())  // they would lie over its black cover
        draw_sprite_ext(sp_shifter, 1, arrow_x, y, 0.5, size, 0, c_white, keyboard_check(key) ? hud_alpha : idle);
    };
    arrow(vk_up, top + reach * 0.5, -0.5);
    arrow(vk_down, top + reach * 1.5, 0.5);
  }
  // clutch and brake, lower when the nitrous switch stands above them
  const real pedal = nos_enabled ? 60 : 80;
  if (nos_enabled) add_touch_key(4, h - 120, 60, 45, 'Y');
  add_touch_key(1, h - pedal, 60, pedal, 'C');
  add_touch_key(50, h - pedal, 60, pedal, vk_space);
  if (global.paddle_shift) {
    const real left = w / 2 - 185, right = w / 2 + 115;
    add_touch_key(lever_right ? right : left, h - 110, 70, 60, vk_shift);
    add_touch_key(lever_right ? left : right, h - 110, 70, 60, vk_control);
  }
  add_touch_key(w - 350, h - 70, 50, 70, 'H');
  add_touch_key(w - 150, h - 100, 50, 100, 'J');
  // air suspension
  add_touch_key(round(w / 2) - 30, h - 120, 30, 38, 'V');
  add_touch_key(round(w / 2), h - 120, 30, 38, 'B');
}

// Under the open menu there is none: a touch on it would change lanes, or press the clutch.
void ob_hud::add_touch_key(real x, real y, real w, real h, int key) {
  const bool covered_by_menu = button_settings && x < menu_width && y < current_button_y[0] + 21;
  const auto found = touch_keys.find(key);
  if (covered_by_menu && found != touch_keys.end()) {
    virtual_key_delete(found->second);
    touch_keys.erase(found);
  } else if (!covered_by_menu && found == touch_keys.end()) {
    touch_keys[key] = virtual_key_add(x, y, w, h, key);
  }
}

void ob_hud::fit_view() {
  gui_set_w = view_wview;
  gui_set_h = view_hview;
  remove_touch_keys();  // they have to move
}

void ob_hud::remove_touch_keys() {
  for (auto [key, index] : touch_keys) virtual_key_delete(index);
  touch_keys.clear();
}
