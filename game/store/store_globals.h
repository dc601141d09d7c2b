// The store and the adverts
#pragma once
#include "game/objects.h"

struct store_globals {
  real adsEnabled = 1, ads_counter, ads_counter_c, reward_video_timer;
  real purchase_timer, numIAPs = -1, coins, showDebug;
  std::string noAdsName;
  ds_map iapEventMap, saveData;
  real goto_iapstore;
};
