/*
 * Computes sounds as floating-point samples and packs them into 16-bit recordings. Tones, noise
 * and struck partials start a wave; the wave's methods then change it in place and return it, so
 * calls chain and their order is audible. Filters and delays carry state from sample to sample,
 * and for a loop they first run through it once to settle that state. The done functions work on
 * copies and come last, since they set the final level.
 */
#include "art/sound.h"

#include <algorithm>

using std::size_t;

// A function goes before points, and points before the fixed number. Points must be in order of
// time; outside them the first or last value holds. Two points at one time make a jump. From {0,
// 0} to {0.02, 1}, t = 0.005 gives 0.25.
double curve::operator()(double t) const {
  if (f) return f(t);
  if (points.empty()) return fixed;
  if (t <= points.front().at) return points.front().value;
  for (size_t i = 1; i < points.size(); i++) {
    auto &a = points[i - 1], &b = points[i];
    if (t < b.at) return a.value + (b.value - a.value) * (t - a.at) / (b.at - a.at);
  }
  return points.back().value;
}

wave& wave::mix(const wave& w, double at, double gain) {
  // A negative start counts as 0. What passes the end is dropped, or in a loop wraps: in one
  // second of loop, 0.2 s mixed in at 0.9 sounds for its second half at the beginning.
  auto first = size_t(std::max(at, 0.0) * samples_a_second + 0.5);
  for (size_t i = 0; i < w.s.size(); i++) {
    size_t to = first + i;
    if (to >= s.size()) {
      if (!loop) break;
      to %= s.size();
    }
    s[to] += float(w.s[i] * gain);
  }
  return *this;
}

wave& wave::gain(const curve& level) {
  for (size_t i = 0; i < s.size(); i++) s[i] *= float(level(double(i) / samples_a_second));
  return *this;
}

wave& wave::fade(double half_life, double attack) {
  // After half_life seconds the product of the steps is one half. The rise lasts at least one
  // sample, so the first sample is always silenced.
  double now = 1, step = std::exp2(-1 / (half_life * samples_a_second)),
         rise = std::max(1.0, attack * samples_a_second);
  double last = double(s.size()), end = last * 0.15;  // nothing is left to break off
  for (size_t i = 0; i < s.size(); i++, now *= step)
    s[i] *= float(now * std::min({1.0, double(i) / rise, (last - double(i)) / end}));
  return *this;
}

namespace {
enum class keeps { below, above, around, all };

// The usual second-order filter.
struct filter {
  double b0, b1, b2, a1, a2, x1 = 0, x2 = 0, y1 = 0, y2 = 0;
  // Tuning replaces the factors but leaves the four remembered samples alone, so a frequency can
  // move while the sound runs on.
  void tune(keeps what, double hz, double q, double decibels) {
    // The upper limit keeps w below half a turn, where alpha would be zero and the filter would no
    // longer settle.
    double w = turn * std::clamp(hz, 5.0, samples_a_second * 0.48) / samples_a_second, c = std::cos(w);
    // Forty, not twenty, because a works twice, above and below the fraction: for 6 decibels a is
    // 1.41, and the middle frequency is raised by its square, about 2.
    double alpha = std::sin(w) / (2 * q), a = std::pow(10, decibels / 40);
    double up = what == keeps::all ? alpha / a : alpha, a0 = 1 + up;
    if (what == keeps::below) b0 = b2 = (1 - c) / 2, b1 = 1 - c;
    else if (what == keeps::above) b0 = b2 = (1 + c) / 2, b1 = -1 - c;
    else if (what == keeps::around) b0 = alpha, b1 = 0, b2 = -alpha;
    else b0 = 1 + alpha * a, b1 = -2 * c, b2 = 1 - alpha * a;
    a1 = -2 * c / a0, a2 = (1 - up) / a0;
    b0 /= a0, b1 /= a0, b2 /= a0;
  }
  float operator()(double x) {
    double y = b0 * x + b1 * x1 + b2 * x2 - a1 * y1 - a2 * y2;
    x2 = x1, x1 = x, y2 = y1, y1 = y;
    return float(y);
  }
};

wave& filtered(wave& w, keeps what, const curve& hz, double q, double decibels = 0) {
  filter f;
  f.tune(what, hz(0), q, decibels);
  // The results of this lap are thrown away; it only leaves the filter in the state it has at the
  // loop's end.
  if (w.loop)
    for (float x : w.s) f(x);
  for (size_t i = 0; i < w.s.size(); i++) {
    // A moving frequency is read every 16 samples, which spares computing sine and cosine for each
    // one.
    if (hz.moves() && i % 16 == 0) f.tune(what, hz(double(i) / samples_a_second), q, decibels);
    w.s[i] = f(w.s[i]);
  }
  return w;
}
}  // namespace

