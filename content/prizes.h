// What the crates hold, in four tiers from common to rare.
#pragma once
#include <span>

constexpr const char* cash_prize = "cash";  // a prize that is no part

struct prize {
  const char* type;   // of a part, or cash_prize
  int number;         // of the part, or how much money
  int last = number;  // where any number up to this one will do
};

constexpr int crate_tiers = 4;
// Of 101 crates this many are of tier 1, 2, 3 and 4.
constexpr int crate_odds[crate_tiers] = {41, 30, 20, 10};
std::span<const prize> crate_prizes(int tier);  // all equally likely; what stands there twice comes twice as often
