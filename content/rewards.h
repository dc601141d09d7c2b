// What the slot machine gives: a row for each pack, as the reward service calls it.
#pragma once
#include <algorithm>

#include "content/part_types.h"
#include "runner/real.h"

namespace reward {
using namespace types;

enum { free_spin = 1, cash, crates, diamonds };  // the service's numbers of things; each part has one of its own

struct pack {
  int number = 0;
  int symbol = 0;  // on the reels: a frame of s_slotItems
  int wins = 0;    // of 10000 spins
  int item = 0, amount = 1;
  bool mega = false;  // three crates and three diamonds come with it
  const char *name = "", *type = nullptr;
  int part = 0;
};

// Half of all spins win nothing; on average one is worth a quarter of a crate, and a week of them brings ten diamonds.
constexpr pack packs[] = {
    {.number = 9, .symbol = 1, .wins = 900, .item = cash, .amount = 10000},
    {.number = 10, .symbol = 2, .wins = 1000, .item = cash, .amount = 50000},
    {.number = 11, .symbol = 3, .wins = 260, .item = cash, .amount = 200000},
    {.number = 12, .symbol = 4, .wins = 80, .item = cash, .amount = 500000},
    {.number = 13, .symbol = 5, .wins = 15, .item = cash, .amount = 1000000},
    {.number = 14, .symbol = 6, .wins = 10, .item = cash, .amount = 1000000, .mega = true},
    {.number = 15, .symbol = 7, .wins = 330, .item = crates},
    {.number = 16, .symbol = 8, .wins = 30, .item = crates, .amount = 3},
    {.number = 17, .symbol = 9, .wins = 1500, .item = diamonds},
    {.number = 18, .symbol = 10, .wins = 850, .item = diamonds, .amount = 3},
    {.number = 19, .symbol = 11, .wins = 2, .item = 5, .name = "BLACK GEM TURBO", .type = turbo, .part = 26},
    {.number = 20, .symbol = 12, .wins = 15, .item = 6, .name = "MATTE BLACK", .type = paint, .part = 83},
    {.number = 21, .symbol = 13, .wins = 15, .item = 7, .name = "MATTE GRAY", .type = paint, .part = 84},
    {.number = 22, .symbol = 14, .wins = 15, .item = 8, .name = "MATTE WHITE", .type = paint, .part = 85},
    {.number = 23, .symbol = 15, .wins = 15, .item = 9, .name = "PREMIUM DARK CHROME", .type = paint, .part = 73},
    {.number = 24, .symbol = 16, .wins = 10, .item = 10, .name = "VANTA BLACK", .type = paint, .part = 74},
    {.number = 25, .symbol = 17, .wins = 15, .item = 11, .name = "NEON YELLOW", .type = paint, .part = 75},
    {.number = 26, .symbol = 18, .wins = 4, .item = 12, .name = "PR X BLACK", .type = intercooler, .part = 13},
    {.number = 27, .symbol = 19},  // only a service elsewhere gives it
};
constexpr int symbols = std::ranges::count_if(packs, &pack::wins);  // on each reel
static_assert(
    [] {
      for (int n = 0; n < int(std::size(packs)); n++) {
        if (packs[n].symbol != n + 1 || (packs[n].wins > 0) != (n < symbols)) return false;
        for (int other = 0; other < n; other++)
          if (packs[n].type && packs[n].item == packs[other].item) return false;
      }
      return true;
    }(),
    "symbols count up, those on the reels first, and each part has an item number of its own");

inline pack find(real number) {  // an unknown one has no symbol
  for (auto& known : packs)
    if (known.number == number) return known;
  return {};
}
}  // namespace reward
