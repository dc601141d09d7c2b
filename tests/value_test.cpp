// Loose data, its texts and its digests. What comes from a file or the network may be cut or made up.
#include <gtest/gtest.h>
#include <zlib.h>

#include "runner/maths.h"

// Checks that loose values survive being written as text and read back, that damaged text is
// refused, and that lists, grids, numbers and digests keep their rules at the edges. The helper
// grid replaces the cells row by row, so it must be given columns times rows of them. The helper
// closed adds a fitting checksum to a made-up body, which leaves the refusal to the parser.
static ds_grid grid(int columns, int rows, std::vector<value> cells) {
  ds_grid g(columns, rows);
  g.cells = std::move(cells);
  return g;
}

TEST(value, one_line_texts) {
  // The second number is 2^53 + 1, which a double can't hold. It survives because whole numbers
  // are written with their own mark, i, and not as r.
  ds_list list{0.1, whole(9007199254740993), "name me !", value(), -3};
  ds_map map{{"id", 0}, {7, "a\"b\nc"}};
  ds_grid cells = grid(2, 2, {1, "turbo", 2, "nos"});
  EXPECT_EQ(ds_list_write(list), "L5[r0.1,i9007199254740993,\"name me !\",u,r-3]#09B60DA6");
  EXPECT_EQ(ds_map_write(map), "M2{\"id\":r0,r7:\"a\\\"b\\nc\"}#B6B5B653");
  EXPECT_EQ(ds_grid_write(cells), "G2x2[r1,\"turbo\",r2,\"nos\"]#0020CCC1");
  EXPECT_EQ(ds_list_write({}), "L0[]#987874DF");
  EXPECT_EQ(ds_list_read(ds_list_write(list))->items, list.items);
  EXPECT_EQ(value(*ds_map_read(ds_map_write(map))), value(map));
  EXPECT_EQ(ds_grid_read(ds_grid_write(cells))->cells, cells.cells);

  // every byte comes back, on one line of good UTF-8
  std::string all;
  for (int i = 0; i < 256; i++) all += char(i);
  // After the good characters come an overlong form and half of a surrogate pair. Both are bad
  // UTF-8, so they must be written as \x escapes.
  all += "é€🚗\xC0\xAF\xED\xA0\x80";
  std::string line = ds_list_write({all, 1e300, -0.1, 1.0 / 3, whole(INT64_MIN), INFINITY, ds_list{1}});
  EXPECT_EQ(line.find('\n'), line.npos);
  EXPECT_NE(line.find("é€🚗\\xC0\\xAF\\xED\\xA0\\x80"), line.npos);
  // Two things don't come back as they were: infinity is read as 0, and a list inside a list as
  // undefined.
  EXPECT_EQ(ds_list_read(line)->items, (std::vector<value>{all, 1e300, -0.1, 1.0 / 3, whole(INT64_MIN), 0, value()}));
}

static std::string closed(const std::string& body) {
  char sum[12];
  snprintf(sum, sizeof sum, "#%08lX", crc32(0, reinterpret_cast<const Bytef*>(body.data()), uInt(body.size())));
  return body + sum;
}

