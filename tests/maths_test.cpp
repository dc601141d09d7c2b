// Numbers, texts and colours follow rules of their own.
#include "runner/maths.h"

#include <gtest/gtest.h>
#include <algorithm>

TEST(maths, numbers_forgive_their_last_digits) {
  // Starts at 0 without being told so, and the sum below relies on it.
  real counter;
  for (int i = 0; i < 10; i++) counter += 0.1;
  // In plain doubles ten times 0.1 ends just under 1. The comparisons have to agree with each
  // other: equal means neither less nor greater.
  EXPECT_TRUE(counter == 1 && counter >= 1 && !(counter < 1) && !(counter > 1));
  // The tolerance is smaller than 2e-10. As a truth value a number must exceed 0.5.
  EXPECT_TRUE(real(1 + 2e-10) > 1 && real(0.51) && !real(0.5) && !real(-1));
  EXPECT_EQ(int(real(-2.9)), -2);
  // Values that don't fit are held at the limit and NAN becomes 0, where a bare C++ cast would be
  // undefined.
  EXPECT_EQ(int(real(1e99)), INT32_MAX);
  EXPECT_EQ(int(real(NAN)), 0);
  whole money = 100;
  // Each amount loses its fraction before it is booked: 100 + 2813 - 0. Cutting the result instead
  // would leave 2912.
  money += 2813.5, money -= 0.9;
  EXPECT_EQ(money.n, 2913);

  // Halves go to the even neighbour.
  EXPECT_TRUE(round(real(0.5)) == 0 && round(real(1.5)) == 2 && round(real(2.5)) == 2);
  EXPECT_TRUE(mod(-7, 3) == -1 && mod(7.5, 2) == 1.5 && frac(-1.25) == -0.25 && sign(-3) == -1);
  // With crossed bounds the upper one has the last word: 5 is raised to 10, then lowered to 0.
  EXPECT_EQ(clamp(5, 10, 0), 0);
  // The raw value is checked, since the forgiving == would also accept the 6e-17 that the C
  // library gives.
  EXPECT_EQ(cos(real(M_PI / 2)).v, 0);
  EXPECT_TRUE(lengthdir_x(10, 180) == -10 && lengthdir_y(10, 90) == -10 && point_direction(0, 0, 0, 5) == 270);

  arr2<real> rows;
  // Writing to a negative row or to column 40000 is ignored and makes nothing grow, so row 0 stays
  // empty.
  rows[2][1] = 7, rows[-1][0] = 9, rows[0][40000] = 9;
  EXPECT_TRUE(array_height_2d(rows) == 3 && array_length_2d(rows, 2) == 2 && array_length_2d(rows, 0) == 0);
  // Indices lose their fraction, and reading outside gives 0.
  EXPECT_TRUE(rows[2.9][1] == 7 && rows[-1][0] == 0 && rows[50][50] == 0);
}

TEST(maths, numbers_as_text) {
  // Whole numbers have no decimals, others two. What is almost whole counts as whole, without a
  // stray minus. 9007199254740993 is 2^53 + 1, which a double can't hold, so whole must not pass
  // through one.
  const std::pair<std::string, const char*> cases[] = {{string(2), "2"},
                                                       {string(-1.5), "-1.50"},
                                                       {string(0.1), "0.10"},
                                                       {string(1e15), "1000000000000000"},
                                                       {string(3 + 1e-12), "3"},
                                                       {string(-1e-12), "0"},
                                                       {string(whole(9007199254740993)), "9007199254740993"},
                                                       {string(value()), "undefined"},
                                                       {string_format(9.8765, 3, 3), " 9.877"},
                                                       {string_format(12345.6, 3, 1), "12345.6"}};
  for (auto& [text, expected] : cases) EXPECT_EQ(text, expected);
}

TEST(maths, texts_count_characters) {
  // Five characters of 1, 2, 3, 4 and 1 bytes. Positions start at 1 and count characters, so any
  // mix-up with bytes shows.
  std::string s = "añ€🚗z";
  const std::pair<std::string, const char*> cases[] = {
      {string_copy(s, 2, 2), "ñ€"},         {string_copy(s, -3, 1), "a"},         {string_copy(s, 5, 9), "z"},
      {string_copy(s, 6, 1), ""},           {string_copy(s, 1, -1), ""},          {string_char_at(s, 4), "🚗"},
      {string_delete(s, 2, 3), "az"},       {string_delete(s, 5, 9), "añ€🚗"},     {string_delete(s, 0, 1), "añ€🚗z"},
      {string_insert("-", s, 0), "-añ€🚗z"}, {string_insert("-", s, 3), "añ-€🚗z"}, {string_insert("-", s, 99), "añ€🚗z-"},
      {string_digits("1,2 €3"), "123"},     {string_upper("añz"), "AñZ"}};
  for (auto& [text, expected] : cases) EXPECT_EQ(text, expected);
  EXPECT_TRUE(string_length(s) == 5 && string_pos("🚗", s) == 4 && string_pos("x", s) == 0 && ord("€") == 0x20AC);
  // Matches don't overlap, and a four-byte character cut short counts as one without reading past
  // the end.
  EXPECT_TRUE(string_count("aa", "aaaa") == 2 && string_length("\xF0\x80") == 1);
}

TEST(maths, colours) {
  EXPECT_EQ(merge_colour(c_silver, c_white, 0.5), make_colour_rgb(224, 224, 224));
  EXPECT_EQ(make_colour_rgb(300, -5, 7.9), 255 + 65536 * 7);
  // Hue goes round in 255 steps, so 85 is green and 170 blue. Values outside are clamped, not
  // wrapped: 256 is the same red as 255.
  const struct {
    double h, s, v;
    int r, g, b;
  } cases[] = {{0, 255, 255, 255, 0, 0},  {255, 255, 255, 255, 0, 0},   {256, 255, 255, 255, 0, 0},
               {85, 255, 255, 0, 255, 0}, {170, 300, 255, 0, 0, 255},   {77, 0, 100, 100, 100, 100},
               {-1, 255, 255, 255, 0, 0}, {42.5, 255, 255, 255, 255, 0}};
  for (auto& c : cases) EXPECT_EQ(make_colour_hsv(c.h, c.s, c.v), make_colour_rgb(c.r, c.g, c.b)) << c.h;
  colour badge = make_colour_hsv(93, 208, 205);
  EXPECT_TRUE(colour_get_hue(badge) == 93 && colour_get_saturation(badge) == 208 && colour_get_value(badge) == 205);
}

TEST(maths, time_and_chance) {
  EXPECT_EQ(date_time_string(43677.9244702896), "2019-07-31 22:11:14");
  // Only full seconds count, so 1.999 gives 1.
  EXPECT_EQ(date_second_span(43677, 43677 + 1.999 / 86400), 1);
  random_set_seed(7);
  real first_number = random(1);
  int least = 9, most = 0;
  for (int i = 0; i < 200; i++) {
    // The bounds may come in the wrong order, and both can be drawn.
    int n = int(irandom_range(3, 1));
    least = std::min(least, n), most = std::max(most, n);
  }
  EXPECT_TRUE(least == 1 && most == 3);
  random_set_seed(7);
  EXPECT_EQ(random(1), first_number);
  randomize();  // a fixed seed goes on in its sequence
  real next_number = random(1);
  // Throws away the first number of seed 7. The second must equal what came after randomize(),
  // which shows that it didn't sow anew.
  random_set_seed(7), random(1);
  EXPECT_EQ(random(1), next_number);
}
