/*
 * Turns music written as text into two waves, left and right. melody, chords, bass and drum read
 * their text into steps, 16 to a bar, and hand each note to put(), which renders it, places it in
 * time and adds it to `dry`, with a share for the echo in `wet`. The parts only add, so they may
 * overlap. played() makes the room from `wet` and adds it to `dry` in place, so it is called once,
 * after all parts. Text that can't be read ends the program.
 */
#include "art/sounds/tune.h"

#include <algorithm>
#include <cstdio>
#include <cstdlib>
#include <sstream>

constexpr int steps_a_bar = 16;

[[noreturn]] static void wrong(const std::string& what, const std::string& where) {
  std::fprintf(stderr, "art: %s in \"%s\"\n", what.c_str(), where.c_str());
  std::exit(1);
}

static std::vector<std::string> split(const std::string& text, char at) {
  std::vector<std::string> parts;
  std::istringstream in(text);
  for (std::string part; std::getline(in, part, at);) parts.push_back(part);
  return parts;
}

// "F#", "Bb4": takes the name off and gives the key, in the lowest octave
static int take_key(std::string& name, const std::string& where) {
  // The position is the number of half tones above C: E is 4, F 5, B 11.
  static const std::string letters = "C.D.EF.G.A.B";
  size_t key = name.empty() ? std::string::npos : letters.find(name[0]);
  if (key == std::string::npos || name[0] == '.') wrong("no note is called " + name, where);
  size_t used = 1;
  int shift = 0;
  for (; used < name.size() && (name[used] == '#' || name[used] == 'b'); used++) shift += name[used] == '#' ? 1 : -1;
  name = name.substr(used);
  return (int(key) + shift + 12) % 12;
}

namespace {
struct harmony {
  int root;
  std::vector<int> tones;  // without the root, which the bass has
  int third, fifth, seventh;
};
}  // namespace
static harmony read_chord(std::string name) {
  // Half tones above the root; 14 is the ninth. Each chord needs exactly four, because nearest()
  // compares them one by one with the chord before.
  static const std::map<std::string, std::vector<int>> kinds = {
      {"maj7", {4, 7, 11, 14}}, {"6", {4, 7, 9, 14}},    {"7", {4, 7, 10, 12}},     {"9", {4, 7, 10, 14}},
      {"13", {4, 9, 10, 14}},   {"7b9", {4, 7, 10, 13}}, {"7sus4", {5, 7, 10, 14}}, {"m7", {3, 7, 10, 12}},
      {"m9", {3, 7, 10, 14}},   {"m6", {3, 7, 9, 12}},   {"m7b5", {3, 6, 10, 12}},
  };
  std::string whole = name;
  int root = take_key(name, whole);
  auto found = kinds.find(name);
  if (found == kinds.end()) wrong("no such chord", whole);
  auto& t = found->second;
  // What the bass may need. The list of "13" holds 9 in place of the fifth, so 7 is given by hand;
  // the sixth chords use 9 as their seventh.
  return {root, t, t[0], name == "13" ? 7 : t[1], name == "6" || name == "m6" ? 9 : name == "maj7" ? 11 : 10};
}
// the chord of each half bar
static std::vector<harmony> read_chords(const std::string& names) {
  std::vector<harmony> halves;
  for (auto& bar : split(names, '|')) {
    std::istringstream in(bar);
    std::vector<std::string> two;
    for (std::string name; in >> name;) two.push_back(name);
    if (two.empty() || two.size() > 2) wrong("a bar has one or two chords", names);
    // A single chord is both front and back, so it fills both halves and each bar gives exactly
    // two.
    halves.push_back(read_chord(two.front())), halves.push_back(read_chord(two.back()));
  }
  return halves;
}

