// Engines and chargers: loops of exactly one second which the game plays at 0.7 to 3 times their pitch. So nothing
// above 7000 Hz may be left in them.
#include "art/sound.h"

namespace {
struct pipe {
  double hz, q, gain;
};
struct engine {
  int firings;                    // a second
  std::vector<double> cylinders;  // how strong each fires, in order: what is uneven throbs
  double late;                    // every second firing, in parts of the time between two
  double pulse;                   // milliseconds: short ones are hard, long ones dull
  double rough;                   // how much firings differ by chance
  double breath;                  // rushing gas
  double clatter;                 // valves and chains
  double drive;
  std::vector<pipe> pipes;  // what the exhaust and the body make louder
};

recording running(const engine& e, int seed) {
  chance any(seed);
  wave bangs(1, true), gusts(1, true), ticks(1, true);
  double n = double(bangs.s.size()), length = e.pulse / 1000 * samples_a_second;
  for (int i = 0; i < e.firings; i++) {
    double strength = e.cylinders[size_t(i) % e.cylinders.size()] * (1 + e.rough * any(-1, 1));
    double at = (i + (i % 2 ? e.late : 0) + 0.03 * e.rough * any(-1, 1)) * n / e.firings;
    // gas bursts out at once and ebbs away; then some of it is drawn back
    for (int k = 0; k < int(length * 12); k++) {
      double t = (std::ceil(at) - at + k) / length;
      size_t to = (size_t(std::ceil(at)) + size_t(k)) % bangs.s.size();
      double burst = t * std::exp(1 - t);
      bangs.s[to] += float(strength * (burst - 0.35 * t / 3 * std::exp(1 - t / 3)));
      gusts.s[to] += float(strength * burst);
    }
    ticks.s[size_t(at + n / e.firings * 0.4) % ticks.s.size()] += float(any(0.6, 1));
  }
  wave gas = noise(1, seed + 1, true).band(1100, 0.5);
  for (size_t i = 0; i < gas.s.size(); i++) gas.s[i] *= gusts.s[i] + 0.15f;
  bangs.mix(gas, 0, e.breath);

  wave heard = bangs;
  heard.low(700).high(70).gain(0.6);
  for (auto& p : e.pipes) heard.mix(wave(bangs).band(p.hz, p.q), 0, p.gain);
  heard.drive(e.drive);
  heard.mix(ticks.band(2600, 3), 0, e.clatter);
  return heard.high(45).bell(3200, 0.8, -5).steep(5200).done(0.45);
}
}  // namespace

// four cylinders: even, smooth
static const engine four = {88,
                            {1, 0.9, 0.97, 0.87},
                            0,
                            0.4,
                            0.05,
                            0.5,
                            0.5,
                            1.8,
                            {{264, 2, 1}, {530, 3, 1.5}, {970, 3, 1.8}, {1850, 2.5, 1.3}}};
SOUND_OF(sfx_engine2) { return running(four, 1); }
SOUND_OF(sfx_engine2e) { return running(four, 2); }
SOUND_OF(sfx_engine5) {
  return running({88,
                  {1, 0.7, 0.95, 0.65},
                  0.04,
                  0.25,
                  0.1,
                  0.9,
                  0.6,
                  3.2,
                  {{240, 2, 0.7}, {640, 3, 1.2}, {1250, 3, 1.5}, {2300, 2.5, 0.9}}},
                 3);
}
SOUND_OF(sfx_engine_7) {
  // five of them don't go into 88 firings: the warble is drawn as a wave
  engine five = four;
  five.cylinders.clear();
  for (int i = 0; i < five.firings; i++)
    five.cylinders.push_back(1 + 0.3 * std::cos(turn * 35 * i / 88) + 0.25 * std::cos(turn * 18 * i / 88));
  five.pipes = {{176, 3, 1}, {420, 4, 1.6}, {800, 4, 1.8}, {1500, 3, 1}};
  return running(five, 4);
}
// heard with the gas off: the pipe burbles and pops
SOUND_OF(sfx_engine8) {
  return running({88,
                  {1, 0.2, 0.55, 0.1, 0.7, 0.15, 0.3, 0.9, 0.1, 0.4, 0.2},
                  0.1,
                  0.7,
                  0.6,
                  0.8,
                  0.2,
                  1.8,
                  {{110, 3, 0.8}, {310, 4, 1.4}, {700, 3, 1}}},
                 5);
}

