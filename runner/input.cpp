/*
 * Turns the events of mouse, touch, keyboard and window into a state that stays the same for one
 * step of the game. Events go through the raw_ functions into queues and waiting fields;
 * input_read, called once a step, takes from them and fills what the query functions answer from.
 * Real keys and touches on virtual ones are merged into one map there. Boxes get their own copy of
 * the input, and the game's is muted while one is open. A box that blocks within a step must call
 * input_set_aside before it reads and input_bring_back afterwards.
 */
#include "runner/input.h"

#include <SDL.h>

#include <algorithm>
#include <csignal>
#include <cstring>
#include <deque>
#include <map>

#include "runner/loop.h"
#include "runner/services.h"

namespace {
// A key or button. Changes wait in line and one is taken a step, so that a tap between two steps is seen in two.
struct switch_state {
  // Oldest first. Down and up between two steps leave {true, false}: the first read reports
  // pressed, the second released.
  std::deque<bool> waiting;
  bool held = false, pressed = false, released = false;
  bool muted = false;  // used in a box: the game sees nothing of it until it is let go

  void read(bool box_open) {
    pressed = released = false;
    if (box_open) {  // all of it was meant for the box
      // Jumps straight to the newest state and reports no edge. If the key is still down it
      // becomes muted, so closing a box with Enter doesn't also press Enter in the game.
      if (!waiting.empty()) held = waiting.back();
      waiting.clear();
      muted = held;
    } else if (!waiting.empty()) {
      bool down = waiting.front();
      waiting.pop_front();
      // A change to the state it already has is no edge. muted is still the old value here, so
      // letting go of a muted key reports no release; the line at the end then lifts the mute.
      if (down != held && !muted) (down ? pressed : released) = true;
      held = down;
      muted = muted && down;
    }
  }
  bool seen() const { return held && !muted; }
};
struct point {
  real x, y;
};
// Where a button went down or up is where the game sees the pointer in that step, however far it has moved on.
struct pointer_state : point {
  // The newest place reported by the device. The inherited x and y are what the game sees in this
  // step.
  point now;
  bool finger = false;
  switch_state buttons[4];
  // One place for each entry in the button's waiting queue. Both are filled together and shortened
  // together, or a click would be seen at the place of another one.
  std::deque<point> changes[4];

  void read(bool box_open) {
    // Starts from the newest place, then lets a button's change override it. If several buttons
    // change in one step, the place of the highest numbered one is used.
    static_cast<point&>(*this) = now;
    for (int b = 0; b < 4; b++) {
      if (box_open) changes[b].clear();
      if (!changes[b].empty()) {
        static_cast<point&>(*this) = changes[b].front();
        changes[b].pop_front();
      }
      buttons[b].read(box_open);
    }
  }
};
struct virtual_key {
  double left, top, right, bottom;  // shares of the window
  int key;
};
}  // namespace

// Device 0 is the mouse or the first finger, 1 to 4 are further fingers.
static pointer_state pointers[5];
static std::map<int, switch_state> real_keys;
static std::map<int, switch_state> keys;  // real and virtual together, as the game sees them
static std::map<int, virtual_key> virtual_keys;
static int next_virtual_key = 0;
static int wheel = 0, wheel_waiting = 0;
// The waiting one gathers events; input_read copies it to for_boxes, which then holds still for
// the step.
static box_input for_boxes, for_boxes_waiting;
static typing typed;  // for who has taken the keyboard
static bool keyboard_taken = false;
static bool close_asked = false, minimised = false, size_given = false;
// Of a type that a signal handler may write to.
static volatile std::sig_atomic_t end_asked = 0;
static real gui_width, gui_height;
// The size reported until there is a window, and whenever the window has none to give.
static real last_width = 1280, last_height = 720;

// the real devices

