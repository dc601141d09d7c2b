// What the game knows of each type of part: one row in content/part_types.inc. Its name is a constant, `types::turbo`.
#pragma once
#include <optional>
#include <string_view>

#include "content/assets.h"

// What a car has that never got another. `mark` is the row's "float".
struct stock_part {
  const char* name = "";
  int weight = 0, number = 0, mark = 0;
};

// The garage's icon that opens the list, in one of its rows.
enum class icon_row { none, power, engine, chassis, looks, bodykit };
struct part_icon {
  icon_row row = icon_row::none;
  int frame = 0;  // the next one is pressed
};

// A place in the shop, with up to three things to be seen there.
struct shelf_spot {
  int x, y;
};
struct shelf_area {
  int left, top, right, bottom;
};
struct shelf_item {
  sprite_asset picture;
  int frame = 0;
  double scale = 0;
  shelf_spot at = {};
  std::optional<shelf_spot> wide = {};  // on a wide screen, which shows less of the wall
};
struct part_shelf {
  int label = 0;  // frame of sp_item_tag; without one there is no such shelf
  const char* words = "";
  shelf_area touch = {};
  std::optional<shelf_area> wide_touch = {};
  shelf_item items[3] = {};
};

// Flair is shown together, whatever its type.
enum class flair { never, when_owned, always };
constexpr int flair_mark = 19;  // "float" of such a row

struct part_type {
  const char* name = "";  // as it stands in saves
  stock_part stock = {};

  // the fields of the car's record that take a fitted part's number, hp and weight
  const char *number = nullptr, *hp = nullptr, *weight = nullptr;
  bool adds_power = false;    // hp that count as the engine's own
  const char* figure = "hp";  // what the cards call hp; without a name they don't tell it

  sprite_asset picture = sp_blackbox;  // its frames are the parts' numbers
  double size = 0.5;                   // on a card
  part_icon icon = {};
  part_shelf shelf = {};
  flair shown_as_flair = flair::never;
  const char* list = nullptr;   // what its list is called, unless that is the name
  const char* words = nullptr;  // as players read it, the same

  constexpr const char* list_name() const { return list ? list : name; }
};

inline constexpr part_type part_types[] = {
#define TYPE(constant, ...) {__VA_ARGS__},
#include "content/part_types.inc"
#undef TYPE
};

namespace types {
#define TYPE(constant, ...) constexpr const char* constant = part_type{__VA_ARGS__}.name;
#include "content/part_types.inc"
#undef TYPE
}  // namespace types

const part_type& find_type(std::string_view name);  // an unknown one has no name
