// The raceways that drag races run on: a row each, for all that one sees there. The race menu leads to the first one,
// a tournament to the second.
#pragma once
#include "content/assets.h"
#include "content/frames/garage.h"
#include "content/frames/venues.h"
#include "game/global.h"

// What may have a twin for snow
template <class T>
struct in_season {
  T dry, snow = dry;
  constexpr in_season(T always) : dry(always) {}
  constexpr in_season(T d, T s) : dry(d), snow(s) {}
  T now() const { return global.snow ? snow : dry; }
};

struct far_layer {
  background_asset image;
  int y;
  double pace;  // how much of the view's way it goes along
  int shift = 0;
};

struct raceway_row {
  const char *track, *title;  // as `drag_track` has it; as players read it
  in_season<background_asset> road, fence;
  // Behind them lies open land, with clouds and a village, or a backdrop of its own, from the horizon on.
  in_season<background_asset> land = background_asset();
  far_layer backdrop[5] = {};
  bool crowd = false;    // grandstands, full
  bool adverts = false;  // boards along the road
  // The start tree: its frame of sp_drag, what one sees of it at night, and a sponsor's board beside it.
  in_season<int> tree;
  int lit_tree;
  in_season<sprite_asset> sponsor = sprite_asset();
  struct {
    sprite_asset picture;
    int frame, x, y;
  } start_box;
  int start_line, line_y;  // frame of sp_shocks; where that lies, and the finish line

  constexpr bool has_backdrop() const { return bool(backdrop[0].image); }
};

// clang-format off
constexpr raceway_row raceways[] = {
    {.track = track::tsukuba, .title = "TSUKUBA RACEWAY",
     .road = {background5, background5_snow}, .fence = bg_fence, .land = {bg_land, bg_land_snow}, .adverts = true,
     .tree = {start_tree::grey, start_tree::snowy}, .lit_tree = start_tree::dim,
     .start_box = {sp_ticker, 0, 520, 220}, .start_line = shocks::chequered_line, .line_y = 225},
    {.track = track::fugi, .title = "FUJI RACEWAY",
     .road = {bg_fuji_Track_road, bg_fuji_Track_road_snow}, .fence = bg_fuji_Track_fence,
     .backdrop = {{bg_fuji, -8, 0.99, -200}, {bg_fuji_Treeline_L3, -35, 0.95}, {bg_fuji_Treeline_L2, -37, 0.9},
                  {bg_fuji_Treeline_L1, -35, 0.85}, {bg_fuji_grass_L1, -45, 0.75}},
     .crowd = true, .tree = {start_tree::blue, start_tree::snowy}, .lit_tree = start_tree::dim_blue,
     .sponsor = {sp_tournament_ad, {}}, .start_box = {sp_fuji_drag_start, 1, 450, 233},
     .start_line = shocks::white_line, .line_y = 228},
};
// clang-format on

inline const raceway_row& raceway() {
  for (auto& chosen : raceways)
    if (global.drag_track == chosen.track) return chosen;
  return raceways[0];
}
