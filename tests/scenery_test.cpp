// The pictures of the world as they are shipped: what must fit together, whatever they show.
#include <gtest/gtest.h>

#include <algorithm>
#include <map>

#include "content/assets.h"
#include "game/start.h"
#include "runner/pack.h"

namespace {
// Reads shipped pictures out of their packs and measures pixels, so that art which no longer fits
// its neighbours, the light or the bodies is caught. look() finds a name among the sprites and
// backgrounds, opens its pack once per test and returns a frame that answers in full-frame
// coordinates, although the stored art may be trimmed. The tests then compare edges, colours and
// coverage with limits that leave room for small changes in drawing.
struct frame_of {
  int w = 0, h = 0;
  picture art;
  uint32_t at(int x, int y) const {
    x -= art.left, y -= art.top;
    return x < 0 || y < 0 || x >= art.width || y >= art.height ? 0 : art.pixels[size_t(y) * art.width + x];
  }
  // The highest byte is the opacity, so even a faint pixel counts as seen.
  bool seen(int x, int y) const { return at(x, y) >> 24; }
};
// The shift binds tighter than the mask: byte 0 is the lowest eight bits, byte 2 is bits 16 to 23.
int part(uint32_t p, int byte) { return int(p >> byte * 8 & 255); }

struct shipped_scenery : testing::Test {
  std::map<std::string, pack_reader> packs;
  // A name that is found nowhere leaves the pack name empty, so opening fails and the test says
  // so. A frame that can't be read gives an empty picture, which is transparent everywhere.
  frame_of look(const std::string& name, int frame = 0) {
    frame_of f;
    std::string pack;
    for (auto& s : shipped_assets().sprites)
      if (name == s.name) f.w = s.width, f.h = s.height, pack = s.pack;
    for (auto& b : shipped_assets().backgrounds)
      if (name == b.name) f.w = b.width, f.h = b.height, pack = b.pack;
    if (!packs.contains(pack)) {
      // The index creates the entry even when opening fails, so a missing pack is reported once
      // and not for each picture in it.
      EXPECT_TRUE(packs[pack].open(shipped_folder() + pack + ".pack")) << "ninja packs makes it";
    }
    f.art = packs[pack].read(name, frame).value_or(picture());
    return f;
  }
};
}  // namespace

TEST_F(shipped_scenery, skies_go_on_in_the_clear_colour) {
  for (auto& [name, clear] : std::map<std::string, uint32_t>{{"bg_sky", 0xffffa44a},
                                                             {"bg_sky_snow", 0xffc0b2a4},
                                                             {"bg_sky_rain", 0xff9a8a7c},
                                                             {"bg_title_back", 0xffffa44a}}) {
    auto sky = look(name);
    // Above the picture only the clear colour is drawn, so one differing pixel in the top row
    // would show as a seam.
    for (int x = 0; x < sky.w; x++) ASSERT_EQ(sky.at(x, 0), clear) << name;
  }
  auto night = look("bg_night_mod");  // the clear colour stays blue behind it
  // Walks down the diagonal, one pixel for each row and each time in another column; a hole there
  // would let the blue through.
  for (int y = 0; y < night.h; y++) ASSERT_TRUE(night.seen(y, y)) << y;
}

