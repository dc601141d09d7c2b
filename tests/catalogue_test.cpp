// The shop holds what it should, and whoever buys or wins a part gets the right one.
#include <gmock/gmock.h>

#include <set>

#include "content/parts.h"
#include "game/data/catalogue.h"
#include "game/data/database.h"
#include "game/objects.h"

// Fills empty tables through db_shop_items and compares whole rows, written as one line of CSV,
// with what the parts list says. row and rows read the tables back, while row_of composes the line
// that a part should have given. The columns made in SetUp, the order in row_of and the order in
// the parts list all have to agree, or the comparisons fail.
struct catalogue : testing::Test {
  void SetUp() override {
    db_init();
    for (auto* table : {"items", "shop"})
      db_table_create(table,
                      "type|string,name|string,float|real,hp|real,weight|real,value|real,subimage|real,equiped|real");
  }
};

static std::string row(const std::string& table, real id) {
  ds_list fields;
  // The id is left out, since row_of has none to compare it with.
  for (auto& column : db_table_column_names(table))
    if (column != "id") ds_list_add(fields, db_record_get(table, id, column));
  return csv_compose_line(fields, ",");
}
// as the part's own row has it
static std::string row_of(const char* type, const std::string& name, real mark, const part& p) {
  return csv_compose_line({type, name, mark, p.hp, p.weight, p.value, p.number, 0}, ",");
}
static std::vector<std::string> rows(const std::string& table) {
  std::vector<std::string> all;
  // Relies on ids that run from 1 without gaps; the tests here only append rows or clear the whole
  // table.
  for (int id = 1; id <= db_table_size(table); id++) all.push_back(row(table, id));
  return all;
}

TEST_F(catalogue, saves_find_their_parts_again) {
  const std::pair<const char*, const char*> numbers[] = {
      {"rims", "100-145 1001-1057 1059-1156 1600-1653 2001-2136 2138-2160 2162-2228 3001-3003 4000-4036"},
      {"turbo", "0-12 15-26"},
      {"intercooler", "1-13"},
      {"exhaust", "1-29 32-50"},
      {"suspension", "1-16"},
      {"intake", "1-21"},
      {"paint", "1-108"},
      {"pistons", "1-6 8-8"},
      {"decals", "2-186"},
      {"ecu", "1-8"},
      {"brakes", "1-5 10-24"},
      {"nos", "1-3 5-5 7-7"},
      {"tires", "1-6 9-33 35-39"},
      {"bulbs", "1-3"},
      {"tintlight", "1-10"},
      {"tinttail", "1-3"},
      {"towhook", "1-11"},
      {"roofrack", "1-34"},
      {"lugs", "1-10"},
      {"tint", "1-3"},
      {"spoiler", "1-27"},
      {"seats", "1-6 9-26"},
      {"bodykit", "1-12"},
      {"engine", "1-16"},
  };
  for (auto& [type, ranges] : numbers) {
    std::istringstream of_type(ranges);
    // Reading 100-145 gives 100 and then -145, as the dash is taken for a sign, and the next line
    // turns it round. That is why a single number has to be written as a range too, like 8-8.
    for (int from, to; of_type >> from >> to;)
      for (to = -to; from <= to; from++) EXPECT_TRUE(find_part(type, from)) << type << " " << from;
  }
  // A saved part is found by type and number, so no pair may occur twice.
  std::set<std::pair<std::string, int>> seen;
  for (auto& p : all_parts()) EXPECT_TRUE(seen.emplace(p.type, p.number).second) << p.type << " " << p.number;
}

TEST_F(catalogue, the_shop_has_what_is_on_sale) {
  db_shop_items(5, "all");
  std::vector<std::string> expected;
  for (auto& p : all_parts()) {
    // The mark goes by the type, while name and figures come from the shop's card.
    const real mark = find_type(p.type).shown_as_flair == flair::always ? flair_mark : from_shop;
    if (p.on_sale) expected.push_back(row_of(p.type, shop_card(p).name, mark, shop_card(p)));
  }
  EXPECT_EQ(rows("shop"), expected);
  EXPECT_GT(shop_card(*find_part("rims", 103)).value, find_part("rims", 103)->value) << "some cards differ";
}

TEST_F(catalogue, what_the_player_gets) {
  const struct {
    double number;
    const char* type;
    real mark;
  } parts[] = {{100.7, "rims", from_shop}, {103, "rims", from_shop}, {0, "turbo", from_shop},
               {80, "paint", from_shop},   {1, "tint", flair_mark},  {23, "roofrack", flair_mark}};
  // Exactly one new row is expected for each. 100.7 gives rim 100, and rim 103 gives the part with
  // its own value, not the higher one on its card.
  for (auto& c : parts) {
    db_table_clear("items");
    db_shop_items(c.number, c.type);
    const part& p = *find_part(c.type, int(c.number));
    EXPECT_EQ(rows("items"), std::vector{row_of(c.type, p.name, c.mark, p)});
  }

  db_table_clear("items");
  db_shop_items(4, "bodykit");  // which leaves the rear as it is
  const part& kit = *find_part("bodykit", 4);
  // The side and front rows have names of their own but carry the figures of the kit.
  EXPECT_EQ(rows("items"), (std::vector{row_of("bodykit", kit.name, from_shop, kit),
                                        row_of("bodykit side", find_panels(4)->side, from_shop, kit),
                                        row_of("bodykit front", find_panels(4)->front, from_shop, kit)}));

  db_table_clear("items");
  const std::pair<double, const char*> unknown[] = {{99999, "rims"},     {own_livery, "decals"}, {1, "flair"},
                                                    {1, "bodykit rear"}, {1, "Turbo"},           {-2, "paint"}};
  // The table isn't cleared in between, so a row from any of these shows in the count below. Even
  // the capital in Turbo makes it an unknown type.
  for (auto& [number, type] : unknown) db_shop_items(number, type);
  EXPECT_EQ(db_table_size("items"), 0);
}
