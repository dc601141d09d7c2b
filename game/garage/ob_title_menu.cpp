/*
 * Runs the garage's screens: step takes the input and moves fade, camera and bars, then draw lays
 * backdrop, lists, wallet and showroom over one another. Globals decide which screen's methods
 * run, and room_start turns a waiting go_carshop or go_garage into an open screen through enter.
 * Within step the fade must come before the camera, because it sets zoom_out, which move_camera
 * reads. feed_bars supplies the bars' values, while draw hides them and place_bar shows those that
 * are wanted.
 */
#include "game/garage/ob_title_menu.h"

#include "content/car_shapes.h"
#include "content/frames/menu.h"
#include "game/car/ob_car.h"
#include "game/garage/hub_board.h"
#include "game/garage/oStatBar.h"
#include "game/garage/ob_crate.h"
#include "game/garage/ob_parts.h"
#include "game/global.h"
#include "game/rooms.h"
#include "game/ui/press.h"
#include "game/util/ease.h"
#include "game/util/shapes.h"

OBJECT(ob_title_menu);

constexpr real list_height = 345;  // of the list's ground, which slides away upwards

void ob_title_menu::create() {
  // Others reach the garage through this pointer; ob_person reads the fade's alpha from it.
  hub = this;
  for (auto& b : bar) {
    b = instance_create<oStatBar>(20, 299);
    b->visible = 0;
  }
  bar[2]->less_is_better = true;
  instance_create<ob_part_panel>(0, 0);
  audio_stop_sound(snd_start);
}

void ob_title_menu::room_start() {
  if (!global.gamestart) global.title2 = 1;
  global.main_menu = 1;
  global.press_gas = 0;
  // If both requests are set, the garage wins. enter clears the two, so a later room start does
  // not repeat them.
  if (global.go_carshop || global.go_garage) enter(!global.go_garage);
}

void ob_title_menu::enter(bool dealer) {
  instance_create<ob_fade>(0, 0);
  global.go_carshop = global.go_garage = 0;
  garage = 1;
  global.carshop = dealer;
  empty_bars();
  if (dealer) open_dealer();
  if (!global.go_list.empty()) open_again(std::exchange(global.go_list, ""));
}

void ob_title_menu::begin_step() { glide(current_garage_yy, garage ? -list_height : real(0), 0.15); }

void ob_title_menu::step() {
  if (!global.start_game) return;  // the title's picture is up
  global.pay_winnings();
  global.rain = global.snow = 0;
  set_scene();

  // The dealer has no branch here, because showroom is called from draw.
  if (!garage) main_list();
  else if (!global.carshop && !global.tuning) garage_buttons();
  if (global.tuning) {
    part_icons();
    dyno_button();
    parts_arrows();
  }
  if (key_on(*this, vk_backspace)) one_level_back();

  fade();
  move_camera();
  feed_bars();
}

// The showroom has windows, and a sky behind them.
void ob_title_menu::set_scene() {
  // The first three background slots show only at the dealer's; elsewhere all six are switched
  // off.
  for (int slot = 0; slot < 6; slot++) background_visible[slot] = global.carshop && slot < 3;
  if (!global.carshop) return;
  background_index[0] = bg_sky;
  background_y[0] = -10;
  background_y[1] = -39;
  background_y[2] = 78;
  background_xscale[2] = background_yscale[2] = 0.5;
  background_hspeed[2] = -0.5;
}

// Escape. The way out of the room is up to ob_settings.
void ob_title_menu::one_level_back() {
  if (row_waits()) {
    click(snd_back);
    return back_to_row();
  }
  if (!global.tuning) return;
  // Each press undoes one level. With a list open below the "main" icons, the first closes the
  // list, the second returns to "main" and the third leaves the parts.
  if (!global.tune_edit && !tuning_fine && !tuning_reset && !tuning_help && part_menu == "main") return leave_parts();
  click(snd_back);
  if (global.tune_edit) close_list();
  else if (tuning_fine || tuning_reset || tuning_help) tuning_fine = tuning_reset = tuning_help = 0;
  else part_menu = "main";
}

// Two fades share alpha. For a race it climbs by 0.1 until the room changes at 1. For the parts it
// climbs by 0.2 to at least 1.3, then tune drops to 0 and it sinks by 0.1 a step.
void ob_title_menu::fade() {
  if (drag) {
    if (alpha < 1) alpha += 0.1;
    if (alpha >= 1) room_goto(rm_drag);
  }
  // Worked out before tune is cleared, so the view jumps closer one step later, when alpha is
  // still above 1 and the black hides the jump.
  zoom_out = !(global.tuning && !tune);
  if (tune) {
    if (alpha < 1.3) alpha += 0.2;
    else tune = 0;
  } else if (alpha > 0 && !drag) {
    alpha -= 0.1;
  }
  // Nine steps of 10 open the bars fully for a list, and nine close them again.
  s = clamp(s + (global.tune_edit ? 10 : -10), 0, 90);
}

