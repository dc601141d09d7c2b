/*
 * Writes pictures and recordings into a pack file with pack_writer and checks what pack_reader
 * gets out of it. Pictures and a short sound must come back exactly, the pictures cut down to
 * their visible part; a long tune may differ a little but must keep its length and its loop. The
 * last test damages a small pack in one place at a time. All tests save to the same path, so each
 * writes its own pack before reading.
 */
#include "runner/pack.h"
#include "tests/own_folder.h"

#include <gtest/gtest.h>
#include <algorithm>

#include <cmath>
#include <filesystem>
#include <fstream>
#include <iterator>

namespace {
// Must stand before path, which is built from it: within a file, globals are set up in order.
const own_folder folder;
const std::string path = folder.path + "test.pack";

// Leaves three columns at the left, two rows at the top and one at the bottom transparent. A 20 by
// 10 plate thus has 17 by 7 visible pixels starting at (3, 2).
picture plate(int w, int h, int colours) {
  picture p{0, 0, w, h, std::vector<uint32_t>(size_t(w) * h)};
  for (int y = 2; y < h - 1; y++)
    for (int x = 3; x < w; x++) p.pixels[size_t(y) * w + x] = 0x80000000u + uint32_t((x * 31 + y * 7) % colours);
  return p;
}
}  // namespace

TEST(pack, gives_back_what_was_put_in) {
  pack_writer w;
  picture few = plate(20, 10, 5), many = plate(90, 40, 3000);
  recording tone{22050, 2, {0, 5, -32768, 32767, 12, -9}, 1};
  // The second pixel of "empty" has a colour but no opacity, and must count as nothing too.
  w.add("few", 2, few), w.add("many", 0, many), w.add("empty", 0, picture{0, 0, 2, 1, {0, 0xffffff}}),
      w.add("tone", tone);
  ASSERT_TRUE(w.save(path));

  pack_reader r;
  ASSERT_TRUE(r.open(path));
  for (auto& [name, frame, whole] : {std::tuple("few", 2, few), std::tuple("many", 0, many)}) {
    auto p = r.read(name, frame);
    ASSERT_TRUE(p);
    EXPECT_EQ(p->left, 3);
    EXPECT_EQ(p->top, 2);
    ASSERT_EQ(p->width, whole.width - 3);
    ASSERT_EQ(p->height, whole.height - 3);
    for (int y = 0; y < p->height; y++)
      for (int x = 0; x < p->width; x++)
        ASSERT_EQ(p->pixels[size_t(y) * p->width + x], whole.pixels[size_t(y + 2) * whole.width + x + 3]);
  }
  // Adding frame 2 alone makes frames 0 and 1 exist as well, while 3 does not.
  EXPECT_EQ(r.read("few", 0)->width, 0) << "a frame that was never drawn is empty";
  EXPECT_EQ(r.read("empty", 0)->width, 0);
  EXPECT_FALSE(r.has("few", 3) || r.has("few", -1) || r.has("other") || r.read("tone", 0) || r.sound("few"));
  auto s = r.sound("tone");
  ASSERT_TRUE(s);
  EXPECT_EQ(s->samples, tone.samples);
  EXPECT_EQ(s->rate, 22050);
  EXPECT_EQ(s->channels, 2);
  EXPECT_EQ(s->loop_start, 1);
}

// coded with losses: close to what went in, and its end runs into its beginning
TEST(pack, long_loops_stay_loops) {
  recording tune{44100, 2, {}, 0, true};
  constexpr int n = 100'000, waves = 200;
  // 200 whole waves in 100,000 steps are 500 steps a wave, so the end meets the beginning. The two
  // gains alternate as the two channels.
  for (int i = 0; i < n; i++)
    for (double gain : {9000.0, 3000.0}) tune.samples.push_back(int16_t(gain * std::sin(2 * M_PI * waves * i / n)));
  pack_writer w;
  w.add("tune", tune);
  ASSERT_TRUE(w.save(path));
  // As plain 16-bit samples the tune takes 400,000 bytes, so this asks for at least eight to one.
  EXPECT_LT(std::filesystem::file_size(path), 50'000u);
  pack_reader r;
  ASSERT_TRUE(r.open(path));
  auto s = r.sound("tune");
  ASSERT_TRUE(s);
  ASSERT_EQ(s->samples.size(), tune.samples.size());
  int furthest = 0;
  for (size_t i = 0; i < tune.samples.size(); i++)
    furthest = std::max(furthest, std::abs(s->samples[i] - tune.samples[i]));
  EXPECT_LT(furthest, 450);
  // Index 2n - 2 is the first channel's last sample; the steepest step there is 9000 * 2 * pi /
  // 500, about 113.
  EXPECT_NEAR(s->samples[0] - s->samples[2 * n - 2], 113, 60) << "one sample's step of this wave";
  std::filesystem::remove(path);
}

// one byte changed or the end missing: refused at open or at the frame, never a crash or a wrong picture
TEST(pack, refuses_damage) {
  pack_writer w;
  picture p = plate(20, 10, 5);
  w.add("a", 0, p);
  ASSERT_TRUE(w.save(path));
  std::ifstream in(path, std::ios::binary);
  const std::string good((std::istreambuf_iterator<char>(in)), {});
  pack_reader before;
  ASSERT_TRUE(before.open(path));
  auto want = before.read("a", 0)->pixels;
  // The first half of the rounds keeps i bytes, from none to all but one; the second half flips
  // bits in byte i - size.
  for (size_t i = 0; i < 2 * good.size(); i++) {
    std::string bad = good.substr(0, i < good.size() ? i : good.size());
    if (i >= good.size()) bad[i - good.size()] ^= 0x55;
    // The unnamed stream closes at the end of this statement, so the reader below finds the whole
    // file.
    std::ofstream(path, std::ios::binary) << bad;
    pack_reader r;
    if (!r.open(path)) continue;
    auto got = r.read("a", 0);
    if (got) {
      EXPECT_EQ(got->pixels, want) << i;
    }
  }
  EXPECT_FALSE(pack_reader().open(path + ".missing"));
  std::filesystem::remove(path);
}