wave& wave::low(const curve& hz, double q) { return filtered(*this, keeps::below, hz, q); }
wave& wave::high(const curve& hz, double q) { return filtered(*this, keeps::above, hz, q); }
wave& wave::band(const curve& hz, double q) { return filtered(*this, keeps::around, hz, q); }
wave& wave::bell(double hz, double q, double decibels) { return filtered(*this, keeps::all, hz, q, decibels); }
wave& wave::steep(double hz) {
  // Five second-order passes with these q add up to one tenth-order low-pass that stays flat
  // almost up to hz.
  for (double q : {0.506, 0.561, 0.707, 1.101, 3.196}) low(hz, q);
  return *this;
}

// The input is first scaled to its own peak, so the effect does not depend on how loud it was, and
// the peak comes out as 1. The tiny start value keeps silence from dividing by zero; much must not
// be 0.
wave& wave::drive(double much) {
  double most = 1e-9;
  for (float x : s) most = std::max(most, double(std::abs(x)));
  for (float& x : s) x = float(std::tanh(x / most * much) / std::tanh(much));
  return *this;
}

// what an endless line of delays adds; a loop goes round until nothing new comes
static std::vector<float> repeated(const wave& w, double seconds, double again, double damping) {
  std::vector<float> line(std::max<size_t>(1, size_t(seconds * samples_a_second))), out(w.s.size());
  float dull = 0;
  size_t at = 0;
  // The delay line is kept between the rounds. The second overwrites what the first put out, now
  // with the echoes of the loop's end in it.
  for (int round = w.loop ? 0 : 1; round < 2; round++)
    for (size_t i = 0; i < w.s.size(); i++) {
      float old = line[at];
      dull += (old - dull) * float(1 - damping);
      line[at] = w.s[i] + dull * float(again);
      out[i] = old;
      if (++at == line.size()) at = 0;
    }
  return out;
}

// The wave does not grow, so echoes past its end are lost unless it is a loop; leave silence at
// the end for them.
wave& wave::echo(double seconds, double again, double wet) {
  auto more = repeated(*this, seconds, again, 0.3);
  for (size_t i = 0; i < s.size(); i++) s[i] += more[i] * float(wet);
  return *this;
}

// Six lines of unlike lengths, blurred by two all-pass stages.
wave& wave::hall(double size, double wet) {
  std::vector<float> sum(s.size());
  for (double length : {0.0297, 0.0371, 0.0411, 0.0437, 0.0509, 0.0571}) {
    // At size 1 the power lets every line sink to a thousandth in about a second, whatever its
    // length: 0.0297 s gives a factor of 0.81 for each of some 34 trips.
    auto one = repeated(*this, length * (0.6 + 0.4 * size), std::pow(0.001, length / std::max(0.1, size)), 0.35);
    for (size_t i = 0; i < s.size(); i++) sum[i] += one[i] / 6;
  }
  for (double length : {0.005, 0.0017}) {
    std::vector<float> line(size_t(length * samples_a_second));
    size_t at = 0;
    for (int round = loop ? 0 : 1; round < 2; round++)
      for (size_t i = 0; i < sum.size(); i++) {
        float in = sum[i], old = line[at], kept = in + old * 0.6f;
        line[at] = kept;
        // The first round of a loop only fills the line. Writing then would feed the second round
        // with already blurred input.
        if (round) sum[i] = old - kept * 0.6f;
        if (++at == line.size()) at = 0;
      }
  }
  for (size_t i = 0; i < s.size(); i++) s[i] += sum[i] * float(wet);
  return *this;
}

