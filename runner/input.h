// Keys, mouse, touches and the window. Read once a step; the same for everybody until its end.
#pragma once
#include "runner/maths.h"

enum { mb_any = -1, mb_none = 0, mb_left = 1, mb_right = 2, mb_middle = 3 };
enum {
  vk_nokey = 0,
  vk_anykey = 1,
  vk_backspace = 8,
  vk_enter = 13,
  vk_shift = 16,
  vk_control = 17,
  vk_alt = 18,
  vk_escape = 27,  // with a phone's back key; answers for vk_backspace, too
  vk_space = 32,
  vk_pageup = 33,
  vk_left = 37,
  vk_up = 38,
  vk_right = 39,
  vk_down = 40,
  vk_delete = 46,
  vk_numpad1 = 97,
  vk_numpad2 = 98,
  vk_f1 = 112,
  vk_f2 = 113,
  vk_f12 = 123,
  vk_lshift = 160,
  vk_lcontrol = 162,
  vk_rcontrol = 163
};

// in room coordinates, through the view as it stands when asked
real mouse_x();
real mouse_y();
real device_mouse_x(real device);
real device_mouse_y(real device);
real device_mouse_raw_x(real device);  // window pixels
real device_mouse_raw_y(real device);
bool device_is_finger(real device);  // else a mouse
bool mouse_check_button(real button);
bool mouse_check_button_pressed(real button);
bool mouse_check_button_released(real button);
bool device_mouse_check_button(real device, real button);
bool device_mouse_check_button_pressed(real device, real button);
bool device_mouse_check_button_released(real device, real button);
bool keyboard_check(real key);
bool keyboard_check_pressed(real key);
bool keyboard_check_released(real key);
bool keyboard_check_direct(real key);  // the real key only
// Who takes the keyboard hears it alone until the end of the next step: nobody else sees a key, but for Shift, Ctrl,
// Alt and F12. Ask in every step. Repeated keys are told each time.
struct typing {
  std::string text;
  std::vector<int> keys;
  bool has(int key) const;
};
const typing& keyboard_take();
real virtual_key_add(real x, real y, real w, real h, real key);  // GUI coordinates
void virtual_key_delete(real index);

enum { os_windows = 0, os_macosx = 1, os_ios = 3, os_android = 4 };  // every desktop counts as Windows, Linux too
extern real os_type;
bool os_is_paused();
std::string os_get_region();
std::string os_get_language();
real device_get_tilt_y();
real device_get_tilt_z();
real display_get_orientation();
real display_get_width();
real display_get_height();
real window_get_width();
real window_get_height();
void window_limit_picture(real widest);  // width by height: a wider window is black beside it; 0 = it fills any window
void window_set_size(real w, real h);
void window_set_fullscreen(real on);
bool window_get_fullscreen();
bool window_close_requested();
void window_keep_open();   // the game asks the player first
bool told_to_end();        // by the system, which waits for nobody's answer
bool window_size_given();  // a start option fixed it
void display_set_gui_size(real w, real h);
real display_get_gui_width();
real display_get_gui_height();
bool clipboard_has_text();
std::string clipboard_get_text();
void clipboard_set_text(const std::string& t);

// What the boxes of the layer see while they hold the input: window pixels, real keys and typed text.
struct box_input {
  real x, y;
  bool pressed = false, held = false, released = false;  // left button or first touch
  std::vector<int> keys;                                 // pressed since the last look, by the codes above
  std::string typed;
};
const box_input& input_for_boxes();
std::vector<int> keys_changed();  // all that are held, were pressed or let go in this step
int wheel_turns();                // above 0: up
void input_wait();                // sleeps until the system has something to say
void window_size_is_given(bool given);
void input_clear();      // nothing is held, nobody asked to close
void input_read();       // the runner, once a step
void input_set_aside();  // a box that blocks reads input in a loop of its own, between these two
void input_bring_back();

// The real devices, in window pixels. The window's events arrive here, and so does what a test plays.
void raw_pointer(int device, real x, real y, bool finger = false);
void raw_button(int device, int button, bool down);
void raw_key(int key, bool down);
void raw_text(const std::string& typed);
void raw_wheel(int steps);  // above 0: up
void raw_close();
void raw_end();
int key_by_name(const std::string& name);  // "right", "space", "a", "f1"; 0 when there is none
