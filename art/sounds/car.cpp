// What a car sounds like besides its engine.
#include <algorithm>

#include "art/sounds/bits.h"

// Air leaves the valve: a sharp start, then it sinks in pitch and strength; a big one flutters at its end.
static wave blow_off(double seconds, double hz, int seed, double flutter = 0) {
  // The pitch sinks fast, then slowly: with 1500 Hz over 0.7 s the band goes from 3300 to 2250 in
  // the first 0.21 s, then down to 1050.
  wave w = noise(seconds, seed).band({{0, hz * 2.2}, {seconds * 0.3, hz * 1.5}, {seconds, hz * 0.7}}, 0.5);
  w.mix(noise(seconds, seed + 50).band({{0, hz * 2.2}, {seconds, hz * 1.1}}, 5), 0, 0.4);
  w.gain([=](double t) {
    // The flutter sets in where the cosine is at its top and `shut` is 0, so there is no jump at x
    // = 0.35. With 0.85 the gain then dips to 0.15 of its curve, 27 times a second.
    double x = t / seconds, shut = x > 0.35 ? flutter * (0.5 - 0.5 * std::cos(turn * (t - seconds * 0.35) * 27)) : 0;
    // `x` must not pass 1: a negative number has no real power of 1.3.
    return std::min(1.0, t / 0.006) * std::pow(1 - x, 1.3) * (1 - shut);
  });
  return w.high(400).low(6500).drive(1.3);
}
SOUND_OF(sfx_bov5) { return blow_off(0.7, 1500, 1, 0.85).done(0.6); }
SOUND_OF(sfx_bov1) { return blow_off(0.35, 1900, 2).done(0.6); }
SOUND_OF(sfx_bov4) { return blow_off(0.35, 1600, 3, 0.5).done(0.6); }
SOUND_OF(sfx_bov2) { return blow_off(0.5, 1450, 4).done(0.6); }
SOUND_OF(sfx_box3) { return blow_off(0.5, 1250, 5, 0.6).done(0.6); }

// No loop, but it follows on itself: even from the first sample to the last.
SOUND_OF(snd_nos) {
  // No gain curve here, since one that differs at its ends would break the join.
  wave w = noise(5, 6, true).band(2600, 0.5).mix(noise(5, 7, true).band(5600, 1.5), 0, 0.7);
  return w.mix(noise(5, 8, true).band(420, 2), 0, 0.4).high(250).low(8000).drive(1.2).done(0.7);
}

SOUND_OF(snd_scrape) {
  wave w = noise(1, 9, true).band(750, 1.2).mix(noise(1, 10, true).band(2100, 5), 0, 0.8);
  w.mix(noise(1, 11, true).band(1330, 9), 0, 1.2);
  wave grains = noise(1, 12, true).low(45);
  // `grains` is as long as `w`, so one index serves both. A grain of 0.1 gives 0.5 + 0.9 = 1.4;
  // where it crosses zero, 0.5 is left, so the scrape thins out but never stops.
  for (size_t i = 0; i < w.s.size(); i++) w.s[i] *= 0.5f + std::abs(grains.s[i]) * 9;
  return w.drive(2).steep(5200).done(0.3);
}

SOUND_OF(snd_bags) {
  wave w = noise(1.2, 13).band({{0, 2200}, {1.2, 900}}, 0.7).gain({{0, 0}, {0.03, 0}, {0.06, 1}, {0.5, 0.6}, {1.2, 0}});
  return w.mix(click(1700, 0.004), 0, 1.6).mix(knock(180, 0.015), 0, 0.8).done(0.5);
}

SOUND_OF(snd_shift) {
  wave w(0.15);
  w.mix(click(1500, 0.004, 2)).mix(knock(210, 0.010), 0.004, 0.5);
  return w.mix(click(950, 0.006, 3), 0.045, 1.3).mix(knock(150, 0.014), 0.047, 0.8).drive(3).done(0.8);
}

SOUND_OF(sfx_horn) {
  wave w = tone(0.6, 415, timbre::square).mix(tone(0.6, 523, timbre::saw));
  // Driven together, the two notes also make their sums and differences, such as 523 - 415 = 108
  // Hz; driven one by one they would not.
  w.band(900, 0.7).drive(2.5).low(3200);
  return w.gain({{0, 0}, {0.015, 1}, {0.5, 1}, {0.6, 0}}).done(0.4);
}