void ob_title_menu::move_camera() {
  const real higher = global.new_base_h - global.base_h;
  if (global.carshop) {
    view_xview = 40;
    view_yview = 75 - round(higher);
    return;
  }
  // Half the width and height show the car twice as large.
  const real size = zoom_out ? 1 : 0.5, raised = round(higher * 0.5);
  view_wview = global.new_base_w * size;
  view_hview = global.new_base_h * size;
  global.night = !zoom_out;
  if (zoom_out) {
    view_xview = 72;
    view_yview = lerp(view_yview, 90 - raised, 0.9);
  } else {
    view_xview = global.custimize ? 202 : 186;
    const real roof = -shape_of(int(global.car_s[global.car_sel].car)).roof;
    real room_for_panels = global.isWidescreen ? -16 : 0;
    if (global.tune_edit) room_for_panels += 16;
    else if (global.dyno) room_for_panels -= 14 + max(roof - 40, 0);  // the instrument would hide a taller one
    view_yview = lerp(view_yview, 178 - raised + room_for_panels, 0.5);
  }
}

// They fill up anew: what they showed last, or elsewhere, would look like a gain or a loss.
void ob_title_menu::empty_bars() {
  for (auto& b : bar) b->current_percentage = b->current_percentage_g = b->current_percentage_b = 0;
}

// What the car has, and what it would have with the part that is tried.
void ob_title_menu::feed_bars() {
  constexpr real most_speed = 350, most_hp = 1600, most_weight = 6000, most_grip = 2000;
  auto &speed = *bar[0], &power = *bar[1], &weight = *bar[2], &grip = *bar[3];
  if (global.tuning) {
    const auto* part = shown_part();
    const auto& car = global.car_s[global.car_sel];
    const auto has = figures_of(car);
    // With no part, or one that cannot be fitted, both sets of figures are the same and the bars
    // show neither gain nor loss.
    with_it =
        part && can_fit(*part, global.car_sel) ? figures_of(with_part(*part, global.car_sel, global.rim_setup)) : has;
    speed.show(has.top_speed / most_speed, with_it.top_speed / most_speed);
    // Dividing by this equals multiplying by on_road / most_hp. With on_road at 0.8 the full bar
    // is 2000, so a power of 1000 fills half of it.
    const real full = most_hp / with_it.on_road;
    power.show(has.power * has.on_road / most_hp, with_it.power / full, (with_it.power + with_it.boost_power) / full);
    weight.show(has.weight / most_weight, with_it.weight / most_weight);
    grip.show(has.grip / most_grip, with_it.grip / most_grip);
  } else if (global.carshop) {
    speed.show(global.stopspeed / 300);
    power.show(global.shp / most_hp);
    weight.show(global.swieght / most_weight);
    grip.show(global.sgrip / most_grip);
  }
}

void ob_title_menu::place_bar(int n, real left, real top) {
  bar[n]->visible = 1;
  bar[n]->x = left;
  bar[n]->y = top;
}

// Each thing over the one before it.
void ob_title_menu::draw() {
  texture_set_interpolation(false);
  // The car is active only in the player's own garage. This stands before the early return so that
  // it holds behind the title's picture too.
  if (garage && !global.carshop) instance_activate_object<ob_car>();
  else instance_deactivate_object<ob_car>();
  if (!global.start_game) return;
  // Hidden anew in each frame; place_bar has to be called after this for a bar to be seen.
  for (auto& b : bar) b->visible = 0;
  {
    // The braces end the board's life before the wallet and the showroom are drawn.
    hub_board board;
    draw_backdrop();
    if (!garage) draw_main_list();
    else if (!global.carshop) draw_garage_bar();
    if (global.tuning) draw_parts_frame();
  }
  draw_wallet();
  if (global.carshop) showroom();
  if (drag) draw_darkness(alpha);
}

void ob_title_menu::draw_backdrop() {
  if (alpha > 0) {
    draw_set_alpha(min(alpha, 1));
    draw_set_colour(c_black);
    // alpha may exceed 1, hence the min above; the surplus only prolongs the black.
    draw_rectangle(0, 91, room_width, board_bottom(), false);  // the top bar stays as it is
    draw_set_alpha(1);
    draw_set_colour(c_white);
  }
  if (global.carshop) {
    constexpr int top = 42;
    draw_row_on(sp_dealership, 0, 0, 0, view_yview, top);
    draw_sprite(sp_dealership, 0, 0, top);
    gl += 0.5;
    draw_sprite(sp_glow, gl, view_xview + view_wview / 2, podium_y);
    return;
  }
  draw_sprite(sp_start, start::hall, 0, current_garage_yy);
  draw_sprite(sp_start, start::lower_edge, -40, board_bottom() - 375 + s);
}

void ob_title_menu::draw_wallet() {
  // Scales with the view, so the top bar keeps its size on the screen when the view is halved.
  const real size = view_wview / board_width;
  draw_set_alpha(1);
  draw_top_bar(size);
  // While a crate keeps its secret the new sum is not noticed, so the counter cannot give the
  // prize away.
  if (!instance_exists<ob_crate>() || !first<ob_crate>().keeps_secret()) notice_money();
  draw_counters(global.moneyprevious, size);
  draw_set_halign(fa_left);
}

// The list is closed first, while the globals still describe the open screen. Clearing them keeps
// the next room from starting in one.
void ob_title_menu::room_end() {
  close_list();
  global.tuning = global.dyno = global.custimize = global.carshop = global.night = 0;
}
