// What the 191 cars look like from the side: one outline each, from which everything that is fitted to a car is drawn.
#pragma once
#include <cstdint>

struct point {
  double x, y;  // px from the rear wheel's centre, x to the front, y down
};

enum detail : uint64_t {
  four_doors = 1ull << 0,
  // head lamps; swept glass is the default
  round_lamps = 1ull << 1,
  square_lamps = 1ull << 2,
  slim_lamps = 1ull << 3,
  hidden_lamps = 1ull << 4,  // behind a lid
  tall_lamps = 1ull << 5,
  // tail lamps; a block that wraps round the corner is the default
  tail_strip = 1ull << 6,
  tail_tall = 1ull << 7,
  tail_round = 1ull << 8,
  tail_slim = 1ull << 9,
  // bumpers; painted is the default
  chrome_bumpers = 1ull << 10,
  black_bumpers = 1ull << 11,
  chrome_trim = 1ull << 12,  // round the windows and on the handles
  // along the side
  rub_strip = 1ull << 13,
  chrome_strip = 1ull << 14,
  two_tone = 1ull << 15,
  wood_panels = 1ull << 16,
  cladding = 1ull << 17,
  high_crease = 1ull << 18,
  low_crease = 1ull << 19,
  wedge_line = 1ull << 20,
  flares = 1ull << 21,
  haunch = 1ull << 22,
  side_vent = 1ull << 23,
  side_scoop = 1ull << 24,
  running_board = 1ull << 25,
  // above
  vinyl_roof = 1ull << 26,
  soft_top = 1ull << 27,
  open_top = 1ull << 28,
  roof_rails = 1ull << 29,
  black_roof = 1ull << 30,
  bonnet_scoop = 1ull << 31,
  louvres = 1ull << 32,
  spare_wheel = 1ull << 33,
  fins = 1ull << 34,
  load_bed = 1ull << 35,
  blind_back = 1ull << 36,  // a van: no glass behind the driver
  quarter_glass = 1ull << 37,
  open_wheels = 1ull << 38,
  engine_bay = 1ull << 39,  // no bonnet: the engine stands in the open
  thick_pillar = 1ull << 40,
  ducktail = 1ull << 41,
  black_sill = 1ull << 42,
  stripe = 1ull << 43,
  bubble = 1ull << 44,
  rear_glass = 1ull << 45,  // a third side window in front of the tail
  plain_side = 1ull << 46,
  box_body = 1ull << 47,  // a lorry: the box stands behind the cab, its roof is the deck
  skirts = 1ull << 48,    // over the rear wheels
  strakes = 1ull << 49,
  black_wings = 1ull << 50,  // separate from the body, down to a running board
};

struct car_shape {
  point tail;  // upper edge of the tail
  point deck;  // foot of the rear window
  point back;  // top of the rear window
  double roof;
  point brow;                     // top of the windscreen
  point cowl;                     // foot of the windscreen
  point hood;                     // the bonnet is level for 20 px behind this point
  point nose;                     // upper edge of the front
  double rear, rear_y, rear_low;  // where the car ends: outermost point and lower edge
  double front, front_y, front_low;
  double sill;
  double belt_rear, belt_front;  // lower edge of the side windows
  double soft;                   // 0 = folded sheet, 1 = pebble
  point seat;
  uint64_t details;
};

const car_shape& shape_of(int model);