void raw_pointer(int device, real x, real y, bool finger) {
  if (device < 0 || device > 4) return;
  pointers[device].now = {x, y};
  pointers[device].finger = finger || device > 0;
  if (device == 0) for_boxes_waiting.x = x, for_boxes_waiting.y = y;
}
void raw_button(int device, int button, bool down) {
  if (device < 0 || device > 4 || button < mb_left || button > mb_middle) return;
  // The place stored with the change is the device's newest, so raw_pointer has to be called
  // before this for the same event.
  pointers[device].buttons[button].waiting.push_back(down);
  pointers[device].changes[button].push_back(pointers[device].now);
  if (button != mb_left || device != 0) return;
  (down ? for_boxes_waiting.pressed : for_boxes_waiting.released) = true;
  for_boxes_waiting.held = down;
}
void raw_key(int key, bool down) {
  real_keys[key].waiting.push_back(down);
  if (down) for_boxes_waiting.keys.push_back(key);
}
void raw_text(const std::string& typed) { for_boxes_waiting.typed += typed; }
void raw_wheel(int steps) { wheel_waiting += steps; }
void raw_close() { close_asked = true; }
void raw_end() { end_asked = 1; }

// Forgets input, virtual keys and the GUI size, but not the window's size or whether it is
// minimised. next_virtual_key also goes on counting, so an index from before can't delete a key
// added later.
void input_clear() {
  for (auto& p : pointers) p = {};
  real_keys.clear();
  keys.clear();
  virtual_keys.clear();
  for_boxes = for_boxes_waiting = {};
  typed = {};
  keyboard_taken = false;
  wheel = wheel_waiting = 0;
  gui_width = gui_height = 0;
  close_asked = false;
  end_asked = 0;
}

static int key_code(const SDL_Keysym& pressed) {
  const SDL_Keycode k = pressed.sym;
  // SDL sets the mask bit for keys without a character, such as arrows, so those are not taken for
  // foreign letters. A Cyrillic letter on the place of A gives 'A', while Latin layouts go by the
  // letter itself.
  const bool foreign = k > 127 && !(k & SDLK_SCANCODE_MASK);  // a Russian or Greek letter: its place tells ours
  if (foreign && pressed.scancode >= SDL_SCANCODE_A && pressed.scancode <= SDL_SCANCODE_Z)
    return pressed.scancode - SDL_SCANCODE_A + 'A';
  if (k >= SDLK_a && k <= SDLK_z) return k - SDLK_a + 'A';
  if (k >= SDLK_0 && k <= SDLK_9) return k;
  if (k >= SDLK_F1 && k <= SDLK_F12) return k - SDLK_F1 + vk_f1;
  if (k >= SDLK_KP_1 && k <= SDLK_KP_9) return k - SDLK_KP_1 + vk_numpad1;
  switch (k) {
    case SDLK_BACKSPACE: return vk_backspace;
    case SDLK_AC_BACK:
    case SDLK_ESCAPE: return vk_escape;
    case SDLK_RETURN:
    case SDLK_KP_ENTER: return vk_enter;
    case SDLK_SPACE: return vk_space;
    case SDLK_PAGEUP: return vk_pageup;
    case SDLK_DELETE: return vk_delete;
    case SDLK_LEFT: return vk_left;
    case SDLK_UP: return vk_up;
    case SDLK_RIGHT: return vk_right;
    case SDLK_DOWN: return vk_down;
    case SDLK_LSHIFT: return vk_lshift;
    // Right Shift gives the general code directly; left Shift has its own and reaches the general
    // one through general_key.
    case SDLK_RSHIFT: return vk_shift;
    case SDLK_LCTRL: return vk_lcontrol;
    case SDLK_RCTRL: return vk_rcontrol;
    case SDLK_LALT:
    case SDLK_RALT: return vk_alt;
    default: return 0;
  }
}
// left Shift, both Ctrl and Escape also answer for the general key
static int general_key(int key) {
  return key == vk_lshift                           ? vk_shift
         : key == vk_lcontrol || key == vk_rcontrol ? vk_control
         : key == vk_escape                         ? vk_backspace
                                                    : 0;
}
// heard by everybody even when somebody types
static bool changes_others(int key) {
  // While the keyboard is taken, input_read mutes the other keys. Escape is among the muted, as
  // its general key is Backspace.
  const int general = general_key(key);
  return key == vk_shift || key == vk_control || key == vk_alt || key == vk_f12 || general == vk_shift ||
         general == vk_control;
}

