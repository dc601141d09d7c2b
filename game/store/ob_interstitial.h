// Shows one advert. Whoever made it reads `status` until it says "done" or "fail".
#pragma once
#include "game/objects.h"

struct ob_interstitial : instance {
  std::string status;  // "" while waiting, "loaded" while it is on the screen
  real did_play;

  void create() override;
  void destroy() override;
  void step() override;
  void room_end() override;
};