// What a player passes side by side must meet: no step in the skyline, no gap to look through.
TEST_F(shipped_scenery, neighbours_along_the_way_meet) {
  // Only adjacent names are compared. A name that stands twice in a row is checked against itself,
  // as it repeats along the way.
  std::vector<std::vector<std::string>> ways{
      {"bg_guard", "bg_guard", "bg_side", "bg_roadside", "bg_roadside", "bg_side_end", "BG_COPY", "BG_COPY",
       "bg_tunnel_entrance", "bg_tunnel_entrance2", "bg_tunnel", "bg_tunnel", "bg_tunnel_end", "BG_COPY"},
      {"bg_mountain_start", "bg_mountain_1", "bg_mountain_2", "bg_mountain_1"},
      {"bg_mountain_2", "bg_mountain_end"},
      {"bg_crowd_stand_start", "bg_crowd_stand_1", "bg_crowd_stand_1", "bg_crowd_stand_end"}};
  for (std::string season : {"", "_snow"}) {
    std::vector<std::string> way{"bg_road_colo",          "bg_road_colo_end",    "bg_road_colo_s",
                                 "bg_road_colo_start",    "bg_road_colo",        "bg_tunnel_colo_start1",
                                 "bg_tunnel_colo_start3", "bg_tunnel_colo",      "bg_tunnel_colo",
                                 "bg_tunnel_colo_end",    "bg_cliff_tunnel_end", "bg_road_colo_end"};
    for (auto& name : way) name += season;
    ways.push_back(way);
  }
  for (const char* alone : {"bg_land", "bg_land_snow", "bg_treeline", "bg_lake", "bg_mountain_back", "bg_night_guard",
                            "background5", "bg_fuji_Track_road", "bg_fuji_Treeline_L1", "bg_town_hill"})
    ways.push_back({alone, alone});
  for (auto& way : ways)
    for (size_t i = 0; i + 1 < way.size(); i++) {
      auto left = look(way[i]), right = look(way[i + 1]);
      auto skyline = [](const frame_of& f, int x) {
        // Counts down from the top to the first seen pixel; an empty column gives the full height.
        int y = 0;
        while (y < f.h && !f.seen(x, y)) y++;
        return y;
      };
      int a = skyline(left, left.w - 1), b = skyline(right, 0), gaps = 0;
      EXPECT_NEAR(a, b, 12) << way[i] << " and " << way[i + 1];
      // Starts at the lower of the two skylines, as the step above it is already judged. With
      // skylines at 40 and 46 it counts from row 46 the rows where just one side is seen.
      for (int y = std::max(a, b); y < left.h; y++) gaps += left.seen(left.w - 1, y) != right.seen(0, y);
      EXPECT_LE(gaps, 2) << way[i] << " and " << way[i + 1];
    }
}

TEST_F(shipped_scenery, lamps_add_no_more_light_than_the_scene_can_bear) {
  const struct {
    const char* name;
    int frame, peak;
  } lamps[] = {{"sp_lamplight", 0, 160},   {"sp_lamplight", 3, 120},       {"sp_streetlight", 0, 80},
               {"sp_highwaylight", 0, 52}, {"sp_guard_punch", 0, 40},      {"sp_guard_punch_col", 0, 110},
               {"sp_racegarage", 0, 50},   {"sp_racegarage_punch", 0, 60}, {"sp_floorlight", 0, 60}};
  for (auto& lamp : lamps) {
    int brightest = 0;
    // The frame is a temporary, but the loop binds to a member of it, which keeps the whole frame
    // alive until the loop ends.
    for (uint32_t p : look(lamp.name, lamp.frame).art.pixels)
      brightest = std::max({brightest, part(p, 0), part(p, 1), part(p, 2)});
    // The strongest single colour channel counts, whatever the opacity: a peak of 160 allows 157
    // to 163.
    EXPECT_NEAR(brightest, lamp.peak, 3) << lamp.name << " " << lamp.frame;
  }
  auto veil = look("sp_overlay_light");
  double sum = 0;
  for (uint32_t p : veil.art.pixels) sum += part(p, 0);
  // Middle grey, 128, is the value at which the veil is expected to leave the day as it is; the
  // average may lie between 122 and 134.
  EXPECT_NEAR(sum / double(veil.art.pixels.size()), 128, 6) << "the day gets darker or paler";
}

// Any clothes on any body, in every step: dressed, and with the face free.
TEST_F(shipped_scenery, all_clothes_fit) {
  const uint32_t underwear = 0xffd8d8d8;
  for (std::string kind : {"", "g_"})
    for (int step = 0; step < 9; step++) {
      auto body = look("sp_player_" + kind + "skin_1", step);
      // The first kind has 14 outfits and the g_ kind 9. A new outfit is only tested once its
      // number is raised here.
      for (int n = 1; n <= (kind.empty() ? 14 : 9); n++) {
        std::string name = "sp_player_" + kind + "outfit_" + std::to_string(n);
        auto clothes = look(name, step);
        // Bare pixels are those of the exact underwear colour that the clothes leave uncovered.
        // The face takes up rows 0 to 16, where not a single pixel of clothing may be seen.
        int bare = 0, on_face = 0;
        for (int y = 0; y < body.h; y++)
          for (int x = 0; x < body.w; x++)
            bare += body.at(x, y) == underwear && !clothes.seen(x, y), on_face += y < 17 && clothes.seen(x, y);
        EXPECT_LE(bare, 3) << name << " step " << step;
        EXPECT_EQ(on_face, 0) << name << " step " << step;
      }
    }
}
