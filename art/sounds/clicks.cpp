// Buttons, keys and panels: heard a hundred times a minute, so short, dry and soft.
#include "art/sounds/bits.h"

// `hz` may be one number or a line of points, so the same blip serves for steady and for gliding
// notes.
static wave blip(double seconds, const curve& hz, double half_life) {
  return tone(seconds, hz, timbre::triangle).fade(half_life, 0.002).low(3500);
}

SOUND_OF(snd_button) { return wave(0.15).mix(click(1100, 0.005)).mix(knock(260, 0.016), 0.002, 0.9).done(0.35); }
SOUND_OF(snd_button_light) {
  return wave(0.1).mix(click(1900, 0.004, 2)).mix(blip(0.09, 1180, 0.010), 0.001, 0.5).done(0.3);
}
SOUND_OF(snd_toggle) {
  return wave(0.1)
      .mix(click(900, 0.004, 3), 0, 0.7)
      .mix(click(700, 0.006, 4), 0.035)
      .mix(knock(300, 0.008), 0.035, 0.5)
      .done(0.3);
}
SOUND_OF(snd_tick) { return wave(0.05).mix(click(1700, 0.0025, 5)).done(0.15); }
SOUND_OF(snd_key) { return wave(0.05).mix(click(1300, 0.003, 6)).mix(knock(420, 0.005), 0.001, 0.5).done(0.4); }

// The keys count in semitones, and the second note enters at 0.06 s while the first still rings.
// 72 to 79 rises by a fifth for yes; 76 to 69 falls by a fifth for back.
static wave two(int first, int second) {
  wave w(0.2);
  w.mix(click(1200, 0.003), 0, 0.5).mix(blip(0.1, key(first), 0.02)).mix(blip(0.13, key(second), 0.028), 0.06);
  return w;
}
SOUND_OF(snd_ok) { return two(72, 79).done(0.35); }
SOUND_OF(snd_back) { return two(76, 69).done(0.35); }

SOUND_OF(snd_swipe) { return whoosh(0.3, 2600, 0.35, 1).done(0.35); }
SOUND_OF(snd_swoosh) { return whoosh(0.3, 1500, 0.45, 2).done(0.35); }
SOUND_OF(snd_swoosh2) { return whoosh(0.5, 1100, 0.45, 3).done(0.4); }
SOUND_OF(snd_swoosh_loud) {
  wave w = whoosh(0.7, 1300, 0.07, 4).mix(whoosh(0.7, 420, 0.1, 5), 0, 1.5);
  return w.mix(knock(70, 0.06), 0.01, 0.5).drive(1.5).done(0.55);
}
SOUND_OF(snd_banner) {
  // The air is loudest at 0.3 * 0.4 = 0.12 s; the knock and the click come at 0.1, so the banner
  // lands as the rush peaks.
  return whoosh(0.4, 1500, 0.3, 6).mix(knock(95, 0.035), 0.1, 0.4).mix(click(700, 0.006), 0.1, 0.4).done(0.4);
}

SOUND_OF(snd_tech) {
  wave w(0.2);
  for (int i = 0; i < 3; i++) w.mix(blip(0.06, i == 1 ? 1480 : 990, 0.02), i * 0.045, 1 - 0.2 * i);
  return w.done(0.3);
}
SOUND_OF(snd_stat) {
  // 1560 is one and a half times 1040, so the second blip sits a fifth above the end of the glide.
  return blip(0.25, {{0, 620}, {0.07, 1040}}, 0.045).mix(blip(0.2, 1560, 0.03), 0.05, 0.3).done(0.4);
}
SOUND_OF(snd_counter) {
  wave w(0.4);
  // Both pitches climb with `i`, the click from 1300 to 1850 Hz. The last tick starts at 0.341 s,
  // so more or slower ticks need a longer wave.
  for (int i = 0; i < 12; i++)
    w.mix(click(1300 + 50 * i, 0.0025, i).mix(blip(0.03, 900 + 35 * i, 0.006), 0, 0.5), i * 0.031);
  return w.done(0.35);
}
SOUND_OF(snd_alert) { return wave(0.3).mix(chime(0.15, key(81), 0.04)).mix(chime(0.2, key(76), 0.05), 0.1).done(0.4); }

// The glide starts at 0.01 s and arrives at 0.13; the second click, the knock and the higher
// octave come at 0.1, so the gear seems to catch as the note gets there.
static wave gear_step(int from, int to) {
  wave w(0.3);
  w.mix(blip(0.26, {{0, key(from)}, {0.12, key(to)}}, 0.07), 0.01, 0.8).mix(blip(0.2, key(to + 12), 0.03), 0.1, 0.2);
  return w.mix(click(1000, 0.005), 0, 0.8).mix(click(800, 0.006, 2), 0.1).mix(knock(190, 0.012), 0.1, 0.7);
}
SOUND_OF(snd_racemenu_go) { return gear_step(67, 74).done(0.4); }
SOUND_OF(snd_racemenu_back) { return gear_step(72, 65).done(0.4); }

// garage

SOUND_OF(snd_lift) {
  wave w = tone(1, {{0, 70}, {0.15, 118}, {0.8, 122}, {1, 60}}, timbre::saw).mix(noise(1, 7), 0, 0.15).band(480, 0.7);
  // About three and a half times the pitch of the motor, with bends at the same moments, so both
  // are heard as one machine. Change the two curves together.
  w.mix(tone(1, {{0, 250}, {0.15, 415}, {0.8, 428}, {1, 210}}), 0, 0.15);
  return w.gain({{0, 0}, {0.05, 1}, {0.75, 0.9}, {1, 0}}).mix(click(700, 0.008), 0, 0.5).done(0.4);
}
SOUND_OF(snd_install) {
  return metal(0.3, 1150, 0.03)
      .gain(0.5)
      .mix(metal(0.25, 1730, 0.02), 0.004, 0.35)
      .mix(knock(150, 0.012), 0, 0.35)
      .mix(click(2600, 0.004))
      .mix(click(1800, 0.005), 0.06, 0.5)
      .done(0.4);
}
// the hammer of the wrench strikes 30 times a second while its motor runs down
SOUND_OF(snd_install2) {
  wave w = tone(0.6, {{0, 300}, {0.06, 520}, {0.4, 380}, {0.6, 200}}, timbre::saw).band(1100, 0.8).gain(0.25);
  w.mix(noise(0.6, 8).band(2300, 0.8), 0, 0.22).gain({{0, 0}, {0.03, 1}, {0.45, 0.8}, {0.6, 0}});
  // The strikes are mixed in after the motor's gain curve and fade by themselves, from 0.55 to
  // 0.29. The last one starts at 0.453 s and ends before the wave does.
  for (int i = 0; i < 14; i++)
    w.mix(metal(0.08, 640 + 12 * (i % 3), 0.009).mix(click(1300, 0.004, i)), 0.05 + i * 0.031, 0.55 - 0.02 * i);
  return w.drive(1.6).done(0.45);
}
SOUND_OF(snd_spray) {
  wave w = noise(1, 9).band(2600, 0.6).low(4500).mix(noise(1, 10).band(900, 0.8), 0, 0.6);
  // The click of the nozzle comes after the curve, which starts at 0 and would swallow it.
  return w.gain({{0, 0}, {0.03, 1}, {0.8, 0.85}, {0.9, 0.1}, {1, 0}}).mix(click(1500, 0.005), 0, 0.8).done(0.8);
}
