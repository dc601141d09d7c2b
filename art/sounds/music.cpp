// One game, three moods. All tunes grow from the same four notes: G A C E, first heard at the title.
#include <algorithm>

#include "art/sounds/tune.h"

// The loudest moments are taken back, so that the rest can be heard. The hand on the knob moves a little before them
// and lets go slowly. Then all tunes are made equally loud for the ear, which hears little of the bass: their peaks say
// nothing of that.
static recording mastered(std::pair<wave, wave> both) {
  // These refer into `both`, so what is written to them below changes the waves that are measured
  // and returned at the end.
  auto &left = both.first.s, &right = both.second.s;
  both.first.bell(3000, 0.5, 10), both.second.bell(3000, 0.5, 10);
  size_t n = left.size();
  std::vector<float> level(n);
  float most = 0, now = 0;
  // Both sides share one level, the larger of the two. With a level for each side, a loud note on
  // the left would pull the picture to the right.
  for (size_t i = 0; i < n; i++) most = std::max(most, level[i] = std::max(std::abs(left[i]), std::abs(right[i])));
  // Going forwards, the level sinks slowly after a peak, to half in about 4600 samples. The second
  // round carries what is left at the end of the tune into its beginning, so that the loop joins
  // without a step in loudness.
  for (size_t i = 0; i < 2 * n; i++) level[i % n] = now = std::max(level[i % n], now * 0.99985f);
  // Going backwards, the level climbs towards a peak before it comes, halving about every 100
  // samples. Both passes only raise the level, so it never lies below the sound itself and the
  // limit below holds.
  for (size_t i = 2 * n; i-- > 0;) level[i % n] = now = std::max(level[i % n], now * 0.993f);
  for (size_t i = 0; i < n; i++) {
    // What stays under 0.4 of the highest peak is left alone. With a peak of 1, a level of 0.8
    // gets a gain of 0.5 and comes out at 0.4, while 0.3 keeps a gain of 1.
    float gain = std::min(1.0f, 0.4f * most / level[i]);
    left[i] *= gain, right[i] *= gain;
  }
  constexpr double loudness = 0.195;
  double power = 0, peak = 0;
  for (const wave* w : {&both.first, &both.second}) {
    for (float x : wave(*w).high(100).bell(4000, 0.5, 4).s) power += double(x) * x / double(2 * n);
    for (float x : w->s) peak = std::max(peak, double(std::abs(x)));
  }
  // The peak asked for grows with the distance between peak and power: a peak of 0.4 with a power
  // of 0.01 asks for 0.195 * 0.4 / 0.1 = 0.78. So spiky tunes end up with higher peaks, and all
  // with the same power.
  return done(both.first, both.second, loudness * peak / std::sqrt(power));
}

