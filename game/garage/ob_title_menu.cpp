#include "game/garage/ob_title_menu.h"

#include "game/global.h"

OBJECT(ob_title_menu);

// The dealer's row of buttons has the way out.
void ob_title_menu::room_start() {
  if (!global.start_game) return;
  global.go_carshop = global.go_garage = 0;
  global.carshop = 1;
  instance_create<ob_sidebuttons>(0, 0);
}
void ob_title_menu::room_end() { global.carshop = 0; }
