// The start lights, signals, and what plays when a race ends.
#include "art/sounds/tune.h"

static wave beep(double seconds, double hz) {
  wave w = tone(seconds, hz).mix(tone(seconds, hz * 2), 0, 0.3).mix(tone(seconds, hz * 3), 0, 0.12);
  // The third point moves with the length: 0.15 seconds in a beep of 0.25. The rise of 0.004 is
  // fixed and avoids a click.
  return w.gain({{0, 0}, {0.004, 1}, {seconds * 0.6, 0.8}, {seconds, 0}});
}
SOUND_OF(snd_count) { return beep(0.25, 440).done(0.4); }
SOUND_OF(snd_go) { return beep(0.7, 880).done(0.38); }
SOUND_OF(snd_beep) { return beep(0.2, 440).done(0.4); }
SOUND_OF(snd_predrag) { return chime(0.5, key(76), 0.09).mix(chime(0.5, key(83), 0.08), 0, 0.4).done(0.4); }

SOUND_OF(snd_begin) {
  wave w(1);
  // The engine is loudest at 0.35 and already falling when the hit and the chord come in at 0.42;
  // the chord lasts 0.58 and ends with the wave.
  w.mix(revving(0.5, {{0, 40}, {0.4, 150}, {0.5, 165}}).gain({{0, 0}, {0.35, 0.9}, {0.5, 0}}));
  w.mix(knock(75, 0.07), 0.42, 0.7).mix(noise(0.3, 1).fade(0.03).low(2200), 0.42, 0.5);
  return w.mix(chord(0.58, {69, 76, 81}, brass), 0.42, 0.55).drive(2.5).done(0.6);
}

static wave air_horn(double seconds) {
  wave w(seconds);
  for (double hz : {311.0, 370.0, 466.0})
    w.mix(tone(seconds, {{0, hz * 0.94}, {0.05, hz}, {seconds, hz * 0.985}}, timbre::saw));
  w.mix(noise(seconds, 2), 0, 0.1).band(950, 0.6).drive(3).low(3000);
  // The end takes a fixed 0.08 seconds, so `seconds` must be above 0.1 for the points to stay in
  // order.
  return w.gain({{0, 0}, {0.02, 1}, {seconds - 0.08, 0.9}, {seconds, 0}});
}
SOUND_OF(snd_airhorn) { return air_horn(0.6).done(0.4); }
SOUND_OF(snd_airhorn_long) { return air_horn(1.5).done(0.4); }

// Start and length are in seconds. `gain` may be left out in a list.
struct note {
  double at;
  int key;
  double seconds, gain = 1;
};
// Notes may overlap, as each is rendered by itself and added. The plain function pointer takes
// just seconds and pitch, so instruments that need more are wrapped, as in bells.
static wave melody(double seconds, std::initializer_list<note> notes, wave (*instrument)(double, double)) {
  wave w(seconds);
  for (auto& n : notes) w.mix(instrument(n.seconds, key(n.key)), n.at, n.gain);
  return w;
}
static wave bells(double seconds, double hz) { return chime(seconds, hz, 0.16); }
static wave marimba(double seconds, double hz) {
  return struck(seconds, hz, {{1, 1, 0.09}, {3.9, 0.25, 0.02}, {9, 0.08, 0.006}});
}

