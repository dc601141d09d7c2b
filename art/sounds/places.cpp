// What is heard around the cars: crowds, an evening outdoors, a street at night.
#include <algorithm>

#include "art/sounds/bits.h"

namespace {
constexpr int sketch = 25;  // how often a second a voice is drawn; lines lead from one to the next
// The curve owns its points. At 0.1 seconds t * sketch is 2.5, halfway between points 2 and 3. The
// index wraps, so the last point leads back to the first, as a loop needs; there must be at least
// one point.
curve drawn(std::vector<double> values) {
  return [values = std::move(values)](double t) {
    auto i = size_t(t * sketch);
    double from = values[i % values.size()], to = values[(i + 1) % values.size()];
    return from + (to - from) * (t * sketch - double(i));
  };
}

// One of many: a throat with its own pitch and a mouth that opens and shuts, in syllables or in long cries.
wave voice(double seconds, int seed, bool cheers, bool loop) {
  chance any(seed);
  double base = (any() < 0.45 ? 205 : 115) * any(0.85, 1.2) * (cheers ? 1.8 : 1), waves = 0;
  auto length = size_t(seconds * sketch);
  std::vector<double> loud, pitch, mouth;
  while (loud.size() < length) {
    double strength = any() < 0.3 ? 0 : any(0.3, 1), high = base * any(0.88, 1.2);
    double open = cheers ? any(650, 900) : any(330, 800);
    int n = int(cheers ? any(12, 40) : any(3, 8));
    for (int k = 0; k < n; k++) {
      // Middles of equal parts: with n = 4 they are 0.125, 0.375, 0.625 and 0.875, so the half
      // sine opens and shuts evenly.
      double part = (k + 0.5) / n;
      loud.push_back(strength * std::sin(turn / 2 * part));
      pitch.push_back(high * (cheers ? 1 + 0.25 * std::sin(turn / 2 * part) : 1.1 - 0.2 * part));
      mouth.push_back(open * (1 + 0.2 * std::sin(turn / 2 * part)));
    }
  }
  loud.resize(length), pitch.resize(length), mouth.resize(length);
  // A point lasts 1/25 second, so this sums up the waves in the whole loop. With 960.4 of them,
  // each pitch is scaled by 960 / 960.4.
  for (double hz : pitch) waves += hz / sketch;
  if (loop)
    for (double& hz : pitch) hz *= std::round(waves) / waves;  // whole waves join
  wave w = tone(seconds, drawn(pitch), timbre::saw, loop).mix(noise(seconds, seed + 1, loop), 0, cheers ? 0.5 : 0.3);
  double second = any(1.7, 2.4);
  std::vector<double> higher = mouth;
  for (double& hz : higher) hz *= second;
  // Two resonances of one mouth. band changes the wave it is called on, so the first one works on
  // a copy. Loudness comes last and silences the breath in the pauses too.
  return wave(w).band(drawn(mouth), 4).mix(w.band(drawn(higher), 5), 0, 0.6).gain(drawn(loud));
}
// What surrounds the player has two sides.
struct sides {
  wave left, right;
  sides(double seconds, bool loop) : left(seconds, loop), right(seconds, loop) {}

  // `place` 0 is left, 1 right; what moves changes it with the seconds
  void mix(const wave& w, const curve& place, double at = 0, double gain = 1) {
    // Cosine and sine keep the power equal everywhere: at 0.5 each side gets 0.707. gain works in
    // place, so each side shapes its own copy, and `place` counts from the start of w, not from
    // `at`.
    left.mix(wave(w).gain([&](double t) { return std::cos(turn / 4 * place(t)); }), at, gain);
    right.mix(wave(w).gain([&](double t) { return std::sin(turn / 4 * place(t)); }), at, gain);
  }
  void mix(const sides& s, double gain = 1) { left.mix(s.left, 0, gain), right.mix(s.right, 0, gain); }
  template <class Change>
  sides& each(Change change) {
    // The side number lets a change give each ear its own noise or room size, which makes the
    // sound wide.
    change(left, 0), change(right, 1);
    return *this;
  }
  // Without the :: the name would find this member, not the free function.
  recording done(double peak) const { return ::done(left, right, peak); }
};

// neighbours in number stand far apart
double place_of(int person) { return std::fmod(person * 0.618, 1); }

sides crowd(double seconds, int people, int seed, bool cheers, bool loop) {
  // A voice uses its seed and the next one, so steps of 7 keep people apart. Crowds that are mixed
  // need separate ranges too: 70 people from 300 end at 784, below 900.
  sides all(seconds, loop);
  for (int i = 0; i < people; i++) all.mix(voice(seconds, seed + i * 7, cheers, loop), place_of(i));
  return all;
}
sides claps(double seconds, int count, int seed, bool loop) {
  sides all(seconds, loop);
  chance any(seed);
  std::vector<wave> hands;
  for (int i = 0; i < 24; i++) hands.push_back(noise(0.06, seed + i).fade(0.006, 0.0005).band(any(900, 1900), 1.3));
  for (int i = 0; i < count; i++) {
    auto who = size_t(any(0, 24));
    // Who claps decides the place, so each pair of hands stays where it is. Without a loop the
    // last start is 0.1 seconds before the end, enough for a clap of 0.06.
    all.mix(hands[who], place_of(int(who)), any(0, seconds - (loop ? 0 : 0.1)), any(0.2, 1));
  }
  return all;
}
}  // namespace

