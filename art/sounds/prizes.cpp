// Money, crates and the slot machine.
#include "art/sounds/bits.h"

static wave coins(double seconds, int count, double from, double to, int seed) {
  wave w(seconds);
  chance any(seed);
  // Each coin falls at a random moment between `from` and `to`: with 0.15 and 0.4, a draw of 0.5
  // gives 0.275.
  for (int i = 0; i < count; i++) w.mix(coin(seed + i), from + (to - from) * any(), any(0.2, 1));
  return w;
}
// the drawer springs open, the bell rings
static wave till(double seconds) {
  wave w(seconds);
  w.mix(click(900, 0.006)).mix(knock(170, 0.015), 0, 0.7).mix(click(1200, 0.005, 2), 0.07, 0.8);
  // The bell starts 0.1 late and is that much shorter, so it ends with the wave; `seconds` must be
  // above 0.1. The second note is a fifth higher.
  return w.mix(chime(seconds - 0.1, key(88), 0.09), 0.1).mix(chime(seconds - 0.1, key(95), 0.07), 0.1, 0.4);
}
SOUND_OF(snd_buy) { return till(0.6).mix(metal(0.3, 240, 0.03), 0.1, 0.3).done(0.45); }
SOUND_OF(snd_money) { return till(0.6).mix(coins(0.6, 4, 0.15, 0.4, 1), 0, 0.5).done(0.45); }
SOUND_OF(snd_moneybig) { return till(1.2).mix(coins(1.2, 26, 0.12, 1, 10), 0, 0.5).done(0.45); }
SOUND_OF(snd_moneylose) {
  wave w = tone(0.55, {{0, 560}, {0.5, 240}}, timbre::triangle).gain({{0, 0}, {0.02, 1}, {0.55, 0}}).low(2500);
  return wave(0.6).mix(w, 0, 0.7).mix(coins(0.6, 5, 0, 0.4, 40), 0, 0.6).done(0.45);
}
SOUND_OF(snd_money_win) {
  wave w = coins(2, 60, 0, 1.75, 50);
  return w.mix(noise(2, 1).band(3000, 0.6).gain({{0, 0}, {0.1, 1}, {1.5, 0.7}, {2, 0}}), 0, 0.1).done(0.5);
}
SOUND_OF(snd_buycar) {
  wave w(1.2);
  // Odd coins come 0.012 late, which makes the row uneven, and each third one is louder. The last
  // falls at 0.27, just before the till.
  for (int i = 0; i < 7; i++) w.mix(coin(70 + i), 0.045 * i + (i % 2 ? 0.012 : 0), i % 3 ? 0.3 : 0.5);
  w.mix(till(0.5), 0.3, 0.8);
  // The engine starts at 0.55 and lasts 0.65, so it dies away exactly at 1.2.
  return w.mix(revving(0.65, {{0, 22}, {0.12, 80}, {0.3, 110}, {0.65, 62}}).gain({{0, 0}, {0.08, 1}, {0.65, 0}}), 0.55)
      .done(0.5);
}
SOUND_OF(snd_sell) {
  wave w(0.6);
  // Nine strokes are counted out, the last at 0.44; the knock at 0.5 ends the row.
  for (int i = 0; i < 9; i++) w.mix(noise(0.05, i).fade(0.009, 0.004).band(1700, 0.8), i * 0.055, i % 2 ? 0.8 : 1);
  return w.mix(knock(160, 0.015), 0.5, 0.7).done(0.4);
}

SOUND_OF(snd_crate) {
  // The creak rises an octave and is loudest at 0.18, just before the click at 0.2.
  wave w(0.6),
      creak = tone(0.22, {{0, 130}, {0.22, 260}}, timbre::saw).band(800, 3).gain({{0, 0}, {0.18, 1}, {0.22, 0}});
  w.mix(creak, 0, 0.8).mix(click(700, 0.012, 1), 0.2, 1.5).mix(knock(140, 0.025), 0.2);
  return w.mix(click(500, 0.012, 2), 0.4)
      .mix(knock(95, 0.03), 0.4, 0.8)
      .mix(click(600, 0.01, 3), 0.48, 0.4)
      .drive(3)
      .done(0.5);
}
SOUND_OF(snd_crate_open) {
  wave w(1.5);
  w.mix(knock(80, 0.07), 0, 1.3).mix(noise(0.3, 2).fade(0.025).low(2200), 0, 0.8);
  int scale[] = {72, 76, 79, 83, 84, 88, 91, 95, 96};
  // The last note starts at 0.46 and ends at 1.36, inside the 1.5 seconds.
  for (int i = 0; i < 9; i++) w.mix(chime(0.9, key(scale[i]), 0.12), 0.06 + i * 0.05, 0.32);
  return w.hall(1, 0.5).done(0.55);
}

// the slot machine

SOUND_OF(snd_lever) {
  wave w(0.4);
  for (int i = 0; i < 6; i++) w.mix(click(1100 - 40 * i, 0.004, i), i * 0.038, 0.6);
  return w.mix(metal(0.15, 260, 0.018), 0.25)
      .mix(knock(110, 0.025), 0.25)
      .mix(click(800, 0.006), 0.25)
      .drive(2.5)
      .done(0.45);
}
SOUND_OF(snd_roll) {
  wave w(1, true);
  chance any(3);
  // 24 clicks fill the second, with a lower one at every third: 24 divides by 3, so the pattern
  // runs on over the join.
  for (int i = 0; i < 24; i++)
    w.mix(click(i % 3 ? 1000 : 700, 0.005, i).mix(knock(230, 0.006), 0, 0.5), i / 24.0, any(0.75, 1));
  return w.mix(noise(1, 4, true).band(500, 0.8), 0, 0.12).steep(6000).done(0.35);
}
// Left without drive or a peak, so that callers can add to it: one distorts it, the other puts
// chimes on top.
static wave reel_stop() {
  return wave(0.5)
      .mix(click(900, 0.007))
      .mix(metal(0.2, 330, 0.015), 0, 0.7)
      .mix(knock(125, 0.025))
      .mix(click(1100, 0.004, 2), 0.05, 0.3);
}
SOUND_OF(snd_stop) {
  wave w(0.3);
  return w.mix(reel_stop()).drive(2.5).done(0.45);
}
SOUND_OF(snd_rewardStop) {
  wave w = reel_stop();
  const int up[] = {72, 76, 79, 84};
  for (int i = 0; i < 4; i++) w.mix(chime(0.4, key(up[i]), 0.07), 0.03 + 0.06 * i, 0.45);
  return w.done(0.5);
}
SOUND_OF(snd_dailyReceive) {
  return wave(0.3)
      .mix(knock(115, 0.028), 0, 0.5)
      .mix(noise(0.1, 5).fade(0.01).low(1600), 0, 0.8)
      .mix(click(1400, 0.003), 0.06, 0.3)
      .drive(3)
      .done(0.4);
}
