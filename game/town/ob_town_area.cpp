/*
 * Plays the town sound louder the nearer the car comes to club_x_pos, passes the car a value to
 * match, and sets the view and the far backgrounds anew each step.
 */
#include "game/town/ob_town_area.h"

#include "game/car/ob_car.h"
#include "game/global.h"

OBJECT(ob_town_area);

constexpr real club_x_pos = 912;
constexpr int fades_in = 120;  // milliseconds

void ob_town_area::create() {
  global.night = 1;
  audio_play_sound(snd_town, 0, true);
  audio_sound_gain(snd_town, 0, 0);
}

void ob_town_area::step() {
  view_yview = 90 - round((view_hview - global.base_h) * 0.8);
  background_x[0] = view_xview;
  background_x[3] = view_xview * 0.85;
  background_x[4] = view_xview * 0.25;

  if (instance_exists<ob_car>()) {
    auto& car = first<ob_car>();
    // At 912 this is 1, at 456 or 1368 it is 0.5, and from 0 or 1824 outwards it stays 0.
    town_sound_g = clamp(1 - abs(car.x - club_x_pos) / club_x_pos, 0, 1);
    car.drown(1 - 0.5 * town_sound_g);
  }
  if (global.back) audio_sound_gain(snd_town, 0, fades_in);
  else audio_sound_gain(snd_town, clamp(town_sound_g - 0.1, 0, 0.8), 0);
}

void ob_town_area::room_end() { audio_stop_sound(snd_town); }

void ob_town_area::draw() {
  draw_top_bar(1);
  notice_money();
  draw_counters(global.money, 1);
}
