#include "runner/sound.h"

#define AL_ALEXT_PROTOTYPES
#include <AL/al.h>
#include <AL/alc.h>
#include <AL/alext.h>
#include <fcntl.h>
#include <unistd.h>

#include <algorithm>
#include <chrono>
#include <future>
#include <vector>

#include "runner/pack.h"

// The voices are kept here; the device only follows them, once a step. So everything runs without a device as well,
// and how long a sound plays depends neither on the device nor on its driver.

struct made_emitter_voice {
  double gain = 1, pitch = 1;
  bool exists = true;
};

constexpr int voice_count = 64, rate = 44100;
// A voice can be up to eight times as loud as its recording, but the device takes no gain above 1: voices play at an
// eighth, the listener at eight times.
constexpr double headroom = 8;

struct heard_sound {
  double gain = 1, gain_wanted = 1, fade_left = 0, pitch = 1;
  std::shared_future<ALuint> buffer;  // 0: the recording is missing, and stays silent
};
struct voice {
  int sound = -1;  // none: the voice is free
  double priority = 0, played = 0;
  bool loop = false, paused = true;
  bool on_emitter = false;
  std::weak_ptr<made_emitter_voice> emitter;
  long born = 0;

  // what the device was told
  ALuint source = 0;
  bool begins = false, runs = false;
  double gain = -1, pitch = -1;
};

static std::vector<heard_sound> sounds;
static voice voices[voice_count];
static long born = 0;
static double master = 1;
static ALCdevice* device = nullptr;
static ALCcontext* context = nullptr;
static bool step_by_step = false;
static FILE* wav = nullptr;
static double rendered_seconds = 0;
static long rendered_frames = 0, recorded_frames = 0;
static std::chrono::steady_clock::time_point last_step;

static heard_sound* heard(sound s) {
  if (sounds.size() < assets().sounds.size()) sounds.resize(assets().sounds.size());
  return s.number >= 0 && size_t(s.number) < sounds.size() ? &sounds[size_t(s.number)] : nullptr;
}
static double zero_up(double n) { return n > 0 ? n : 0; }  // not-a-number too

// the voice's emitter may have been freed since
static bool lives(const voice& v) {
  if (v.sound < 0 || !v.on_emitter) return v.sound >= 0;
  auto e = v.emitter.lock();
  return e && e->exists;
}
template <class What>
static void each_copy(sound s, What what) {
  for (voice& v : voices)
    if (s && v.sound == s.number && lives(v)) what(v);
}

// playing

static void begin_to_load(int number);
static void play(sound s, bool loop, double priority, const audio_emitter* e) {
  if (!heard(s) || (e && !audio_emitter_exists(*e))) return;
  // the one that has been free for longest, or else the least important, and of those the oldest
  auto goes_first = [](const voice& a, const voice& b) {
    if (lives(a) != lives(b)) return !lives(a);
    if (lives(a) && a.priority != b.priority) return a.priority < b.priority;
    return a.born < b.born;
  };
  voice& v = *std::min_element(std::begin(voices), std::end(voices), goes_first);
  if (lives(v) && v.priority > priority) return;
  v.sound = s.number;
  v.priority = priority, v.played = 0;
  v.loop = loop, v.paused = false;
  v.on_emitter = e != nullptr;
  v.emitter = e ? e->made : nullptr;
  v.born = ++born;
  v.begins = true;
  begin_to_load(s.number);
}
void audio_play_sound(sound s, real priority, real loop) { play(s, bool(loop), double(priority), nullptr); }
void audio_play_sound_on(const audio_emitter& e, sound s, real loop, real priority) {
  play(s, bool(loop), double(priority), &e);
}
bool audio_is_playing(sound s) {
  bool playing = false;
  each_copy(s, [&](voice& v) { playing |= !v.paused; });
  return playing;
}
bool audio_is_paused(sound s) {
  bool paused = false;
  each_copy(s, [&](voice& v) { paused |= v.paused; });
  return paused;
}
static void stop(voice& v) {
  v.sound = -1;
  v.begins = false;
  v.paused = true;  // else the device would play it to its end
  v.born = ++born;  // it fades first: others are free for longer
}
void audio_stop_sound(sound s) { each_copy(s, stop); }
void audio_stop_all() {
  for (voice& v : voices) stop(v);
}
void audio_pause_sound(sound s) {
  each_copy(s, [](voice& v) { v.paused = true; });
}
void audio_resume_sound(sound s) {
  each_copy(s, [](voice& v) { v.paused = false; });
}

