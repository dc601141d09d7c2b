/*
 * Bobs around heights 60 to 65, pushed down above them and up below.
 */
#include "game/startup/ob_title.h"

#include "game/global.h"
#include "runner/room.h"

OBJECT(ob_title);

void ob_title::create() {
  global.title2 = 0;
  y = 57;
  background_hspeed[0] = -0.5;
}

void ob_title::step() {
  if (y < 60) motion_add(270, 0.1);
  if (y > 65) motion_add(270, -0.1);
}
