// Engines and chargers: loops which the game plays at 0.4 to 3.6 times their pitch. What lies above 10000 Hz in them
// would come back as a lower tone. No two firings are alike, and an engine goes round in four seconds: long enough that
// nobody hears it return.
#include <algorithm>

#include "art/sound.h"

namespace {
constexpr double seconds = 4;

struct cylinder {
  double strength, late;  // late in parts of the time between two firings
};
struct pipe {
  double hz, q, gain;
};
struct manner {
  double pulse;    // milliseconds: short ones are hard, long ones dull
  double rough;    // how much the firings of one cylinder differ
  double breath;   // rushing gas
  double clatter;  // valves and chains
  double drive;
};
struct engine {
  int firings;  // a second
  std::vector<cylinder> cylinders;
  manner runs;
  std::vector<pipe> pipes;  // what the exhaust and the body make louder
  double top = 9500;        // Hz; more where the game never plays it fast
};

constexpr double alone = -15.3, one_of_two = -19.2;  // decibels; strong engines have two layers

// What an ear takes for loudness decides, not the highest peak: smooth and rough engines come out alike.
recording as_loud(const wave& w, double decibels) {
  wave ear = w;
  ear.high(60).bell(3500, 0.5, 4);
  double power = 0, most = 0;
  for (float x : ear.s) power += x * x;
  for (float x : w.s) most = std::max(most, double(std::abs(x)));
  double now = std::sqrt(power / double(w.s.size()));
  return w.done(std::min(0.95, most / now * std::pow(10, decibels / 20)));
}

recording running(const engine& e, int seed, double decibels = alone) {
  chance any(seed);
  auto about = [&](double part) { return part * (any(-1, 1) + any(-1, 1) + any(-1, 1)); };
  // Odd and even cylinders have runners of unlike length: what comes through the longer one is later and duller.
  wave runners[2] = {wave(seconds, true), wave(seconds, true)}, gusts(seconds, true), ticks(seconds, true);
  size_t n = gusts.s.size();
  double every = samples_a_second / double(e.firings);
  for (int i = 0; i < e.firings * int(seconds); i++) {
    auto c = size_t(i) % e.cylinders.size();
    // each cylinder has its good and bad moments, in whole turns within the loop
    double mood = 0.2 * std::sin(turn * (double(2 + c % 5) * i / (e.firings * seconds) + 0.3 * double(c)));
    double strength = e.cylinders[c].strength * (1 + mood + about(e.runs.rough));
    double length = e.runs.pulse / 1000 * samples_a_second * (1 + about(e.runs.rough / 2));
    double at = double(n) + (i + e.cylinders[c].late + about(e.runs.rough / 10)) * every, first = std::ceil(at);
    // gas bursts out at once and ebbs away; then some of it is drawn back
    for (int k = 0; k < int(length * 12); k++) {
      double t = (first - at + k) / length, burst = t * std::exp(1 - t);
      size_t to = (size_t(first) + size_t(k)) % n;
      runners[c % 2].s[to] += float(strength * (burst - 0.35 * t / 3 * std::exp(1 - t / 3)));
      gusts.s[to] += float(strength * burst);
    }
    for (int k = 0; k < 40; k++) ticks.s[size_t(at + every * 0.4 + k) % n] += float(any(-1, 1) * std::exp(-k / 9.0));
  }
  wave bangs = runners[0].mix(runners[1].low(2500), 0.0002);
  wave gas = noise(seconds, seed + 1, true).band(1600, 0.4);
  for (size_t i = 0; i < n; i++) gas.s[i] *= gusts.s[i] + 0.2f;
  bangs.mix(gas, 0, e.runs.breath);

  wave heard = bangs;
  heard.low(500).high(50).gain(0.7);
  for (auto& p : e.pipes) heard.mix(wave(bangs).band(p.hz, p.q), 0, p.gain);
  heard.drive(e.runs.drive).mix(wave(ticks).band(2800, 1), 0, e.runs.clatter);
  heard.mix(ticks.band(e.top * 0.74, 0.7), 0, 8 * e.runs.clatter);  // at idle it is all that is left of the treble
  return as_loud(heard.high(35).steep(e.top), decibels);
}
}  // namespace

// four cylinders: smooth, and yet each has its own voice
static const engine four = {120,
                            {{1, 0}, {0.72, 0.006}, {0.93, -0.005}, {0.64, 0.009}},
                            {0.45, 0.05, 0.33, 0.06, 1.5},
                            {{230, 1.2, 0.7}, {470, 1.5, 1.1}, {980, 1.5, 1.9}, {2100, 1.2, 1.8}, {3600, 1.2, 1}},
                            14000};
SOUND_OF(sfx_engine2) { return running(four, 1); }
SOUND_OF(sfx_engine2e) { return running(four, 2); }
SOUND_OF(sfx_engine5) {
  return running({88,
                  {{1, 0}, {0.6, 0.04}, {0.95, 0}, {0.55, 0.05}},
                  {0.25, 0.08, 0.8, 0.08, 3},
                  {{240, 1.5, 0.7}, {640, 2, 1.2}, {1250, 2, 1.5}, {2600, 1.5, 1.2}}},
                 3);
}
SOUND_OF(sfx_engine_7) {
  // five of them don't go into 88 firings: the warble is drawn as a wave
  engine five = four;
  five.firings = 88;
  five.cylinders.clear();
  for (int i = 0; i < five.firings; i++)
    five.cylinders.push_back({1 + 0.3 * std::cos(turn * 35 * i / 88) + 0.25 * std::cos(turn * 18 * i / 88), 0});
  five.pipes = {{176, 1.5, 1}, {420, 2, 1.4}, {800, 2, 1.6}, {1900, 1.5, 1.3}};
  return running(five, 4);
}
// heard with the gas off: the pipe burbles and pops
SOUND_OF(sfx_engine8) {
  engine burble = {88, {}, {0.7, 0.3, 0.8, 0.02, 1.8}, {{110, 2, 0.8}, {310, 2.5, 1.4}, {700, 2, 1}, {1900, 1.2, 0.6}}};
  for (double strength : {1.0, 0.2, 0.55, 0.1, 0.7, 0.15, 0.3, 0.9, 0.1, 0.4, 0.2})
    burble.cylinders.push_back({strength, burble.cylinders.size() % 2 ? 0.1 : 0});
  return running(burble, 5, alone - 10);
}

