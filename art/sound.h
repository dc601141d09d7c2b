// How to add a sound: its row stands in content/sounds.inc; in a source of art/sounds/ write
//   SOUND_OF(snd_beep) { ... return recording; }
// and hear it: build/art wav snd_beep /tmp/beep.wav
#pragma once
#include <map>
#include <string>

#include "content/assets.h"
#include "runner/pack.h"

using sounder = recording (*)();
std::map<std::string, sounder>& sounders();
struct sounded_by {
  sounded_by(const char* name, sounder s) { sounders()[name] = s; }
};
#define SOUND_OF(name)                                                     \
  static recording make_##name();                                          \
  static const sounded_by name##_made((void(::name), #name), make_##name); \
  static recording make_##name()
