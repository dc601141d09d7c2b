/*
 * Turns parts into table rows: what is on sale goes into `shop`, a single part into `items`. Both
 * ways end in insert, and origin picks the mark of the row, either a flair or the place it comes
 * from. db_rim_list_insert prices its own rims and writes them straight to `items`.
 */
#include "game/data/catalogue.h"

#include "content/parts.h"
#include "game/data/database.h"
#include "game/objects.h"

// Flair wins over the place. A type with flair::when_owned gets it in `items`, where `owned` is
// true, but not in `shop`.
static real origin(std::string_view type, bool owned) {
  const flair shown = find_type(type).shown_as_flair;
  if (shown == flair::always || (shown == flair::when_owned && owned)) return flair_mark;
  return instance_exists<ob_crate>() ? from_crate : from_shop;
}

static void insert(const std::string& table, const std::string& type, const std::string& name, const part& p,
                   real mark) {
  db_query_insert(table, type, name, mark, p.hp, p.weight, p.value, p.number, 0);
}

static void fill_shop() {
  for (auto& p : all_parts())
    if (p.on_sale) insert("shop", p.type, shop_card(p).name, shop_card(p), origin(p.type, false));
}

real db_shop_items(real number, const std::string& type) {
  // Either sign is enough. A part that isn't found adds nothing.
  if (number == -1 || type == "all") {
    fill_shop();
  } else if (auto* p = find_part(type, int(number))) {
    insert("items", type, p->name, *p, origin(type, true));
    // The panels are added beside the kit and repeat its number and values. Rear and side may be
    // null, but front is used unchecked and must be set.
    if (auto* kit = type == types::bodykit ? find_panels(p->number) : nullptr) {
      if (kit->rear) insert("items", types::bodykit_rear, kit->rear, *p, origin(type, true));
      if (kit->side) insert("items", types::bodykit_side, kit->side, *p, origin(type, true));
      insert("items", types::bodykit_front, kit->front, *p, origin(type, true));
    }
  }
  return 0;
}

// Rims for trying out prices. Nobody sells them.
real db_rim_list_insert(real number) {
  static constexpr struct {
    const char* name;
    int weight, value, divisor;
  } rims[] = {
      {"VX Advent (Gold)", 100, 25000, 25},
      {"VX Advent (Silver)", 100, 20000, 25},
      {"VX Concave (Gold)", 130, 10000, 50},
      {"VX Concave (Silver)", 130, 10000, 50},
      {"vcnbhngf", 150, 5000, 100},
      {"fgnfgngfg", 140, 3453, 100},
      {"sdsdgsdg", 150, 999, 100},
      {"PR Evox (Silver)", 120, 2500, 200},
      {"PR Evox (Gold)", 150, 2500, 200},
      {"PR Evox (Haze)", 160, 2500, 200},
      {"PR Evox (Darkside)", 160, 2500, 200},
      {"PR Evox (Mint)", 140, 2500, 200},
      {"wefwefewe", 140, 654, 200},
      {"wefwefewe", 140, 654, 200},
      {"wefwefewe", 140, 654, 200},
      {"wefwefewe", 140, 654, 200},
      {"VX Stance", 140, 654, 200},
      {"wefwefewe", 140, 654, 200},
      {"wefwefewe", 140, 654, 200},
      {"wefwefewe", 140, 654, 200},
      {"wefwefewe", 140, 654, 200},
      {"wefwefewe", 140, 654, 200},
  };
  int i = int(number);
  real chance = random(100);
  if (i < 1 || i > int(std::size(rims))) return 0;
  auto& rim = rims[i - 1];
  // One draw is both mark and surcharge: rim 1 with a chance of 50 costs 25000 + 1000 * (50 / 25)
  // = 27000.
  db_query_insert("items", types::rims, rim.name, chance, 0, rim.weight,
                  ceil(rim.value + 1000 * (chance / rim.divisor)), i, 0);
  return 0;
}
