// Each gives one note: how long it is held, its pitch, and how hard it is played (0 to 1).
#include <algorithm>

#include "art/sounds/tune.h"

// held, then let go
static wave& let_go(wave& w, double seconds, double release) {
  // Changes the caller's wave in place. The wave has to last at least until `seconds + release`,
  // or it is cut off before it is silent; that is why the instruments add their release to the
  // length.
  return w.gain([=](double t) { return t < seconds ? 1 : std::max(0.0, 1 - (t - seconds) / release); });
}

// A tine beside a tone bar: the harder it is hit, the more it barks.
wave electric_piano(double seconds, double hz, double force) {
  wave w(seconds + 0.12);
  // Low notes ring longer: 1.7 s at 100 Hz, about 1.24 s at 440, each time down to 1/e.
  double ebb = 1.1 + 200 / hz * 0.3;
  for (size_t i = 0; i < w.s.size(); i++) {
    double t = double(i) / samples_a_second, phase = turn * hz * t;
    // `bark` is how far the tone bends its own phase, which adds overtones. At full force it falls
    // from 2.1 to 0.8, so a note starts bright and mellows; a soft one is nearly pure from the
    // start.
    double bark = force * (0.8 + 1.3 * std::exp(-t * 5)), tine = 0.35 * force * std::exp(-t * 8);
    double v = std::sin(phase + bark * std::sin(phase)) + 0.12 * std::exp(-t * 2) * std::sin(3 * phase);
    // 7.02 and not 7 keeps the tine a little out of tune. At 1500 Hz it would already lie at 10530
    // Hz, so higher notes go without.
    if (hz < 1500) v += tine * std::sin(phase * 7.02);
    w.s[i] = float(v * std::min(1.0, t / 0.003) * std::exp(-t / ebb) * (1 + 0.08 * std::sin(turn * 4.7 * t)));
  }
  return let_go(w, seconds, 0.12).gain(0.3);
}

wave round_bass(double seconds, double hz, double force) {
  wave w = tone(seconds + 0.05, hz, timbre::saw).mix(tone(seconds + 0.05, hz, timbre::square), 0, 0.4);
  // The filter opens with the stroke and closes again: at 55 Hz and full force from 915 Hz down
  // towards 215.
  w.low([=](double t) { return 160 + hz + 700 * force * std::exp(-t * 14); }, 0.9).low(1400);
  w.mix(tone(seconds + 0.05, hz), 0, 0.3).gain([](double t) {
    return std::min(1.0, t / 0.004) * (0.45 + 0.55 * std::exp(-t * 3));
  });
  // Let go a little early, so that a repeated note is heard as a new one.
  return let_go(w, seconds * 0.92, 0.05).gain(0.18);
}

// A burst runs round a string and loses its edge at each turn.
static wave string(double seconds, double hz, double bright, double ebb, int seed) {
  wave pluck = noise(1 / hz, seed).gain(0.15);
  double n = double(pluck.s.size());
  // The first 12% is lifted and the rest lowered by the same area, 0.2 each, so the burst gets no
  // constant part from it. The averaging below would not wear such a part down.
  for (size_t i = 0; i < pluck.s.size(); i++)
    pluck.s[i] += float(double(i) < 0.12 * n ? 0.2 / 0.12 : -0.2 / (1 - 0.12));
  pluck.low(bright);
  wave w(seconds);
  // The averaging in the loop is half a sample late, so that half is taken off here; without it
  // the string would sound flat, high notes most.
  double period = samples_a_second / hz - 0.5;
  auto whole = size_t(period);
  // After `ebb` seconds the burst has gone round hz * ebb times and is down to a thousandth. At
  // 110 Hz and 3 s that is 330 rounds, each keeping about 0.979.
  auto part = float(period - double(whole)), keep = float(std::pow(0.001, 1 / (hz * ebb)));
  for (size_t i = 0; i < w.s.size(); i++) {
    float back = 0;
    // Silence before the first sample. `whole` must be at least 1, so that only finished samples
    // are read.
    auto old = [&](size_t back_by) { return i >= back_by ? w.s[i - back_by] : 0; };
    // half a sample late, by taking the middle of two neighbours
    float near = (old(whole) + old(whole + 1)) / 2, far = (old(whole + 1) + old(whole + 2)) / 2;
    back = near + (far - near) * part;
    w.s[i] = back * keep + (i < pluck.s.size() ? pluck.s[i] : 0);
  }
  return w;
}
wave plucked_bass(double seconds, double hz, double force) {
  wave w = string(seconds + 0.05, hz, 500 + 900 * force, 3, 5);
  w.mix(tone(seconds + 0.05, hz).fade(0.35, 0.004), 0, 0.15).bell(hz * 2.5, 0.8, 6).low(1800);
  return let_go(w, seconds * 0.95, 0.05).gain(0.16);
}
wave guitar(double seconds, double hz, double force) {
  wave w = string(seconds + 0.08, hz, 1400 + 2600 * force, 2.2, int(hz));
  w.bell(210, 1.5, 4).bell(480, 2, 2).high(80).low(4500);
  return let_go(w, seconds, 0.08).gain(0.23 * (1 + hz / 900));  // high notes ring shorter
}

