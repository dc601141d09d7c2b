// Horn, hazard lights, and a driver who falls asleep.
#include "game/car/ob_car.h"
#include "game/global.h"
#include "game/rooms.h"

constexpr real awake_for = 300, breath = 30;

// Each press also switches the hazard lights over, since blink_hazards follows `h`. Letting go
// silences the horn even when a press would be ignored.
void ob_car::use_horn() {
  if (keyboard_check_pressed('H') && !instance_exists<ob_complete>()) {
    h = !h;
    audio_play_sound(sfx_horn, 19, false);
    global.horn = 1;
  }
  if (keyboard_check_released('H')) global.horn = 0;
}

void ob_car::blink_hazards() {
  if (!h) {
    hazards = 0;
    return;
  }
  // `h2` is the direction: 0 brightens, 1 dims. It turns just past 1 and just below 0, giving a
  // soft pulse.
  if (h2 == 0) {
    hazards += 0.1;
    if (hazards > 1) h2 = 1;
  }
  if (h2 == 1) {
    hazards -= 0.1;
    if (hazards < 0) h2 = 0;
  }
}

void ob_car::doze_off() {
  enum { awake, idle, asleep };
  bool touched = mouse_check_button(mb_any) || keyboard_check(vk_anykey);
  if (touched || !here().race) zzz = awake;
  else if (xspeed == 0 && zzz == awake) zzz = idle;

  if (zzz == idle) {
    if (zzz_count < awake_for) zzz_count += 1;
    else zzz = asleep;
  }
  if (zzz == asleep) {
    // Sleep begins with the count at 300, so this first step sets it to 0. From then on the text
    // changes every 31 steps: z, zz, zzz and back to z.
    zzz_count += 1;
    if (zzz_count > breath) zzz_count = 0;
    if (zzz_count == breath) zzz_s.resize(zzz_s.size() % 3 + 1, 'z');
  }
  if (zzz == awake) {
    zzz_s.assign(1, 'z');
    zzz_count = 0;
  }
}