// The way home at night: electric piano, round bass, light drums. E flat major, written in C.
SOUND_OF(bgm_title) {
  // Lengths are in sixteenths, and the notes of a bar add up to 16. `theme` has six bars and ends
  // with a bar line, so that a two-bar ending can be put behind it to make eight, as many as the
  // chords have.
  const std::string
      a = "Fmaj7 | G13 | Em7 | Am7 | Dm7 | G13 | Cmaj7 | C9",
      a_home = "Fmaj7 | G13 | Em7 | Am7 | Dm7 | G13 | C6 | Cmaj7",
      b = "Am7 | D9 | Fmaj7 | Em7 | Am7 | D9 | Dm7 | G7sus4",
      bridge = "Abmaj7 | Abmaj7 | Ebmaj7 | Ebmaj7 | Abmaj7 | Bb13 | Dm7 | G7b9",
      theme =
          "G4/2 A4/2 C5/2 E5/6 D5/2 C5/2 | B4/2 D5/6 -/4 B4/2 A4/2 | G4/4 B4/4 D5/2 E5/2 B4/4 | C5/10 -/6 |"
          "A4/2 C5/2 D5/2 F5/6 E5/2 D5/2 | E5/2 D5/2 B4/4 -/4 G4/2 A4/2 |",
      open_end = "E5/6 D5/2 C5/4 G4/4 | G4/6 A4/2 Bb4/4 -/4", home = "E5/4 D5/2 B4/2 C5/8 | -/16",
      b_theme =
          "E5/6 C5/2 B4/2 A4/6 | C5/2 D5/2 E5/6 C5/2 -/4 | A5/6 G5/2 E5/8 | G5/6 E5/2 D5/8 |"
          "E5/6 C5/2 B4/2 A4/6 | C5/2 D5/2 E5/2 F#5/6 -/4 | F5/6 E5/2 D5/2 C5/2 A4/4 | C5/4 D5/8 -/4",
      far =
          "Eb4/2 F4/2 Ab4/2 C5/8 -/2 | Bb4/4 Ab4/2 G4/6 -/4 | Bb4/2 C5/2 D5/2 G5/8 -/2 | F5/4 Eb5/2 D5/6 -/4 |"
          "Eb5/2 F5/2 Ab5/2 C6/6 Bb5/2 Ab5/2 | G5/6 F5/2 D5/8 | F5/6 E5/2 D5/2 C5/2 A4/4 | Ab4/4 B4/4 D5/4 F5/4",
      under = "-/8 E4/8 | D4/16 | D4/8 E4/8 | E4/8 G4/8 | F4/16 | D4/8 E4/8 | G4/8 E4/8 | D4/8 E4/8";

  const std::string again =
      "E4/2 G4/2 A4/2 C5/2 E5/4 D5/2 C5/2 | B4/2 D5/4 E5/2 D5/2 B4/2 A4/2 G4/2 | G4/2 A4/2 B4/4 D5/2 E5/2 G5/4 |"
      "E5/2 C5/8 -/2 G4/2 A4/2 | C5/2 D5/2 F5/2 A5/6 G5/2 F5/2 | E5/4 D5/2 B4/4 -/2 G4/2 B4/2 |"
      "E5/6 D5/2 C5/2 D5/2 E5/4 | G5/12 -/4";

  // The 48 bars must match the last part below, which starts at 44 and has four. A part that is
  // added or made longer moves all later bar numbers.
  tune t(88, 48, 0, 0.18);
  const tune::place piano{0.5, -0.35, 0.35}, lead{0.75, 0.25, 0.5}, low{0.85, 0, 0}, pad{0.5, 0, 0.5};
  const tune::place drum{0.8, 0, 0.05}, right{0.5, 0.5, 0.1}, left{0.5, -0.5, 0.1};
  // One sign for each sixteenth. These two are 32 long and so take two bars to come round; the
  // bass lines below have 16 and repeat in each bar.
  const std::string lazy = "x.....o...x.o...x.....o.....x...", push = "x.....x...o...x.o.....x.....x.x.";
  const std::string walk = "1.....1.5...7.c.", sway = "1.........1.5.c.";

  // intro: only the piano, then the bass joins
  t.chords(0, "Fmaj7 | Em7 | Dm7 | G7sus4", "x.........x.....", electric_piano, piano);
  t.bass(2, "Dm7 | G7sus4", "1...............", round_bass, low);
  t.drum(2, 2, "x.o.x.o.x.o.x.o.", hat, right);
  // Ten sixteenths of rest, then three notes that lead into the theme at bar 4.
  t.melody(3, "-/10 B5/2 A5/2 G5/2", vibraphone, lead);

  // Made for eight bars: the chords and the bass follow `names`, but the drums count to 8 by
  // themselves, so `names` must hold eight bars. The snare plays seven and leaves the last one to
  // its fill.
  auto groove = [&](int bar, const std::string& names, const std::string& comp, const std::string& line,
                    const char* hats) {
    t.chords(bar, names, comp, electric_piano, piano);
    t.bass(bar, names, line, round_bass, low);
    t.drum(bar, 8, "x.....x...x.....x.....x...x.....", kick, drum);
    t.drum(bar, 7, "....x.......x...", snare, drum);
    t.drum(bar + 7, 1, "....x..g.g..x.og", snare, drum);
    t.drum(bar, 8, hats, hat, right);
  };
  // A: the theme, twice
  groove(4, a, lazy, sway, "x.o.x.o.x.o.x.og");
  // The open ending stops on B flat, the seventh of the C9 below it, which pulls on to the Fmaj7
  // of the next round. So `open_end` belongs to `a`, and `home` to `a_home`.
  t.melody(4, theme + open_end, vibraphone, lead);
  groove(12, a_home, lazy, walk, "x.o.x.ogx.o.x.o.");
  t.melody(12, theme + home, vibraphone, lead);
  // The strings come in only the second time, so that the repeat has something new.
  t.melody(12, under, strings, pad);
  // B: it looks up
  groove(20, b, push, walk, "xgogxgogxgogxgog");
  t.melody(20, b_theme, flute, lead);
  t.chords(20, b, "x...............", strings, pad);
  t.drum(20, 1, "x...............", cymbal, left);
  // bridge: far away, without the beat
  t.chords(28, bridge, "1.2.3.4.3.2.3.4.", electric_piano, piano);
  t.chords(28, bridge, "x...............", strings, pad);
  // `groove` is not called for these eight bars, so the bass and each drum have to be given here.
  t.bass(28, bridge, "1...........5...", round_bass, low);
  t.melody(28, far, guitar, {0.8, 0.2, 0.6});
  t.drum(28, 8, "o.g.o.g.o.g.o.gg", shaker, right);
  // Shaker, kick and rim enter at bars 28, 30 and 32 and all stop at 36, so the beat gathers again
  // before the theme returns.
  t.drum(30, 6, "x.........x.....", kick, {0.5, 0, 0.05});
  t.drum(32, 4, "........x.......", rim, left);
  // A again, richer, with new turns
  groove(36, a_home, push, walk, "xgogxgogxgogxgog");
  t.melody(36, again, vibraphone, lead);
  // The same notes as the vibraphone, but weaker and from the other side: a colour on the tune,
  // not a second voice.
  t.melody(36, again, flute, {0.45, -0.2, 0.5});
  t.melody(36, under, strings, pad);
  t.drum(36, 1, "x...............", cymbal, left);
  // and out, so that the beginning follows as if it had been meant
  t.chords(44, "Fmaj7 | Em7 | Dm7 | Cmaj7", "x.....o...x.....", electric_piano, piano);
  t.bass(44, "Fmaj7 | Em7 | Dm7 | Cmaj7", sway, round_bass, low);
  // Kick and rim stop a bar before the hat does, so the last bar is nearly bare, like the piano
  // that opens the tune again.
  t.drum(44, 3, "x.........x.....", kick, drum);
  t.drum(44, 3, "....x.......x...", rim, drum);
  t.drum(44, 4, "x.o.x.o.x.o.x.o.", hat, right);
  t.melody(44, "G4/2 A4/2 C5/2 E5/10 | -/16 | A4/2 C5/2 D5/2 F5/4 E5/6 | E5/4 D5/4 G5/8", vibraphone, lead);
  return mastered(t.played(1.1));
}