int key_by_name(const std::string& name) {
  static const std::map<std::string, int> names = {
      {"left", vk_left},      {"right", vk_right},    {"up", vk_up},
      {"down", vk_down},      {"space", vk_space},    {"enter", vk_enter},
      {"shift", vk_shift},    {"lshift", vk_lshift},  {"ctrl", vk_control},
      {"lctrl", vk_lcontrol}, {"rctrl", vk_rcontrol}, {"alt", vk_alt},
      {"escape", vk_escape},  {"back", vk_escape},    {"backspace", vk_backspace},
      {"delete", vk_delete},  {"pageup", vk_pageup},  {"num1", vk_numpad1},
      {"num2", vk_numpad2}};
  if (auto found = names.find(name); found != names.end()) return found->second;
  // Letters and digits have their capital character as code, so "a" gives 'A'. A lone "f" ends
  // here too and doesn't reach the function keys.
  if (name.size() == 1 && isalnum(static_cast<unsigned char>(name[0]))) return toupper(name[0]);
  if (name.size() > 1 && name[0] == 'f') {
    // "f5" gives vk_f1 + 4. "f13" is out of range and gives 0, like an unknown name.
    int n = atoi(name.c_str() + 1);
    if (n >= 1 && n <= 12) return vk_f1 + n - 1;
  }
  return 0;
}

static std::vector<SDL_FingerID> fingers(4, -1);  // touches 1 to 4; the first touch is the mouse
static void take(const SDL_Event& e) {
  switch (e.type) {
    case SDL_QUIT: raw_close(); break;
    case SDL_MOUSEMOTION: raw_pointer(0, e.motion.x, e.motion.y, e.motion.which == SDL_TOUCH_MOUSEID); break;
    case SDL_MOUSEBUTTONDOWN:
    case SDL_MOUSEBUTTONUP: {
      int button = e.button.button == SDL_BUTTON_LEFT    ? mb_left
                   : e.button.button == SDL_BUTTON_RIGHT ? mb_right
                                                         : mb_middle;
      // The place comes first, because raw_button stores it with the change.
      raw_pointer(0, e.button.x, e.button.y, e.button.which == SDL_TOUCH_MOUSEID);
      raw_button(0, button, e.type == SDL_MOUSEBUTTONDOWN);
      break;
    }
    case SDL_MOUSEWHEEL: raw_wheel(e.wheel.y); break;
    case SDL_FINGERDOWN:
    case SDL_FINGERUP:
    case SDL_FINGERMOTION: {
      // SDL turns the first finger into the mouse; the others become devices 1 to 4
      static SDL_FingerID first_finger = -1;
      // Stays set until that finger is lifted. Fingers still down then keep their devices, and the
      // next one to touch becomes the mouse.
      if (e.type == SDL_FINGERDOWN && first_finger == -1) first_finger = e.tfinger.fingerId;
      if (e.tfinger.fingerId == first_finger) {
        if (e.type == SDL_FINGERUP) first_finger = -1;
        break;
      }
      auto place = std::find(fingers.begin(), fingers.end(), e.tfinger.fingerId);
      // A finger gets a free slot when it goes down, and its slot tells its device: slot 0 is
      // device 1. With all four taken, a further finger is ignored until one lifts.
      if (place == fingers.end() && e.type == SDL_FINGERDOWN) place = std::find(fingers.begin(), fingers.end(), -1);
      if (place == fingers.end()) break;
      int device = int(place - fingers.begin()) + 1;
      // SDL gives touches as shares of the window: 0.5 in a window 1280 wide is 640.
      raw_pointer(device, e.tfinger.x * double(window_get_width()), e.tfinger.y * double(window_get_height()));
      if (e.type == SDL_FINGERDOWN) *place = e.tfinger.fingerId, raw_button(device, mb_left, true);
      if (e.type == SDL_FINGERUP) *place = -1, raw_button(device, mb_left, false);
      break;
    }
    case SDL_KEYDOWN:
    case SDL_KEYUP:
      // Repeats are kept from the game's key state but passed on to boxes, so that holding a key
      // there goes on acting.
      if (int key = key_code(e.key.keysym); key && !e.key.repeat) raw_key(key, e.type == SDL_KEYDOWN);
      if (e.type == SDL_KEYDOWN && e.key.repeat) for_boxes_waiting.keys.push_back(key_code(e.key.keysym));
      break;
    case SDL_TEXTINPUT: raw_text(e.text.text); break;
    case SDL_WINDOWEVENT:
      if (e.window.event == SDL_WINDOWEVENT_MINIMIZED) minimised = true;
      if (e.window.event == SDL_WINDOWEVENT_RESTORED || e.window.event == SDL_WINDOWEVENT_SHOWN) minimised = false;
      break;
  }
}

