// The service that hands out daily rewards and free spins. Replies come later and wait until they are read. Without an
// address in the settings a service of our own answers inside the program. Requests return whether they were sent.
#pragma once
#include <optional>
#include <string>
#include <vector>

#include "runner/real.h"

struct rws_reward {
  real p, i,
      a;  // its pack, which is a symbol of the slot machine; the item; how many. 0 where the service said nothing
};
struct rws_day {
  bool l, c, m;           // locked, claimed, being booked
  std::optional<real> t;  // seconds until it can be claimed
};

bool krws_init(const std::string& address, const std::string& password, real error_level = 3);
bool krws_has_player();  // somebody has been logged in, or it was tried
bool krws_is_ready();
bool krws_check_version();
bool krws_check_extension();
// See the levels in orws_control.h; what isn't given stays.
bool krws_debug_set(real error_level, std::optional<real> show_level = {}, std::optional<real> abort_level = {},
                    std::optional<bool> tell_replies = {});

bool krws_player_login(const std::string& id, const std::string& name);
bool krws_player_login_again();  // as the one before, whose login failed
bool krws_player_is_logining();
bool krws_player_is_new();
bool krws_player_check_id(const std::string& id);  // it's he who is logged in
bool krws_player_logout();                         // and forgets all that it knew of him, also when he never got in
bool krws_player_is_loginingout();

bool krws_dailyreward_list_load();
bool krws_dailyreward_list_is_loading();
const std::vector<rws_day>& krws_dailyreward_list();

bool krws_dailyreward_claim();
bool krws_dailyreward_is_claiming();
std::optional<rws_reward> krws_dailyreward_read();

bool krws_freespin_claim();
bool krws_freespin_is_claiming();
bool krws_freespin_waits();  // there is something to read
// Up to three prizes of one spin. They are paid when they arrive: reading only tells what there was.
std::optional<std::vector<rws_reward>> krws_freespin_read();

bool krws_item_amount_get(real item);
bool krws_item_amount_is_geting();
std::optional<rws_reward> krws_item_amount_read();