TEST(value, damaged_texts_are_not_read) {
  // One entry for each hard case: a whole number, escapes, a letter of two bytes, a real key and
  // an undefined value.
  std::string good = ds_map_write({{"money", whole(15000)}, {"name", "a\\b\x01 é"}, {2.5, value()}});
  ASSERT_TRUE(ds_map_read(good));
  for (size_t i = 0; i < good.size(); i++) {
    EXPECT_FALSE(ds_map_read(good.substr(0, i))) << i;
    for (char c : {'\0', '0', '"', '{', '\xFF'}) {
      std::string changed = good;
      changed[i] = c;
      // When the new byte equals the old one nothing was damaged, and the text must still be read.
      EXPECT_EQ(ds_map_read(changed).has_value(), changed == good) << changed;
    }
  }
  // with a sum that fits, as a cheat would write it
  const char* cases[] = {"L2[r1]",
                         "L0[r1]",
                         "L1[r1,r2]",
                         "L-1[]",
                         "L99999999999[]",
                         "L2000000000[r1]",
                         "L1[rinf]",
                         "L1[rnan]",
                         "L1[r1e999]",
                         "L1[r]",
                         "L1[i1.5]",
                         "L1[i9223372036854775808]",
                         "L1[\"a]",
                         "L1[\"\\q\"]",
                         "L1[\"\\x4\"]",
                         "L1[\"\\x4g\"]",
                         "L1[\"\n\"]",
                         "L1[\"\xFF\"]",
                         "L1[\"a\\\"]",
                         "L1[L0[]]",
                         "L1[r1]x",
                         "L1[ r1]",
                         "L",
                         "",
                         "M0{}"};
  // Each body breaks one rule, such as a count that doesn't match, a number beyond INT64_MAX or a
  // closing quote that is escaped. M0{} is a good map, but not a list.
  for (std::string body : cases) EXPECT_FALSE(ds_list_read(closed(body))) << body;
  EXPECT_TRUE(ds_list_read(closed("L1[\"\\x41\"]")));
  // This claims 3,600,000,000 cells and brings none, so the size must not be believed before the
  // cells are there.
  EXPECT_FALSE(ds_grid_read(closed("G60000x60000[]")));
  EXPECT_FALSE(ds_grid_read(closed("G2x1[r1]")));
  EXPECT_FALSE(ds_map_read(closed("M1{r1}")));
}

TEST(value, json) {
  // The key a comes twice: the last value wins, but it keeps the place of the first.
  auto m = json_decode(R"( {"b":[1,-2.5,{"x":null}],"a":true,"big":9007199254740993,"t":"é\u00e9\n","a":0.1} )");
  ASSERT_TRUE(m);
  EXPECT_EQ(json_encode(*m), R"({"b":[1,-2.5,{"x":null}],"a":0.1,"big":9007199254740993,"t":"éé\n"})");
  EXPECT_TRUE(is_real((*m)["b"].list()[0]));
  // What is not an object at the top is stored under the key "default".
  EXPECT_EQ(json_decode("[3]")->entries[0].key, "default");
  // JSON has neither number keys, stray bytes nor NaN, so they become a text, the replacement
  // character and 0.
  EXPECT_EQ(json_encode({{1, "\xFF"}, {"n", NAN}, {"m", 100000}}), "{\"1\":\"\xEF\xBF\xBD\",\"n\":0,\"m\":100000}");
  // Brackets may nest 64 deep and no deeper. The limit also has to stop the three million below
  // before they use up the stack.
  EXPECT_TRUE(json_decode(std::string(64, '[') + std::string(64, ']')));
  for (std::string bad : {std::string(), std::string("{"), std::string("{\"a\":1}x"), std::string("{'a':1}"),
                          std::string("[1,]"), std::string("nul"), std::string("\"\xFF\""),
                          std::string(65, '[') + std::string(65, ']'), std::string(3000000, '[')})
    EXPECT_FALSE(json_decode(bad)) << bad.substr(0, 20);
}

TEST(value, numbers_from_texts) {
  // Spaces around a number are ignored, but the rest must be one finite decimal number, or the
  // result is 0.
  struct {
    const char* text;
    double number;
  } cases[] = {{"12", 12}, {" -1.50 ", -1.5}, {"+3", 3},  {".5", 0.5}, {"1e3", 1000}, {"", 0},     {"12abc", 0},
               {"nan", 0}, {"inf", 0},        {"+-3", 0}, {"0x10", 0}, {"1,5", 0},    {"1e999", 0}};
  for (auto& c : cases) EXPECT_EQ(double(real(c.text)), c.number) << c.text;
  // The text is read straight into 64 bits; by way of a double the last digit would be lost.
  EXPECT_EQ(int64("9007199254740993").n, 9007199254740993);
  EXPECT_EQ(int64(2.9).n, 2);
  EXPECT_FALSE(value(0) == value());
  EXPECT_FALSE(value(1) == value("1"));
  // Reals are compared with a tolerance, as 0.1 + 0.2 is not exactly 0.3.
  EXPECT_TRUE(value(0.3) == value(0.1 + 0.2));
}

