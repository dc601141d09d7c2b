#pragma once
#include "game/objects.h"

struct ob_reward_video : instance {
  std::string status = "fail";  // "" while waiting, then "loaded", and "done" or "fail"
};
