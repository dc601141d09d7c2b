#include "game/online/o_dailyReward.h"

#include "game/ui/ob_start_menu.h"

OBJECT(o_dailyReward);

void o_dailyReward::step() {
  first<ob_start_menu>().options_menu = 0;
  instance_destroy();
}