void audio_sound_gain(sound s, real gain, real milliseconds) {
  auto* h = heard(s);
  if (!h) return;
  h->gain_wanted = zero_up(double(gain));
  h->fade_left = zero_up(double(milliseconds)) / 1000;
  if (h->fade_left == 0) h->gain = h->gain_wanted;
}
void audio_sound_pitch(sound s, real pitch) {
  if (auto* h = heard(s)) h->pitch = zero_up(double(pitch));
}
void audio_set_master_gain(real, real gain) { master = zero_up(double(gain)); }

audio_emitter audio_emitter_create() { return {std::make_shared<made_emitter_voice>()}; }
bool audio_emitter_exists(const audio_emitter& e) { return e.made && e.made->exists; }
void audio_emitter_free(const audio_emitter& e) {
  if (e.made) e.made->exists = false;
}
void audio_emitter_gain(const audio_emitter& e, real gain) {
  if (e.made) e.made->gain = zero_up(double(gain));
}
void audio_emitter_pitch(const audio_emitter& e, real pitch) {
  if (e.made) e.made->pitch = zero_up(double(pitch));
}

// the device

static ALuint load(const pack_reader* pack, const char* name) {
  recording r = pack->sound(name).value_or(recording());
  if (r.samples.empty()) return 0;
  // two channels go to the speakers as they are; a single one would be placed in space, and lose some of its gain
  std::vector<int16_t> both(r.channels == 1 ? r.samples.size() * 2 : 0);
  for (size_t i = 0; i < both.size(); i++) both[i] = r.samples[i / 2];
  const auto& samples = r.channels == 1 ? both : r.samples;
  ALuint buffer;
  alGenBuffers(1, &buffer);
  alBufferData(buffer, AL_FORMAT_STEREO16, samples.data(), ALsizei(samples.size() * 2), r.rate);
  int frames = int(samples.size() / 2);
  ALint points[] = {r.loop_start, frames};
  if (r.loop_start > 0 && r.loop_start < frames) alBufferiv(buffer, AL_LOOP_POINTS_SOFT, points);
  return buffer;
}
// Begun when a sound is played for the first time. A click is there at once; nobody waits for minutes of music.
static void begin_to_load(int number) {
  auto& buffer = sounds[size_t(number)].buffer;
  auto& info = assets().sounds[size_t(number)];
  if (device && !buffer.valid()) buffer = std::async(std::launch::async, load, shipped_pack(info.pack), info.name);
}
static bool is_loaded(int number) {
  std::chrono::milliseconds patience(assets().sounds[size_t(number)].seconds < 5 ? 4 : 0);
  return step_by_step || sounds[size_t(number)].buffer.wait_for(patience) == std::future_status::ready;
}

static void follow(voice& v, double gain, double pitch) {
  if (v.begins) {
    alSourceStop(v.source);
    v.runs = false;
    if (!is_loaded(v.sound)) return;
    alSourcei(v.source, AL_BUFFER, ALint(sounds[size_t(v.sound)].buffer.get()));
    alSourcei(v.source, AL_LOOPING, v.loop);
    v.begins = false;
  }
  // a pitch of 0 would stop the device's voice for good
  if (pitch <= 0) gain = 0, pitch = 1;
  // what is stopped or paused has one more step to fade in; else it would click
  bool ends = v.runs && v.paused, fades = ends && v.gain > 0;
  if (ends) gain = 0;
  if (v.gain != gain) alSourcef(v.source, AL_GAIN, float(std::min((v.gain = gain) / headroom, 1.0)));
  if (v.pitch != pitch) alSourcef(v.source, AL_PITCH, float(std::min(v.pitch = pitch, 100.0)));
  if (fades) return;
  if (v.runs == v.paused) {
    v.runs = !v.paused;
    if (v.runs) alSourcePlay(v.source);
    else if (v.sound < 0) alSourceStop(v.source);
    else alSourcePause(v.source);
  }
}

static void render(double seconds) {
  rendered_seconds += seconds;
  long frames = long(rendered_seconds * rate + 0.5) - rendered_frames;
  rendered_frames += frames;
  std::vector<int16_t> mixed(size_t(frames) * 2);
  alcRenderSamplesSOFT(device, mixed.data(), ALCsizei(frames));
  if (wav) recorded_frames += long(fwrite(mixed.data(), 4, size_t(frames), wav));
}

