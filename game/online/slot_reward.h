// What the reward service gives away, and how it gets to the player.
#pragma once
#include "game/online/krws.h"
#include "runner/draw.h"

real slot_reward_get(real pack);  // the symbol that the reels show for it; 0 = it wins nothing

// Of a spin's reply: gives the prizes to the player and says which they were: none, one or, of three, all.
std::vector<rws_reward> slot_reward_pay(const std::vector<rws_reward>& spin);

struct reward_item {
  sprite picture;
  real frame;
  std::string amount, name;
};
std::vector<reward_item> slot_reward_items(const std::vector<rws_reward>& won);  // as they are shown