// The radio on the shelf of the part shop: a small bossa out of a small speaker. F major, written in C.
SOUND_OF(snd_shop) {
  // In `a_home` Dm7 and G13 share one bar, which makes room for C6 and keeps the count at eight.
  // `theme` has seven bars here, and `asks` or `rests` adds the eighth: `asks` over G13, `rests`
  // over C6.
  const std::string
      a = "Cmaj7 | Am7 | Dm7 | G13 | Em7 | A7b9 | Dm7 | G13",
      a_home = "Cmaj7 | Am7 | Dm7 | G13 | Em7 | A7b9 | Dm7 G13 | C6",
      b = "Fmaj7 | Bb9 | Em7 | A7 | Dm7 | Fm6 | Cmaj7 | G7sus4",
      bridge = "Am7 | D9 | Am7 | D9 | Fmaj7 | Em7 | Dm7 | G13",
      theme =
          "G4/3 A4/3 C5/2 E5/5 -/3 | D5/3 C5/3 B4/2 A4/5 -/3 | A4/3 C5/3 D5/2 F5/5 -/3 | E5/3 D5/3 B4/2 A4/2 G4/6 |"
          "G4/3 B4/3 D5/2 G5/5 -/3 | E5/3 C#5/3 Bb4/2 A4/8 | F4/3 A4/3 C5/2 E5/5 D5/3 |",
      asks = "B4/6 -/10", rests = "B4/3 D5/3 C5/10",
      b_theme =
          "A4/4 C5/4 E5/8 | D5/4 C5/4 Ab4/8 | G4/4 B4/4 D5/8 | C#5/4 B4/4 G4/8 |"
          "F4/4 A4/4 C5/4 E5/4 | F5/6 D5/2 C5/2 Ab4/6 | G4/4 B4/4 D5/4 E5/4 | D5/12 -/4",
      solo =
          "E5/2 D5/1 C5/1 A4/2 G4/2 A4/4 -/4 | F#4/2 A4/2 C5/2 E5/4 D5/2 -/4 |"
          "A4/1 C5/1 D5/2 E5/2 G5/4 E5/2 -/4 | F#5/3 E5/3 C5/2 A4/4 -/4 |"
          "A5/2 G5/2 E5/2 C5/2 A4/4 -/4 | G5/2 E5/2 D5/2 B4/2 G4/4 -/4 |"
          "F4/2 A4/2 C5/2 E5/2 F5/2 E5/2 D5/2 C5/2 | B4/4 D5/4 E5/6 -/2";

  tune t(112, 52, 5, 0.05);
  const tune::place strum{0.45, -0.2, 0.2}, lead{0.7, 0.15, 0.35}, low{0.8, 0, 0}, drum{0.5, 0.1, 0.1},
      side{0.45, 0.3, 0.1};
  const std::string bossa = "x..o..x...o.x...o.x...x..o..x...";
  // `bars` must be the number of bars in `names`: the drums go by the one, chords and bass by the
  // other. It is passed in because the intro has only four.
  auto band = [&](int bar, int bars, const std::string& names) {
    t.chords(bar, names, bossa, guitar, strum);
    t.bass(bar, names, "1.....5.1...5.c.", plucked_bass, low);
    t.drum(bar, bars, "x..x..x...x..x..", rim, drum);
    t.drum(bar, bars, "xgogxgogxgogxgog", shaker, side);
    t.drum(bar, bars, "x.....x.x.....x.", kick, {0.4, 0, 0});
  };
  band(0, 4, "Cmaj7 | Am7 | Dm7 | G13");  // intro
  band(4, 8, a);                          // A, A
  t.melody(4, theme + asks, vibraphone, lead);
  band(12, 8, a_home);
  t.melody(12, theme + rests, vibraphone, lead);
  band(20, 8, b);  // B
  t.melody(20, b_theme, flute, lead);
  t.drum(20, 8, "....o.g.....o.xx", conga, side);
  band(28, 8, a_home);  // A, by two
  t.melody(28, theme + rests, flute, lead);
  t.melody(28, theme + rests, guitar, {0.5, -0.2, 0.3});
  // The electric piano takes over the chords, so that the guitar is free for its solo. `band` is
  // not called here, which also leaves out the kick.
  t.chords(36, bridge, "-.x.-...x..x-...", electric_piano, strum);  // bridge: the guitar has its say
  t.bass(36, bridge, "1..1..5.7..5..c.", plucked_bass, low);
  t.drum(36, 8, "x..x..x...x..x..", rim, drum);
  t.drum(36, 8, "o.x.o.xxo.x.o.x.", conga, side);
  t.drum(36, 8, "xgogxgogxgogxgog", shaker, side);
  t.melody(36, solo, guitar, {0.95, 0.1, 0.3});
  band(44, 8, a);  // A
  t.melody(44, theme + asks, vibraphone, lead);
  t.drum(44, 8, "....o.g.....o.xx", conga, side);

  auto both = t.played(0.7);
  // Each side gets a noise of its own, 30 and 31; the same one on both would put the hum in the
  // middle.
  int seed = 30;
  for (auto* w : {&both.first, &both.second}) {
    // a small speaker, some way off in a room with a hum of its own
    w->high(170).low(3400).bell(900, 0.8, 3).hall(0.5, 0.45);
    // Added after the speaker and the hall, so that neither colours it. It is as long as the tune
    // and loops, so it joins where the tune does.
    w->mix(noise(w->seconds(), seed++, true).low(260).high(60), 0, 0.05);
  }
  return mastered(both);
}