void sound_step(double seconds) {
  auto now = std::chrono::steady_clock::now();
  double passed = step_by_step ? seconds : std::chrono::duration<double>(now - last_step).count();
  last_step = now;

  if (device) alcSuspendContext(context);  // what follows is heard at once
  for (heard_sound& h : sounds) {
    if (h.fade_left <= 0) continue;
    h.gain += (h.gain_wanted - h.gain) * std::min(passed / h.fade_left, 1.0);
    h.fade_left -= passed;
  }
  for (voice& v : voices) {
    if (v.sound >= 0 && !lives(v)) stop(v);
    double gain = v.gain, pitch = v.pitch;
    if (v.sound >= 0) {
      auto e = v.emitter.lock();
      gain = sounds[size_t(v.sound)].gain * (e ? e->gain : 1);
      pitch = sounds[size_t(v.sound)].pitch * (e ? e->pitch : 1);
      if (!v.begins && !v.paused) v.played += passed * pitch;
      if (!v.begins && !v.loop && v.played >= assets().sounds[size_t(v.sound)].seconds) v.sound = -1;
    }
    if (device) follow(v, gain, pitch);
    else v.begins = false;
  }
  if (!device) return;
  alListenerf(AL_GAIN, float(master * headroom));
  alcProcessContext(context);
  if (step_by_step) render(seconds);
}

void sound_pause(bool on) {
  last_step = std::chrono::steady_clock::now();
  if (!device || step_by_step) return;
  if (on) alcDevicePauseSOFT(device);
  else alcDeviceResumeSOFT(device);
}

// The system's sound libraries say in ten lines what takes one.
static ALCdevice* open_quietly() {
  int errors = dup(STDERR_FILENO), nowhere = open("/dev/null", O_WRONLY);
  dup2(nowhere, STDERR_FILENO);
  ALCdevice* opened = alcOpenDevice(nullptr);
  dup2(errors, STDERR_FILENO);
  close(errors), close(nowhere);
  return opened;
}

void sound_open(bool recorded) {
  sound_close();
  step_by_step = recorded;
  last_step = std::chrono::steady_clock::now();
  device = recorded ? alcLoopbackOpenDeviceSOFT(nullptr) : open_quietly();
  ALCint plain[] = {ALC_HRTF_SOFT, ALC_FALSE, 0};
  ALCint loopback[] = {ALC_FORMAT_CHANNELS_SOFT,
                       ALC_STEREO_SOFT,
                       ALC_FORMAT_TYPE_SOFT,
                       ALC_SHORT_SOFT,
                       ALC_FREQUENCY,
                       rate,
                       ALC_HRTF_SOFT,
                       ALC_FALSE,
                       0};
  if (device) context = alcCreateContext(device, recorded ? loopback : plain);
  if (!context) {
    if (device) alcCloseDevice(device);
    device = nullptr;
    return show_debug_message("no sound device: the game plays without sound");
  }
  alcMakeContextCurrent(context);
  alDistanceModel(AL_NONE);
  for (voice& v : voices) {
    alGenSources(1, &v.source);
    alSourcei(v.source, AL_SOURCE_RELATIVE, AL_TRUE);
    alSourcei(v.source, AL_DIRECT_CHANNELS_SOFT, AL_TRUE);
  }
}

bool sound_record(const std::string& file) {
  if (wav) {
    auto put = [](uint32_t n) { fwrite(&n, 4, 1, wav); };
    uint32_t bytes = uint32_t(recorded_frames * 4);
    rewind(wav);
    fputs("RIFF", wav), put(bytes + 36), fputs("WAVEfmt ", wav), put(16);
    put(1 | 2 << 16);  // plain samples, two channels
    put(rate), put(rate * 4), put(4 | 16 << 16);
    fputs("data", wav), put(bytes);
    fclose(wav);
  }
  wav = nullptr;
  recorded_frames = 0;
  if (file.empty() || !device || !step_by_step) return false;
  wav = fopen(file.c_str(), "wb");
  return wav && fseek(wav, 44, SEEK_SET) == 0;
}

void sound_close() {
  sound_record("");
  if (device) {
    for (voice& v : voices) alDeleteSources(1, &v.source);
    for (heard_sound& h : sounds)
      if (ALuint buffer = h.buffer.valid() ? h.buffer.get() : 0) alDeleteBuffers(1, &buffer);
    alcMakeContextCurrent(nullptr);
    alcDestroyContext(context);
    alcCloseDevice(device);
  }
  device = nullptr;
  context = nullptr;
  for (voice& v : voices) v = {};
  sounds.clear();
  master = 1;
  rendered_seconds = 0;
  rendered_frames = 0;
}