// Nothing else is heard behind the result board: there each fanfare goes on as quiet music, and that comes to rest.
static recording with_music(const wave& fanfare, double louder, const std::string& names, const std::string& theme) {
  // At 88 beats a minute a bar is 2.73 seconds, so six bars take 16.36; starting at 1.64 they end
  // at 18, the length of the waves below. The texts fill five bars and the drum four: the sixth is
  // left for the sound to die away.
  tune t(88, 6, 0, 0.18);
  t.chords(0, names, "x.....o...x.....", electric_piano, {0.5, -0.35, 0.35});
  t.bass(0, names, "1...........5...", round_bass, {0.85, 0, 0});
  t.melody(0, theme, vibraphone, {0.75, 0.25, 0.5});
  t.drum(0, 4, "x.o.x.o.x.o.x.o.", hat, {0.5, 0.5, 0.1});
  auto [left, right] = t.played(1.1);
  wave l(18), r(18);
  // The fanfare goes to both sides alike and stands in the middle; only the music is wide.
  l.mix(left.bell(3000, 0.5, 10), 1.64).mix(fanfare, 0, louder);
  r.mix(right.bell(3000, 0.5, 10), 1.64).mix(fanfare, 0, louder);
  return done(l, r, 0.6);
}
SOUND_OF(sfx_win) {
  wave w = melody(4, {{0, 67, 0.2}, {0.18, 72, 0.2}, {0.36, 76, 0.2}, {0.54, 79, 1.3}}, brass);
  w.mix(chord(1.3, {60, 64, 67, 72}, brass), 0.54, 0.6);
  // The bells double the brass an octave higher. All notes end by 1.84, so the hall has the rest
  // of the 4 seconds to fade.
  w.mix(melody(1.9, {{0, 79, 0.8}, {0.18, 84, 0.8}, {0.36, 88, 0.8}, {0.54, 91, 1.3}}, bells), 0, 0.35).hall(0.8, 0.5);
  // Five bars each; those of the theme must add up to 16 steps, as 4 + 2 + 2 + 2 + 6 does, or the
  // tune ends the program.
  return with_music(w, 0.42, "Fmaj7 | Em7 | Dm7 | G13 | C6",
                    "-/4 G4/2 A4/2 C5/2 E5/6 | D5/2 B4/6 -/8 | -/4 A4/2 C5/2 D5/2 F5/6 | E5/4 D5/4 B4/8 | C5/16");
}
SOUND_OF(sfx_lose) {
  wave w = melody(4, {{0, 67, 0.3}, {0.28, 66, 0.3}, {0.56, 65, 0.3}, {0.84, 64, 1}}, brass);
  // The same fall in half tones, an octave lower.
  w.mix(melody(2, {{0, 55, 0.3}, {0.28, 54, 0.3}, {0.56, 53, 0.3}, {0.84, 52, 1}}, brass), 0, 0.7);
  return with_music(w.hall(0.8, 0.4).drive(1.5), 0.6, "Am7 | Em7 | Fmaj7 | Dm7 E7 | Am7",
                    "-/4 E5/4 C5/8 | -/4 D5/4 B4/8 | -/4 C5/4 A4/8 | F4/4 A4/4 G#4/8 | A4/16");
}
SOUND_OF(snd_levelup) {
  wave w = melody(1, {{0, 72, 0.5}, {0.08, 76, 0.5}, {0.16, 79, 0.5}, {0.24, 84, 0.7}, {0.32, 88, 0.65}}, bells);
  return w.mix(chord(0.68, {60, 67, 76}, brass), 0.3, 0.4).done(0.55);
}
SOUND_OF(snd_badge) {
  return metal(1, 660, 0.14)
      .mix(bells(1, key(79)), 0.03)
      .mix(bells(0.9, key(86)), 0.1, 0.6)
      .mix(click(1200, 0.005))
      .done(0.5);
}