// V6: two banks of three, a higher and harder voice
SOUND_OF(sfx_engine_6) {
  return running({96,
                  {1, 0.6, 0.95, 0.64, 0.98, 0.58},
                  0.03,
                  0.4,
                  0.06,
                  0.5,
                  0.5,
                  2,
                  {{192, 3, 0.8}, {384, 3, 1.2}, {820, 4, 1.9}, {1500, 3, 1.4}}},
                 6);
}
SOUND_OF(sfx_engine3) {
  return running({96,
                  {1, 0.8, 0.97, 0.76, 1, 0.82},
                  0,
                  0.3,
                  0.05,
                  0.6,
                  0.4,
                  2.4,
                  {{480, 3, 1}, {960, 4, 1.5}, {1920, 3, 1}, {2900, 3, 0.3}}},
                 7);
}

// V8: the banks take turns unevenly (right left right right left right left left), which makes the rumble
SOUND_OF(sfx_engine4) {
  return running({104,
                  {1, 0.35, 0.95, 1, 0.3, 0.9, 0.38, 0.33},
                  0.05,
                  0.6,
                  0.08,
                  0.5,
                  0.25,
                  2.2,
                  {{78, 2, 0.6}, {130, 3, 0.8}, {312, 3, 1.3}, {650, 3, 1.8}, {1250, 3, 1.5}}},
                 8);
}
SOUND_OF(sfx_engine) {
  return running({104,
                  {1, 0.45, 0.8, 1, 0.25, 0.95, 0.5, 0.3},
                  0.1,
                  0.8,
                  0.2,
                  0.9,
                  0.3,
                  3,
                  {{65, 2, 0.6}, {104, 3, 0.8}, {234, 3, 1.4}, {520, 3, 1.8}, {1100, 2, 1.4}}},
                 9);
}
// a flat crank fires evenly: hard and open
SOUND_OF(engine_test1) {
  return running({120,
                  {1, 0.7, 0.96, 0.74, 0.98, 0.68, 0.95, 0.72},
                  0,
                  0.3,
                  0.06,
                  0.7,
                  0.5,
                  3,
                  {{180, 2, 0.8}, {480, 3, 1.1}, {980, 3, 1.4}, {1900, 3, 1}}},
                 10);
}
SOUND_OF(engine_test2) {
  return running(
      {88, {1, 0.85}, 0, 0.25, 0.03, 0.5, 0.1, 3.5, {{350, 2, 0.8}, {700, 1.5, 1.4}, {1400, 2, 1.2}, {2400, 2, 0.5}}},
      11);
}
SOUND_OF(engine_test3) {
  return running({104,
                  {1, 0.8, 0.9, 0.7, 0.95, 0.75, 0.85, 0.65},
                  0.02,
                  0.8,
                  0.15,
                  0.5,
                  2.5,
                  2.2,
                  {{78, 2, 1.2}, {208, 3, 1}, {390, 3, 1.1}, {800, 3, 0.7}}},
                 12);
}

// A thin whistle in a rush of air; heard between 2000 and 5400 Hz, so the air carries it and the whistle stays slight.
SOUND_OF(sfx_turbo) {
  wave w = noise(1, 20, true).band(900, 0.6).mix(noise(1, 21, true).band(4000, 6), 0, 0.25);
  w.mix(tone(1, 4000, timbre::sine, true), 0, 0.05).mix(tone(1, 3983, timbre::sine, true), 0, 0.02);
  return w.steep(6000).done(0.4);
}
// Two rotors mesh: the howl of their teeth, rising and falling with each turn.
SOUND_OF(sfx_supercharger) {
  wave w(1, true);
  for (auto [hz, gain] : {std::pair{300, 0.35}, {600, 0.5}, {1200, 1.0}, {1800, 0.25}, {2400, 0.3}, {3600, 0.08}})
    w.mix(tone(1, hz, timbre::sine, true), 0, gain);
  w.gain([](double t) { return 1 + 0.25 * std::sin(turn * 75 * t) + 0.1 * std::sin(turn * 37 * t); });
  return w.mix(noise(1, 22, true).band(1200, 1.5), 0, 0.5).steep(6000).done(0.15);
}