// At 120 beats a minute a step is 15 / 120 = 0.125 seconds. Members are built in the order of
// their declaration, so the class must declare step_seconds before dry, and dry before wet.
tune::tune(double beats_a_minute, int bars, int raised, double swing)
    : step_seconds(15 / beats_a_minute),
      swing(swing),
      raised(raised),
      dry{wave(step_seconds * steps_a_bar * bars, true), dry[0]},
      wet{dry[0], dry[0]} {}

// Nobody plays like a clock: a few thousandths early or late, a little louder or softer.
void tune::put(double step, double steps, int key_number, double force, instrument i, const place& p) {
  force *= hand(0.9, 1.1);
  int strength = std::clamp(int(force * 5 + 0.5), 1, 6);
  // An instrument is rendered once for each key, length and strength, then reused. Force is
  // rounded to fifths for that: 0.8 becomes strength 4. The exact force still sets the volume
  // below.
  auto id = std::tuple(i, key_number, int(steps * 4), strength);
  auto found = known.find(id);
  if (found == known.end())
    found = known.emplace(id, i(steps * step_seconds, key(key_number + raised), strength / 5.0)).first;
  bool off_beat = int(step) % 2;
  double at = (step + (off_beat ? swing : 0)) * step_seconds + hand(0, 0.006);
  for (int side = 0; side < 2; side++) {
    // Equal power: pan -0.35 gives the left 0.82 and the right 0.57. Beyond -1 or 1 the root would
    // be of a negative number.
    double gain = p.gain * force * std::sqrt(0.5 + (side ? 0.5 : -0.5) * p.pan);
    dry[side].mix(found->second, at, gain);
    if (p.echoes > 0) wet[side].mix(found->second, at, gain * p.echoes);
  }
}

void tune::melody(int bar, const std::string& notes, instrument i, place p) {
  for (auto& part : split(notes, '|')) {
    std::istringstream in(part);
    int step = 0;
    for (std::string word; in >> word;) {
      auto slash = word.find('/');
      int steps = slash == std::string::npos ? 0 : std::atoi(word.c_str() + slash + 1);
      if (steps < 1) wrong("no length at " + word, notes);
      if (word[0] != '-') {
        std::string name = word.substr(0, slash);
        int number = take_key(name, notes);
        // take_key has left just the octave in `name`: C4 is 0 + 12 * 5 = 60.
        number += 12 * (std::atoi(name.c_str()) + 1);
        put(bar * steps_a_bar + step, steps, number, step % 4 ? 0.8 : 0.95, i, p);
      }
      step += steps;
    }
    if (step != steps_a_bar) wrong("a bar of " + std::to_string(step) + " steps", notes);
    bar++;
  }
}

// Of all positions of a chord, the one that moves the hand least; it stays around the middle C.
static std::vector<int> nearest(const harmony& h, const std::vector<int>& before) {
  std::vector<int> best;
  double least = 1e9;
  for (size_t turned = 0; turned < h.tones.size(); turned++)
    for (int octave = 3; octave <= 5; octave++) {
      std::vector<int> keys;
      for (size_t i = 0; i < h.tones.size(); i++) keys.push_back(h.root + h.tones[i] % 12 + 12 * octave);
      std::sort(keys.begin(), keys.end());
      for (size_t i = 0; i < turned; i++) keys[i] += 12;
      std::sort(keys.begin(), keys.end());
      double moves = 0;
      // A quarter of the distance to 61 counts too: it places the first chord, which has none
      // before it, and keeps later ones from drifting away.
      for (size_t i = 0; i < keys.size(); i++)
        moves += (before.empty() ? 0 : std::abs(keys[i] - before[i])) + 0.25 * std::abs(keys[i] - 61);
      if (moves < least) least = moves, best = keys;
    }
  return best;
}