// The motor labours over each cylinder; then the engine runs by itself.
SOUND_OF(sfx_starter) {
  wave crank = tone(
      0.68, [](double t) { return 165 + 30 * std::sin(turn * 8.5 * t); }, timbre::saw);
  crank.mix(noise(0.68, 14), 0, 0.35).band(800, 0.8);
  crank.gain([](double t) {
    // The same 8.5 turns a second as the pitch above, so the motor is loudest at 195 Hz and down
    // to a tenth at 135 Hz.
    return (0.55 + 0.45 * std::sin(turn * 8.5 * t)) * std::min({1.0, t / 0.02, (0.68 - t) / 0.08});
  });
  wave caught =
      revving(0.48, {{0, 22}, {0.15, 75}, {0.48, 60}}).gain({{0, 0}, {0.06, 0.8}, {0.2, 1}, {0.38, 0.7}, {0.48, 0}});
  // The crank ends at 0.69 s and the engine catches at 0.52, so they overlap; 0.52 + 0.48 just
  // fills the second.
  return wave(1).mix(click(1200, 0.005), 0, 0.7).mix(crank.drive(1.5), 0.01, 0.6).mix(caught, 0.52).drive(2).done(0.5);
}

SOUND_OF(snd_pop) {
  wave w(0.25);
  w.mix(noise(0.2, 15).fade(0.018, 0.0004).low(2000).high(150), 0, 2).mix(knock(110, 0.02), 0, 0.5);
  chance any(4);
  for (int i = 0; i < 9; i++) w.mix(click(any(900, 2200), 0.002, i), any(0.03, 0.16), any(0.1, 0.4));
  return w.drive(4).done(0.5);
}

// Sheet metal folds in two blows. It has no pitch of its own: many short, narrow noises, the high ones thinner.
static wave crash(int seed, int folds = 40) {
  wave w(0.7);
  chance any(seed);
  w.mix(noise(0.3, seed).fade(0.018).low(5000).high(160), 0, 1.5).mix(knock(85, 0.03), 0, 0.5);
  for (int i = 0; i < folds; i++) {
    // The inner power crowds the folds towards the low end: a draw of 0.5 gives about 480 Hz, not
    // the 880 it would give without it.
    double hz = 180 * std::pow(24, std::pow(any(), 1.7));
    // Seeds lie 50 apart from crash to crash, so keep `folds` at 50 or less, or two crashes share
    // noises.
    wave fold = noise(0.25, seed * 50 + i).fade(any(0.015, 0.05), 0.0005).band(hz, any(5, 20));
    // One fold in three waits for the second blow, 0.09 s later. Up to 700 Hz nothing is taken
    // off; at 2800 Hz a fold keeps 0.44 of its strength.
    w.mix(fold, (i % 3 ? 0 : 0.09) + any(0, 0.02), any(1, 3) * std::min(1.0, std::pow(700 / hz, 0.6)));
  }
  for (int i = 0; i < 9; i++) w.mix(click(any(900, 3200), 0.005, i), any(0.2, 0.5), any(0.3, 0.8));  // what falls off
  return w.drive(2);
}
SOUND_OF(snd_crash1) { return crash(1).low(6000).drive(2.5).done(0.6); }
SOUND_OF(snd_crash2) {
  wave w = crash(2, 25), glass(0.7);
  chance any(8);
  // Shards fall thick at first, then sparsely. The last can start at 0.54 s and lasts 0.15, which
  // still fits into the 0.7 s of `glass`.
  for (int i = 0; i < 26; i++)
    glass.mix(struck(0.15, any(2500, 6500), {{1, 1, 0.02}, {1.7, 0.5, 0.01}}), 0.04 + 0.5 * std::pow(any(), 1.7),
              any(0.2, 0.7));
  return w.mix(glass, 0, 0.4).drive(2).done(0.6);
}
SOUND_OF(snd_crash3) {
  wave scrape = noise(0.6, 17).band({{0, 1900}, {0.6, 700}}, 4).mix(noise(0.6, 18).band({{0, 1200}, {0.6, 480}}, 6));
  scrape.gain([](double t) { return (0.6 + 0.4 * std::sin(turn * 38 * t)) * std::pow(1 - t / 0.6, 1.2); });
  return crash(3, 25).mix(scrape, 0.07, 1.8).drive(1.6).done(0.6);
}

// The wail holds a whole number of waves, so it joins.
static wave siren(double seconds, const curve& hz, bool loop) {
  wave w = tone(seconds, hz, timbre::saw, loop);
  return w.mix(tone(seconds, hz, timbre::square, loop), 0, 0.5).band(1200, 0.5).drive(2.5).low(4500);
}
SOUND_OF(snd_police_siren) {
  // Over the 3 s the cosine makes one full turn and cancels out, so the wail holds 900 * 3 = 2700
  // waves. Change the length and the cosine's period together, and keep that product whole.
  return siren(
             3, [](double t) { return 900 - 330 * std::cos(turn * t / 3); }, true)
      .done(0.3);
}
SOUND_OF(snd_police_warn) {
  return siren(0.25, {{0, 420}, {0.17, 1150}, {0.25, 1000}}, false)
      .gain({{0, 0}, {0.01, 1}, {0.18, 1}, {0.25, 0}})
      .done(0.4);
}
