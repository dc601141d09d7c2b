/*
 * Answers questions about parts from tables fixed at compile time. The main table is built from
 * content/parts.inc, and the look-up of a part and that of its shop card share one linear search
 * by type and number. Body kits have a table of their own, keyed by kit. What is not found comes
 * back as null, as an empty type, or, for a shop card, as the caller's own part.
 */
#include "content/parts.h"

#include <algorithm>

using namespace types;

constexpr bool sold = true, won = false;

constexpr part parts[] = {
#define PART(...) {__VA_ARGS__},
#include "content/parts.inc"
#undef PART
};

// Type and number are the key, so a row takes effect only for a part that has both the same.
constexpr part shop_cards[] = {
    {rims, 103, "LMS", 0, 140, 5000, sold},
    {rims, 1133, "WTE36SL A", 0, 150, 50000, sold},
    {rims, 1134, "WTE36SL B", 0, 150, 50000, sold},
    {rims, 1135, "WTE36SL C", 0, 150, 50000, sold},
    {rims, 1136, "WTE36SL D", 0, 150, 50000, sold},
    {rims, 1137, "WTE36SL E", 0, 150, 50000, sold},
    {rims, 1138, "WTE36SL F", 0, 150, 50000, sold},
    {rims, 1139, "WTE36SL G", 0, 150, 50000, sold},
    {rims, 1140, "WTE36SL H", 0, 150, 50000, sold},
    {rims, 2031, "AV Form CLips", 0, 150, 90000, sold},
    {rims, 2206, "KR305", 0, 150, 300000, sold},
    {intercooler, 11, "PR X Silver", 105, 55, 980000, sold},
    {exhaust, 34, "BlastPipes V5 (Side Twins)", 95, 60, 500000, sold},
    {decals, 162, "Gradient Flames", 1, 0, 130000, sold},
    {brakes, 23, "326Racing (Limited)", 0, 0, 90000, sold},
    {tires, 39, "YOTO Winter", 350, 0, 9000, sold},
    {roofrack, 23, "Dirtbike", 0, 0, 5000, sold},
    {bodykit, 5, "DRAG Kit", 0, 0, 115000, sold},
    {bodykit, 11, "DRAG PRO", 0, 0, 650000, sold},
};

constexpr kit_panels panels[] = {
    {1, "Rocketbunny (Rear)", "Rocketbunny (Side)", "Rocketbunny (Front)"},
    {2, "Delete (Rear)", nullptr, "Delete (Front)"},
    {3, "BN (Rear)", "BN (Side)", "BN (Front)"},
    {4, nullptr, "Stickerbomb (Side)", "Stickerbomb (Front)"},
    {5, "DRAG (Rear)", nullptr, "DRAG (Front)"},
    {6, "PANDEM (Rear)", "PANDEM (Side)", "PANDEM (Front)"},
    {7, "Fortune (Rear)", "Fortune (Side)", "Fortune (Front)"},
    {8, nullptr, "VX LIP (Side)", "VX LIP (Front)"},
    {9, "RaceWorx Bar Kit (Rear)", nullptr, "RaceWorx Bar Kit (Front)"},
    {10, "HeavyBash Bar Kit (Rear)", nullptr, "HeavyBash Bar Kit (Front)"},
    {11, "DRAG PRO (Rear)", nullptr, "DRAG PRO (Front)"},
    {12, "Tuner (Rear)", "Tuner (Side)", "Tuner (Front)"},
};

static const part* find(std::span<const part> among, std::string_view type, int number) {
  // Comparing with a string_view compares the letters, not the addresses, so a name built
  // elsewhere matches too.
  auto found = std::ranges::find_if(among, [&](auto& p) { return p.number == number && p.type == type; });
  return found == among.end() ? nullptr : &*found;
}

std::span<const part> all_parts() { return parts; }

const part* find_part(std::string_view type, int number) { return find(parts, type, number); }

// Without a row of its own the argument itself is returned, so the reference lasts no longer than
// the caller's part.
const part& shop_card(const part& sold_part) {
  auto* card = find(shop_cards, sold_part.type, sold_part.number);
  return card ? *card : sold_part;
}

// Even a kit that is found may lack a panel: kit 2 has null for its side.
const kit_panels* find_panels(int kit) {
  auto found = std::ranges::find(panels, kit, &kit_panels::kit);
  return found == std::end(panels) ? nullptr : found;
}

// Of two types with the same icon or label, both would show the first one's.
static_assert([] {
  for (auto& a : part_types)
    for (auto* b = &a + 1; b != std::end(part_types); b++) {
      // Types without an icon share frame 0 by default and would seem to clash, so the row is
      // tested first; label 0 is skipped likewise.
      const bool icons = a.icon.row != icon_row::none && b->icon.row != icon_row::none;
      if ((icons && a.icon.frame == b->icon.frame) || (a.shelf.label && a.shelf.label == b->shelf.label)) return false;
    }
  return true;
}());

const part_type& find_type(std::string_view name) {
  // Static, because a reference to it leaves the function.
  static constexpr part_type unknown;
  auto found = std::ranges::find(part_types, name, &part_type::name);
  return found == std::end(part_types) ? unknown : *found;
}

// Both ends are excluded: 55 is a supercharger, 0 and 56 are not.
bool is_supercharger(real turbo_weight) { return turbo_weight > 0 && turbo_weight < 56; }

// 14 is not yet a scoop, and the stock intake's weight never counts as one, however high.
bool is_scoop(real intake_weight) { return intake_weight > 14 && intake_weight != find_type(intake).stock.weight; }
