// The tables answer as expected, and thirty thousand changes later they still do.
#include <gmock/gmock.h>
#include <algorithm>

#include <filesystem>
#include <fstream>
#include <map>

#include "game/data/database.h"
#include "runner/files.h"
#include "runner/services.h"
#include "tests/own_folder.h"

using testing::ElementsAre;
using testing::IsEmpty;

// Tests the table database against a fresh table of five parts, whose ids 1 to 5 follow the order
// of insertion. The helpers where() and ids() reduce a query to the ids it finds, so an
// expectation shows both the choice and the order of rows. Later tests change, join, save and
// reload the tables, also from damaged or contradictory data. The last one runs random changes on
// a table and on a std::map side by side and compares them after each step.
struct tables : testing::Test {
  own_folder folder;
  void SetUp() override {
    files_open(folder.path, folder.path);
    db_init();
    db_table_create("parts", "type|string,price|real,slot|real");
    // "Turbo" differs from "turbo" only in its capital, and two rows cost 100: the first shows
    // that case counts, the second how ties are sorted.
    for (auto* row : {"turbo,300,1", "nos,20,2", "turbo,100,2", "Turbo,100,0", "rims,200,2"})
      db_query_insert("parts", row);
  }
  void TearDown() override { boxes_close(); }
};

// Reads column 0 alone, so a query passed here has to select the id first.
static std::vector<int> ids(const db_result& found) {
  std::vector<int> all;
  for (int i = 0; i < found.rows; i++) all.push_back(int(real(found.get(0, i))));
  return all;
}
static db_query parts() { return db_query_select("parts", "id"); }
static std::vector<int> where(db_op op, const std::string& fields, const std::string& args) {
  return ids(db_query_exec(db_cl_where(parts(), op, fields, args)));
}

TEST_F(tables, choose_rows) {
  EXPECT_THAT(where(db_op_eq, "type", "turbo"), ElementsAre(1, 3));
  // "2.0" finds the slot 2 because a real column is compared as a number, not as text.
  EXPECT_THAT(where(db_op_eq, "type,slot", "turbo,2.0"), ElementsAre(3));
  EXPECT_THAT(where(db_op_neq, "type", "turbo"), ElementsAre(2, 4, 5));
  EXPECT_THAT(where(db_op_lt, "price", "100"), ElementsAre(2));
  EXPECT_THAT(where(db_op_gt, "price", "100"), ElementsAre(1, 5));
  // Both ends belong to the range: rows 3 and 4 cost 100, row 5 costs 200.
  EXPECT_THAT(where(db_op_between, "price", "100,200"), ElementsAre(3, 4, 5));
  EXPECT_THAT(where(db_op_eq, "type,slot", "turbo"), IsEmpty());  // an argument is missing
  EXPECT_FALSE(db_query_exec(db_cl_where(parts(), db_op_eq, "type", "seats")));

  // The rows come in the order of the list, and the unknown id 9 is passed over.
  EXPECT_THAT(ids(db_query_exec(db_cl_only(parts(), "3,9,1"))), ElementsAre(3, 1));
  // The count comes first, then the rows to skip: 2, 1 gives the second and third row. A count of
  // 0, as in the next line, means no limit.
  EXPECT_THAT(ids(db_query_exec(db_cl_limit(parts(), 2, 1))), ElementsAre(2, 3));
  EXPECT_THAT(ids(db_query_exec(db_cl_limit(parts(), 0, 3))), ElementsAre(4, 5));
  EXPECT_THAT(ids(db_query_exec(db_cl_sort(parts(), "price", "ASC"))), ElementsAre(2, 3, 4, 5, 1));
  // Rows 3 and 4 both cost 100 and keep the order of their ids in either direction. The random
  // test at the end relies on this too.
  EXPECT_THAT(ids(db_query_exec(db_cl_sort(parts(), "price", "DESC"))), ElementsAre(1, 5, 3, 4, 2));
  // The limit applies to the sorted rows, so the highest id comes out and not the first row.
  EXPECT_THAT(ids(db_query_exec(db_cl_limit(db_cl_sort(parts(), "id", "DESC"), 1, 0))), ElementsAre(5));
  auto two = ids(db_query_exec(db_cl_limit(db_cl_sort(parts(), "RAND", ""), 2, 0)));
  ASSERT_EQ(two.size(), 2u);
  EXPECT_NE(two[0], two[1]);

  auto all = db_query_exec(db_query_select("parts"));
  EXPECT_EQ(all.columns, 4);
  EXPECT_EQ(all.get(1, 4), "rims");
}

