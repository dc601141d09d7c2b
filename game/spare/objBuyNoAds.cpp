/*
 * A left click starts a purchase by its product name, or restores earlier purchases if the store's
 * status is 1; other mouse buttons do nothing.
 */
#include "game/spare/objBuyNoAds.h"

#include "game/store/purchases.h"
#include "runner/services.h"

OBJECT(objBuyNoAds);
OBJECT(objBuy100Coins);
OBJECT(objRestoreAll);
OBJECT(objBuyExtraLife);

void objBuyNoAds::mouse_pressed(int button) {
  if (button == mb_left) iapBuy("bvlremoveads");
}
void objBuy100Coins::mouse_pressed(int button) {
  if (button == mb_left) iapBuy("bvl4crates");
}
void objRestoreAll::mouse_pressed(int button) {
  if (button == mb_left && iap_status() == 1) iap_restore_all();
}
