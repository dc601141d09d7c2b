/*
 * Builds short effects and instrument notes by shaping noise and tones with the filters, fades and
 * curves of art/sound.h. The random parts start from a seed or the duration, so equal arguments
 * give equal sounds. Each function returns an unpacked wave, which the caller can mix further
 * before done.
 */
#include "art/sounds/bits.h"

#include <algorithm>

wave click(double hz, double half_life, int seed) {
  // Nine half-lives bring the noise down to 1/512, so the end is not heard as a cut.
  return noise(half_life * 9, seed)
      .fade(half_life, 0.0003)
      .band(hz, 1.2)
      .mix(tone(half_life * 9, hz).fade(half_life / 2), 0, 0.4);
}

wave knock(double hz, double half_life) {
  // The pitch falls from 2.5 times hz: for 100 Hz it starts at 250 and is near 110 after 0.03 s.
  return tone(half_life * 8, [=](double t) { return hz * (1 + 1.5 * std::exp(-t * 90)); }).fade(half_life, 0.0015);
}

wave whoosh(double seconds, double top, double loudest, int seed) {
  double peak = seconds * loudest;
  // The same swell moves loudness and pitch, so the sound is brightest when loudest. For 2 s with
  // loudest 0.25 it peaks at 0.5 s and is half up at 0.25 s and 1.25 s.
  auto swell = [=](double t) {
    double x = t < peak ? t / peak : (seconds - t) / (seconds - peak);
    return x * x * (3 - 2 * x);
  };
  return noise(seconds, seed)
      .band([=](double t) { return top * (0.25 + 0.75 * swell(t)); }, 1.1)
      .high(150)
      .low(top)
      .gain(swell);
}

wave metal(double seconds, double hz, double half_life) {
  return struck(seconds, hz,
                {{1, 1, half_life},
                 {1.51, 0.7, half_life * 0.8},
                 {2.32, 0.6, half_life * 0.7},
                 {3.17, 0.5, half_life * 0.45},
                 {4.43, 0.3, half_life * 0.3},
                 {5.9, 0.2, half_life * 0.2}});
}

wave chime(double seconds, double hz, double half_life) {
  return struck(seconds, hz,
                {{1, 1, half_life},
                 {2, 0.35, half_life * 0.6},
                 {3, 0.18, half_life * 0.35},
                 {4.02, 0.12, half_life * 0.2},
                 {6.8, 0.05, 0.01}});
}

// Each has its own ring, and bounces once.
wave coin(int seed) {
  chance any(seed + 100);
  double hz = any(2800, 5200), second = any(1.25, 1.6), third = any(1.9, 2.5), half_life = any(0.03, 0.06);
  wave once = struck(0.3, hz, {{1, 0.7, half_life}, {second, 0.6, half_life * 0.8}, {third, 0.4, half_life * 0.5}});
  once.mix(noise(0.02, seed).fade(0.002, 0.0003).high(2500), 0, 0.5);
  // The bounce starts by 0.08 s and lasts 0.3 s, so it fits into 0.4.
  return wave(0.4).mix(once).mix(once, any(0.035, 0.08), 0.4);
}

wave brass(double seconds, double hz) {
  wave w = tone(
      seconds,
      [=](double t) { return hz * (1 - 0.02 * std::exp(-t * 50) + 0.003 * std::sin(33 * t) * std::min(t * 3, 1.0)); },
      timbre::saw);
  w.mix(tone(seconds, hz * 1.004, timbre::saw), 0, 0.6);
  double end = std::min(0.08, seconds / 3);
  // The tone opens within 0.05 s and then dulls slowly: at 220 Hz the limit goes from 440 to about
  // 2110 Hz.
  w.low([=](double t) { return hz * 2 + 1800 * std::min(1.0, t / 0.05) * std::exp(-t * 1.5); }, 0.8);
  return w.gain({{0, 0}, {0.02, 1}, {0.12, 0.8}, {seconds - end, 0.65}, {seconds, 0}});
}

wave chord(double seconds, std::initializer_list<int> keys, wave (*instrument)(double, double)) {
  wave w(seconds);
  // Dividing by the root keeps chords about equally loud: four keys get 0.5 each.
  for (int k : keys) w.mix(instrument(seconds, key(k)), 0, 1.0 / std::sqrt(double(keys.size())));
  return w;
}

// Each firing is a burst that excites the pipe; every second one is weaker.
wave revving(double seconds, const curve& firings, double rough) {
  wave bangs(seconds);
  chance any(int(seconds * 1000));
  double phase = 0, since = 1, strength = 0;
  int count = 0;
  for (size_t i = 0; i < bangs.s.size(); i++) {
    phase += firings(double(i) / samples_a_second) / samples_a_second;
    if (phase >= 1) phase -= 1, since = 0, strength = (count++ % 2 ? 0.75 : 1) * (1 + rough * any(-1, 1));
    // Time is counted in 18 samples since the last firing, which is where the burst peaks.
    // Strength starts at 0, so no burst sounds before the first firing.
    double t = since++ / 18;
    bangs.s[i] = float(strength * (t * std::exp(1 - t) - 0.12 * t * std::exp(1 - t / 3)) +
                       rough * 0.5 * any(-1, 1) * std::exp(-t / 5));
  }
  wave w = wave(bangs).low(600).gain(0.6);
  for (auto [hz, gain] : {std::pair{190, 1.0}, {430, 1.3}, {900, 1.3}, {1700, 0.7}})
    w.mix(wave(bangs).band(hz, 2.5), 0, gain);
  return w.high(70).drive(2).low(5000);
}
