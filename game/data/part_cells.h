// The cells of a car's record that a fitted part fills, by its type.
#pragma once
#include <array>

#include "content/part_types.h"
#include "game/data/car_record.h"

struct part_cells {
  const part_type* type = nullptr;
  real car_record::*number = nullptr;  // these are null where the part has no say
  real car_record::*hp = nullptr;
  real car_record::*weight = nullptr;
};

consteval std::array<part_cells, std::size(part_types)> find_part_cells() {
  const auto named = [](const char* column) -> real car_record::* {
    if (!column) return nullptr;
    for (auto& c : car_columns)
      if (std::string_view(c.name) == column) return c.cell;
    throw "the car's record has no such column";
  };
  std::array<part_cells, std::size(part_types)> found;
  for (auto* cells = found.data(); auto& type : part_types)
    *cells++ = {&type, named(type.number), named(type.hp), named(type.weight)};
  return found;
}
inline constexpr auto all_part_cells = find_part_cells();
