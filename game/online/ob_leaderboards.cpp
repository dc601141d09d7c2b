#include "game/online/ob_leaderboards.h"

#include "game/ui/ob_start_menu.h"

OBJECT(ob_leaderboards);

void ob_leaderboards::step() {
  first<ob_start_menu>().profile_menu = 0;
  instance_destroy();
}
