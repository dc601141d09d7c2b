#include "game/online/orws_control.h"

#include <sstream>

#include "runner/services.h"

OBJECT(orws_control);

whole orws_control::first_shuffle_number() { return atoi(setting("reward_shuffle", "48271").c_str()); }

static real now() { return date_second_span(0, date_current_datetime()); }

void orws_control::create() {
  v_salt = setting("reward_salt", "BrimvaleRewards7");
  std::istringstream places(
      setting("reward_positions",
              "2,5,9,14,20,27,35,44,54,65,77,88,98,107,115,122,130,139,149,160,172,185,197,208,218,231,246"));
  for (std::string place; std::getline(places, place, ',');)
    if (const int n = atoi(place.c_str()); n > (d_listEncode.empty() ? -1 : d_listEncode.back()))
      d_listEncode.push_back(n);
  v_shuffleNumber = first_shuffle_number();
  v_timeLast = now();
}

// The days' countdown goes by the clock: a game that sleeps loses nothing.
void orws_control::step() {
  const real passed = now() - v_timeLast;
  if (passed < 1) return;
  for (auto& day : d_listDailyRewardsList)
    if (day.t) day.t = round(max(*day.t - passed, 0));
  v_timeLast += passed;
}
