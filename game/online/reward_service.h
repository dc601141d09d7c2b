// A small reward service: a week of days to claim, each for free spins, and a prize for every other spin. The game asks
// it where no address is set, and the tests put it on the web.
#pragma once
#include <functional>

#include "game/online/request.h"
#include "game/online/rws_message.h"
#include "runner/maths.h"

ds_list spin_prize();  // what a spin wins, as the service writes it: nothing, one thing, or three at once

struct reward_service {
  // The day of the last claim, how many of the week there were, the spins left, and whether there was one yet. Whoever
  // keeps it keeps the player's money in the same file, or a spin could be lost between them.
  ds_map& kept;
  rws_keys keys = rws_agreed_keys();
  std::function<real()> now = date_current_datetime;
  std::function<ds_list()> prize = spin_prize;

  web_answer answer(const std::string& address, const std::string& body);

 private:
  real& number(const char* name);
  bool due();
  value data(const std::string& page, const ds_map& asked);
  ds_list days();
  ds_list claim();
  ds_list spin();
};
