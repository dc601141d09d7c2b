#include "game/store/ob_inappstore.h"

#include "game/garage/ob_partshop.h"
#include "game/ui/ob_sidebuttons.h"

OBJECT(ob_inappstore);

void ob_inappstore::step() {
  first<ob_sidebuttons>().inapp_menu = 0;
  first<ob_sidebuttons>().is_visible = 1;
  first<ob_partshop>().inv_type = "none";
  instance_destroy();
}
