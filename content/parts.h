// Every part that can be bought or won.
#pragma once
#include <span>
#include <string_view>

#include "content/part_types.h"
#include "runner/real.h"

struct part {
  const char* type;  // one of `types`
  int number;        // counts within the type; its pictures go by it
  const char* name;
  int hp, weight;  // what they mean depends on the type: an ECU's hp are rpm, a tyre's are grip
  int value;       // price
  bool on_sale;    // others can only be won
};

constexpr int own_livery = 1;  // the decal that the player paints himself

// by type; those on sale first, in the order of the shop's shelves
std::span<const part> all_parts();
const part* find_part(std::string_view type, int number);
// what the shop's card says of a part: a few differ in name or price from what the buyer then owns
const part& shop_card(const part& sold);

// A body kit brings up to three panels, which are fitted one by one.
struct kit_panels {
  int kit;
  const char *rear, *side, *front;  // names, or none
};
const kit_panels* find_panels(int kit);

// Chargers and intakes are known by their weight. A scoop stands on a supercharger.
bool is_supercharger(real turbo_weight);
bool is_scoop(real intake_weight);
