/*
 * Puts the daily reward panel in its own place, so holding the button creates just one.
 */
#include "game/spare/o_dalyButton.h"

OBJECT(o_dalyButton);

void o_dalyButton::mouse_held(int) {
  instance_create<o_dailyReward>(0, 0);
  instance_destroy();
}
