// The one pointer, mouse or first touch, as buttons see it: in room coordinates. And what is heard when one answers.
#pragma once
#include "game/objects.h"
#include "runner/input.h"

inline bool pointer_in(real x1, real y1, real x2, real y2) {
  return point_in_rectangle(mouse_x(), mouse_y(), x1, y1, x2, y2);
}
// the edges don't count
inline bool pointer_within(real x1, real y1, real x2, real y2) {
  return mouse_x() > x1 && mouse_x() < x2 && mouse_y() > y1 && mouse_y() < y2;
}
inline bool pointer_pressed() { return mouse_check_button_pressed(mb_left); }
inline bool pointer_held() { return mouse_check_button(mb_left); }
inline bool pointer_let_go() { return mouse_check_button_released(mb_left); }

inline void click(sound s = snd_button_light) { audio_play_sound(s, 0, false); }