// Sleeps until an event comes, 250 milliseconds at most, and takes that one. What it brought
// becomes visible with the next input_read.
void input_wait() {
  SDL_Event e;
  if (SDL_WaitEventTimeout(&e, 250)) take(e);
}

// A box that blocks reads the devices in the middle of a step. The step then goes on with the input that it had, and
// the next one begins as if the box were still there.
static struct {
  pointer_state pointers[5];
  std::map<int, switch_state> real_keys, keys;
  int wheel = 0;
  bool box_was_open = false;
} aside;
// Call it before the box reads anything; what is copied here is what the rest of the step will see
// again.
void input_set_aside() {
  std::ranges::copy(pointers, aside.pointers);
  aside.real_keys = real_keys, aside.keys = keys, aside.wheel = wheel;
}
void input_bring_back() {
  // Puts back the state from before the box and leaves the device's present state as the one
  // waiting change. A key held before and let go in the box is held again until the step ends,
  // then goes up without a release, as the next read is masked.
  auto resume = [](switch_state& now, const switch_state& before) {
    bool down = now.waiting.empty() ? now.held : now.waiting.back();
    now = before;
    now.waiting.assign(1, down);
  };
  for (int d = 0; d < 5; d++) {
    point now = pointers[d].now;
    static_cast<point&>(pointers[d]) = aside.pointers[d];
    aside.pointers[d].now = now;
    for (int b = 0; b < 4; b++) {
      resume(pointers[d].buttons[b], aside.pointers[d].buttons[b]);
      // One place to go with the one waiting change, so both queues keep the same length.
      pointers[d].changes[b].assign(1, now);
    }
  }
  // A key first used in the box isn't in the saved map; the lookup makes an untouched state for
  // it.
  for (auto& [key, state] : real_keys) resume(state, aside.real_keys[key]);
  keys = aside.keys, wheel = aside.wheel;
  aside.box_was_open = true;
}

void input_read() {
  // Taking the flag clears it, so the masking after a blocking box lasts one step.
  bool box_was_open = std::exchange(aside.box_was_open, false);
  for (int d = 0; d < 5 && box_was_open; d++)
    raw_pointer(d, aside.pointers[d].now.x, aside.pointers[d].now.y, pointers[d].finger);
  SDL_Event e;
  while (SDL_PollEvent(&e)) take(e);

  bool masked = box_is_open() || box_was_open;
  for_boxes = for_boxes_waiting;
  // Presses, keys and text belong to one step and are emptied. The place and whether the button is
  // held carry over, since no event repeats them.
  for_boxes_waiting.pressed = for_boxes_waiting.released = false;
  for_boxes_waiting.keys.clear();
  for_boxes_waiting.typed.clear();
  wheel = masked ? 0 : wheel_waiting;
  wheel_waiting = 0;

  // Whoever wants the keyboard has to ask again in each step. The first call sets the flag, and
  // the text arrives with the next read.
  const bool taken = std::exchange(keyboard_taken, false);
  typed = {};
  if (taken && !masked) typed = {for_boxes.typed, for_boxes.keys};

  for (auto& p : pointers) p.read(masked);
  // A taken keyboard mutes keys just as an open box does, and they stay muted until let go.
  for (auto& [key, state] : real_keys) state.read(masked || (taken && !changes_others(key)));

  // what the game sees: a real key, or a touch on a virtual one
  std::map<int, bool> down;
  for (auto& [key, state] : real_keys) {
    // Joined with "or", since several sources can hold one key: with both Ctrl keys down, letting
    // go of one keeps vk_control held.
    down[key] |= state.seen();
    if (int general = general_key(key)) down[general] |= state.seen();
  }
  double w = double(window_get_width()), h = double(window_get_height());
  for (auto& [index, v] : virtual_keys)
    for (auto& p : pointers) {
      double px = double(p.x) / w, py = double(p.y) / h;
      // Right and bottom edges are outside, so a touch on the border of two neighbouring keys
      // presses just one.
      bool inside = px >= v.left && px < v.right && py >= v.top && py < v.bottom;
      down[v.key] |= inside && p.buttons[mb_left].seen();
    }
  // A key that has no source now, such as a deleted virtual one, is entered as up. Without this it
  // would stay held.
  for (auto& [key, state] : keys) down.try_emplace(key, false);
  for (auto& [key, now] : down) {
    auto& state = keys[key];
    // Edges come from comparing with the step before, after merging. When a box opens, held keys
    // go up without a release, so the game doesn't act on one that never happened.
    state.pressed = now && !state.held;
    state.released = !now && state.held && !masked;
    state.held = now;
  }
}

