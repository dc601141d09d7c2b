// Sounds. Gain and pitch belong to the sound: they hold for its next play and for copies already playing.
#pragma once
#include "runner/assets.h"
#include "runner/maths.h"

struct made_emitter_voice;
struct audio_emitter {
  std::shared_ptr<made_emitter_voice> made;
};

void audio_play_sound(sound s, real priority, real loop);
void audio_play_sound_on(const audio_emitter& e, sound s, real loop, real priority);
bool audio_is_playing(sound s);
bool audio_is_paused(sound s);
void audio_stop_sound(sound s);
void audio_stop_all();
void audio_pause_sound(sound s);
void audio_resume_sound(sound s);
void audio_sound_gain(sound s, real gain, real milliseconds);
void audio_sound_pitch(sound s, real pitch);
void audio_set_master_gain(real listener, real gain);
inline void audio_master_gain(real gain) { audio_set_master_gain(0, gain); }

audio_emitter audio_emitter_create();
bool audio_emitter_exists(const audio_emitter& e);
void audio_emitter_free(const audio_emitter& e);
void audio_emitter_gain(const audio_emitter& e, real gain);
void audio_emitter_pitch(const audio_emitter& e, real pitch);

// for the runner: with `recorded` each step renders exactly its length, whatever the machine's speed
void sound_open(bool recorded);
void sound_step(double seconds);
void sound_pause(bool on);  // the whole game is paused
void sound_close();
bool sound_record(const std::string& file);  // WAV, from here on until sound_close; only when `recorded`
