// The store and the adverts
#pragma once
#include "game/objects.h"

struct store_globals {
  real adsEnabled = 1, ads_counter, reward_video_timer;
  real ads_paid_away;  // what removed them may be forgotten by the store
  arr<std::string> granted_orders = {"", "", "", "",
                                     "", "", "", ""};  // digests of the last ones, so that none pays twice
  real purchase_timer, numIAPs = -1, coins, showDebug;
  std::string noAdsName;
  ds_map iapEventMap, saveData;
  real goto_iapstore;
  real module_set_details;  // the prices are to be asked for again
};
