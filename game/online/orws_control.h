// The client of the reward service: one instance for the whole run, which knows the player's login and keeps what the
// service has answered until somebody asks. krws.h is how to talk to it.
#pragma once
#include <deque>

#include "game/online/krws.h"
#include "game/online/request.h"
#include "game/online/rws_message.h"

struct orws_control : instance, rws_keys {
  std::string v_url;
  real v_init;
  // Up to these levels what happens is told in the log, told in a box, and ends the game: 2 errors, 3 warnings,
  // 4 requests, 5 all that they hold.
  real vrws_debugErrorLevel = 3, vrws_debugShowErrorLevel = 2, vrws_debugAbortOnErrorLevel = 1;
  bool v_debug = false;         // every reply is told in a box
  bool told_corrupted = false;  // once in each opening of the panel

  std::string v_playerId = "0", v_playerName;
  real v_versionMatch, v_extensionActive, v_playerNew = 1;  // what the service said to the login

  request v_requestIdPlayerLogin, v_requestIdPlayerLogout, v_requestIdDailyRewardsList, v_requestIdDailyRewards,
      v_requestIdFreeSpinRewards, v_requestIdItemsAmount;
  std::vector<rws_day> d_listDailyRewardsList;
  std::deque<rws_reward> d_listDailyRewards, d_listItemsAmount;
  std::deque<std::vector<rws_reward>> d_listFreeSpinRewards;
  real v_timeLast;  // in seconds

  orws_control() {
    persistent = 1;
    visible = 0;
  }
  void create() override;
  void step() override;
};
