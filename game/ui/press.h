// The one way to press a button. It answers only to a press that began on it, when it had come to rest, and only while
// nothing modal lies in front of whoever it belongs to. Each finger presses for itself.
//
//   const press back = press_on(*this, {left, top, right, bottom});
//   tint = back.down ? c_gray : c_white;
//   if (back.chosen) leave();
//
// Ask in every step in which the button can be seen, with the place where it is drawn, in room coordinates. Where two
// overlap, the one that asks first gets the press.
#pragma once
#include "game/objects.h"
#include "runner/input.h"

struct press {
  bool down = false;    // the finger is on it
  bool began = false;   // in this step: for what acts at once
  bool chosen = false;  // it was let go there: the button acts
  real steps;           // how long it has been held, wherever the finger is now
  int finger = -1;      // for device_mouse_x and the like; -1 = nobody's
};
press press_on(const instance& owner, box area);

// Who lies in front of others says so beside his OBJECT line, with a place from layers.h: whoever stands further back
// waits until he is gone, or not `open` any more.
struct in_front {
  in_front(
      const object_kind& kind, int place, bool (*open)() = [] { return true; });
};

// Something modal lies in front of it, or a menu is pulled out: it doesn't answer, to keys neither.
bool covered(const instance& owner);
// Escape (vk_backspace), Enter or another key went down, and it's meant for this one. A box with a text field hears all
// keys alone, see keyboard_take.
bool key_on(const instance& owner, int key);

// what is heard when a button answers
inline void click(sound s = snd_button_light) { audio_play_sound(s, 0, false); }