TEST_F(tables, change_rows) {
  EXPECT_EQ(db_query_insert("parts", "ecu", 7, 1), 6);
  EXPECT_EQ(db_record_get("parts", 6, "price"), 7);
  // Rows 2, 3 and 5 have slot 2, hence 3 changes. They join row 4 in slot 0, so the delete below
  // removes 4 rows and leaves 1 and 6.
  EXPECT_EQ(db_query_exec(db_cl_where(db_query_update("parts", "slot,type", 0, 5), db_op_eq, "slot", "2")).number, 3);
  EXPECT_EQ(db_record_get("parts", 5, "type"), "5");
  EXPECT_EQ(db_query_exec(db_cl_where(db_query_delete("parts"), db_op_eq, "slot", "0")).number, 4);
  EXPECT_THAT(ids(db_query_exec(parts())), ElementsAre(1, 6));
  EXPECT_TRUE(db_record_delete("parts", 6));
  EXPECT_FALSE(db_record_delete("parts", 6));
  EXPECT_EQ(db_query_insert("parts", "a,1,1"), 7);  // ids are never given out twice
  db_table_clear("parts");
  // Clearing starts the ids again at 1, unlike deleting. An insert into an unknown table answers
  // 0, which is no row's id.
  EXPECT_EQ(db_query_insert("parts", "a,1,1"), 1);
  EXPECT_EQ(db_query_insert("nothing", "a,1,1"), 0);
}

TEST_F(tables, calculate) {
  auto all = parts();
  auto calc = [&](const char* operation) { return db_query_calc(all, operation, "price", false); };
  EXPECT_EQ(calc("count"), 5);
  EXPECT_EQ(calc("sum"), 720);
  EXPECT_EQ(calc("mean"), 144);
  EXPECT_EQ(calc("min"), 20);
  EXPECT_EQ(calc("max"), 300);
  // The limit changes the query itself, which calc sees by reference: the first two rows give 300
  // + 20 = 320. With true as the last argument the limit is ignored and the sum is 720 again.
  db_cl_limit(all, 2, 0);
  EXPECT_EQ(calc("sum"), 320);
  EXPECT_EQ(db_query_calc(all, "sum", "price", true), 720);
  // When no row is chosen the result is undefined, even for a count, and not 0.
  EXPECT_TRUE(is_undefined(db_query_exec(db_cl_only(db_query_calc("parts", "count", "id"), "9")).number));
}

TEST_F(tables, join) {
  db_table_create("shops", "town|string,best|real");
  for (auto* row : {"Tokyo,3", "Osaka,9", "Kyoto,3"}) db_query_insert("shops", row);
  // shops.best holds the id of a part. Tokyo and Kyoto find part 3 with its price of 100; Osaka
  // asks for part 9, stays in the result all the same and has an undefined price.
  auto turbos = db_cl_join(db_query_select("shops", "shops.town,parts.price"), "parts", "best");
  auto found = db_query_exec(turbos);
  ASSERT_EQ(found.rows, 3);
  EXPECT_EQ(found.get(1, 0), 100);
  EXPECT_TRUE(is_undefined(found.get(1, 1)));
  auto rename = db_cl_join(db_query_update("shops", "town", "Nara"), "parts", "best");
  // The condition looks at the joined table while the update writes to shops, so Osaka, which has
  // no part, keeps its name.
  db_query_exec(db_cl_where(rename, db_op_eq, "parts.type", "turbo"));
  EXPECT_EQ(db_record_get("shops", 1, "town"), "Nara");
  EXPECT_EQ(db_record_get("shops", 2, "town"), "Osaka");
  EXPECT_FALSE(db_table_exists("_jointable_"));
}

TEST_F(tables, lines_of_values) {
  // An empty field between commas counts, but a comma at the end opens no further field. Inside
  // quotes a comma is text and a doubled quote stands for one; a quote left open runs to the end
  // of the line.
  const struct {
    std::string line;
    std::vector<value> fields;
  } cases[] = {
      {"a,,b", {"a", "", "b"}}, {"a,b,", {"a", "b"}}, {"", {}}, {"a,\"b\"\"\",\"c,d\"", {"a", "b\"", "c,d"}},
      {"\"\",x", {"", "x"}},    {"\"open", {"open"}},
  };
  for (auto& c : cases) EXPECT_EQ(csv_parse_line(c.line, ",").items, c.fields) << c.line;
  EXPECT_EQ(csv_compose_line({"a", "b\"", "c,d", 2.5}, ","), "a,\"b\"\"\",\"c,d\",2.50");
  EXPECT_THAT(string_parse("|type||string", "|", true), ElementsAre("type", "string"));

  ASSERT_TRUE(db_table_save_csv("parts", "parts.csv", ";"));
  // Loading adds to the table instead of replacing it: 5 rows become 10, and the copy of row 5
  // gets the id 10.
  db_table_load_csv("parts", "parts.csv", ";");
  EXPECT_EQ(db_table_size("parts"), 10);
  EXPECT_EQ(db_record_get("parts", 10, "type"), "rims");
}

