// Every sound as it is shipped: what an ear would notice at once, and a machine can measure.
#include <gtest/gtest.h>
#include <algorithm>

#include <cmath>

#include "content/assets.h"
#include "game/start.h"
#include "runner/pack.h"

namespace {
struct shipped_sounds : testing::Test {
  pack_reader pack;
  void SetUp() override {
    ASSERT_TRUE(pack.open(shipped_folder() + "sounds.pack")) << "ninja packs/sounds.pack makes it";
  }
  recording heard(sound s) { return pack.sound(shipped_assets().sounds[size_t(s.number)].name).value_or(recording()); }
};

// how strong a frequency is, 1 for a full-scale sine
double strength(const recording& r, double hz) {
  double re = 0, im = 0, step = 2 * M_PI * hz / r.rate;
  for (size_t i = 0; i < r.samples.size(); i++)
    re += r.samples[i] * std::cos(step * double(i)), im += r.samples[i] * std::sin(step * double(i));
  return std::hypot(re, im) * 2 / double(r.samples.size()) / 32767;
}
}  // namespace

TEST_F(shipped_sounds, last_as_long_as_listed_without_clicks_or_offset) {
  for (auto& info : shipped_assets().sounds) {
    SCOPED_TRACE(info.name);
    auto r = pack.sound(info.name);
    ASSERT_TRUE(r) << "nobody has made it";
    size_t step = size_t(r->channels), frames = r->samples.size() / step;
    EXPECT_NEAR(double(frames) / r->rate, info.seconds, 0.001);
    int loudest = 0;
    double sum = 0;
    for (int v : r->samples) loudest = std::max(loudest, std::abs(v)), sum += v;
    EXPECT_GT(loudest, 0.1 * 32767);
    EXPECT_LT(loudest, 32700) << "it is cut off at full scale";
    EXPECT_LT(std::abs(sum / double(r->samples.size())), 20);
    for (size_t c = 0; c < step; c++) {
      auto at = [&](size_t frame) { return int(r->samples[frame % frames * step + c]); };
      int last = at(frames - 1), jump = std::abs(at(0) - last), usual = 0;
      for (size_t i = frames - 1000; i < frames + 999; i++)
        if (i != frames - 1) usual = std::max(usual, std::abs(at(i + 1) - at(i)));
      if (info.loop) {
        EXPECT_LE(jump, usual * 1.1 + 20) << "a click at each turn";
      } else if (std::string(info.name) != "snd_nos") {  // which follows on itself
        EXPECT_LT(std::abs(last), 60) << "it breaks off";
      }
    }
  }
}

// The game plays engines up to three times as fast: a tone above a third of what the device can play would fold down.
TEST_F(shipped_sounds, engines_fire_at_their_tone_and_have_no_tone_above_a_third) {
  struct {
    sound s;
    double tone;
  } engines[] = {{sfx_engine2, 120}, {sfx_engine5, 88},  {sfx_engine3, 120},      {sfx_engine_6, 120},
                 {sfx_engine, 168},  {sfx_engine4, 168}, {engine_test1, 176},     {engine_test2, 88},
                 {sfx_turbo, 4000},  {sfx_engine_7, 88}, {sfx_supercharger, 1200}};
  for (auto& e : engines) {
    SCOPED_TRACE(shipped_assets().sounds[size_t(e.s.number)].name);
    recording r = heard(e.s);
    ASSERT_EQ(r.samples.size() % size_t(r.rate), 0) << "whole waves need whole seconds";
    EXPECT_GT(strength(r, e.tone), 0.01);
    EXPECT_GT(strength(r, e.tone), 3 * strength(r, e.tone * 1.0345));
    for (double hz = 7400; hz < 22000; hz += 611) EXPECT_LT(strength(r, std::round(hz)), 0.0005) << hz;
  }
}
