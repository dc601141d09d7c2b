// The shop holds what it should, and whoever buys or wins a part gets the right one.
#include <gmock/gmock.h>

#include <filesystem>
#include <map>
#include <set>

#include "content/parts.h"
#include "game/data/catalogue.h"
#include "game/data/database.h"
#include "game/objects.h"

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
  for (auto& column : db_table_column_names(table))
    if (column != "id") ds_list_add(fields, db_record_get(table, id, column));
  return csv_compose_line(fields, ",");
}

TEST_F(catalogue, shelves) {
  const struct {
    const char* type;
    int on_sale, all;
    const char* numbers;
  } shelves[] = {
      {"rims", 282, 521, "100-145 1001-1057 1059-1156 1600-1653 2001-2136 2138-2160 2162-2228 3001-3003 4000-4036"},
      {"turbo", 19, 25, "0-12 15-26"},
      {"intercooler", 13, 13, "1-13"},
      {"exhaust", 46, 48, "1-29 32-50"},
      {"suspension", 16, 16, "1-16"},
      {"intake", 19, 21, "1-21"},
      {"paint", 84, 108, "1-108"},
      {"pistons", 7, 7, "1-6 8-8"},
      {"decals", 72, 185, "2-186"},
      {"ecu", 8, 8, "1-8"},
      {"brakes", 14, 20, "1-5 10-24"},
      {"nos", 5, 5, "1-3 5-5 7-7"},
      {"tires", 23, 36, "1-6 9-33 35-39"},
      {"bulbs", 3, 3, "1-3"},
      {"tintlight", 8, 10, "1-10"},
      {"tinttail", 3, 3, "1-3"},
      {"towhook", 10, 11, "1-11"},
      {"roofrack", 18, 34, "1-34"},
      {"lugs", 10, 10, "1-10"},
      {"tint", 3, 3, "1-3"},
      {"spoiler", 20, 27, "1-27"},
      {"seats", 21, 24, "1-6 9-26"},
      {"bodykit", 11, 12, "1-12"},
      {"engine", 10, 16, "1-16"},
  };
  db_shop_items(-1, "all");
  ASSERT_EQ(db_table_size("shop"), 725);
  real id = 1;
  for (auto& shelf : shelves) {
    SCOPED_TRACE(shelf.type);
    std::set<int> expected, found;
    std::istringstream numbers(shelf.numbers);
    for (int from, to; numbers >> from >> to;)
      for (to = -to; from <= to; from++) expected.insert(from);
    int all = 0;
    for (auto& p : all_parts())
      if (p.type == std::string(shelf.type)) found.insert(p.number), all++;
    EXPECT_EQ(found, expected);
    EXPECT_EQ(all, shelf.all);
    for (int i = 0; i < shelf.on_sale; i++) ASSERT_EQ(db_record_get("shop", id++, "type"), shelf.type);
  }

  // everything that can be owned, kits with their panels
  for (auto& p : all_parts()) db_shop_items(p.number, p.type);
  EXPECT_EQ(db_table_size("items"), 1195);

  int differ = 0;
  for (id = 1; id <= 725; id++) {
    auto type = db_record_get("shop", id, "type").text(), number = string(db_record_get("shop", id, "subimage"));
    auto owned =
        db_query_exec(db_cl_where(db_query_select("items", "id"), db_op_eq, "type,subimage", type + "," + number));
    differ += row("shop", id) != row("items", real(owned.get(0, 0)));
  }
  EXPECT_EQ(differ, 22);
}

TEST_F(catalogue, order_in_the_shop) {
  db_shop_items(5, "all");
  const std::map<int, const char*> places = {
      {1, "rims,Four Racing,100,0,150,2500,100,0"},       {135, "rims,Aurora (Limited),100,0,150,17000,1622,0"},
      {136, "rims,VX Concave,100,0,130,17500,2001,0"},    {282, "rims,HCI MD1 DEEP,100,0,140,90000,4036,0"},
      {302, "intercooler,PR Gold,100,90,50,640000,1,0"},  {307, "intercooler,VX R Type,100,60,40,25000,2,0"},
      {377, "intake,VX Honeycomb+,100,33,10,90000,5,0"},  {381, "intake,PR Intake,100,12,10,1500,1,0"},
      {487, "decals,COMMUNITY LE 1,100,1,0,200000,15,0"}, {609, "bulbs,Super Brights 8000k,19,0,0,320,1,0"},
      {661, "tint,Galaxy black,100,0,0,320,1,0"},         {664, "spoiler,6666 Spoiler,100,0,0,100000,1,0"},
      {725, "engine,LT5,100,755,300,6000000,14,0"},
  };
  for (auto& [place, expected] : places) EXPECT_EQ(row("shop", place), expected) << place;
}

TEST_F(catalogue, what_the_player_gets) {
  const struct {
    double number;
    const char* type;
    std::vector<std::string> rows;
  } cases[] = {
      {100.7, "rims", {"rims,Four Racing,100,0,150,2500,100,0"}},
      {103, "rims", {"rims,LMS,100,0,140,500,103,0"}},
      {1133, "rims", {"rims,TE36SL A,100,0,150,50000,1133,0"}},
      {0, "turbo", {"turbo,None,100,0,0,0,0,0"}},
      {80, "paint", {"paint,Metallic Indigo ,100,0,5,30000,80,0"}},
      {26, "seats", {"seats,Pride Pro Zebra,100,0,-120,25000,26,0"}},
      {1, "tint", {"tint,Galaxy black,19,0,0,320,1,0"}},
      {23, "roofrack", {"roofrack,Dirt,19,0,0,5000,23,0"}},
      {4,
       "bodykit",
       {"bodykit,Stickerbomb Kit,100,0,0,52000,4,0", "bodykit side,Stickerbomb (Side),100,0,0,52000,4,0",
        "bodykit front,Stickerbomb (Front),100,0,0,52000,4,0"}},
      {13, "turbo", {}},
      {1058, "rims", {}},
      {1, "decals", {}},
      {1, "flair", {}},
      {1, "bodykit rear", {}},
      {1, "Turbo", {}},
      {-2, "paint", {}},
  };
  for (auto& c : cases) {
    db_table_clear("items");
    db_shop_items(c.number, c.type);
    std::vector<std::string> rows;
    for (int id = 1; id <= db_table_size("items"); id++) rows.push_back(row("items", id));
    EXPECT_EQ(rows, c.rows) << c.type << " " << c.number;
  }
}