wave vibraphone(double seconds, double hz, double force) {
  // Short notes still ring for half a second, and the other 0.5 is the release. Only the overtones
  // follow `force`, so soft strokes are rounder rather than much quieter.
  wave w =
      struck(std::max(seconds, 0.5) + 0.5, hz, {{1, 1, 0.55}, {3.98, 0.22 * force, 0.09}, {9.8, 0.07 * force, 0.02}});
  w.gain([](double t) { return 1 + 0.18 * std::sin(turn * 5.2 * t); });
  return let_go(w, std::max(seconds, 0.5), 0.5).gain(0.28);
}
// The length goes unused, as the bar dies away by itself; the parameter stays so that all
// instruments can be called alike.
wave marimba(double, double hz, double force) {
  return struck(0.8, hz, {{1, 1, 0.11}, {3.93, 0.3 * force, 0.025}, {9.2, 0.1 * force, 0.007}}).gain(0.36);
}
wave celesta(double, double hz, double force) {
  return struck(1.8, hz, {{1, 1, 0.3}, {2, 0.3, 0.18}, {4.1, 0.14 * force, 0.05}, {7.6, 0.05 * force, 0.015}})
      .gain(0.25);
}

wave flute(double seconds, double hz, double force) {
  double end = 0.09;
  wave w = tone(
      seconds + end,
      [=](double t) {
        // Each note starts 1.2% flat and slides up within a few hundredths of a second. The
        // vibrato waits until 0.16 s and is full at 0.56, so quick notes stay straight.
        return hz * (1 - 0.012 * std::exp(-t * 40) +
                     0.0045 * std::sin(turn * 5.1 * t) * std::clamp(t * 2.5 - 0.4, 0.0, 1.0));
      },
      timbre::triangle);
  w.low(hz * 2.2 + 300 * force).mix(noise(seconds + end, int(hz)).band(hz * 2, 1.5), 0, 0.05);
  w.gain([=](double t) { return std::min({1.0, t / 0.045}) * (0.85 + 0.15 * std::exp(-t * 4)); });
  return let_go(w, seconds, end).gain(0.28);
}
wave strings(double seconds, double hz, double) {
  double end = 0.5;
  wave w(seconds + end);
  // The outer two are not equally far off: at 440 Hz they beat against the middle one about 1.8
  // and 2 times a second, so the swell doesn't pulse evenly.
  for (double off : {0.996, 1.0, 1.0045}) w.mix(tone(seconds + end, hz * off, timbre::saw));
  w.low(1100).low(1800).gain([](double t) { return std::min(1.0, t / 0.35); });
  return let_go(w, seconds, end).gain(0.12);
}

wave kick(double, double, double force) {
  return wave(0.35).mix(knock(50, 0.045)).mix(click(900, 0.003), 0, 0.12 * force).gain(0.9);
}
// `hz` only picks the noise here, as it does in the other noisy drums: the same number gives the
// same grain.
wave snare(double, double hz, double force) {
  wave w = noise(0.25, int(hz)).fade(0.03 + 0.015 * force).high(900).low(6500).gain(0.45);
  return w.mix(tone(0.15, {{0, 230}, {0.03, 185}}).fade(0.02), 0, 0.5).gain(1.1);
}
wave rim(double, double, double) { return wave(0.1).mix(click(1650, 0.004)).mix(knock(420, 0.008), 0, 0.5).gain(0.8); }
wave brush(double, double hz, double force) {
  return noise(0.28, int(hz)).fade(0.04 + 0.02 * force, 0.012).high(1200).low(5500).gain(0.5);
}
wave hat(double, double hz, double force) {
  return noise(0.1, int(hz)).fade(0.007 + 0.008 * force).high(6500).high(5000).gain(0.5);
}
wave shaker(double, double hz, double) { return noise(0.09, int(hz)).fade(0.016, 0.018).band(6200, 1).gain(0.8); }
wave conga(double, double, double force) {
  // A hard stroke gives the lower drum, so `force` picks the pitch as well.
  double hz = force > 0.7 ? 205 : 265;
  return tone(0.3, [=](double t) { return hz * (1 + 0.12 * std::exp(-t * 60)); })
      .fade(0.05)
      .mix(click(1000, 0.004), 0, 0.3)
      .gain(0.4);
}
wave cymbal(double, double, double) { return noise(1.8, 6).fade(0.28, 0.004).high(5000).low(11000).gain(0.28); }
