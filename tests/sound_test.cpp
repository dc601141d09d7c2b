// What is heard, sample by sample, through a device that mixes one step at a time.
#include "runner/sound.h"

#include <gtest/gtest.h>
#include <unistd.h>
#include <algorithm>

#include <filesystem>
#include <fstream>

#include "runner/pack.h"
#include "tests/own_folder.h"

namespace {
// Plays small square waves into a WAV file and reads their loudness back from it. SetUp() packs
// the waves, opens the pack and starts the recording; a test then plays and changes sounds between
// calls of steps(), thirty of which make a second. heard() ends the recording and gives one number
// for each step, so a test calls it once, after its last step.
constexpr sound tone{0}, missing{1}, loop{2};
// An entry's place is the number its sound carries, so the order has to match the constants above.
// "missing" is listed but never packed.
constexpr sound_info list[] = {
    {"tone", 1, false, "sounds"}, {"missing", 0.5, false, "sounds"}, {"loop", 0.2, true, "sounds"}};

struct sounds : testing::Test {
  own_folder own;
  std::string folder = own.path, wav = folder + "heard.wav";

  void SetUp() override {
    // The sign changes every 50 samples, so each step of 1470 samples holds both halves of the
    // wave and its loudest sample is the height itself.
    auto square = [](size_t samples, int height) {
      recording r;
      for (size_t i = 0; i < samples; i++) r.samples.push_back(int16_t(i / 50 % 2 ? height : -height));
      return r;
    };
    pack_writer pack;
    pack.add("tone", square(44100, 4000));
    // a loud beginning that is heard once, then a quiet loop
    recording r = square(4410, 8000), rest = square(4410, 1000);
    // The first sample that is repeated: the loud part is 4410 long, three steps, and must not
    // come round again.
    r.loop_start = 4410;
    r.samples.insert(r.samples.end(), rest.samples.begin(), rest.samples.end());
    pack.add("loop", r);
    ASSERT_TRUE(pack.save(folder + "/sounds.pack"));
    asset_list assets;
    assets.sounds = list;
    assets_open(assets, folder);
    sound_open(true);
    ASSERT_TRUE(sound_record(wav));
  }
  void TearDown() override { sound_close(); }
  void steps(int n) {
    while (n--) sound_step(1 / 30.0);
  }
  // the loudest sample of each step
  std::vector<int> heard() {
    sound_record("");
    std::ifstream in(wav, std::ios::binary);
    std::string bytes((std::istreambuf_iterator<char>(in)), {});
    EXPECT_EQ(bytes.substr(0, 4), "RIFF");
    std::vector<int> loudest;
    // 44 bytes of header, then 1470 frames a step (44100 / 30), each of two channels with two
    // bytes. A step that isn't complete is left out.
    for (size_t at = 44; at + 1470 * 4 <= bytes.size(); at += 1470 * 4) {
      int most = 0;
      for (size_t i = at; i < at + 1470 * 4; i += 2) {
        int16_t sample;
        memcpy(&sample, &bytes[i], 2);
        most = std::max(most, abs(int(sample)));
      }
      // Rounded to hundreds, so that 4000 reads as 40 and small errors of mixing don't show.
      loudest.push_back((most + 50) / 100);
    }
    return loudest;
  }
};

TEST_F(sounds, gains_multiply) {
  audio_emitter e = audio_emitter_create();
  audio_sound_gain(tone, 0.5, 0);  // before it plays
  audio_play_sound_on(e, tone, true, 1);
  steps(3);  // the device takes a few milliseconds to follow
  audio_emitter_gain(e, 9);
  steps(3);
  audio_master_gain(0.5);
  steps(3);
  audio_emitter_pitch(e, 0);  // silence
  steps(3);
  audio_emitter_pitch(e, 1);
  audio_pause_sound(tone);
  EXPECT_FALSE(audio_is_playing(tone));
  EXPECT_TRUE(audio_is_paused(tone));
  steps(3);
  audio_resume_sound(tone);
  audio_master_gain(1);
  audio_emitter_gain(e, 2);
  steps(3);
  audio_sound_gain(tone, 0, 200);  // from here down over six steps
  steps(9);
  auto h = heard();
  ASSERT_EQ(h.size(), 27u);
  // The last step of each group of three, when the device has settled: 4000 * 0.5 gives 20, times
  // 9 gives 180, halved by the master 90, then silence for pitch 0 and for the pause, and 4000 *
  // 0.5 * 2 gives 40.
  EXPECT_EQ((std::vector{h[2], h[5], h[8], h[11], h[14], h[17]}), (std::vector{20, 180, 90, 0, 0, 40}));
  EXPECT_GT(h[19], h[21]);
  EXPECT_GT(h[21], 0);
  EXPECT_EQ(h[26], 0);
}

TEST_F(sounds, last_as_long_as_they_should) {
  audio_play_sound(tone, 1, false);
  audio_play_sound(missing, 1, false);
  EXPECT_TRUE(audio_is_playing(missing));
  steps(15);
  EXPECT_TRUE(audio_is_playing(missing));
  steps(2);
  EXPECT_FALSE(audio_is_playing(missing));  // silent, but as long as it is said to be
  // 17 of the tone's 30 steps are over. At double speed the other 13 take six and a half, so eight
  // are enough.
  audio_sound_pitch(tone, 2);
  steps(8);
  EXPECT_FALSE(audio_is_playing(tone));
  steps(3);
  EXPECT_EQ(heard().back(), 0);
}

TEST_F(sounds, a_loop_has_a_beginning) {
  audio_play_sound(loop, 1, true);
  steps(30);
  auto h = heard();
  EXPECT_EQ(h[1], 80);
  for (size_t i = 4; i < h.size(); i++) EXPECT_EQ(h[i], 10) << i;
  EXPECT_TRUE(audio_is_playing(loop));
}

TEST_F(sounds, the_least_important_gives_way) {
  audio_play_sound(loop, 5, true);
  // With the loop these make 64 sounds, and the next one needs a place. Priority 1 is turned away;
  // 7 takes the place of the loop with its 5.
  for (int i = 0; i < 63; i++) audio_play_sound(tone, 10, true);
  audio_play_sound(missing, 1, false);  // ranks lower than all
  EXPECT_FALSE(audio_is_playing(missing));
  audio_play_sound(missing, 7, false);
  EXPECT_TRUE(audio_is_playing(missing));
  EXPECT_FALSE(audio_is_playing(loop));
  audio_stop_sound(tone);
  steps(1);
  EXPECT_EQ(heard().back(), 0);
}

TEST_F(sounds, emitters_end_their_sounds) {
  {
    audio_emitter e = audio_emitter_create(), same = e;
    audio_play_sound_on(e, tone, true, 1);
    audio_play_sound_on(e, loop, true, 1);
    // Both names stand for one emitter: freeing it through the copy ends its sounds for e too, and
    // nothing can be played on it afterwards.
    audio_emitter_free(same);
    EXPECT_FALSE(audio_is_playing(tone) || audio_is_playing(loop) || audio_emitter_exists(e));
    audio_play_sound_on(e, tone, true, 1);
    EXPECT_FALSE(audio_is_playing(tone));
    e = audio_emitter_create();
    audio_play_sound_on(e, tone, true, 1);
    EXPECT_TRUE(audio_is_playing(tone));
  }
  EXPECT_FALSE(audio_is_playing(tone));  // its last name is gone
  audio_play_sound({}, 1, true);
  audio_play_sound({99}, 1, true);
  steps(2);
  EXPECT_EQ(heard().back(), 0);
}
}  // namespace
