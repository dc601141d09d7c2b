// The daily rewards: a week of days to claim one after the other, each for free spins of the slot machine beside them.
// The reward service decides about all of it; the panel asks and shows.
#pragma once
#include "game/menu/slot_machine.h"
#include "game/ui/press.h"

struct o_dailyReward : instance {
  slot_machine reels;
  surface surf_slotReward;  // what is seen of them

  real v_slotSpinsLeft;
  bool v_dailySpinsReady = false;   // the service has said how many
  bool v_dailyRewardClaim = false;  // a day is being claimed
  real v_dailyRewardTimeLeft;       // in seconds
  real v_dailyRewardTimer;          // steps until the service may be asked again
  real waited;                      // steps, for its first answer

  real v_slotLeverStep;           // how far it's down
  bool v_slotLeverStart = false;  // it has been pulled

  real v_uiAlpha, v_uiAlphaB;  // the panel and its cross fade in
  real v_slotTimout;           // steps until the cross does
  real v_dailyRewardScale[7];  // each claimed day pops in
  real blink;                  // steps, for all that does
  press cross, claim;

  o_dailyReward() { depth = -1; }
  void create() override;
  void step() override;
  void draw() override;
  void destroy() override;

  bool keeps_secret() const;  // counters don't show yet what has been won

 private:
  real v_hudX, v_hudY;    // the panel's upper left corner
  real cross_x, cross_y;  // the middle of what closes it
  real claim_x, claim_y;

  void load();
  void read_answers();
  void pop_days();
  void buttons();
  void pull_lever();
  bool plays() const { return v_slotLeverStart || reels.spins; }

  void draw_machine();
  void draw_days() const;
};
