#include "game/race/ob_finish.h"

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
    draw_sprite(sp_shocks, 15, line(), raceway().line_y);
    draw_sprite(sp_finish, 0, line(), between_lanes);
  } else {
    draw_sprite(sp_finish, 1, line(), between_lanes);
    if (global.snow) draw_sprite(sp_finish, 4, line(), between_lanes);
  }
}
