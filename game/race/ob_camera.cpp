/*
 * Moves the menu's view after the car and lays the night skyline around it. follow_car chooses
 * camera_x and the sway camera_xx, step adds them up in camera_x1, and begin_step of the next
 * frame eases current_camera_x towards that sum, from which the view and the backgrounds are
 * placed. So a change in follow_car reaches the screen later and softened.
 */
#include "game/race/ob_camera.h"

#include "game/car/ob_car.h"
#include "game/global.h"
#include "game/race/ob_tune_buttons.h"
#include "game/util/ease.h"

OBJECT(ob_camera);

constexpr int parking_place = 446, sway = 20;
constexpr int roofs = 140;  // above the lower edge
constexpr int lowest = 55;  // or on flat screens the top bar would cut through the shops' signs

void ob_camera::create() {
  randomize();
  offset_random1 = irandom(1000);
  offset_random2 = irandom(1000);
}

void ob_camera::begin_step() { glide(current_camera_x, camera_x1, update_speedc); }

void ob_camera::step() {
  // A screen 40 higher than the base gives -20 + 22 = 2; one 100 lower would give 72 and is held
  // at 55.
  camera_y = min(round((global.new_base_h - global.base_h) * -0.5) + 22, lowest);
  camera_x1 = camera_x + camera_xx;
  view_xview = (global.new_base_w - view_wview) * 0.5 + current_camera_x;
  view_yview = camera_y;
  view_wview = global.new_base_w / 2;
  view_hview = global.new_base_h / 2;
  global.night = 1;

  set_skyline();
  if (camera_x < 20) camera_x += 2;
  if (instance_exists<ob_car>()) follow_car();

  if (searching()) timer_p += 0.1;
  if (timer_p == 6) {
    global.found_player = 1;
    timer_p = 0;
  }
}

bool ob_camera::searching() const {
  return global.search_player && !global.found_player && first<ob_tune_buttons>().menu_online;
}

void ob_camera::set_skyline() {
  const auto scale = [](int slot, real by) { background_xscale[slot] = background_yscale[slot] = by; };
  const auto put = [](int slot, real at_x, real at_y) {
    background_x[slot] = at_x;
    background_y[slot] = at_y;
  };
  background_index[0] = bg_night;
  put(0, view_xview, view_yview - 10);
  background_x[1] = view_xview;
  put(2, current_camera_x + offset_random1, back_y);
  put(3, view_xview - 196, back_y - 4);
  put(4, 0.75 * current_camera_x - 40 + offset_random2, 8);
  put(5, view_xview, 2);
  const real sky = background_get_height(bg_night) * 0.25 - 10;  // what is seen of it
  // With 90 of the sky seen and 160 to cover, ceil makes it 2 and the scale 0.5.
  scale(0, 0.25 * max(1, ceil((view_hview - roofs) / sky)));     // one sky reaches down to the roofs
  scale(2, 0.25);
  for (int slot = 3; slot < 8; slot++) scale(slot, 0.5);
  for (int slot : {0, 3, 5}) background_alpha[slot] = 0.5;
}

void ob_camera::follow_car() {
  auto& car = first<ob_car>();
  if (car.x >= parking_place) car.stop_at(parking_place);
  if (car.xspeed == 0 && car.x > 380) {
    camera_xx = camera_xx_r == 1 ? camera_xx + camera_speed : camera_xx_r == 2 ? camera_xx - camera_speed : real(0);
    if (camera_xx > sway) camera_xx_r = 2;
    if (camera_xx == -sway) camera_xx_r = 1;
    // A roll of 0 keeps the camera still, and the next step rolls again.
    if (camera_xx == 0) camera_xx_r = irandom(2);
  } else {
    camera_xx = camera_xx_r = 0;
  }

  const real behind_car = round(car.x - view_wview);
  // With the car at 446 and a view 400 wide, camera_x is 46, or 196 once a player is found. Until
  // it has passed -50 it comes in at its own pace of 2 a step.
  if (global.found_player) camera_x = behind_car + 150;
  else if (camera_x <= behind_car ? camera_x > -50 : camera_x > 10) camera_x = behind_car;
}

void ob_camera::room_start() { global.found_player = 0; }
void ob_camera::room_end() { global.found_player = 0; }

void ob_camera::draw_gui() {
  if (!searching()) return;
  display_set_gui_size(view_wview, view_hview);
  draw_set_font(fnt_medpixel);
  draw_set_colour(c_white);
  draw_set_halign(fa_left);
  // One dot at first and one more for each 2 of timer_p, so 4.5 shows three.
  draw_text(16, 16, "Finding Player" + std::string(1 + int(timer_p / 2), '.'));
}
