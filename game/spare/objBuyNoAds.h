// Buttons for a developer who tries the store. No room places them.
#pragma once
#include "game/objects.h"

DECLARE_OBJECT(objBuyNoAds);
DECLARE_OBJECT(objBuy100Coins);
DECLARE_OBJECT(objRestoreAll);
DECLARE_OBJECT(objBuyExtraLife);

struct objBuyNoAds : instance {
  void mouse_pressed(int button) override;
};
struct objBuy100Coins : instance {
  void mouse_pressed(int button) override;
};
struct objRestoreAll : instance {
  void mouse_pressed(int button) override;
};
struct objBuyExtraLife : instance {};  // there are no lives to buy