const box_input& input_for_boxes() { return for_boxes; }
// The result refers to shared text that the next input_read replaces.
const typing& keyboard_take() {
  keyboard_taken = true;
  return typed;
}
bool typing::has(int key) const { return std::ranges::count(keys, key) > 0; }

// Also lists keys that are merely held, in the order of their codes.
std::vector<int> keys_changed() {
  std::vector<int> out;
  for (auto& [key, state] : keys)
    if (state.held || state.pressed || state.released) out.push_back(key);
  return out;
}
int wheel_turns() { return wheel; }

// the pointer

static real to_room_x(real px) {
  const real window = window_get_width(), picture = picture_width(window.v, window_get_height().v);
  // The picture is centred, with equal bars left and right. In a window of 1280 with a picture 960
  // wide, a bar is 160, so px = 640 is 480 / 960, half the view's width. A pointer on a bar gives
  // a place outside the view.
  return view_xview + (px - (window - picture) / 2) / picture * view_wview;
}
static real to_room_y(real py) { return view_yview + py / window_get_height() * view_hview; }
static const pointer_state& device_state(real device) {
  // Answers for a device number outside 0 to 4: at no button, nothing pressed.
  static const pointer_state nobody_there;
  int d = int(device);
  return d >= 0 && d <= 4 ? pointers[d] : nobody_there;
}
real device_mouse_x(real device) { return to_room_x(device_state(device).x); }
real device_mouse_y(real device) { return to_room_y(device_state(device).y); }
real mouse_x() { return device_mouse_x(0); }
real mouse_y() { return device_mouse_y(0); }
real device_mouse_raw_x(real device) { return device_state(device).x; }
real device_mouse_raw_y(real device) { return device_state(device).y; }
bool device_is_finger(real device) { return device_state(device).finger; }

template <class Test>
static bool any_button(real device, real button, Test test) {
  const auto& buttons = device_state(device).buttons;
  if (button == mb_any) return test(buttons[1]) || test(buttons[2]) || test(buttons[3]);
  // The opposite of mb_any for the same test: asked for presses, it is true in a step where no
  // button went down, even if one is held.
  if (button == mb_none) return !(test(buttons[1]) || test(buttons[2]) || test(buttons[3]));
  int b = int(button);
  return b >= mb_left && b <= mb_middle && test(buttons[b]);
}
bool device_mouse_check_button(real device, real button) {
  return any_button(device, button, [](const switch_state& s) { return s.seen(); });
}
bool device_mouse_check_button_pressed(real device, real button) {
  return any_button(device, button, [](const switch_state& s) { return s.pressed; });
}
bool device_mouse_check_button_released(real device, real button) {
  return any_button(device, button, [](const switch_state& s) { return s.released; });
}
bool mouse_check_button(real button) { return device_mouse_check_button(0, button); }
bool mouse_check_button_pressed(real button) { return device_mouse_check_button_pressed(0, button); }
bool mouse_check_button_released(real button) { return device_mouse_check_button_released(0, button); }

// keys

