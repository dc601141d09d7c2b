// Who is logged in where, and what the cloud is asked for
#pragma once
#include "game/objects.h"

struct online_globals {
  real refresh_player;
  real login, flox_initialized, flox_try_login, flox_tryLoad;
  real facebook_did_init, facebook_did_login, facebook_try_login;
  real cloud_enable, cloud_save_timer, cloud_auto_load, cloud_did_load;
  real cloud_refused;  // he has switched Cloud Services off: they stay so when he is logged in again
  static constexpr const char *fx_key = "key", *fx_guest = "guest", *fx_auth_type = "authType", *fx_id = "id",
                              *fx_today = "today", *fx_this_week = "thisWeek", *fx_all_time = "allTime";
  ds_map own_rewards;  // what our own reward service keeps of the player
  real betamode = 1;
  real found_player, search_player;
  real player_change_unsent;    // what an operator gave is to be marked as taken in the cloud
  std::string gift_taken;       // digest of it, until it's marked there: it comes again at every start
  real vset_fb_did_init_tasks;  // the main menu has run its own

  // adverts: raised by events, lowered by the objects that show them
  real v_interstitial_init, v_interstitial_load, v_interstitial_show, v_interstitial_fail, v_interstitial_open,
      v_interstitial_close;
  real v_reward_init, v_reward_show, v_reward_fail, v_reward_open, v_reward_close;

  // what went wrong last; nothing reads them but a developer
  real vtest_httpAsyncError, vtest_httpAsyncGMError, vtest_socialAsyncError, vtest_rwsError, vtest_floxScoreError;
};
