// The car's surroundings that move with it: the garage hub, the lift, and the scenery behind strip and street.
#include "game/car/hub.h"

#include "game/car/ob_car.h"
#include "game/car/ob_lift.h"
#include "game/car/raceway.h"
#include "game/global.h"
#include "game/rooms.h"
#include "game/util/shapes.h"

constexpr real place_x = 339, place_y = 324;  // of the car in the hub
constexpr real aside = 30, raised = 35;       // what makes room for the panels

void ob_car::scroll_backdrop() {
  if (here().strip && !raceway().has_backdrop()) {
    background_y[0] = -100;
    background_hspeed[1] = xspeed * current_car_xpos * 0.5;
  }
  if (!here().traffic) return;
  if (global.night) {
    // At night layers 1 to 6 are hidden and layer 0 stands still; the early return keeps the
    // daytime code from showing them again.
    background_hspeed[0] = 0;
    background_hspeed[2] = xspeed * 0.9;
    for (int layer = 1; layer <= 6; layer++) background_visible[layer] = 0;
    return;
  }
  background_x[2] = round(xpos);
  for (int layer = 0; layer <= 3; layer++) background_xscale[layer] = background_yscale[layer] = 0.5;
  background_visible[0] = background_visible[2] = 1;
  background_visible[3] = 0;
  for (int layer = 4; layer <= 6; layer++) {
    background_visible[layer] = !global.mountains;
    if (!global.mountains && global.snow) background_index[layer] = bg_land_snow;
  }
}

// While it is tuned the car stands on the lift.
static bool on_lift() {
  return global.tuning && !global.custimize && instance_exists<ob_lift>() && hub->garage && !hub->tune;
}

// Sets the height that park_in_hub leaves alone while tuning is 1. The drop is taken off: a lift
// height of 300 and a car_y of 4 put the car at 296.
void ob_car::stand_on_lift() {
  if (on_lift()) y = y_car_lift - car_y;
  if (!global.tuning || global.custimize || !instance_exists<ob_lift>()) lift_car_y = 0;
}

void ob_car::draw_lift_arm() {
  if (on_lift()) draw_sprite(sp_garage_lift, 2, liftx, y_car_lift - 38);
}

// Parking comes first because it sets the offsets by which draw_garage shifts the room. The lift
// is drawn after the room, or the wall would cover it.
void ob_car::draw_hub() {
  park_in_hub();
  draw_garage();

  auto& lift = first<ob_lift>();
  if (instance_exists<ob_lift>() && hub && global.tuning && !hub->tune && !global.custimize) {
    enum { post, edge_of_its_bay };
    draw_sprite(sp_garage_lift, post, lift.x, lift.y - 15);
    draw_sprite(sp_garage_lift, edge_of_its_bay, lift.x, lift.y);
  }

  if (global.story_truck) return;
  real under = 20 - 1.5 * lift.l;
  // With under at 20 and car_y at 4 the wheels appear 20 below and the body 16, so a lowered car
  // sits closer to its wheels in the image.
  mirror(under, under - car_y, 1, 0.1);
}

void ob_car::park_in_hub() {
  bool open = hub->alpha > 1;  // the menu has faded in
  if (global.custimize) {
    // Until the menu is open, the car and the room keep the places they had.
    if (open) {
      custimize_offset = aside;
      // The room moves left by the same 30, so the car at 309 keeps its spot in front of the wall.
      custimize_x = place_x - aside;
      custimize_y = 290;
      offset_garage_y = raised;
    }
    y = custimize_y;
  } else {
    custimize_x = place_x;
    custimize_offset = 0;
    // While tuning is 1, y is left as it is, or the car would drop off the lift.
    if (global.tuning != 1) {
      offset_garage_y = 0;
      y = custimize_y = place_y;
    }
  }
  x = custimize_x;
  if (global.tuning && open) offset_garage_y = raised;
}

void ob_car::draw_garage() {
  real left = -custimize_offset, top = -offset_garage_y;
  texture_set_interpolation(global.tuning && global.rim_blur);  // the view comes close
  const real wall = left - 155, ceiling = top + 10, high = sprite_get_height(sp_garage);
  draw_sprite(sp_garage, global.garage_set, wall, ceiling);
  // The first and last rows of the picture fill the gaps between it and the edges of the view,
  // which change as the room is shifted.
  draw_row_on(sp_garage, global.garage_set, 0, wall, view_yview, ceiling);
  draw_row_on(sp_garage, global.garage_set, high - 1, wall, ceiling + high, view_yview + view_hview);
  texture_set_interpolation(false);

  tv_channel += 0.25;
  // tv_set still holds the state of the previous call here, so a picture is chosen once, when the
  // set is switched on. Updating it earlier would stop that.
  if (global.tv && !tv_set) tv_sprite = choose(sp_tv, sp_tv2);
  tv_set = bool(global.tv);
  tv_a = tv_set ? 0.8 : 0;
  draw_set_blend_mode(bm_add);
  if (tv_a > 0) draw_sprite_ext(tv_sprite, tv_channel, left + 367, top + 229, 1, 1, 0, c_white, tv_a);
  draw_sprite(sp_neon_sign, tv_channel, left + 426, top + 213);
  draw_sprite_ext(sp_neon_sign, tv_channel, left + 426, top + 390, 1, -1, 0, c_white, 0.1);
  // Without this reset, whatever is drawn next would be added to the picture as light.
  draw_set_blend_mode(bm_normal);
}