TEST(value, lists_and_grids) {
  ds_list l{1};
  // Setting beyond the end fills the gap with 0. Negative or huge positions change nothing, and
  // neither does deleting where nothing is.
  ds_list_set(l, 3, "x");
  ds_list_set(l, -1, "no");
  ds_list_set(l, 1e15, "no");
  ds_list_insert(l, 1, 5);
  ds_list_delete(l, 9);
  EXPECT_EQ(l.items, (std::vector<value>{1, 5, 0, 0, "x"}));
  EXPECT_TRUE(is_undefined(l[5]));

  // equal prices keep their places, up and down
  ds_grid g = grid(2, 5, {"b", 1, "a", 2, "c", 3, 7, 4, "a", 5});
  // Whole rows move, and numbers come before texts. Down is not simply up reversed, because "a", 2
  // stays ahead of "a", 5 both ways.
  ds_grid_sort(g, 0, true);
  EXPECT_EQ(g.cells, (std::vector<value>{7, 4, "a", 2, "a", 5, "b", 1, "c", 3}));
  ds_grid_sort(g, 0, false);
  EXPECT_EQ(g.cells, (std::vector<value>{"c", 3, "b", 1, "a", 2, "a", 5, 7, 4}));
  // Corners may come in either order and reach outside; the region is cut to the grid.
  EXPECT_EQ(ds_grid_get_sum(g, 1, 4, 1, -3), 15);
  // Texts are left out of the count too: (3 + 1) / 2, not 4 / 4.
  EXPECT_EQ(ds_grid_get_mean(g, 0, 0, 1, 1), 2);
  EXPECT_EQ(ds_grid_get_max(g, 0, 0, 9, 9), 7);

  ds_grid n = grid(3, 2, {1, 2, 3, 4, 5, 6});
  ds_grid_set_grid_region(n, n, 0, 0, 1, 1, 1, 0);  // onto itself, one to the right
  // Copying cell by cell from the left would spread the 1 and give 1, 1, 1 in the first row.
  EXPECT_EQ(n.cells, (std::vector<value>{1, 1, 2, 4, 4, 5}));
  // Cells keep their column and row, the third column is dropped and the new row is filled with 0.
  ds_grid_resize(n, 2, 3);
  EXPECT_EQ(n.cells, (std::vector<value>{1, 1, 4, 4, 0, 0}));
  // An impossible size leaves the grid as it was.
  ds_grid_resize(n, 1e9, 1e9);
  EXPECT_EQ(ds_grid_width(n), 2);
}

TEST(value, coding) {
  EXPECT_EQ(base64_encode("hello"), "aGVsbG8=");
  // Lengths 0 to 3 cover each kind of padding.
  for (std::string s : {"", "a", "ab", "abc"}) EXPECT_EQ(base64_decode(base64_encode(s)), s);
  // Decoding stops at the first foreign character and keeps what came before.
  EXPECT_EQ(base64_decode("aGVs-bG8="), "hel");
  EXPECT_EQ(md5_string_utf8("abc"), "900150983cd24fb0d6963f7d28e17f72");
  // Hashed as UTF-16 with two bytes a letter, hence another digest for the same text.
  EXPECT_EQ(md5_string_unicode("abc"), "ce1473cf80c6b3fda8e3dfc006adc315");
  EXPECT_EQ(sha1_string_utf8("abc"), "a9993e364706816aba3e25717850c26c9cd0d89d");
}