template <class Test>
static bool any_key(std::map<int, switch_state>& from, real key, Test test) {
  int k = int(key);
  if (k == vk_nokey || k == vk_anykey)
    return (k == vk_anykey) == std::any_of(from.begin(), from.end(), [&](auto& entry) { return test(entry.second); });
  // find and not [], which would add an entry for each key asked about.
  auto found = from.find(k);
  return found != from.end() && test(found->second);
}
bool keyboard_check(real key) {
  // held is enough here: muted keys were already left out when input_read filled this map.
  return any_key(keys, key, [](const switch_state& s) { return s.held; });
}
bool keyboard_check_pressed(real key) {
  return any_key(keys, key, [](const switch_state& s) { return s.pressed; });
}
bool keyboard_check_released(real key) {
  return any_key(keys, key, [](const switch_state& s) { return s.released; });
}
bool keyboard_check_direct(real key) {
  // Asks the real keys and so leaves virtual ones out. That map has no merged general keys, hence
  // the extra questions about left and right.
  return any_key(real_keys, key, [](const switch_state& s) { return s.seen(); }) ||
         (key == vk_control && (keyboard_check_direct(vk_lcontrol) || keyboard_check_direct(vk_rcontrol))) ||
         (key == vk_shift && keyboard_check_direct(vk_lshift));
}
real virtual_key_add(real x, real y, real w, real h, real key) {
  double gw = double(display_get_gui_width()), gh = double(display_get_gui_height());
  // Kept as shares, so the key follows when the window is resized. In a GUI 320 wide, x = 160 and
  // w = 80 give 0.5 to 0.75. A GUI size set later doesn't move it.
  virtual_keys[next_virtual_key] = {double(x) / gw, double(y) / gh, double(x + w) / gw, double(y + h) / gh, int(key)};
  return next_virtual_key++;
}
void virtual_key_delete(real index) { virtual_keys.erase(int(index)); }
void virtual_keys_clear() { virtual_keys.clear(); }

// the device

real os_type = os_windows;
bool os_is_paused() { return minimised; }
static std::string locale_part(size_t from) {
  const char* names[] = {"LC_ALL", "LC_MESSAGES", "LANG"};
  // Takes the first variable of a form like "de_AT.UTF-8": from 0 gives "de", from 3 "AT". One
  // such as "C" is passed over for the next, and empty is the answer when none fits.
  for (const char* name : names)
    if (const char* text = getenv(name); text && strlen(text) >= 5 && text[2] == '_')
      return std::string(text).substr(from, 2);
  return "";
}
std::string os_get_region() { return locale_part(3); }
std::string os_get_language() { return locale_part(0); }
real device_get_tilt_y() { return 0; }
real device_get_tilt_z() { return 0; }
real display_get_orientation() { return 0; }

static void look_at_window() {
  int w = 0, h = 0;
  if (screen_window()) SDL_GetWindowSize(screen_window(), &w, &h);
  // A missing or zero size leaves the last good one, so the divisions by window size elsewhere
  // don't meet a zero.
  if (w > 0 && h > 0) last_width = w, last_height = h;
}
real window_get_width() { return look_at_window(), last_width; }
real window_get_height() { return look_at_window(), last_height; }
// The display is reported as large as the window, not as the monitor.
real display_get_width() { return window_get_width(); }
real display_get_height() { return window_get_height(); }
void window_set_size(real w, real h) {
  if (screen_window() && w >= 1 && h >= 1) SDL_SetWindowSize(screen_window(), int(w), int(h));
}
void window_set_fullscreen(real on) {
  if (screen_window()) SDL_SetWindowFullscreen(screen_window(), on ? SDL_WINDOW_FULLSCREEN_DESKTOP : 0);
}
bool window_get_fullscreen() {
  return screen_window() && (SDL_GetWindowFlags(screen_window()) & SDL_WINDOW_FULLSCREEN_DESKTOP);
}
bool window_close_requested() { return close_asked || end_asked; }
void window_keep_open() {
  // Takes back a request to close the window, but not raw_end: after that one
  // window_close_requested stays true until input_clear.
  close_asked = false;
  if (minimised) SDL_RestoreWindow(screen_window());  // whoever keeps it open has a question
}
bool told_to_end() { return end_asked; }
bool window_size_given() { return size_given; }
void window_size_is_given(bool given) { size_given = given; }

void display_set_gui_size(real w, real h) { gui_width = w, gui_height = h; }
// Zero or less means that no size was set, and the GUI then measures as much as the view.
real display_get_gui_width() { return gui_width > 0 ? gui_width : view_wview; }
real display_get_gui_height() { return gui_height > 0 ? gui_height : view_hview; }

bool clipboard_has_text() { return SDL_HasClipboardText(); }
std::string clipboard_get_text() {
  char* text = SDL_GetClipboardText();
  std::string out = text ? text : "";
  // The text belongs to SDL's allocator, so it is copied first and given back with SDL_free, which
  // also accepts null.
  SDL_free(text);
  return out;
}
void clipboard_set_text(const std::string& t) { SDL_SetClipboardText(t.c_str()); }