// V6: two banks of three, a higher and harder voice
SOUND_OF(sfx_engine_6) {
  return running({120,
                  {{1, 0}, {0.65, 0.01}, {0.95, -0.006}, {0.7, 0.006}, {0.98, 0.003}, {0.6, 0.012}},
                  {0.4, 0.05, 0.4, 0.06, 1.6},
                  {{190, 1.5, 0.8}, {400, 1.5, 1.2}, {850, 1.5, 1.6}, {1900, 1.2, 1.3}, {3400, 1.2, 0.8}}},
                 6, one_of_two);
}
SOUND_OF(sfx_engine3) {
  return running({120,
                  {{1, 0}, {0.8, 0}, {0.97, 0.01}, {0.7, 0}, {1, -0.01}, {0.78, 0.01}},
                  {0.3, 0.05, 0.5, 0.04, 2.2},
                  {{480, 1.5, 1}, {960, 2, 1.5}, {1920, 1.5, 1.2}, {3200, 1.2, 0.8}}},
                 7, one_of_two);
}

// V8: the banks take turns unevenly (right left right right left right left left), which makes the rumble
SOUND_OF(sfx_engine4) {
  return running(
      {168,
       {{1, 0}, {0.45, 0.01}, {0.9, -0.006}, {0.92, 0.006}, {0.38, -0.01}, {0.85, 0.006}, {0.5, 0}, {0.42, 0.012}},
       {0.6, 0.06, 0.4, 0.05, 1.7},
       {{90, 1.5, 0.6}, {210, 1.5, 0.9}, {480, 1.5, 1.4}, {1100, 1.5, 1.5}, {2400, 1.2, 1.2}}},
      8, one_of_two);
}
SOUND_OF(sfx_engine) {
  return running(
      {168,
       {{1, 0}, {0.45, 0.1}, {0.8, 0}, {1, 0.04}, {0.25, 0.1}, {0.95, 0}, {0.5, 0.1}, {0.3, 0.06}},
       {0.8, 0.08, 0.5, 0.04, 2.4},
       {{65, 1.5, 0.6}, {104, 1.5, 0.8}, {234, 1.5, 1.3}, {520, 1.5, 1.6}, {1100, 1.5, 1.4}, {2300, 1.2, 0.8}}},
      9, one_of_two);
}
// A flat crank fires evenly, twice as often as a four: hard and open.
SOUND_OF(engine_test1) {
  return running(
      {176,
       {{1, 0}, {0.75, 0.02}, {0.95, -0.01}, {0.8, 0.03}, {0.97, 0}, {0.72, -0.02}, {0.9, 0.01}, {0.78, 0.02}},
       {0.3, 0.06, 0.4, 0.06, 1.8},
       {{180, 1.5, 0.8}, {480, 1.5, 1.1}, {980, 1.5, 1.4}, {2100, 1.2, 1.3}, {3600, 1.2, 0.8}}},
      10, alone + 1.3);
}
SOUND_OF(engine_test2) {
  return running({88,
                  {{1, 0}, {0.85, 0}},
                  {0.25, 0.03, 0.5, 0.02, 3.5},
                  {{350, 1.5, 0.8}, {700, 1.5, 1.4}, {1400, 1.5, 1.2}, {2600, 1.5, 0.9}}},
                 11);
}
SOUND_OF(engine_test3) {
  return running({104,
                  {{1, 0}, {0.7, 0.02}, {0.9, 0}, {0.65, 0.02}, {0.95, 0}, {0.75, 0.02}, {0.85, 0}, {0.6, 0.02}},
                  {0.8, 0.1, 0.4, 0.3, 2},
                  {{78, 1.5, 1.2}, {208, 1.5, 1}, {390, 1.5, 1.1}, {800, 1.5, 0.8}, {2200, 1.2, 0.6}}},
                 12);
}

// A thin whistle in a rush of air; heard between 2000 and 5400 Hz, so the air carries it and the whistle stays slight.
SOUND_OF(sfx_turbo) {
  wave w = noise(seconds, 20, true).band(900, 0.6).mix(noise(seconds, 21, true).band(4000, 6), 0, 0.25);
  w.mix(tone(seconds, 4000, timbre::sine, true), 0, 0.05).mix(tone(seconds, 3983, timbre::sine, true), 0, 0.02);
  return w.steep(6000).done(0.4);
}
// Two rotors mesh: the howl of their teeth, rising and falling with each turn.
SOUND_OF(sfx_supercharger) {
  wave w(seconds, true);
  for (auto [hz, gain] : {std::pair{300, 0.35}, {600, 0.5}, {1200, 1.0}, {1800, 0.25}, {2400, 0.3}, {3600, 0.08}})
    w.mix(tone(seconds, hz, timbre::sine, true), 0, gain);
  w.gain([](double t) { return 1 + 0.25 * std::sin(turn * 75 * t) + 0.1 * std::sin(turn * 37 * t); });
  return w.mix(noise(seconds, 22, true).band(1200, 1.5), 0, 0.5).steep(6000).done(0.15);
}
