#include "game/ui/ob_profile.h"

#include "game/ui/ob_start_menu.h"

OBJECT(ob_profile);

void ob_profile::step() {
  first<ob_start_menu>().profile_menu = 0;
  instance_destroy();
}