// The map of the story: the title's theme walks slowly, and wonders. A minor.
SOUND_OF(bgm_map) {
  // `wonder` speaks where `theme` rests: it enters in the second half of bar 2, at the end of bar
  // 4 and in the empty bar 8. `answers` does the same for bars 2 and 4 of `asks`. Move a rest in
  // one and the other has to follow.
  const std::string
      a = "Am7 | Em7 | Fmaj7 | C6 | Dm7 | E7b9 | Am7 | Am7",
      b = "Fmaj7 | G6 | Fmaj7 | G6 | Dm7 | Em7 | Fmaj7 | E7",
      bridge = "Bbmaj7 | Bbmaj7 | Am7 | Am7 | Bbmaj7 | Gm9 | Dm7 | E7b9",
      theme =
          "G4/2 A4/2 C5/2 E5/6 D5/2 C5/2 | B4/2 D5/6 -/8 | G4/4 B4/4 D5/2 E5/2 B4/4 | C5/10 -/6 |"
          "A4/2 C5/2 D5/2 F5/6 E5/2 D5/2 | E5/2 D5/2 B4/4 G#4/4 -/4 | A4/2 C5/2 E5/8 -/4 | -/16",
      wonder =
          "-/16 | -/8 G5/2 B5/2 E5/4 | -/16 | -/10 G5/2 E5/2 C5/2 | -/16 | -/8 F5/2 E5/2 D5/4 | -/16 | E5/2 G5/2 A5/2 "
          "C6/4 B5/2 -/4",
      asks =
          "E5/6 -/2 C5/2 B4/2 -/4 | -/16 | E5/6 -/2 A5/2 G5/2 -/4 | -/16 | F5/4 E5/4 D5/4 A4/4 | G5/4 D5/4 B4/8 |"
          "A4/2 C5/2 E5/2 A5/6 G5/4 | B4/4 G#4/8 -/4",
      answers =
          "-/16 | D5/2 E5/2 G5/2 B5/2 -/8 | -/16 | B5/2 G5/2 E5/2 D5/2 -/8 | -/16 | -/16 | -/16 | -/8 E5/2 G#5/2 B5/4",
      far =
          "F4/2 G4/2 Bb4/2 D5/10 | C5/2 Bb4/2 A4/8 -/4 | E4/2 G4/2 A4/2 C5/10 | B4/2 A4/2 G4/8 -/4 |"
          "F4/2 G4/2 Bb4/2 D5/6 F5/4 | A5/4 G5/2 F5/2 D5/8 | F5/4 E5/4 C5/4 A4/4 | B4/4 D5/4 F5/8";

  tune t(76, 36, 0, 0);
  const tune::place wood{0.45, -0.3, 0.3}, lead{0.8, 0.1, 0.6}, bell{0.6, 0.4, 0.6}, low{0.9, 0, 0.05},
      pad{0.45, 0, 0.5};
  const tune::place drum{0.5, 0.25, 0.25};
  const std::string steps = "1...3...2...4...", tiptoe = "1.....5...1.....";
  t.chords(0, "Am7 | Am7 | Fmaj7 | E7sus4", steps, marimba, wood);  // intro
  t.bass(2, "Fmaj7 | E7sus4", "1...............", plucked_bass, low);
  t.melody(1, "-/8 E5/2 G5/2 B5/4", celesta, bell);

  // Eight bars again, as the drums are fixed to that, so `names` needs eight. The bridge does
  // without it and so loses brush and kick.
  auto walk = [&](int bar, const std::string& names) {
    t.chords(bar, names, steps, marimba, wood);
    t.bass(bar, names, tiptoe, plucked_bass, low);
    t.drum(bar, 8, "....x.......x.g.", brush, drum);
    t.drum(bar, 8, "x.........x.....", kick, {0.5, 0, 0.05});
  };
  walk(4, a);  // A
  t.melody(4, theme, flute, lead);
  t.melody(4, wonder, celesta, bell);
  walk(12, b);  // B: a question, an answer
  t.melody(12, asks, flute, lead);
  t.melody(12, answers, celesta, bell);
  t.chords(12, b, "x...............", strings, pad);
  t.drum(12, 8, "..g...g...g...gg", rim, {0.3, -0.4, 0.4});
  // The bridge ends on E7b9, which leads back to the Am7 at bar 28.
  t.chords(20, bridge, "1.3.2.4.3.2.4.3.", marimba, wood);  // bridge: through the fog
  t.chords(20, bridge, "x...............", strings, pad);
  t.bass(20, bridge, "1...............", plucked_bass, low);
  t.melody(20, far, guitar, {1, 0.1, 0.7});
  t.drum(20, 8, "x.......o.....g.", conga, {0.4, 0.3, 0.4});
  walk(28, a);  // A
  t.melody(28, theme, vibraphone, lead);
  // Half as strong as the vibraphone, which now has the tune that the flute played alone at bar 4.
  t.melody(28, theme, flute, {0.4, -0.2, 0.6});
  t.melody(28, wonder, celesta, bell);
  t.chords(28, a, "x...............", strings, pad);
  t.drum(28, 8, "g.o.g.o.g.o.g.oo", shaker, {0.35, 0.4, 0.2});
  // The last chord is Am7 and so is the first of the intro, so the map can go round without a turn
  // in the harmony.
  return mastered(t.played(1.5));
}
