// Shows one advert between two screens.
#pragma once
#include "game/online/advert.h"

struct ob_interstitial : advert {
  void create() override;
  void destroy() override;
  void step() override;
  void room_end() override;
};
