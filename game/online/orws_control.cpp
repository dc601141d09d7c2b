#include "game/online/orws_control.h"

#include "runner/maths.h"

OBJECT(orws_control);

static real now() { return date_second_span(0, date_current_datetime()); }

void orws_control::create() {
  static_cast<rws_keys&>(*this) = rws_agreed_keys();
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
