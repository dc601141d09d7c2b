/*
 * Plain functions that game code calls for arithmetic, chance, texts, colours and time. Values
 * pass in and out as `real`, and texts are UTF-8. The random and irandom families draw from one
 * generator, which randomize and random_set_seed reseed. The time functions look at the held clock
 * first and ask the system when none is held. Text positions become byte offsets by way of
 * next_character, so the functions that take or return a position agree on what a character is.
 */
#include "runner/maths.h"

#include <sys/time.h>

#include <chrono>
#include <cstring>
#include <ctime>
#include <random>

real abs(real x) { return std::fabs(x.v); }
real sign(real x) { return x.v > 0 ? 1 : x.v < 0 ? -1 : 0; }
real floor(real x) { return std::floor(x.v); }
real ceil(real x) { return std::ceil(x.v); }
real frac(real x) { return x.v - std::trunc(x.v); }
real round(real x) { return std::nearbyint(x.v); }
// fmod by zero would give NaN, which would then spread through later sums.
real mod(real x, real y) { return y.v == 0 ? 0 : std::fmod(x.v, y.v); }
real power(real x, real n) { return std::pow(x.v, n.v); }
real sqrt(real x) { return x.v <= 0 ? 0 : std::sqrt(x.v); }
real sin(real x) { return std::sin(x.v); }
real cos(real x) {
  // The nearest double to a right angle has a cosine of about 6e-17. Snapped to 0, it lets
  // lengthdir_x(10, 90) return exactly 0.
  double c = std::cos(x.v);
  return std::fabs(c) < 0.00001 ? 0 : c;
}
// Rounding can push a computed ratio just past 1, where asin gives NaN; the limits turn that into
// a quarter turn.
real arcsin(real x) { return std::asin(std::fmin(std::fmax(x.v, -1), 1)); }
real degtorad(real x) { return x.v * M_PI / 180; }
real clamp(real v, real lo, real hi) { return min(max(v, lo), hi); }
real lerp(real a, real b, real k) { return a + (b - a) * k; }

real lengthdir_x(real length, real direction) { return length * cos(degtorad(direction)); }
real lengthdir_y(real length, real direction) { return -length * std::sin(degtorad(direction).v); }
real point_direction(real x1, real y1, real x2, real y2) {
  // y1 - y2 is reversed because y grows downward. From (0,0) to (0,10) atan2 gives -90, returned
  // as 270; two equal points give 0.
  double d = std::atan2(y1.v - y2.v, x2.v - x1.v) * 180 / M_PI;
  return d < 0 ? d + 360 : d;
}
real point_distance(real x1, real y1, real x2, real y2) { return std::hypot(x2.v - x1.v, y2.v - y1.v); }
bool point_in_rectangle(real px, real py, real x1, real y1, real x2, real y2) {
  return px >= x1 && px <= x2 && py >= y1 && py <= y2;
}

// chance

static std::mt19937_64 chance{5489};
static bool chance_fixed = false;

// The top 53 bits fill a double's mantissa exactly, so the factor can reach 0 but not 1.
real random(real n) { return std::ldexp(double(chance() >> 11), -53) * n.v; }
real random_range(real a, real b) { return a + random(b - a); }
real irandom(real n) {
  long top = long(n);
  // A negative bound mirrors the range: irandom(-3) gives -3 to 0.
  if (top < 0) return -irandom(-n);
  return long(chance() % (uint64_t(top) + 1));
}
real irandom_range(real a, real b) {
  if (a > b) std::swap(a, b);
  return long(a) + irandom(long(b) - long(a));
}
void randomize() {
  // many objects ask in the same step: the count keeps their seeds apart
  static uint64_t count = 0;
  // Under a held clock get_timer stands still between advances, and the count alone makes the
  // seeds differ.
  if (!chance_fixed) chance.seed(uint64_t(get_timer().v) * 1000003 + ++count);
}
void random_set_seed(real seed) {
  chance_fixed = true;
  chance.seed(uint64_t(long(seed)));
}

// texts: lengths and positions count characters, from 1

int next_character(std::string_view& s) {
  if (s.empty()) return 0;
  int first = static_cast<unsigned char>(s[0]);
  // A stray continuation byte counts as a character of its own, and a sequence cut short ends at
  // the first byte that doesn't belong to it. At least one byte goes each time, so loops over a
  // text come to an end. C3 A9 has length 2: the mask leaves 3, and 3 << 6 | 0x29 is 233.
  int length = first < 0xC0 ? 1 : first < 0xE0 ? 2 : first < 0xF0 ? 3 : 4;
  int code = length == 1 ? first : first & (0xFF >> (length + 1));
  size_t i = 1;
  for (; i < size_t(length) && i < s.size() && (s[i] & 0xC0) == 0x80; i++) code = code << 6 | (s[i] & 0x3F);
  s.remove_prefix(i);
  return code;
}
// what follows the first `count` characters
static std::string_view after(std::string_view s, real count) {
  // A count of 0 or less leaves the text whole; one past its end gives an empty view.
  for (long n = long(count); n > 0 && !s.empty(); n--) next_character(s);
  return s;
}

