// Announces a newly earned badge for two seconds.
#pragma once
#include "game/layers.h"
#include "game/objects.h"

struct ob_badge_award : instance {
  real fade_timer, fade_alpha, badge_glow, badge_glow_in;
  real badge_num;  // set by whoever makes it; -1 none
  std::string award_string;
  std::vector<real> next;  // they wait until this one has gone

  ob_badge_award() { depth = layers::front; }
  void create() override;
  void step() override;
  void draw() override;
};

// One after the other.
void award_badge(real badge_num);

// Each kind of record has badges of its own, of which a driver wears the best.
namespace badge {
enum { level, wins, quarter_mile, half_mile, mile, liveries, top_speed, tournaments, kinds };
}
real badge_reached(int kind, real record);   // -1 none
real badge_after(int kind, real badge_num);  // the next better one, -1 none
std::string award_text(real badge_num);      // its name, a colon and what it is given for
void award_badge_when_reached(int kind, real before, real now);
