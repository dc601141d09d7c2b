#include "game/ui/strip.h"

#include "runner/input.h"

namespace {
constexpr double tap = 5;          // pixels that a finger may slip
constexpr double nearby = 0.6;     // how it follows a finger, as `ease`
constexpr double coasting = 0.87;  // of its speed is left after a step
constexpr double slow = 2;         // pixels a step, from where on it just glides to its halt
constexpr double wheel_turn = 40;  // pixels, without stops
}  // namespace

void grab::step(const instance& owner, box area) {
  const bool held = finger >= 0 && !let_go;
  if (!held) taken = {area.left - view_xview, area.top - view_yview, area.right - view_xview, area.bottom - view_yview};
  const press found = press_on(
      owner, {taken.left + view_xview, taken.top + view_yview, taken.right + view_xview, taken.bottom + view_yview});
  began = found.began || (finger >= 0 && found.finger >= 0 && finger != found.finger);  // another one takes over
  finger = found.finger;
  let_go = finger >= 0 && device_mouse_check_button_released(finger, mb_left);
  if (finger < 0) return;
  const real x = device_mouse_x(finger) - view_xview, y = device_mouse_y(finger) - view_yview;
  if (began) from_x = x, from_y = y, moved = false;
  across = x - from_x, down = y - from_y;
  moved = moved || abs(across) > tap || abs(down) > tap;
}

void strip::step(const instance& owner, box area) {
  hold.step(owner, area);
  if (hold.began) {
    caught = abs(aim - place) > tap;
    from = aim = place, speed = 0;
  }
  tapped = hold.let_go && !hold.moved && !caught;
  if (hold.finger >= 0) {
    const real before = aim;
    aim = clamp(from - ratio * (down ? hold.down : hold.across), -slack, max(ends, 0) + slack);
    const real way = aim - before;
    if (!hold.let_go) speed = lerp(speed, way, 0.6);
    else if (abs(way) > abs(speed)) speed = way;  // a quick flick has no other
  } else {
    if (wheel_turns() && !covered(owner) &&
        point_in_rectangle(mouse_x(), mouse_y(), area.left, area.top, area.right, area.bottom))
      go(-wheel_turns() * (stops > 0 ? stops : real(wheel_turn)));
    coast();
  }
  place = abs(aim - place) < 0.1 ? aim : lerp(place, aim, hold.finger >= 0 ? max(ease, nearby) : ease);
}

void strip::coast() {
  real halt = aim + speed / (1 - coasting);
  if (stops > 0) halt = round(halt / stops) * stops;
  const real last = max(ends, 0);
  if (halt >= 0 && halt <= last) speed = (halt - aim) * (1 - coasting);  // beyond them the end stops it
  if (abs(speed) < slow) aim = halt, speed = 0;
  else aim += speed, speed *= coasting;
  if (aim < 0 || aim > last) aim = clamp(aim, 0, last), speed = 0;
}

void strip::go(real by) {
  speed = 0;
  aim = clamp(aim + by, 0, max(ends, 0));
}
void strip::jump(real to) {
  speed = 0;
  place = aim = clamp(to, 0, max(ends, 0));
}
real strip::stop() const { return stops > 0 ? round(clamp(aim, 0, max(ends, 0)) / stops) : real(0); }
