// Music is written as texts, a bar has sixteen steps:
//   melody   "G4/2 A4/2 -/4 E5/8 | ..."     note/steps, - rests
//   chords   "Fmaj7 | Em7 A7 | ..."         one or two a bar
//   rhythm   "x...o.x.-...1.3."             x strikes the chord, o softly, 1 to 4 one of its notes, - stops it
//   bass     "1.....5.8...c.-."             degrees of the chord; c leads into the next one
// A rhythm of fewer bars than the chords begins again.
#pragma once
#include "art/sounds/bits.h"

using instrument = wave (*)(double seconds, double hz, double force);

struct tune {
  tune(double beats_a_minute, int bars, int raised, double swing);

  // where the next notes go
  struct place {
    double gain = 1, pan = 0, echoes = 0.3;  // -1 left, 1 right; how much of it the room gives back
  };
  void melody(int bar, const std::string& notes, instrument i, place p);
  void chords(int bar, const std::string& names, const std::string& rhythm, instrument i, place p);
  void bass(int bar, const std::string& names, const std::string& rhythm, instrument i, place p);
  void drum(int bar, int bars, const std::string& rhythm, instrument i, place p);
  // both channels with their room, `size` 0 to 2
  std::pair<wave, wave> played(double size);

 private:
  void put(double step, double steps, int key, double force, instrument i, const place& p);
  double step_seconds, swing;
  int raised;
  wave dry[2], wet[2];
  chance hand{1};
  std::map<std::tuple<instrument, int, int, int>, wave> known;
};

wave electric_piano(double seconds, double hz, double force);
wave round_bass(double seconds, double hz, double force);
wave plucked_bass(double seconds, double hz, double force);
wave guitar(double seconds, double hz, double force);
wave vibraphone(double seconds, double hz, double force);
wave marimba(double seconds, double hz, double force);
wave celesta(double seconds, double hz, double force);
wave flute(double seconds, double hz, double force);
wave strings(double seconds, double hz, double force);

wave kick(double, double, double force);
wave snare(double, double, double force);
wave rim(double, double, double force);
wave brush(double, double, double force);
wave hat(double, double, double force);
wave shaker(double, double, double force);
wave conga(double, double, double force);
wave cymbal(double, double, double force);
