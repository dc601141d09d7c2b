// The bar at the top with crates, diamonds and money. A change of money drifts down from its counter.
#pragma once
#include "runner/draw.h"

struct counters {
  real money_draw_fade;  // a change is shown
  real money_diff;
  real text_alpha = 1, text_fade;
  bool plain = false;  // no commas, no shadow

  // at the drawing alpha
  static void draw_top_bar(real size);
  void draw_counters(real shown_money, real size);
  void draw_counters(real shown_money, real shown_diamonds, real shown_crates, real size);
  bool notice_money();  // what it was is in global.moneyprevious; true when it has changed
};

void draw_amount(real x, real y, real amount);  // on the corner of a large crate or diamond that stands there
void draw_price_tag(real x, real y, real price, bool affordable = true);
