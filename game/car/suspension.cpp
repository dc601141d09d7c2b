// Air suspension, and a body so low that it scrapes the road.
#include "game/car/ob_car.h"
#include "game/global.h"
#include "game/rooms.h"

constexpr real first_air_part = 16;
constexpr real long_press = 15;

// Starts the hiss over at the given loudness. move_suspension fades it out through car_bag_gain
// once the body has nearly settled.
void ob_car::hiss_of_bags(real loudness) {
  car_bag_gain = loudness;
  if (audio_is_playing(snd_bags)) audio_stop_sound(snd_bags);
  audio_sound_gain(snd_bags, car_bag_gain, 3);
  audio_play_sound(snd_bags, 0, false);
}

// V lowers, B raises: a tap by one level, a long press all the way.
void ob_car::move_suspension() {
  if (global.tuning) car_y_bag = fitted().drop;
  bagged = suspension_part >= first_air_part;
  if (!bagged) return;

  // Levels count downwards: 0 is the highest stance, car_y_origin the lowest this part allows.
  car_y_origin = fitted().drop_max;
  bool at_an_end = car_y_bag == car_y_origin || car_y_bag == 0;
  real speed = at_an_end ? 0.15 : 0.25;

  bool can_sink = car_y_bag != car_y_origin, can_rise = car_y_bag != 0;
  bool sinking = keyboard_check('V') && can_sink, rising = keyboard_check('B') && can_rise;
  if (sinking || rising) {
    // Fifteen steps of holding fill the timer, and the next one jumps to the end. There can_sink
    // or can_rise turns false, so holding on does nothing more.
    if (car_bag_timer < long_press) {
      car_bag_timer += 1;
    } else {
      hiss_of_bags(0.7);
      car_y_bag = sinking ? car_y_origin : real(0);
      car_bag_timer = 0;
      speed = 0.15;
    }
  }
  bool sink = keyboard_check_released('V'), rise = keyboard_check_released('B');
  if (sink || rise) {
    // After a long press the level is already at its end, so letting go doesn't count as a tap as
    // well.
    sink = sink && car_y_bag != car_y_origin;
    rise = rise && car_y_bag != 0;
    if (sink || rise) {
      hiss_of_bags(0.5);
      car_y_bag += sink ? 1 : -1;
    }
    car_bag_timer = 0;
  }
  car_y_bag = clamp(car_y_bag, 0, car_y_origin);
  // The body covers a share of the remaining way in each step: from 0 towards 4 at 0.25 it reaches
  // 1, then 1.75.
  car_y = car_y_lerp = lerp(car_y_lerp, car_y_bag, speed);

  if (abs(car_y_lerp - car_y_bag) <= 0.25 && audio_is_playing(snd_bags)) {
    if (car_bag_gain == 0) audio_stop_sound(snd_bags);
    else car_bag_gain -= 0.1;
    audio_sound_gain(snd_bags, car_bag_gain, 0);
  }
}

// Sets up sparks and sound from the speed over ground, then runs or stops both. At a force of 100
// sparks fly at 13 to 15, four in a step, and the pitch is 0.9.
void ob_car::scrape() {
  real force = abs(ground_speed());
  real speed = round(0.1 * force) + 3;
  part_type_speed(global.pt_sparks, speed, speed + 2, 0, 0);
  if (xspeed > 0) part_type_direction(global.pt_sparks, 171, 180, 0, 1);
  else part_type_direction(global.pt_sparks, 0, 9, 0, 1);
  part_system_position(global.sparks, x, y);
  part_emitter_region(global.sparks, global.pe_sparks, -25, 27, 10, 14, ps_shape_rectangle, ps_distr_gaussian);

  if (force > 1 && car_y >= scraping && !parked()) {
    part_emitter_stream(global.sparks, global.pe_sparks, global.pt_sparks, round(0.03 * force) + 1);
    audio_sound_pitch(snd_scrape, clamp(0.004 * force + 0.5, 0.5, 2));
    audio_sound_gain(snd_scrape, car_y > 5.5 ? 1 : 0.75, 0);
    if (!audio_is_playing(snd_scrape)) audio_play_sound(snd_scrape, 0, true);
  } else {
    // The stream goes on by itself once set, so it has to be set to 0 here.
    if (audio_is_playing(snd_scrape)) audio_stop_sound(snd_scrape);
    part_emitter_stream(global.sparks, global.pe_sparks, global.pt_sparks, 0);
  }
}