SOUND_OF(snd_crowd_soft) {
  return crowd(8, 40, 1, false, true)
      .each([](wave& w, int side) {
        w.mix(noise(8, 5 + side, true).band(420, 0.6), 0, 0.25).hall(0.9 + 0.05 * side, 0.8).low(3200);
      })
      .done(0.4);
}
SOUND_OF(snd_crowd_loud) {
  sides all = crowd(8, 70, 300, true, true);
  all.mix(crowd(8, 20, 900, false, true));
  all.mix(claps(8, 700, 7, true), 1.5);
  return all.each([](wave& w, int side) { w.hall(0.9 + 0.05 * side, 0.7).low(4500); }).done(0.4);
}

static sides roar(int seed) {
  sides all = crowd(3, 45, seed, true, false), hands = claps(3, 300, seed, false);
  // The crowd gets its swell before the claps join it, because they rise later with one of their
  // own.
  all.each([&](wave& w, int side) {
    w.mix(noise(3, seed + side).band(850, 0.7), 0, 1.6).gain({{0, 0}, {0.12, 0.5}, {0.5, 1}, {1.6, 0.85}, {3, 0}});
  });
  hands.each([](wave& w, int) { w.gain({{0, 0}, {0.7, 1}, {2, 1}, {3, 0}}); });
  all.mix(hands, 1.2);
  return all;
}
static recording outdoors(sides s) {
  return s.each([](wave& w, int side) { w.hall(1 + 0.05 * side, 0.6).low(4500); }).done(0.6);
}
SOUND_OF(snd_crowd_roar1) { return outdoors(roar(1000)); }
SOUND_OF(snd_crowd_roar2) {
  sides all = roar(2000);
  for (auto [at, hz, place] : {std::tuple{0.5, 1500.0, 0.2}, {1.05, 1750.0, 0.8}, {1.7, 1420.0, 0.35}}) {
    wave whistle = tone(0.45, {{0, hz}, {0.12, hz * 1.35}, {0.25, hz * 1.3}, {0.45, hz * 0.9}});
    all.mix(whistle.gain({{0, 0}, {0.04, 1}, {0.3, 0.8}, {0.45, 0}}), place, at);
  }
  return outdoors(all);
}

// Everything that moves here goes round in whole turns within the loop.
SOUND_OF(snd_ambient) {
  // n must be whole, or the swell jumps where the loop joins. An offset added to t only shifts it.
  auto turns = [](double n, double t) { return std::sin(turn * n * t / 30); };
  sides all(30, true);
  auto wind = [&](int seed) {
    return noise(30, seed, true).low(330).high(90).gain([=](double t) {
      return 1 + 0.35 * turns(2, t + seed) + 0.25 * turns(5, t + 3);
    });
  };
  all.mix(wind(0), 0.5);
  all.each([&](wave& w, int side) {
    w.mix(wind(1 + side), 0, 0.5);
    w.mix(noise(30, 3 + side, true).band(1400, 0.7).gain([=](double t) { return 1 + 0.5 * turns(3, t); }), 0, 0.05);
  });
  // crickets: three short chirps, a rest
  chance any(9);
  for (auto [hz, gain, every, place] :
       {std::tuple{4300.0, 0.05, 0.75, 0.2}, {3850.0, 0.035, 0.6, 0.85}, {4650.0, 0.025, 1.0, 0.55}}) {
    wave chirps(0.16);
    for (int i = 0; i < 3; i++)
      chirps.mix(tone(0.035, hz).gain([](double t) { return std::pow(std::sin(turn / 2 * t / 0.035), 2); }), i * 0.05);
    // Each period fits into 30 seconds a whole number of times: 40, 50 and 30. The 0.5 rounds,
    // since 30 / 0.6 could fall just short of 50.
    for (int i = 0; i < int(30 / every + 0.5); i++)
      if (any() < 0.85) all.mix(chirps, place, i * every + any(0, 0.03), gain * any(0.7, 1));
  }
  // now and then a far car, from one side to the other
  for (auto [at, long_, from] : {std::tuple{5.0, 7.0, 0.1}, {19.0, 8.0, 0.9}}) {
    wave car = noise(long_, int(at)).band({{0, 300}, {long_ / 2, 420}, {long_, 230}}, 0.9);
    car.gain([long_ = long_](double t) { return std::pow(std::sin(turn / 2 * t / long_), 3); });
    all.mix(car, {{0, from}, {long_, 1 - from}}, at, 0.5);
  }
  return all.done(0.9);
}

// 120 beats a minute behind a wall, and people outside
SOUND_OF(snd_town) {
  wave club(24, true);
  int line[] = {33, 33, 36, 33, 31, 31, 28, 31};
  // 48 beats of half a second fill the loop. A note of the line lasts four beats, so the line runs
  // one and a half times and ends on 33, where it began.
  for (int beat = 0; beat < 48; beat++) {
    club.mix(knock(55, 0.05), beat * 0.5);
    int k = line[beat / 4 % 8];
    club.mix(tone(0.22, key(k), timbre::saw).fade(0.08), beat * 0.5 + 0.25, 0.5)
        .mix(tone(0.2, key(k + 12), timbre::saw).fade(0.05), beat * 0.5 + 0.375, beat % 4 == 3 ? 0.4 : 0);
    if (beat % 2) club.mix(noise(0.1, beat).fade(0.015), beat * 0.5, 0.3);
  }
  sides all(24, true);
  all.mix(club.low(170).low(300), 0.4, 0, 1.8);
  all.mix(crowd(24, 9, 900, false, true).each([](wave& w, int side) { w.hall(0.8 + 0.05 * side, 1); }), 0.6);
  all.each([](wave& w, int side) { w.mix(noise(24, 3 + side, true).low(500).high(100), 0, 0.06); });
  return all.done(0.5);
}
