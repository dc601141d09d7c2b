// The view runs ahead of the car, and far scenery moves slower than the road.
#include "game/car/ob_ai_car.h"
#include "game/car/ob_car.h"
#include "game/car/raceway.h"
#include "game/global.h"
#include "game/rooms.h"

constexpr real ahead = 180;  // the car sits so far left of the middle
constexpr real tail = 26;    // of a car, behind its rear wheel
constexpr real catch_up = 0.2, rise = 0.1;
constexpr real dashboard = 128;  // it may not hide who drives in the nearest lane

void ob_car::move_camera() {
  cloud_x -= 0.5;
  if (!parked()) x = here().paddock ? round(xpos * 2) * 0.5 : ceil(xpos);
  if (here().drive && !instance_exists<ob_level_maker>() && !no_follow) {
    follow_sideways();
    follow_upwards();
  }
  cloud_xpos = view_xview + cloud_x;
}

// The result would hide who has just won: while it comes, he moves to its left.
static real beside_result(real own_x, real race_over) {
  const real t = clamp((race_over - 200) / 200, 0, 1), middle = view_wview * 0.5;
  const real wheel = tail + max(middle - result_board::half - result_board::winner, 0);
  const bool lost = instance_exists<ob_stage>() && !global.win && !global.falsestart;
  const real to_rival = lost ? first<ob_ai_car>().x - own_x : real(0);
  const bool near = abs(to_rival) < view_wview;  // else nobody would be seen beside the loser's scenery
  return round((middle - ahead - wheel + (near ? to_rival : real(0))) * t * t * (3 - 2 * t));
}

void ob_car::follow_sideways() {
  real target = round(x) - view_wview * 0.5 + ahead;
  if (here().strip && global.finish) target += beside_result(round(x), race_over);
  if (view_snap) {
    view_xview = target;
    return;
  }
  if (instance_exists<ob_loading>()) {
    if (!loading_ends_in(1)) return;
    view_xview = ceil(lerp(view_xview, target, catch_up));
  } else if (here().traffic) {
    view_xview += 10 + round(xspeed);
  } else {
    view_xview = ceil(lerp(view_xview, target, catch_up));
  }
  if (view_xview >= target) view_snap = 1;
}

void ob_car::follow_upwards() {
  real road = y - round((view_hview - global.base_h) * 0.8), shift = floor(view_y_cam);
  if (here().traffic) view_yview = max(road - 192 + shift, lane[0] + dashboard - view_hview);
  else if (!here().strip) view_yview = road - 192 + shift;
  else if (!global.finish) view_yview = road - 210 + shift;
  else if (race_over > 200) view_yview = lerp(view_yview, road - 280, rise) + shift;
}

void ob_car::move_scenery() {
  if (here().race && !raceway().has_backdrop()) {
    background_x[1] = view_xview * 0.995 + 800;
    background_x[4] = view_xview * 0.95 + 1000;
    background_x[5] = view_xview * 0.9;
    background_x[6] = view_xview * 0.7 + 2500;
    background_x[3] = cloud_xpos;
  }
  if (global.night && !instance_exists<ob_level_maker>()) background_x[0] = view_xview;
}