std::string string(real v) {
  // The largest double has 309 digits before the point, so 400 bytes hold it.
  char buffer[400];
  if (!std::isfinite(v.v)) return "0";
  bool is_whole = v == round(v);
  snprintf(buffer, sizeof buffer, is_whole ? "%.0f" : "%.2f", is_whole ? std::nearbyint(v.v) + 0.0 : v.v);
  return strcmp(buffer, "-0") == 0 ? "0" : buffer;
}
std::string string(whole v) { return std::to_string(v.n); }
std::string string(const value& v) {
  if (auto* n = std::get_if<real>(&v.held)) return string(*n);
  if (auto* n = std::get_if<whole>(&v.held)) return string(*n);
  if (is_string(v)) return v.text();
  return is_undefined(v) ? "undefined" : "";
}
std::string string_format(real v, real total, real decimals) {
  char buffer[500];
  int places = int(clamp(decimals, 0, 15));
  // The width is total plus places, and the point takes one of those columns: 3.14159 with total 3
  // and 2 decimals gives " 3.14".
  snprintf(buffer, sizeof buffer, "%*.*f", int(clamp(total, 0, 60)) + places, places, v.v);
  return buffer;
}

real string_length(const std::string& s) {
  long n = 0;
  for (std::string_view rest = s; !rest.empty(); n++) next_character(rest);
  return n;
}
std::string string_copy(const std::string& s, real from, real count) {
  std::string_view rest = after(s, from - 1);
  // What remains after the copied part is measured in bytes and taken off the end, which avoids
  // cutting through a character.
  return std::string(rest.substr(0, rest.size() - after(rest, count).size()));
}
std::string string_delete(const std::string& s, real from, real count) {
  // string_copy treats a position below 1 as 1; here it leaves the text as it is.
  if (from < 1) return s;
  std::string_view rest = after(s, from - 1);
  return s.substr(0, s.size() - rest.size()) + std::string(after(rest, count));
}
std::string string_char_at(const std::string& s, real at) { return string_copy(s, at, 1); }
real string_pos(const std::string& part, const std::string& s) {
  size_t at = part.empty() ? std::string::npos : s.find(part);
  // find works in bytes, so the part before the match is counted in characters: "l" in "héllo" is
  // at byte 3 but position 3 counts from 1, after "h" and "é".
  return at == std::string::npos ? 0 : string_length(s.substr(0, at)) + 1;
}
real string_count(const std::string& part, const std::string& s) {
  long n = 0;
  // An empty part would match at the same place forever.
  if (part.empty()) return 0;
  for (size_t at = 0; (at = s.find(part, at)) != std::string::npos; at += part.size()) n++;
  return n;
}
std::string string_insert(const std::string& part, const std::string& s, real at) {
  std::string_view rest = after(s, at - 1);
  return s.substr(0, s.size() - rest.size()) + part + std::string(rest);
}
std::string string_replace_all(const std::string& s, const std::string& part, const std::string& by) {
  std::string out = s;
  if (part.empty()) return out;
  for (size_t at = 0; (at = out.find(part, at)) != std::string::npos; at += by.size()) out.replace(at, part.size(), by);
  return out;
}
std::string string_digits(const std::string& s) {
  std::string out;
  for (char c : s)
    if (c >= '0' && c <= '9') out += c;
  return out;
}
std::string string_upper(const std::string& s) {
  std::string out = s;
  // Letters beyond a to z stay as they are, and so do the bytes of longer characters.
  for (char& c : out)
    if (c >= 'a' && c <= 'z') c = char(c - 32);
  return out;
}
std::string string_lower(const std::string& s) {
  std::string out = s;
  for (char& c : out)
    if (c >= 'A' && c <= 'Z') c = char(c + 32);
  return out;
}
real ord(const std::string& s) {
  std::string_view rest = s;
  return next_character(rest);
}

// colours: red + 256 green + 65536 blue