// A loop only loses its mean, as fading its end would make a seam. Other sounds lose their offset
// through the filter, and the last hundredth of a second, or an eighth if shorter, runs down to
// zero.
static wave finished(wave w) {
  if (w.loop) {
    double sum = 0;
    for (float x : w.s) sum += x;
    for (float& x : w.s) x -= float(sum / double(w.s.size()));
    return w;
  }
  w.high(25);
  size_t n = std::min(w.s.size() / 8, size_t(samples_a_second / 100));
  for (size_t i = 0; i < n; i++) w.s[w.s.size() - 1 - i] *= float(i) / float(n);
  return w;
}

// One common peak for all channels keeps the balance of left and right. Samples alternate between
// channels, counted by the first, so the others must be at least as long. The peak may not exceed
// 1, or 16 bits overflow.
static recording packed(const std::vector<const wave*>& channels, double peak) {
  double most = 1e-9;
  for (auto* w : channels)
    for (float x : w->s) most = std::max(most, double(std::abs(x)));
  const wave& first = *channels[0];
  recording r{samples_a_second, int(channels.size()), {}, 0, first.seconds() >= 3};
  for (size_t i = 0; i < channels[0]->s.size(); i++)
    for (auto* w : channels) r.samples.push_back(int16_t(std::lround(w->s[i] / most * peak * 32767)));
  return r;
}
recording wave::done(double peak) const {
  wave w = finished(*this);
  return packed({&w}, peak);
}
recording done(const wave& left, const wave& right, double peak) {
  wave l = finished(left), r = finished(right);
  return packed({&l, &r}, peak);
}

// Corners are rounded over one sample, else high notes would bring false low ones.
static double corner(double phase, double step) {
  if (phase < step) return phase /= step, phase + phase - phase * phase - 1;
  if (phase > 1 - step) return phase = (phase - 1) / step, phase * phase + phase + phase + 1;
  return 0;
}

wave tone(double seconds, const curve& hz, timbre t, bool loop) {
  wave w(seconds, loop);
  double phase = 0, step = hz(0) / samples_a_second;
  for (size_t i = 0; i < w.s.size(); i++) {
    if (hz.moves()) step = hz(double(i) / samples_a_second) / samples_a_second;
    double half = phase < 0.5 ? phase + 0.5 : phase - 0.5, v = 0;
    if (t == timbre::sine) v = std::sin(turn * phase);
    else if (t == timbre::triangle) v = 1 - 4 * std::abs(half - 0.5);
    else if (t == timbre::saw) v = 1 - 2 * phase + corner(phase, step);
    else v = (phase < 0.5 ? 1 : -1) + corner(phase, step) - corner(half, step);
    w.s[i] = float(v);
    // Adding up steps, instead of multiplying time by pitch, keeps the wave unbroken while the
    // pitch moves.
    phase += step;
    phase -= std::floor(phase);
  }
  return w;
}

wave noise(double seconds, int seed, bool loop) {
  wave w(seconds, loop);
  chance any(seed);
  for (float& x : w.s) x = float(any(-1, 1));
  return w;
}

wave struck(double seconds, double hz, const std::vector<partial>& partials) {
  wave w(seconds);
  // Partials above 0.45 of the sample rate are left out, since they would fold back as false
  // notes: for 5000 Hz, a multiple of 4 already goes.
  for (auto& p : partials)
    if (hz * p.multiple < samples_a_second * 0.45) w.mix(tone(seconds, hz * p.multiple).fade(p.half_life), 0, p.gain);
  return w;
}
