// How to add a sound:
//   1. Give it a row in content/sounds.inc: SOUND(snd_beep, 0.2, false)
//   2. In a source of art/sounds/ write   SOUND_OF(snd_beep) { return tone(0.2, 440).fade(0.05).done(0.4); }
//   3. ninja -C build art && build/art wav snd_beep /tmp/beep.wav   and listen; ninja -C build packs hands it to the
//   game.
// Clicks, knocks, whooshes and chimes to build from stand in art/sounds/bits.h, music in art/sounds/tune.h.
#pragma once
#include <cmath>
#include <functional>
#include <map>
#include <numbers>
#include <string>
#include <type_traits>
#include <vector>

#include "runner/pack.h"

using sounder = recording (*)();
std::map<std::string, sounder>& sounders();
struct sounded_by {
  sounded_by(const char* name, sounder s) { sounders()[name] = s; }
};
#define SOUND_OF(name)                                     \
  static recording make_##name();                          \
  static const sounded_by name##_made(#name, make_##name); \
  static recording make_##name()

constexpr int samples_a_second = 44100;
constexpr double turn = 2 * std::numbers::pi;

// What may change while a sound lasts: a fixed number, straight lines between points, or a function of the seconds.
struct curve {
  struct point {
    double at, value;
  };
  curve(double fixed) : fixed(fixed) {}
  curve(std::initializer_list<point> points) : points(points) {}
  template <class F>
  requires std::is_invocable_r_v<double, F, double> curve(F f) : f(f) {}
  double operator()(double t) const;
  bool moves() const { return f || !points.empty(); }

 private:
  double fixed = 0;
  std::vector<point> points;
  std::function<double(double)> f;
};

// The same numbers on every machine.
struct chance {
  explicit chance(int seed) : state(uint32_t(seed) * 2654435761u + 12345) {}
  double operator()() {  // 0 to 1
    state ^= state << 13, state ^= state >> 17, state ^= state << 5;
    return state / 4294967296.0;
  }
  double operator()(double from, double to) { return from + (to - from) * (*this)(); }

 private:
  uint32_t state;
};

// One channel of a sound in the making; 1 is full scale. In a loop, what rings past the end is heard at the beginning,
// and filters have been running for ever: so no seam can arise.
struct wave {
  std::vector<float> s;
  bool loop = false;

  explicit wave(double seconds, bool loop = false) : s(size_t(seconds * samples_a_second + 0.5)), loop(loop) {}
  double seconds() const { return double(s.size()) / samples_a_second; }

  wave& mix(const wave& w, double at = 0, double gain = 1);
  wave& gain(const curve& level);
  wave& fade(double half_life, double attack = 0.001);  // dies away as struck things do
  wave& low(const curve& hz, double q = 0.7);           // filters: what is below, above and around a frequency
  wave& high(const curve& hz, double q = 0.7);
  wave& band(const curve& hz, double q);
  wave& bell(double hz, double q, double decibels);
  wave& steep(double hz);    // nothing is left an octave above
  wave& drive(double much);  // overdriven: rounder and denser
  wave& echo(double seconds, double again, double wet);
  wave& hall(double size, double wet);

  recording done(double peak) const;  // without offset, at this peak
};
recording done(const wave& left, const wave& right, double peak);

enum class timbre { sine, triangle, saw, square };
wave tone(double seconds, const curve& hz, timbre t = timbre::sine, bool loop = false);
wave noise(double seconds, int seed, bool loop = false);
// A struck thing: partials at multiples of `hz`, the higher the sooner gone.
struct partial {
  double multiple, gain, half_life;
};
wave struck(double seconds, double hz, const std::vector<partial>& partials);