// Both fanfares are in C major, 120 beats a minute, and may sound together.
SOUND_OF(snd_dailyWin) {
  wave w = melody(
      2, {{0, 72, 0.24}, {0.25, 72, 0.12}, {0.375, 72, 0.12}, {0.5, 76, 0.24}, {0.75, 79, 0.24}, {1, 84, 0.9}}, brass);
  // C on the first beat, G on the second, C from the third on. The other fanfare changes at the
  // same moments, which lets both sound together; change one only with the other.
  w.mix(chord(0.45, {60, 64, 67}, brass), 0, 0.4).mix(chord(0.45, {59, 62, 67}, brass), 0.5, 0.4);
  return w.mix(chord(0.9, {60, 64, 67, 72}, brass), 1, 0.6)
      .mix(chime(0.9, key(96), 0.15), 1, 0.2)
      .hall(0.6, 0.4)
      .done(0.5);
}
SOUND_OF(snd_rewardWin) {
  wave w = melody(2.5, {{0, 48, 0.45}, {0.5, 55, 0.45}, {1, 48, 1.3}}, brass);
  const int up[2][4] = {{84, 88, 91, 96}, {83, 86, 91, 95}};  // C, and G on the second beat
  // i / 4 == 1 picks the G row for notes 4 to 7, from 0.5 to 0.875 seconds. From note 8, at second
  // 1, the bells are louder, along with the big chord.
  for (int i = 0; i < 16; i++) w.mix(bells(0.6, key(up[i / 4 == 1][i % 4])), i * 0.125, i < 8 ? 0.3 : 0.45);
  w.mix(chord(1.4, {64, 67, 72, 76}, brass), 1, 0.8)
      .mix(knock(65, 0.07), 1)
      .mix(noise(1.3, 3).fade(0.2).high(5000), 1, 0.12);
  return w.drive(1.8).hall(1, 0.5).done(0.5);
}
SOUND_OF(snd_tournament_win) {
  wave w = melody(3.5,
                  {{0, 67, 0.18},
                   {0.2, 67, 0.18},
                   {0.4, 67, 0.18},
                   {0.6, 72, 0.55},
                   {1.2, 71, 0.18},
                   {1.4, 72, 0.18},
                   {1.6, 74, 0.35},
                   {2, 76, 1.4}},
                  brass);
  w.mix(chord(0.55, {60, 64, 67}, brass), 0.6, 0.6).mix(chord(0.35, {59, 62, 67}, brass), 1.6, 0.6);
  w.mix(chord(1.4, {60, 64, 67, 72}, brass), 2, 0.8)
      .mix(melody(3.5, {{0.6, 48, 0.55}, {1.6, 43, 0.35}, {2, 48, 1.4}}, brass));
  // The drum falls where the chords change: 0.6, 1.6 and 2. Move these with the chords above.
  for (double at : {0.6, 1.6, 2.0}) w.mix(knock(72, 0.08), at).mix(noise(0.8, 4).fade(0.13).high(4000), at, 0.13);
  return w.drive(1.8).hall(1.2, 0.5).done(0.6);
}
SOUND_OF(snd_tournament_vs) {
  wave w = metal(1.2, 196, 0.22).mix(metal(1.2, 311, 0.15), 0, 0.5).mix(knock(62, 0.09), 0, 0.7);
  return w.mix(noise(0.4, 5).fade(0.03).low(2500), 0, 1.2).drive(3).hall(1, 0.4).done(0.6);
}
SOUND_OF(snd_tournament_ava) {
  wave w = tone(0.4, {{0, 520}, {0.14, 1040}}, timbre::triangle).fade(0.07).low(3000);
  return wave(0.5).mix(click(1700, 0.004)).mix(w, 0.01, 0.7).mix(marimba(0.35, key(84)), 0.13, 0.5).done(0.4);
}

// begin of the game

SOUND_OF(snd_start) {
  wave w(2);
  w.mix(revving(1.7, {{0, 20}, {0.15, 70}, {0.35, 62}, {0.7, 170}, {0.95, 175}, {1.7, 66}})
            .gain({{0, 0}, {0.1, 0.8}, {0.4, 0.5}, {0.75, 1}, {1.7, 0}}));
  for (auto [k, at] : {std::pair{69, 0.0}, {73, 0.05}, {76, 0.1}, {80, 0.15}})
    w.mix(chime(1.3, key(k), 0.25), 0.6 + at, 0.3);
  return w.drive(1.5).hall(0.8, 0.3).done(0.55);
}
SOUND_OF(snd_logo) {
  // The glass has its own wave, so the echo repeats the chimes and not the whoosh or the knock.
  wave w(2.2), glass(2.2);
  w.mix(whoosh(0.55, 1800, 0.9, 6), 0, 0.7).mix(knock(48, 0.16), 0.5, 0.7).mix(noise(0.6, 7).fade(0.05).low(900), 0.5);
  for (auto [k, at] : {std::pair{76, 0.0}, {83, 0.07}, {88, 0.14}, {90, 0.24}, {95, 0.36}})
    glass.mix(chime(1.3, key(k), 0.22), 0.55 + at, 0.22);
  return w.mix(glass.echo(0.19, 0.45, 0.5)).drive(1.8).hall(1.6, 0.7).done(0.6);
}