TEST_F(tables, files) {
  db_record_update("parts", 1, "type", "two\nlines \"and\" é,");
  // 0.1 + 0.2 isn't exactly 0.3 in binary, so the equality after loading fails if the file rounds
  // the number.
  db_record_update("parts", 1, "price", 0.1 + 0.2);
  db_record_delete("parts", 5);
  ASSERT_TRUE(db_table_save("parts", "parts"));
  auto whole = *file_read_all("parts");
  // A file cut off at any length must be refused, and the 4 rows in memory must outlast each
  // refusal. The stream is a temporary that closes at the end of its statement, so the load sees
  // the whole piece.
  for (size_t length = 0; length < whole.size(); length++) {
    std::ofstream(folder.path + "/parts") << whole.substr(0, length);
    ASSERT_FALSE(db_table_load("parts")) << length;
  }
  EXPECT_EQ(db_table_size("parts"), 4);
  file_write_all("parts", whole);
  EXPECT_FALSE(db_table_load("parts", "others"));

  db_table_create("empty", "a|string");
  ASSERT_TRUE(db_save("all"));
  db_init();
  ASSERT_TRUE(db_load("all"));
  EXPECT_EQ(db_table_size("empty"), 0);
  EXPECT_EQ(db_record_get("parts", 1, "type"), "two\nlines \"and\" é,");
  EXPECT_EQ(double(real(db_record_get("parts", 1, "price"))), 0.1 + 0.2);
  // Row 5 was deleted before saving, yet the next id is 6: the last id given out is saved with the
  // table.
  EXPECT_EQ(db_query_insert("parts", "a,1,1"), 6);
}

// rows that contradict one another still give a table that works
TEST_F(tables, odd_files) {
  auto text = db_table_write("parts");
  text.rows = ds_grid_write([] {
    ds_grid rows(3, 4);
    // The columns are id, type and price; slot is left out. The first 2 keeps its id, while the
    // second 2, the -5 and the 1e18 are given 6, 7 and 8. The number 7 becomes the text "7", and
    // the missing slot reads 0.
    value cells[][3] = {{2, "a", "12"}, {2, 7, "x"}, {-5, "c", {}}, {1e18, "d", 3}};
    for (int i = 0; i < 4; i++)
      for (int j = 0; j < 3; j++) rows.set(j, i, cells[i][j]);
    return rows;
  }());
  ASSERT_TRUE(db_table_read(text));
  EXPECT_THAT(ids(db_query_exec(parts())), ElementsAre(2, 6, 7, 8));
  EXPECT_EQ(db_record_get("parts", 2, "price"), 12);
  EXPECT_EQ(db_record_get("parts", 6, "type"), "7");
  EXPECT_EQ(db_record_get("parts", 8, "slot"), 0);
  text.columns = ds_map_write({});
  // Two billion columns without a row hold no cell, but the size must be refused before anyone
  // reserves room for it.
  text.rows = ds_grid_write(ds_grid(2000000000, 0));
  EXPECT_FALSE(db_table_read(text));
}

TEST_F(tables, agree_with_a_plain_map) {
  struct record {
    std::string type;
    int price;
  };
  std::map<int, record> model;  // a table without sorting is in the order of its ids
  db_table_create("t", "type|string,price|real");
  int last = 0;
  random_set_seed(7);
  auto any = [](int n) { return int(irandom(n)); };
  auto type = [&] { return std::string(1, char('a' + any(3))); };

  for (int step = 0; step < 30000; step++) {
    std::string t = type();
    // The id lies up to 40 behind the last one, so it may be deleted already or below 1. Then
    // erase() counts 0 and db_record_delete has to answer false.
    int price = any(9), id = last - any(40);
    switch (any(7)) {
      case 0:
      case 1:
      case 2:
        model[++last] = {t, price};
        ASSERT_EQ(db_query_insert("t", t, price), last);
        break;
      case 3: ASSERT_EQ(db_record_delete("t", id), model.erase(id) > 0); break;
      case 4: {
        auto gone = std::erase_if(model, [&](auto& r) { return r.second.type == t && r.second.price == price; });
        auto q = db_cl_where(db_query_delete("t"), db_op_eq, "type,price", t + "," + string(price));
        ASSERT_EQ(db_query_exec(q).number, real(gone));
        break;
      }
      case 5:
        for (auto& [_, r] : model)
          if (r.price > price) r.type = t;
        db_query_exec(db_cl_where(db_query_update("t", "type", t), db_op_gt, "price", string(price)));
        break;
      default: {
        std::vector<int> expected;
        for (auto& [i, r] : model)
          if (r.type != t) expected.push_back(i);
        // A stable sort leaves ties in the order of their ids, as the table does. For ids 1, 2, 3
        // at prices 7, 9, 9 it gives 2, 3, 1. With only five rows kept, the order of ties also
        // decides which rows are left.
        std::stable_sort(expected.begin(), expected.end(),
                         [&](int a, int b) { return model[a].price > model[b].price; });
        if (expected.size() > 5) expected.resize(5);
        auto q = db_cl_where(db_query_select("t", "id"), db_op_neq, "type", t);
        ASSERT_EQ(ids(db_query_exec(db_cl_limit(db_cl_sort(q, "price", "DESC"), 5, 0))), expected);
      }
    }
    ASSERT_EQ(db_table_size("t"), real(model.size()));
  }
}
