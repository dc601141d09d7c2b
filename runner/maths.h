// Numbers, texts, chance, colours and time.
#pragma once
#include "runner/value.h"

real abs(real x);
real sign(real x);
real floor(real x);
real ceil(real x);
real frac(real x);
real round(real x);        // halves to the even neighbour
real mod(real x, real y);  // keeps the sign of x
real power(real x, real n);
real sqrt(real x);
real sin(real x);  // radians
real cos(real x);  // 0 when smaller than 0.00001
real arcsin(real x);
real degtorad(real x);
real clamp(real v, real lo, real hi);  // min(max(v, lo), hi), also when hi < lo
real lerp(real a, real b, real k);     // k is not limited
constexpr real min(real a, real b) { return b.v < a.v ? b : a; }
constexpr real max(real a, real b) { return b.v > a.v ? b : a; }
template <class... More>
constexpr real min(real a, real b, real c, More... more) {
  return min(min(a, b), c, more...);
}
template <class... More>
constexpr real max(real a, real b, real c, More... more) {
  return max(max(a, b), c, more...);
}

// directions in degrees: 0 right, 90 up; y grows downward
real lengthdir_x(real length, real direction);
real lengthdir_y(real length, real direction);
real point_direction(real x1, real y1, real x2, real y2);
real point_distance(real x1, real y1, real x2, real y2);
bool point_in_rectangle(real px, real py, real x1, real y1, real x2, real y2);  // edges count as inside

real irandom(real n);  // whole numbers, both ends included
real irandom_range(real a, real b);
real random(real n);  // without the upper end
real random_range(real a, real b);
void randomize();
void random_set_seed(real seed);  // from here on `randomize` goes on in the same sequence
template <class T, class... More>
T choose(T first, More... more) {
  T all[] = {first, T(more)...};
  return all[int(irandom(sizeof...(more)))];
}
inline std::string choose(const char* first, std::same_as<const char*> auto... more) {
  const char* all[] = {first, more...};
  return all[int(irandom(sizeof...(more)))];
}

// whole numbers without decimals, all others with exactly two: for the screen, never for storing
std::string string(real v);
std::string string(whole v);
std::string string(const value& v);
inline std::string string(int v) { return string(real(v)); }
inline std::string string(double v) { return string(real(v)); }
inline std::string string(bool v) { return string(real(v)); }
inline std::string string(std::string v) { return v; }
inline std::string string(const char* v) { return v; }
std::string string_format(real v, real total, real decimals);

// positions count characters, from 1
real string_length(const std::string& s);
std::string string_copy(const std::string& s, real from, real count);
std::string string_delete(const std::string& s, real from, real count);
std::string string_char_at(const std::string& s, real at);
real string_pos(const std::string& part, const std::string& s);  // 0 = absent
real string_count(const std::string& part, const std::string& s);
std::string string_insert(const std::string& part, const std::string& s, real at);
std::string string_replace_all(const std::string& s, const std::string& part, const std::string& by);
std::string string_digits(const std::string& s);
std::string string_upper(const std::string& s);
std::string string_lower(const std::string& s);
real ord(const std::string& s);           // the code of the first character
int next_character(std::string_view& s);  // the same; `s` moves past it

// red + 256 green + 65536 blue
using colour = real;
constexpr colour c_white = 16777215, c_black = 0, c_silver = 12632256, c_gray = 8421504, c_dkgray = 4210752,
                 c_ltgray = 12632256, c_red = 255, c_green = 32768, c_lime = 65280, c_blue = 16711680, c_yellow = 65535,
                 c_orange = 4235519, c_aqua = 16776960, c_fuchsia = 16711935, c_maroon = 128, c_navy = 8388608,
                 c_olive = 32896, c_purple = 8388736, c_teal = 8421376;
colour make_colour_rgb(real r, real g, real b);
colour make_colour_hsv(real h, real s, real v);
colour merge_colour(colour a, colour b, real k);
real colour_get_red(colour c);
real colour_get_green(colour c);
real colour_get_blue(colour c);
real colour_get_hue(colour c);
real colour_get_saturation(colour c);
real colour_get_value(colour c);
inline colour make_color_rgb(real r, real g, real b) { return make_colour_rgb(r, g, b); }
inline colour make_color_hsv(real h, real s, real v) { return make_colour_hsv(h, s, v); }
inline colour merge_color(colour a, colour b, real k) { return merge_colour(a, b, k); }

real date_current_datetime();  // local time as days since 30 December 1899
real date_second_span(real a, real b);
std::string date_time_string(real date);
real get_timer();                     // microseconds
real current_time();                  // milliseconds
void clock_fix(double milliseconds);  // for tests: from here on time stands still but for clock_advance
void clock_advance(double milliseconds);

void show_debug_message(const std::string& line);

std::string base64_encode(const std::string& bytes);
std::string base64_decode(const std::string& text);
std::string md5_string_utf8(const std::string& text);
std::string md5_string_unicode(const std::string& text);
std::string sha1_string_utf8(const std::string& text);
std::string hmac_sha256(const std::string& text, const std::string& key);
