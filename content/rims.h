// The 524 table rims: which pictures make up a wheel. Both wheels read the same rows.
#pragma once
#include <span>

#include "runner/real.h"

constexpr int kept = -1;  // the row does not say: the wheel keeps what it had

struct rim {
  int number;  // 4000 and above: camber rims, the tyre covers their edge
  int spoke_count;
  int rim_back_lip;
  int rim_tire;               // or kept; the front wheel has none
  int rim_shine, rim_shine2;  // rear, front
  int rim_shadow;
  int rim_spoke;
  int camber_lip;  // or kept
  const char* name;
};

// The simplest rims, the stock ones among them, are pictures in one piece and stand in no table.
bool is_table_rim(real number);
std::span<const rim> all_rims();
const rim* find_rim(real number);  // nothing when no rim has this very number
