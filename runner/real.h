// The game's numbers. `real` forgives the last digits, so that counters moved by 0.1 meet their ends.
#pragma once
#include <cmath>
#include <cstdint>
#include <string>
#include <string_view>

// Wraps double in a number whose comparisons allow a small difference, and keeps money apart as a
// 64-bit count. Built-in numbers turn into real by themselves, but the way back is explicit, so
// mixed arithmetic stays in double until a caller cuts it. The arithmetic and comparison operators
// take two reals, so a whole on either side is converted first.
struct value;
struct whole;

struct real {
  double v = 0;

  constexpr real() = default;
  constexpr real(double n) : v(n) {}
  constexpr real(float n) : v(n) {}
  constexpr real(bool n) : v(n) {}
  constexpr real(char n) : v(n) {}
  constexpr real(unsigned char n) : v(n) {}
  constexpr real(short n) : v(n) {}
  constexpr real(unsigned short n) : v(n) {}
  constexpr real(int n) : v(n) {}
  constexpr real(unsigned n) : v(n) {}
  constexpr real(long n) : v(double(n)) {}
  constexpr real(unsigned long n) : v(double(n)) {}
  constexpr real(long long n) : v(double(n)) {}
  constexpr real(unsigned long long n) : v(double(n)) {}
  constexpr real(whole n);
  // the number that a text spells; any other text is 0 and leaves a line in the log
  explicit real(std::string_view text);
  explicit real(const std::string& text) : real(std::string_view(text)) {}
  explicit real(const char* text) : real(std::string_view(text)) {}
  explicit real(const value& any);

  // A half is still false: 0.5 and all negative numbers give false, 0.51 gives true. This is not
  // C++'s test against zero.
  constexpr explicit operator bool() const { return v > 0.5; }
  constexpr explicit operator double() const { return v; }
  constexpr explicit operator float() const { return float(v); }
  constexpr explicit operator int() const { return cut<int>(); }
  constexpr explicit operator unsigned() const { return cut<unsigned>(); }
  constexpr explicit operator unsigned char() const { return cut<unsigned char>(); }
  constexpr explicit operator long() const { return cut<long>(); }
  constexpr explicit operator unsigned long() const { return cut<unsigned long>(); }
  constexpr explicit operator long long() const { return cut<long long>(); }

  constexpr real& operator+=(real o) { return v += o.v, *this; }
  constexpr real& operator-=(real o) { return v -= o.v, *this; }
  constexpr real& operator*=(real o) { return v *= o.v, *this; }
  constexpr real& operator/=(real o) { return v /= o.v, *this; }
  constexpr real& operator++() { return ++v, *this; }
  constexpr real& operator--() { return --v, *this; }
  constexpr real operator++(int) { return v++; }
  constexpr real operator--(int) { return v--; }
  constexpr real operator-() const { return -v; }
  constexpr real operator+() const { return v; }

 private:
  // toward zero, held within the type's range; not-a-number gives 0
  template <class T>
  constexpr T cut() const {
    // For a signed type this is the top bit alone, and its complement is the highest value: int
    // gets -2147483648 and 2147483647. An unsigned type gets 0 and all bits set.
    constexpr T lowest = T(-1) < T(0) ? T(T(1) << (sizeof(T) * 8 - 1)) : T(0);
    constexpr T highest = T(~lowest);
    // Not-a-number fails both range tests below and would reach the cast, which is undefined for
    // it.
    if (!(v == v)) return 0;
    if (v <= double(lowest)) return lowest;
    // As a double, the highest 64-bit value rounds up to one that no longer fits, so equality has
    // to be caught here too.
    if (v >= double(highest)) return highest;
    // The tolerance plays no part: 2.9999999999999996 equals 3 in a comparison, yet is cut to 2.
    return T(v);
  }
};

// Money. Adding a real cuts the real's fraction first; all other arithmetic gives a real.
struct whole {
  int64_t n = 0;

  constexpr whole() = default;
  constexpr whole(int i) : n(i) {}
  constexpr whole(long i) : n(i) {}
  constexpr whole(long long i) : n(i) {}
  constexpr whole(double d) : whole(real(d)) {}
  // Goes through real's cut, so 12.9 becomes 12, -12.9 becomes -12, and numbers out of range stop
  // at the limit.
  constexpr whole(real r) : n(int64_t(long(r))) {}
  constexpr explicit operator bool() const { return n > 0; }
  constexpr explicit operator int64_t() const { return n; }
  constexpr explicit operator double() const { return double(n); }
  // The detour through real holds the result within int: 3000000000 gives 2147483647 instead of
  // wrapping.
  constexpr explicit operator int() const { return int(real(double(n))); }
  constexpr real operator-() const { return -double(n); }

  whole& operator+=(whole o) {
    // The builtin stores the wrapped sum in n even when it reports overflow, so n is then replaced
    // by the limit that o was pushing toward. As o is a copy, x += x works as well.
    return __builtin_add_overflow(n, o.n, &n) ? *this = (o.n < 0 ? INT64_MIN : INT64_MAX) : *this;
  }
  whole& operator-=(whole o) {
    return __builtin_sub_overflow(n, o.n, &n) ? *this = (o.n > 0 ? INT64_MIN : INT64_MAX) : *this;
  }
};

// Stands here because it needs the complete whole. Above 2^53 not every count has a double of its
// own, so the result may be rounded.
constexpr real::real(whole w) : v(double(w.n)) {}

// outside the classes, so that they serve `whole` as well
constexpr real operator+(real a, real b) { return a.v + b.v; }
constexpr real operator-(real a, real b) { return a.v - b.v; }
constexpr real operator*(real a, real b) { return a.v * b.v; }
constexpr real operator/(real a, real b) { return a.v / b.v; }

// An absolute distance: from 524288 up, neighbouring doubles lie further apart than this, and just
// identical ones are equal.
constexpr double tolerance = 1e-10;
// The first test makes equal infinities equal, since their difference is not a number. Equality
// does not carry over: 0 equals 0.8e-10, and that equals 1.6e-10, but 0 does not equal 1.6e-10.
constexpr bool operator==(real a, real b) { return a.v == b.v || (a.v - b.v <= tolerance && b.v - a.v <= tolerance); }
constexpr bool operator<(real a, real b) { return b.v - a.v > tolerance; }
constexpr bool operator>(real a, real b) { return a.v - b.v > tolerance; }
constexpr bool operator<=(real a, real b) { return a.v < b.v || a == b; }
constexpr bool operator>=(real a, real b) { return a.v > b.v || a == b; }
