// Shows one video that pays. Whoever made it pays.
#pragma once
#include "game/online/advert.h"

struct ob_reward_video : advert {
  void create() override;
  void step() override;
};

// For whoever waits: "" until the video has ended as "done" or "fail". After `patience` steps without a sign of it, it
// never came.
std::string reward_video_outcome(real& patience);
