/*
 * Draws one half of the finish gate, chosen by the instance's y: above between_lanes the chequered
 * line and the rear posts, otherwise the front posts and their snow. Depth follows y, so cars can
 * pass between; the stage gives the line's x.
 */
#include "game/race/ob_finish.h"

#include "content/frames/garage.h"
#include "content/frames/venues.h"
#include "game/car/raceway.h"
#include "game/global.h"
#include "game/race/ob_stage.h"

OBJECT(ob_finish);

void ob_finish::create() { depth = -y; }

real ob_finish::line() const {
  const auto& stage = first<ob_stage>();
  return stage.track_l[stage.race_m];
}

// Not with the road: at the speed of a finish that is only a smear.
void ob_finish::draw() {
  texture_set_interpolation(false);
  if (y < between_lanes) {
    draw_sprite(sp_shocks, shocks::chequered_line, line(), raceway().line_y);
    draw_sprite(sp_finish, finish_gate::behind_cars, line(), between_lanes);
  } else {
    draw_sprite(sp_finish, finish_gate::before_cars, line(), between_lanes);
    if (global.snow) draw_sprite(sp_finish, finish_gate::snow, line(), between_lanes);
  }
}
