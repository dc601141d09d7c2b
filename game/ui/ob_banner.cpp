#include "game/ui/ob_banner.h"

#include "game/global.h"
#include "game/layers.h"
#include "game/rooms.h"
#include "game/util/shapes.h"

OBJECT(ob_banner);

namespace {
constexpr real over_everything = layers::front + 8;
constexpr real noses = 36;     // left of the middle, at the start of a race
constexpr real strip_y = 270;  // in the room: below the start lights, however high the screen

void play_sound(real si) {
  for (auto& line : banner_lines) {
    const sound heard = room == rm_title ? line.in_garage : line.heard;
    if (line.frame == si && heard) audio_play_sound(heard, 1, false);
  }
}
}  // namespace

void show_banner(real si) {
  global.si = si;
  if (!instance_exists<ob_banner>()) instance_create<ob_banner>(0, 0);
  first<ob_banner>().words.clear();
}

void show_banner(const std::string& words) {
  show_banner(banner::empty_strip);
  first<ob_banner>().words = words;
  audio_play_sound(snd_banner, 1, false);
}

void ob_banner::create() {
  alpha = 3;
  yscale = 0.25;
  if (instance_exists<ob_complete>()) depth = over_everything;
  play_sound(global.si);
  if (instance_exists<ob_inappstore>()) {
    depth = over_everything;
    global.module_set_details = 1;
  }
}

// The next one may slide in over it; there is one message for both.
bool ob_banner::is_newest() const {
  const ob_banner* newest = this;
  for (auto& banner : all<ob_banner>()) newest = &banner;
  return newest == this;
}

void ob_banner::draw() {
  if (global.carshop) alpha -= 0.05;
  if (room == rm_title || room == rm_partshop) alpha -= 0.1;
  alpha -= 0.05;
  if (yscale < 1) yscale += 0.25;

  texture_set_interpolation(false);
  const bool racing = here().race && !instance_exists<ob_complete>();
  const bool empty_lane = racing && room == rm_drag;  // on the street there may be traffic
  const real height =
      empty_lane ? strip_y : view_yview + view_hview * 0.5 - (instance_exists<ob_inappstore>() ? 15 : 60);
  real middle = view_xview + view_wview * 0.5;
  if (racing) {  // beside the cars, for the rival is just being introduced; it comes in from the right
    const real left = middle - noses, right = view_xview + view_wview, half = sprite_get_xoffset(sp_racebanner);
    const real away = (right - left) * power(clamp((alpha - 2.5) * 2, 0, 1), 2);
    draw_sprite_ext(sp_racebanner, banner::leaning_strip, left + away + half, height, 1, 1, 0, c_white, alpha);
    middle = (left + right) * 0.5 + away;
  } else {
    const real width = max(view_wview / sprite_get_width(sp_racebanner), 1);  // from edge to edge, also on wide screens
    draw_sprite_ext(sp_racebanner, banner::empty_strip, middle, height, width, yscale, 0, c_white, alpha);
  }
  if (!words.empty()) {
    draw_set_font(fnt_medpixel);
    draw_set_halign(fa_center);
    draw_set_alpha(clamp(alpha - 0.5, 0, 1));
    draw_text_shadow(middle, height - 10, words, c_white, c_black);
    draw_set_alpha(1);
  } else if (alpha > 0.5 && is_newest()) {
    draw_sprite_ext(sp_racebanner, global.si, middle, height, 1, 1, 0, c_white, alpha - 0.5);
  }

  if (alpha <= 0) {
    // a street battle begins when its announcement has ended
    if (global.si == banner::go && global.streetbattle) global.street_battle_start = 1;
    instance_destroy();
  }
}