// how long the note at `at` sounds
static int held(const std::string& rhythm, size_t at) {
  int steps = 1;
  while (at + size_t(steps) < rhythm.size() && rhythm[at + size_t(steps)] == '.') steps++;
  // "x.....o" gives 6. A '-' ends a note too, and so does the end of the text.
  return steps;
}
static std::string for_bars(const std::string& rhythm, size_t bars) {
  // An empty rhythm has to stop here, or the loop below would never end.
  if (rhythm.size() % steps_a_bar || rhythm.empty()) wrong("not whole bars", rhythm);
  std::string all;
  while (all.size() < bars * steps_a_bar) all += rhythm;
  return all.substr(0, bars * steps_a_bar);
}

void tune::chords(int bar, const std::string& names, const std::string& rhythm, instrument i, place p) {
  auto halves = read_chords(names);
  std::string all = for_bars(rhythm, halves.size() / 2);
  std::vector<int> keys;
  for (size_t at = 0; at < all.size(); at++) {
    if (at % 8 == 0) keys = nearest(halves[at / 8], keys);
    char sign = all[at];
    if (sign == '.' || sign == '-') continue;
    // A digit plays one key, '1' being the lowest; other signs match none and stay silent.
    for (size_t k = 0; k < keys.size(); k++)
      if (sign == 'x' || sign == 'o' || size_t(sign - '1') == k)
        put(double(bar * steps_a_bar) + double(at), held(all, at), keys[k], sign == 'o' ? 0.55 : 0.8, i, p);
  }
}

// Within the eleven notes above and below the open strings: neither a rumble nor a second guitar.
static int low(int number) {
  while (number > 42) number -= 12;
  while (number < 29) number += 12;
  // F as 5 goes to 29, G as 7 to 31. The range is wider than an octave, so what comes down from
  // above 42 isn't pushed up again.
  return number;
}

void tune::bass(int bar, const std::string& names, const std::string& rhythm, instrument i, place p) {
  auto halves = read_chords(names);
  std::string all = for_bars(rhythm, halves.size() / 2);
  for (size_t at = 0; at < all.size(); at++) {
    auto& now = halves[at / 8];
    int root = low(now.root), next = low(halves[(at / 8 + 1) % halves.size()].root), number = 0;
    switch (all[at]) {
      case '1': number = root; break;
      case '3': number = low(root + now.third); break;
      case '5': number = low(root + now.fifth); break;
      case '7': number = low(root + now.seventh); break;
      // Without low(), which would turn 48 back into 36.
      case '8': number = root + 12; break;
      // Leads into the next root by a half tone, from the side it comes from: between 36 and 29 it
      // plays 30. If the root stays, it plays the fifth.
      case 'c': number = next == root ? low(root + now.fifth) : next > root ? next - 1 : next + 1; break;
      default: continue;
    }
    put(double(bar * steps_a_bar) + double(at), held(all, at), number, at % 8 ? 0.75 : 0.95, i, p);
  }
}

// No two strokes are quite the same noise: drums draw it from their pitch.
void tune::drum(int bar, int bars, const std::string& rhythm, instrument i, place p) {
  std::string all = for_bars(rhythm, size_t(bars));
  // Unlike in the other parts, '.' is silence here and does not hold a stroke, and '-' is a soft
  // stroke, not a rest.
  for (size_t at = 0; at < all.size(); at++)
    if (all[at] != '.')
      put(double(bar * steps_a_bar) + double(at), 1, 60 + int(hand(0, 4)),
          all[at] == 'x'   ? 1
          : all[at] == 'o' ? 0.6
                           : 0.35,
          i, p);
}

std::pair<wave, wave> tune::played(double size) {
  for (int side = 0; side < 2; side++) {
    wave room = wet[side];
    for (float& x : room.s) x = 0;
    // the room alone: all that comes back, without what goes in
    wave back = wave(wet[side]).hall(size + side * 0.07, 1);
    for (size_t i = 0; i < room.s.size(); i++) room.s[i] = back.s[i] - wet[side].s[i];
    dry[side].mix(room.high(220).low(5000)).high(38);
  }
  return {dry[0], dry[1]};
}
