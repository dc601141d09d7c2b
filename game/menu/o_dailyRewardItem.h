// A tile over the daily rewards: the light goes down, and what the player gets shrinks into its place. It goes by
// itself.
#pragma once
#include "game/online/slot_reward.h"
#include "runner/instance.h"

struct o_dailyRewardItem : instance {
  std::vector<reward_item> items;  // up to three
  std::string v_itemTitle;

  real v_itemScale = 8, v_itemAlpha = 1;
  real v_itemTimer = 90;             // then it fades
  real v_animAlpha, v_animRotation;  // of the light

  o_dailyRewardItem() { depth = -3; }
  void step() override;
  void draw() override;

 private:
  void draw_item(const reward_item& shown, real at_x, real at_y) const;
};

void daily_reward_show(const std::string& title, const std::vector<reward_item>& items);
void slot_reward_show(const std::vector<rws_reward>& won);
