/*
 * Turns raw finger states into one answer per button and step. press_on looks up the button by
 * owner and place in `buttons`, takes or checks the claim of each finger in `holds`, and asks
 * covered() whether something in front silences the owner. Both lists outlive the call, so a
 * button has to be asked in successive steps to keep its record. in_front objects fill the list of
 * layers that covered() goes through.
 */
#include "game/ui/press.h"

#include <algorithm>

#include "runner/loop.h"

namespace {
constexpr double rest = 2;       // steps for which a button must have stood still
constexpr double still = 2;      // pixels by which it may creep in a step
constexpr int most_fingers = 5;  // the mouse is the first

struct layer {
  const object_kind* kind;
  int place;
  bool (*open)();
};
// Made on the first call, so an in_front that is constructed before main finds it ready, whichever
// source file is initialised first.
std::vector<layer>& modal_layers() {
  static std::vector<layer> all;
  return all;
}

struct button {
  int id;
  any_ref owner;
  box place;  // from the view's corner, as buttons move with it
  double since, last_asked;
};
std::vector<button> buttons;
int next_id;

struct {
  int button = -1;
  double since = 0;
} holds[most_fingers];  // what each finger has pressed

bool near(real a, real b) { return abs(a - b) <= still; }

// A button has no name of its own: it is known again by its owner and by four edges that each
// moved at most 2 pixels. A bigger move makes a new record with a new id, which restarts its rest
// and loses a finger's hold. The reference is good until the next call, which may erase or add
// records.
button& find_button(const instance& owner, box area) {
  const double now(step_count);
  const box place = {area.left - view_xview, area.top - view_yview, area.right - view_xview, area.bottom - view_yview};
  std::erase_if(buttons, [&](const button& b) { return b.last_asked < now - 1 || b.last_asked > now; });
  for (auto& b : buttons)
    if (b.owner == any_ref(&owner) && near(b.place.left, place.left) && near(b.place.top, place.top) &&
        near(b.place.right, place.right) && near(b.place.bottom, place.bottom)) {
      b.place = place;
      b.last_asked = now;
      return b;
    }
  return buttons.emplace_back(next_id++, &owner, place, now, now);
}
}  // namespace

in_front::in_front(const object_kind& kind, int place, bool (*open)()) {
  modal_layers().push_back({&kind, place, open});
}

bool covered(const instance& owner) {
  int own = 0;
  for (auto& l : modal_layers())
    if (l.kind == owner.kind) own = l.place;
  // An owner whose kind isn't listed counts as place 0. The comparison is strict, so layers of
  // equal place don't silence one another.
  return std::ranges::any_of(modal_layers(),
                             [&](const layer& l) { return l.place > own && l.kind->active > 0 && l.open(); });
}
bool key_on(const instance& owner, int key) { return keyboard_check_pressed(key) && !covered(owner); }

press press_on(const instance& owner, box area) {
  const double now(step_count);
  const button& asked = find_button(owner, area);
  press found;
  for (int finger = 0; finger < most_fingers; finger++) {
    const bool began = device_mouse_check_button_pressed(finger, mb_left),
               let_go = device_mouse_check_button_released(finger, mb_left);
    auto& hold = holds[finger];
    if (!began && !let_go && !device_mouse_check_button(finger, mb_left)) {
      hold = {};
      continue;
    }
    const bool over = point_in_rectangle(device_mouse_x(finger), device_mouse_y(finger), area.left, area.top,
                                         area.right, area.bottom);
    if (began && hold.since != now) {  // a new press: the old one is forgotten, whoever asks first
      hold = {};
      // Since `since` is the step of the claim, buttons asked later in that step leave it alone. A
      // button first asked in step 10 can be claimed from step 12 on.
      if (over && asked.since <= now - rest && !covered(owner)) hold = {asked.id, now};
    }
    // While it is covered the answer stays empty, but the hold isn't dropped here.
    if (hold.button != asked.id || covered(owner)) continue;
    found = {over && !let_go, began, over && let_go, now - hold.since, finger};
  }
  return found;
}