static double byte(real v) { return std::fmin(std::fmax(v.v, 0), 255); }
colour make_colour_rgb(real r, real g, real b) { return int(byte(r)) + 256 * int(byte(g)) + 65536 * int(byte(b)); }
real colour_get_red(colour c) { return int(c) & 255; }
real colour_get_green(colour c) { return int(c) >> 8 & 255; }
real colour_get_blue(colour c) { return int(c) >> 16 & 255; }
colour merge_colour(colour a, colour b, real k) {
  auto mix = [&](int shift) {
    double from = int(a) >> shift & 255, to = int(b) >> shift & 255;
    // Black and white at 0.5 give 127.5, rounded to 128. A k outside 0 to 1 may overshoot;
    // make_colour_rgb limits the result.
    return round(from + (to - from) * k.v);
  };
  return make_colour_rgb(mix(0), mix(8), mix(16));
}
colour make_colour_hsv(real h, real s, real v) {
  double hue = std::fmod(h.v, 256);
  if (hue < 0) hue += 256;
  // 255 steps make the full circle, so 0 and 255 are the same red and 85 is sector 2, pure green.
  double sector = hue * 6 / 255, sat = byte(s) / 255, top = byte(v);
  auto channel = [&](double n) {
    double k = std::fmod(n + sector, 6);
    return std::floor(top - top * sat * std::fmax(0, std::fmin(std::fmin(k, 4 - k), 1)) + 0.5);
  };
  return make_colour_rgb(channel(5), channel(3), channel(1));
}
real colour_get_value(colour c) { return max(colour_get_red(c), colour_get_green(c), colour_get_blue(c)); }
real colour_get_saturation(colour c) {
  real top = colour_get_value(c), low = min(colour_get_red(c), colour_get_green(c), colour_get_blue(c));
  return top == 0 ? 0 : round((top - low) / top * 255);
}
real colour_get_hue(colour c) {
  real r = colour_get_red(c), g = colour_get_green(c), b = colour_get_blue(c);
  real top = colour_get_value(c), range = top - min(r, g, b);
  if (range == 0) return 0;
  // The strongest channel picks a third of the circle, and the other two place the hue within it.
  // Between red and blue this is negative, so 6 is added below.
  real sector = top == r ? (g - b) / range : top == g ? 2 + (b - r) / range : 4 + (r - g) / range;
  return round((sector < 0 ? sector + 6 : sector) * 255 / 6);
}

// time

static double fixed_clock = -1;  // milliseconds since 1970, when a test holds the clock
void clock_fix(double milliseconds) { fixed_clock = milliseconds; }
void clock_advance(double milliseconds) {
  if (fixed_clock >= 0) fixed_clock += milliseconds;
}

static const auto program_start = std::chrono::steady_clock::now();
real get_timer() {
  // A held clock counts from 1970, the running one from program start, so only differences taken
  // under the same clock mean anything.
  if (fixed_clock >= 0) return fixed_clock * 1000;
  return double(
      std::chrono::duration_cast<std::chrono::microseconds>(std::chrono::steady_clock::now() - program_start).count());
}
real current_time() { return floor(get_timer() / 1000); }

constexpr double days_to_1970 = 25569;
real date_current_datetime() {
  timeval now;
  gettimeofday(&now, nullptr);
  // The held time gets no zone offset, which keeps results equal on machines in different zones.
  if (fixed_clock >= 0) return days_to_1970 + fixed_clock / 86400000;
  tm here;
  localtime_r(&now.tv_sec, &here);
  return days_to_1970 + (double(now.tv_sec + here.tm_gmtoff) + double(now.tv_usec) / 1e6) / 86400;
}
// Days in a double are slightly inexact; the small addition keeps a full second from being floored
// to the one before.
real date_second_span(real a, real b) { return floor(abs(b - a) * 86400 + 1e-4); }
std::string date_time_string(real date) {
  time_t seconds = time_t(std::floor((date.v - days_to_1970) * 86400 + 1e-4));
  tm t;
  // The date already holds local time, so a conversion to local time here would shift it twice.
  gmtime_r(&seconds, &t);
  char buffer[40];
  strftime(buffer, sizeof buffer, "%Y-%m-%d %H:%M:%S", &t);
  return buffer;
}

// What others wrote may hold orders to the terminal.
void show_debug_message(const std::string& line) {
  std::string shown;
  for (std::string_view rest = line, before = rest; !rest.empty(); before = rest) {
    // Decoding first catches control codes 128 to 159 in their two-byte form, while the same byte
    // values inside other characters pass.
    const int code = next_character(rest);
    const bool control = (code < 32 && code != '\n' && code != '\t') || (code >= 127 && code < 160);
    if (control) shown += '?';
    else shown += before.substr(0, before.size() - rest.size());
  }
  fputs((shown + "\n").c_str(), stderr);
}
